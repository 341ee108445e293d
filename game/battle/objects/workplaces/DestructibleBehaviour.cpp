/*
 * Keeps the warning and the panel's mark in step with whether a hero is in the sensor, frame by
 * frame. When the object breaks, its warning, area and marks are destroyed.
 */
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"

#include "engine/content/Companions.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"

namespace GVLEngine {

DERIVED_FIELDS(DestructibleBehaviour, BreakableObject, usageSensor, pausableObject, usageArea, sensorAreaPrefab,
               usageSensorPrefab, warningGO)
COMPANIONS(DestructibleBehaviour, pausableObject)
DERIVED_FIELDS(DestructibleStaminaController, BreakableBar)

void DestructibleBehaviour::OnFrame() {
    // While paused, the warning and the mark stay as they were.
    if (!usageSensor || (pausableObject && pausableObject->isPaused)) return;
    const bool isAreaShown = usageArea && usageArea->IsActive(), isWorkedOn = usageSensor->IsOccupied();
    // With the area shown, the warning is on exactly when nobody is there. With it hidden, an
    // empty sensor turns the warning off and an occupied one leaves it unchanged.
    if (isAreaShown || !isWorkedOn) SetActive(warningGO, isAreaShown && !isWorkedOn);
    BusPanel::ShowMark(isWorkedOn);
}

void DestructibleBehaviour::Explode() {
    for (const Ref<SceneObject>& part : {warningGO, usageArea, sensorAreaPrefab, usageSensorPrefab}) Destroy(part);
    Log::Message("FELROBBANT!!!!");
}

}  // namespace GVLEngine
