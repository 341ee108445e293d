/*
 * Lists the fields of the support item tables for the data layer and checks their levels. The
 * check is written once against SupportItemTable and reads the tables through its two virtual
 * methods.
 */
#include "game/data/gear/SupportItemTable.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

// The base adds no fields of its own, but the derived tables name it as their parent.
FIELDS(SupportItemTable)
FIELDS(BarricadeParameter, hp, upgradeCost)
DERIVED_FIELDS(BarricadeData, SupportItemTable, parameters)
FIELDS(BeartrapParameter, trapCount, range, damage, upgradeCost, eDPS)
DERIVED_FIELDS(BeartrapData, SupportItemTable, parameters)
FIELDS(ElectricBogeyParameter, hp, range, damage, rechargeTime, eDPS, upgradeCost)
DERIVED_FIELDS(ElectricBogeyData, SupportItemTable, parameters)
FIELDS(ExpBarrelParameter, hp, aoe, damageOnMonster, damageOnHeroes, upgradeCost, eDPS)
DERIVED_FIELDS(ExpBarrelData, SupportItemTable, impactSound, parameters)
FIELDS(HealingStationParameter, hpCapacity, upgradeCost)
DERIVED_FIELDS(HealingStationData, SupportItemTable, parameters)
FIELDS(NitrogenTankParameter, lifeTime, range, impactDamage, hasPeriodicDamage, periodicDamage, periodicShotTime, eDPS,
       upgradeCost)
DERIVED_FIELDS(NitrogenTankData, SupportItemTable, parameters)
FIELDS(PoisonGrenadeParameter, lifeTime, range, impactDamage, postAttack, postAttackReloadTime, postAttackDuration,
       eDPS, upgradeCost)
DERIVED_FIELDS(PoisonGrenadeData, SupportItemTable, parameters)
FIELDS(TurretParameter, hp, range, damage, overheatTime, cooldownTime, shotTime, eDPS, upgradeCost)
DERIVED_FIELDS(TurretData, SupportItemTable, parameters)

static const RecordCheck<SupportItemTable> levels([](const SupportItemTable& table, const RecordProblems& problems) {
    // An empty table is reported here, and the loop below then has nothing to visit.
    problems.Unless(table.GetLevelCount() > 0, "parameters", "has no level");
    // Levels count from 1 and rows from 0, so a missing price at level 3 is reported at row 2. The
    // last level needs a price too, although no upgrade follows it.
    for (int level = 1; level <= table.GetLevelCount(); ++level)
        problems.Unless(table.GetUpgradeCost(level) > 0, RecordProblems::At("parameters", level - 1), "has no price");
});

}  // namespace GVLEngine::Data
