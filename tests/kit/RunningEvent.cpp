#include "tests/kit/RunningEvent.h"

#include "engine/data/Fields.h"
#include "game/data/ServiceLinks.h"
#include "game/data/economy/WeeklyEventData.h"

using namespace engine;
using namespace GVLEngine::Data;

namespace {

class RunningEvent : public Component, public WeeklyChallengeLink {
public:
    Shared<WeeklyEventData> event = New<WeeklyEventData>();
    Shared<WeeklyEventData> GetOngoingEvent() const override { return event; }
    DESCRIBED
};
FIELDS(RunningEvent)

}  // namespace

void RunWeeklyEventUntil(DateTime end) {
    const Ref<RunningEvent> challenge = SceneObject::Make("Challenge")->Add<RunningEvent>();
    challenge->object->KeepAcrossScenes();
    challenge->event->endDate = end;
    WeeklyChallengeLink::SharedInstance = challenge;
}
