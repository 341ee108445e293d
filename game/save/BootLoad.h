#pragma once
#include "game/data/Common.h"
#include "game/save/documents/RecordDocuments.h"

namespace GVLEngine::SaveGame {

// Who the player is, and whether this version of the game may go on.
Task<> PrepareBootLoad(GameSaveManager& save);
// Reads all records, one kind after the other, and settles where they disagree. Any failure ends it; when it is
// called off, it stops before the next kind.
Task<> BootLoad(GameSaveManager& save);

// Records keep what they have where a document is missing.
Task<> ReadRecords(GameSaveManager& save, StoredRecord (*document)(const Records&));
Task<> ReadRecords(GameSaveManager& save, StoredRecords (*documents)(const Records&));

// Steps that do more than read.
Task<> ReadWorld(GameSaveManager& save);
Task<> ReadDeployables(GameSaveManager& save);
Task<> ReadSupportItems(GameSaveManager& save);
Task<> ReadAchievements(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
