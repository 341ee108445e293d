#pragma once
#include "engine/core/waiting/Task.h"
#include "game/Common.h"

namespace GVLEngine::Data {
struct WeeklyEventData;
struct WeeklyEventMetaData;
}  // namespace GVLEngine::Data

namespace GVLEngine::LocationStage {

// Enters the player in the running event, with free tickets. It closes when the entry is stored.
class WeeklyEventWelcomePopup : public Component {
public:
    Ref<SceneObject> ticketIconGO;
    Ref<Button> claimBtn;

    Shared<Data::WeeklyEventData> weeklyEventData;
    Shared<Data::WeeklyEventMetaData> weeklyEventMetaData;

    void Init();
    void Claim();
    DESCRIBED

private:
    Task<> SaveAndClose();
};

}  // namespace GVLEngine::LocationStage
