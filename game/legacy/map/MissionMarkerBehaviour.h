#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::Deprecated::EpisodeMapState::MissionMarker {

// Names a marker's mission, for others to depend on.
class MissionMarkerStatus : public Component {
public:
    Ref<Data::MissionData> missionData;
    DESCRIBED
};

bool AreCompleted(const std::vector<Ref<MissionMarkerStatus>>& dependencies);

// A mission on the episode map.
class MissionMarkerBehaviour : public Component {
public:
    Ref<MissionMarkerStatus> missionMarkerStatus;
    std::vector<Ref<MissionMarkerStatus>> dependencies;
    Ref<Text> missionNameTxt;
    Ref<SceneObject> marker;  // hidden until the mission is unlocked
    Ref<SceneObject> checkWithoutStars, checkOk, checkOkPaff;
    Ref<SceneObject> stars, star1, paff1, star2, paff2, star3, paff3;
    bool readyToUse = false;  // the older controller waits for it

    bool isInitialized = false;

    void OnFirstFrame() override;

    Data::MissionData& Mission() const;
    void TryInit();  // shows what was known before
    bool IsUnlocked() const;
    bool IsReadyToUnlock() const { return !IsUnlocked() && AreCompleted(dependencies); }
    void Unlock();
    void SetStars();
    void TrySetCheckOk();
    bool HasNewCheck() const;
    Routine CheckOk();
    Routine AddNewStars();
    void OpenMissionWindow();
    void GetMoney(int count, Vector3 startPos);  // flying stars
    void SetReadyToUse() { readyToUse = true; }
    DESCRIBED

private:
    void Show(std::string_view trigger);
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::MissionMarker
