#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct MissionRewardData;
}
namespace GVLEngine::Deprecated::EpisodeMapState::MissionMarker {
class MissionMarkerStatus;
}

namespace GVLEngine::Deprecated::EpisodeMapState::MissionReward {

// A reward that lies on the episode map until it is tapped.
class MissionRewardBehaviour : public Component {
public:
    Ref<Data::MissionRewardData> rewardData;
    std::vector<Ref<MissionMarker::MissionMarkerStatus>> dependencies;
    Ref<SceneObject> reward;  // hidden until it is unlocked
    Ref<SceneObject> pic, flyingRewardIconPrefab;

    bool isInitialized = false;

    void OnFirstFrame() override;

    void TryInit();
    bool IsUnlocked() const;
    bool IsReadyToUnlock() const;
    void Unlock();
    void TakeIt();
    void GetReward(int count, Vector3 startPos);  // pays it, with this many flying icons
    DESCRIBED

private:
    void Show(std::string_view trigger);
    Ref<SceneObject> Pay();  // answers where the icons fly to
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::MissionReward
