#pragma once
#include "game/battle/Common.h"
#include "game/battle/units/weapons/WeaponObject.h"

#include <span>

namespace GVLEngine::Entity::Hero::Weapon {

enum class HitResult { NORMAL, CRITICAL, MISSED };

// A word that may pop up over a zombie that is hit: the first whose share a random draw lies below.
struct FlavourText {
    float below;
    const char* text;
};
extern const std::span<const FlavourText> strikeTexts;  // "Shunt!", "Whosh!" ...
extern const std::span<const FlavourText> bulletTexts;  // "Bang!", "Pow!" ...

// In what the attacks of shooters and bullets differ.
struct ShotManner {
    std::span<const FlavourText> texts = strikeTexts;
    const char* criticalText = "Critical hit!";
    bool hitsBarrels = true, hitsDestructibles = true;  // these only where the hero is to destroy things
    bool breaksIce = false;            // zombies that are not frozen take a third
    bool missesOnlyWithStars = false;  // players with few stars never miss
    bool hasAfterEffect = false;       // burning, freezing, poison
};

// One attack of a hero: what it rolls, and what it does to what it hits. It goes on when the hero has died meanwhile.
class ShotResolver {
public:
    Ref<HeroAIBehaviour> hero;  // may be dead
    Ref<HeroData> heroData;
    Shared<WeaponObject> weaponObject;
    Ref<WeaponData> weaponData;
    ShotManner manner;

    DamageType damageType{};
    float critChance = 0, critDamageModifier = 1, missChance = 0;
    float attackMultiplier = 1, missChanceMultiplier = 1;
    float baseDamage = 0;  // with morale and modifier, before the roll
    DamageType postAttackDamageType{};
    float postAttack = 0, postAttackReloadTime = 0, postAttackDuration = 0;  // of the after-effect
    std::string shotId;  // one after-effect for each shot and zombie

    ShotResolver() = default;
    ShotResolver(Ref<HeroAIBehaviour> hero, Shared<WeaponObject> weapon, ShotManner manner);

    // How much team morale adds to all damage.
    static float BrillianceFactor();

    float RollDamage() const;  // within a tenth of the base
    // Tells also with what damage to go on: `factor` is for the damage of this hit.
    HitResult Roll(float* factor = nullptr) const;

    // One hit with a roll of its own; sounds play at `soundPlace`. A gone unit is skipped.
    HitResult HitUnit(Ref<SceneObject> unit, float damage, Vector3 soundPlace);

    struct Area {
        Vector2 centre;
        float radius = 0;
        bool hasFalloff = false;
        Vector2 falloffCentre;
        Vector3 textPlace;   // of "Critical hit!" and "Missed!"
        Vector3 soundPlace;
        bool criticalIsRolled = true;
    };
    // One roll for everything in a circle.
    HitResult HitArea(const Area& area);

    // What a hit does, without a roll.
    void Damage(Ref<SceneObject> unit, float damage, Vector3 soundPlace);
    void StartAfterEffect(Ref<SceneObject> zombie);
    void ShowFlavour(Vector3 position) const;
    void ShoutSurprise();
};

}  // namespace GVLEngine::Entity::Hero::Weapon
