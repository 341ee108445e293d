#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine {

enum class PerkType { MODIFIER, HELPER };

struct PerkParameter {
    float staminaMultiplier = 0, missChanceMultiplier = 0, attackMultiplier = 0, speedMultiplier = 0;
    float delayModifier = 0;
    int helperStamina = 0;
    float helperSpeed = 0;
    int helperDamage = 0;
    float helperDelay = 0;
    int helperAttackRange = 0, helperChaseRange = 0;  // pixels
    DESCRIBED
};

// What a player of the earlier game flow chose before a mission: a better weapon, or a helper for a hero.
struct PerkData : Record {
    std::string name;
    Ref<SceneObject> cardPrefab;
    PerkType type{};
    std::string description;
    std::string moddedWeaponName;
    Ref<SceneObject> helperPrefab;
    std::string helperMasterName;
    Data::LevelTable<PerkParameter> perkParameters;
    DESCRIBED
};

}  // namespace GVLEngine
