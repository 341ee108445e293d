#include "game/battle/units/weapons/AoERangeEffectBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Tools {

FIELDS(AoERangeEffectBehaviour, range)

void AoERangeEffectBehaviour::SetMaxRange(float newRange) {
    range = newRange;
    object->SetLocalScale({range, 0.8f * range, 0});  // seen from above at an angle
}

}  // namespace GVLEngine::Entity::Tools
