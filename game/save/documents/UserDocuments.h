#pragma once
#include "game/data/player/PlayerDataFirestore.h"
#include "game/save/documents/DocumentWrite.h"

// Who the player is, in which versions the save is stored, and the player's profile.
namespace GVLEngine::SaveGame {

class GameSaveManager;

DocumentWrites WriteUserMeta(GameSaveManager& save);
Task<> ReadUserMeta(GameSaveManager& save);
void TakeIntoProfile(GameSaveManager& save, const Data::UserMetaFirestore& user);

DocumentWrites WriteSystemVersions(GameSaveManager& save);  // raised to the latest ones
Task<> ReadSystemVersions(GameSaveManager& save);
Task<> ReadLatestVersions(GameSaveManager& save);

DocumentWrites WritePlayer(GameSaveManager& save);
// Notes a compensation for what a new version of the game took away, and puts right what is out of range.
Task<> ReadPlayer(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
