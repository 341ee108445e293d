#include "game/data/items/UpgradeItem.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/items/UpgradeItemMetaListData.h"

namespace GVLEngine::Data {

ENUM(UpgradeItemType, Hygienic, Food, Light_Weapon, Heavy_Weapon, Shield, Relic)
ENUM(UpgradeItemRarity, COMMON, UNCOMMON, RARE, EPIC, LEGENDARY)
ENUM(UpgradeItemSynergyType, Rookie, Survivor, Urban, Artist, Ranger, Gambler, Boss, Military, Firefighter, Pyromaniac,
     Shockwave, Street_Fighter, Biohazard_Chemist, Cool_Guy)

FIELDS(UpgradeItemModifiers, flatHpMod, percentageHpMod, percentageCooldownMod, percentageHitDmgMod,
       percentageBulletDmgMod, percentageFireDmgMod, percentageExplosionDmgMod, percentagePoisonDmgMod,
       percentageColdDmgMod, percentageElectricDmgMod, flatHitDmgMod, flatBulletDmgMod, flatFireDmgMod,
       flatExplosionDmgMod, flatPoisonDmgMod, flatColdDmgMod, flatElectricDmgMod, percentageCritChanceMod,
       percentageCritDmgMod, hitResistMod, bulletResistMod, fireResistMod, explosionResistMod, poisonResistMod,
       electricResistMod, coldResistMod)
FIELDS(UpgradeItemChangeables, ownerHeroName, lvlCurrent, isNew, currentPoints, isMarked)
DERIVED_FIELDS(UpgradeItem, UpgradeItemModifiers, UID, synergyType, itemType, tier, changeables)

const DamageFields<UpgradeItemModifiers> UpgradeItemModifiers::flatDamageMods = {
    {&UpgradeItemModifiers::flatBulletDmgMod, &UpgradeItemModifiers::flatHitDmgMod,
     &UpgradeItemModifiers::flatExplosionDmgMod, &UpgradeItemModifiers::flatFireDmgMod,
     &UpgradeItemModifiers::flatElectricDmgMod, &UpgradeItemModifiers::flatColdDmgMod,
     &UpgradeItemModifiers::flatPoisonDmgMod}};
const DamageFields<UpgradeItemModifiers> UpgradeItemModifiers::percentageDamageMods = {
    {&UpgradeItemModifiers::percentageBulletDmgMod, &UpgradeItemModifiers::percentageHitDmgMod,
     &UpgradeItemModifiers::percentageExplosionDmgMod, &UpgradeItemModifiers::percentageFireDmgMod,
     &UpgradeItemModifiers::percentageElectricDmgMod, &UpgradeItemModifiers::percentageColdDmgMod,
     &UpgradeItemModifiers::percentagePoisonDmgMod}};
const DamageFields<UpgradeItemModifiers> UpgradeItemModifiers::resistMods = {
    {&UpgradeItemModifiers::bulletResistMod, &UpgradeItemModifiers::hitResistMod,
     &UpgradeItemModifiers::explosionResistMod, &UpgradeItemModifiers::fireResistMod,
     &UpgradeItemModifiers::electricResistMod, &UpgradeItemModifiers::coldResistMod,
     &UpgradeItemModifiers::poisonResistMod}};

Shared<UpgradeItemMetaData> UpgradeItem::GetUpgradeItemMetaData() const {
    return FindFirst(Utils::DataManager::SharedInstance->UpgradeItemMetaListData()->upgradeItemMetaDataList,
                     [&](const auto& kind) { return kind.synergyType == synergyType && kind.type == itemType; });
}

}  // namespace GVLEngine::Data
