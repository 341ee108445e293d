/*
 * Shows each listed set of repair parts and completes in the same check; missing ones are skipped,
 * and an empty list just completes.
 */
#include "game/battle/scripting/triggers/objects/ShowRepairPartsTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/workplaces/CollectibleRepairPartsBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ShowRepairPartsTrigger, GameEventTrigger, repairPartsToShow)

void ShowRepairPartsTrigger::CheckCompletion() {
    for (const Ref<CollectibleRepairPartsBehaviour>& part : repairPartsToShow)
        if (part) part->Show();
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
