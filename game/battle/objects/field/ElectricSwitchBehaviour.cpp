/*
 * Links a repairable to a generator through one flag. The switch polls the repairable on its own
 * object and sets `isOn`, which nothing here clears; the generator reads that flag on each frame
 * to choose its trigger.
 */
#include "game/battle/objects/field/ElectricSwitchBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/workplaces/RepairableItemBehaviour.h"

namespace GVLEngine {

FIELDS(ElectricSwitchBehaviour, onView, offView, pausableObject, isOn)
COMPANIONS(ElectricSwitchBehaviour, pausableObject)
OPERATIONS(ElectricSwitchBehaviour, SwitchOn)
FIELDS(GeneratorBehaviour, electricSwitchBehaviour, animator)

static const engine::GraphCheck<GeneratorBehaviour> generatorGraph({.triggers = {"PowerOn", "PowerOff"}},
                                                                   &GeneratorBehaviour::animator);

void ElectricSwitchBehaviour::OnFrame() {
    if (pausableObject && pausableObject->isPaused) return;
    SetActive(offView, !isOn);
    SetActive(onView, isOn);
    // Comes after the views are set, so they show the change one frame later.
    if (OnSameObject(*this, repairableItemBehaviour) && repairableItemBehaviour->isReady) SwitchOn();
}

// A generator without a switch counts as off.
void GeneratorBehaviour::OnFrame() { Animate(animator, IsPowerOn() ? "PowerOn" : "PowerOff"); }

}  // namespace GVLEngine
