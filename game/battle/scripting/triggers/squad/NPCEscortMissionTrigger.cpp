/*
 * Starts an escort and waits for its survivors at the goal. When the node is active, each
 * survivor's route goes to the executor on that survivor, and NPCs that enter the area are
 * collected in npcsStepin. Once all the listed survivors are in it, the Complete animation is
 * triggered, and its event destroys the object. The executors read the same list to tell whether
 * their survivor has come in.
 */
#include "game/battle/scripting/triggers/squad/NPCEscortMissionTrigger.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/Effects.h"
#include "game/battle/scripting/triggers/squad/NPCScriptedEventExecutor.h"
#include "game/battle/units/survivors/NPCAI.h"

#include <algorithm>

namespace GVLEngine::PlayState::Events {

using Entity::NPC::NPC_WAYPOINT_ACTION;

DERIVED_FIELDS(NPCEscortMissionTrigger, GameEventTrigger, npcScriptedEvents, pin, sensorArea, light, dashedCircleGO)
EVENTS(NPCEscortMissionTrigger, OnFinishCompleteAnimation)
static const engine::GraphCheck<NPCEscortMissionTrigger> graph({.triggers = {"Complete"},
                                                                .events = {"OnFinishCompleteAnimation"}});

void NPCEscortMissionTrigger::Init() { animator = Get<AnimationMachine>(); }

void NPCEscortMissionTrigger::CheckVisibility() {
    // An inactive goal has its parts moved to the hidden layer; they are not deactivated.
    SetLayer({object, pin, sensorArea, light, dashedCircleGO}, eventStatus->isActive ? "Triggers" : hiddenLayer);
    if (eventStatus->isActive) StartEscortMission();
}

void NPCEscortMissionTrigger::OnTriggerEnter2DEvent(Collider& other) {
    // An NPC that has come in stays counted, and entering again doesn't add it twice.
    if (other.object->Tag() == "NPC") npcsStepin.AddOnce(other.object);
}

void NPCEscortMissionTrigger::CheckCompletion() {
    // The last test also keeps an empty event list, for which all_of is true, from completing
    // before an NPC enters.
    if (!pin || !sensorArea || npcsStepin.IsEmpty()) return;
    if (std::ranges::all_of(npcScriptedEvents, [&](const auto& event) { return npcsStepin.Contains(event->npcRef); }))
        Complete();
}

void NPCEscortMissionTrigger::Complete() {
    if (animator) animator->SetTrigger("Complete");
}

void NPCEscortMissionTrigger::StartEscortMission() {
    Log::Message("Start Escort Mission");
    for (const Shared<NPCScriptedEvent>& event : npcScriptedEvents) {
        const auto executor = event->npcRef ? event->npcRef->Get<NPCScriptedEventExecutor>() : nullptr;
        // A survivor that is gone or has no executor is passed over, and the others still set off.
        if (!executor) continue;
        Log::Message("Start Scripted Event");
        const Vector2 centre = object->Position();
        executor->StartScriptedEvent(event, centre, this);
    }
}

namespace {

// Adds one finding for each door step on the route of a survivor without an NPCAI.
void CheckDoors(const NPCEscortMissionTrigger& trigger, engine::Findings& findings) {
    for (const Shared<NPCScriptedEvent>& event : trigger.npcScriptedEvents) {
        if (!event || !event->npcRef || event->npcRef->Get<NPCAI>()) continue;
        for (const auto& wayPoint : event->wayPoints)
            if (wayPoint.action == NPC_WAYPOINT_ACTION::OPEN_DOOR)
                findings.Add(trigger, event->npcRef->Name() + " can't open doors; only survivors with an NPCAI can");
    }
}
const engine::ComponentCheck<NPCEscortMissionTrigger> doorsOnRoutes(CheckDoors);

}  // namespace

}  // namespace GVLEngine::PlayState::Events
