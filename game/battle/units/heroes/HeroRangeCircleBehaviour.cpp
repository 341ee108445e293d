#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero {

FIELDS(HeroRangeCircleBehaviour)

void HeroRangeCircleBehaviour::OnFirstFrame() {}
void HeroRangeCircleBehaviour::Show() {}
void HeroRangeCircleBehaviour::Hide() {}

}  // namespace GVLEngine::Entity::Hero
