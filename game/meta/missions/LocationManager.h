#pragma once
#include "game/Common.h"

namespace GVLEngine {
class CalculateVision;
}
namespace GVLEngine::Data {
struct LocationData;
struct MissionData;
struct Survivor;
}  // namespace GVLEngine::Data

namespace GVLEngine::LocationStage::Map {

class MissionPinBehaviour;
class MissionRewardBehaviour;

// The root of a location's map. It brings the pins up to date with the player's progress, and shows on the way what a
// mission has brought: stars, pay, rewards, the next missions, heroes and support items.
class LocationManager : public Component {
public:
    static Ref<LocationManager> SharedInstance;

    Ref<Data::LocationData> locationData;
    Ref<SceneObject> pinsGO;
    Ref<CalculateVision> calculateVisionRef;
    Ref<SceneObject> upgradeItemRewardIconPrefab;

    RefList<MissionPinBehaviour> missionList;
    RefList<MissionRewardBehaviour> rewardList;

    void OnWake() override;

    // A simple refresh shows no results and unlocks no rewards.
    Routine UpdateMissionAndRewardPins(bool justSimpleRefresh);
    Routine TryJumpOnCurrentMission(Ref<Data::MissionData> mission);
    Ref<SceneObject> GetMissionMarkerTr(Ref<Data::MissionData> mission) const;
    DESCRIBED

private:
    Routine RestoreLooks();
    void HoldBackEarnedCash() const;
    Routine ShowResult(Ref<MissionPinBehaviour> pin);
    Routine ShowSupplyRunResult(Ref<SceneObject> pin);
    void FlyUpgradeItems(Ref<SceneObject> pin);
    Routine UnlockRewards();
    Routine UnlockMissions();
    Routine ShowHeroUnlockedByLoad();
    Routine ShowGifts();
    Routine RevealHero(Shared<Data::Survivor> survivor);

    bool hasShownAWin = false;  // in this pass
};

}  // namespace GVLEngine::LocationStage::Map
