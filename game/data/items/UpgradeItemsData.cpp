#include "game/data/items/UpgradeItemsData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"

namespace GVLEngine::Data {

FIELDS(UpgradeItemsSaveableMetaData, upgradeItems)
FIELDS(UpgradeItemsData, saveable, flatMinValues, flatMaxValues, percentageMinValues, percentageMaxValues)

int UpgradeItemsData::GetNewCount() const {
    return CountOf(saveable.upgradeItems, [](const UpgradeItem& item) { return item.changeables.isNew; });
}

ItemList UpgradeItemsData::GetItemsOfHero(const std::string& heroName) const {
    ItemList items;
    for (const Shared<UpgradeItem>& item : saveable.upgradeItems)
        if (item && item->changeables.ownerHeroName == heroName) items.push_back(item);
    return items;
}

void UpgradeItemsData::AssignNewUID(UpgradeItem& item) { item.UID = engine::Random::NewGuid(); }

}  // namespace GVLEngine::Data
