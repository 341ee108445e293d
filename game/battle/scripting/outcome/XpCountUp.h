#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct HeroXPReward;
}
namespace GVLEngine::Entity::Hero::UI {
class HeroRadialXPBar;
}

// Experience is counted up in steps, the faster the higher `rate` is. A level needs a little more than its table says:
// the count stops within 1 of its end, and has to pass the bound by 1. So the bounds of the tables lie 2 below the
// round sums that missions pay.
namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// Gives and saves it at once, with the levels and coins that the count passes. The row notes where the hero stood.
void GiveXp(Data::HeroXPReward& row, float rate);
// Shows the same count in the hero's ring, a step in each frame.
Routine XpCountUp(Data::HeroXPReward row, Ref<Entity::Hero::UI::HeroRadialXPBar> bar, float rate);

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
