/*
 * Answers questions about the player's support items and changes their status and level. An item
 * is found by its level table, by the class of that table or by its name. The damage type comes
 * from a fixed list keyed by name, while levels and prices come from the item's table. Only
 * SetStatusAndLvl saves, and it saves the single item.
 */
#include "game/data/gear/DeployablesData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/DamageType.h"

#include <typeinfo>

namespace GVLEngine::Data {

namespace {

struct SupportItemKind {
    std::string_view name;
    std::optional<DamageType> damageType;  // that it deals
};
// The names must equal Deployable::name exactly. An item whose name is not here is passed over by
// AreThereDeployableWithDamageType and AreThereAnythingToDo.
constexpr SupportItemKind supportItemKinds[] = {
    {"Barricade", {}},
    {"Beartrap", DamageType::HIT_DAMAGE},
    {"Electric Bogey", DamageType::ELECTRIC_DAMAGE},
    {"Explosive Barrel", DamageType::EXPLOSION_DAMAGE},
    {"Medkit", {}},
    {"Nitrogen Tank", DamageType::COLD_DAMAGE},
    {"Poison Grenade", DamageType::POISON_DAMAGE},
    {"Turret", DamageType::BULLET_DAMAGE},
};

const SupportItemKind* KindOf(const Deployable& item) {
    for (const SupportItemKind& kind : supportItemKinds)
        if (kind.name == item.name) return &kind;
    return nullptr;
}

// UNLOCKED_NEW_UNSEEN does not pass here, though GetNewOrUnseenDeployablesCount counts it.
bool IsPresented(const Deployable& item) {
    return item.saveable.status == UnitStatus::UNLOCKED_NEW || item.saveable.status == UnitStatus::UNLOCKED;
}

}  // namespace

FIELDS(DeployableSaveableMetaData, status, lvl)
FIELDS(Deployable, UID, name, description, deployableData, saveable, managerThumb, managerSlotIcon, managerDetailsPanel,
       ingameButton, unlockUILayerPrefab, flyingIconPrefab, deckViewPrefab, isUnlockPopupOpened, acquisitionType,
       priceValue, inBattleBuildCostValue, isStarReward, isMissionReward, unlockRuleStrLine1, unlocksAtSeason,
       unlocksAtMission)
FIELDS(DeployablesData, deployables)

void Deployable::SetStatusAndLvl(UnitStatus status, int lvl) {
    if (saveable.status == status && saveable.lvl == lvl) return;
    saveable.status = status;
    saveable.lvl = lvl;
    // shared_from_this works only while a shared pointer owns the item.
    TrySave(&SaveManagerLink::SaveDeployableToFirestore, Shared<Deployable>(shared_from_this()));
}

Shared<Deployable> DeployablesData::GetDeployable(Ref<SupportItemTable> table) const {
    // Without the test of `table`, an empty argument could match an item that has no table.
    return FindFirst(deployables, [&](const Deployable& item) { return table && item.deployableData == table; });
}

Shared<Deployable> DeployablesData::GetDeployable2(Ref<SupportItemTable> table) const {
    if (!table) return nullptr;
    const SupportItemTable& wanted = *table;
    return FindFirst(deployables, [&](const Deployable& item) {
        const SupportItemTable* own = item.deployableData.Get();
        // SupportItemTable has virtual methods, so typeid gives the real class, such as
        // TurretData. The pointer is tested first because typeid throws on a dereferenced null
        // pointer of such a type.
        return own && typeid(*own) == typeid(wanted);
    });
}

Shared<Deployable> DeployablesData::GetDeployableByName(const std::string& name) const {
    return FindFirst(deployables, [&](const Deployable& item) { return item.name == name; });
}

UnitStatus DeployablesData::GetDeployableStatus(Ref<SupportItemTable> table) const {
    const Shared<Deployable> item = GetDeployable(table);
    // A table that no item uses counts as LOCKED.
    return item ? item->saveable.status : UnitStatus::LOCKED;
}

AcquisitionType DeployablesData::GetDeployableAcquisitionType(Ref<SupportItemTable> table) const {
    const Shared<Deployable> item = GetDeployable(table);
    return item ? item->acquisitionType : AcquisitionType::STAR_REWARD;
}

int DeployablesData::GetNewOrUnseenDeployablesCount() const {
    return CountOf(deployables, [](const Deployable& item) {
        const UnitStatus status = item.saveable.status;
        return status == UnitStatus::UNLOCKED_NEW_UNSEEN || status == UnitStatus::UNLOCKED_NEW;
    });
}

bool DeployablesData::AreThereDeployableWithDamageType(DamageType damageType) const {
    return HasAny(deployables, [&](const Deployable& item) {
        const SupportItemKind* kind = KindOf(item);
        // An empty damageType equals no value, so Barricade and Medkit do not match whatever is
        // asked.
        return IsPresented(item) && kind && kind->damageType == damageType;
    });
}

bool DeployablesData::AreThereAnythingToDo() const {
    const int money = DataManager::SharedInstance->PlayerData()->saveables.moneyNum;
    return HasAny(deployables, [&](const Deployable& item) {
        // The level is compared with the level count before the price is read, as the last level
        // has no next one. With 3 levels, an item at level 2 can be upgraded for the price in row
        // 2, and one at level 3 cannot. Money equal to the price is enough.
        const int lvl = item.saveable.lvl;
        return IsPresented(item) && KindOf(item) && item.deployableData && lvl < item.deployableData->GetLevelCount() &&
               money >= item.deployableData->GetUpgradeCost(lvl);
    });
}

// Leaves status and level as they are and saves nothing.
void DeployablesData::Reset(Shared<Deployable> deployable) { deployable->UID = Random::NewGuid(); }

}  // namespace GVLEngine::Data
