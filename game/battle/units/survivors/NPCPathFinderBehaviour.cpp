/*
 * Connects the general path walker with a survivor. Speed and animator come from NPCAI, the
 * sideways part of the velocity turns its body, and a walk that cannot go on sends the state
 * machine to idle.
 */
#include "game/battle/units/survivors/NPCPathFinderBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCFSM.h"

namespace GVLEngine {

DERIVED_FIELDS(NPCPathFinderBehaviour, Entity::Tools::PathFinderBehaviour, npcFSM, npcAI, changeViewTime)

void NPCPathFinderBehaviour::InitEntityParameters() {
    if (!npcAI) return;
    animator = npcAI->animator;
    speed = npcAI->speed;
}

void NPCPathFinderBehaviour::SetFSMToIDLE() {
    // Become and not a direct write, so that in a cinematic the idle state waits until the pose is
    // over.
    if (npcFSM) npcFSM->Become(NPC_STATE::IDLE);
}

void NPCPathFinderBehaviour::SetEntityDirectionX(float direction) {
    if (npcAI) npcAI->SetBodyDirection(direction);
}

}  // namespace GVLEngine
