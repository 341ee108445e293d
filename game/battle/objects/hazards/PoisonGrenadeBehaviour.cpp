/*
 * Turns the row for the player's level into a poison Effect and lands the hazard with it.
 */
#include "game/battle/objects/hazards/PoisonGrenadeBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine {

DERIVED_FIELDS(PoisonGrenadeBehaviour, LingeringHazard, originalData, poisonAreaPrefab)
EVENTS(PoisonGrenadeBehaviour, DoPoison)

static const engine::GraphCheck<PoisonGrenadeBehaviour> grenadeGraph({.events = {"DoPoison"}});

void PoisonGrenadeBehaviour::DoPoison() {
    const Data::PoisonGrenadeParameter& row = RowAtPlayersLevel(originalData);
    // The scan interval is fixed at half a second, apart from the tick interval in the row. The
    // poison also has its own duration, so it can outlast the cloud or end before it.
    Land({.range = row.range, .lifeTime = row.lifeTime, .impactDamage = row.impactDamage,
          .scanInterval = 0.5f, .type = Data::DamageType::POISON_DAMAGE, .tickDamage = row.postAttack,
          .tickInterval = row.postAttackReloadTime, .duration = row.postAttackDuration},
         poisonAreaPrefab);
}

}  // namespace GVLEngine
