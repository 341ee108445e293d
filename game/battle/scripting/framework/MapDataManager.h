#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
enum class MissionType;
struct MissionData;
struct MissionResultData;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Management {

// The mission that runs, and what it brings.
class MapDataManager : public Component {
public:
    static Ref<MapDataManager> SharedInstance;

    Ref<Data::MissionData> missionData;
    Ref<Data::MissionResultData> missionResultDataObject;
    bool showSpiritOnEnemyDeath = true;

    // The running mission; none without one.
    static Ref<Data::MissionData> Mission();
    static bool IsSupplyRun();

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management
