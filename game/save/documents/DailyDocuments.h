#pragma once
#include "game/save/documents/DocumentWrite.h"

// What is drawn anew on every day: the day in a document of its own, and below it a document for each entry, named
// after its place in the list. Entries beyond a list that became shorter stay stored.
namespace GVLEngine::SaveGame {

class GameSaveManager;

DocumentWrites WriteTasksOfToday(GameSaveManager& save);
Task<> ReadTasksOfToday(GameSaveManager& save);

DocumentWrites WriteShopDailyOffers(GameSaveManager& save);
Task<> ReadShopDailyOffers(GameSaveManager& save);

DocumentWrites WriteCinemaOffers(GameSaveManager& save);
Task<> ReadCinemaOffers(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
