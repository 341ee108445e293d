/*
 * Gathers the objects tagged as NPC once, in its first frame, and finds survivors among them by
 * name. Objects that appear later are not in the list, and a search before that frame finds
 * nothing.
 */
#include "game/battle/objects/common/NPCController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"

namespace GVLEngine {

FIELDS(NPCController)

Ref<NPCController> NPCController::SharedInstance;

void NPCController::OnWake() { BecomeShared(SharedInstance, this); }

void NPCController::OnFirstFrame() { npcList = SceneObject::FindAllByTag("NPC"); }

// Objects without a survivor component are skipped. If two share a name, the first in the list is
// returned.
Ref<SceneObject> NPCController::GetNPCByName(const std::string& name) const {
    for (const Ref<SceneObject> npc : npcList)
        if (const auto survivor = npc->Get<Entity::NPC::RescuedSurvivor>(); survivor && survivor->name == name)
            return npc;
    return nullptr;
}

}  // namespace GVLEngine
