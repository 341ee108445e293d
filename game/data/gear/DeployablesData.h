#pragma once
#include "game/data/Common.h"
#include "game/data/UnitStatus.h"

namespace GVLEngine::Data {

enum class DamageType;
struct SupportItemTable;

struct DeployableSaveableMetaData {
    UnitStatus status{};
    int lvl = 1;
    DESCRIBED
};
using DeployableFirestore = DeployableSaveableMetaData;

// A kind of support item, with what the player has of it. Always made with `New`: its changes save this very entry.
struct Deployable : std::enable_shared_from_this<Deployable> {
    std::string UID;
    std::string name;  // the kind's key
    std::string description;
    Ref<SupportItemTable> deployableData;
    DeployableSaveableMetaData saveable;
    Ref<SceneObject> managerThumb, managerSlotIcon, managerDetailsPanel, ingameButton, unlockUILayerPrefab,
        flyingIconPrefab, deckViewPrefab;
    bool isUnlockPopupOpened = false;  // the earlier game flow's
    AcquisitionType acquisitionType{};
    int priceValue = 0;              // diesel
    int inBattleBuildCostValue = 0;  // spirit, before the discount of team morale
    bool isStarReward = false, isMissionReward = false;
    std::string unlockRuleStrLine1 = "This is a Star Reward.";
    std::string unlocksAtSeason = "Season 1", unlocksAtMission = "Mission 1";

    // Saved only when something changes.
    void SetStatus(UnitStatus status) { SetStatusAndLvl(status, saveable.lvl); }
    void SetLvl(int lvl) { SetStatusAndLvl(saveable.status, lvl); }
    void SetStatusAndLvl(UnitStatus status, int lvl);
    DESCRIBED
};

struct DeployablesData : Record {
    std::vector<Shared<Deployable>> deployables;

    Shared<Deployable> GetDeployable(Ref<SupportItemTable> table) const;   // by the very table
    Shared<Deployable> GetDeployable2(Ref<SupportItemTable> table) const;  // by its class: also for a copy in battle
    Shared<Deployable> GetDeployableByName(const std::string& name) const;
    UnitStatus GetDeployableStatus(Ref<SupportItemTable> table) const;
    AcquisitionType GetDeployableAcquisitionType(Ref<SupportItemTable> table) const;
    int GetNewOrUnseenDeployablesCount() const;
    Shared<Deployable> GetDeployableNeedPopupFor() const { return nullptr; }
    bool AreThereDeployableWithDamageType(DamageType damageType) const;
    bool AreThereAnythingToDo() const;
    void Reset(Shared<Deployable> deployable);  // a new UID
    DESCRIBED
};

}  // namespace GVLEngine::Data
