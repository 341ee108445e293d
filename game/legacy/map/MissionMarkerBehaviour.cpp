/*
 * Shows one mission on the map and keeps its saved progress in step with what the player has been
 * shown. TryInit restores the look of earlier visits without a reveal, while Unlock, CheckOk and
 * AddNewStars play what is new and then record it as seen. Stars compare starsEarned, the number
 * already shown, with starsEarnedLatest; checks use completedAnimationHasPlayed in the same way.
 */
#include "game/legacy/map/MissionMarkerBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/campaign/MissionData.h"
#include "game/legacy/ui/IconFlight.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/legacy/windows/WindowManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated::EpisodeMapState::MissionMarker {

FIELDS(MissionMarkerStatus, missionData)
FIELDS(MissionMarkerBehaviour, missionMarkerStatus, dependencies, missionNameTxt, marker, checkWithoutStars, checkOk,
       checkOkPaff, stars, star1, paff1, star2, paff2, star3, paff3)
EVENTS(MissionMarkerBehaviour, SetReadyToUse)

using enum Data::MissionType;

constexpr int mostStars = 3;

// A mission without dependencies passes, as there is nothing left to complete.
bool AreCompleted(const std::vector<Ref<MissionMarkerStatus>>& dependencies) {
    return std::ranges::all_of(dependencies,
                               [](const Ref<MissionMarkerStatus>& other) { return other->missionData->completed; });
}

void MissionMarkerBehaviour::OnFirstFrame() {
    const Data::MissionType type = Mission().missionType;
    if (type == SURVIVOR_PREQUEL_MISSION || type == SIDE_MISSION) SetActive(checkWithoutStars, true);
    if (type == STORY_EPISODE_MISSION) SetActive(stars, true);
    // Hidden until Show switches it on. TryInit has to come after this, or the marker it has shown
    // would vanish again.
    marker->SetActive(false);
}

Data::MissionData& MissionMarkerBehaviour::Mission() const { return *missionMarkerStatus->missionData; }

void MissionMarkerBehaviour::TryInit() {
    // Later calls return here, whatever has changed since the first.
    if (std::exchange(isInitialized, true)) return;
    if (missionNameTxt) missionNameTxt->text = Mission().title;
    // A mission with stars is shown even if its status is not UNLOCKED. One without stars needs
    // that status and a marker that is still hidden.
    if (Mission().saveables.starsEarned > 0 || Mission().saveables.starsEarnedLatest > 0) {
        Show("OnUnlocked");
        SetStars();
    } else if (IsUnlocked() && !marker->IsActiveSelf()) {
        Log::Message("miss: " + Mission().title);
        Show("OnUnlocked");
        if (checkWithoutStars) TrySetCheckOk();
    }
}

bool MissionMarkerBehaviour::IsUnlocked() const {
    return Mission().saveables.missionStatus == Data::MapItemStatus::UNLOCKED;
}

void MissionMarkerBehaviour::Unlock() {
    PlayUISound("ShowReward");
    Show("OnAppear");
    Mission().saveables.missionStatus = Data::MapItemStatus::UNLOCKED;
}

void MissionMarkerBehaviour::Show(std::string_view trigger) {
    marker->SetActive(true);
    Get<AnimationMachine>()->SetTrigger(trigger);
}

void MissionMarkerBehaviour::SetStars() {
    const int earned = Mission().saveables.starsEarned;
    // Two earned light star1 and star2. A count above three lights none, which keeps the index
    // within the array.
    for (int star = 0; star < earned && earned <= mostStars; ++star)
        SetActive(std::array{star1, star2, star3}[star], true);
}

void MissionMarkerBehaviour::TrySetCheckOk() {
    // A completed mission whose check has not been played yet stays without one here, and CheckOk
    // brings it in later.
    if (Mission().completed && Mission().saveables.completedAnimationHasPlayed) SetActive(checkOk, true);
}

bool MissionMarkerBehaviour::HasNewCheck() const {
    return Mission().completed && !Mission().saveables.completedAnimationHasPlayed;
}

Routine MissionMarkerBehaviour::CheckOk() {
    if (!HasNewCheck()) co_return;
    co_await Seconds(0.5f);
    SetActive(checkOk, true);
    SetActive(checkOkPaff, true);
    // From now on HasNewCheck is false, and TrySetCheckOk restores the check on a later visit.
    Mission().saveables.completedAnimationHasPlayed = true;
}

Routine MissionMarkerBehaviour::AddNewStars() {
    // Copies, so that the sums below still hold after starsEarned has been overwritten. Going from
    // 1 to 3, the loop lights star2 and star3, and GetMoney gets a count of 2.
    const int before = Mission().saveables.starsEarned, now = Mission().saveables.starsEarnedLatest;
    if (now <= before) co_return;
    // Outside the range of three stars the animation is skipped, but the new count is still
    // recorded below.
    if (before >= 0 && now <= mostStars) {
        for (int star = before; star < now; ++star) {
            co_await Seconds(0.5f);
            PlayUISound("GetStar");
            SetActive(std::array{star1, star2, star3}[star], true);
            SetActive(std::array{paff1, paff2, paff3}[star], true);
            Shake(5);
        }
        co_await Seconds(0.5f);
    }
    // Closes the gap between the two counts, so the same stars are not played again. A routine
    // that ends before this line leaves them to be shown anew.
    Mission().saveables.starsEarned = now;
    Shake(5);
    GetMoney(now - before, object->Position());
    ResourcePanelManager::SharedInstance->starPanelBehaviour->Refresh();
}

void MissionMarkerBehaviour::OpenMissionWindow() {
    // A tap on a locked marker does nothing.
    if (IsUnlocked()) Management::WindowManager::SharedInstance->OpenMissionWindow(missionMarkerStatus->missionData);
}

// Sends the icons from the marker to the star panel, with that panel's own prefab and target.
void MissionMarkerBehaviour::GetMoney(int count, Vector3 startPos) {
    const ResourcePanel& panel = *ResourcePanelManager::SharedInstance->starPanelBehaviour;
    IconFlight{panel.flyingResourceIconPrefab, panel.flyingIconsTransform, panel.resourceIconPos, "GetCoin"}.Start(
        *this, count, startPos);
}

}  // namespace GVLEngine::Deprecated::EpisodeMapState::MissionMarker
