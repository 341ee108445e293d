// What the content check says about a mission's script: the mistakes that would leave a player waiting for ever.
#include "engine/content/Content.h"
#include "engine/content/Findings.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/triggers/logic/GateTrigger.h"
#include "game/battle/scripting/triggers/objects/FenceOpenTrigger.h"
#include "game/battle/scripting/triggers/squad/NPCEscortMissionTrigger.h"
#include "game/data/campaign/MissionData.h"

#include <algorithm>
#include <map>

namespace GVLEngine::PlayState::Events {

namespace {

using engine::Findings;
using Statuses = std::vector<Ref<GameEventStatus>>;

// Everything that some component refers to, and so may switch on or complete. Waiting for a status does not count.
class Referred : public engine::ReferenceSource {
public:
    // Collects references by having each field written out with this object as the source of
    // names. The writer asks NameOf for each object it meets, and that call records it; the
    // written text itself is dropped. The two skipped fields hold what a node waits for, and
    // counting them would make each awaited status look as if something could complete it.
    explicit Referred(const SceneObject& scene) {
        for (const Ref<Component> component : scene.GetAllInChildren<Component>())
            for (const engine::Field& field : component->DescribedType()->fields)
                if (field.name != "dependencies" && field.name != "gameEventList")
                    field.type->Write(field.In(component.Get()), this);
    }
    bool Has(const engine::Object& object) const { return objects.contains(&object); }

private:
    // Only reading needs to look an object up by name, and this source is used just for writing.
    engine::Object* Find(std::string_view, bool (*)(engine::Object&)) override { return nullptr; }
    std::string NameOf(engine::Object& object) override {
        objects.insert(&object);
        return "#";
    }
    std::set<const engine::Object*> objects;
};

// All of these must complete before the node can.
Statuses NeedsOf(const GameEventTrigger& node) {
    Statuses needs = node.dependencies;
    // An ANDTrigger waits for its own list on top of the dependencies that each node has.
    if (const auto* gate = dynamic_cast<const ANDTrigger*>(&node))
        needs.insert(needs.end(), gate->gameEventList.begin(), gate->gameEventList.end());
    // Empty slots are dropped here, so callers may dereference each need.
    std::erase(needs, nullptr);
    return needs;
}

void CheckStart(const GameEventTrigger& node, const Referred& referred, Findings& findings) {
    const std::string never = "it can never become active: ";
    if (!node.IsEnabled()) findings.Add(node, never + "it is switched off");
    // Climbs from the node's object towards the root, which has no parent and is not tested. A
    // holder that is switched off is accepted if some field refers to it; for the node's own
    // object a reference to the node itself will do. With "Act" and "Wave" above the node both
    // off, and only "Wave" referred to, the finding names "Act".
    for (Ref<SceneObject> holder = node.object; holder->Parent(); holder = holder->Parent())
        if (!holder->IsActiveSelf() && !referred.Has(*holder) && !(holder == node.object && referred.Has(node)))
            findings.Add(node, never + "nothing activates \"" + holder->Name() + '"');
    // A need is hopeless only if it starts incomplete, stands alone on its object and nothing
    // refers to it or to that object. Any second component beside it might complete it, so such a
    // case is not reported.
    for (const Ref<GameEventStatus>& need : NeedsOf(node))
        if (!need->isComplete && need->object->Components().size() == 1 && !referred.Has(*need) &&
            !referred.Has(*need->object))
            findings.Add(node, never + "nothing completes \"" + need->object->Name() + '"');
}

// A search in depth, which meets each circle once.
class Circles {
public:
    Circles(const RefList<GameEventTrigger>& nodes, Findings& findings) : findings(findings) {
        // Files each node under its own status, because needs are statuses and the search has to
        // get from them back to nodes.
        for (const Ref<GameEventTrigger> node : nodes) owners[node->eventStatus.Get()] = node.Get();
        for (const Ref<GameEventTrigger> node : nodes) Visit(*node);
    }

private:
    void Visit(const GameEventTrigger& node) {
        // way holds the nodes from the start of the search down to this one. If A needs B, B needs
        // C and C needs B, the second visit to B finds A, B, C there and reports "B > C > B",
        // without A. This test must come before the one on seen, which would return silently for a
        // node that is still on the way.
        if (const auto again = std::ranges::find(way, &node); again != way.end()) {
            std::string circle;
            for (auto step = again; step != way.end(); ++step) circle += (*step)->object->Name() + " > ";
            return findings.Add(node, "it waits for itself: " + circle + node.object->Name());
        }
        // A node that was searched before has had its circles reported, also when it is reached
        // from another start.
        if (!seen.insert(&node).second) return;
        way.push_back(&node);
        for (const Ref<GameEventStatus>& need : NeedsOf(node))
            if (const auto owner = owners.find(need.Get()); owner != owners.end()) Visit(*owner->second);
        way.pop_back();
    }

    Findings& findings;
    std::map<const GameEventStatus*, const GameEventTrigger*> owners;
    std::set<const GameEventTrigger*> seen;
    std::vector<const GameEventTrigger*> way;
};

void CheckSuccess(const Management::MapDataManager& mission, Findings& findings) {
    if (!mission.missionData) return findings.Add(mission, "it has no missionData");
    const Data::MissionType type = mission.missionData->missionType;
    // These two kinds pass without a successCondition.
    if (type == Data::MissionType::WEEKLY_EVENT_MISSION || type == Data::MissionType::SUPPLY_RUN) return;
    const Ref<GameEventStatus> success = mission.successCondition;
    if (!success) return findings.Add(mission, "the mission has no successCondition");
    // Get looks on the object that holds the status, so it is the trigger beside it that counts.
    if (success->Get<FenceOpenTrigger>() || success->Get<NPCEscortMissionTrigger>())
        findings.Add(mission, "successCondition: \"" + success->object->Name() + "\" ends without marking its status");
}

// A scene that was copied from another mission's would give its stars to that one.
void CheckRecord(const SceneObject& scene, const Management::MapDataManager& mission, Findings& findings) {
    // Compares by sceneName, so a mission without missionData gets a finding for each record that
    // leads to this scene.
    for (const Ref<Data::MissionData>& record : engine::Content::All<Data::MissionData>())
        if (record->sceneName == scene.Name() && record != mission.missionData)
            findings.Add(mission, "missionData: is not " + record->recordName + ", whose sceneName leads here");
}

void CheckScript(const SceneObject& scene, Findings& findings) {
    if (const auto mission = scene.GetInChildren<Management::MapDataManager>()) {
        CheckRecord(scene, *mission, findings);
        CheckSuccess(*mission, findings);
    }
    const RefList<GameEventTrigger> nodes = scene.GetAllInChildren<GameEventTrigger>();
    if (nodes.IsEmpty()) return;
    // Goes through all components of the scene, so it is built once and shared by the nodes.
    const Referred referred(scene);
    for (const Ref<GameEventTrigger> node : nodes) CheckStart(*node, referred, findings);
    // The constructor does the whole search; the object is not needed afterwards.
    Circles(nodes, findings);
}

const engine::SceneCheck script(CheckScript);

}  // namespace

}  // namespace GVLEngine::PlayState::Events
