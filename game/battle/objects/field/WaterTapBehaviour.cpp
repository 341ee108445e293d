/*
 * Opens a tap by way of its animation: the clip itself is the timer, and its event calls `OnOpen`,
 * which completes the event status. Until then each frame asks the sensor of the neighbouring
 * repairable whether it is occupied and runs either `TryToOpen` or `Wait`.
 */
#include "game/battle/objects/field/WaterTapBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/field/ElectricSwitchBehaviour.h"
#include "game/battle/objects/workplaces/RepairableItemBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"

namespace GVLEngine {

FIELDS(WaterTapBehaviour, eventStatus, needPowerUI, animator, generatorBehaviour, pausableObject)
COMPANIONS(WaterTapBehaviour, pausableObject)
EVENTS(WaterTapBehaviour, OnOpen)

static const engine::GraphCheck<WaterTapBehaviour> tapGraph({.triggers = {"OnOpen"}, .events = {"OnOpen"}},
                                                            &WaterTapBehaviour::animator);

void WaterTapBehaviour::OnFrame() {
    if (Utils::WasCompleted(eventStatus) || (pausableObject && pausableObject->isPaused)) return;
    // Must come first: it fetches the repairable that `TryToOpen` and `Wait` use without a check
    // of their own.
    if (!GetRepairableItemBehaviour() || !repairableItemBehaviour->usageSensor) return;
    if (repairableItemBehaviour->usageSensor->IsOccupied()) TryToOpen();
    else Wait();
}

void WaterTapBehaviour::OnOpen() {
    if (animator) animator->StartOver();
    // From the next frame this stops `OnFrame` at its first test.
    if (eventStatus) eventStatus->isComplete = true;
}

Ref<RepairableItemBehaviour> WaterTapBehaviour::GetRepairableItemBehaviour() {
    return OnSameObject(*this, repairableItemBehaviour);
}

void WaterTapBehaviour::TryToOpen() {
    // A tap with no generator set counts as powered.
    const bool hasPower = !generatorBehaviour || generatorBehaviour->IsPowerOn();
    SetActive(repairableItemBehaviour->usageUI, hasPower);
    repairableItemBehaviour->SetEnabled(hasPower);
    SetActive(needPowerUI, !hasPower);
    // Without power the clip is not triggered, so `OnOpen` cannot be earned by standing there.
    if (!hasPower) return;
    if (const auto ring = repairableItemBehaviour->usageUIController) ring->ShowBarOnly();
    Animate(animator, "OnOpen");
}

void WaterTapBehaviour::Wait() {
    SetActive(repairableItemBehaviour->usageUI, true);
    if (const auto ring = repairableItemBehaviour->usageUIController) ring->ShowIconOnly();
    SetActive(needPowerUI, false);
    // Rewinds the clip, so a hero who leaves early has to stay for all of it next time.
    if (animator) animator->StartOver();
}

}  // namespace GVLEngine
