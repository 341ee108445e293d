#include "game/battle/control/counters/HeroRadialXPBar.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Hero::UI {

void HeroRadialXPBar::SetXPValue(float, float) {}
void HeroRadialXPBar::SetCollectedXPValue(float) {}
void HeroRadialXPBar::SetLevelValue(int) {}
FIELDS(HeroRadialXPBar)

}  // namespace GVLEngine::Entity::Hero::UI
