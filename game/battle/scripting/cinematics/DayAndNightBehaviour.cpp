/*
 * Once startEvent is complete or gone, waits out waitBeforeNightfalls, then counts timeRemaining
 * down and cross-fades the two pictures by their alpha.
 */
#include "game/battle/scripting/cinematics/DayAndNightBehaviour.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/scripting/framework/GameEventStatus.h"

namespace GVLEngine::PlayState::Events {

FIELDS(DayAndNightBehaviour, startEvent, waitBeforeNightfalls, day, night, initialDayTimeRemaining)

void DayAndNightBehaviour::OnFrame() {
    if (!Utils::IsCompleteOrGone(startEvent) || timeRemaining <= 0) return;
    if (waitElapsed < waitBeforeNightfalls) {
        waitElapsed += Time::Frame();
        return;
    }
    timeRemaining = std::max(timeRemaining - Time::Frame(), 0.0f);
    // With 10 seconds at the start and 4 left, daylight is 0.4: day gets alpha 0.4 and night 0.6.
    // The clamp above makes the last step end at exactly 0 and 1.
    const float daylight = timeRemaining / initialDayTimeRemaining;
    if (day) day->colour = {1, 1, 1, daylight};
    if (night) night->colour = {1, 1, 1, 1 - daylight};
}

}  // namespace GVLEngine::PlayState::Events
