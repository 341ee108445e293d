/*
 * Describes the deployables' fields and answers questions about the list, mostly starting from a
 * support item's table. The status and acquisition lookups go through GetDeployable, so they share
 * its idea of a match and turn "not found" into a fixed default.
 */
#include "game/data/DeployablesData.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/SupportItemTable.h"

#include <typeinfo>

namespace GVLEngine::Data {

// These sit under the field saveable, where the check in RecordCheck.cpp expects an authored lvl
// of 1. Renaming either field would take it out of that check.
FIELDS(DeployableSaveableMetaData, status, lvl)
FIELDS(Deployable, UID, name, description, deployableData, saveable, managerThumb, managerSlotIcon, managerDetailsPanel,
       ingameButton, unlockUILayerPrefab, flyingIconPrefab, deckViewPrefab, isUnlockPopupOpened, acquisitionType,
       priceValue, inBattleBuildCostValue, isStarReward, isMissionReward, unlockRuleStrLine1, unlocksAtSeason,
       unlocksAtMission)
FIELDS(DeployablesData, deployables)

Shared<Deployable> DeployablesData::GetDeployable(Ref<SupportItemTable> table) const {
    // The test of table keeps an empty one from matching an entry whose own deployableData is
    // empty.
    return FindFirst(deployables, [&](const Deployable& item) { return table && item.deployableData == table; });
}

// Matches by the table's class and not by identity, so another table object of the same class
// finds the entry too. With several of one class, the first in the list wins.
Shared<Deployable> DeployablesData::GetDeployable2(Ref<SupportItemTable> table) const {
    if (!table) return nullptr;
    const SupportItemTable& wanted = *table;
    return FindFirst(deployables, [&](const Deployable& item) {
        const SupportItemTable* own = item.deployableData.Get();
        return own && typeid(*own) == typeid(wanted);
    });
}

Shared<Deployable> DeployablesData::GetDeployableByName(const std::string& name) const {
    return FindFirst(deployables, [&](const Deployable& item) { return item.name == name; });
}

// A table that no entry uses counts as LOCKED.
UnitStatus DeployablesData::GetDeployableStatus(Ref<SupportItemTable> table) const {
    const Shared<Deployable> item = GetDeployable(table);
    return item ? item->saveable.status : UnitStatus::LOCKED;
}

// STAR_REWARD is also the answer for an unlisted table, so it does not prove that the entry
// exists.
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

// Replaces only the UID; status, level and the rest stay. The deployable must not be empty.
void DeployablesData::Reset(Shared<Deployable> deployable) { deployable->UID = engine::Random::NewGuid(); }

}  // namespace GVLEngine::Data
