/*
 * Turns the row for the player's level into a cold Effect and lands the hazard with it.
 */
#include "game/battle/objects/hazards/NitrogenTankBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine {

DERIVED_FIELDS(NitrogenTankBehaviour, LingeringHazard, originalNitrogenTankData, freezeAreaPrefab)
EVENTS(NitrogenTankBehaviour, DoFreeze)

static const engine::GraphCheck<NitrogenTankBehaviour> tankGraph({.events = {"DoFreeze"}});

void NitrogenTankBehaviour::DoFreeze() {
    const Data::NitrogenTankParameter& row = RowAtPlayersLevel(originalNitrogenTankData);
    // Two values serve twice: periodicShotTime is both scan and tick interval, and lifeTime is
    // both the area's life and the after-effect's length. With a lifeTime of 5, a zombie caught at
    // second 4 is given the full 5 seconds.
    Land({.range = row.range, .lifeTime = row.lifeTime, .impactDamage = row.impactDamage,
          .scanInterval = row.periodicShotTime, .type = Data::DamageType::COLD_DAMAGE,
          .tickDamage = row.periodicDamage, .tickInterval = row.periodicShotTime, .duration = row.lifeTime},
         freezeAreaPrefab);
}

}  // namespace GVLEngine
