/*
 * Gives the kinds of support items one common view of their level tables, so that code can ask for
 * the level count and upgrade price without knowing the kind. SupportItemTableOf implements both
 * from a table of rows, and each kind adds its own row type and class.
 */
#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine::Data {

// The level table of one kind of support item. Its class tells the kind. Ranges are in pixels, 76.8 to a world unit.
struct SupportItemTable : Record {
    virtual int GetLevelCount() const = 0;
    // `lvl` runs from 1 to GetLevelCount().
    virtual int GetUpgradeCost(int lvl) const = 0;  // of going from this level to the next
    DESCRIBED
};

// A Row needs a member named upgradeCost, or the class does not compile.
template <class Row>
struct SupportItemTableOf : SupportItemTable {
    LevelTable<Row> parameters;
    int GetLevelCount() const override { return static_cast<int>(parameters.size()); }
    int GetUpgradeCost(int lvl) const override { return parameters.At(lvl).upgradeCost; }
};

struct BarricadeParameter {
    float hp = 0;
    int upgradeCost = 0;
    DESCRIBED
};
// Each kind needs a class of its own, even if its rows look like another's:
// DeployablesData::GetDeployable2 tells kinds apart by class, and two kinds that shared one would
// be confused.
struct BarricadeData : SupportItemTableOf<BarricadeParameter> {
    DESCRIBED
};

struct BeartrapParameter {
    float trapCount = 0;
    // A range of 384 is 5 world units, as 384 / 76.8 = 5.
    float range = 0;
    int damage = 0;
    int upgradeCost = 0;
    float eDPS = 0;
    DESCRIBED
};
struct BeartrapData : SupportItemTableOf<BeartrapParameter> {
    DESCRIBED
};

struct ElectricBogeyParameter {
    float hp = 0;
    float range = 0;
    int damage = 0;
    float rechargeTime = 0;
    float eDPS = 0;
    int upgradeCost = 0;
    DESCRIBED
};
struct ElectricBogeyData : SupportItemTableOf<ElectricBogeyParameter> {
    DESCRIBED
};

struct ExpBarrelParameter {
    float hp = 0;
    float aoe = 0;
    // Monsters and heroes have separate damage values, so a change to one leaves the other as it
    // is.
    int damageOnMonster = 0;
    int damageOnHeroes = 0;
    int upgradeCost = 0;
    float eDPS = 0;
    DESCRIBED
};
struct ExpBarrelData : SupportItemTableOf<ExpBarrelParameter> {
    // Stands outside the rows, so one sound serves all levels.
    Ref<Sound> impactSound;
    DESCRIBED
};

struct HealingStationParameter {
    float hpCapacity = 0;  // the stamina it hands out
    int upgradeCost = 0;
    DESCRIBED
};
struct HealingStationData : SupportItemTableOf<HealingStationParameter> {
    DESCRIBED
};

struct NitrogenTankParameter {
    float lifeTime = 0;
    float range = 0;
    int impactDamage = 0;
    bool hasPeriodicDamage = false;
    int periodicDamage = 0;
    float periodicShotTime = 0;
    float eDPS = 0;
    int upgradeCost = 0;
    DESCRIBED
};
struct NitrogenTankData : SupportItemTableOf<NitrogenTankParameter> {
    DESCRIBED
};

struct PoisonGrenadeParameter {
    float lifeTime = 0;
    float range = 0;
    int impactDamage = 0;
    int postAttack = 0;
    float postAttackReloadTime = 0;
    float postAttackDuration = 0;
    float eDPS = 0;
    int upgradeCost = 0;
    DESCRIBED
};
struct PoisonGrenadeData : SupportItemTableOf<PoisonGrenadeParameter> {
    DESCRIBED
};

struct TurretParameter {
    float hp = 0;
    float range = 0;
    int damage = 0;
    float overheatTime = 0;
    float cooldownTime = 0;
    float shotTime = 0;
    float eDPS = 0;
    int upgradeCost = 0;
    DESCRIBED
};
struct TurretData : SupportItemTableOf<TurretParameter> {
    DESCRIBED
};

}  // namespace GVLEngine::Data
