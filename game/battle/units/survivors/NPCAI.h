#pragma once
#include "game/battle/units/survivors/RescuedSurvivor.h"

namespace GVLEngine {

class NPCFSM;
class NPCPathFinderBehaviour;

// A survivor driven by the routines of an `NPCFSM`. It goes after the nearest zombie, and opens doors on its route.
class NPCAI : public Entity::NPC::RescuedSurvivor {
public:
    Ref<NPCFSM> npcFSM;
    Ref<NPCPathFinderBehaviour> npcPathFinderBehaviour;
    int radarRange = 0;
    DESCRIBED
};

}  // namespace GVLEngine
