#pragma once
#include "game/Common.h"

namespace GVLEngine::Deprecated::EpisodeMapState {

namespace MissionMarker {
class MissionMarkerBehaviour;
}
namespace MissionReward {
class MissionRewardBehaviour;
}

// Shows what is new on the map, one thing after the other, and then hands the map to the player.
class MissionItemController : public Component {
public:
    std::vector<Ref<MissionMarker::MissionMarkerBehaviour>> missionMarkerList;
    std::vector<Ref<MissionReward::MissionRewardBehaviour>> missionRewardList;

    void DoAnimation() { StartRoutine(Animating()); }
    DESCRIBED

private:
    Routine Animating();
    Routine ShowResult(Ref<MissionMarker::MissionMarkerBehaviour> marker);
};

class MapBehaviour : public Component {
public:
    Ref<MissionItemController> GetMarkerController() const;
    DESCRIBED
};

// The older controller: it finds the markers by their tags, and waits until each says that it is ready.
class MissionMarkerController : public Component {
public:
    static Ref<MissionMarkerController> SharedInstance;

    std::vector<Ref<MissionMarker::MissionMarkerBehaviour>> missionMarkerList;
    bool everyMarkerGetReady = false;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState
