#pragma once
#include "game/save/documents/DocumentWrite.h"

// Documents in collections that all players share.
namespace GVLEngine::Data {
struct WeeklyEventPlayerData;
}

namespace GVLEngine::SaveGame {

class GameSaveManager;

// The player's entry, in the event that is named.
DocumentWrites WriteWeeklyEventPlayer(const GameSaveManager& save, const std::string& weeklyEventUID,
                                      const Data::WeeklyEventPlayerData& entry);
DocumentWrites WriteCurrentWeeklyEventPlayer(const GameSaveManager& save, const std::string& weeklyEventUID);
// For a hand-over: the current entry, if there is one, under the id and name of the signed-in user.
DocumentWrites WriteWeeklyEntryAsUser(GameSaveManager& save);
DocumentWrites WritePvPData(GameSaveManager& save);

// The newest ones; the player's profile notes when one is new.
Task<> ReadNews(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
