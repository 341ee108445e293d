#pragma once
#include "game/battle/Common.h"
#include "game/battle/units/weapons/WeaponObject.h"

#include <optional>
#include <span>

namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

namespace GVLEngine::Entity::Hero::Weapon {

enum class HitResult { NOTHING, NORMAL, CRITICAL, MISSED };  // nothing: there was no unit that the shot can hit
enum class AfterEffect { NONE, OF_HITS, ALWAYS };             // always: also when the hit missed

// A word that may pop up over a zombie that is hit: the first whose share a random draw lies below.
struct FlavourText {
    float below;
    const char* text;
};
extern const std::span<const FlavourText> strikeTexts;  // "Shunt!", "Whosh!" ...
extern const std::span<const FlavourText> bulletTexts;  // "Bang!", "Pow!" ...

// One attack of a hero: its values, what it rolls, and what it does to what it hits. It goes on when the hero has died
// meanwhile. The constructor fills in the weapon's values; whoever attacks changes what is special about it. An attack
// that cannot miss has no miss chance.
class ShotResolver {
public:
    Ref<HeroAIBehaviour> hero;  // may be dead
    Ref<HeroData> heroData;
    Shared<WeaponObject> weaponObject;
    Ref<WeaponData> weaponData;

    int teamMoraleLvl = 0;       // row of the morale table
    float brillianceFactor = 1;  // what the team's morale adds to all damage
    DamageType damageType{};
    float baseDamage = 0;  // with morale and modifier, before the roll
    float critChance = 0, critDamageModifier = 1, missChance = 0;
    float attackMultiplier = 1, missChanceMultiplier = 1;
    DamageType postAttackDamageType{};
    float postAttack = 0, postAttackReloadTime = 0, postAttackDuration = 0;  // of the after-effect

    // ---- the manner
    std::span<const FlavourText> texts = strikeTexts;
    const char* criticalText = "Critical hit!";  // of single hits
    AfterEffect afterEffect = AfterEffect::NONE;  // only of weapons that have one
    std::string shotId;                           // a zombie takes its after-effect once; empty: a new one for each hit
    bool breaksIce = false;                       // zombies that are not frozen take a third

    ShotResolver() = default;
    ShotResolver(Ref<HeroAIBehaviour> hero, Shared<WeaponObject> weapon);

    float RollDamage() const;  // within a tenth of the base
    HitResult Roll() const;
    float FactorOf(HitResult result) const;  // on the damage

    // ---- one unit, with a roll of its own; a gone one is skipped
    // Whatever it is, heard at the hero. Destructible objects only where the hero is to destroy things.
    HitResult Hit(Ref<SceneObject> unit, float damage);
    HitResult HitZombie(Ref<Enemy::EnemyAIBehaviour> zombie, float damage, Ref<SceneObject> heardAt);  // none: silent

    // ---- everything in a circle, with one roll
    struct Area {
        Vector2 centre;
        float radius = 0;
        float damage = 0;                      // rolled
        float criticalDamage = 0;              // what a critical hit multiplies
        std::optional<Vector2> falloffCentre;  // none: the same damage everywhere
        Vector3 textPlace;                     // of "Critical hit!" and "Missed!"
        Ref<SceneObject> heardAt;              // a miss
        Ref<SceneObject> zombiesHeardAt;       // each hit on a zombie; none: silent
        bool zombiesOnly = false;              // else barrels too, and destructible objects as in `Hit`
        bool leavesEffect = false;             // the weapon's `effectPrefab`, on each zombie
    };
    // Around an object: its place is that of the circle, the texts and the sound of a miss.
    Area AreaAround(Ref<SceneObject> place, float damage) const;
    HitResult HitArea(const Area& area);

    // ---- what hits consist of
    void Damage(Ref<Enemy::EnemyAIBehaviour> zombie, float damage);
    // Barrels and destructible objects; false for anything else.
    static bool DamageThing(Ref<SceneObject> thing, float damage);
    void StartAfterEffect(Ref<Enemy::EnemyAIBehaviour> zombie) const;
    void ShowFlavour(Vector3 position) const;
    void ShoutSurprise() const;
    void PlayAtHero(Ref<Sound> sound) const;

private:
    bool HitThing(Ref<SceneObject> thing, float damage) const;
};

}  // namespace GVLEngine::Entity::Hero::Weapon
