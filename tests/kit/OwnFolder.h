#pragma once
#include <string>

// As long as it lives, the game keeps the player's files in a new folder of the test's own.
class OwnFolder {
public:
    OwnFolder();
    ~OwnFolder();
    OwnFolder(const OwnFolder&) = delete;

    const std::string path;

private:
    std::string before;
};
