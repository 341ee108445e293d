#pragma once
#include "game/battle/Common.h"
#include "game/data/economy/LootContent.h"

#include <functional>
#include <optional>

namespace GVLEngine {

enum class CRATE_CONTENT_TYPE { EXACT_SUPPLY_LIST, EXACT_LOOT_BOXES, PERCENTAGE_LOOT_BOXES };
enum class SUPPLY_OWNER_HERO { NEVER_MIND, ALICE, ZIRO, DR_VIVODI, HARPER, LUCIO };

// The tag of a path node on which a dropped supply lies.
inline constexpr int supplyNodeTag = 3;

struct CrateContent {
    Ref<SceneObject> supply;  // a template; its tag names the pool
    SUPPLY_OWNER_HERO forWhichHero{};
    float percentage = 0;
    Data::LootContent lootContent;

    bool operator==(const CrateContent& other) const;
    DESCRIBED
};

void RemoveFirst(std::vector<CrateContent>& content, const CrateContent& entry);

// Drops each entry, a moment later, on a free node of a circle around a crate, or else on the crate itself. `nodeFor`
// gives the node for a point of the circle, or none where nothing may land.
void Scatter(Component& crate, const std::vector<CrateContent>& content, float distance,
             const std::function<PathNode(PathGraph&, Vector2)>& nodeFor);

}  // namespace GVLEngine
