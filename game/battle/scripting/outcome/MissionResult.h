#pragma once

// What a mission brings. These write the result record; what it says is handed out afterwards.
namespace GVLEngine::PlayState::Management {

class MapDataManager;

void CreateRewardData_FAIL(const MapDataManager& battle);
// Also fills the bank vault and advances the daily tasks.
void CreateRewardData_SUCCESS(const MapDataManager& battle);

// The money together with what the equipment of the player's team adds to it.
int WithHeroCashBonus(int money);

}  // namespace GVLEngine::PlayState::Management
