/*
 * Works out one attack: the constructor gathers the values, a roll decides between critical,
 * normal and missed, and the result is turned into damage, texts, sounds and after-effects. Single
 * hits roll for one zombie at a time, while an area rolls once for everything in its circle. Both
 * ways end in `Damage` for zombies and `HitThing` for barrels and destructible objects. Fields
 * changed between construction and the hit, such as `attackMultiplier` or `afterEffect`, steer the
 * outcome.
 */
#include "game/battle/units/weapons/ShotResolver.h"

#include "engine/audio/SoundSource.h"
#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyStaminaController.h"
#include "game/data/DataManager.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::Weapon {

using Enemy::EnemyAIBehaviour;

// The numbers are running totals, so they must rise: a draw of 0.12 passes the first two and shows
// "Swoosh!". From 0.3 on no word is shown.
static constexpr FlavourText strikes[] = {{0.05f, "Shunt!"}, {0.1f, "Whosh!"}, {0.15f, "Swoosh!"},
                                          {0.2f, "Slash!"},  {0.25f, "Clash!"}, {0.3f, "Smash!"}};
static constexpr FlavourText bullets[] = {{0.07f, "Bang!"}, {0.14f, "Pow!"}, {0.21f, "Zap!"}, {0.3f, "Pew!"}};
const std::span<const FlavourText> strikeTexts = strikes, bulletTexts = bullets;

// The weapon and its data must exist, as both are read at once. The hero may be null; then
// `heroData` stays null too.
ShotResolver::ShotResolver(Ref<HeroAIBehaviour> hero, Shared<WeaponObject> weapon)
    : hero(hero), weaponObject(weapon), weaponData(weapon->weaponData) {
    if (hero) heroData = hero->GetInstantiatedHeroData();

    const Ref<DataManager> records = DataManager::SharedInstance;
    if (const auto morale = records ? records->TeamMoraleData() : nullptr; morale && !morale->parameters.empty()) {
        // The stored level counts from 1, the row kept here from 0: level 3 gives 2.
        teamMoraleLvl = morale->saveables.lvl - 1;
        // Brilliance is a percentage on top of the normal damage: 100 gives a factor of 2.
        brillianceFactor = morale->parameters.At(morale->saveables.lvl).brilliance / 100 + 1;
    }

    const WeaponParameter &row = weapon->Row(), &last = weaponData->lastParameter;
    // Morale and the weapon's modifier scale the direct damage and the after-effect alike. With a
    // factor of 1.5 a `damageValue` of 40 gives a base of 60.
    const float factor = brillianceFactor * weapon->damageMod;
    damageType = row.damageType;
    baseDamage = factor * static_cast<float>(last.damageValue);
    critChance = last.critChance;
    critDamageModifier = last.critDamageModifier;
    missChance = row.missChance;
    postAttackDamageType = row.postAttackDamageType;
    postAttack = factor * static_cast<float>(last.postAttack);
    postAttackReloadTime = row.postAttackReloadTime;
    postAttackDuration = row.postAttackDuration;
}

// ---- rolls

float ShotResolver::RollDamage() const { return Random::Float(0.9f * baseDamage, 1.1f * baseDamage); }

// One draw is split into slices, the critical one first. With a critical chance of 0.2 and a miss
// chance of 0.1, a draw of 0.15 is critical, 0.25 misses and 0.5 is normal. Both comparisons
// accept equality, which is why a draw of exactly 0 has to be moved up.
HitResult ShotResolver::Roll() const {
    float draw = Random::Share();
    if (draw == 0) draw = 0.0001f;  // no chance is no chance
    if (draw <= critChance) return HitResult::CRITICAL;
    return draw <= critChance + missChance * missChanceMultiplier ? HitResult::MISSED : HitResult::NORMAL;
}

// `attackMultiplier` counts for normal hits alone; a critical hit takes `critDamageModifier` in
// its place, not both.
float ShotResolver::FactorOf(HitResult result) const {
    switch (result) {
        case HitResult::CRITICAL: return critDamageModifier;
        case HitResult::NORMAL: return attackMultiplier;
        default: return 0;
    }
}

// ---- one unit

HitResult ShotResolver::Hit(Ref<SceneObject> unit, float damage) {
    if (!unit) return HitResult::NOTHING;
    if (const Ref<EnemyAIBehaviour> zombie = unit->Get<EnemyAIBehaviour>())
        return HitZombie(zombie, damage, hero ? hero->object : nullptr);
    // Things are hit without a roll, so they can be neither missed nor hit critically.
    return HitThing(unit, damage * attackMultiplier) ? HitResult::NORMAL : HitResult::NOTHING;
}

HitResult ShotResolver::HitZombie(Ref<EnemyAIBehaviour> zombie, float damage, Ref<SceneObject> heardAt) {
    if (!zombie) return HitResult::NOTHING;
    const Vector3 position = zombie->object->Position();
    const HitResult result = Roll();
    if (result == HitResult::CRITICAL) {
        ShowText(criticalText, position);
        ShoutSurprise();
    } else if (result == HitResult::MISSED) {
        ShowText("Missed!", position);
    } else {
        ShowFlavour(position);
        // A multiplier of 1.25 shows "+25% Damage". It belongs to this branch because critical
        // hits do not use the multiplier.
        if (attackMultiplier > 1)
            ShowText("+" + engine::ShownNumber((attackMultiplier - 1) * 100) + "% Damage", position);
    }
    if (heardAt)
        PlaySound(result == HitResult::MISSED ? weaponData->missedShotSound : weaponData->impactOnEnemySound,
                  heardAt->Position());

    // A miss skips the call altogether, so the zombie's stamina does not even receive a hit of 0.
    if (result != HitResult::MISSED) Damage(zombie, damage * FactorOf(result));
    if (afterEffect == AfterEffect::ALWAYS || (afterEffect == AfterEffect::OF_HITS && result != HitResult::MISSED))
        StartAfterEffect(zombie);
    return result;
}

// ---- an area

ShotResolver::Area ShotResolver::AreaAround(Ref<SceneObject> place, float damage) const {
    // Normal and critical hits start from the same damage here. The fields left out mean no
    // falloff and no sound for hits on zombies, until the caller sets them.
    const Vector3 position = place->Position();
    return {.centre = position, .radius = weaponObject->GetAoE(), .damage = damage, .criticalDamage = damage,
            .textPlace = position, .heardAt = place};
}

// A miss returns before anything in the circle is looked up, so it starts no after-effect, even
// with `ALWAYS`. `attackMultiplier` is not applied; a caller that wants it must put it into the
// damage.
HitResult ShotResolver::HitArea(const Area& area) {
    const HitResult result = Roll();
    if (result == HitResult::MISSED) {
        ShowText("Missed!", area.textPlace);
        if (area.heardAt) PlaySound(weaponData->missedShotSound, area.heardAt->Position());
        return result;
    }
    if (result == HitResult::CRITICAL) {
        ShowText("Critical hit!", area.textPlace);
        ShoutSurprise();
    }
    // With a `criticalDamage` of 60 and a modifier of 2, a critical hit deals 120, whatever
    // `damage` holds. Barrels in the circle get the critical damage as well.
    const float damage = result == HitResult::CRITICAL ? area.criticalDamage * critDamageModifier : area.damage;

    for (const auto& [unit, zombie, share] : HitsAround(area.centre, area.radius, damage, area.falloffCentre)) {
        if (!unit) continue;
        if (!zombie) {
            if (!area.zombiesOnly) HitThing(unit, share);
            continue;
        }
        if (area.zombiesHeardAt) PlaySound(weaponData->impactOnEnemySound, area.zombiesHeardAt->Position());
        ShowFlavour(Vector2(unit->Position()));
        Damage(zombie, share);
        if (afterEffect != AfterEffect::NONE) StartAfterEffect(zombie);
        // The zombie is tested a second time because it has just taken damage.
        if (area.leavesEffect && zombie && weaponData->effectPrefab) {
            const Ref<SceneObject> effect = MakeCopy(weaponData->effectPrefab, unit->Position(), zombie->hitEffectsTr);
            zombie->hitEffectsList.Add(effect);
            effect->SetActive(true);
        }
    }
    return result;
}

// ---- what hits consist of

void ShotResolver::Damage(Ref<EnemyAIBehaviour> zombie, float damage) {
    // A hit of 90 on a zombie that is not frozen comes down to 29.7. This is applied after the
    // roll's factor, so it also reduces critical hits.
    if (breaksIce && !zombie->isFreezed) damage *= 0.33f;
    if (const auto stamina = zombie->GetEnemyStaminaController())
        stamina->TakeDamage(damage, damageType, heroData, weaponData);
}

// True tells that the thing is of a kind that takes damage; that holds even when it has no bar to
// take it from.
bool ShotResolver::DamageThing(Ref<SceneObject> thing, float damage) {
    if (!thing) return false;
    Ref<BreakableBar> bar;
    if (const auto barrel = thing->Get<ExplosiveBarrelBehaviour>()) bar = barrel->GetHPController();
    else if (const auto destructible = thing->Get<DestructibleBehaviour>()) bar = destructible->GetHPController();
    else return false;
    if (bar) bar->TakeDamage(damage);
    return true;
}

bool ShotResolver::HitThing(Ref<SceneObject> thing, float damage) const {
    // Without a hero destructible objects are spared. The test is made here, not in `DamageThing`,
    // so direct callers of that one bypass it.
    if (thing->Get<DestructibleBehaviour>() && !(hero && hero->isInDestroyingForAllArea)) return false;
    if (!DamageThing(thing, damage)) return false;
    PlayAtHero(weaponData->impactOnEnemySound);
    return true;
}

// This runs right after `Damage`, hence the new test of the zombie.
void ShotResolver::StartAfterEffect(Ref<EnemyAIBehaviour> zombie) const {
    if (!zombie || !weaponData->hasPostAttackEffect) return;
    zombie->InitPostAttack(postAttackDamageType, postAttack, postAttackReloadTime, postAttackDuration, heroData,
                           weaponData, shotId.empty() ? Random::NewGuid() : shotId);
}

void ShotResolver::ShowFlavour(Vector3 position) const {
    const float draw = Random::Share();
    for (const FlavourText& flavour : texts) {
        if (draw >= flavour.below) continue;
        ShowText(flavour.text, position);
        return;
    }
}

// Once for the critical hits of a burst.
void ShotResolver::ShoutSurprise() const {
    if (!hero || !heroData) return;
    const Ref<Sound> shout = heroData->surpriseSound;
    const Ref<SoundSource> heard = hero->speechVoiceSound;
    // While the speech source still holds the same clip the shout is not forced again, so several
    // critical hits in a row do not restart it.
    if (!shout || !heard || heard->clip != shout->clip) hero->ForceSpeechVoice(shout);
}

void ShotResolver::PlayAtHero(Ref<Sound> sound) const {
    if (hero) PlaySound(sound, hero->object->Position());
}

}  // namespace GVLEngine::Entity::Hero::Weapon
