#pragma once
#include "game/data/Common.h"
#include "game/save/documents/RecordDocuments.h"

namespace GVLEngine::SaveGame {

class GameSaveManager;

// Who the player is, and whether this version of the game may go on.
Task<> PrepareBootLoad(GameSaveManager& save);
// Reads all records, one kind after the other, and settles where they disagree. Any failure ends it.
Task<> BootLoad(GameSaveManager& save);

// Records keep what they have where a document is missing.
Task<> ReadRecord(GameSaveManager& save, StoredRecord (*document)(const Records&));
Task<> ReadRecords(GameSaveManager& save, StoredRecords (*documents)(const Records&));

}  // namespace GVLEngine::SaveGame
