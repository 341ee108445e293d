#pragma once
#include <string>
#include <vector>

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::LocationStage::Heroes {

// What an item's next level-up does besides raising its main modifiers: it adds a modifier, or raises another one that
// is there. Modifiers go by their names; "" is none.
struct LevelUpPlan {
    std::string bonusParameterAddOnUpgrade, secondaryParameterToUpgrade;

    // All that so many levels raise. Without a new level no modifier is added.
    std::vector<std::string> UpgradeableParameters(const Data::UpgradeItem& item, int levels) const;
};

}  // namespace GVLEngine::LocationStage::Heroes
