/*
 * Looks up support items and tells whether the player has something to do with them. The searches
 * return the first match or null, and the status and count methods build on the same list.
 * AreThereAnythingToDo joins each item's state with the live wallet: diesel for elite unlocks,
 * money for upgrades.
 */
#include "game/legacy/data/DeployablesData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/PlayerManager.h"

#include <typeinfo>

namespace GVLEngine::Data::Deprecated {

using enum DeployableStatus;

namespace {

// Compared with Deployable::name, so an item whose name is not spelled exactly like this never
// counts as upgradable.
const std::vector<std::string> upgradableKinds = {"Poison Grenade", "Nitrogen Tank",    "Barricade",      "Beartrap",
                                                  "Turret",         "Explosive Barrel", "Electric Bogey", "Medkit"};

bool CanBeUpgraded(const Deployable& item, int money) {
    if (!Contains(upgradableKinds, item.name) || !item.deployableData) return false;
    // An item at its last level is ruled out before its cost is asked for. The cost must be below
    // the money: at a cost of 100, 100 is not enough and 101 is.
    return item.lvl < item.deployableData->GetLevelCount() && item.deployableData->GetUpgradeCost(item.lvl) < money;
}

}  // namespace

ENUM(DeployableStatus, LOCKED_FREE, LOCKED_ELITE, WAIT_FOR_UNLOCK, UNLOCKED_NEW, UNLOCKED)
FIELDS(Deployable, name, description, deployableData, status, lvl, managerThumb, managerSlotIcon, managerDetailsPanel,
       ingameButton, unlockCard, unlockUILayerPrefab, isUnlockPopupOpened, priceValue, inBattleBuildCostValue,
       isStarReward, unlockRuleStrLine1, isMissionReward, unlocksAtSeason, unlocksAtMission)
FIELDS(DeployablesData, unlockedSlotCount, newSlotHasntSeenBefore, deployables)

Shared<Deployable> DeployablesData::GetDeployable(Ref<SupportItemTable> deployableData) const {
    // Without this, null would match an item that has no table.
    if (!deployableData) return nullptr;
    return FindFirst(deployables, [&](const Deployable& item) { return item.deployableData == deployableData; });
}

Shared<Deployable> DeployablesData::GetDeployable2(Ref<SupportItemTable> deployableData) const {
    const SupportItemTable* wanted = deployableData.Get();
    return FindFirst(deployables, [&](const Deployable& item) {
        const SupportItemTable* own = item.deployableData.Get();
        // Compares the classes of the objects, so another table object of the same class matches
        // too. Both pointers are tested first, since typeid on a dereferenced null pointer throws.
        return own && wanted && typeid(*own) == typeid(*wanted);
    });
}

Shared<Deployable> DeployablesData::GetDeployableByName(const std::string& name) const {
    return FindFirst(deployables, [&](const Deployable& item) { return item.name == name; });
}

Shared<Deployable> DeployablesData::GetDeployableNeedPopupFor() const {
    return FindFirst(deployables, [](const Deployable& item) {
        return item.status == WAIT_FOR_UNLOCK && !item.isUnlockPopupOpened;
    });
}

DeployableStatus DeployablesData::GetDeployableStatus(Ref<SupportItemTable> deployableData) const {
    const Shared<Deployable> item = GetDeployable(deployableData);
    // An absent item cannot be told from a locked free one by this answer.
    return item ? item->status : LOCKED_FREE;
}

int DeployablesData::GetNewOrUnseenDeployablesCount() const {
    return CountOf(deployables, [](const Deployable& item) {
        return item.status == WAIT_FOR_UNLOCK || item.status == UNLOCKED_NEW;
    });
}

bool DeployablesData::AreThereAnythingToDo() const {
    // Without a player manager there is no wallet to compare with.
    if (!PlayerManager::SharedInstance) return false;
    const PlayerSaveableMetaData& wallet = PlayerManager::SharedInstance->playerData->saveables;
    return HasAny(deployables, [&](const Deployable& item) {
        // Items in the remaining states, such as WAIT_FOR_UNLOCK, do not count here.
        if (item.status == LOCKED_ELITE) return item.priceValue < wallet.dieselNum;
        return item.status == UNLOCKED && CanBeUpgraded(item, wallet.moneyNum);
    });
}

}  // namespace GVLEngine::Data::Deprecated
