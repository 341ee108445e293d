#include "game/battle/units/survivors/NPCTargetChecker.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"

namespace GVLEngine::Entity::NPC {

DERIVED_FIELDS(NPCTargetChecker, TargetChecker)

void NPCTargetChecker::OnFirstFrame() { ai = Get<NPCAIBehaviour>(); }

// How near a target of this kind counts as reached; 0 for kinds that a survivor does not go to.
static float ReachOf(TARGET_TYPE type) {
    switch (type) {
        case TARGET_TYPE::POSITION: return 0.1f;
        case TARGET_TYPE::ENEMY: return 0.5f;
        case TARGET_TYPE::DOOR: return 3.5f;
        default: return 0;
    }
}

void NPCTargetChecker::CheckTargets() {
    if (!currentTarget) return;
    if (currentTarget->targetEntity) {
        const TARGET_TYPE type = currentTarget->targetType;
        const Vector2 here = object->Position(), there = currentTarget->targetEntity->Position();
        if (Distance(here, there) >= ReachOf(type)) return;
        if (type == TARGET_TYPE::ENEMY && ai && ai->animator) ai->animator->SetTrigger("AttackBase");
    }
    currentTarget = nullptr;
}

}  // namespace GVLEngine::Entity::NPC
