/*
 * Serves files out of one folder. Looking up an address and downloading from it both go through
 * `FileInside`, so an address gets the same check as a path.
 */
#include "services/cloud/LocalFileStorage.h"

#include "engine/content/Content.h"
#include "engine/content/Setting.h"

#include <filesystem>
#include <fstream>

namespace services {

static const engine::Setting newsBucket("newsBucket", engine::Setting::Kind::Text);

namespace files = std::filesystem;
using engine::Content;

std::unique_ptr<FileStorage> FileStorage::MakeLocal() {
    // The folder is "news" unless the setting names another.
    return std::make_unique<LocalFileStorage>(Content::PathOf(Content::Settings()["newsBucket"].Text("news")));
}

engine::Task<std::string> LocalFileStorage::DownloadAddress(std::string path) {
    return Answer<std::string>(lookup, [this, path] { return FileInside(path); });
}

engine::Task<std::string> LocalFileStorage::Download(std::string address) {
    return Answer<std::string>(download, [this, address] {
        std::ifstream file(FileInside(address), std::ios::binary);
        if (!file) throw ServiceError(address + " can't be read");
        return std::string(std::istreambuf_iterator<char>(file), {});
    });
}

// The file's whole path, which also serves as its address.
std::string LocalFileStorage::FileInside(const std::string& path) const {
    std::error_code missing;  // gives empty paths, which name no file
    // `canonical` resolves links and ".." and needs the file to exist. An absolute path replaces
    // the root in `root / path`, which is why an address returned earlier works here again.
    const files::path root = files::canonical(folder, missing), file = files::canonical(root / path, missing);
    // The slash matters: without it, a root "/data/news" would also accept "/data/news2/a.txt".
    const bool isInside = !root.empty() && file.string().starts_with(root.string() + "/");
    if (!isInside || !files::is_regular_file(file, missing))
        throw ServiceError("there is no file \"" + path + "\" in " + folder);
    return file;
}

}  // namespace services
