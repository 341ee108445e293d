#include "game/battle/units/survivors/NPCPathFinderBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCFSM.h"

namespace GVLEngine {

DERIVED_FIELDS(NPCPathFinderBehaviour, Entity::Tools::PathFinderBehaviour, npcFSM, npcAI, changeViewTime)

void NPCPathFinderBehaviour::InitEntityParameters() {}
void NPCPathFinderBehaviour::SetFSMToIDLE() {}
void NPCPathFinderBehaviour::SetEntityDirectionX(float) {}

}  // namespace GVLEngine
