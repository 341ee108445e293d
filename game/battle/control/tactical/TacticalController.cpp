/*
 * Holds the plan of a supply run as one flat list of steps, and moves the game between planning
 * and fighting. A step ties a hero to a place, an action and a point to shoot at, and is found
 * again by the display object that stands for it. The steps of one hero are numbered from 0 in the
 * order they were added and share one path line. A run eases into planning by itself, `PlayTurn`
 * starts the fight, and `ManuallyStopTurn` drops the plan and eases back.
 */
#include "game/battle/control/tactical/TacticalController.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/render/LineRenderer.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/GameSpeed.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/control/tactical/TacticalControlUI.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/control/tactical/TacticalFlag.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/Find.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::PlayState::Management::Tactical {

using Entity::Hero::HeroAIBehaviour;
using Entity::Tacticals::TacticalControlUI;
using Entity::Tacticals::TacticalDisplayUI;
using Entity::Tacticals::TacticalFlag;
using Events::ClickManager;
using GUI::GUIManager;
using GUI::PlayerInventoryManager;
using Team::TeamController;
using Step = TacticalOptionObject;

ENUM(TacticalOptionType, NONE, WAIT, ATTACK_SPECIAL1, ATTACK_SPECIAL2)
FIELDS(TacticalController, uiStarterEventGO, tacticalUIGO, tacticalHexLayerRef, tacticalFlagPrefab,
       tacticalControlUIPrefab, lineRendererPrefab)
OPERATIONS(TacticalController, PlayTurn, ManuallyStopTurn)

Ref<TacticalController> TacticalController::SharedInstance;

static constexpr int freeSteps = 3;  // the first of each hero; a smaller squad keeps the rest

// Clears the action but leaves the hero, the place and the number, so the step can stay in the
// list and be used again.
void TacticalOptionObject::Reset() {
    tacticalOptionType = TacticalOptionType::NONE;
    if (const auto display = tacticalDisplayGO ? tacticalDisplayGO->Get<TacticalDisplayUI>() : nullptr)
        display->ResetUI();
    Destroy(tacticalFlagGO);
    waitTime = 0;
    shotPosition = {};
}

void TacticalController::OnWake() { BecomeShared(SharedInstance, this); }

void TacticalController::OnFirstFrame() {
    SetActive(tacticalHexLayerRef, false);
    if (MapDataManager::IsSupplyRun()) StartRoutine(StopTurn());
}

void TacticalController::OnFrame() {
    // Steps and actions change without telling the counter, so it is written again in each frame.
    if (PlayerInventoryManager::SharedInstance) PlayerInventoryManager::SharedInstance->Refresh();
}

// ---- turns

Routine TacticalController::StopTurn() {
    co_await Seconds(2);
    co_await EaseIntoPlanning(2);
    // The planning UI is already up at this point, as the line above waits for the easing to end.
    TeamController::SharedInstance->AlliesLeaveTheCinematicState();
}

void TacticalController::ManuallyStopTurn() {
    RemoveSteps(nullptr);
    StartRoutine(EaseIntoPlanning(0.5f));
}

Routine TacticalController::EaseIntoPlanning(float seconds) {
    // The control mode and the planning UI change only after the game has come to a stop, so no
    // step can be planned while it is still slowing down.
    co_await GameSpeed::EaseToStop(seconds);
    ClickManager::SetControlMode(Events::ControlMode::MOVE_YOUR_SQUAD);
    ShowPlanning(true);
    SetActive(uiStarterEventGO, true);
}

void TacticalController::PlayTurn() {
    // The flag still has its value from before this call, so the music changes when a fight
    // begins, but a second call during the fight lets it play on. Setting the flag must stay below
    // this.
    if (const Ref<AudioManager> audio = AudioManager::SharedInstance; audio && !isInCinematicBattlePhase) {
        audio->StopAllMusic();
        audio->PlayMusic(MapDataManager::SharedInstance->musicBattle);
    }
    ClickManager::SharedInstance->DeleteTargetingToolIfExist();
    HideTacticalControlUI();
    TeamController::SharedInstance->UnselectAllTeamMember();
    HideUnitsTacticalUI();

    // From here on the touch handler leaves the plan alone, because it edits steps only while this
    // is false.
    isInCinematicBattlePhase = true;
    Log::Message("PlayTurn");
    GameSpeed::Set(GameSpeed::normal);
    TeamController::SharedInstance->OrderTeamToExecuteTacticalOrders();
    ShowPlanning(false);
}

void TacticalController::ShowPlanning(bool on) {
    SetActive(tacticalHexLayerRef, on);
    SetActive(tacticalUIGO, on);
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    // The hex layer and the tactical UI are switched even without a HUD.
    if (!hud) return;
    SetActive(hud->commonInventory, !on);
    SetActive(hud->fightBtnGO, on);
    SetActive(hud->airdropRunInstructionsGO, on);
}

// ---- steps

void TacticalController::AddTacticalStep(Ref<SceneObject> sourceGO, Vector2 position, bool) {
    // A source that is a hero gets a step with his own display and no flag. Any other source means
    // a further step of the first selected hero, marked by a new flag.
    const bool isAtHero = static_cast<bool>(sourceGO->Get<HeroAIBehaviour>());
    const Ref<SceneObject> hero = isAtHero ? sourceGO : TeamController::SharedInstance->GetFirstSelectedHero();
    if (!hero) return;

    const Shared<Step> step = New<Step>();
    step->actorAI = hero->Get<HeroAIBehaviour>();
    // Counted before the new step is in the list: a hero with steps 0 and 1 gets number 2 with
    // parent 1, and his first step gets 0 with parent -1.
    step->heroStepID = GetStepCountOfHero(hero);
    step->parentHeroStepID = step->heroStepID - 1;
    step->position = position;
    Log::Message("stepsCountOfThisHero: " + std::to_string(step->heroStepID));
    if (isAtHero) {
        step->tacticalDisplayGO = step->actorAI->tacticalDisplayUIGO;
    } else {
        step->tacticalFlagGO = MakeCopy(tacticalFlagPrefab, position, tacticalUIGO);
        step->tacticalDisplayGO = step->tacticalFlagGO->Get<TacticalFlag>()->displayUI->object;
    }
    step->tacticalDisplayGO->Get<TacticalDisplayUI>()->Init(step->actorAI);

    // Only the first step of a hero makes a path line; the later ones take it over from step 0.
    const Shared<Step> first = GetOptionOfHero(hero, 0);
    step->lineRenderer = first ? first->lineRenderer : MakePathLine();
    // The step must be in the list before the path is built, or its own place would be missing
    // from it.
    tacticalSteps.push_back(step);
    // The path is built anew: point 0 is the hero himself and step n is point n + 1.
    // `RedrawLinesOfStep` counts on this order.
    step->lineRenderer->points = {step->actorAI->GetSelectionPivotPoint()};
    for (const Shared<Step>& planned : tacticalSteps)
        if (planned->actorAI == step->actorAI) step->lineRenderer->points.push_back(planned->position);
}

Ref<engine::LineRenderer> TacticalController::MakePathLine() {
    const auto line = MakeCopy(lineRendererPrefab, tacticalUIGO)->Get<engine::LineRenderer>();
    line->startWidth = line->endWidth = 0.1f;
    return line;
}

void TacticalController::RedrawLinesOfStep(Ref<TacticalFlag> flag) {
    const Shared<Step> step = GetOptionOfTacticalDisplay(flag->displayUIGO);
    if (!step) return;
    step->position = flag->object->Position();
    // The icon is put back on the stored point, so the target stays where it was although the flag
    // has moved.
    flag->displayUI->displayDraggableAttackAimIconGO->SetPosition(step->shotPosition);
    // Point 0 is the hero, so step 2, for example, is point 3.
    step->lineRenderer->points.at(step->heroStepID + 1) = step->position;
}

void TacticalController::SetOptionToTacticalDisplay(Ref<SceneObject> display, TacticalOptionType type) {
    // A display that no step knows is passed over without a word, and so it is in the setter
    // below.
    if (const Shared<Step> step = GetOptionOfTacticalDisplay(display)) step->tacticalOptionType = type;
}

void TacticalController::SetAttackPositionToTacticalDisplay(Ref<SceneObject> display, Vector2 point) {
    if (const Shared<Step> step = GetOptionOfTacticalDisplay(display)) step->shotPosition = point;
}

void TacticalController::ResetStepsFromThis(Ref<SceneObject> display) {
    const Shared<Step> cleared = GetOptionOfTacticalDisplay(display);
    if (!cleared) return;
    std::erase_if(tacticalSteps, [&](const Shared<Step>& step) {
        if (step->actorAI != cleared->actorAI) return false;
        if (step->heroStepID == 0) step->Reset();
        // Step 0 stays in the list, since it belongs to the hero's own display and later steps
        // take their path line from it.
        if (step->heroStepID == 0 || step->heroStepID < cleared->heroStepID) return false;
        Destroy(step->tacticalFlagGO);
        // The steps removed are the hero's last ones, so one point from the end goes with each. If
        // step 2 of 0 to 3 is cleared, 5 points become 3: the hero and steps 0 and 1.
        step->lineRenderer->points.pop_back();
        return true;
    });
}

void TacticalController::ResetHeroSteps(Ref<SceneObject> hero) {
    // Null would mean everybody to `RemoveSteps`, so it is stopped here.
    if (hero) RemoveSteps(hero);
}

static bool IsOf(const Step& step, Ref<SceneObject> hero) { return step.actorAI && hero == step.actorAI->object; }

// Without a hero, those of all.
void TacticalController::RemoveSteps(Ref<SceneObject> hero) {
    std::erase_if(tacticalSteps, [&](const Shared<Step>& step) {
        if (hero && !IsOf(*step, hero)) return false;
        // Unlike in `ResetStepsFromThis`, step 0 goes too, and with it the line that the hero's
        // steps share.
        Destroy(step->tacticalFlagGO);
        if (step->lineRenderer) Destroy(step->lineRenderer->object);
        return true;
    });
}

TacticalOptionType TacticalController::GetOptionTypeOfTacticalDisplay(Ref<SceneObject> display) const {
    const Shared<Step> step = GetOptionOfTacticalDisplay(display);
    return step ? step->tacticalOptionType : TacticalOptionType::NONE;
}

Shared<Step> TacticalController::GetOptionOfTacticalDisplay(Ref<SceneObject> display) const {
    if (!display) return nullptr;
    return Data::FindFirst(tacticalSteps, [&](const Step& step) { return step.tacticalDisplayGO == display; });
}

Shared<Step> TacticalController::GetOptionOfHero(Ref<SceneObject> hero, int stepID) const {
    const auto fits = [&](const Step& step) { return IsOf(step, hero) && step.heroStepID == stepID; };
    return Data::FindFirst(tacticalSteps, fits);
}

int TacticalController::GetStepCountOfHero(Ref<SceneObject> hero) const {
    return Data::CountOf(tacticalSteps, [&](const Step& step) { return IsOf(step, hero); });
}

int TacticalController::GetSpendedActionPoints() const {
    const auto hasAction = [](const Step& step) { return step.tacticalOptionType != TacticalOptionType::NONE; };
    // A step costs one point and its action another. Five steps, two of them with an action, cost
    // 5 + 2 - 3 = 4. Two heroes with only their first steps give 2 - 3 = -1, which raises what is
    // available by one.
    return static_cast<int>(tacticalSteps.size()) + Data::CountOf(tacticalSteps, hasAction) - freeSteps;
}

// ---- the popup

void TacticalController::ShowTacticalControlUI(Ref<SceneObject> tr, Ref<HeroAIBehaviour> actorAI) {
    // A new popup is made each time, because it hangs on another display and may need the pictures
    // of another hero.
    Destroy(tacticalControlUIGO);
    tacticalControlUIGO = MakeCopy(tacticalControlUIPrefab, tr);
    tacticalControlUIGO->Get<TacticalControlUI>()->Init(actorAI);
}

// Hidden and not destroyed, since a touch may still hold one of its buttons and find the step
// through it.
void TacticalController::HideTacticalControlUI() { SetActive(tacticalControlUIGO, false); }

void TacticalController::ShowSpecial1DragInstruction() { ShowDragInstruction(&TacticalControlUI::special1BtnGO); }
void TacticalController::ShowSpecial2DragInstruction() { ShowDragInstruction(&TacticalControlUI::special2BtnGO); }
void TacticalController::ShowMoveDragInstruction() { ShowDragInstruction(&TacticalControlUI::moveBtnGO); }

// The member pointer says beside which button the one shared label is to appear.
void TacticalController::ShowDragInstruction(Ref<SceneObject> TacticalControlUI::* button) {
    if (!tacticalControlUIGO) return;
    const TacticalControlUI& popup = *tacticalControlUIGO->Get<TacticalControlUI>();
    popup.instructionLabelGO->SetActive(true);
    popup.instructionLabelGO->SetPosition((popup.*button)->Position() + Vector3(0, 2.2f));
}

// The flags are made in tacticalUIGO, which `ShowPlanning` switches off as a whole. The heroes'
// own displays are hidden here one by one; a hero with several steps is merely hidden again.
void TacticalController::HideUnitsTacticalUI() {
    for (const Shared<Step>& step : tacticalSteps)
        if (step->actorAI) SetActive(step->actorAI->tacticalDisplayUIGO, false);
}

}  // namespace GVLEngine::PlayState::Management::Tactical
