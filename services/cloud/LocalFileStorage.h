#pragma once
#include "services/Trouble.h"
#include "services/cloud/FileStorage.h"

namespace services {

// The bucket is a folder; the game's own lies in the content. Neither paths nor addresses nor links lead out of it.
class LocalFileStorage final : public FileStorage {
public:
    Trouble lookup, download;

    explicit LocalFileStorage(std::string folder) : folder(std::move(folder)) {}

    engine::Task<std::string> DownloadAddress(std::string path) override;
    engine::Task<std::string> Download(std::string address) override;

private:
    std::string FileInside(const std::string& path) const;

    std::string folder;
};

}  // namespace services
