/*
 * Draws one reward of the star ladder and hands it out on a tap. Init stores the reward with its
 * status, draws icon and amount, and then sets either the collected signs or the fill, with the
 * marker. TryCollectReward accepts only the reward that the records give as next claimable; it
 * grants, marks and saves in that order and then refreshes the ladder and the panel. Grant and
 * SaveGrant both branch on the reward's type, so a new kind has to be considered in both.
 */
#include "game/meta/rewards/StarRewardIntervalBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/map/UnlockableFeatureBtnBehaviour.h"
#include "game/meta/rewards/StarRewardUIPanel.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage {

FIELDS(StarRewardIntervalBehaviour, isCurrent, rectTr, starRequriementText, amountTxt, currentStateGO,
       currentStarValueText, rewardIconTr, rewardLargeIconTr, collectedBtn, rayLightGO, claimedGO, tutorialPos,
       warningTextTr, warningTextPrefab)
OPERATIONS(StarRewardIntervalBehaviour, TryCollectReward)

namespace {

using Data::LOOTBOX_CLASS;
using Data::UnitStatus;
using Data::WorldData;
using SaveGame::GameSaveManager;
using enum Data::StarRewardType;

constexpr float roadLength = 500, roadHeight = -150;  // where the marker stands
constexpr int mostSlots = 3;                          // for support items

Events::LocationUIManager& Shell() { return *Events::LocationUIManager::SharedInstance; }

// True for currencies and loot boxes. The answer decides both where the icon is drawn and whether
// the player data is saved after a grant.
bool GoesToPlayerRecord(Data::StarRewardType type) {
    return Wallet::CurrencyOf(type) || Wallet::BoxOf(type) != LOOTBOX_CLASS::NONE;
}

void ShowButtonsByStars() {
    const int stars = Records().PlayerData()->GetStars();
    // Empty entries, and buttons without a star requirement, keep the state they have.
    for (const Ref<Button>& button : Shell().uiButtons)
        if (const auto feature = button ? button->Get<UnlockableFeatureBtnBehaviour>() : nullptr)
            if (feature->hasStarRequirement) button->object->SetActive(stars >= feature->starRequirement);
}

}  // namespace

void StarRewardIntervalBehaviour::Init(Shared<Data::StarReward> reward, StarRewardIntervalStatus newStatus) {
    starReward = reward;
    status = newStatus;
    starRequriementText->text = std::to_string(reward->starRequirement);
    Destroy(warningTextGO);
    DrawReward();

    const int total = Records().PlayerData()->GetStars();
    // A rung with status NEXT passes both branches, so its signs, fill and marker stay as the
    // template has them.
    if (status == StarRewardIntervalStatus::COMPLETED) {
        SetActive(collectedBtn, !reward->saveables.isCollected);
        SetActive(rayLightGO, !reward->saveables.isCollected);
        SetActive(claimedGO, reward->saveables.isCollected);
        // A completed rung shows the marker only when the stars match its requirement exactly;
        // with more stars the marker belongs further along the road.
        SetActive(currentStateGO, total == reward->starRequirement);
        ShowMarker(1, total);
    } else if (status == StarRewardIntervalStatus::CURRENT && isCurrent) {
        // Both ends of the interval count, hence the + 1. From 11 to 20 with 15 stars the fill is
        // (15 - 11 + 1) / (20 - 11 + 1) = 0.5. At the start it is already 0.1, and an interval of
        // a single star does not divide by zero.
        const float fill = static_cast<float>(total - reward->starIntervalStart + 1) /
                           static_cast<float>(reward->starRequirement - reward->starIntervalStart + 1);
        rectTr->SetLocalScale({fill, 1, 1});
        ShowMarker(fill, total);
    }
}

void StarRewardIntervalBehaviour::DrawReward() {
    const Data::StarReward& reward = *starReward;
    // Without a small icon, or for FUNCTION_PVP, nothing is drawn and the amount text stays as
    // authored, even if a large icon exists.
    if (!reward.rewardIconPrefab || reward.type == FUNCTION_PVP) return;
    if (GoesToPlayerRecord(reward.type))
        return DrawIntervalReward(reward.rewardIconPrefab, reward.amount, rewardIconTr);
    // The other kinds use the large icon and its parent. Only POWER_UP shows a number; the 0
    // passed for the rest empties the text.
    DrawIntervalReward(reward.rewardIconLargePrefab, reward.type == POWER_UP ? reward.amount : 0, rewardLargeIconTr);
}

void StarRewardIntervalBehaviour::DrawIntervalReward(Ref<SceneObject> icon, int amount, Ref<SceneObject> parent) {
    if (icon) rewardIconGO = MakeCopy(icon, parent);
    amountTxt->text = amount > 0 ? std::to_string(amount) : "";
}

void StarRewardIntervalBehaviour::ShowMarker(float fill, int stars) {
    // The road is centred on x = 0: a fill of 0 gives -250, 0.5 gives 0 and 1 gives 250.
    currentStateGO->SetLocalPosition({(fill - 0.5f) * roadLength, roadHeight, 1});
    currentStarValueText->text = std::to_string(stars);
}

void StarRewardIntervalBehaviour::TryCollectReward() {
    PlayUISound("Click3");
    // Runs before the check below, so even a refused tap brings the menu buttons in line with the
    // stars.
    ShowButtonsByStars();
    // With nothing left to claim the result is null, which differs from starReward too, so a tap
    // on a collected rung also ends in the warning.
    if (starReward != Records().StarRewardData()->GetNextClaimable()) {
        Destroy(warningTextGO);
        warningTextGO = MakeCopy(warningTextPrefab, warningTextTr);
        return;
    }
    Shell().HideTutorialCover();
    // A kind that gives nothing stops here, neither marked as collected nor saved.
    if (!Grant()) return;
    // Must be set before SaveGrant, which stores the ladder, and before the two refreshes, which
    // draw from this flag.
    starReward->saveables.isCollected = true;
    SaveGrant();
    GetInParents<StarRewardsGUIBehaviour>()->RefreshView();
    StarRewardUIPanel::SharedInstance->RefreshPanel();
}

// False for the kinds that give nothing.
bool StarRewardIntervalBehaviour::Grant() {
    const Data::StarReward& reward = *starReward;
    Utils::ResourceIconMover& flights = *Utils::ResourceIconMover::SharedInstance;
    if (const std::optional<Data::CurrencyType> currency = Wallet::CurrencyOf(reward.type)) {
        Wallet::PayOut(*currency, reward.amount, rewardIconTr);
    } else if (const LOOTBOX_CLASS box = Wallet::BoxOf(reward.type); box != LOOTBOX_CLASS::NONE) {
        // Each box is generated on its own, while the flight below shows the whole amount at once.
        for (int i = 0; i < reward.amount; ++i)
            Records().PlayerData()->AddLootBox(Shop::LootBoxGenerator::GeneratePercentageTypeBox(box));
        flights.DoCollectBox(box, reward.amount, rewardIconTr);
    } else if (reward.type == HERO) {
        WorldData::ShowUnlockWindow(
            Records().SurvivorsData()->GetSurvivorByHeroData(reward.heroData)->unlockUILayerPrefab);
        Records().SurvivorsData()->SetSurvivorStatusByHeroData(reward.heroData, UnitStatus::UNLOCKED_NEW);
    } else if (reward.type == SUPPORT_ITEM) {
        const Shared<Data::Deployable> item = Records().DeployablesData()->GetDeployableByName(reward.supportItemName);
        WorldData::ShowUnlockWindow(item->unlockUILayerPrefab);
        item->SetStatus(UnitStatus::UNLOCKED_NEW);
        // The item is marked as unlocked in either case. With fewer than three slots unlocked it
        // also goes through the call that adds it as a new free deployable.
        if (Records().PlayerData()->saveables.unlockedSupportItemSlotCount < mostSlots)
            Records().SupportItemsData()->UnlockAndAddNewFreeDeployable(item->deployableData);
    } else if (reward.type == ADVENTURE) {
        WorldData::ShowUnlockWindow(reward.adventureData->unlockUILayerPrefab);
    } else if (reward.type == FUNCTION_WEEKLY_EVENTS) {
        flights.DoCollectWeeklyEventFeature(rewardIconTr);
    } else if (reward.type == FUNCTION_SCAVENGER) {
        flights.DoCollectScavengerFeature(rewardIconTr);
    } else {
        return false;
    }
    return true;
}

// A hero has saved itself. The ladder comes last, so that no rung is ever stored as collected without its reward.
void StarRewardIntervalBehaviour::SaveGrant() {
    // At most one of these three saves applies. Heroes and the two function kinds go straight to
    // the ladder.
    if (GoesToPlayerRecord(starReward->type)) TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    if (starReward->type == SUPPORT_ITEM) TrySave(&GameSaveManager::SaveSupportItemDataToFirestore);
    if (starReward->type == ADVENTURE)
        TrySave(&GameSaveManager::SaveAdventureDataToFirestore, starReward->adventureData);
    TrySave(&GameSaveManager::SaveStarRewardDataToFirestore);
}

}  // namespace GVLEngine::LocationStage
