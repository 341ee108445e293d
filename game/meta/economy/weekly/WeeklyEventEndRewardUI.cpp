/*
 * Shows where the player finished in an ended weekly event and pays the prizes for that place.
 * Init reads the final standings, finds the player in them and switches on the blocks of the
 * prizes won. From then on the active state of a block records what is owed: PayAndClose grants
 * and animates just the active ones. The claim button stays locked until ShowPrizes has chosen the
 * blocks and filled their rows, so a claim can't come before there is something to pay.
 */
#include "game/meta/economy/weekly/WeeklyEventEndRewardUI.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/meta/economy/weekly/WaitingIndicator.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/economy/weekly/WeeklyEventUserRow.h"
#include "game/save/GameSaveManager.h"
#include "services/documents/DocumentStore.h"

namespace GVLEngine::Multiplayer {

using SaveGame::GameSaveManager;

FIELDS(WeeklyEventEndRewardUI, weeklyEventUserRow, top100GO, top100Behaviour, top200GO, top200Behaviour,
       participationGO, participationBehaviour, claimBtn)
OPERATIONS(WeeklyEventEndRewardUI, Claim)

Task<> WeeklyEventEndRewardUI::Init(Entry entry) {
    weeklyEventPlayerData = entry;
    weeklyEventMetaData =
        DataManager::SharedInstance->WeeklyEventOrderData()->GetMetaDataOfWeeklyEventPlayer(entry.Get());
    claimBtn->interactable = false;
    for (const Prize& prize : Prizes()) prize.block->SetActive(false);
    // The metadata is tested first, so nothing is read for an entry whose prize rows could not be
    // filled anyway.
    if (!weeklyEventMetaData || !co_await ReadStandings()) {
        Destroy(Ref<SceneObject>(object));
        co_return;
    }
    const int position = FindPosition();
    Log::Message("playerPosition: " + std::to_string(position));
    weeklyEventUserRow->Init(position < 0 ? "..." : std::to_string(position), *entry);
    ShowPrizes(position);
    claimBtn->interactable = true;
}

void WeeklyEventEndRewardUI::Claim() {
    // PayAndClose isn't awaited and pauses between rows, so the button is locked first; a second
    // press during the animation would grant the prizes again.
    claimBtn->interactable = false;
    PayAndClose();
}

std::array<WeeklyEventEndRewardUI::Prize, 3> WeeklyEventEndRewardUI::Prizes() const {
    return {{{PositionRewardType::TOP_100, top100GO, top100Behaviour},
             {PositionRewardType::TOP_200, top200GO, top200Behaviour},
             {PositionRewardType::CONSOLATION, participationGO, participationBehaviour}}};
}

Task<bool> WeeklyEventEndRewardUI::ReadStandings() {
    const LocationStage::WaitingIndicator waiting;
    const Ref<WeeklyChallengeManager> weekly = WeeklyChallengeManager::SharedInstance;
    top200PlayerList = New<std::vector<Entry>>();
    try {
        co_await weekly->TryGetHowManyPlayersWasInTheLastEvent(weeklyEventPlayerData);
        co_await weekly->TryGetBestTwoHundredPlayer(weeklyEventPlayerData, top200PlayerList);
    } catch (const services::DocumentError& error) {
        Log::Error(error.what());
        co_return false;
    }
    co_return true;
}

int WeeklyEventEndRewardUI::FindPosition() const {
    // The place is the index plus one: a match at index 41 gives position 42.
    for (int i = 0; i < std::ssize(*top200PlayerList); ++i)
        if ((*top200PlayerList)[i]->userId == weeklyEventPlayerData->userId) return i + 1;
    return -1;
}

void WeeklyEventEndRewardUI::ShowPrizes(int position) {
    // The test for a positive position keeps the -1 of an unlisted player from passing as a top
    // place. If the tiers end at 10 and 20, position 8 gets all three blocks, position 15 gets the
    // second and the consolation, and -1 gets the consolation alone.
    const auto isWithin = [&](int tier) {
        return position > 0 && position <= WeeklyChallengeManager::SharedInstance->GetPrizeTier(tier);
    };
    top100GO->SetActive(isWithin(1));
    top200GO->SetActive(isWithin(2));
    participationGO->SetActive(true);
    for (const Prize& prize : Prizes())
        if (prize.block->IsActiveSelf())
            prize.row->Init(prize.type, weeklyEventMetaData, PositionRewardRowBehavior::TitleOf(prize.type));
}

Task<> WeeklyEventEndRewardUI::PayAndClose() {
    // Kept in locals because, once the first wait below is reached, the rest no longer touches the
    // component's members.
    const Ref<SceneObject> window = object;
    const Entry entry = weeklyEventPlayerData;  // the save only refers to it
    // The grants, the claim flag and both save calls come before the first wait, so they don't
    // depend on the window staying open.
    for (const Prize& prize : Prizes())
        if (prize.block->IsActiveSelf()) prize.row->Grant();
    entry->isEventRewardClaimed = true;
    std::erase(WeeklyChallengeManager::SharedInstance->outdatedWeeklyEventPlayerDataWithPendingReward, entry);
    // A later save of the own entry must not undo the claim.
    const Ref<Data::WeeklyEventPlayerData> own = DataManager::SharedInstance->CurrentWeeklyEventPlayerData();
    if (own->weeklyEventUID == entry->weeklyEventUID) own->isEventRewardClaimed = true;
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    const Task<bool> saving = TrySave(&GameSaveManager::SaveWeeklyEventPlayerToFirestore, entry.Get());
    for (const Prize& prize : Prizes()) {
        // Time passes between the rows, so a block may be gone by its turn; hence the null test
        // before the active one.
        if (!prize.block || !prize.block->IsActiveSelf()) continue;
        prize.row->Collect();
        co_await RealSeconds(0.2);
    }
    // The save of the entry runs alongside the animation, and the window stays until both are
    // over.
    co_await saving;
    Destroy(window);
}

}  // namespace GVLEngine::Multiplayer
