#pragma once
#include "game/Common.h"
#include "game/data/economy/WeeklyEventData.h"

namespace engine {
class RectPlace;
}
namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {
class WeeklyEventEndUIBehaviour;
}

namespace GVLEngine::Multiplayer {

// A milestone on the bar, with its reward.
class MilestoneMarkerBehaviour : public Component {
public:
    Ref<SceneObject> bigRewardIconTr, rewardIconTr;
    Ref<Text> rewardValueTxt, reachableScoreTxt;

    Data::PersonalMilestone milestoneData;

    void Init(const Data::PersonalMilestone& milestone);
    DESCRIBED
};

// The player's score in the running event, and the milestones still ahead. On the end screen it starts before the run.
class WeeklyResultBarBehaviour : public Component {
public:
    Ref<PlayState::Management::GUI::MissionEndUI::WeeklyEventEndUIBehaviour> weeklyEventEndUIBehaviour;
    Ref<SceneObject> bar;
    Ref<Text> personalScoreTxt;
    Ref<Image> collectiblesImageRef;
    Ref<SceneObject> milestoneMarkerUIPrefab, finalMilestoneMarkerUIPrefab;
    Ref<SceneObject> milestoneMarkersTr;
    Ref<engine::RectPlace> milestoneMarkersRect;

    Shared<Data::WeeklyEventMetaData> currentEvent;
    int milestoneScoreMax = 1;
    RefList<MilestoneMarkerBehaviour> milestoneGOList;
    int fromScore = 0, toScore = 0;

    void OnFirstFrame() override { ShowOwnScore(); }

    void ShowOwnScore();  // anew, for a bar that outlasts its event
    // Counts up to the new score. The end screen has saved it already, and paid the rewards that are shown.
    Routine DoAnimation();
    DESCRIBED

private:
    void AddMarker(const Data::PersonalMilestone& milestone, bool isFinal);
    void Draw(int score);
    float ShareOf(int score) const;
};

}  // namespace GVLEngine::Multiplayer
