#include "game/battle/units/heroes/HeroTargetChecker.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero {

DERIVED_FIELDS(HeroTargetChecker, TargetChecker)

void HeroTargetChecker::OnFirstFrame() {}
void HeroTargetChecker::CheckTargets() {}

}  // namespace GVLEngine::Entity::Hero
