#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// Gives and saves what a regular mission opens up: the map, a hero, an achievement, a support item.
void GrantUnlocks(Ref<Data::MissionData> mission, bool success);

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
