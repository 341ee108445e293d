#include "game/battle/scripting/tutorials/CoachedLesson.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(CoachedLesson, GameEventTrigger, janaTutorialCoatchPrefab, coachText)

void CoachedLesson::Complete() {
    coach.Dismiss();
    GameEventTrigger::Complete();
}

void CoachedLesson::Open(float pause) {
    ShowCoach();
    opening = StartRoutine(Opening(pause));
}

void CoachedLesson::Close() {
    if (completionStarted) return;
    completionStarted = true;
    opening.Stop();
    StartRoutine(Closing());
}

Routine CoachedLesson::Opening(float pause) {
    co_await coach.Greeting(pause);
    faceImpressionsStartEnded = true;
}

Routine CoachedLesson::Closing() {
    co_await coach.Farewell();
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
