/*
 * Replaces the list of ongoing weekly events with a single one that ends at the given time, and
 * first makes the manager if there is none.
 */
#include "tests/kit/RunningEvent.h"

#include "engine/core/SceneObject.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"

using namespace engine;
using GVLEngine::Multiplayer::WeeklyChallengeManager;

void RunWeeklyEventUntil(DateTime end) {
    if (!WeeklyChallengeManager::SharedInstance) SceneObject::Make("Challenges")->Add<WeeklyChallengeManager>();
    const auto event = New<GVLEngine::Data::WeeklyEventData>();
    event->endDate = end;
    WeeklyChallengeManager::SharedInstance->ongoingEventsData = {event};
}
