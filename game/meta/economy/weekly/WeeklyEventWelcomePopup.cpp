/*
 * Signs the player up for the ongoing event and hands out the free tickets. Init has to run before
 * Claim, because Claim uses the event that it stored.
 */
#include "game/meta/economy/weekly/WeeklyEventWelcomePopup.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::LocationStage {

using Multiplayer::WeeklyChallengeManager;
using SaveGame::GameSaveManager;

FIELDS(WeeklyEventWelcomePopup, ticketIconGO, claimBtn)
OPERATIONS(WeeklyEventWelcomePopup, Claim)

void WeeklyEventWelcomePopup::Init() {
    weeklyEventData = WeeklyChallengeManager::SharedInstance->GetOngoingEvent();
    weeklyEventMetaData =
        DataManager::SharedInstance->WeeklyEventOrderData()->GetMetaDataOfWeeklyEvent(weeklyEventData);
}

void WeeklyEventWelcomePopup::Claim() {
    constexpr int freeTickets = 3;
    // The entry is created before the claimed flag below is set on the current player data.
    WeeklyChallengeManager::SharedInstance->CreatePlayerDataForWeeklyEvent(weeklyEventData);
    Wallet::PayOut(Data::CurrencyType::EVENT_TICKET, freeTickets, ticketIconGO);
    DataManager::SharedInstance->CurrentWeeklyEventPlayerData()->isFreeTicketsClaimed = true;
    // The window stays open until the entry is stored, so a second press meanwhile would pay the
    // tickets again.
    claimBtn->interactable = false;
    SaveAndClose();
}

Task<> WeeklyEventWelcomePopup::SaveAndClose() {
    const Ref<SceneObject> window = object;
    // This save is only started. The window waits for the one below, which stores the event entry.
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    co_await TrySave(&GameSaveManager::SaveCurrentWeeklyEventPlayerToFirestore, weeklyEventData);
    Log::Message("Okay!");
    Destroy(window);
}

}  // namespace GVLEngine::LocationStage
