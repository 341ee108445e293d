/*
 * Checks that the price table is at least as long as the level table of every weapon and that each
 * price is above 0.
 */
#include "game/data/units/HeroUpgradeCostData.h"

#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Data {

FIELDS(HeroUpgradeCostData, upgradeCost)

static const RecordCheck<HeroUpgradeCostData> prices([](const HeroUpgradeCostData& data,
                                                        const RecordProblems& problems) {
    // One table serves all weapons, so the longest decides: with a weapon of 5 rows, 4 prices are
    // too few.
    for (const Ref<WeaponData>& weapon : engine::Content::All<WeaponData>())
        problems.Unless(data.upgradeCost.size() >= weapon->parameters.size(), "upgradeCost",
                        "has no price for the top level of " + weapon->recordName);
    for (std::size_t i = 0; i < data.upgradeCost.size(); ++i)
        problems.Unless(data.upgradeCost[i] > 0, RecordProblems::At("upgradeCost", i), "is no price");
});

}  // namespace GVLEngine::Data
