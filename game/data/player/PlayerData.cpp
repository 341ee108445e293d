/*
 * Answers questions about the player that are worked out afresh on each call, such as stars, rank,
 * progress and calendar week. Box queries read the player's own `saveables`, while stars and rank
 * are summed over the world, hero and deployable records, which `RecordOf` fetches from whichever
 * manager is present. Progress builds on the rank and star sums. Nothing here writes a result back
 * to the record.
 */
#include "game/data/player/PlayerData.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/DailyCycle.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/units/SurvivorsData.h"

#include <algorithm>
#include <chrono>

#include <langinfo.h>
#include <locale.h>

namespace GVLEngine::Data {

namespace {

// A scene without a DataManager asks the save manager itself.
template <class T>
Ref<T> RecordOf(Ref<T> (DataManager::*getter)() const, Ref<T> SaveManagerLink::*kept) {
    // The caller passes both ways to the same record, a getter and a member, and the `DataManager`
    // wins when both are there. Without one, the `SaveManagerLink` must exist, as it is used
    // unchecked.
    if (const Ref<DataManager> records = DataManager::SharedInstance) return ((*records).*getter)();
    return (*SaveManagerLink::SharedInstance).*kept;
}

// Takes a plain function pointer, so the lambdas given to it can't capture anything. Empty mission
// slots are skipped.
int SumOfMissions(int (*starsOf)(const MissionData&)) {
    const Ref<WorldData> world = RecordOf(&DataManager::WorldData, &SaveManagerLink::worldData);
    int sum = 0;
    world->ForEachAdventure([&](const AdventureData& adventure) {
        for (const Ref<MissionData>& mission : adventure.missionDataList)
            if (mission) sum += starsOf(*mission);
    });
    return sum;
}

struct WeekRule {
    int firstWeekday;     // 0: Sunday
    int daysOfFirstWeek;  // at least so many of the new year
};

WeekRule DeviceWeekRule() {
    locale_t device = newlocale(LC_TIME_MASK, "", nullptr);
    if (!device) device = newlocale(LC_TIME_MASK, "C", nullptr);
    // A number in the place of a pointer: the system sets only its lower half.
    const auto countedFrom =
        static_cast<int>(reinterpret_cast<std::intptr_t>(nl_langinfo_l(_NL_TIME_WEEK_1STDAY, device)));
    const int monday = countedFrom == 19971201 ? 1 : 0;  // the other one is Sunday, 1997-11-30
    // The locale counts its first weekday from 1, starting at the base day. Base Monday with 1
    // gives (1 + 1 - 1) % 7 = 1, Monday; base Sunday with 2 gives (0 + 2 - 1) % 7 = 1 as well.
    const WeekRule rule{(monday + *nl_langinfo_l(_NL_TIME_FIRST_WEEKDAY, device) - 1) % 7,
                        *nl_langinfo_l(_NL_TIME_WEEK_1STWEEK, device)};
    // The rule holds plain numbers by now, so it outlives the locale.
    freelocale(device);
    return rule;
}

// `firstDay` is the day of the year on which week 1 begins, and is 0 or less when that week starts
// in the old year. Earlier dates belong to the last week of the year before. With Monday and 4
// days, 2021 starts on a Friday: `daysBefore` is 4, only 3 days remain, so `firstDay` is 4.
// January 3 is then counted as December 31, 2020, where `firstDay` is -1 and (366 + 1) / 7 + 1
// gives week 53.
int WeekOf(DateTime date, WeekRule rule) {
    const std::chrono::weekday newYear(std::chrono::sys_days(std::chrono::year(date.Year()) / 1 / 1));
    const int daysBefore = (static_cast<int>(newYear.c_encoding()) - rule.firstWeekday + 7) % 7;  // of that week
    const int firstDay = 7 - daysBefore >= rule.daysOfFirstWeek ? 1 - daysBefore : 8 - daysBefore;
    if (date.DayOfYear() < firstDay) return WeekOf(DateTime::Of(date.Year() - 1, 12, 31), rule);
    return (date.DayOfYear() - firstDay) / 7 + 1;
}

}  // namespace

ENUM(CurrencyType, CASH, ALU_KEY, DIESEL, POWERUP, BRASS_KEY, GOLD_KEY, EVENT_TICKET, REROLL_POINT)
ENUM(SKILL_AIM_CONTROL, SLINGSHOT, DRAG_TO_AIM, JOYSTICK)

FIELDS(UserMeta, userID, userEmail, userName, lastDate)
FIELDS(PlayerSaveableMetaData, rank, lootBoxes, gasolineNum, moneyNum, dieselNum, aluKeyNum, aluKeyReloadStartDate,
       aluKeyReloadStartDateStr, hasAluKeyUIPanelUnlocked, brassKeyNum, goldKeyNum, hasGoldKeyUIPanelUnlocked,
       eventTicketNum, hasEventTicketUIPanelUnlocked, rerollPointNum, hasRerollPointUIPanelUnlocked,
       doubleRewardEventStartDayOfYear, availableRunsLeftToday, selectedAdventure, unlockedSupportItemSlotCount,
       newSupportItemSlotHasntSeenBefore, reviewWindowCounter, isReviewGiven, skillAimControl, currentVersion,
       isCommunityBonusRedditClaimed, isCommunityBonusDiscordClaimed, latestNewsID, hasReadTheLatestNews)
FIELDS(PlayerData, userMeta, saveables, missionDataToLoad, lootboxClassToHandle,
       promotionHasShowedInThisSession, doubleRewardPromotionHasShowedInThisSession,
       weekendOfferPromotionHasShowedInThisSession, shopAdWatchInThisSession, shopAdWatchMaxInASession)

void PlayerData::AddLootBox(Shared<LootContent> lootBox) { saveables.lootBoxes.push_back(std::move(lootBox)); }

Shared<LootContent> PlayerData::GetALootBox(LOOTBOX_CLASS lootboxClass) const {
    const auto& boxes = saveables.lootBoxes;
    // Boxes are appended on receipt, so searching from the back meets the newest first. The box
    // found stays in the list.
    const auto last =
        std::find_if(boxes.rbegin(), boxes.rend(), [&](const auto& box) { return box->lootBoxClass == lootboxClass; });
    return last == boxes.rend() ? nullptr : *last;
}

int PlayerData::GetBoxCount(LOOTBOX_CLASS lootboxClass) const {
    return CountOf(saveables.lootBoxes, [&](const LootContent& box) { return box.lootBoxClass == lootboxClass; });
}

int PlayerData::GetStars() const {
    return SumOfMissions([](const MissionData& mission) { return mission.saveables.starsEarned; });
}

// Three stars for each story episode mission and none for other types. `GetStars` has no such
// filter and adds up the stars of every mission.
int PlayerData::GetAllAvailableStars() const {
    return SumOfMissions(
        [](const MissionData& mission) { return mission.missionType == MissionType::STORY_EPISODE_MISSION ? 3 : 0; });
}

int PlayerData::GetStarsEarnedLatest() const {
    return SumOfMissions([](const MissionData& mission) { return mission.saveables.MostStars(); });
}

// Sums the levels of heroes and deployables; the stored `saveables.rank` is neither read nor
// updated.
int PlayerData::GetRank() const {
    int sum = 0;
    for (const auto& hero : RecordOf(&DataManager::SurvivorsData, &SaveManagerLink::survivorsData)->heroes)
        if (hero) sum += hero->saveables.heroLvl;
    for (const auto& item : RecordOf(&DataManager::DeployablesData, &SaveManagerLink::deployablesData)->deployables)
        if (item) sum += item->saveable.lvl;
    return sum;
}

float PlayerData::GetProgressionStatus() const {
    const auto powerUps = RecordOf(&DataManager::PowerUpInventoryData, &SaveManagerLink::powerUpInventoryData);
    int carried = 0;
    // Values the backpack in units of the first inventory entry's cost, wherever that entry is
    // located; `max` prevents a division by zero. Each entry is rounded down: 3 pieces at 250 with
    // a unit of 100 add 750 / 100 = 7.
    for (const auto& entry : powerUps->inventory)
        if (entry && entry->saveables.location == PowerUpLocation::TEAM_BACKPACK)
            carried += entry->saveables.volumen * entry->powerUpData->cost /
                       std::max(powerUps->inventory[0]->powerUpData->cost, 1);
    // Still a whole-number division, since the cast comes after it: (7 + 20 + 14) / 4 returns 10,
    // not 10.25.
    return static_cast<float>((carried + GetRank() + GetStars()) / 4);
}

int PlayerData::GetDayOfYear() const { return DailyCycle::Today(); }

// Depends on the stored `lastDate`, not on the clock, unlike `GetDayOfYear`.
int PlayerData::GetWeekOfYear() const { return userMeta.lastDate ? WeekOf(userMeta.lastDate, DeviceWeekRule()) : 0; }

}  // namespace GVLEngine::Data
