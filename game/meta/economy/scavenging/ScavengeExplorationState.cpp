/*
 * Runs the view of an expedition under way. Every frame it works out the time left from the stored
 * start, and from that the price of ending early. When the time is up or the price is paid,
 * EndExpedition creates the finds and has the screen choose its state anew.
 */
#include "game/meta/economy/scavenging/ScavengeExplorationState.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/TipData.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/scavenging/ScavengeLayerBehaviour.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/ui/DialogueSpeechBubble.h"

#include <cmath>

namespace GVLEngine::LocationStage::Scavenge {

DERIVED_FIELDS(ScavengeExplorationState, RewardChances, hourGO, minuteGO, secondGO, hourTxt, minuteTxt, secondTxt,
               carGO, speedUpBtnGO, speedUpPriceTxt, dialogue)
OPERATIONS(ScavengeExplorationState, SpeedUp)

void ScavengeExplorationState::OnEnable() {
    currentExplorationOption = FindExploration(Expedition().currentExplorationID);
    ShowChances(currentExplorationOption);
    // An expedition that is already over is left for OnFrame to end, so the states are not
    // switched while this one is still being enabled.
    if (RefreshTimer()) RefreshSpeedUp();
    ShowScavengerSentence();
}

void ScavengeExplorationState::OnFrame() {
    if (engine::Pointer::WentDown()) ShowScavengerSentence();
    if (RefreshTimer()) RefreshSpeedUp();
    else EndExpedition();
}

// Works from the stored start instead of counting down, so time spent with the screen closed
// counts too. It also returns false when the expedition is no longer on offer or has no end date,
// and OnFrame then ends it.
bool ScavengeExplorationState::RefreshTimer() {
    if (!currentExplorationOption) return false;
    targetDateTime = Expedition().EndOf(*currentExplorationOption);
    if (!targetDateTime) return false;
    remainingTime = targetDateTime.SecondsSince(Time::UtcNow());
    if (remainingTime <= 0) return false;
    // Fractions of a second are dropped: 3725.8 seconds show as 01, 02 and 05.
    const int seconds = static_cast<int>(remainingTime), hours = seconds / 3600;
    hourGO->SetActive(hours > 0);
    hourTxt->text = fmt::format("{:02}", hours);
    minuteTxt->text = fmt::format("{:02}", seconds / 60 % 60);
    secondTxt->text = fmt::format("{:02}", seconds % 60);
    return true;
}

// Needs a successful RefreshTimer just before, which guarantees the option and a positive
// remainingTime.
void ScavengeExplorationState::RefreshSpeedUp() {
    const Data::ExplorationOption& option = *currentExplorationOption;
    speedUpBtnGO->SetActive(option.explorationID != tutorialExploration);
    const float shareLeft = static_cast<float>(remainingTime / 60) / option.durationInMinute;
    // The price shrinks with the time left and is rounded up: 1800 seconds left of 60 minutes is a
    // share of 0.5, so a full price of 25 becomes 13. Rounding up keeps a started unit from being
    // free.
    currentSpeedUpPrice = static_cast<int>(std::ceil(shareLeft * static_cast<float>(option.speedUpPrice)));
    speedUpPriceTxt->text = std::to_string(currentSpeedUpPrice);
}

void ScavengeExplorationState::SpeedUp() {
    // Charges the price last shown. If it can't be paid, the expedition runs on.
    if (!Wallet::Spend(Data::CurrencyType::DIESEL, currentSpeedUpPrice)) return;
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    EndExpedition();
}

// A stored expedition that is no longer on offer ends without finds.
void ScavengeExplorationState::EndExpedition() {
    // This must leave finds or clear the current exploration. Otherwise ShowChange would choose
    // EXECUTION again, and the next frame would end the expedition once more.
    DataManager::SharedInstance->ScavengerData()->CreateReward(
        currentExplorationOption ? currentExplorationOption : New<Data::ExplorationOption>());
    ScavengeLayerBehaviour::SharedInstance->ShowChange();
}

void ScavengeExplorationState::ShowScavengerSentence() {
    // A tap during typing only completes the sentence; the next tap brings a new one.
    if (dialogue->TryForceFinishTypeing()) return;
    const std::vector<std::string>& sentences = DataManager::SharedInstance->ScavengerSentencesData()->tipList;
    const int count = static_cast<int>(sentences.size());
    if (count == 0) return;
    // Draws again until the sentence differs from the last. With a single sentence that would
    // never end, hence the test of count.
    do randomSentenceID = Random::Int(0, count);
    while (count > 1 && randomSentenceID == lastSentenceID);
    dialogue->SetSpeechBubble(sentences[randomSentenceID], carGO);
    lastSentenceID = randomSentenceID;
}

}  // namespace GVLEngine::LocationStage::Scavenge
