/*
 * Keeps the panel of special skills in step with the selected hero, and places the joystick and
 * the hints that go with aiming. Each frame `HeroWithSpecials` names the hero to show, or nobody,
 * and `OnFrame` turns the answer into `Show` or `Hide`. `Show` stores the hero with its AI, data
 * and weapon handler before it redraws the panel. The hints have a life of their own: one is
 * created hidden, shown and hidden on request, and removed by `KillJoystickTutorial`.
 */
#include "game/battle/control/hud/SpecialSkillsUIControl.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::UI {

using PlayState::Management::GUI::GUIManager;
using PlayState::Management::MapDataManager;
using PlayState::Management::Team::TeamController;

FIELDS(SpecialSkillsUIControl, specialsGO, specialsSkillsUI, joystickGO, joystickPanGO, joystickTutorialPrefab,
       joystickTapTutorialPrefab)

Ref<SpecialSkillsUIControl> SpecialSkillsUIControl::SharedInstance;

void SpecialSkillsUIControl::OnWake() { BecomeShared(SharedInstance, this); }

// Nobody is named without a squad, while the bars are in, or once the mission is decided. Without
// a `GUIManager` the test for the bars is passed over. A hero in panic loses the panel until the
// panic ends, and a mechanic does not get it.
static Ref<SceneObject> HeroWithSpecials() {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    const Ref<TeamController> squad = TeamController::SharedInstance;
    if (!squad || (hud && hud->AreBarsIn()) || MapDataManager::IsDecided()) return nullptr;
    const Ref<SceneObject> selected = squad->GetFirstSelectedHero();
    const Ref<HeroAIBehaviour> ai = selected ? selected->Get<HeroAIBehaviour>() : nullptr;
    const bool hasSpecials =
        ai && ai->isSpecialsActive && !ai->IsInPanic() && ai->GetInstantiatedHeroData()->heroType != HeroType::MECHANIC;
    return hasSpecials ? selected : nullptr;
}

void SpecialSkillsUIControl::OnFrame() {
    const Ref<SceneObject> user = HeroWithSpecials();
    if (!user) Hide();
    else if (user != hero || (specialsGO && !specialsGO->IsActiveSelf())) Show(user);
}

void SpecialSkillsUIControl::Show(Ref<SceneObject> shownHero) {
    if (!shownHero) return;
    hero = shownHero;
    // The object must carry a `HeroAIBehaviour`, which is used unchecked from here on; for
    // `OnFrame`, `HeroWithSpecials` has made sure of it.
    heroAI = hero->Get<HeroAIBehaviour>();
    heroData = heroAI->GetInstantiatedHeroData();
    heroWeaponHandler = heroAI->GetHeroWeaponHandler();
    SetActive(specialsGO, true);
    if (specialsSkillsUI) specialsSkillsUI->Redraw();
}

void SpecialSkillsUIControl::Hide() { SetActive(specialsGO, false); }

void SpecialSkillsUIControl::ShowJoystick(float x, float y) {
    if (!joystickGO) return;
    joystickGO->SetActive(true);
    joystickGO->SetPosition({x, y});
    // The knob starts at the centre of the base.
    SetJoysticPanPos(x, y);
}

void SpecialSkillsUIControl::HideJoystick() { SetActive(joystickGO, false); }

Vector2 SpecialSkillsUIControl::GetJoystickPos() const {
    return joystickGO ? Vector2(joystickGO->Position()) : Vector2();
}

void SpecialSkillsUIControl::SetJoysticPanPos(float x, float y) {
    if (joystickPanGO) joystickPanGO->SetPosition({x, y});
}

void SpecialSkillsUIControl::CreateJoystickTutorialForDragToAim(Ref<SceneObject> targetBtn) {
    CreateHint(joystickTutorialPrefab, targetBtn);
    const bool isPulledBack = Weapon::TargetingToolBehaviour::AimsBy(Data::SKILL_AIM_CONTROL::SLINGSHOT);
    if (isPulledBack && joystickTutorialGO) joystickTutorialGO->SetRotation(180);
}

void SpecialSkillsUIControl::CreateJoystickTutorialForTapToShoot(Ref<SceneObject> targetBtn) {
    CreateHint(joystickTapTutorialPrefab, targetBtn);
}

void SpecialSkillsUIControl::CreateHint(Ref<SceneObject> original, Ref<SceneObject> targetBtn) {
    // Read before the kill, which ends the very hint it asks about.
    const bool wasAlive = static_cast<bool>(joystickTutorialGO);
    KillJoystickTutorial();
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    if (wasAlive || !original || !targetBtn || !hud || !hud->teamControlUIBehaviour) return;
    // The copy hangs under the root of the controls, not under the button, and takes the place
    // that the button has at this moment.
    joystickTutorialGO = MakeCopy(original, targetBtn->Position(), hud->teamControlUIBehaviour->object);
    joystickTutorialGO->SetActive(false);
}

void SpecialSkillsUIControl::KillJoystickTutorial() {
    Log::Message("Törölve a joystic!");
    Destroy(joystickTutorialGO);
}

void SpecialSkillsUIControl::ShowJoystickTutorial() { SetActive(joystickTutorialGO, true); }

void SpecialSkillsUIControl::HideJoystickTutorial() {
    Log::Message("Eltűnik a joystic!");
    SetActive(joystickTutorialGO, false);
}

}  // namespace GVLEngine::Entity::Hero::UI
