#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct Survivor;
}
namespace GVLEngine::Entity::Hero::UI {
class HeroRadialXPBar;
}

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// Gives a hero experience while its ring fills, frame by frame, with the levels and coins that it passes on the way. A
// level needs a little more than its table says: the count stops within 1 of its end, and has to pass the bound by 1.
// The caller saves the hero.
Routine XpCountUp(Shared<Data::Survivor> survivor, int collectedXP, Ref<Entity::Hero::UI::HeroRadialXPBar> bar,
                  float rate);

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
