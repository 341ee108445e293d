#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct MissionResultData;
}

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// Switched on when the mission is over: makes the end screen of its kind, and tells the map what to open next.
class MissionEndUIBehaviour : public Component {
public:
    Ref<SceneObject> blackCoverGO;
    Ref<Data::MissionResultData> missionResultData;
    Ref<SceneObject> regularMissionUIPrefab, weeklyEventMissionUIPrefab, weeklyEventTimeIsOverUIPrefab,
        supplyRunMissionUIPrefab;
    Ref<SceneObject> regularMissionUIGO;

    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
