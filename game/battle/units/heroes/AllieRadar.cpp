#include "game/battle/units/heroes/AllieRadar.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero {

FIELDS(AllieRadar)

void AllieRadar::OnFirstFrame() {}
Ref<SceneObject> AllieRadar::FindClosestEnemy(float, float) const { return nullptr; }
Ref<SceneObject> AllieRadar::FindClosestAndWeakestAllie(float, float) const { return nullptr; }
Ref<SceneObject> AllieRadar::FindClosestAndLowestPoisionResistAllie(float, float) const { return nullptr; }

}  // namespace GVLEngine::Entity::Hero
