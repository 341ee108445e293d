#pragma once
#include "game/Common.h"
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Data {
enum class UpgradeItemRarity;
struct PowerUpData;
}  // namespace GVLEngine::Data

namespace GVLEngine::Shop {

struct BoxClass;
class Chest;
class ChestRewardIcon;

// The chest screen. It opens one box for its keys, and its rewards are the player's at once. They are shown one by one,
// and fly to their places when they are claimed; then comes the next box of the class, or the offer of a new one.
// Whatever would claim waits for the showing or claim under way.
class ChestOpeningUI : public Component {
public:
    Ref<SceneObject> flashGO, chestGO, chestOpenedLightGO, openBtnGO, claimBtnGO, getABoxNowBtnGO;
    std::vector<Ref<Chest>> boxModels;
    Ref<Text> newBoxPriceText, openCostTxt;
    Ref<Image> btnKeyIconRef;
    Ref<Picture> aluKeyBtnIcon, brassKeyBtnIcon, goldKeyBtnIcon;
    Ref<SceneObject> rewardsTr, paffPrefab;
    Ref<ChestRewardIcon> upgradeItemRewardIconPrefab, cashRewardIconPrefab, dieselRewardIconPrefab,
        powerupRewardIconPrefab;
    Ref<Image> bgImage;
    Colour bgEndColor;

    Shared<Data::LootContent> lootContent;
    Data::LOOTBOX_CLASS currentLootBoxClass{};
    int price = 0;  // of a new box, in diesel
    std::vector<Ref<ChestRewardIcon>> rewards;

    void OnEnable() override;

    void ShowChest(Shared<Data::LootContent> box);
    void ClaimAndRedraw(Shared<Data::LootContent> box);
    void ShowOpenBtn();
    Routine LerpOutBgAlpha();
    Routine LerpInBgAlpha();

    // ---- the buttons
    void OpenChest();
    void Claim();
    void ClaimAndClose();
    void PurchaseABox();
    DESCRIBED

private:
    void ReDraw();
    void ShowModel(bool isOpened);
    void DrawRewards(const BoxClass& box);
    void DrawItem(Data::UpgradeItemRarity rarity);
    void DrawPowerUp(const BoxClass& box);
    void DrawAmount(Ref<ChestRewardIcon> prefab, int amount);
    void Give(Ref<ChestRewardIcon> icon);
    Routine ShowingRewards();
    Routine ClaimThen(std::function<void()> next);
    Routine Claiming();
    void ShowNextBoxOrOffer();

    engine::RoutineHandle sequence;  // the showing or the claim
};

}  // namespace GVLEngine::Shop
