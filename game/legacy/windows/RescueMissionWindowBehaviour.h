#pragma once
#include "game/legacy/map/ClickManagerEpisodeMap.h"
#include "game/meta/map/ClosingWindow.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::Deprecated {

// Offers two missions, the first for premium gas. It pauses the older hub.
class RescueMissionWindowBehaviour : public LocationStage::ClosingWindow {
public:
    Ref<Data::MissionData> mission1Data, mission2Data;
    Ref<Button> closeBtn, goMission1Btn, goMission2Btn;
    Ref<Sound> cardSound;

    Ref<Data::MissionData> selectedMissionData;
    std::optional<ControlModeEpisodeMap> savedControlMode;

    void Opened() override;
    void Closed() override;

    void PlayCardShownSound();
    void ClickMission1Btn();
    void ClickMission2Btn();
    DESCRIBED

private:
    void Go();
};

}  // namespace GVLEngine::Deprecated
