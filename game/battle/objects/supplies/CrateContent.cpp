/*
 * Spreads a list of supplies around a crate. `Scatter` picks a place for each entry at once and
 * tags the path node as taken, while a routine per entry makes the supply appear a moment later.
 * Each supply keeps a copy of its entry, by which `RemoveFirst` can later find it in the crate's
 * list through `operator==`.
 */
#include "game/battle/objects/supplies/CrateContent.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"

namespace GVLEngine {

ENUM(CRATE_CONTENT_TYPE, EXACT_SUPPLY_LIST, EXACT_LOOT_BOXES, PERCENTAGE_LOOT_BOXES)
ENUM(SUPPLY_OWNER_HERO, NEVER_MIND, ALICE, ZIRO, DR_VIVODI, HARPER, LUCIO)
FIELDS(CrateContent, supply, forWhichHero, percentage, lootContent)

bool CrateContent::operator==(const CrateContent& other) const {
    const auto values = [](const CrateContent& entry) {
        const Data::LootContent& loot = entry.lootContent;
        return std::tie(entry.supply, entry.forWhichHero, entry.percentage, loot.evaluationType, loot.lootBoxClass,
                        loot.exactItemID, loot.exactItemAmount);
    };
    return values(*this) == values(other);
}

// Equal entries are interchangeable, so just the first goes: of three equal ones two stay. An
// entry that is not in the list changes nothing.
void RemoveFirst(std::vector<CrateContent>& content, const CrateContent& entry) {
    if (const auto found = std::ranges::find(content, entry); found != content.end()) content.erase(found);
}

// The parameters are copies, because the routine is still waiting when the loop in `Scatter` has
// moved on, and the list may shrink meanwhile.
static Routine Dropping(CrateContent entry, Vector3 position, Ref<CrateBehaviour> crate) {
    co_await Seconds(Random::Float(0.2f, 0.5f));
    Ref<SceneObject> dropped = ShowPooledLike(entry.supply, position);
    if (!dropped) dropped = MakeDynamic(entry.supply, position);
    const Ref<SupplyBehaviour> supply = dropped ? dropped->Get<SupplyBehaviour>() : nullptr;
    if (!supply) co_return;
    supply->crateBehaviourRef = crate;
    supply->crateContentRef = entry;
    supply->supplyData.lootContent = entry.lootContent;
    // The template's own box class has to be put back after the line above has replaced the whole
    // loot content.
    if (const Ref<SupplyBehaviour> original = entry.supply->Get<SupplyBehaviour>())
        supply->supplyData.lootContent.lootBoxClass = original->supplyData.lootContent.lootBoxClass;
}

void Scatter(Component& crate, const std::vector<CrateContent>& content, float distance,
             const std::function<PathNode(PathGraph&, Vector2)>& nodeFor) {
    constexpr int steps = 36;
    constexpr float step = 0.17453294f;  // ten degrees, with the clock from straight above
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    const Vector2 centre = crate.object->Position();
    float angle = 0;
    const auto takeNextPlace = [&] {
        // The angle runs on from entry to entry: the first tries 10 degrees, the next 20 if that
        // was free. After 36 refusals, a full turn, the centre is used and no node is tagged.
        for (int i = 0; graph && i < steps; ++i) {
            angle += step;
            const PathNode node = nodeFor(*graph, centre + Vector2{std::sin(angle), std::cos(angle)} * distance);
            if (!node || graph->TagOf(node) == supplyNodeTag) continue;
            graph->SetTag(node, supplyNodeTag);
            return node.position;
        }
        return centre;
    };
    for (const CrateContent& entry : content)
        crate.StartRoutine(Dropping(entry, takeNextPlace(), crate.Get<CrateBehaviour>()));
}

}  // namespace GVLEngine
