/*
 * Answers a zombie's questions about what is around it: the closest ally or support item,
 * everything a blow can reach, and other zombies nearby. Distances run from Centre(), the attack
 * point if there is one. Candidates come from the lists of the shared team, deployables and enemy
 * controllers; where a controller is missing, its part of the result is empty. The radar only
 * finds things, and leaves attacks and movement to its callers.
 */
#include "game/battle/units/zombies/EnemyRadar.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Enemy {

using Hero::HeroAIBehaviour;
using PlayState::Management::ControlledEnemyObject;
using PlayState::Management::EnemyController;
using PlayState::Management::Team::TeamController;

FIELDS(EnemyRadar)

void EnemyRadar::OnFirstFrame() { SetConstrain(); }

Ref<EnemyAIBehaviour> EnemyRadar::GetEnemyAIBehaviour() { return OnSameObject(*this, enemyAIBehaviour); }

Vector3 EnemyRadar::Centre() const { return attackPoint ? attackPoint->Position() : object->Position(); }

// ---- the squad

static bool IsOutOfReach(Ref<HeroAIBehaviour> hero) { return hero->IsInPanic() || hero->IsSittingInTurret(); }

// `accepts` is asked about the heroes among them.
template <class Accepts>
Ref<SceneObject> EnemyRadar::FindClosestAlly(float min, float max, Accepts accepts) const {
    const Ref<TeamController> team = TeamController::SharedInstance;
    if (!team) return nullptr;
    // Returning null drops a candidate. Heroes in panic or in a turret are dropped first, then
    // those that `accepts` refuses. An ally without a HeroAIBehaviour passes unasked.
    return Nearest(team->attackableAllies, Centre(), min, max, [&](Ref<SceneObject> ally) -> Ref<SceneObject> {
        const Ref<HeroAIBehaviour> hero = ally->Get<HeroAIBehaviour>();
        return hero && (IsOutOfReach(hero) || !accepts(*hero)) ? nullptr : ally;
    });
}

Ref<SceneObject> EnemyRadar::FindClosestPlayerAllies(float min, float max) {
    return FindClosestAlly(min, max, [](HeroAIBehaviour&) { return true; });
}

Ref<SceneObject> EnemyRadar::FindClosestPlayerAllies(float min, float max, HeroType filter) {
    return FindClosestAlly(min, max, [&](HeroAIBehaviour& hero) {
        // A hero without data is refused. Allies who are not heroes can still be returned,
        // whatever the filter.
        const Ref<HeroData> data = hero.GetInstantiatedHeroData();
        return data && data->heroType == filter;
    });
}

// The flag's value is not read; passing one just selects this overload. Heroes with up to three
// attackers qualify, a fourth rules them out, and a hero without slots has no limit.
Ref<SceneObject> EnemyRadar::FindClosestPlayerAllies(float min, float max, bool /*isAttackerCountCounts*/) {
    return FindClosestAlly(min, max, [](HeroAIBehaviour& hero) {
        const Ref<AttackerSlotController> slots = hero.GetAttackerSlots();
        return !slots || slots->GetAttackersCount() <= 3;
    });
}

// ---- support items

static bool Ignores(const EnemyData& kind, DeployableType type) {
    switch (type) {
        case DeployableType::BARRICADE: return kind.ignoresBarricades;
        case DeployableType::TURRET: return kind.ignoresTurrets;
        case DeployableType::BARREL: return kind.ignoresBarrels;
        case DeployableType::ELECTRIC_BOGEY: return kind.ignoresElectricBogeys;
    }
    // A type without a case above counts as not ignored, so it can be targeted.
    return false;
}

DeployableObject EnemyRadar::FindClosestDeployableObject(float min, float max) {
    const Ref<DeployablesController> items = DeployablesController::SharedInstance;
    if (!items) return {};
    const Ref<EnemyData> kind = GetEnemyAIBehaviour()->enemyData;
    // Ignored kinds drop out during the search, so a near barricade that the zombie ignores does
    // not hide a turret behind it.
    return Nearest(items->deployablesList, Centre(), min, max,
                   [&](const DeployableObject& item) { return Ignores(*kind, item.dType) ? nullptr : item.dBody; });
}

Ref<SceneObject> EnemyRadar::FindClosestBarricade(float min, float max) {
    const Ref<DeployablesController> items = DeployablesController::SharedInstance;
    if (!items) return nullptr;
    // Does not ask ignoresBarricades, so this finds barricades even for kinds that pass over them
    // in the search above.
    return Nearest(items->barricadeList, Centre(), min, max, [](Ref<SceneObject> barricade) { return barricade; });
}

// ---- everything around

RefList<SceneObject> EnemyRadar::FindAllDestructablesInRange(float min, float max) {
    RefList<SceneObject> found;
    const auto add = [&](Ref<SceneObject> one) {
        const float distance = Distance(Centre(), one->Position());
        // Both limits are included. Results keep the order of the lists, squad first and then
        // items, and are not sorted by distance.
        if (distance >= min && distance <= max) found.Add(one);
    };
    if (const Ref<TeamController> team = TeamController::SharedInstance)
        for (Ref<SceneObject> ally : team->attackableAllies)
            if (const auto hero = ally->Get<HeroAIBehaviour>(); !hero || !IsOutOfReach(hero)) add(ally);
    if (const Ref<DeployablesController> items = DeployablesController::SharedInstance)
        for (const RefList<SceneObject>* list : {&items->deployableTurretList, &items->deployableElectricBogeyList,
                                                 &items->deployableBarricadeList, &items->deployableBarrelList})
            for (Ref<SceneObject> item : *list) add(item);
    return found;
}

RefList<SceneObject> EnemyRadar::FindAllFriendsInRange(float min, float max) {
    RefList<SceneObject> found;
    if (!EnemyController::SharedInstance) return found;
    const Vector3 centre = Centre();
    for (const ControlledEnemyObject& other : EnemyController::SharedInstance->enemyList) {
        // Entries can lack an object or AI. The zombie itself and those with no stamina left are
        // skipped, so support is not spent on the dead.
        if (!other.GO || !other.ai || other.GO == object || other.ai->stamina == 0) continue;
        const float distance = Distance(centre, other.GO->Position());
        if (distance >= min && distance <= max) found.Add(other.GO);
    }
    return found;
}

// ---- ground

void EnemyRadar::SetConstrain() { constraint = {.walkableOnly = true, .tags = 1u << 0}; }

bool EnemyRadar::IsTargetReachable() {
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    // Each node must be connected to the first one through the allowed tags. An empty list counts
    // as reachable, since there is nothing to fail and front() is then not called; without a graph
    // the answer is false.
    return graph && std::all_of(gnList.begin(), gnList.end(), [&](const PathNode& node) {
        return graph->IsWay(gnList.front(), node, constraint.tags);
    });
}

}  // namespace GVLEngine::Entity::Enemy
