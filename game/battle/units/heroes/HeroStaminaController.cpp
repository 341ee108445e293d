/*
 * Applies hits and heals to ai->stamina, the value that counts, and copies it to the bar and the
 * ring. TakeDamage sorts out and reduces a hit, then DecreaseStamina subtracts it and starts the
 * panic at zero. IncreaseStamina goes through SetStamina, which caps at staminaMax; the heal by
 * one point does its own capping.
 */
#include "game/battle/units/heroes/HeroStaminaController.h"

#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero {

DERIVED_FIELDS(HeroStaminaController, BarControllerBase)

void HeroStaminaController::OnFirstFrame() { GetAI(); }
Ref<HeroAIBehaviour> HeroStaminaController::GetAI() { return AmongParents(*this, ai); }

// ---- the bar

void HeroStaminaController::Init() {
    if (!GetAI()) return;
    // Both get the same value, and before the base class's Init, so that the bar starts with no
    // difference between them.
    value = phantomValue = ai->stamina;
    maxValue = ai->staminaMax;
    BarControllerBase::Init();
}

void HeroStaminaController::Refresh() {
    // Without a hero the bar keeps its last value.
    if (GetAI()) value = ai->stamina;
    BarControllerBase::Refresh();
}

void HeroStaminaController::ForcedRefresh() {
    if (GetAI()) value = ai->stamina;
    BarControllerBase::ForcedRefresh();
}

void HeroStaminaController::RefreshRing() {
    if (const auto ring = ai->GetStaminaControllerUI()) ring->Refresh();
}

// ---- hits

// In these missions the script needs its heroes: none falls by a hit that finds it this low.
static bool IsKeptAlive(const HeroAIBehaviour& hero, float floor) {
    static constexpr std::string_view scenes[] = {"MAP_DayOne2", "MAP_CrazyWorld2", "MAP_OnTheRoad"};
    const Ref<MissionData> mission = PlayState::Management::MapDataManager::Mission();
    // Looks at the stamina before the hit, and strictly: with a floor of 20, a hero at 19 is kept,
    // while at 20 the hit counts as usual.
    return mission && hero.stamina < floor &&
           std::find(std::begin(scenes), std::end(scenes), mission->sceneName) != std::end(scenes);
}

// Three effects stop no damage, POISON_RESIST stops poison only, and an effect not named here
// stops all damage.
static bool IsBlockedBy(EffectType effect, DamageType damageType) {
    switch (effect) {
        case EffectType::NONE:
        case EffectType::DAMAGE_BOOSTER:
        case EffectType::MECHANIC_SUPPORT: return false;
        case EffectType::POISON_RESIST: return damageType == DamageType::POISON_DAMAGE;
        default: return true;
    }
}

bool HeroStaminaController::TakeDamage(float damage, DamageType damageType) {
    if (!GetAI()) return true;
    if (ai->IsSittingInTurret() || ai->isPosing) return false;  // while people talk, nobody could be led to safety
    if (!ai->heroData) return true;
    if (constexpr float floor = 20; IsKeptAlive(*ai, floor)) {
        // The hit turns into a small heal: a hero at 12 goes to 20, or to staminaMax if that is
        // lower.
        SetStamina(floor);
        return true;
    }
    const Shared<WeaponObject> weapon = ai->GetBaseWeapon();
    // A mechanic counts as level 1 whatever its weapon, and so does a hero without a base weapon.
    const int level = weapon && ai->heroData->heroType != HeroType::MECHANIC ? weapon->weaponLvl : 1;
    // Resistance and level multiply: 50 damage with a resistance of 0.2 gives 40, and a multiplier
    // of 0.9 then leaves 36.
    damage *= 1 - CharacterParameter::resists.Of(ai->heroData->lastCharacterParameter, damageType);
    damage *= ai->heroData->characterParameters.At(level).damageReductionMultiplier;

    const Ref<EffectDurationController> effect = ai->GetEffectDurationController();
    if (effect && IsBlockedBy(effect->ShownEffect(), damageType)) return false;
    // A resistance of 1 or more leaves zero or a negative number. Passed on, a negative one would
    // raise the stamina.
    return damage > 0 && DecreaseStamina(damageType, damage);
}

static std::optional<Colour> FlashOf(DamageType damageType) {
    switch (damageType) {
        case DamageType::BULLET_DAMAGE:
        case DamageType::HIT_DAMAGE:
        case DamageType::EXPLOSION_DAMAGE:
        case DamageType::FIRE_DAMAGE: return Colour{1, 0, 0};
        case DamageType::ELECTRIC_DAMAGE: return Colour{1, 1, 1};
        case DamageType::COLD_DAMAGE: return Colour{0, 0, 1};
        case DamageType::POISON_DAMAGE: return Colour{1, 0, 1};
        case DamageType::ULTIMATE: break;
    }
    // No colour means no flash, as for ULTIMATE.
    return std::nullopt;
}

bool HeroStaminaController::DecreaseStamina(DamageType damageType, float damageValue) {
    // Checked again because this method is public and can be called without TakeDamage.
    if (!GetAI() || ai->IsSittingInTurret()) return false;
    if (const auto colour = FlashOf(damageType); colour && ai->GetSpriteFlash()) ai->GetSpriteFlash()->Flash(*colour);
    // The clamp gives exactly 0, which the comparison below relies on: 10 minus 36 becomes 0.
    ai->stamina = std::max(ai->stamina - damageValue, 0.0f);
    const bool isDown = ai->stamina == 0;
    if (!isDown) PlaySound(ai->heroData->takeDamageSound, object->Position());
    Refresh();
    RefreshRing();
    if (!isDown) return false;
    // Activating the object runs PanicController::OnEnable, which starts the countdown for a
    // revival.
    if (const auto panic = ai->GetPanicController()) panic->object->SetActive(true);
    ai->ForceSpeechVoice(ai->heroData->moveToActionSound);
    return true;
}

// ---- heals

void HeroStaminaController::IncreaseStamina(int stamina) {
    // A hero in a turret is neither hurt nor healed by these methods. The sum is a float, so 12.5
    // plus 10 stays 22.5.
    if (GetAI() && !ai->IsSittingInTurret()) SetStamina(ai->stamina + static_cast<float>(stamina));
}

void HeroStaminaController::IncreaseStaminaByOne() {
    if (!GetAI()) return;
    // The cap also cuts a part of a point: 99.5 becomes 100 when that is the maximum.
    ai->stamina = std::min(ai->stamina + 1, ai->staminaMax);
    ForcedRefresh();
    RefreshRing();
}

void HeroStaminaController::SetStamina(int stamina) { SetStamina(static_cast<float>(stamina)); }

void HeroStaminaController::SetStamina(float stamina) {
    if (!GetAI()) return;
    // Caps from above: 98 plus a heal of 10 ends at 100 when that is the maximum.
    ai->stamina = std::min(stamina, ai->staminaMax);
    Refresh();
    RefreshRing();
}

}  // namespace GVLEngine::Entity::Hero
