/*
 * Both triggers poll the state of scene objects in CheckCompletion and complete once it is
 * reached.
 */
#include "game/legacy/tutorials/WaitingTriggers.h"

#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"
#include "game/legacy/units/BarricadeBehaviour.h"

namespace GVLEngine::PlayState::Events::Deprecated {

DERIVED_FIELDS(BarricadeCompletionTrigger, GameEventTrigger, barricadeList, waveToDeleteOnCompletion)
DERIVED_FIELDS(CrateOpenTutorialTrigger, GameEventTrigger, crateBehaviour, sensorArea)

void BarricadeCompletionTrigger::CheckCompletion() {
    // An entry whose barricade is gone is skipped, so it can't hold the event up, and an empty
    // list completes at the first check.
    for (const auto& barricade : barricadeList)
        if (barricade && barricade->states != Entity::Deprecated::BARRICADE_STATE::CONSTRUCTED) return;
    Complete();
}

void BarricadeCompletionTrigger::Complete() {
    Destroy(waveToDeleteOnCompletion);
    GameEventTrigger::Complete();
}

void CrateOpenTutorialTrigger::CheckVisibility() {
    // While the event is inactive, only its own object is passed for hiding; the sensor area is
    // not.
    if (eventStatus->isActive) SetLayer({object, sensorArea}, "Triggers");
    else SetLayer({object}, hiddenLayer);
}

void CrateOpenTutorialTrigger::CheckCompletion() {
    if (crateBehaviour && crateBehaviour->states == CRATE_STATE::OPENED) Complete();
}

}  // namespace GVLEngine::PlayState::Events::Deprecated
