/*
 * Reads the weekly events and their entrants from the document store, keeps the results for the
 * screens, and opens the event windows. TrySncyronizeFromFirestore leads the way: unclaimed prizes
 * of ended events first, then the running events, then either the player's own entry or the next
 * event to come. The reads do nothing until the save manager's user data is ready. Before own
 * entries are read, waiting saves must be stored, so that older data doesn't replace newer
 * progress. The player's current entry lives in the save manager's record, which is filled here in
 * place.
 */
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/SceneRecords.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/economy/weekly/WeeklyEventEndRewardUI.h"
#include "game/meta/economy/weekly/WeeklyEventWelcomePopup.h"
#include "game/meta/missions/WindowManager.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "game/save/documents/DocumentWrite.h"
#include "game/save/documents/StoredRecord.h"

#include <climits>

namespace GVLEngine::Multiplayer {

FIELDS(WeeklyChallengeManager, welcomePopupPrefab, eventRewardPopupPrefab, updatePleasePopupPrefab)

Ref<WeeklyChallengeManager> WeeklyChallengeManager::SharedInstance;

namespace {

using namespace Data;
using LocationStage::WindowManager;
using SaveGame::GameSaveManager;
using services::Comparison;
using services::Document;
using services::DocumentStore;
using Entry = WeeklyChallengeManager::Entry;

// As long as the largest prize tier in the table below, so its last winning place still fits on
// the board.
constexpr int leaderboardLength = 200;

struct PrizeTiers {
    int mostEntrants, first, second;
};
// Ordered by rising mostEntrants, which the search in GetPrizeTier relies on. The last row takes
// any larger number, so a row is always found.
constexpr PrizeTiers prizeTiers[] = {{50, 1, 3},     {100, 3, 10},     {250, 10, 20},
                                     {1000, 25, 50}, {10000, 50, 100}, {INT_MAX, 100, 200}};

bool IsReady() {
    return GameSaveManager::SharedInstance && GameSaveManager::SharedInstance->IsUserMeta4FirestoreReady();
}

services::CollectionPath Events() { return Utils::CloudAccount::SharedInstance->weeklyEventsRef; }

// Entries lie below their event, one document per player with the user ID as its name.
services::CollectionPath PlayersOf(const std::string& weeklyEventUID) {
    return Events().Document(weeklyEventUID).Collection("Players");
}

// Comes before the own entries are read: one that is older than the last save would lose points, and have prizes and
// free tickets paid again.
Task<> StoreAllSaves() {
    const Ref<GameSaveManager> save = GameSaveManager::SharedInstance;
    co_await save->FinishSaves();
    // Thrown so that the caller stops before it reads an entry that could be out of date.
    if (save->gate.Owes()) throw services::DocumentError("earlier progress could not be stored yet");
}

// The save manager's records are used, since a read may outlast the scene.
Task<Document> ReadOwnEntry(const std::string& weeklyEventUID) {
    const std::string& user = GameSaveManager::SharedInstance->playerData->userMeta.userID;
    return SaveGame::ReadDocument(PlayersOf(weeklyEventUID).Document(user));
}

Shared<WeeklyEventData> EventIn(const Document& document) {
    const auto stored = document.As<WeeklyEventDataFirestore>();
    // The event's UID is the name of its document, not one of the stored fields.
    return New<WeeklyEventData>(
        WeeklyEventData{document.Id(), stored.weeklyEventType, stored.startDate, stored.endDate});
}

Entry EntryIn(const Document& document) {
    return New<WeeklyEventPlayerData>(document.As<WeeklyEventPlayerDataFirestore>());
}

Task<std::vector<Entry>> ReadLeaderboard(std::string weeklyEventUID) {
    const std::vector<Document> documents = co_await DocumentStore::Current().Find({
        .collection = PlayersOf(weeklyEventUID),
        .orderField = "highScore",
        .descending = true,
        .limit = leaderboardLength,
    });
    std::vector<Entry> best;
    for (const Document& document : documents) {
        // The entry is shared with the list, so the two changes below also reach the element in
        // it.
        const Entry entry = best.emplace_back(EntryIn(document));
        entry->userId = document.Id();
        // Cleared only in this copy in memory, and nothing is written back to the store.
        entry->isFreeTicketsClaimed = false;
    }
    co_return best;
}

Ref<SceneObject> OpenWindow(Ref<SceneObject> prefab) {
    return MakeCopy(prefab, WindowManager::SharedInstance->promotionWindowTr);
}

}  // namespace

void WeeklyChallengeManager::OnWake() {
    // The link is set only if this object became the shared instance, so it can't end up pointing
    // to a second copy.
    if (BecomeSharedForever(SharedInstance, this)) WeeklyChallengeLink::SharedInstance = SharedInstance;
}

// ---- questions

bool WeeklyChallengeManager::OngoingEventsDataIsOkay() const {
    if (ongoingEventsData.empty()) return false;
    // Only the first event counts. A type beyond the last one known here is treated as no event at
    // all, and the player is asked to update instead.
    if (ongoingEventsData.front()->weeklyEventType <= WeeklyEventType::SURVIVE_THE_NIGHT) return true;
    // The flag is changed only when a WindowManager exists, because && stops before the exchange.
    // A question asked too early thus doesn't use up the one popup. It also means that merely
    // asking for the event can open a window.
    if (WindowManager::SharedInstance && !std::exchange(updatePleasePopupHaveSeen, true))
        updatePleasePopupGO = OpenWindow(updatePleasePopupPrefab);
    return false;
}

Shared<WeeklyEventData> WeeklyChallengeManager::GetOngoingEvent() const {
    return OngoingEventsDataIsOkay() ? ongoingEventsData.front() : nullptr;
}

bool WeeklyChallengeManager::IsEventOngoing() const {
    // The clock is checked again, since an event that was running when it was read may have ended
    // by now.
    return OngoingEventsDataIsOkay() && IsEventOngoing(ongoingEventsData.front());
}

int WeeklyChallengeManager::GetPrizeTier(int prizeTier) const {
    // Finds the first row that is large enough: 50 entrants still get tiers 1 and 3, while 51 get
    // 3 and 10.
    const PrizeTiers& tiers = *std::ranges::lower_bound(prizeTiers, currentPlayersCount, {}, &PrizeTiers::mostEntrants);
    if (prizeTier == 1) return tiers.first;
    // Tiers other than 1 and 2 don't exist and give 0.
    return prizeTier == 2 ? tiers.second : 0;
}

bool WeeklyChallengeManager::IsEventOngoing(Event event) {
    // Both ends belong to the event: it runs from the exact start up to and including the exact
    // end.
    return event->startDate <= Time::UtcNow() && !HasEventEnded(event->endDate);
}

double WeeklyChallengeManager::TryGetRemainingTimeToStart(Event event) {
    // Negative once the event has started.
    return event->startDate.SecondsSince(Time::UtcNow());
}

double WeeklyChallengeManager::TryGetRemainingTimeToEnd(Event event) {
    return event->endDate.SecondsSince(Time::UtcNow());
}

bool WeeklyChallengeManager::HasEventEnded(DateTime endDateTime) { return Time::UtcNow() > endDateTime; }

bool WeeklyChallengeManager::CheckEnumValue(int value) {
    return value >= 0 && value <= static_cast<int>(WeeklyEventType::SURVIVE_THE_NIGHT);
}

// ---- reads. Two of one kind can overlap, so each collects in a list of its own.

Task<> WeeklyChallengeManager::TrySncyronizeFromFirestore() {
    // A finished synchronisation isn't repeated while the flag stays set.
    if (isSyncronized) co_return;
    isPlayerSitInOngoingEvent = false;
    co_await TryGetOutdatedWeeklyEventPlayerDataWithPendingReward();
    co_await TryGetOngoingWeeklyEvents();
    if (OngoingEventsDataIsOkay()) co_await IsPlayerEnrolledInEvent(ongoingEventsData.front());
    else co_await TryGetNextWeeklyEvent();
    // Set last, so an exception in one of the reads leaves it false and the next call starts over.
    isSyncronized = true;
}

Task<> WeeklyChallengeManager::TryGetOngoingWeeklyEvents() {
    if (!IsReady()) co_return;
    Log::Message("TryGetOngoingWeeklyEvents(): RUNNING");
    // Emptied before the wait, so until the read is done the manager answers that no event is
    // running.
    ongoingEventsData.clear();
    Log::Message("getting weeklyEvents");
    const std::vector<Document> documents = co_await DocumentStore::Current().Find({Events()});
    Log::Message("getting weeklyEventsQuerySnapshot");
    std::vector<Event> running;
    for (const Document& document : documents) {
        Log::Message("weeklyEventDataFirestore:start");
        // Each document has its own try block, so one that can't be converted is logged and
        // skipped while the others still count.
        try {
            const Event event = EventIn(document);
            Log::Message("IsEventOngoing(weeklyEventData):startcheck");
            if (IsEventOngoing(event)) {
                Log::Message("IsEventOngoing(weeklyEventData):is okay");
                running.push_back(event);
            }
        } catch (const services::DocumentError& error) {
            Log::Error(std::string("Hiba a ConvertTo során: ") + error.what());
        }
        Log::Message("weeklyEventDataFirestore:end");
    }
    ongoingEventsData = running;
}

Task<> WeeklyChallengeManager::TryGetNextWeeklyEvent() {
    if (!IsReady()) co_return;
    // Of the events that start after now, ordered by start date, only the earliest is fetched.
    const std::vector<Document> coming = co_await DocumentStore::Current().Find(
        {Events(), "startDate", Comparison::After, Time::UtcNow(), "startDate", false, 1});
    // When nothing is coming, the event found earlier is kept.
    if (!coming.empty()) nextWeeklyEventData = EventIn(coming.front());
}

Task<> WeeklyChallengeManager::IsPlayerEnrolledInEvent(Event event) {
    // Stays false through the waits below, so a failed read or a missing entry both count as not
    // enrolled.
    isPlayerSitInOngoingEvent = false;
    if (!IsReady()) co_return;
    co_await StoreAllSaves();
    const Document document = co_await ReadOwnEntry(event->weeklyEventUID);
    if (!document.exists) co_return;
    const GameSaveManager& save = *GameSaveManager::SharedInstance;
    WeeklyEventPlayerData& own = *save.currentWeeklyEventPlayerData;
    // Copied into the existing record instead of replacing it, so whoever already refers to that
    // record sees the new values.
    SaveGame::CopyFields(document.As<WeeklyEventPlayerDataFirestore>(), own);
    // ID and name come from the player's own data, and are set after the copy so that stored
    // values don't overwrite them.
    own.userId = save.playerData->userMeta.userID;
    own.userName = save.playerData->userMeta.userName;
    isPlayerSitInOngoingEvent = true;
}

Task<> WeeklyChallengeManager::TryGetOutdatedWeeklyEventPlayerDataWithPendingReward() {
    Log::Message("TryGetOutdatedWeeklyEventPlayerDataWithPendingReward()");
    if (!IsReady()) co_return;
    outdatedWeeklyEventPlayerDataWithPendingReward.clear();
    const Ref<WeeklyEventOrderData> kinds = Records().WeeklyEventOrderData();  // also when the scene ends meanwhile
    const std::vector<Document> ended =
        co_await DocumentStore::Current().Find({Events(), "endDate", Comparison::Before, Time::UtcNow()});
    Log::Message("weeklyEventsQuerySnapshot okay");
    co_await StoreAllSaves();
    std::vector<Task<Document>> reads;  // all at once, since each takes a frame
    for (const Document& event : ended) reads.push_back(ReadOwnEntry(event.Id()));
    std::vector<Entry> pending;
    for (const Task<Document>& read : reads) {
        const Document document = co_await read;
        Log::Message("task started");
        if (document.exists) {
            const Entry entry = EntryIn(document);
            Log::Message("weeklyEventPlayerDataFirestore.userId: " + entry->userId);
            // One of another kind has no prize that could be shown, and would hold up those behind it.
            const bool isKnown = HasAny(kinds->eventOrder, [&](const WeeklyEventMetaData& kind) {
                return kind.weeklyEventType == entry->weeklyEventType;
            });
            // Only an unclaimed prize whose event type appears in eventOrder is kept.
            if (!entry->isEventRewardClaimed && isKnown) pending.push_back(entry);
        }
        // Published after each entry, so if a later read fails, the prizes found so far remain
        // available.
        outdatedWeeklyEventPlayerDataWithPendingReward = pending;
    }
}

Task<> WeeklyChallengeManager::TryGetBestTwoHundredPlayer(Event event) {
    if (!IsReady()) co_return;
    // The old board is dropped before the wait, so that it isn't taken for the board of the new
    // event.
    weeklyEventPlayersData.clear();
    weeklyEventPlayersData = co_await ReadLeaderboard(event->weeklyEventUID);
}

Task<> WeeklyChallengeManager::TryGetBestTwoHundredPlayer(Entry entry, Shared<std::vector<Entry>> outputList) {
    if (!IsReady()) co_return;
    const std::vector<Entry> best = co_await ReadLeaderboard(entry->weeklyEventUID);
    // Unlike the overload above, this one adds to the caller's list and leaves its earlier
    // contents in place. The shared pointer keeps that list alive during the wait.
    outputList->insert(outputList->end(), best.begin(), best.end());
}

Task<> WeeklyChallengeManager::CountPlayers(std::string weeklyEventUID) {
    if (!IsReady()) co_return;
    // Reads all entries without a limit, because the number sets the prize tiers: 200 entrants
    // would make them 10 and 20.
    const std::vector<Document> entries = co_await DocumentStore::Current().Find({PlayersOf(weeklyEventUID)});
    currentPlayersCount = static_cast<int>(entries.size());
}

// ---- the own entry

void WeeklyChallengeManager::RefreshPlayerDeckDataForWeeklyEvent() {
    // Writes a snapshot of the current team into the own entry. Names and levels are copied as
    // values, so later upgrades don't show there until this runs again. Each list is emptied
    // first, or a second call would double it.
    WeeklyEventPlayerData& own = *Records().CurrentWeeklyEventPlayerData();
    own.lastHeroes.clear();
    for (const std::string& name : Records().TeamData()->saveables.heroes) {
        const Shared<Survivor> hero = Records().SurvivorsData()->GetSurvivorByHeroName(name);
        // A team name without a matching survivor is left out, so lastHeroes can be shorter than
        // the team.
        if (!hero) continue;
        const SurvivorSaveableMetaData& levels = hero->saveables;
        own.lastHeroes.push_back(
            {name, levels.heroLvl, levels.baseWeaponLvl, levels.special1WeaponLvl, levels.special2WeaponLvl});
    }
    own.lastSupportItems.clear();
    for (const std::string& name : Records().SupportItemsData()->saveable.usedSupportItems)
        if (const Shared<Deployable> item = Records().DeployablesData()->GetDeployableByName(name))
            own.lastSupportItems.push_back({name, item->saveable.lvl});
    own.lastPowerUps.clear();
    // Only power-ups in the team's backpack belong to the deck, and those stored elsewhere are
    // passed over.
    for (const Shared<PowerUpInventoryItem>& item : Records().PowerUpInventoryData()->inventory)
        if (item->saveables.location == PowerUpLocation::TEAM_BACKPACK)
            own.lastPowerUps.push_back({item->powerUpData->name, item->saveables.volumen});
}

void WeeklyChallengeManager::CreatePlayerDataForWeeklyEvent(Event event) {
    // Needed because the type is read from the front of the list below, which must not be empty.
    if (!OngoingEventsDataIsOkay()) return;
    WeeklyEventPlayerData& own = *Records().CurrentWeeklyEventPlayerData();
    own.weeklyEventUID = event->weeklyEventUID;
    own.weeklyEventType = ongoingEventsData.front()->weeklyEventType;
    RefreshPlayerDeckDataForWeeklyEvent();
    // The record may still hold an earlier event's result, so claim, score and runs start afresh.
    // Nothing is stored here, only the record in memory changes.
    own.isEventRewardClaimed = false;
    own.highScore = own.runs = 0;
}

// ---- windows

Task<> WeeklyChallengeManager::ShowWeeklyEventWelcomeWindow() {
    // Closes a welcome window that is still open, so that there is never more than one from here.
    Destroy(welcomePopupGO);
    welcomePopupGO = OpenWindow(welcomePopupPrefab);
    welcomePopupGO->Get<LocationStage::WeeklyEventWelcomePopup>()->Init();
    co_await NextFrame();
}

Task<> WeeklyChallengeManager::ShowWeeklyEventEndWindow(Entry entry) {
    Destroy(rewardPopupGO);
    rewardPopupGO = OpenWindow(eventRewardPopupPrefab);
    // The reward window's own routine is awaited, so the caller doesn't go on as soon as the
    // window is open. EndWith ties that wait to the window object.
    co_await rewardPopupGO->Get<WeeklyEventEndRewardUI>()->Init(entry).EndWith(rewardPopupGO);
    co_await NextFrame();
}

}  // namespace GVLEngine::Multiplayer
