/*
 * Runs the battle's HUD: sets it up for the type of mission, brings it in and out, and handles
 * speed, pauses, cinematics, talk and manual zoom. It steers the squad, the enemies, the camera
 * and the input through their shared instances, which it checks before use. The speed lies in
 * GameSpeed and the tactical pause in tacticalModeOn; RunAt changes both together. Cinematics are
 * numbered, so that a routine which has been waiting can tell that a newer one has begun.
 */
#include "game/battle/control/hud/GUIManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/render/ScreenEffect.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/counters/CountdownUIBehaviour.h"
#include "game/battle/control/counters/ShieldCounter.h"
#include "game/battle/control/hud/GameSpeed.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/hud/TeamSelectButtonControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/windows/PauseUIBehaviour.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/framework/MissionDisplayManager.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/scripting/tutorials/TacticalModeTutorialTrigger.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/WeaponData.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/DialogueSpeechBubble.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::PlayState::Management::GUI {

using Data::MissionType;
using Entity::Hero::WeaponDefinition;
using Entity::Hero::UI::SpecialSkillsUI;
using Entity::Hero::UI::SpecialSkillsUIControl;
using Events::ClickManager;
using Events::ControlMode;
using Team::TeamController;
using TeamControlUI::TeamControlUIBehaviour;
using TeamControlUI::TeamControlUIStatus;

FIELDS(GUIManager, externalWaiterUIGO, teamGO, teamControlUIBehaviour, cinematicBarsGO, cinematicTopBarGO,
       cinematicBottomBarGO, cinematicContinueBubbleGO, dialogueBubble, baseCampUI, baseCampUINeeded,
       mechanicHasNotAutoShowBaseCampUI, countdownUI, countdownUIBehaviour, commonInventory, playerInventory,
       shieldCounterGO, shieldCounter, shieldCounterTxt, missionDisplayManager, zombiepediaBtn, handCursorUIGO, windows,
       hordeUI, guidePostUI, missionEndUI, developerPanelGO, fightBtnGO, tacticalHelpLayerGO, tacticalInstructionsGO,
       airdropRunInstructionsGO, tacticalHexLayer, hiddenInSupplyRuns, pauseUIBehavior, pauseSpeedToggle,
       halfSpeedToggle, doubleSpeedToggle, postFX)
OPERATIONS(GUIManager, PauseSpeed, HalfSpeed, DoubleSpeed, ShowTacticelHelpLayer, HideTacticelHelpLayer,
           DeveloperForceWin, DeveloperForceLose, ManualZoomIn, ManualZoomOut)

Ref<GUIManager> GUIManager::SharedInstance;

static constexpr float fadeSeconds = 0.5f;  // of the screen effect and of the bars
static constexpr float barsOut = 200;       // how far beyond the screen's edges they wait
static constexpr float manualZoomSeconds = 0.25f;

bool GUIManager::IsTeamShown() {
    return SharedInstance && SharedInstance->teamGO && SharedInstance->teamGO->IsActive();
}

void GUIManager::OnWake() {
    BecomeShared(SharedInstance, this);
    // Each battle begins at normal speed, whatever was set before.
    GameSpeed::Set(GameSpeed::normal);
    if (dialogueBubble) dialogueSpeechBubble = dialogueBubble->Get<DialogueSpeechBubble>();
}

void GUIManager::OnFirstFrame() {
    // Hidden at first; SetUpFor below switches the counter on for missions that have a shield, so
    // it has to run after this.
    SetActive(shieldCounterGO, false);
    SetActive(tacticalHexLayer, false);
    if (const Ref<Data::MissionData> mission = MapDataManager::Mission()) SetUpFor(*mission);
    // With developer mode off the panel is destroyed, not just hidden. Without the layer object it
    // stays as the scene has it.
    if (const auto switches = Utils::DeveloperModeLayer::SharedInstance) {
        if (switches->developerMode) SetActive(developerPanelGO, true);
        else Destroy(developerPanelGO);
    }
}

void GUIManager::SetUpFor(const Data::MissionData& mission) {
    HideCountdownUI();
    // A supply run only loses its listed controls and gets the cinematic control mode. The early
    // return leaves the inventory untouched and the shield counter hidden.
    if (mission.missionType == MissionType::SUPPLY_RUN) {
        for (const Ref<SceneObject>& control : hiddenInSupplyRuns) SetActive(control, false);
        ClickManager::SetControlMode(ControlMode::ON_CINEMATIC);
        return;
    }
    if (mission.missionType == MissionType::WEEKLY_EVENT_MISSION) {
        SetActive(playerInventory, true);
        // Called before the control mode changes, because on its way it asks ClickManager whether
        // the input is scripted and frees the units only if so.
        TryShowGUI();
        ClickManager::SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
        return;
    }
    const auto deployables = DeployablesController::SharedInstance;
    // In the remaining mission types the inventory shows only if there is at least one outpost to
    // place.
    SetActive(playerInventory, deployables && deployables->outpostList.Count() > 0);
    // The counter shows its text as it is switched on.
    SetActive(shieldCounterGO, mission.missionType == MissionType::STORY_EPISODE_MISSION && mission.busShieldData);
}

void GUIManager::OnFrame() { GameSpeed::GuardCinematics(); }

// ---- in and out

// Another cinematic that ends during a conversation must not set the units free.
bool GUIManager::TryShowGUI() {
    if (!teamControlUIBehaviour || MapDataManager::IsDecided() || Events::DialogueManager::IsTalking()) return false;
    const bool isOut = teamControlUIBehaviour->uiStatus == TeamControlUIStatus::OUT;
    Log::Message(isOut ? "UI Status: OUT" : "UI Status: IN");
    // True is returned only if this very call brings the panel in; one that is not out gives
    // false.
    if (!isOut) return false;
    SetActive(guidePostUI, true);
    EntitiesLeaveCinematicState();
    teamControlUIBehaviour->OnUIComeIn();
    return true;
}

bool GUIManager::TryHideGUI() { return TryHide(&TeamControlUIBehaviour::OnUIGoOut); }
bool GUIManager::TryHideGUI(bool /*forAiming*/) { return TryHide(&TeamControlUIBehaviour::OnUIGoOutForAiming); }
bool GUIManager::TryHideGUIButPowerUps() { return TryHide(&TeamControlUIBehaviour::OnUIGoOutForPowerUp); }

// The public variants differ only in the method of the team panel that they pass. Unless the
// panel's status is IN, nothing happens and the result is false, so a caller can tell whether it
// was this call that hid the HUD.
bool GUIManager::TryHide(void (TeamControlUIBehaviour::*goOut)()) {
    if (!teamControlUIBehaviour || teamControlUIBehaviour->uiStatus != TeamControlUIStatus::IN) return false;
    SetActive(guidePostUI, false);
    ((*teamControlUIBehaviour).*goOut)();
    return true;
}

void GUIManager::EntitiesLeaveCinematicState() {
    // Without scripted input the units are left as they are, so TryShowGUI can call this each
    // time.
    if (!ClickManager::IsScripted()) return;
    if (TeamController::SharedInstance) TeamController::SharedInstance->AlliesLeaveTheCinematicState();
    if (EnemyController::SharedInstance) EnemyController::SharedInstance->EnemiesLeaveTheCinematicState();
}

// ---- panels

void GUIManager::ShowCountdownUI() {
    Log::Message("ShowCountdownUI()");
    SetActive(countdownUI, true);
}

void GUIManager::TryShowBaseCampUI() {
    if (baseCampUINeeded) SetActive(baseCampUI, true);
}

void GUIManager::TryHideBaseCampUI() {
    // Hiding also withdraws the need. From then on TryShowBaseCampUI does nothing, and neither
    // does another hide, until baseCampUINeeded is set again.
    if (std::exchange(baseCampUINeeded, false)) SetActive(baseCampUI, false);
}

void GUIManager::HideCountdownUI() { SetActive(countdownUI, false); }
void GUIManager::TryShowZombiepediaBtn() { SetActive(zombiepediaBtn, true); }
void GUIManager::HideZombiepediaBtn() { SetActive(zombiepediaBtn, false); }
void GUIManager::ShowTacticelHelpLayer() { SetActive(tacticalHelpLayerGO, true); }
void GUIManager::HideTacticelHelpLayer() { SetActive(tacticalHelpLayerGO, false); }
// Once the battle is decided, this switches the bubble off instead of on.
void GUIManager::SetCinematicContinueBubbleOn() { SetActive(cinematicContinueBubbleGO, !MapDataManager::IsDecided()); }
void GUIManager::SetCinematicContinueBubbleOff() { SetActive(cinematicContinueBubbleGO, false); }

void GUIManager::ShowPauseButton(bool shown) {
    // A wish to show the button is refused after the battle's end, so EndCinematic and ResumeGame
    // can ask without checking.
    if (pauseUIBehavior) SetActive(pauseUIBehavior->pauseBtnGO, shown && !MapDataManager::HasEnded());
}

// ---- speed and pause

static Ref<Events::TacticalModeTutorialTrigger> TacticalLesson() {
    return ClickManager::SharedInstance ? ClickManager::SharedInstance->tacticalModeTutorialTrigger : nullptr;
}

void GUIManager::PauseSpeed() {
    PlayUISound("TapOutpostMenu");
    // During a conversation the time runs although the pause is on.
    if (tacticalModeOn || GameSpeed::Current() == GameSpeed::stopped) EndTacticalPause();
    else StartTacticalPause();
}

void GUIManager::StartTacticalPause() {
    // The fade runs on the real clock, so it still plays although the game's speed is set to
    // stopped a few lines below.
    StartRoutine(PostFxFadeIn());
    PlayUISound("HalfTime");
    if (const Ref<AudioManager> audio = AudioManager::SharedInstance) {
        audio->PauseMusic();
        audio->PauseAllSFX();
    }
    GameSpeed::Set(GameSpeed::stopped);
    tacticalModeOn = true;
    SetActive(tacticalHexLayer, true);
    // While a tutorial trigger for this mode is set, the general instructions are left out.
    if (!TacticalLesson()) SetActive(tacticalInstructionsGO, true);
}

void GUIManager::EndTacticalPause() {
    // An active lesson counts the end of the pause as proof that the player knows how to use it.
    if (const auto lesson = TacticalLesson(); lesson && lesson->eventStatus->isActive)
        lesson->isTacticalPauseUsageLearned = true;
    StartRoutine(PostFxFadeOut());
    // This also clears tacticalModeOn and hides the hex layer. The sound and the instructions,
    // which StartTacticalPause changed as well, are put back separately below.
    RunAt(GameSpeed::normal);
    if (const Ref<AudioManager> audio = AudioManager::SharedInstance) {
        audio->UnPauseMusic();
        audio->UnPauseAllSFX();
    }
    SetActive(tacticalInstructionsGO, false);
}

void GUIManager::HalfSpeed() {
    PlayUISound("TapOutpostMenu");
    // Works as a toggle: at half speed a press returns to normal, and from any other speed,
    // doubled included, it goes to half.
    RunAt(GameSpeed::Current() == GameSpeed::half ? GameSpeed::normal : GameSpeed::half);
}

void GUIManager::DoubleSpeed() {
    PlayUISound("TapOutpostMenu");
    // Speeds above the doubled one count as doubled too, so the next press returns to normal.
    const bool isDoubled = GameSpeed::Current() >= GameSpeed::doubled;
    StartRoutine(isDoubled ? PostFxFadeOut() : PostFxFadeIn());
    RunAt(isDoubled ? GameSpeed::normal : GameSpeed::doubled);
}

// What was planned in the tactical pause is carried out.
void GUIManager::RunAt(float speed) {
    if (TeamController::SharedInstance) TeamController::SharedInstance->ClearTacticalsOfTeam();
    tacticalModeOn = false;
    GameSpeed::Set(speed);
    PlayUISound(speed == GameSpeed::normal ? "NormalTime" : "DoubleTime");
    SetActive(tacticalHexLayer, false);
}

void GUIManager::PauseGame() {
    // If GameSpeed::Pause returns false, the HUD is left as it is.
    if (!GameSpeed::Pause()) return;
    ShowPauseButton(false);
    CloseMemberButtons();
}

void GUIManager::ResumeGame() {
    if (GameSpeed::Resume()) ShowPauseButton(true);
}

static Routine Fade(Ref<engine::ScreenEffect> effect, float from, float to) {
    // Fade is no coroutine itself and returns before the tween has finished. The step therefore
    // captures by value, as references to the parameters would dangle. The effect is checked on
    // each step and not just once.
    return Tween(fadeSeconds, Clock::Real, [=](float share) {
        if (effect) effect->weight = engine::Lerp(from, to, share);
    });
}

Routine GUIManager::PostFxFadeIn() { return Fade(postFX, 0, 1); }
Routine GUIManager::PostFxFadeOut() { return Fade(postFX, 1, 0); }

// ---- cinematics and talk

static void FreezeUnits(bool frozen) {
    const Ref<EnemyController> enemies = EnemyController::SharedInstance;
    if (frozen && TeamController::SharedInstance) TeamController::SharedInstance->SwitchAlliesToCinematicState();
    if (!enemies) return;
    if (frozen) enemies->SwitchEnemiesToCinematicState();
    else enemies->SwitchEnemiesIntoCuties();
}

Routine GUIManager::StartCinematic(bool isContinueBubbleVisible, bool freezeEnemies) {
    // The new number is taken before the first wait. From here on, slides of an earlier cinematic
    // no longer move the bars, and an EndCinematic that is still waiting skips its closing steps.
    const int cinematic = ++cinematics;
    areBarsIn = true;
    ShowPauseButton(false);
    SetActive(guidePostUI, false);
    if (ClickManager::SharedInstance) ClickManager::SharedInstance->Follow(nullptr);
    FreezeUnits(freezeEnemies);
    CloseMenus();
    SetActive(cinematicBarsGO, true);
    SetActive(cinematicContinueBubbleGO, isContinueBubbleVisible);
    co_await SlideBars(0, cinematic);
    co_await NextFrame();
}

Routine GUIManager::EndCinematic() {
    // Remembers the number that is current now. If it has changed after the waits below, another
    // cinematic has started, and its bars, guide post and pause button must not be touched.
    const int cinematic = cinematics;
    // Bars that are not switched on need neither the zoom back nor the slide, so the HUD returns
    // without that delay.
    if (cinematicBarsGO && cinematicBarsGO->IsActiveSelf()) {
        if (const Ref<CameraZoom> camera = CameraZoom::SharedInstance) {
            camera->ResetCameraZoom();
            // The bars wait for the camera: 0.35 seconds of zoom come first, then 0.5 seconds of
            // sliding.
            co_await camera->GetCoroutine();
        }
        co_await SlideBars(barsOut, cinematic);
    }
    if (cinematic == cinematics) {
        areBarsIn = false;
        SetActive(guidePostUI, !MapDataManager::HasEnded());
        ShowPauseButton(true);
    }
    co_await NextFrame();
}

// From where they stand, until another cinematic begins, which takes them over.
Routine GUIManager::SlideBars(float to, int cinematic) {
    const auto place = [](Ref<SceneObject> bar) { return bar ? bar->Get<engine::RectPlace>() : nullptr; };
    const Ref<engine::RectPlace> top = place(cinematicTopBarGO), bottom = place(cinematicBottomBarGO);
    // Starting at the top bar's present height avoids a jump when a slide is cut short: a bar
    // caught at 80 goes out from 80 to 200. Without a top bar, from equals to, and the bottom bar
    // is set to its goal on the first step.
    const float from = top ? top->AnchoredPosition().y : to;
    co_await Tween(fadeSeconds, Clock::Real, [=, this](float share) {
        // The tween of an older cinematic still runs to its end, but its remaining steps do
        // nothing.
        if (cinematic != cinematics) return;
        const float y = engine::Lerp(from, to, share);
        if (top) top->SetAnchoredPosition({0, y});
        // The bottom bar mirrors the top one, so 200 above goes with -200 below.
        if (bottom) bottom->SetAnchoredPosition({0, -y});
    });
}

void GUIManager::Talk(Ref<SceneObject> entity, const std::string& sentence, Ref<SceneObject> listener) {
    if (MapDataManager::IsDecided()) return;  // a conversation may just have been about to begin
    // A timed line may still have its hiding under way, which would close the bubble on this new
    // sentence.
    bubbleHiding.Stop();
    SetActive(dialogueBubble, true);
    if (dialogueSpeechBubble) dialogueSpeechBubble->SetSpeechBubble(sentence, entity, listener);
}

void GUIManager::Talk(Ref<SceneObject> entity, const std::string& sentence, float showTime) {
    StopAllRoutines();
    Talk(entity, sentence);
    // Has to follow the call of Talk, which stops the pending hide; in the other order this one
    // would be cancelled at once.
    bubbleHiding = StartRoutine(HideBubbleAfter(showTime));
}

Routine GUIManager::HideBubbleAfter(float seconds) {
    co_await Seconds(seconds);
    HideDialogueBubble();
}

Ref<DialogueSpeechBubble> GUIManager::GetDialogueSpeechBubble() { return dialogueSpeechBubble; }
void GUIManager::HideDialogueBubble() { SetActive(dialogueBubble, false); }

// ---- hero buttons

static void SetSelectionClickable(bool clickable) {
    if (const Ref<TeamController> squad = TeamController::SharedInstance)
        for (const auto thumb : squad->GetAllHeroUIControls()) clickable ? thumb->SetActive() : thumb->SetInactive();
    if (const auto selectAll = TeamSelectButtonControl::SharedInstance)
        clickable ? selectAll->SetActive() : selectAll->SetInactive();
}

static void SetSpecialsClickable(bool first, bool second) {
    const Ref<SpecialSkillsUIControl> holder = SpecialSkillsUIControl::SharedInstance;
    const Ref<SpecialSkillsUI> buttons = holder ? holder->specialsSkillsUI : nullptr;
    if (!buttons) return;
    first ? buttons->ActivateSpecial1() : buttons->InactivateSpecial1();
    second ? buttons->ActivateSpecial2() : buttons->InactivateSpecial2();
}

void GUIManager::TryResetHeroUIButtons() {
    if (MapDataManager::IsSupplyRun()) return;
    Log::Message("SetHeroUIClickable();");
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    // Without a lesson everything becomes clickable. During one, only the special that it teaches
    // does: for SPECIAL1 the first button is on, while the second, the hero thumbs and the
    // select-all button are off. A lesson of another type leaves the two specials as they are.
    const auto lesson = input ? input->heroSpecialTutorialTrigger : nullptr;
    SetSelectionClickable(!lesson);
    if (!lesson) SetSpecialsClickable(true, true);
    else if (lesson->specialType == WeaponDefinition::SPECIAL1) SetSpecialsClickable(true, false);
    else if (lesson->specialType == WeaponDefinition::SPECIAL2) SetSpecialsClickable(false, true);
}

void GUIManager::SetHeroUINotClickable() {
    if (MapDataManager::IsSupplyRun()) return;
    Log::Message("SetHeroUINotClickable();");
    SetSelectionClickable(false);
    SetSpecialsClickable(false, false);
}

// ---- developer and zoom

void GUIManager::DeveloperForceWin() {
    if (MapDataManager::SharedInstance) MapDataManager::SharedInstance->ForceSuccess();
}

void GUIManager::DeveloperForceLose() {
    if (MapDataManager::SharedInstance) MapDataManager::SharedInstance->ForceFail();
}

void GUIManager::ManualZoomIn() {
    const Ref<CameraZoom> camera = CameraZoom::SharedInstance;
    if (!camera) return;
    // Judged by the camera's real size and not by the last choice, so a scripted zoom counts as
    // well. With a rest size of 5, a camera at 7.5 gives 0 and returns to rest, while one at 5
    // gives 1 and zooms in to 3.75.
    manualZoom = camera->cameraRef->orthographicSize > camera->initialZoom ? 0 : 1;
    // manualZoom must be set by now, as ResetCameraZoom reads it to find the size to return to.
    if (manualZoom == 0) camera->ResetCameraZoom();
    else camera->ZoomCameraIn(manualZoomSeconds);
}

void GUIManager::ManualZoomOut() {
    const Ref<CameraZoom> camera = CameraZoom::SharedInstance;
    if (!camera) return;
    // The mirror image of ManualZoomIn: from 3.75 the camera goes back to 5 and 0 is stored; from
    // 5 it goes out to 7.5 and -1 is stored. Going from the nearest to the farthest size thus
    // takes two presses, with a stop at rest.
    manualZoom = camera->cameraRef->orthographicSize < camera->initialZoom ? 0 : -1;
    if (manualZoom == 0) camera->ResetCameraZoom();
    else camera->ZoomCameraOut(manualZoomSeconds);
}

}  // namespace GVLEngine::PlayState::Management::GUI
