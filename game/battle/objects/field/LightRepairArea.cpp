/*
 * Keeps a lamp's charge in `repairTimeElapsed`: work progress switches the light on, and idle
 * frames drain it. The light and the path area change together in `SetLight`.
 */
#include "game/battle/objects/field/LightRepairArea.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathArea.h"

namespace GVLEngine::EventGamePlay {

DERIVED_FIELDS(LightRepairArea, WorkedObject, uvLightGO, onlyHeroesArea, basicArea, UIController, repairTimeDuration)

WorkedObject::Work LightRepairArea::GetWork() {
    return {.elapsed = repairTimeElapsed, .duration = repairTimeDuration, .ring = UIController,
            .ringView = RingView::Always};
}

void LightRepairArea::OnIdle() {
    constexpr float leastCharge = 0.01f, restingCharge = 0.009f;
    const bool isCharged = repairTimeElapsed >= leastCharge;
    // An idle charge below 0.01 is put back to 0.009, still under the limit, so the light stays
    // off instead of flickering.
    repairTimeElapsed = isCharged ? repairTimeElapsed - Time::Frame() : restingCharge;
    SetLight(isCharged);
    ShowShare();
}

void LightRepairArea::SetLight(bool on) {
    if (!uvLightGO || uvLightGO->IsActiveSelf() == on) return;
    uvLightGO->SetActive(on);
    if (const Ref<engine::PathArea> area = on ? onlyHeroesArea : basicArea) area->Apply();
}

}  // namespace GVLEngine::EventGamePlay
