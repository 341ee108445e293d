/*
 * Presents the finds of a finished expedition and pays them out. Dodge's Arrive calls Draw, which
 * reveals the rows one after another and then the claim button. Claim moves the finds from the
 * stored expedition into toFly, pays and saves them, and only then plays the icons. What is left
 * in toFly is therefore a matter of display, and closing the screen midway costs the player
 * nothing.
 */
#include "game/meta/economy/scavenging/ScavengeRewardingState.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/scavenging/ScavengeLayerBehaviour.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::LocationStage::Scavenge {

FIELDS(ScavengeRewardingState, paffPrefab, aluKeyGO, goldKeyGO, cashGO, dieselGO, aluKeyVolumenTxt, goldKeyVolumenTxt,
       cashVolumenTxt, dieselVolumenTxt, aluKeyTr, goldKeyTr, cashTr, dieselTr, brassKeyGO, rareBoxGO, epicBoxGO,
       legendaryBoxGO, rewardingTxtGO, claimBtnGO)
OPERATIONS(ScavengeRewardingState, Claim)

FIELDS(Dodge, rewardingState)
EVENTS(Dodge, Arrive)

constexpr float secondsForAFind = 0.2f;

void ScavengeRewardingState::OnEnable() {
    // Hides what an earlier return left visible; DoDraw brings back what is needed.
    for (const Ref<SceneObject>& hidden : {aluKeyGO, goldKeyGO, cashGO, dieselGO, brassKeyGO, rareBoxGO, epicBoxGO,
                                           legendaryBoxGO, rewardingTxtGO, claimBtnGO})
        SetActive(hidden, false);
    ScavengeLayerBehaviour::SharedInstance->Flash();
}

// The counters wait for the icons, which no longer come when the screen closes.
void ScavengeRewardingState::OnDisable() {
    // Emptying the list also ends the loop in DoClaim, should it still run. Each remaining find
    // has been paid, so its counter only has to catch up.
    for (const auto& reward : std::exchange(toFly, {})) {
        const auto kind = Wallet::CurrencyOf(reward->type);
        if (const auto panel = kind ? Wallet::PanelOf(*kind) : nullptr) panel->Refresh();
    }
}

void ScavengeRewardingState::Draw() {
    ScavengeLayerBehaviour::SharedInstance->Flash();
    StartRoutine(DoDraw());
}

Routine ScavengeRewardingState::DoDraw() {
    // A copy, so the loop keeps its own list across the waits.
    const auto rewards = Expedition().currentRewards.rewards;
    if (!rewards.empty()) {
        rewardingTxtGO->SetActive(true);
        co_await RealSeconds(secondsForAFind);
    }
    // Three finds take 0.2 seconds for the title and 0.2 each, so the claim button comes after 0.8
    // seconds. Two finds of one type share a row, which then shows the later amount.
    for (const auto& reward : rewards) {
        const Row row = RowOf(*reward);
        row.object->SetActive(true);
        row.amount->text = std::to_string(reward->volumen);
        MakeCopy(paffPrefab, row.place);
        co_await RealSeconds(secondsForAFind);
    }
    // Comes last, so a claim can't start while rows are still being revealed.
    claimBtnGO->SetActive(true);
}

void ScavengeRewardingState::Claim() {
    // Hidden at once, so a second tap can't start another claim.
    claimBtnGO->SetActive(false);
    // From now on the screen no longer begins with the free expedition, even if its coach was never read.
    DataManager::SharedInstance->GlobalLearningData()->LearnOnce(
        Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_TAP_SCAVENGER_MENU);
    StartRoutine(DoClaim());
}

Routine ScavengeRewardingState::DoClaim() {
    // Taken out of the expedition before paying, so the finds can't be paid twice and the save
    // below no longer contains them. It also lets the closing ShowChange leave the EVALUATION
    // state.
    toFly = std::exchange(Expedition().currentRewards.rewards, {});
    // A find whose type has no currency is not paid, though its row is still cleared below.
    for (const auto& reward : toFly)
        if (const auto kind = Wallet::CurrencyOf(reward->type)) Wallet::Earn(*kind, reward->volumen);
    // The balance and the emptied expedition are saved separately, both before the first wait, so
    // closing the screen during the flight can't prevent either.
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&Data::SaveManagerLink::SaveScavengeDataToFirestore);

    while (!toFly.empty()) {
        const Shared<Data::ScavengerCurrentReward> reward = toFly.front();
        // Removed before it flies, so OnDisable refreshes only the counters of finds whose icons
        // have not set out. The local pointer keeps the find alive.
        toFly.erase(toFly.begin());
        const Row row = RowOf(*reward);
        row.object->SetActive(false);
        if (const auto kind = Wallet::CurrencyOf(reward->type)) Wallet::Fly(*kind, reward->volumen, row.place);
        co_await RealSeconds(secondsForAFind);
    }
    ScavengeLayerBehaviour::SharedInstance->ShowChange();
}

// Pairs a find with its row, its amount text and the place its effects start from.
ScavengeRewardingState::Row ScavengeRewardingState::RowOf(const Data::ScavengerCurrentReward& reward) const {
    switch (reward.type) {
        case Data::ScavengerCurrentRewardType::GOLD_KEY: return {goldKeyGO, goldKeyVolumenTxt, goldKeyTr};
        case Data::ScavengerCurrentRewardType::CASH: return {cashGO, cashVolumenTxt, cashTr};
        case Data::ScavengerCurrentRewardType::DIESEL: return {dieselGO, dieselVolumenTxt, dieselTr};
        // Serves aluminium keys and also any type without a case above.
        default: return {aluKeyGO, aluKeyVolumenTxt, aluKeyTr};
    }
}

}  // namespace GVLEngine::LocationStage::Scavenge
