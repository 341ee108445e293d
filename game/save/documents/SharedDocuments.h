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
DocumentWrites WritePvPData(GameSaveManager& save);

// The newest ones; the player's profile notes when one is new.
Task<> ReadNews(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
