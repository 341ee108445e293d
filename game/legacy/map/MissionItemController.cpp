/*
 * Reveals what changed on the mission map and then gives control to the player.
 * MissionItemController plays the news as one routine: markers first, each with its new stars or
 * check, then rewards. MissionMarkerController instead polls its markers until they are ready and
 * shows the GUI. Both end in HandOver, which updates the tutorial state, the pointers and the
 * touch handling in that order.
 */
#include "game/legacy/map/MissionItemController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/EpisodeMapGUIManager.h"
#include "game/legacy/map/EpisodeMapInput.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/map/MissionMarkerBehaviour.h"
#include "game/legacy/map/MissionRewardBehaviour.h"
#include "game/legacy/windows/WindowManager.h"

namespace GVLEngine::Deprecated::EpisodeMapState {

FIELDS(MissionItemController, missionMarkerList, missionRewardList)
EVENTS(MissionItemController, DoAnimation)
FIELDS(MapBehaviour)
FIELDS(MissionMarkerController)

Ref<MissionMarkerController> MissionMarkerController::SharedInstance;

using MissionMarker::MissionMarkerBehaviour;

// Seconds between one reveal and the next.
constexpr float pause = 0.6f;

// The map's missions are the prologue. Nobody comes here before the first.
static void NotePrologue(const std::vector<Ref<MissionMarkerBehaviour>>& markers) {
    using enum Data::Deprecated::GLOBAL_LEARNING_STATE;
    // Two completed missions give PROLOGUE_MISSION_2_OK and five give PROLOGUE_MISSION_3_OK. None
    // at all counts the same as one.
    const auto done = std::ranges::count_if(markers, [](const auto& marker) { return marker->Mission().completed; });
    OldLearning().Reach(done >= 3 ? PROLOGUE_MISSION_3_OK : done == 2 ? PROLOGUE_MISSION_2_OK : PROLOGUE_MISSION_1_OK);
}

// The order matters: Refresh chooses pointers by the state that NotePrologue has just brought up
// to date, and StartControl picks the touch mode from the state that Refresh leaves behind.
static void HandOver(const std::vector<Ref<MissionMarkerBehaviour>>& markers) {
    NotePrologue(markers);
    EpisodeMapTutorialManager::SharedInstance->Refresh();
    Events::ClickManager::SharedInstance->StartControl();
}

Routine MissionItemController::Animating() {
    std::erase_if(missionRewardList, [](const auto& reward) { return !reward; });  // collected on an earlier visit
    // Everything already unlocked appears before the first pause, so that only the news is
    // animated.
    for (const auto& marker : missionMarkerList) marker->TryInit();
    for (const auto& reward : missionRewardList) reward->TryInit();
    for (const auto& marker : missionMarkerList) {
        if (marker->IsReadyToUnlock()) {
            // Also marks the mission as unlocked, so the test further down lets this marker show
            // its result in the same round.
            marker->Unlock();
            co_await Seconds(pause);
        }
        while (Management::SupportItemUnlockManager::SharedInstance->currentWindow) co_await NextFrame();
        if (marker->IsUnlocked()) co_await ShowResult(marker);
    }
    co_await Seconds(pause);
    for (const auto& reward : missionRewardList) {
        // Rewards that are not ready are passed over without a pause.
        if (!reward->IsReadyToUnlock()) continue;
        reward->Unlock();
        co_await Seconds(pause);
    }
    co_await NextFrame();
    // Comes last, so that StartControl does not choose a touch mode while the reveals still play.
    HandOver(missionMarkerList);
}

Routine MissionItemController::ShowResult(Ref<MissionMarkerBehaviour> marker) {
    using enum Data::MissionType;
    const Data::MissionData& mission = marker->Mission();
    if (mission.missionType == STORY_EPISODE_MISSION) {
        // The stars already counted stand at once. With 1 earned and 3 as the latest, one star
        // shows here and AddNewStars brings the other two after the pause.
        marker->SetStars();
        if (mission.saveables.starsEarned >= mission.saveables.starsEarnedLatest) co_return;
        co_await Seconds(pause);
        co_await marker->AddNewStars();
    } else if ((mission.missionType == SURVIVOR_PREQUEL_MISSION || mission.missionType == SIDE_MISSION) &&
               marker->HasNewCheck()) {
        co_await Seconds(pause);
        co_await marker->CheckOk();
    }
}

Ref<MissionItemController> MapBehaviour::GetMarkerController() const { return GetInChildren<MissionItemController>(); }

void MissionMarkerController::OnWake() { BecomeShared(SharedInstance, this); }

// Adds the hero markers first, then the side and the main ones.
void MissionMarkerController::OnFirstFrame() {
    for (const char* tag : {"HeroMissionMarker", "SideMissionMarker", "MainMissionMarker"})
        for (const Ref<SceneObject> marker : SceneObject::FindAllByTag(tag))
            missionMarkerList.push_back(marker->Get<MissionMarkerBehaviour>());
}

void MissionMarkerController::OnFrame() {
    // The hand-over happens once; after that this flag ends every frame here.
    if (everyMarkerGetReady) return;
    // True for an empty list as well, so a map without tagged markers is handed over straight
    // away.
    everyMarkerGetReady = std::ranges::all_of(missionMarkerList, [](const auto& marker) { return marker->readyToUse; });
    if (!everyMarkerGetReady) return;
    Management::EpisodeMapGUIManager::SharedInstance->ShowGUI();
    HandOver(missionMarkerList);
}

}  // namespace GVLEngine::Deprecated::EpisodeMapState
