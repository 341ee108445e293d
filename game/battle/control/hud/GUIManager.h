#pragma once
#include "game/battle/Common.h"

namespace engine {
class ScreenEffect;
}
namespace GVLEngine {
class CountdownUIBehaviour;
class DialogueSpeechBubble;
}  // namespace GVLEngine
namespace GVLEngine::Data {
struct MissionData;
}
namespace GVLEngine::PlayState::Events {
class MissionDisplayManager;
}
namespace GVLEngine::PlayState::Management::GUI::TeamControlUI {
class TeamControlUIBehaviour;
}

namespace GVLEngine::PlayState::Management::GUI {

class PauseUIBehaviour;
class ShieldCounter;

// The hub of the battle's interface. Its fields for speed and pause are written by `GameSpeed`.
class GUIManager : public Component {
public:
    static Ref<GUIManager> SharedInstance;

    // ---- panels; others switch most of them directly
    Ref<SceneObject> externalWaiterUIGO;
    Ref<SceneObject> teamGO;  // while hidden, no zombie turns from the bus, or hurts the hero it strikes at
    Ref<TeamControlUI::TeamControlUIBehaviour> teamControlUIBehaviour;
    Ref<SceneObject> cinematicBarsGO, cinematicTopBarGO, cinematicBottomBarGO, cinematicContinueBubbleGO;
    Ref<SceneObject> dialogueBubble;
    Ref<SceneObject> baseCampUI;
    bool baseCampUINeeded = true;
    bool mechanicHasNotAutoShowBaseCampUI = false;
    Ref<SceneObject> countdownUI;
    Ref<CountdownUIBehaviour> countdownUIBehaviour;
    Ref<SceneObject> commonInventory;  // the carried supplies
    Ref<SceneObject> playerInventory;  // spirit or action points
    Ref<SceneObject> shieldCounterGO;
    Ref<ShieldCounter> shieldCounter;
    Ref<Text> shieldCounterTxt;
    Ref<Events::MissionDisplayManager> missionDisplayManager;
    Ref<SceneObject> zombiepediaBtn, handCursorUIGO;
    Ref<SceneObject> windows;  // the parent of all windows and overlays
    Ref<SceneObject> hordeUI, guidePostUI, missionEndUI, developerPanelGO, fightBtnGO;
    Ref<SceneObject> tacticalHelpLayerGO, tacticalInstructionsGO, airdropRunInstructionsGO, tacticalHexLayer;
    std::vector<Ref<SceneObject>> hiddenInSupplyRuns;  // the planner has the speed and the squad there
    Ref<PauseUIBehaviour> pauseUIBehavior;
    Ref<Toggle> pauseSpeedToggle, halfSpeedToggle, doubleSpeedToggle;
    Ref<engine::ScreenEffect> postFX;

    bool pauseButtonDown = false;  // the battlefield ignores this touch
    bool tacticalModeOn = false;   // the tactical pause
    bool isPaused = false;         // by a window
    float timeScaleBeforePause = 1;
    bool isCinematicStartedNeedSettings = true, isCinematicEndedNeedSettings = false;
    int manualZoom = 0;  // the player's choice: 1 near, -1 far
    Ref<DialogueSpeechBubble> dialogueSpeechBubble;

    // Both false without an interface.
    static bool IsTacticalModeOn() { return SharedInstance && SharedInstance->tacticalModeOn; }
    static bool IsTeamShown();

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    // ---- the controls slide in and out; false when they are there already
    bool TryShowGUI();
    bool TryHideGUI();
    bool TryHideGUI(bool forAiming);  // the special buttons stay
    bool TryHideGUIButPowerUps();     // the thumb of one that is being placed calls that off
    void EntitiesLeaveCinematicState();

    // ---- panels
    void ShowCountdownUI();
    void HideCountdownUI();
    void TryShowBaseCampUI();
    void TryHideBaseCampUI();  // for good
    void TryShowZombiepediaBtn();
    void HideZombiepediaBtn();
    void ShowTacticelHelpLayer();
    void HideTacticelHelpLayer();
    void SetCinematicContinueBubbleOn();
    void SetCinematicContinueBubbleOff();
    void ShowPauseButton(bool shown);

    // ---- speed and pause
    void PauseSpeed();  // these three go by the speed, not by their toggles
    void HalfSpeed();
    void DoubleSpeed();
    void PauseGame();
    void ResumeGame();
    Routine PostFxFadeIn();
    Routine PostFxFadeOut();

    // ---- cinematics and talk
    Routine StartCinematic(bool isContinueBubbleVisible, bool freezeEnemies);
    Routine EndCinematic();  // the caller restores the control mode and frees the units
    bool AreBarsIn() const { return areBarsIn; }
    // Until it is hidden. The bubble leaves the listener free.
    void Talk(Ref<SceneObject> entity, const std::string& sentence, Ref<SceneObject> listener = {});
    void Talk(Ref<SceneObject> entity, const std::string& sentence, float showTime);
    Ref<DialogueSpeechBubble> GetDialogueSpeechBubble();
    void HideDialogueBubble();

    // ---- hero buttons; neither does anything in a supply run
    void TryResetHeroUIButtons();
    void SetHeroUINotClickable();

    // ---- developer and zoom
    void DeveloperForceWin();
    void DeveloperForceLose();
    void ManualZoomIn();
    void ManualZoomOut();
    DESCRIBED

private:
    void SetUpFor(const Data::MissionData& mission);
    bool TryHide(void (TeamControlUI::TeamControlUIBehaviour::*goOut)());
    void StartTacticalPause();
    void EndTacticalPause();
    void RunAt(float speed);
    Routine SlideBars(float to, int cinematic);
    Routine HideBubbleAfter(float seconds);

    int cinematics = 0;  // begun so far
    bool areBarsIn = false;
    engine::RoutineHandle bubbleHiding;
};

}  // namespace GVLEngine::PlayState::Management::GUI
