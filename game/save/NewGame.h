#pragma once

namespace GVLEngine::Data {
struct SupportItemsData;
}

namespace GVLEngine::SaveGame {

class GameSaveManager;

// Gives all records the state of a player who has just begun. In memory only.
void StartNewGame(GameSaveManager& save);
void EquipFirstSupportItem(Data::SupportItemsData& supportItems);

}  // namespace GVLEngine::SaveGame
