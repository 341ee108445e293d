/*
 * Holds a hero's three weapons, the choice among them, and the way into and out of aiming a
 * special. Weapons are made from the hero's data when first asked for and then kept.
 * SwitchToSpecial starts the aiming and gives ClickManager a callback, which comes back through
 * SwitchToBase and ends with the base weapon selected. The targeting tools are copies of a
 * weapon's template.
 */
#include "game/battle/units/weapons/HeroWeaponHandler.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/weapons/HeroFirePoint.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/DataManager.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::Entity::Hero::Weapon {

using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Events::SpecialTutorialTrigger;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::GUI::MemberSelection::MemberButtonsLayout;
using PlayState::Management::Team::TeamController;

FIELDS(HeroWeaponHandler)

void HeroWeaponHandler::OnFirstFrame() {
    // The results are not needed here: the calls fill the slots, so that OnFrame can reload all
    // three from the start.
    GetBaseWeaponObject();
    GetSpecial1WeaponObject();
    GetSpecial2WeaponObject();
    // A weapon chosen before the first frame stays chosen.
    if (!selectedWeapon) SelectBaseWeapon();
}

void HeroWeaponHandler::OnFrame() {
    // Weapons that are not selected reload as well; a slot without a weapon is passed over.
    for (const Shared<WeaponObject>& weapon : {baseWeaponObject, special1WeaponObject, special2WeaponObject})
        if (weapon) weapon->Reload();
}

// ---- slots

// What tells the three slots apart.
struct SlotTraits {
    const char* animationTrigger;
    // Points to the field with this slot's level, so that GetWeaponObject can read it from the
    // saved record without a second switch.
    int SurvivorSaveableMetaData::* level;
};
static SlotTraits TraitsOf(WeaponDefinition weapon) {
    switch (weapon) {
        case WeaponDefinition::SPECIAL1: return {"AttackSpecial1", &SurvivorSaveableMetaData::special1WeaponLvl};
        case WeaponDefinition::SPECIAL2: return {"AttackSpecial2", &SurvivorSaveableMetaData::special2WeaponLvl};
        default: return {"AttackBase", &SurvivorSaveableMetaData::baseWeaponLvl};
    }
}

Shared<WeaponObject> HeroWeaponHandler::GetBaseWeaponObject() {
    return Slot(baseWeaponObject, WeaponDefinition::BASE, &HeroData::baseWeapon);
}
Shared<WeaponObject> HeroWeaponHandler::GetSpecial1WeaponObject() {
    return Slot(special1WeaponObject, WeaponDefinition::SPECIAL1, &HeroData::special1Weapon);
}
Shared<WeaponObject> HeroWeaponHandler::GetSpecial2WeaponObject() {
    return Slot(special2WeaponObject, WeaponDefinition::SPECIAL2, &HeroData::special2Weapon);
}

Ref<HeroData> HeroWeaponHandler::Definition() {
    // Data held by the hero's behaviour comes first; boundHeroData serves an object that has no
    // such behaviour.
    return OnSameObject(*this, heroAI) ? heroAI->GetInstantiatedHeroData() : boundHeroData;
}

Shared<WeaponObject> HeroWeaponHandler::Slot(Shared<WeaponObject>& slot, WeaponDefinition weapon,
                                             Ref<WeaponData> HeroData::* data) {
    // A filled slot is final, even if the hero's data changes later. An empty one is tried again
    // at each call, so data that arrives late is still picked up.
    if (slot) return slot;
    const Ref<HeroData> heroData = Definition();
    if (heroData && (*heroData).*data) slot = GetWeaponObject(weapon, (*heroData).*data);
    return slot;
}

Shared<WeaponObject> HeroWeaponHandler::GetWeaponObject(WeaponDefinition weapon, Ref<WeaponData> data) {
    const SlotTraits traits = TraitsOf(weapon);
    const Shared<WeaponObject> made = New<WeaponObject>();
    made->weaponDefinition = weapon;
    made->weaponData = data;
    made->animationTriggerStr = traits.animationTrigger;
    if (const Ref<HeroFirePoint> points = GetInChildren<HeroFirePoint>())
        made->firePoint = points->GetFirePointForWeapon(weapon);

    const Ref<DataManager> records = DataManager::SharedInstance;
    const Ref<SurvivorsData> roster = records ? records->SurvivorsData() : nullptr;
    // Without a roster, hero data or an entry for this hero, the weapon keeps the level it was
    // made with.
    if (roster && Definition())
        if (const auto survivor = roster->GetSurvivorByHeroData(Definition()))
            made->weaponLvl = survivor->saveables.*traits.level;

    made->coolDownElapsed = made->GetCoolDown();  // a mission begins with loaded weapons
    return made;
}

Shared<WeaponObject> HeroWeaponHandler::GetSelectedWeaponObject() {
    // In tactical mode, while the aim icon is visible, the weapon linked to it takes the place of
    // the selected one. That link is returned as it is and may be empty.
    const bool isIconShown = GUIManager::IsTacticalModeOn() && OnSameObject(*this, heroAI) &&
                             heroAI->displayDraggableAttackAimIconGO &&
                             heroAI->displayDraggableAttackAimIconGO->IsActive();
    if (isIconShown) return heroAI->weaponLinkedToDraggableAim;
    if (!selectedWeapon) SelectBaseWeapon();
    return selectedWeapon;
}

void HeroWeaponHandler::SelectBaseWeapon() { selectedWeapon = GetBaseWeaponObject(); }
void HeroWeaponHandler::SelectSpecial1Weapon() { selectedWeapon = GetSpecial1WeaponObject(); }
void HeroWeaponHandler::SelectSpecial2Weapon() { selectedWeapon = GetSpecial2WeaponObject(); }

bool HeroWeaponHandler::CheckIfCanAttack(WeaponDefinition weapon, bool isTalk) {
    // The base weapon gets a plain no here; just the specials are asked about their state.
    if (weapon == WeaponDefinition::BASE) return false;
    const Shared<WeaponObject> special =
        weapon == WeaponDefinition::SPECIAL1 ? GetSpecial1WeaponObject() : GetSpecial2WeaponObject();
    return special && special->CheckIfCanAttack(heroAI, isTalk);
}

// Unlike GetSelectedWeaponObject, this neither looks at the icon nor selects a weapon, so it can
// give null. The two methods below then answer 0.
Shared<WeaponObject> HeroWeaponHandler::GetScaledWeapon() const {
    return GUIManager::IsTacticalModeOn() && heroAI ? heroAI->weaponLinkedToDraggableAim : selectedWeapon;
}
float HeroWeaponHandler::GetRangeInScale() {
    const Shared<WeaponObject> weapon = GetScaledWeapon();
    return weapon ? weapon->GetRange() : 0;
}
float HeroWeaponHandler::GetAoEInScale() {
    const Shared<WeaponObject> weapon = GetScaledWeapon();
    return weapon ? weapon->GetAoE() : 0;
}

// ---- aiming

void HeroWeaponHandler::SwitchToSpecial1() { SwitchToSpecial(GetSpecial1WeaponObject()); }
void HeroWeaponHandler::SwitchToSpecial2() { SwitchToSpecial(GetSpecial2WeaponObject()); }

void HeroWeaponHandler::SwitchToSpecial(Shared<WeaponObject> special) {
    // A handler without a selection must get its base weapon first, or the comparison below would
    // turn the special away.
    if (!selectedWeapon) SelectBaseWeapon();
    // Aiming starts from the base weapon alone: while special 1 is selected, a call for special 2
    // changes nothing until SwitchToBase has run.
    if (!special || selectedWeapon != baseWeaponObject) return;
    if (MemberButtonsLayout::SharedInstance) MemberButtonsLayout::SharedInstance->Hide();
    // Selected before the mode changes, because SwitchToSpecialMode looks up the lesson by the
    // selected weapon.
    selectedWeapon = special;
    SwitchToSpecialMode();
}

// The lesson about the selected weapon, if one is running.
static Ref<SpecialTutorialTrigger> TutorialOf(const Shared<WeaponObject>& weapon) {
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    const Ref<SpecialTutorialTrigger> tutorial = input ? input->heroSpecialTutorialTrigger : nullptr;
    // A lesson about another slot counts as none: one for SPECIAL1 is not found while special 2 is
    // selected.
    return tutorial && weapon && tutorial->specialType == weapon->weaponDefinition ? tutorial : nullptr;
}

void HeroWeaponHandler::SwitchToSpecialMode() {
    if (!heroAI->IsSelected() && TeamController::SharedInstance)
        TeamController::SharedInstance->SelectHero(heroAI->object);
    if (const auto circle = heroAI->GetHeroRangeCircleBehaviour()) circle->Show();
    // The callback may run long after this call, so it keeps a reference and tests it in case the
    // handler has gone by then.
    if (const Ref<ClickManager> input = ClickManager::SharedInstance)
        input->SwitchToDoSpecial([handler = Ref<HeroWeaponHandler>(this)] {
            if (handler) handler->SwitchToBaseParameterMethod();
        });
    if (const auto tutorial = TutorialOf(selectedWeapon)) tutorial->StartShowClickAndDragAimControl();
}

void HeroWeaponHandler::SwitchToBaseParameterMethod() { SwitchToBase(ControlMode::MOVE_YOUR_SQUAD, true); }

void HeroWeaponHandler::SwitchToBase(ControlMode controlMode, bool leavingSpecial) {
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    // ClickManager is told only when a special is really being left; other callers can pass false
    // and just reset the hero and the buttons.
    if (leavingSpecial && input) input->LeaveDoSpecial();
    if (heroAI) {
        if (!GUIManager::IsTacticalModeOn()) Stand(heroAI->GetAIPath());  // a walk may be planned with the shot
        if (const auto circle = heroAI->GetHeroRangeCircleBehaviour()) circle->Hide();
    }
    // During the lesson the player is led back to the special button, and neither the other
    // buttons nor the control mode are touched.
    if (const auto tutorial = TutorialOf(selectedWeapon)) {
        tutorial->StopShowClickAndDragAimControl();
        tutorial->StartShowTheSpecialButton();
    } else {
        if (GUIManager::SharedInstance) GUIManager::SharedInstance->TryResetHeroUIButtons();
        ClickManager::SetControlMode(controlMode);
    }
    // This has to stay last: with the base weapon selected, TutorialOf above would no longer find
    // the lesson about the special.
    SelectBaseWeapon();
}

Ref<SceneObject> HeroWeaponHandler::CreateTargetingTool() { return CreateTargetingTool(Ref<SceneObject>(object)); }
// The tool hangs on this object even if it aims for another hero.
Ref<SceneObject> HeroWeaponHandler::CreateTargetingTool(Ref<SceneObject> ownerHero) {
    return MakeTool(selectedWeapon, object, ownerHero);
}
Ref<SceneObject> HeroWeaponHandler::CreateTargetingTool(Shared<WeaponObject> weapon) {
    return MakeTool(weapon, object, object);
}
// Here the tool hangs on the display's control element instead of the hero.
Ref<SceneObject> HeroWeaponHandler::CreateTargetingTool(Ref<Tacticals::TacticalDisplayUI> display,
                                                        Ref<SceneObject> heroObject) {
    return MakeTool(selectedWeapon, display->controlUITr, heroObject);
}

Ref<SceneObject> HeroWeaponHandler::MakeTool(Shared<WeaponObject> weapon, Ref<SceneObject> parent,
                                             Ref<SceneObject> owner) {
    // With no weapon, or one without a tool, the answer is null and targetingTool still names the
    // tool made before.
    const Ref<SceneObject> original = weapon ? weapon->GetTargetingTool() : nullptr;
    if (!original) return nullptr;
    targetingTool = MakeCopy(original, parent);
    // A zero local position puts the copy exactly on its parent, wherever the template stood.
    targetingTool->SetLocalPosition({});
    if (const auto behaviour = targetingTool->Get<TargetingToolBehaviour>()) {
        behaviour->SetOwnerHero(owner);
        // A tool that brings its own weapon data keeps it; the weapon's data only fills a gap.
        if (!behaviour->weaponData) behaviour->weaponData = weapon->weaponData;
    }
    return targetingTool;
}

}  // namespace GVLEngine::Entity::Hero::Weapon
