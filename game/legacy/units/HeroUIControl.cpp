/*
 * Keeps the buttons of one hero in step with the hero and turns touches on them into orders. Every
 * frame the portrait is set from whether the hero is selected, and each special from whether its
 * weapon is the one in hand. Touches change only the squad and the weapon handler, never a
 * special's status, so the new look appears with the next frame. OnFirstFrame must have run before
 * that, since it fetches the hero's AI that frames and touches both use.
 */
#include "game/legacy/units/HeroUIControl.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/ServiceLinks.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::UI::Deprecated {

using PlayState::Management::Team::TeamController;

FIELDS(HeroUIButton)
FIELDS(HeroUIControl::Special, disabled, on, off, reloadProgress)
FIELDS(HeroUIControl, heroData, hero, thumbOn, thumbOff, special1, special2, staminaBar)
OPERATIONS(HeroUIControl, OnClickHeroThumbBtn, OnClickHeroSpecial1ThumbBtn, OnClickHeroSpecial2ThumbBtn)

namespace {

constexpr float paleAlpha = 0.5f;

// Exactly one of the three looks is active afterwards. The status itself is left alone, so a
// caller may show a look that differs from it.
void ShowLook(const HeroUIControl::Special& special, SpecialStatus look) {
    special.disabled->SetActive(look == SpecialStatus::DISABLED);
    special.off->SetActive(look == SpecialStatus::OFF);
    special.on->SetActive(look == SpecialStatus::ON);
}

void Follow(HeroUIControl::Special& special, const WeaponObject& weapon, const WeaponObject& selected) {
    // DISABLED is kept here whatever weapon is in hand. The other two are derived afresh, by
    // comparing weapon definitions and not the weapon objects.
    if (special.status != SpecialStatus::DISABLED)
        special.status = selected.weaponDefinition == weapon.weaponDefinition ? SpecialStatus::ON : SpecialStatus::OFF;
    ShowLook(special, special.status);
    // The cooldown is drawn only on a special that is not in hand; in the other states the bar
    // keeps its last fill.
    if (special.status == SpecialStatus::OFF) special.reloadProgress->fill = weapon.GetCooldownFillAmount();
}

}  // namespace

void HeroUIButton::SetAlpha(float alpha) { Get<Image>()->SetAlpha(alpha); }

void HeroUIControl::OnFirstFrame() {
    thumbOn->Get<Image>()->picture = heroData->heroUIThumbOnSprite;
    thumbOff->Get<Image>()->picture = heroData->heroUIThumbOffSprite;
    ShowThumb(ThumbStatus::OFF);
    if (HasSpecials()) {
        special1.disabled->Get<Image>()->picture = heroData->heroUISpecial1DisabledSprite;
        special2.disabled->Get<Image>()->picture = heroData->heroUISpecial2DisabledSprite;
        special1.reloadProgress->fill = special2.reloadProgress->fill = 0;
    }
    heroAI = hero->Get<HeroAIBehaviour>();
    staminaBar->Bind(heroAI);
}

void HeroUIControl::OnFrame() {
    // Without a hero the buttons keep their last look, and heroAI is not touched.
    if (!hero) return;
    ShowThumb(heroAI->selected ? ThumbStatus::ON : ThumbStatus::OFF);
    if (!HasSpecials()) return;
    HeroWeaponHandler& weapons = *heroAI->GetHeroWeaponHandler();
    Follow(special1, *weapons.GetSpecial1WeaponObject(), *weapons.GetSelectedWeaponObject());
    Follow(special2, *weapons.GetSpecial2WeaponObject(), *weapons.GetSelectedWeaponObject());
}

bool HeroUIControl::HasSpecials() const { return heroData->heroType != HeroType::MECHANIC; }

void HeroUIControl::ShowThumb(ThumbStatus status) {
    thumbStatus = status;
    thumbOn->SetActive(status == ThumbStatus::ON);
    thumbOff->SetActive(status == ThumbStatus::OFF);
}

// ---- paling

void HeroUIControl::SetSpecialsInactive() {
    // A mechanic's flag stays as it was, and PaleSpecials passes over him as well.
    if (HasSpecials()) isSpecialsActive = false;
    PaleSpecials(paleAlpha);
}

void HeroUIControl::SetSpecialsActive() {
    isSpecialsActive = true;
    PaleSpecials(1);
}

void HeroUIControl::SetInactive() {
    isActive = false;
    ShowThumb(ThumbStatus::OFF);
    thumbOff->Get<HeroUIButton>()->SetAlpha(paleAlpha);
    PaleSpecials(paleAlpha);
}

void HeroUIControl::PaleSpecials(float alpha) {
    if (!HasSpecials()) return;
    for (const Special* special : {&special1, &special2}) {
        // Only the disabled and off looks are ever paled, so a special in hand is shown as off
        // first. Its status stays ON, and the next Follow brings the on look back.
        if (special->status == SpecialStatus::ON) ShowLook(*special, SpecialStatus::OFF);
        const Ref<SceneObject> look = special->status == SpecialStatus::DISABLED ? special->disabled : special->off;
        look->Get<HeroUIButton>()->SetAlpha(alpha);
    }
}

// ---- touches

void HeroUIControl::OnClickHeroThumbBtn() {
    TeamController& squad = *TeamController::SharedInstance;
    if (!hero) return;
    // A second touch on a hero who is already the only one selected makes the squad follow him.
    // The first touch, or one while others are selected too, selects him and ends any following.
    if (thumbStatus == ThumbStatus::ON && squad.IsOnlyThatHeroSelected(hero)) return squad.Follow(hero);
    squad.SelectHero(hero);
    CountAchievement("Facehugger");
    squad.Follow(nullptr);
    heroAI->ForceSpeechVoice(heroData->chooseCharacterSound);
}

void HeroUIControl::OnClickHeroSpecial1ThumbBtn() {
    if (!TryEnter(special1)) return;
    heroAI->GetHeroWeaponHandler()->SwitchToSpecial1();
    heroAI->ForceSpeechVoice(heroData->special1Sound);
}

void HeroUIControl::OnClickHeroSpecial2ThumbBtn() {
    if (!TryEnter(special2)) return;
    heroAI->GetHeroWeaponHandler()->SwitchToSpecial2();
    heroAI->ForceSpeechVoice(heroData->special2Sound);
}

// Lets the caller switch weapons only from OFF. From ON it goes back to the base weapon itself and
// returns false, as otherwise the caller would switch straight to the special again. DISABLED does
// nothing.
bool HeroUIControl::TryEnter(const Special& special) {
    if (!hero || !HasSpecials()) return false;
    if (special.status == SpecialStatus::ON) heroAI->GetHeroWeaponHandler()->SwitchToBaseParameterMethod();
    if (special.status != SpecialStatus::OFF) return false;
    TeamController::SharedInstance->SelectHero(hero);
    TeamController::SharedInstance->Follow(nullptr);
    return true;
}

}  // namespace GVLEngine::Entity::Hero::UI::Deprecated
