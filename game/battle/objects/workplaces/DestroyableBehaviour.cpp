/*
 * Ties the work on a blockade to the bus panel, which shows its progress and counts it once
 * destroyed.
 */
#include "game/battle/objects/workplaces/DestroyableBehaviour.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"

namespace GVLEngine {

DERIVED_FIELDS(DestroyableBehaviour, Workplace, timeNeedToDestroy, destroyingSound)

void DestroyableBehaviour::TryWork(float seconds) {
    // Complete and OnProgress use the panel unchecked, so no work may be done without it.
    if (BusPanel::SharedInstance) Workplace::TryWork(seconds);
}

void DestroyableBehaviour::Complete() {
    BusPanel::SharedInstance->IncreaseDestroyedDestroyableObject();
    Workplace::Complete();
}

void DestroyableBehaviour::OnProgress() {
    // Without Rira in the sensor, the panel gets the idle state instead of a percentage.
    if (!usageSensor->GetRiraIfItsHere()) return OnIdle();
    BusPanel::ShowWork(Percent());
    BusPanel::SharedInstance->SetDestroyPercentValue(std::lrint(Percent()));
}

void DestroyableBehaviour::OnIdle() { BusPanel::ShowMark(false); }

}  // namespace GVLEngine
