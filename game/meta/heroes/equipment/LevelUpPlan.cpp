/*
 * Names the modifiers that a level-up raises: first the item's main ones, without those at 0 since
 * ListedModifiers drops them, then the plan's own.
 */
#include "game/meta/heroes/equipment/LevelUpPlan.h"

#include "game/meta/heroes/equipment/ItemTexts.h"

namespace GVLEngine::LocationStage::Heroes {

std::vector<std::string> LevelUpPlan::UpgradeableParameters(const Data::UpgradeItem& item, int levels) const {
    std::vector<std::string> names;
    for (const Data::UpgradeItemModifier* modifier : ListedModifiers(item))
        if (modifier->mainOf == item.itemType) names.push_back(modifier->name);
    if (!secondaryParameterToUpgrade.empty()) names.push_back(secondaryParameterToUpgrade);
    // The other modifiers are named at 0 levels too.
    if (levels > 0 && !bonusParameterAddOnUpgrade.empty()) names.push_back(bonusParameterAddOnUpgrade);
    return names;
}

}  // namespace GVLEngine::LocationStage::Heroes
