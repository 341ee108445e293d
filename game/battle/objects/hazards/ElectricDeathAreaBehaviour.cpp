/*
 * Switches a death area on or off as a whole, keeping its flag, its sensor and its two looks in
 * step, beginning with the state set for the first frame.
 */
#include "game/battle/objects/hazards/ElectricDeathAreaBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/hazards/DeathAreaSensorBehaviour.h"

namespace GVLEngine {

FIELDS(ElectricDeathAreaBehaviour, electricityGO, smokeGO, deathAreaSensorRef, isDeathAreaActive)

void ElectricDeathAreaBehaviour::Switch(bool on) {
    isDeathAreaActive = on;
    if (deathAreaSensorRef) deathAreaSensorRef->isSensorActive = on;
    SetActive(electricityGO, on);
    SetActive(smokeGO, !on);
}

}  // namespace GVLEngine
