#pragma once
#include "game/battle/scripting/outcome/EndScreen.h"

namespace GVLEngine::Data {
struct PersonalMilestone;
struct WeeklyEventMetaData;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// After a run of a weekly event. The new score and the milestones that it has passed are saved on the first frame; the
// result bar, which must be hidden until then, shows them.
class WeeklyEventEndUIBehaviour : public EndScreen {
public:
    Ref<SceneObject> headerGO;
    Ref<Image> headerPic;
    Ref<Text> weeklyEventNameTxt;
    Ref<SceneObject> weeklyResultBarGO, yourUserRowGO, continueBtnGO;
    Ref<SceneObject> moneyIconPrefab, dieselIconPrefab, aluKeyIconPrefab, brassKeyIconPrefab, goldKeyIconPrefab,
        rareBoxIconPrefab, epicBoxIconPrefab, legedaryBoxIconPrefab;

    Shared<Data::WeeklyEventMetaData> currentEvent;

    void OnFirstFrame() override;

    static int PointsOfTheRun();
    // The milestone's reward flies from its marker to the counter of its kind.
    void ShowPassing(const Data::PersonalMilestone& milestone, Ref<SceneObject> marker);
    DESCRIBED

private:
    void CalculateRewards();
    void Grant(const Data::PersonalMilestone& milestone);
    void SaveScore();
    Routine DoAnimation();
};

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
