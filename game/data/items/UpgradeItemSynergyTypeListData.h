#pragma once
#include "game/data/items/ItemList.h"
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::Data {

// What a full set of one synergy type gives. Negative values count as 0.
struct UpgradeItemSynergyTypeObject {
    UpgradeItemSynergyType synergyType{};
    Ref<Picture> icon;
    std::string itemName;
    float healthBonusFlat = 0, healthBonusPercent = 0;
    float cashRewardBonusFlat = 0, cashRewardBonusPercent = 0;
    float actionPointBonusFlat = 0;
    float allDamageBonusFlat = 0, allDamageBonusPercent = 0;
    float hitDamageBonus = 0, bulletDamageBonus = 0, fireDamageBonus = 0, explosionDamageBonus = 0,
          poisonDamageBonus = 0, electricDamageBonus = 0, coldDamageBonus = 0;
    float allResistBonus = 0;
    float hitResistBonus = 0, bulletResistBonus = 0, fireResistBonus = 0, explosionResistBonus = 0,
          poisonResistBonus = 0, electricResistBonus = 0, coldResistBonus = 0;
    float criticalHitBonus = 0;
    float scoreBonus = 0;  // spirit for one zombie in three, by chance
    float missShotBonus = 0;
    float specialReloadTimeBonus = 0;  // seconds

    static const DamageFields<UpgradeItemSynergyTypeObject> damageBonuses, resistBonuses;
    DESCRIBED
};

struct UpgradeItemSynergyTypeListData : Record {
    std::vector<Shared<UpgradeItemSynergyTypeObject>> upgradeItemSynergyTypeList;

    Shared<UpgradeItemSynergyTypeObject> Find(UpgradeItemSynergyType synergyType) const;  // empty when absent
    // ---- in the game's own list
    static Shared<UpgradeItemSynergyTypeObject> FindAuthored(UpgradeItemSynergyType synergyType);
    // A full set: six items or more, all of one synergy type. Empty for others.
    static Shared<UpgradeItemSynergyTypeObject> FindOfSet(const ItemList& items);
    DESCRIBED
};

}  // namespace GVLEngine::Data
