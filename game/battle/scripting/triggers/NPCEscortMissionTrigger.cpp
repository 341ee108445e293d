/*
 * Starts the escort on the first frame by handing each scripted event to the executor on its
 * survivor, together with the goal and this trigger. Apart from that, a content check looks
 * through the same events for routes that their survivor can't walk.
 */
#include "game/battle/scripting/triggers/NPCEscortMissionTrigger.h"

#include "engine/content/Findings.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/triggers/NPCScriptedEventExecutor.h"
#include "game/battle/units/survivors/NPCAI.h"

namespace GVLEngine::PlayState::Events {

FIELDS(NPCEscortMissionTrigger, npcScriptedEvents)

void NPCEscortMissionTrigger::OnFirstFrame() { StartEscortMission(); }

void NPCEscortMissionTrigger::StartEscortMission() {
    Log::Message("Start Escort Mission");
    for (const Shared<NPCScriptedEvent>& event : npcScriptedEvents) {
        // An event without a survivor, or whose survivor has no executor, is passed over, and the
        // others still start.
        const auto executor = event->npcRef ? event->npcRef->Get<NPCScriptedEventExecutor>() : nullptr;
        if (!executor) continue;
        Log::Message("Start Scripted Event");
        // The goal is where the trigger stands at this moment.
        const Vector2 centre = object->Position();
        executor->StartScriptedEvent(event, centre, this);
    }
}

namespace {

using Entity::NPC::NPC_WAYPOINT_ACTION;

void CheckDoors(const NPCEscortMissionTrigger& trigger, engine::Findings& findings) {
    for (const Shared<NPCScriptedEvent>& event : trigger.npcScriptedEvents) {
        // Survivors with an `NPCAI` can open doors, so their routes need no look.
        if (!event || !event->npcRef || event->npcRef->Get<NPCAI>()) continue;
        for (const auto& wayPoint : event->wayPoints)
            if (wayPoint.action == NPC_WAYPOINT_ACTION::OPEN_DOOR)
                findings.Add(trigger, event->npcRef->Name() + " can't open doors; only survivors with an NPCAI can");
    }
}
// Ties the check to this type of component; nothing calls it by name.
const engine::ComponentCheck<NPCEscortMissionTrigger> doorsOnRoutes(CheckDoors);

}  // namespace

}  // namespace GVLEngine::PlayState::Events
