/*
 * Runs the greeting and the farewell as routines and sets the flags between which a lesson is
 * teaching.
 */
#include "game/battle/scripting/tutorials/CoachedLesson.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(CoachedLesson, BattleLesson, janaTutorialCoatchPrefab, coachText)

void CoachedLesson::Open(float pause) {
    ShowCoach();
    opening = StartRoutine(Opening(pause));
}

void CoachedLesson::Close() {
    if (completionStarted) return;
    completionStarted = true;
    // A greeting still under way would change her faces in the middle of the farewell.
    opening.Stop();
    StartRoutine(Closing());
}

Routine CoachedLesson::Opening(float pause) {
    co_await coach.Greeting(pause);
    faceImpressionsStartEnded = true;
}

Routine CoachedLesson::Closing() {
    co_await coach.Farewell();
    OnClosed();
}

}  // namespace GVLEngine::PlayState::Events
