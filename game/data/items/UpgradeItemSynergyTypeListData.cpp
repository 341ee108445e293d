#include "game/data/items/UpgradeItemSynergyTypeListData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/Find.h"

namespace GVLEngine::Data {

FIELDS(UpgradeItemSynergyTypeObject, synergyType, icon, itemName, healthBonusFlat, healthBonusPercent,
       cashRewardBonusFlat, cashRewardBonusPercent, actionPointBonusFlat, allDamageBonusFlat, allDamageBonusPercent,
       hitDamageBonus, bulletDamageBonus, fireDamageBonus, explosionDamageBonus, poisonDamageBonus, electricDamageBonus,
       coldDamageBonus, allResistBonus, hitResistBonus, bulletResistBonus, fireResistBonus, explosionResistBonus,
       poisonResistBonus, electricResistBonus, coldResistBonus, criticalHitBonus, scoreBonus, missShotBonus,
       specialReloadTimeBonus)
FIELDS(UpgradeItemSynergyTypeListData, upgradeItemSynergyTypeList)

using Bonuses = UpgradeItemSynergyTypeObject;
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

}  // namespace GVLEngine::Data
