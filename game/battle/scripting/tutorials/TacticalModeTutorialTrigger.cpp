/*
 * Shows labels and coaches during the tactical pause and takes them away outside it. The
 * completion check runs repeatedly: it picks the coach that suits the control mode, remembers the
 * selected hero, then either places the labels or hides everything. Five flags, set from outside,
 * switch the labels off one by one, and the lesson completes once all five are set. Labels follow
 * their subjects because their positions are set anew on each check.
 */
#include "game/battle/scripting/tutorials/TacticalModeTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::UI::SpecialSkillsUIControl;
using Management::GUI::GUIManager;
using Management::Team::TeamController;

DERIVED_FIELDS(TacticalModeTutorialTrigger, BattleLesson, janaCoachPrefab, janaCoachAimPrefab, janaCoachOrderPrefab,
               coachText, coachAimText, coachOrderText, specialLabelGO, pauseLabelGO, dragTargetLabelGO, dragAimLabelGO,
               dragUnitsLabelGO)

static void ShowAt(Ref<SceneObject> label, Ref<SceneObject> subject, bool isNeeded, float height = 0) {
    // A step still to be learned has no label while its subject is missing or inactive; the label
    // comes back on a later check when the subject does.
    const bool shown = isNeeded && subject && subject->IsActive();
    SetActive(label, shown);
    if (shown && label) label->SetPosition(subject->Position() + Vector3{0, height, 0});
}

static void ShowOver(Ref<SceneObject> label, Ref<SceneObject> subject, bool isNeeded) {
    // Lifts the label clear of something on the battlefield: a subject at height 1 gets its label
    // at height 4. Labels on HUD controls use ShowAt with its default of 0 instead.
    ShowAt(label, subject, isNeeded, 3);
}

void TacticalModeTutorialTrigger::OnActivated() {
    if (ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD)) mainCoach.Show(janaCoachPrefab, coachText);
    // The coach may be created outside the tactical pause, so it stays hidden until ShowSteps
    // reveals it.
    mainCoach.SetVisible(false);
    firstHeroGO = TeamController::SharedInstance->GetFirstHero();
    ShowOver(dragUnitsLabelGO, firstHeroGO, true);
    ClickManager::SharedInstance->SetTacticalModeTutorialTrigger(this);
}

void TacticalModeTutorialTrigger::OnDisable() {
    for (Coach* coach : {&mainCoach, &aimCoach, &orderCoach}) coach->Dismiss();
}

void TacticalModeTutorialTrigger::CheckCompletion() {
    ChooseCoach();
    if (const Ref<SceneObject> selected = TeamController::SharedInstance->GetFirstSelectedHero())
        selectedHeroAI = selected->Get<Entity::Hero::HeroAIBehaviour>();
    if (GUIManager::IsTacticalModeOn()) ShowSteps();
    else HideAll();
    // This is tested outside the pause as well, so a flag set just as the pause ends still counts.
    // The order in which the steps were learned makes no difference.
    if (isTacticalDragLearned && isTacticalDragAimLearned && isTacticalDragTargetLearned && isTacticalSpecialLearned &&
        isTacticalPauseUsageLearned)
        Complete();
}

void TacticalModeTutorialTrigger::Complete() {
    HideAll();
    // The labels of the special and pause buttons are not destroyed here, just hidden by HideAll.
    for (const Ref<SceneObject>& label : {dragUnitsLabelGO, dragAimLabelGO, dragTargetLabelGO}) Destroy(label);
    BattleLesson::Complete();
}

// The first aiming sends the main coach away for good.
void TacticalModeTutorialTrigger::ChooseCoach() {
    if (ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD)) aimCoach.Dismiss();
    // The check runs again and again during one aiming; testing for an existing coach keeps it
    // from being shown anew each time. Going back to moving the squad dismisses it, so the next
    // aiming can bring it up again.
    if (!ClickManager::IsIn(ControlMode::DO_SPECIAL) || aimCoach) return;
    mainCoach.Dismiss();
    aimCoach.Show(janaCoachAimPrefab, coachAimText);
}

void TacticalModeTutorialTrigger::ShowSteps() {
    mainCoach.SetVisible(true);
    aimCoach.SetVisible(true);
    ShowAt(specialLabelGO, SpecialSkillsUIControl::SharedInstance->specialsSkillsUI->special1GO,
           !isTacticalSpecialLearned);
    ShowAt(pauseLabelGO, GUIManager::SharedInstance->pauseSpeedToggle->object, !isTacticalPauseUsageLearned);
    ShowOver(dragUnitsLabelGO, firstHeroGO, !isTacticalDragLearned);
    if (selectedHeroAI) ShowStepsOfSelectedHero();
}

void TacticalModeTutorialTrigger::ShowStepsOfSelectedHero() {
    const Ref<SceneObject> aimIcon = selectedHeroAI->displayDraggableAttackAimIconGO;
    // The aim icon has to be out and the player free to give orders. During a special's aiming
    // this label hides, even though the step is not learned yet.
    const bool teachesAiming = !isTacticalDragAimLearned && aimIcon && aimIcon->IsActive() &&
                               ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD);
    if (teachesAiming && !orderCoach) orderCoach.Show(janaCoachOrderPrefab, coachOrderText);
    ShowOver(dragAimLabelGO, aimIcon, teachesAiming);
    ShowOver(dragTargetLabelGO, selectedHeroAI->tacticalFlagGO, !isTacticalDragTargetLearned);
}

void TacticalModeTutorialTrigger::HideAll() {
    for (Coach* coach : {&mainCoach, &aimCoach, &orderCoach}) coach->SetVisible(false);
    for (const auto& label : {specialLabelGO, pauseLabelGO, dragTargetLabelGO, dragAimLabelGO, dragUnitsLabelGO})
        SetActive(label, false);
}

}  // namespace GVLEngine::PlayState::Events
