#pragma once
#include "engine/core/waiting/Task.h"
#include "game/Common.h"
#include "game/data/ServiceLinks.h"
#include "game/data/economy/WeeklyEventData.h"

namespace GVLEngine::Multiplayer {

// Knows which weekly event runs and which comes next, who takes part, and which ended ones still owe a reward. Lives
// as long as the program. It only reads: the player's own entry is a record of the save manager, which writes it.
class WeeklyChallengeManager : public Component, public Data::WeeklyChallengeLink {
public:
    using Event = Shared<Data::WeeklyEventData>;
    using Entry = Shared<Data::WeeklyEventPlayerData>;
    static Ref<WeeklyChallengeManager> SharedInstance;

    Ref<SceneObject> welcomePopupPrefab, eventRewardPopupPrefab, updatePleasePopupPrefab;

    std::vector<Event> ongoingEventsData;  // at the last read; only the first counts
    Event nextWeeklyEventData;
    std::vector<Entry> outdatedWeeklyEventPlayerDataWithPendingReward;
    std::vector<Entry> weeklyEventPlayersData;  // the best first
    int currentPlayersCount = 0;                // of the event that was counted last, running or not
    Ref<SceneObject> welcomePopupGO, rewardPopupGO;
    mutable Ref<SceneObject> updatePleasePopupGO;
    bool isSyncronized = false;
    bool isPlayerSitInOngoingEvent = false;
    mutable bool updatePleasePopupHaveSeen = false;

    void OnWake() override;

    // An event of a kind that only a newer version has counts as none, and asks for an update once.
    bool OngoingEventsDataIsOkay() const;
    Event GetOngoingEvent() const override;
    bool IsEventOngoing() const;
    bool OutdatedPlayerDataIsOkay() const { return !outdatedWeeklyEventPlayerDataWithPendingReward.empty(); }
    int GetPrizeTier(int prizeTier) const;  // the last position that wins the first (1) or the second (2) prize

    static bool IsEventOngoing(Event event);
    static double TryGetRemainingTimeToStart(Event event);  // seconds, negative once passed
    static double TryGetRemainingTimeToEnd(Event event);
    static bool HasEventEnded(DateTime endDateTime);
    static bool CheckEnumValue(int value);

    // ---- reads: one that fails throws, and without a signed-in player they do nothing
    Task<> TrySncyronizeFromFirestore();
    Task<> TryGetOngoingWeeklyEvents();
    Task<> TryGetNextWeeklyEvent();
    Task<> IsPlayerEnrolledInEvent(Event event);  // and loads the own entry
    Task<> TryGetOutdatedWeeklyEventPlayerDataWithPendingReward();
    Task<> TryGetBestTwoHundredPlayer(Event event);
    Task<> TryGetBestTwoHundredPlayer(Entry entry, Shared<std::vector<Entry>> outputList);
    Task<> TryGetHowManyPlayersInTheEvent(Event event) { return CountPlayers(event->weeklyEventUID); }
    Task<> TryGetHowManyPlayersWasInTheLastEvent(Entry entry) { return CountPlayers(entry->weeklyEventUID); }

    // ---- the own entry; the caller saves it
    static void RefreshPlayerDeckDataForWeeklyEvent();
    void CreatePlayerDataForWeeklyEvent(Event event);

    Task<> ShowWeeklyEventWelcomeWindow();
    Task<> ShowWeeklyEventEndWindow(Entry entry);
    DESCRIBED

private:
    Task<> CountPlayers(std::string weeklyEventUID);
};

}  // namespace GVLEngine::Multiplayer
