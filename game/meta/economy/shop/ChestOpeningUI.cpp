/*
 * Runs the chest screen from one closed box to the next. ShowChest displays a box, the model's
 * event brings the open button, and OpenChest spends the keys, draws and grants the rewards and
 * saves, all before the showing starts. ShowingRewards then reveals the icons and Claiming flies
 * them off; neither changes what the player owns. Both run under the shared sequence handle, and
 * an active claim button marks rewards still waiting, which is how ClaimThen knows whether to
 * wait, claim or go on.
 */
#include "game/meta/economy/shop/ChestOpeningUI.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/BoxClassTable.h"
#include "game/meta/economy/shop/Chest.h"
#include "game/meta/economy/shop/ChestRewardIcon.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::Shop {

FIELDS(ChestOpeningUI, flashGO, chestGO, chestOpenedLightGO, openBtnGO, claimBtnGO, getABoxNowBtnGO, boxModels,
       newBoxPriceText, openCostTxt, btnKeyIconRef, aluKeyBtnIcon, brassKeyBtnIcon, goldKeyBtnIcon, rewardsTr,
       paffPrefab, upgradeItemRewardIconPrefab, cashRewardIconPrefab, dieselRewardIconPrefab, powerupRewardIconPrefab,
       bgImage, bgEndColor)
OPERATIONS(ChestOpeningUI, OpenChest, Claim, ClaimAndClose, PurchaseABox)

namespace {

using Data::CurrencyType;

constexpr int sureItems = 3;
constexpr float cashChance = 0.32f, dieselChance = 0.03f, powerUpChance = 0.3f;
// Indexed by the value of UpgradeItemRarity, since the chosen index is cast to it; reordering
// either one shifts the odds.
constexpr float extraRarityWeights[] = {0.5f, 0.3f, 0.1f, 0.07f, 0.03f};
constexpr float powerUpWeights[] = {0.27f, 0.2f, 0.15f, 0.12f, 0.1f, 0.08f, 0.05f, 0.03f};  // in the inventory's order
constexpr float secondsForAReward = 0.2f;
constexpr Colour opaque{1, 1, 1, 1};

Data::PlayerData& Player() { return *DataManager::SharedInstance->PlayerData(); }

bool Happens(float chance) { return Random::Share() < chance; }

}  // namespace

void ChestOpeningUI::OnEnable() {
    if (bgImage) bgImage->colour = opaque;  // it may have been closed while icons flew
    ReDraw();
}

// Empties the screen for another box. The list is cleared together with the icons under rewardsTr,
// so that it keeps no reference to a destroyed one; the rewards themselves were granted at the
// draw.
void ChestOpeningUI::ReDraw() {
    rewards.clear();
    rewardsTr->DestroyChildren();
    SetActive(flashGO, true);
    for (const Ref<SceneObject>& part : {chestGO, openBtnGO, claimBtnGO, getABoxNowBtnGO, chestOpenedLightGO})
        SetActive(part, false);
    for (const Ref<Chest>& model : boxModels) model->object->SetActive(false);
}

// Touches neither the models of other classes nor the open button, so ReDraw must clear a previous
// box first.
void ChestOpeningUI::ShowChest(Shared<Data::LootContent> box) {
    lootContent = box;
    currentLootBoxClass = box->lootBoxClass;
    SetActive(chestGO, true);
    SetActive(claimBtnGO, false);
    SetActive(chestOpenedLightGO, false);
    ShowModel(false);
}

void ChestOpeningUI::ShowModel(bool isOpened) {
    for (const Ref<Chest>& model : boxModels)
        if (model->lootBoxClass == currentLootBoxClass) model->Show(isOpened);
}

void ChestOpeningUI::ShowOpenBtn() {
    SetActive(openBtnGO, true);
    MakeCopy(paffPrefab, openBtnGO);
    const BoxClass* box = BoxClassTable::Find(currentLootBoxClass);
    if (!box) return;
    btnKeyIconRef->picture = box->key == CurrencyType::ALU_KEY     ? aluKeyBtnIcon
                             : box->key == CurrencyType::BRASS_KEY ? brassKeyBtnIcon
                                                                   : goldKeyBtnIcon;
    openCostTxt->text = std::to_string(box->keyCount);
}

// ---- opening

void ChestOpeningUI::OpenChest() {
    PlayUISound("Click3");
    const BoxClass* box = BoxClassTable::Find(currentLootBoxClass);
    if (box) {
        // A refused payment ends here, before anything has changed, so the box stays closed and
        // the button can be tapped again.
        if (!Wallet::Spend(box->key, box->keyCount)) return;
        PlayUISound("OpenChest");
        ShowModel(true);
    }
    SetActive(openBtnGO, false);
    SetActive(flashGO, true);
    SetActive(chestOpenedLightGO, true);
    // The box must leave the player's list before a claim ends, because ShowNextBoxOrOffer asks
    // the player for another box of the class and could get this one again.
    std::erase(Player().saveables.lootBoxes, lootContent);
    if (box) DrawRewards(*box);
    // Saving comes after the payment, the removal and the draw, so that no state between them is
    // stored.
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    DataManager::SharedInstance->GlobalLearningData()->LearnOnce(
        Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_OPEN_FIRST_BOX);
    sequence = StartRoutine(ShowingRewards());
}

void ChestOpeningUI::DrawRewards(const BoxClass& box) {
    for (int i = 0; i < sureItems; ++i) DrawItem(box.rarity);
    // The extra item ignores the box's own rarity. A share of 0.85 passes the weights 0.5 and 0.3,
    // leaves 0.05 and falls within the third, so index 2 is chosen.
    if (Happens(box.extraItemChance))
        DrawItem(static_cast<Data::UpgradeItemRarity>(LootBoxGenerator::Choose(extraRarityWeights)));
    if (Happens(cashChance)) DrawAmount(cashRewardIconPrefab, Random::Int(box.cash.from, box.cash.below));
    if (Happens(dieselChance)) DrawAmount(dieselRewardIconPrefab, Random::Int(1, 3));
    if (Happens(powerUpChance)) DrawPowerUp(box);
}

void ChestOpeningUI::DrawItem(Data::UpgradeItemRarity rarity) {
    const Ref<ChestRewardIcon> icon = MakeCopy(upgradeItemRewardIconPrefab, rewardsTr);
    icon->upgradeItem = DataManager::SharedInstance->UpgradeItemsData()->GenerateUpgradeItem(rarity, false);
    Give(icon);
}

void ChestOpeningUI::DrawPowerUp(const BoxClass& box) {
    const auto& inventory = DataManager::SharedInstance->PowerUpInventoryData()->inventory;
    const int index = LootBoxGenerator::Choose(powerUpWeights);
    // There are eight weights. With an inventory of five, an index of 5, 6 or 7 gives no reward
    // instead of reading past the end.
    if (index >= std::ssize(inventory)) return;
    const Ref<ChestRewardIcon> icon = MakeCopy(powerupRewardIconPrefab, rewardsTr);
    icon->powerUpData = inventory[index]->powerUpData;
    icon->volumen = Random::Int(box.powerUps.from, box.powerUps.below);
    Give(icon);
}

void ChestOpeningUI::DrawAmount(Ref<ChestRewardIcon> prefab, int amount) {
    const Ref<ChestRewardIcon> icon = MakeCopy(prefab, rewardsTr);
    icon->volumen = amount;
    Give(icon);
}

// Grants at once and shows later. The item, power-up or amount must already be set on the icon,
// since Grant and Draw read it; the icon stays hidden until ShowingRewards reaches it.
void ChestOpeningUI::Give(Ref<ChestRewardIcon> icon) {
    icon->Grant();
    icon->Draw();
    icon->object->SetActive(false);
    rewards.push_back(icon);
}

Routine ChestOpeningUI::ShowingRewards() {
    for (const Ref<ChestRewardIcon>& icon : rewards) {
        icon->object->SetActive(true);
        MakeCopy(paffPrefab, icon->object);
        PlayUISound("GetStar");
        co_await RealSeconds(secondsForAReward);
    }
    SetActive(claimBtnGO, true);
}

// ---- claiming

void ChestOpeningUI::Claim() {
    PlayUISound("Click3");
    StartRoutine(ClaimThen([] {}));
}

void ChestOpeningUI::ClaimAndClose() {
    StartRoutine(ClaimThen([this] { Get<LocationStage::LocationUILayerControl>()->Close(); }));
}

void ChestOpeningUI::ClaimAndRedraw(Shared<Data::LootContent> box) {
    StartRoutine(ClaimThen([this, box] {
        ReDraw();
        ShowChest(box);
    }));
}

// The claim button is there exactly while shown rewards wait for their claim.
Routine ChestOpeningUI::ClaimThen(std::function<void()> next) {
    // After a showing the button is active, so another pass starts the claim; after the claim it
    // is off and the loop ends. A call made during a claim waits for that one and starts no
    // second. With nothing shown or waiting, next runs without delay.
    while (sequence.IsRunning() || claimBtnGO->IsActiveSelf()) {
        if (!sequence.IsRunning()) sequence = StartRoutine(Claiming());
        co_await sequence;
    }
    next();
}

Routine ChestOpeningUI::Claiming() {
    // Hidden first, as ClaimThen takes an active button for unclaimed rewards and would start
    // another claim.
    SetActive(claimBtnGO, false);
    // Takes the list out of the member, so that a ReDraw between two waits cannot change what the
    // loop runs over.
    for (const Ref<ChestRewardIcon>& icon : std::exchange(rewards, {})) {
        icon->Collect();
        Destroy(Ref<SceneObject>(icon->object));
        PlayUISound("GetStar");
        co_await RealSeconds(secondsForAReward);
    }
    ShowNextBoxOrOffer();
}

// A box the player already has goes before the offer. The price is set only with the offer, and
// PurchaseABox relies on it.
void ChestOpeningUI::ShowNextBoxOrOffer() {
    if (const Shared<Data::LootContent> next = Player().GetALootBox(currentLootBoxClass)) {
        ReDraw();
        ShowChest(next);
    } else if (const BoxClass* box = BoxClassTable::Find(currentLootBoxClass)) {
        SetActive(getABoxNowBtnGO, true);
        price = box->price;
        newBoxPriceText->text = std::to_string(price);
    }
}

// Without keys, unlike the shop's card.
void ChestOpeningUI::PurchaseABox() {
    PlayUISound("Click3");
    if (!Wallet::Spend(CurrencyType::DIESEL, price)) return;
    Player().AddLootBox(LootBoxGenerator::GeneratePercentageTypeBox(currentLootBoxClass));
    ShowNextBoxOrOffer();
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

Routine ChestOpeningUI::LerpOutBgAlpha() { return FadeColour(bgImage, bgEndColor, 1); }

Routine ChestOpeningUI::LerpInBgAlpha() { return FadeColour(bgImage, opaque, 1); }

}  // namespace GVLEngine::Shop
