#pragma once
#include "game/legacy/save/ObjectStream.h"

#include <functional>

namespace GVLEngine::Deprecated::SaveGame {

class GameSaveManager;
struct SaveFileVersionFormat;

// One file of the save folder, tied to the records that it keeps.
struct SaveFile {
    std::string name;
    std::function<StoredObject()> collect;           // the records as they are now
    std::function<void(const StoredObject&)> apply;  // an object of that same class
};

inline constexpr std::string_view enemyCollectionFile = "enemy_collection_data.gvl";

SaveFile VersionFile(SaveFileVersionFormat& version);
// All the others, in the order of writing and reading, for version 1 or 2.
std::vector<SaveFile> RecordFiles(const GameSaveManager& records, int version);

}  // namespace GVLEngine::Deprecated::SaveGame
