/*
 * Finds the bonuses that belong to a synergy type, for a given type or for a set of items.
 * FindOfSet first makes sure that the items agree, then goes through FindAuthored to the list held
 * by the DataManager. A registered check asks for exactly one entry for each synergy type and for
 * whole cash percentages.
 */
#include "game/data/items/UpgradeItemSynergyTypeListData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"

#include <cmath>

namespace GVLEngine::Data {

FIELDS(UpgradeItemSynergyTypeObject, synergyType, icon, itemName, healthBonusFlat, healthBonusPercent,
       cashRewardBonusFlat, cashRewardBonusPercent, actionPointBonusFlat, allDamageBonusFlat, allDamageBonusPercent,
       hitDamageBonus, bulletDamageBonus, fireDamageBonus, explosionDamageBonus, poisonDamageBonus, electricDamageBonus,
       coldDamageBonus, allResistBonus, hitResistBonus, bulletResistBonus, fireResistBonus, explosionResistBonus,
       poisonResistBonus, electricResistBonus, coldResistBonus, criticalHitBonus, scoreBonus, missShotBonus,
       specialReloadTimeBonus)
FIELDS(UpgradeItemSynergyTypeListData, upgradeItemSynergyTypeList)

using Bonuses = UpgradeItemSynergyTypeObject;
// The same order of damage types as in the tables of UpgradeItemModifiers, though the fields here
// are declared in another. A swap would compile and give the bonus to the wrong damage type.
const DamageFields<Bonuses> Bonuses::damageBonuses = {
    {&Bonuses::bulletDamageBonus, &Bonuses::hitDamageBonus, &Bonuses::explosionDamageBonus, &Bonuses::fireDamageBonus,
     &Bonuses::electricDamageBonus, &Bonuses::coldDamageBonus, &Bonuses::poisonDamageBonus}};
const DamageFields<Bonuses> Bonuses::resistBonuses = {
    {&Bonuses::bulletResistBonus, &Bonuses::hitResistBonus, &Bonuses::explosionResistBonus, &Bonuses::fireResistBonus,
     &Bonuses::electricResistBonus, &Bonuses::coldResistBonus, &Bonuses::poisonResistBonus}};

Shared<Bonuses> UpgradeItemSynergyTypeListData::Find(UpgradeItemSynergyType synergyType) const {
    return FindFirst(upgradeItemSynergyTypeList,
                     [&](const Bonuses& entry) { return entry.synergyType == synergyType; });
}

Shared<Bonuses> UpgradeItemSynergyTypeListData::FindAuthored(UpgradeItemSynergyType synergyType) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    // A null DataManager or list gives an empty result, just as a type without an entry does.
    const auto list = records ? records->UpgradeItemSynergyTypeListData() : nullptr;
    return list ? list->Find(synergyType) : nullptr;
}

Shared<Bonuses> UpgradeItemSynergyTypeListData::FindOfSet(const ItemList& items) {
    // Six is one item for each item type. The early return also keeps items[0] from being read in
    // an empty list. Item types aren't compared here: GetSynergyTypeOfHero passes at most one item
    // of each. No entry may be null.
    if (items.size() < 6) return nullptr;
    const UpgradeItemSynergyType synergyType = items[0]->synergyType;
    for (const Shared<UpgradeItem>& item : items)
        if (item->synergyType != synergyType) return nullptr;
    return FindAuthored(synergyType);
}

static const RecordCheck<UpgradeItemSynergyTypeListData> sets([](const UpgradeItemSynergyTypeListData& data,
                                                                 const RecordProblems& problems) {
    // Goes by type and not by entry, so that a type without any entry is reported too.
    for (int type = 0; type < synergyTypeCount; ++type) {
        const int count = CountOf(data.upgradeItemSynergyTypeList,
                                  [&](const Bonuses& set) { return static_cast<int>(set.synergyType) == type; });
        problems.Unless(count == 1, "upgradeItemSynergyTypeList",
                        fmt::format("must have one entry for {}, not {}",
                                    engine::EnumNames::NameOf(typeid(UpgradeItemSynergyType), type), count));
    }
    for (std::size_t i = 0; i < data.upgradeItemSynergyTypeList.size(); ++i) {
        const float share = data.upgradeItemSynergyTypeList[i]->cashRewardBonusPercent;
        // 12 passes; 12.5 is rounded to 12, differs and is reported.
        problems.Unless(share == std::nearbyint(share),
                        RecordProblems::At("upgradeItemSynergyTypeList", i) + ".cashRewardBonusPercent",
                        "must be whole: the pay rounds it, and the collection's card does not");
    }
});

}  // namespace GVLEngine::Data
