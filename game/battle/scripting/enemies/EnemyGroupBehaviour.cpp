/*
 * The group passes once every entry of enemyList has become null. An empty list would pass too,
 * and IsEmpty reports that case separately.
 */
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

DERIVED_FIELDS(EnemyGroupBehaviour, GroupListener, enemyList)

bool EnemyGroupBehaviour::DoAllPass() const {
    return std::ranges::all_of(enemyList, [](Ref<SceneObject> enemy) { return !enemy; });
}

}  // namespace GVLEngine
