/*
 * Runs a unit's target checks in the normal and the late step of a frame while isActive is set.
 * Derived classes fill in the two checks, which are empty here.
 */
#include "game/battle/units/targets/TargetChecker.h"

#include "engine/data/Fields.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::Entity::Tools {

ENUM(TARGET_TYPE, NO_TARGET, POSITION, ENEMY, CRATE, BARRICADE, SUPPLY, CLICKABLE_EVENT_OBJECT, DOOR, TURRET,
     EXPLOSIVE_BARREL, ELECTRIC_BOGEY)
FIELDS(TargetChecker, isActive)

void TargetChecker::OnFrame() {
    if (isActive) CheckTargets();
}

void TargetChecker::OnLateFrame() {
    if (isActive) LateCheckTargets();
}

void TargetChecker::ClearTarget() {
    // The mark is cleared before the target is dropped, since the zombie is reached through it.
    if (currentTarget && currentTarget->targetEntity)
        if (const auto zombie = currentTarget->targetEntity->Get<Enemy::EnemyAIBehaviour>())
            zombie->targetedByMeleeHero = false;
    currentTarget = nullptr;
}

}  // namespace GVLEngine::Entity::Tools
