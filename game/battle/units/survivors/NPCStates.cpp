/*
 * Chooses a survivor's animation by what its path agent wants and by whether it is wounded. Each
 * update reads these and sets a trigger on the machine, which leads from idle to running or
 * wounded and back. The base update, which follows the pause flag, runs in the branches that stay
 * in their state, and first of all in NPCRunState.
 */
#include "game/battle/units/survivors/NPCStates.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/units/movement/Walk.h"

namespace GVLEngine::Entity::NPC {

FIELDS(NPCStateBase)
DERIVED_FIELDS(NPCIdleState, NPCStateBase)
DERIVED_FIELDS(NPCRunState, NPCStateBase)
DERIVED_FIELDS(NPCWoundedIdleState, NPCStateBase)

bool NPCStateBase::IsWalking() { return DesiredVelocity(GetAI()->GetAIPath()).SquaredLength() > 0.1f; }

// Straight up, at 90, still counts as right; straight down, at -90, counts as left.
void NPCStateBase::Run(float moveAngle) {
    machine->SetTrigger(moveAngle > -90 && moveAngle <= 90 ? "RunRight" : "RunLeft");
}

// It has no destination left when it comes here, unless it was sent somewhere in this very frame.
void NPCIdleState::OnUpdate() {
    if (GetAI()->isWounded) {
        machine->SetTrigger("Wounded");
    } else if (IsWalking()) {
        // GetAI has filled ai in the test above, so it can be used directly.
        moveAngle = std::abs(AngleOf(DesiredVelocity(ai->GetAIPath())));
        Run(moveAngle);
    } else {
        NPCStateBase::OnUpdate();
    }
}

void NPCRunState::OnUpdate() {
    NPCStateBase::OnUpdate();
    // The limit in IsWalking is on the squared length, so speeds up to about 0.32 count as
    // standing.
    if (!IsWalking()) {
        Stand(ai->GetAIPath());
        machine->SetTrigger("Idle");
        return;
    }
    const Vector2 velocity = DesiredVelocity(ai->GetAIPath());
    moveAngle = AngleOf(velocity);
    ai->SetBodyDirection(velocity.x);
    Run(moveAngle);
}

// The destination is dropped on entry, so that the agent does not carry the wounded body onward.
void NPCWoundedIdleState::OnEnter() { Stand(GetAI()->GetAIPath()); }

void NPCWoundedIdleState::OnUpdate() {
    if (GetAI()->isWounded) NPCStateBase::OnUpdate();
    else machine->SetTrigger("Idle");
}

}  // namespace GVLEngine::Entity::NPC
