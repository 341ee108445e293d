/*
 * Shows one prize of a weekly event and hands it out. Init stores the prize type and the event's
 * data, from which Reward picks the kind and amount for the display, for Grant and for Collect
 * alike. A kind that maps to a currency is treated as money, and any other as loot boxes.
 */
#include "game/meta/economy/weekly/PositionRewardRowBehavior.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::Multiplayer {

using Utils::ResourceIconMover;

FIELDS(PositionRewardRowBehavior, prizeTierTxt, rewardValueTxt, rewardIconTr)

std::string PositionRewardRowBehavior::TitleOf(PositionRewardType type) {
    if (type == PositionRewardType::CONSOLATION) return "Partizipation Loot";
    // The number depends on the entrants counted last: with 80 of them the titles are "Top 3
    // Reward" and "Top 10 Reward".
    const int tier = type == PositionRewardType::TOP_100 ? 1 : 2;
    return "Top " + std::to_string(WeeklyChallengeManager::SharedInstance->GetPrizeTier(tier)) + " Reward";
}

void PositionRewardRowBehavior::Init(PositionRewardType type, Shared<Data::WeeklyEventMetaData> metaData,
                                     const std::string& prizeTierStr) {
    // Both fields must be set before Reward is called below, since it reads them.
    positionRewardType = type;
    weeklyEventMetaData = metaData;
    prizeTierTxt->text = prizeTierStr;
    const auto [kind, amount] = Reward();
    rewardValueTxt->text = std::to_string(amount);
    const auto currency = Wallet::CurrencyOf(kind);
    MakeCopy(currency ? Wallet::IconOf(*currency) : ResourceIconMover::SharedInstance->IconOf(Wallet::BoxOf(kind)),
             rewardIconTr);
}

void PositionRewardRowBehavior::Grant() {
    const auto [kind, amount] = Reward();
    if (const auto currency = Wallet::CurrencyOf(kind)) return Wallet::Earn(*currency, amount);
    // For boxes the amount is a count, and each is generated separately, so two boxes of one prize
    // needn't be alike.
    for (int i = 0; i < amount; ++i)
        DataManager::SharedInstance->PlayerData()->AddLootBox(
            Shop::LootBoxGenerator::GeneratePercentageTypeBox(Wallet::BoxOf(kind)));
}

void PositionRewardRowBehavior::Collect() {
    const auto [kind, amount] = Reward();
    // Only the icons are handled here. The prize itself is added by Grant, so calling Collect
    // alone gives the player nothing.
    if (const auto currency = Wallet::CurrencyOf(kind)) return Wallet::Fly(*currency, amount, rewardIconTr);
    ResourceIconMover::SharedInstance->DoCollectBox(Wallet::BoxOf(kind), amount, rewardIconTr);
}

std::pair<Data::WeeklyRewardType, int> PositionRewardRowBehavior::Reward() const {
    const Data::WeeklyEventMetaData& event = *weeklyEventMetaData;
    if (positionRewardType == PositionRewardType::TOP_100) return {event.top100RewardType, event.top100RewardValue};
    if (positionRewardType == PositionRewardType::TOP_200) return {event.top200RewardType, event.top200RewardValue};
    // Whatever is neither of the two top prizes gets the consolation prize.
    return {event.consolationRewardType, event.consolationRewardValue};
}

}  // namespace GVLEngine::Multiplayer
