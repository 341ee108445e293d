/*
 * Looks for zombies in its range at intervals and springs on the first check that finds some.
 * `CheckTrap` deals the damage and starts the attack clip, and the clip's Kill event removes the
 * object.
 */
#include "game/battle/objects/hazards/BeartrapBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Area.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine {

FIELDS(BeartrapBehaviour, originalData, pausableObject, animator, radarUpdateInterval)
COMPANIONS(BeartrapBehaviour, pausableObject)
EVENTS(BeartrapBehaviour, Kill)

static const engine::GraphCheck<BeartrapBehaviour> trapGraph({.triggers = {"Attack"}, .events = {"Kill"}},
                                                             &BeartrapBehaviour::animator);

void BeartrapBehaviour::OnFrame() {
    // A trap with no pausable object never checks at all.
    if (isUsed || !pausableObject || pausableObject->isPaused) return;
    // With an interval of 0.1 and frames of 0.04 seconds, the sum stands at 0.12 on the fourth
    // frame, which checks and starts again from 0.
    if (radarElapsed > radarUpdateInterval) {
        CheckTrap();
        radarElapsed = 0;
    }
    radarElapsed += Time::Frame();
}

void BeartrapBehaviour::CheckTrap() {
    const Data::BeartrapParameter& row = RowAtPlayersLevel(originalData);
    for (const auto zombie : ZombiesAround(object->Position(), row.range / pixelsPerUnit)) {
        DamageZombie(zombie, static_cast<float>(row.damage), Data::DamageType::HIT_DAMAGE);
        animator->SetTrigger("Attack");
        // Set only when a zombie was found, so an empty check leaves the trap armed. The loop goes
        // on, and the others in range are hit too.
        isUsed = true;
    }
}

void BeartrapBehaviour::Kill() { Destroy(object); }

}  // namespace GVLEngine
