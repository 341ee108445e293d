#pragma once
#include "game/save/documents/DocumentWrite.h"

// Documents in collections that all players share.
namespace GVLEngine::Data {
struct UserMetaFirestore;
struct WeeklyEventPlayerData;
}

namespace GVLEngine::SaveGame {

class GameSaveManager;

// The player's entry, in the event that is named.
DocumentWrites WriteWeeklyEventPlayer(const GameSaveManager& save, const std::string& weeklyEventUID,
                                      const Data::WeeklyEventPlayerData& entry);
DocumentWrites WriteCurrentWeeklyEventPlayer(const GameSaveManager& save, const std::string& weeklyEventUID);
// For a hand-over: the owner's entries in all events, also those that still owe a prize, as this user's.
Task<DocumentWrites> CopyWeeklyEntries(std::string owner, Data::UserMetaFirestore user);
DocumentWrites WritePvPData(GameSaveManager& save);

// The newest ones; the player's profile notes when one is new.
Task<> ReadNews(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
