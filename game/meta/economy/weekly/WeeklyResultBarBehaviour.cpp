/*
 * Draws the event score as a bar with markers for the milestones ahead, and can play the gain of a
 * run as a count. ShowOwnScore sets the two ends of the count, the scale and the markers, and
 * DoAnimation then runs through them, so it has to come second. Bar and markers both take their
 * place from ShareOf, which keeps them in line with each other.
 */
#include "game/meta/economy/weekly/WeeklyResultBarBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/meta/economy/weekly/WeeklyEventEndUIBehaviour.h"

namespace GVLEngine::Multiplayer {

FIELDS(MilestoneMarkerBehaviour, bigRewardIconTr, rewardIconTr, rewardValueTxt, reachableScoreTxt)
FIELDS(WeeklyResultBarBehaviour, weeklyEventEndUIBehaviour, bar, personalScoreTxt, collectiblesImageRef,
       milestoneMarkerUIPrefab, finalMilestoneMarkerUIPrefab, milestoneMarkersTr, milestoneMarkersRect)

void MilestoneMarkerBehaviour::Init(const Data::PersonalMilestone& milestone) {
    milestoneData = milestone;
    // Either icon may be absent, and then its place stays empty.
    if (milestone.personalMilestoneRewardIcon) MakeCopy(milestone.personalMilestoneRewardIcon, rewardIconTr);
    if (milestone.personalMilestoneBigRewardIcon) MakeCopy(milestone.personalMilestoneBigRewardIcon, bigRewardIconTr);
    rewardValueTxt->text = std::to_string(milestone.personalMilestoneRewardValue);
    reachableScoreTxt->text = std::to_string(milestone.reachableScore);
}

void WeeklyResultBarBehaviour::ShowOwnScore() {
    const DataManager& records = *DataManager::SharedInstance;
    toScore = records.CurrentWeeklyEventPlayerData()->highScore;
    // Without an end screen both ends are equal, so the bar stands still at the stored score.
    fromScore = toScore - (weeklyEventEndUIBehaviour ? weeklyEventEndUIBehaviour->PointsOfTheRun() : 0);
    milestoneMarkersTr->DestroyChildren();
    currentEvent = records.WeeklyEventOrderData()->GetMetaDataOfCurrentlyOngoingWeeklyEvent();
    if (!currentEvent) return;

    collectiblesImageRef->picture = currentEvent->collectiblesIcon;
    const std::vector<Data::PersonalMilestone>& milestones = currentEvent->personalMilestoneList;
    // The last milestone sets the full length, so the list has to be in rising order. This comes
    // before Draw and AddMarker, as both divide by it.
    if (!milestones.empty()) milestoneScoreMax = milestones.back().reachableScore;
    Draw(fromScore);
    // Milestones reached before the run get no marker. With a run from 120 to 200 and milestones
    // at 100, 150 and 300, the bar starts at 0.4, markers stand at 150 and 300, and the bar ends
    // at about 0.67.
    for (const Data::PersonalMilestone& milestone : milestones)
        if (milestone.reachableScore > fromScore) AddMarker(milestone, &milestone == &milestones.back());
}

Routine WeeklyResultBarBehaviour::DoAnimation() {
    // The count goes up by one point a frame, so it meets each milestone exactly. A larger step
    // could jump over one, because the test below is for equality.
    for (int score = fromScore; score <= toScore; ++score) {
        Draw(score);
        for (const Ref<MilestoneMarkerBehaviour> marker : milestoneGOList) {
            if (marker->milestoneData.reachableScore != score) continue;
            weeklyEventEndUIBehaviour->ShowPassing(marker->milestoneData, marker->object);
            marker->object->SetActive(false);
        }
        co_await NextFrame();
    }
}

void WeeklyResultBarBehaviour::AddMarker(const Data::PersonalMilestone& milestone, bool isFinal) {
    const Ref<SceneObject> marker =
        MakeCopy(isFinal ? finalMilestoneMarkerUIPrefab : milestoneMarkerUIPrefab, milestoneMarkersTr);
    // On a strip 600 wide, a milestone at 150 of 300 is placed at 300.
    marker->Get<engine::RectPlace>()->SetAnchoredPosition(
        {ShareOf(milestone.reachableScore) * milestoneMarkersRect->Size().x, 0});
    const Ref<MilestoneMarkerBehaviour> behaviour = marker->Get<MilestoneMarkerBehaviour>();
    behaviour->Init(milestone);
    milestoneGOList.Add(behaviour);
}

void WeeklyResultBarBehaviour::Draw(int score) {
    bar->SetLocalScale({ShareOf(score), 1, 1});
    personalScoreTxt->text = std::to_string(score);
}

float WeeklyResultBarBehaviour::ShareOf(int score) const {
    // Scores beyond the last milestone leave the bar full instead of stretching it.
    return std::min(static_cast<float>(score) / static_cast<float>(milestoneScoreMax), 1.f);
}

}  // namespace GVLEngine::Multiplayer
