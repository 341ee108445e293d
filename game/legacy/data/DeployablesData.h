#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}

namespace GVLEngine::Data::Deprecated {

enum class DeployableStatus { LOCKED_FREE, LOCKED_ELITE, WAIT_FOR_UNLOCK, UNLOCKED_NEW, UNLOCKED };

struct Deployable {
    std::string name;  // the kind's key
    std::string description;
    Ref<SupportItemTable> deployableData;
    DeployableStatus status{};
    int lvl = 1;
    Ref<SceneObject> managerThumb, managerSlotIcon, managerDetailsPanel, ingameButton, unlockCard, unlockUILayerPrefab;
    bool isUnlockPopupOpened = false;
    int priceValue = 0;  // diesel, of a LOCKED_ELITE item
    int inBattleBuildCostValue = 0;
    bool isStarReward = false;
    std::string unlockRuleStrLine1 = "This is a Star Reward.";
    bool isMissionReward = false;
    std::string unlocksAtSeason = "Season 1", unlocksAtMission = "Mission 1";
    DESCRIBED
};

// The support items of the earlier game flow. What is looked for is the first one in the list, and may be absent.
struct DeployablesData : Record {
    int unlockedSlotCount = 1;
    bool newSlotHasntSeenBefore = false;
    std::vector<Shared<Deployable>> deployables;

    Shared<Deployable> GetDeployable(Ref<SupportItemTable> deployableData) const;   // by the very table
    Shared<Deployable> GetDeployable2(Ref<SupportItemTable> deployableData) const;  // by its class
    Shared<Deployable> GetDeployableByName(const std::string& name) const;
    Shared<Deployable> GetDeployableNeedPopupFor() const;
    DeployableStatus GetDeployableStatus(Ref<SupportItemTable> deployableData) const;
    int GetNewOrUnseenDeployablesCount() const;
    // Whether the live wallet holds more than some item or upgrade costs.
    bool AreThereAnythingToDo() const;
    DESCRIBED
};

}  // namespace GVLEngine::Data::Deprecated
