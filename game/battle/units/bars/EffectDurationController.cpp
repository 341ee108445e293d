/*
 * Shows how long an effect on a unit still lasts and, on a hero, applies it for that time. Init
 * ends the effect that is running, sets the colours, applies the new one and starts the countdown.
 * The countdown ends in UnInit, which takes the effect back and deactivates the object. effectType
 * and multiplier are kept throughout, because the effect has to be taken back with the values it
 * was applied with.
 */
#include "game/battle/units/bars/EffectDurationController.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Effects.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::Entity::Tools {

ENUM(CREATURE_TYPE, HERO, ENEMY, HELPER, NPC, BARRICADE)
ENUM(EffectType, NONE, DEFENSE, BURN, POISON_RESIST, FREEZE, POISONED, DAMAGE_BOOSTER, MECHANIC_SUPPORT)
FIELDS(EffectDurationController, creatureType, effectBar, bgRef, displayRef, barDisplayRef, shineRef, bar, shine)

void EffectDurationController::Init(float duration, EffectType type) { Init(duration, type, multiplier); }

void EffectDurationController::Init(float duration, EffectType type, float strength) {
    // Otherwise the old countdown would go on and end the new effect too early.
    StopAllRoutines();
    // Has to come before the two assignments below: a damage boost of 2 that gives way to another
    // effect must be reset as a damage boost of 2.
    UnInitHero();  // of an effect that still runs
    effectType = type;
    multiplier = strength;
    SetBars(type);
    // Applies the effect to a hero, and so needs the new type and strength in place.
    SetCreatureType();
    effectDuration = duration;
    StartRoutine(StartCountdown());
}

void EffectDurationController::UnInit() {
    if (creatureType == CREATURE_TYPE::HERO) UnInitHero();
    object->SetActive(false);
}

// effectType keeps its value after the effect is over, so the active state of the object tells
// whether it still counts.
EffectType EffectDurationController::ShownEffect() const { return object->IsActive() ? effectType : EffectType::NONE; }

void EffectDurationController::SetBars(EffectType type) {
    struct Colours {
        EffectType type;
        int bar[3], shine[3];
    };
    // NONE has no row, so the bar keeps the colours it had.
    static constexpr Colours table[] = {
        {EffectType::DEFENSE, {219, 144, 0}, {255, 255, 0}},
        {EffectType::BURN, {219, 97, 0}, {255, 168, 0}},
        {EffectType::POISON_RESIST, {155, 0, 219}, {255, 91, 72}},
        {EffectType::FREEZE, {0, 151, 219}, {0, 224, 255}},
        {EffectType::POISONED, {197, 0, 219}, {255, 69, 255}},
        {EffectType::DAMAGE_BOOSTER, {198, 32, 0}, {255, 64, 0}},
        {EffectType::MECHANIC_SUPPORT, {0, 0, 198}, {0, 0, 255}},
    };
    // Turns 0 to 255 into 0 to 1, so 219 becomes about 0.86. Without the casts, the integer
    // division would give 0 for anything below 255.
    const auto colour = [](const int(&rgb)[3]) {
        return Colour{static_cast<float>(rgb[0]) / 255, static_cast<float>(rgb[1]) / 255,
                      static_cast<float>(rgb[2]) / 255, 1};
    };
    for (const Colours& row : table) {
        if (row.type != type) continue;
        if (bar) bar->fillColour = colour(row.bar);
        if (shine) shine->fillColour = colour(row.shine);
    }
}

void EffectDurationController::SetCreatureType() {
    if (creatureType == CREATURE_TYPE::HERO) InitHero();
}

// The running lesson about Harper's shield; it waits as long as the shield lasts.
static Ref<PlayState::Events::SpecialTutorialTrigger> ShieldTutorial() {
    using PlayState::Events::ClickManager;
    if (!ClickManager::SharedInstance) return nullptr;
    const auto tutorial = ClickManager::SharedInstance->heroSpecialTutorialTrigger;
    // Both the hero and the special must match, so that a shield does not hold up a lesson about
    // something else.
    const bool isIt = tutorial && tutorial->tutorializedHeroName == "Harper" &&
                      tutorial->specialType == Hero::Weapon::WeaponDefinition::SPECIAL2;
    return isIt ? tutorial : nullptr;
}

// Goes over the base weapon and both specials, leaving out those that the hero lacks. Setting and
// resetting a boost both use it, so they reach the same three slots.
template <class Do>
static void ForEachWeapon(Hero::HeroAIBehaviour& hero, Do work) {
    const Ref<Hero::Weapon::HeroWeaponHandler> handler = hero.GetHeroWeaponHandler();
    if (!handler) return;
    for (const auto& weapon :
         {handler->GetBaseWeaponObject(), handler->GetSpecial1WeaponObject(), handler->GetSpecial2WeaponObject()})
        if (weapon) work(*weapon);
}

void EffectDurationController::InitHero() {
    heroAI = GetInParents<Hero::HeroAIBehaviour>();
    if (!heroAI) return;
    // Set only once a hero is found, so that UnInitHero has nothing to take back otherwise. Types
    // without a branch below change nothing on the hero.
    isApplied = true;
    if (effectType == EffectType::MECHANIC_SUPPORT) heroAI->SetMechanicSupportMultiplierMod(multiplier);
    if (effectType == EffectType::DAMAGE_BOOSTER)
        ForEachWeapon(*heroAI, [&](Hero::Weapon::WeaponObject& weapon) { weapon.SetDamageMod(multiplier); });
    if (effectType == EffectType::DEFENSE)
        if (const auto tutorial = ShieldTutorial()) tutorial->PauseTutorial();
}

void EffectDurationController::UnInitHero() {
    // Both Init and UnInit come here; the exchange makes sure that an effect is taken back once.
    // The flag is cleared even when the hero is gone.
    if (!std::exchange(isApplied, false) || !heroAI) return;
    if (effectType == EffectType::MECHANIC_SUPPORT) heroAI->ResetMechanicSupportMultiplierMod(multiplier);
    if (effectType == EffectType::DAMAGE_BOOSTER)
        ForEachWeapon(*heroAI, [&](Hero::Weapon::WeaponObject& weapon) { weapon.ResetDamageMod(multiplier); });
    if (effectType == EffectType::DEFENSE)
        if (const auto tutorial = ShieldTutorial()) tutorial->ResumeTutorial();
}

void EffectDurationController::ShowTimeLeft() {
    // With 4 of 10 seconds left the width is 0.4. A duration of 0 leaves the width alone.
    if (displayRef && effectDuration != 0) displayRef->SetLocalScale({timeLeft / effectDuration, 1, 1});
}

Routine EffectDurationController::StartCountdown() {
    timeLeft = effectDuration;
    // Without displayRef the loop does not run, and the effect ends straight away.
    while (timeLeft > 0 && displayRef) {
        ShowTimeLeft();
        timeLeft -= Time::Frame();
        co_await NextFrame();
    }
    // The last step mostly goes below zero, for example from 0.01 to -0.006, which would give the
    // bar a negative width.
    timeLeft = 0;
    ShowTimeLeft();
    // Comes last, since it deactivates the object on which this routine runs.
    UnInit();
}

// Changes the layers only: the countdown goes on, and ShownEffect still reports the effect.
void EffectDurationController::Hide() {
    SetLayer({effectBar, bgRef, displayRef, barDisplayRef, shineRef}, hiddenLayer);
}
void EffectDurationController::Show() {
    SetLayer({effectBar, bgRef, displayRef, barDisplayRef, shineRef}, defaultLayer);
}

}  // namespace GVLEngine::Entity::Tools
