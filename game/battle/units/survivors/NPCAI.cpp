/*
 * Lists the fields that NPCAI adds to those of RescuedSurvivor; there is no behaviour here.
 */
#include "game/battle/units/survivors/NPCAI.h"

#include "engine/data/Fields.h"
#include "game/battle/units/survivors/NPCFSM.h"
#include "game/battle/units/survivors/NPCPathFinderBehaviour.h"

namespace GVLEngine {

DERIVED_FIELDS(NPCAI, Entity::NPC::RescuedSurvivor, npcFSM, npcPathFinderBehaviour, radarRange)

}  // namespace GVLEngine
