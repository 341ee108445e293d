/*
 * Alternates between two phases, told apart by `reloaded`. While it is true the inherited work
 * runs, and `Complete` drops the parachute and clears the flag; after that `Reload` counts frame
 * time until it sets the flag again.
 */
#include "game/battle/objects/field/DropPlaceBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"

namespace GVLEngine {

DERIVED_FIELDS(DropPlaceBehaviour, WorkedObject, UI, reloadUI, UIController, reloadBarSlider, parachutePrefab,
               timeNeedToOpen, timeNeedToReload, reloaded)

void DropPlaceBehaviour::OnFrame() {
    if (IsPaused()) return;
    SetActive(UI, reloaded);
    SetActive(reloadUI, !reloaded);
    if (reloaded) WorkedObject::OnFrame();
    else Reload();
}

WorkedObject::Work DropPlaceBehaviour::GetWork() {
    return {.elapsed = openTimeElapsed, .duration = timeNeedToOpen, .ring = UIController,
            .progressRule = ProgressRule::HeadCount, .ringRule = RingRule::From120};
}

void DropPlaceBehaviour::Complete() {
    reloaded = false;
    Log::Message("Air drop is coming...");
    if (parachutePrefab) MakeCopy(parachutePrefab, object);
    openTimeElapsed = 0;
}

void DropPlaceBehaviour::Reload() {
    // Tested before time is added, so the frame that reaches the limit still draws its ring and
    // the next one ends the phase. A reload time of 0 returns here, before the division.
    if (reloadTimeElapsed >= timeNeedToReload) {
        reloaded = true;
        reloadTimeElapsed = 0;
        return;
    }
    reloadTimeElapsed += Time::Frame();
    if (reloadBarSlider) reloadBarSlider->endAngle = RingAngle(RingRule::From120, reloadTimeElapsed / timeNeedToReload);
}

}  // namespace GVLEngine
