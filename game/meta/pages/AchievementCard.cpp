/*
 * Fills an achievement's card in the list and pays out its reward. Init draws the progress, the
 * reward and the claimed sign, and Claim pays, marks the achievement as claimed and saves. Both
 * end in ShowRewardAndButton, which derives what is visible from the achievement's saved state and
 * reward type.
 */
#include "game/meta/pages/AchievementCard.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::LocationStage::Achievements {

DERIVED_FIELDS(AchievementCard, AchievementsStage::AchievementCardInGame, moneyRewardPanel, gasolineRewardPanel,
               moneyRewardValue, gasolineRewardValue, claimButtonGO, completeSignGO, completeSignAnimationGO,
               progressBarGO, barGO, progressText)
OPERATIONS(AchievementCard, Claim)

using Data::MissionRewardType;

void AchievementCard::Init(Shared<Data::Achievement> shown) {
    // Has to come first, because the base stores the achievement that ShowRewardAndButton reads.
    AchievementCardInGame::Init(shown);
    const int pieces = shown->saveables.pieces;
    progressBarGO->SetActive(shown->maxPieces > 1);
    if (shown->maxPieces > 1) {
        // With 3 of 4 pieces the bar is scaled to 0.75; without the casts the integer division
        // would give 0. The check above also keeps a maximum of zero out of the division.
        barGO->SetLocalScale({static_cast<float>(pieces) / static_cast<float>(shown->maxPieces), 1, 1});
        progressText->text = std::to_string(pieces) + "/" + std::to_string(shown->maxPieces);
    }
    // Both texts get the value, as ShowRewardAndButton shows at most one of the two panels.
    moneyRewardValue->text = gasolineRewardValue->text = std::to_string(shown->rewardValue);
    completeSignGO->SetActive(shown->saveables.isClaimed);
    ShowRewardAndButton();
}

void AchievementCard::Claim() {
    PlayUISound("TakeUpReward");
    CameraShake::ShakeCanvas(0.1f, 5);
    if (achievement->rewardType == MissionRewardType::DIESEL)
        Wallet::PayOut(Data::CurrencyType::DIESEL, achievement->rewardValue, gasolineRewardPanel);
    if (achievement->rewardType == MissionRewardType::CASH)
        Wallet::PayOut(Data::CurrencyType::CASH, achievement->rewardValue, moneyRewardPanel);
    // Must be set before the saves and the redraw below: the redraw hides the claim button by this
    // flag, so the reward can't be claimed again.
    achievement->saveables.isClaimed = true;
    TrySave(&Data::SaveManagerLink::SaveAchievementToFirestore, achievement);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    ShowRewardAndButton();
    completeSignAnimationGO->SetActive(true);
}

void AchievementCard::ShowRewardAndButton() {
    const bool isOpen = !achievement->saveables.isClaimed;
    moneyRewardPanel->SetActive(isOpen && achievement->rewardType == MissionRewardType::CASH);
    gasolineRewardPanel->SetActive(isOpen && achievement->rewardType == MissionRewardType::DIESEL);
    claimButtonGO->SetActive(isOpen && achievement->saveables.isCompleted);
}

}  // namespace GVLEngine::LocationStage::Achievements
