/*
 * Defines a power-up: whom it targets, how it changes values, how the player triggers it, and what
 * it costs and looks like. One record carries the parameter blocks for heroes, weapons, enemies,
 * map effects and management side by side, and targetType with modType tells which of them count.
 */
#pragma once
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Data {

enum class PowerUpTargetType { TEAM, HERO, HEROES_IN_RANGE, ENEMIES_IN_RANGE, UNIQUE_AT_POSITION, MANAGEMENT };
enum class PowerUpModType { RELOAD_TO_PERCENTAGE_OF_MAX, SINGLE_INCREMENT, MULTIPLICATION };
enum class PowerUpControlType { TAP_ON_THUMB, SELECT_AND_TAP_TO_POSITION };

// Of one that is placed on the map.
struct UniquePowerUpParameters {
    Ref<SceneObject> hitEffectGO, damageAreaGO, actionEffectGO;
    DamageType impactDamageType{};
    int impactDamageValue = 0;
    DamageType actionDamageType{};
    int actionDamageValue = 0;
    bool hasRadar = false;
    int healValue = 0;
    int stunValue = 0;
    float speedMul = 0;
    int aoe = 0;  // pixels
    float effectDuration = 0;
    DamageType postAttackDamageType{};
    int postAttack = 0;
    float postAttackReloadTime = 0;
    float postAttackDuration = 0;
    DESCRIBED
};

struct ManagementPowerUpParameters {
    // Must be above 0 in a MANAGEMENT power-up, so the default fails the record check there.
    float extraSpirit = 0;
    DESCRIBED
};

struct PowerUpData : Record {
    int id = 0;  // nothing reads it: the shelf goes by `cost`
    std::string name, description;
    float duration = 0;
    PowerUpTargetType targetType{};
    PowerUpModType modType{};
    PowerUpControlType controlType{};
    // For TEAM with MULTIPLICATION, the checked values in this block and the three weapon blocks
    // are factors and must be above 0.
    CharacterParameter heroModParams;
    WeaponParameter heroBaseWeaponModParams, heroSpecial1WeaponModParams, heroSpecial2WeaponModParams;
    EnemyParameters enemyModParams;
    UniquePowerUpParameters uniquePowerUpParams;
    ManagementPowerUpParameters managementPowerUpParams;
    // Compared with the player's moneyNum when the inventory looks for something to buy.
    int cost = 0;
    Ref<SceneObject> ingameThumbPrefab, storeCardPrefab;
    Ref<Picture> detailWindowThumb, detailWindowPresentation, pic;
    Ref<SceneObject> deployableObjectHologram, deployableObjectPrefab, flyingDeployableIconPrefab;
    DESCRIBED
};

struct PowerUpListData : Record {
    std::vector<Ref<PowerUpData>> powerUpList;
    DESCRIBED
};

}  // namespace GVLEngine::Data
