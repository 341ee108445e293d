#pragma once
#include "game/meta/missions/MapPin.h"

namespace GVLEngine::LocationStage::Map {

class MissionRewardStatus;

// A reward that appears on the map when the missions before it are completed, and goes when it is tapped.
class MissionRewardBehaviour : public MapPin {
public:
    Ref<MissionRewardStatus> missionRewardStatus;
    Ref<SceneObject> appearPaffGO, rewardObjectGO;
    Ref<Collider> circleCollider2D;
    Ref<SceneObject> rewardLabelPrefab;

    Ref<SceneObject> rewardLabelGO;

    void OnWake() override;

    void RefreshStatus();
    void TryInit();
    bool IsReadyToUnlock() const;
    void Unlock();
    void SetClaimed();  // the caller has paid it
    DESCRIBED

private:
    void ShowReward(bool shown);
    void TryShowToRewardInstructionLabel();
};

}  // namespace GVLEngine::LocationStage::Map
