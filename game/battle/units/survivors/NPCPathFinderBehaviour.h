/*
 * Adapts the path walker to survivors by filling its hooks from an NPCAI and an NPCFSM; the hook
 * for the vertical direction keeps its empty default.
 */
#pragma once
#include "game/battle/units/movement/PathFinderBehaviour.h"

namespace GVLEngine {

class NPCAI;
class NPCFSM;

class NPCPathFinderBehaviour : public Entity::Tools::PathFinderBehaviour {
public:
    Ref<NPCFSM> npcFSM;
    Ref<NPCAI> npcAI;
    float changeViewTime = 1.3f;

    void InitEntityParameters() override;
    void SetFSMToIDLE() override;
    void SetEntityDirectionX(float direction) override;
    DESCRIBED
};

}  // namespace GVLEngine
