/*
 * Makes a uniquely named directory under the system's temporary path and deletes it with all its
 * content when the object dies.
 */
#pragma once
#include <filesystem>
#include <fstream>
#include <string>

// A folder of the test's own, gone at its end.
class Folder {
public:
    Folder() {
        std::string name = (std::filesystem::temp_directory_path() / "gvl-test-XXXXXX").string();
        // mkdtemp replaces the six X in place, so it needs the writable buffer of name.
        path = mkdtemp(name.data());
    }
    ~Folder() { std::filesystem::remove_all(path); }
    Folder(const Folder&) = delete;

    void Write(const std::string& file, const std::string& text) const {
        std::filesystem::create_directories((path / file).parent_path());
        std::ofstream(path / file, std::ios::binary) << text;
    }
    std::string Path(const std::string& file = "") const { return (path / file).string(); }

private:
    std::filesystem::path path;
};
