/*
 * Fills the panel of one support item and carries out its purchase, upgrade, equipping and reset.
 * Init binds the item and draws everything once; after that OnFrame keeps only the equip state and
 * the upgrade hint current, while ShowLock runs again after a purchase. The track of levels comes
 * from the base class, which reaches the item through the small overrides for level, price and
 * rows. Equip and the reset button only begin a step that the manager or the screen layer carries
 * on.
 */
#include "game/meta/heroes/support/DeployableDetailsPanel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/SceneRecords.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/heroes/support/DeployablesManager.h"
#include "game/meta/heroes/support/SupportItemsLayerBehaviour.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::SupportItems {

DERIVED_FIELDS(DeployableDetailsPanel, UpgradeTrack, iconTr, lockedFreeGO, lockedEliteGO, unlockedGO,
               unitAcquisitionTypeText, unlocksAtText, buyCostText, equipBtn, equippedInfoGO, upgradeTutorialPosGO,
               equipTutorialPosGO, tapToUpgradeGO)
OPERATIONS(DeployableDetailsPanel, Buy, Upgrade, Equip, ClickResetDeployableBtn)

namespace {

using namespace Data;

// Joins two methods: OnFrame shows the upgrade hint while this step isn't learned, and Upgrade
// learns it on the first success.
constexpr auto firstUpgrade = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_UPGRADE_FIRST_DEPLOYABLE;

// None when the item is of another kind.
template <class Row>
const LevelTable<Row>* RowsOf(const Deployable& item) {
    // The cast tells the kinds of item apart by the row type of their table. It gives null for a
    // table of other rows and for a null pointer alike, so callers need just one check.
    const auto* table = dynamic_cast<const SupportItemTableOf<Row>*>(item.deployableData.Get());
    return table ? &table->parameters : nullptr;
}

}  // namespace

void DeployableDetailsPanel::OnFrame() {
    // The saved list holds names, not items. Looking the name up each frame means that nobody has
    // to tell the panel when the list changes.
    const bool isEquipped = Contains(Records().SupportItemsData()->saveable.usedSupportItems, item->name);
    equipBtn->SetActive(!isEquipped);
    equippedInfoGO->SetActive(isEquipped);
    // The learned step is tested first, so once it is learned the question to DeployablesData is
    // no longer asked every frame.
    SetActive(tapToUpgradeGO, !Records().GlobalLearningData()->HasLearned(firstUpgrade) &&
                                  Records().DeployablesData()->AreThereAnythingToDo());
}

void DeployableDetailsPanel::Init(Shared<Deployable> shown) {
    // This must come before everything else here, because ShowLock, OnFrame and the overrides read
    // the item without a check. For the same reason the item passed in must not be null.
    item = shown;
    nameText->text = item->name;
    descriptionText->text = item->description;
    MakeCopy(item->managerSlotIcon, iconTr);
    ShowLock();
    SetParameters();
    SetActive(paperFlashGO, true);
    // Sets the equip button and the hint at once, so they don't wait for the next frame.
    OnFrame();
}

// One of the three groups is on at a time. A LOCKED item of type ELITE shows lockedEliteGO, a
// LOCKED one of another type shows lockedFreeGO, and any other status shows unlockedGO.
void DeployableDetailsPanel::ShowLock() {
    const bool isLocked = item->saveable.status == UnitStatus::LOCKED;
    const bool isForSale = item->acquisitionType == AcquisitionType::ELITE;
    const bool isMissionReward = item->acquisitionType == AcquisitionType::MISSION_REWARD;
    unlockedGO->SetActive(!isLocked);
    lockedEliteGO->SetActive(isLocked && isForSale);
    lockedFreeGO->SetActive(isLocked && !isForSale);
    buyCostText->text = std::to_string(item->priceValue);
    // Whatever isn't a mission reward gets the star wording. That includes ELITE items, whose
    // lockedFreeGO stays off.
    unitAcquisitionTypeText->text = isMissionReward ? "Mission Reward" : "Star Reward";
    unlocksAtText->text = isMissionReward ? "Unlocks at:\n" + item->unlocksAtSeason + " / " + item->unlocksAtMission
                                          : "Collect stars to unlock it.";
}

void DeployableDetailsPanel::Buy() {
    // Payment comes first, and a refusal ends the purchase with the item still locked.
    if (!Wallet::Spend(CurrencyType::DIESEL, item->priceValue)) return;
    item->SetStatus(UnitStatus::UNLOCKED);
    // Saving waits for both the payment and the new status; an earlier save could keep the one
    // without the other.
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    // OnFrame doesn't touch the lock groups, so without this call the bought item would still show
    // its price.
    ShowLock();
    Celebrate();
}

void DeployableDetailsPanel::Upgrade() {
    PlayUISound("Click3");
    // The click above sounds even if the upgrade is refused. The second sound and the learned step
    // belong to a success only.
    if (!TryUpgrade()) return;
    PlayUISound("UpgradeDeployable");
    Records().GlobalLearningData()->LearnOnce(firstUpgrade);
}

void DeployableDetailsPanel::Equip() {
    PlayUISound("Click3");
    // No item is placed yet. The slot tapped next asks the manager for the selected thumb's item,
    // which is the one shown here because Select builds this panel from that same thumb.
    DeployablesManager::SharedInstance->SetEquipMode(true);
}

void DeployableDetailsPanel::ClickResetDeployableBtn() {
    // Nothing is reset at this point: the layer opens a window and hands it a callback that runs
    // ResetDeployable.
    SupportItemsLayerBehaviour::SharedInstance->ShowDeployableResetConfirmationWindow();
}

void DeployableDetailsPanel::ResetDeployable() {
    ResetTrack();
    Celebrate();
}

// Caps a saved level that lies beyond the table. With a level count of 10, a saved 12 is read as
// 10 and a saved 7 stays 7; the saved value isn't changed.
int DeployableDetailsPanel::Level() const { return std::min(item->saveable.lvl, TopLevel()); }

int DeployableDetailsPanel::TopLevel() const { return item->deployableData->GetLevelCount(); }

int DeployableDetailsPanel::PriceOfStepFrom(int level) const { return item->deployableData->GetUpgradeCost(level); }

void DeployableDetailsPanel::SetLevel(int level) { item->SetLvl(level); }

// Each block asks for one row type and gets null unless the item's table has it, so the blocks for
// other kinds add nothing. A kind without a block here would show no rows.
void DeployableDetailsPanel::AddRows() {
    if (const auto* rows = RowsOf<BarricadeParameter>(*item)) AddRow("Health", *rows, &BarricadeParameter::hp);
    if (const auto* rows = RowsOf<HealingStationParameter>(*item))
        AddRow("Healing", *rows, &HealingStationParameter::hpCapacity);
    if (const auto* rows = RowsOf<BeartrapParameter>(*item)) {
        AddRow("Range", *rows, &BeartrapParameter::range);
        AddRow("Damage (melee)", *rows, &BeartrapParameter::damage);
    }
    if (const auto* rows = RowsOf<TurretParameter>(*item)) {
        AddRow("Health", *rows, &TurretParameter::hp);
        AddRow("Range", *rows, &TurretParameter::range);
        AddRow("Damage (bullet)", *rows, &TurretParameter::damage);
        AddRow("Overheat (s)", *rows, &TurretParameter::overheatTime);
        AddRow("Cooldown (s)", *rows, &TurretParameter::cooldownTime);
    }
    if (const auto* rows = RowsOf<ExpBarrelParameter>(*item)) {
        AddRow("Health", *rows, &ExpBarrelParameter::hp);
        AddRow("Area of effect", *rows, &ExpBarrelParameter::aoe);
        AddRow("Damage (explosion)", *rows, &ExpBarrelParameter::damageOnMonster);
    }
    if (const auto* rows = RowsOf<ElectricBogeyParameter>(*item)) {
        AddRow("Health", *rows, &ElectricBogeyParameter::hp);
        AddRow("Area of effect", *rows, &ElectricBogeyParameter::range);
        AddRow("Damage (electric)", *rows, &ElectricBogeyParameter::damage);
        AddRow("Recharge time (s)", *rows, &ElectricBogeyParameter::rechargeTime);
    }
    if (const auto* rows = RowsOf<NitrogenTankParameter>(*item)) {
        AddRow("Duration (s)", *rows, &NitrogenTankParameter::lifeTime);
        AddRow("Area of effect", *rows, &NitrogenTankParameter::range);
        AddRow("Impact damage (melee)", *rows, &NitrogenTankParameter::impactDamage);
        AddRow("Periodic damage (cold)", *rows, &NitrogenTankParameter::periodicDamage);
        AddRow("Period cooldown (s)", *rows, &NitrogenTankParameter::periodicShotTime);
    }
    if (const auto* rows = RowsOf<PoisonGrenadeParameter>(*item)) {
        AddRow("Duration (s)", *rows, &PoisonGrenadeParameter::lifeTime);
        AddRow("Area of effect", *rows, &PoisonGrenadeParameter::range);
        AddRow("Impact damage (melee)", *rows, &PoisonGrenadeParameter::impactDamage);
        // The periodic figures of the poison come from the postAttack fields, while the nitrogen
        // tank has periodicDamage and periodicShotTime for the same labels.
        AddRow("Periodic damage (poison)", *rows, &PoisonGrenadeParameter::postAttack);
        AddRow("Period cooldown (s)", *rows, &PoisonGrenadeParameter::postAttackReloadTime);
        AddRow("Period duration (s)", *rows, &PoisonGrenadeParameter::postAttackDuration);
    }
}

}  // namespace GVLEngine::LocationStage::SupportItems
