#pragma once
#include "engine/core/waiting/Task.h"
#include "services/Service.h"

namespace services {

// The files that the operator publishes with the news, in the bucket that the setting "newsBucket" names.
class FileStorage : public Service<FileStorage> {
public:
    static std::unique_ptr<FileStorage> MakeLocal();

    // Throws for a path that names no file inside the bucket.
    virtual engine::Task<std::string> DownloadAddress(std::string path) = 0;
    virtual engine::Task<std::string> Download(std::string address) = 0;  // the file's bytes
};

}  // namespace services
