/*
 * Runs a mission from its start to its end screen. The first frame logs the start, sets up the
 * sound and picks the zombie group of a supply run; after that OnFrame tests the outcome by the
 * rules of the mission's type. InitFail and InitSuccess create the result and share End, which
 * stops further tests and puts the HUD away. A routine then shows the end screen after a short
 * wait.
 */
#include "game/battle/scripting/framework/MapDataManager.h"

#include "engine/audio/Sound.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/ScreenEffect.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/GameSpeed.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/control/windows/PausingWindow.h"
#include "game/battle/objects/field/FarmableObject.h"
#include "game/battle/objects/field/TimePointCollector.h"
#include "game/battle/scripting/cinematics/Cinematics.h"
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/scripting/outcome/MissionResult.h"
#include "game/battle/scripting/outcome/Payout.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/startup/audio/AudioManager.h"
#include "services/cloud/Analytics.h"

namespace GVLEngine::PlayState::Management {

using Data::MissionType;
using Events::ControlMode;
using GUI::GUIManager;
using Team::TeamController;

FIELDS(MapDataManager, missionResultDataObject, missionData, showSpiritOnEnemyDeath, successCondition, failObjectList,
       escortCharacter, escortCharacter2, farmableObject, timePointCollector, enemyGroupEasyGO, enemyGroupNormalGO,
       enemyGroupHardGO, enemyGroupNightmareGO, enemyGroupEasy, enemyGroupNormal, enemyGroupHard, enemyGroupNightmare,
       environmentSound, music, musicBattle, confettiGO, weeklyConfettiGO, hasInfoBtnTutorialized)

namespace {

// About 2.5 seconds at 60 frames per second.
constexpr int framesBetweenSlowTests = 150;

bool HasWeeklyEventEnded() {
    const auto challenge = Data::WeeklyChallengeLink::SharedInstance;
    const Shared<Data::WeeklyEventData> event = challenge ? challenge->GetOngoingEvent() : nullptr;
    // No link and no ongoing event both count as ended, and so does an end date equal to the
    // present moment.
    return !event || event->endDate <= Time::UtcNow();
}

// The planner may be about to stop the time, and the end screen would never come.
void LetTimeRun() {
    // The routines are stopped first, so that none of them can change the speed again after it is
    // forced to normal.
    if (const auto planner = Tactical::TacticalController::SharedInstance) planner->StopAllRoutines();
    GameSpeed::ForceNormal();
}

bool TryHideGUI() { return GUIManager::SharedInstance && GUIManager::SharedInstance->TryHideGUI(); }

}  // namespace

Ref<MapDataManager> MapDataManager::SharedInstance;

Ref<Data::MissionData> MapDataManager::Mission() { return SharedInstance ? SharedInstance->missionData : nullptr; }

bool MapDataManager::IsSupplyRun() { return Mission() && Mission()->missionType == MissionType::SUPPLY_RUN; }

bool MapDataManager::IsRegular() {
    // Regular means neither a supply run nor a weekly event, so without mission data all of these
    // tests are false.
    return Mission() && !IsSupplyRun() && Mission()->missionType != MissionType::WEEKLY_EVENT_MISSION;
}

void MapDataManager::OnWake() {
    BecomeShared(SharedInstance, this);
    // Else a won mission would pay the cash of lost ones too.
    if (missionResultDataObject) missionResultDataObject->collectedCashForBankVault = 0;
}

void MapDataManager::OnFirstFrame() {
    if (!missionData) return;
    services::Analytics::Current().LogEvent(missionData->sceneName + "_started");
    if (const Ref<AudioManager> audio = AudioManager::SharedInstance) {
        audio->PlayEnvironment(environmentSound, object->Position());
        audio->AddTrack(music);
        audio->AddTrack(musicBattle);
    }
    if (IsSupplyRun()) ChooseEnemyGroup();
}

void MapDataManager::ChooseEnemyGroup() {
    // The order must match the numbers of selectedDifficult, as the position is compared with
    // them: 0 picks the easy group and 2 the hard one.
    const std::pair<Ref<SceneObject>, Ref<EnemyGroupBehaviour>> byDifficulty[] = {
        {enemyGroupEasyGO, enemyGroupEasy},
        {enemyGroupNormalGO, enemyGroupNormal},
        {enemyGroupHardGO, enemyGroupHard},
        {enemyGroupNightmareGO, enemyGroupNightmare}};
    int difficulty = 0;
    for (const auto& [groupGO, group] : byDifficulty) {
        const bool isChosen = difficulty++ == static_cast<int>(missionData->selectedDifficult);
        // Groups that aren't chosen are switched off. If the number is above 3, all four are, and
        // no group is left that could win the run.
        SetActive(groupGO, isChosen);
        // An authored group is preferred; without one it is looked up on the group's object, and
        // stays null if that is missing too.
        if (isChosen) chosenEnemyGroup = group || !groupGO ? group : groupGO->Get<EnemyGroupBehaviour>();
    }
}

// ---- the checks

void MapDataManager::OnFrame() {
    // Once the result exists nothing is tested any more. An open pausing window also stops the
    // count of the slow test.
    if (isRewardCreated || !missionData || !TeamController::SharedInstance || PausingWindow::IsOneOpen()) return;
    if (IsRegular()) CheckRegularMissions();
    else if (IsSupplyRun()) CheckSupplyRunMissions();
    else CheckWeeklyEventMissions();
}

void MapDataManager::CheckRegularMissions() {
    // IsSlowTestDue has to stand first, since it counts the frames. On a frame where the test is
    // due, failure goes before success; on the others only success is tested.
    if (IsSlowTestDue() && (!TeamController::SharedInstance->IsAllHeroAlive() || IsFailObjectGone())) InitFail();
    else if (Utils::WasCompleted(successCondition)) InitSuccess();
}

// However it ends, it has a score.
void MapDataManager::CheckWeeklyEventMissions() {
    weeklyEventHasEnded = HasWeeklyEventEnded();
    if (weeklyEventHasEnded) InitSuccess();
    else if (IsSlowTestDue() && (TeamController::SharedInstance->IsAllHeroDead() || IsFailObjectGone())) InitSuccess();
}

void MapDataManager::CheckSupplyRunMissions() {
    // Victory waits for the slow test here too, and if all heroes are dead by then the run is lost
    // even when the group is gone.
    if (!IsSlowTestDue()) return;
    if (TeamController::SharedInstance->IsAllHeroDead()) InitFail();
    else if (chosenEnemyGroup && chosenEnemyGroup->isGroupEliminated) InitSuccess();
}

bool MapDataManager::IsSlowTestDue() {
    // Gives 1 to 149 and then 0, so the 150th call is the first that is due. Call it once a frame
    // at most, or the interval gets shorter.
    failCheckFrames = (failCheckFrames + 1) % framesBetweenSlowTests;
    return failCheckFrames == 0;
}

bool MapDataManager::IsFailObjectGone() const {
    // An entry that was never set reads as gone and loses the mission; an empty list never does.
    return std::ranges::any_of(failObjectList, [](Ref<SceneObject> guarded) { return !guarded; });
}

// ---- the end

void MapDataManager::InitFail() {
    if (isRewardCreated) return;
    CreateRewardData_FAIL(*this);
    End(true);
    StartRoutine(StartDefeat());
}

void MapDataManager::InitSuccess() {
    // The end can come only once: End sets this flag, and a later call of either kind returns here
    // or in InitFail.
    if (isRewardCreated) return;
    if (EnemyController::SharedInstance) EnemyController::SharedInstance->cutieMode = true;
    CreateRewardData_SUCCESS(*this);
    End(false);
    StartRoutine(StartEvaluating());
}

void MapDataManager::End(bool failed) {
    Events::TakeControl(ControlMode::ON_CINEMATIC);
    failedMission = failed;
    missionHasEnded = isRewardCreated = true;
    services::Analytics::Current().LogEvent(missionData->sceneName + (failed ? "_failed" : "_completed"));
    if (Data::TasksLink::SharedInstance) Data::TasksLink::SharedInstance->TrySaveToFirestore();
    // Only regular missions are paid at this point, whether won or lost.
    if (IsRegular()) PayOut(*missionResultDataObject);
    if (IsSupplyRun()) LetTimeRun();

    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    // What follows only tidies the HUD, so the end still goes its way without one.
    if (!gui) return;
    SetActive(gui->guidePostUI, false);
    SetActive(gui->tacticalHexLayer, false);
    gui->ShowPauseButton(false);
    gui->HideDialogueBubble();
    gui->SetCinematicContinueBubbleOff();
    if (gui->postFX && gui->postFX->weight > 0) gui->StartRoutine(gui->PostFxFadeOut());
}

Routine MapDataManager::StartDefeat() {
    // The wait is for the HUD to leave; if it wasn't hidden by this call, the end screen comes at
    // once.
    if (TryHideGUI()) co_await Seconds(1);
    SetActive(GetMissionEndUI(), true);
}

// The end screen of a weekly run books it, so that one doesn't wait for the HUD.
Routine MapDataManager::StartEvaluating() {
    // TryHideGUI stands first so that the HUD is hidden for a weekly run as well; only the wait is
    // left out.
    if (TryHideGUI() && missionData->missionType != MissionType::WEEKLY_EVENT_MISSION) co_await Seconds(1);
    if (IsRegular()) {
        SetActive(confettiGO, true);
        // A regular victory thus takes up to 4 seconds to reach the end screen, 1 for the HUD and
        // 3 for the confetti.
        co_await Seconds(3);
    }
    SetActive(GetMissionEndUI(), true);
}

Ref<SceneObject> MapDataManager::GetMissionEndUI() {
    // Fetched when first needed and then kept. Without a HUD it stays null, and the next call
    // tries again.
    if (!missionEndUI && GUIManager::SharedInstance) missionEndUI = GUIManager::SharedInstance->missionEndUI;
    return missionEndUI;
}

}  // namespace GVLEngine::PlayState::Management
