/*
 * Writes the result of a decided mission into the shared MissionResultData, and the lasting marks
 * into the mission's saveables. Both entry points clear the old result first, then fill in what
 * the kind of mission calls for. For a story episode the stars come from the health that is left,
 * the money from the stars before and now, and the experience goes to those who fought. A win also
 * fills the bank vault and, for prequels and story episodes, advances the daily tasks.
 */
#include "game/battle/scripting/outcome/MissionResult.h"

#include "game/battle/Common.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/field/FarmableObject.h"
#include "game/battle/objects/field/TimePointCollector.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SceneRecords.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/DeveloperModeLayer.h"

namespace GVLEngine::PlayState::Management {

using namespace Data;
using Team::TeamController;
using Utils::DeveloperModeLayer;

namespace {

using Heroes = std::vector<Ref<HeroData>>;

constexpr int prequelXp = 25, storyXp = 20;
constexpr int openingMoney = 260;  // for three stars in one of the two opening missions

struct Pay {
    int money;
    int offers[2];  // for advertisements; 0: none
};
// One step from the stars held before to those won now, with a payment for each difficulty.
struct MoneyRow {
    int starsBefore, starsNow;
    Pay byDifficulty[4];
};
// PayOf uses the difficulty's enum value as the column, so the columns must keep the order of that
// enum. Going from 1 star to 3 in the second column pays 48 and offers 30 and 50. A single number
// in the inner braces leaves the second offer at 0.
constexpr MoneyRow moneyTable[] = {
    {0, 1, {{6, {10}}, {12, {20}}, {15, {25}}, {24, {40}}}},
    {0, 2, {{15, {10, 15}}, {30, {20, 30}}, {45, {25, 50}}, {60, {40, 60}}}},
    {0, 3, {{30, {20, 30}}, {60, {25, 75}}, {105, {75, 100}}, {120, {75, 125}}}},
    {1, 2, {{9, {15}}, {18, {30}}, {30, {50}}, {36, {60}}}},
    {1, 3, {{24, {15, 25}}, {48, {30, 50}}, {90, {50, 100}}, {96, {60, 100}}}},
    {2, 3, {{15, {10, 15}}, {30, {20, 30}}, {60, {40, 60}}, {60, {40, 60}}}},
    {3, 3, {{0, {15, 45}}, {0, {15, 45}}, {0, {15, 45}}, {0, {15, 45}}}},
};

// Leaves collectedCashForBankVault alone, because FillBankVault has yet to take it after a win.
void StartResult(MissionResultData& result, Ref<MissionData> mission, bool success) {
    result.success = success;
    result.missionData = mission;
    result.missionType = mission->missionType;
    result.heroXPRewardList.clear();
    result.adsMoneyReward.clear();
    result.commonBoxReward = result.uncommonBoxReward = result.rareBoxReward = 0;
    result.epicBoxReward = result.legendaryBoxReward = 0;
    result.aluKeyReward = result.brassKeyReward = result.goldKeyReward = 0;
    result.moneyReward = result.personalCollectibles = 0;
}

// ---- heroes

Heroes PlayersTeam() {
    Heroes heroes;
    // Names without a HeroData are skipped, so the team may come out shorter than the saved list.
    for (const std::string& name : Records().TeamData()->saveables.heroes)
        if (const Ref<HeroData> hero = Records().SurvivorsData()->GetHeroDataByName(name)) heroes.push_back(hero);
    return heroes;
}

Heroes PredefinedTeam() {
    Heroes heroes;
    if (!TeamController::SharedInstance) return heroes;
    for (const Team::TeamMember& member : TeamController::SharedInstance->predefinedTeam)
        if (member.heroData) heroes.push_back(member.heroData);
    return heroes;
}

Heroes Fighters() {
    const Heroes predefined = PredefinedTeam();
    // A predefined team replaces the player's own entirely; the two are not mixed.
    return predefined.empty() ? PlayersTeam() : predefined;
}

// Without those who were still to come.
Heroes WhoWereThere(Heroes heroes) {
    const Ref<TeamController> team = TeamController::SharedInstance;
    // Without a TeamController nobody is taken out.
    std::erase_if(heroes, [&](Ref<HeroData> hero) { return team && !Contains(team->joinedHeroes, hero); });
    return heroes;
}

// The mission's own amount is only for heroes on their first level.
void AddXpRow(MissionResultData& result, Ref<HeroData> hero, int usualXp) {
    const Shared<Survivor> survivor = hero ? Records().SurvivorsData()->GetSurvivorByHeroData(hero) : nullptr;
    // No survivor for the hero means no row, so the end screen shows no panel for that hero.
    if (!survivor) return;
    const MissionRewardObj& reward = result.missionData->rewardRegular;
    // With an own amount of 50, a hero on level 1 gets 50 and one on level 2 gets usualXp, such as
    // the 20 of a story episode.
    const bool isOwnAmount = reward.xpReward && reward.xpRewardVolumen >= 1 && survivor->saveables.heroLvl == 1;
    result.heroXPRewardList.push_back({hero, isOwnAmount ? reward.xpRewardVolumen : usualXp});
}

// ---- stars and money

struct Health {
    float value, maximum;
    // At 0 even an empty health bar earns a star. The bus sets 1 and so needs some health left for
    // it.
    float leastForAStar = 0;
};

// Of what the mission was about.
Health MeasuredHealth(const MapDataManager& battle) {
    // The first that exists is measured: the bus, an escort, the mechanic, and at last the whole
    // team summed up. Past the escorts a TeamController is required.
    if (const auto bus = Entity::BaseCamp::BaseCampBehaviour::SharedInstance) return {bus->health, bus->maxHealth, 1};
    // Both kinds of escort are seen as RescuedSurvivor, so one loop serves them; the first that is
    // set counts.
    for (const auto escort : {Ref<Entity::NPC::RescuedSurvivor>(battle.escortCharacter), {battle.escortCharacter2}})
        if (escort) return {static_cast<float>(escort->stamina), static_cast<float>(escort->maxStamina)};
    const Ref<TeamController> team = TeamController::SharedInstance;
    if (!team->mechanic) return {team->GetSumHealthOfTeam(), team->GetSumMaxHealthOfTeam()};
    const auto mechanic = team->mechanic->Get<Entity::Hero::HeroAIBehaviour>();
    return {mechanic->stamina, mechanic->staminaMax};
}

// A win without stars of its own leaves those of before.
int Stars(const MapDataManager& battle) {
    const MissionSaveableMetaData& stored = battle.missionData->saveables;
    if (DeveloperModeLayer::SharedInstance && DeveloperModeLayer::SharedInstance->developerMode) return 3;
    // Health plays no part in this mission: without earlier stars a win gives three, afterwards it
    // keeps the most there were.
    if (battle.missionData->sceneName == "MAP_DayOne2") return stored.starsEarned == 0 ? 3 : stored.MostStars();
    const Health health = MeasuredHealth(battle);
    // Compares products, so nothing is divided by the maximum. Of 200, 180 gives 1800 against 1800
    // and so three stars, 100 gives 200 against 200 and so two, and 99 gives one.
    if (health.value * 10 >= health.maximum * 9) return 3;
    if (health.value * 2 >= health.maximum) return 2;
    return health.value >= health.leastForAStar ? 1 : stored.MostStars();
}

Pay PayOf(const MissionData& mission) {
    // Expects starsEarned to hold the stars from before this win and starsEarnedLatest those of
    // now.
    for (const MoneyRow& row : moneyTable) {
        if (row.starsBefore != mission.saveables.starsEarned) continue;
        if (row.starsNow != mission.saveables.starsEarnedLatest) continue;
        Pay pay = row.byDifficulty[static_cast<int>(mission.difficulty)];
        const bool isOpening = mission.sceneName == "MAP_DayOne2" || mission.sceneName == "MAP_CrazyWorld2";
        // Only the money is replaced; the offers of the row stay.
        if (isOpening && row.starsBefore == 0 && row.starsNow == 3 && mission.difficulty == MissionDifficulty::EASY)
            pay.money = openingMoney;
        return pay;
    }
    // Pairs that are not in the table, such as 2 before and 1 now, pay nothing and offer nothing.
    return {};
}

// ---- beside the result

void FillBankVault(MissionResultData& result) {
    WastelandBankVaultData& vault = *Records().WastelandBankVaultData();
    // Taking the cash sets the result's amount to 0, so the same cash is not paid in twice.
    const int cash = std::exchange(result.collectedCashForBankVault, 0);
    // What goes over the capacity is lost: with room for 500 and 450 inside, 80 more make 500.
    vault.collectedCash = std::min(vault.collectedCash + cash, vault.capacity.At(vault.currentLvl));
    TrySave(&SaveGame::GameSaveManager::SaveWastelandBankVaultDataToFirestore);
}

void AdvanceTasks(int stars) {
    // Without the link there is nobody to tell, and the tasks stay as they are.
    if (!TasksLink::SharedInstance) return;
    const auto advance = [](const TaskList& tasks) {
        for (const auto& task : tasks) TasksLink::SharedInstance->TryIncreaseTask(task->ID);
    };
    const TasksData& today = *Records().tasksData;
    advance(today.GetTodaysTaskOfType(GVLTaskType::COMPLETE));
    advance(today.GetTodaysTaskOfType(GVLTaskType::TUTORIAL_COMPLETE));
    advance(today.GetTodaysTaskOfCompleteWithoutSupportItemType(GVLTaskType::COMPLETE_WITHOUT_SUPPORT_ITEM));
    // Comes on top of the plain completion tasks above, so one win can advance both.
    if (stars == 3) advance(today.GetTodaysTaskOfType(GVLTaskType::COMPLETE_WITH_3STARS));
}

// ---- by the kind of mission

void RewardPrequel(MissionResultData& result, MissionData& mission) {
    // Prequels have no stars, and 0 keeps the three-star tasks from advancing.
    AdvanceTasks(0);
    mission.saveables.isCompleted = true;
    AddXpRow(result, mission.whoGetXP, prequelXp);
}

void RewardStory(MissionResultData& result, MissionData& mission, int stars) {
    // Must be stored before PayOf below, which reads the latest stars from the mission.
    result.starsEarnedLatest = mission.saveables.starsEarnedLatest = stars;
    AdvanceTasks(stars);
    for (const Ref<HeroData>& hero : Fighters()) AddXpRow(result, hero, storyXp);

    const Pay pay = PayOf(mission);
    // The heroes' bonus raises only this sum; the offers go out as the table has them.
    result.moneyReward = WithHeroCashBonus(pay.money);
    for (const int offer : pay.offers)
        if (offer > 0) result.adsMoneyReward.push_back(offer);
}

int WeeklyScore(const MapDataManager& battle) {
    // A timer with a panel goes before the farmable object. With neither of them the score is 0.
    if (const auto timer = battle.timePointCollector; timer && timer->timePointsUIPanel)
        return timer->timePointsUIPanel->currencyAmount;
    const EventGamePlay::FarmableObject* producer = LastKnown(battle.farmableObject);
    return producer ? producer->collectedGoods : 0;
}

}  // namespace

// Writes a defeat: no money, no experience, and the latest stars set to 0, while starsEarned is
// not touched here.
void CreateRewardData_FAIL(const MapDataManager& battle) {
    MissionResultData& result = *battle.missionResultDataObject;
    StartResult(result, battle.missionData, false);
    result.starsEarnedLatest = battle.missionData->saveables.starsEarnedLatest = 0;
    // Stays empty for the other kinds, so their defeat lists no heroes. A side mission lists just
    // its predefined team, not the player's own.
    Heroes shown;
    if (result.missionType == MissionType::STORY_EPISODE_MISSION) shown = Fighters();
    if (result.missionType == MissionType::SIDE_MISSION) shown = PredefinedTeam();
    // The rows carry 0 experience and serve to name the heroes.
    for (const Ref<HeroData>& hero : WhoWereThere(shown)) result.heroXPRewardList.push_back({hero, 0});
}

void CreateRewardData_SUCCESS(const MapDataManager& battle) {
    MissionResultData& result = *battle.missionResultDataObject;
    MissionData& mission = *battle.missionData;
    StartResult(result, battle.missionData, true);
    // Done for a win of every kind, before the rewards of that kind.
    FillBankVault(result);
    switch (mission.missionType) {
    case MissionType::SURVIVOR_PREQUEL_MISSION: RewardPrequel(result, mission); break;
    case MissionType::STORY_EPISODE_MISSION: RewardStory(result, mission, Stars(battle)); break;
    // Marked as completed, with no money or experience added here.
    case MissionType::SIDE_MISSION: mission.saveables.isCompleted = true; break;
    case MissionType::WEEKLY_EVENT_MISSION: result.personalCollectibles = WeeklyScore(battle); break;
    case MissionType::SUPPLY_RUN: result.upgradeItems = {}; break;
    }
}

// Both bonuses are rounded before they count, halves to the even neighbour: a share of 0.6 doubles the money.
int WithHeroCashBonus(int money) {
    int shares = 0;
    // Asks the player's saved team, also when the mission was fought with a predefined one.
    for (const Ref<HeroData>& hero : PlayersTeam()) {
        // The share is taken before this hero's flat bonus is added, but after those of the heroes
        // ahead, so the order counts. From 100, a flat 10 followed by another hero's share of 1
        // gives 110 + 110 = 220; the other way round gives 110 + 100 = 210.
        shares += money * static_cast<int>(std::lrint(hero->GetCashRewardBonusPercentWithUpgradeItemBonus()));
        money += static_cast<int>(std::lrint(hero->GetCashRewardBonusFlatWithUpgradeItemBonus()));
    }
    return money + shares;
}

}  // namespace GVLEngine::PlayState::Management
