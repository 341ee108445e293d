#include "engine/data/Fields.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/RandomChoice.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/items/UpgradeItem.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine::Data;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Ties the data objects to a fixed day and a recorded save manager. The references point into the
// data of the base fixture, which is destroyed after this class and so outlives them.
class DailyContentTest : public GameData {
protected:
    Ref<SaveManagerStandIn> saveManager = AddSaveManager();
    ShopData& shop = *data->shopData;
    CinemaData& cinema = *data->cinemaData;
    TasksData& tasks = *data->tasksData;

    // Noon on the last day of a year, day 365, so that the next day is also the next year. The
    // tasks are linked to the collections from which a draw tells what the player can do.
    DailyContentTest() {
        SetClock(DateTime::Of(2026, 12, 31, 12));
        tasks.survivorsData = data->survivorsData;
        tasks.enemyCollectionData = data->enemyCollectionData;
        tasks.powerUpInventoryData = data->powerUpInventoryData;
        tasks.supportItemsData = data->deployablesData;
        // With the phases learned, draws are ordinary ones. Otherwise the first would give the
        // tutorials and save the learning data as well.
        for (const auto& phase : data->globalLearningData->saveables.learningPhases) phase->hasLearned = true;
    }
    // The clock is global: without this, later tests would go on living in 2026.
    ~DailyContentTest() override { Time::UseSystemClock(); }

    static void SetClock(DateTime utc) { Time::SetUtcNow(utc); }
    // Hands over the names noted since the last call and leaves the list empty, so each
    // expectation covers just the steps before it.
    std::vector<std::string> TakeSaves() { return std::exchange(saveManager->saves, {}); }

    // The ID is the task's place in the list, taken before the task is added: the first gets 0.
    // Today's records refer to tasks by this ID.
    Shared<GVLTask> AddTask(GVLTaskType type) {
        const auto task = New<GVLTask>();
        task->saveables.ID = static_cast<int>(tasks.tasks.size());
        task->taskType = type;
        tasks.tasks.push_back(task);
        return task;
    }
    // Makes these the tasks of today.
    void Choose(const std::vector<Shared<GVLTask>>& chosen) {
        // Replaces whatever list there was. The records carry just the ID, so the task itself is
        // still looked up in tasks.tasks.
        tasks.tasksOfToday.emplace();
        for (const auto& task : chosen) {
            tasks.tasksOfToday->push_back(New<TaskSaveableMetaData>());
            tasks.tasksOfToday->back()->ID = task->saveables.ID;
        }
    }
    // Draws anew whatever the day, which lets a test go through many days without touching the
    // clock.
    std::vector<int> DrawnIDs() {
        tasks.ResetTasks();
        std::vector<int> ids;
        for (const auto& record : *tasks.tasksOfToday) ids.push_back(record->ID);
        return ids;
    }
};

// The ID of a package is its place in the table, and today's offers are stored by ID, so a changed
// order would turn a saved offer into another one. With a single power-up the table has 41 + 2 +
// 10 + 13 = 66 entries: Bomb takes 41 (free) and 42 (priced), and the last ID is 65.
TEST_F(DailyContentTest, PackagesAreNumberedInTheirOrder) {
    const auto bomb = New<PowerUpInventoryItem>();
    bomb->powerUpData = MakeRecord<PowerUpData>();
    bomb->powerUpData->name = "Bomb";
    data->powerUpInventoryData->inventory = {bomb};
    // Starting from an empty table, the count below is that of this one Initialize.
    shop.dailyOfferPackages.clear();
    shop.Initialize();
    // An ASSERT, since the loop reads up to index 65 and must not run on a shorter table.
    ASSERT_EQ(shop.dailyOfferPackages.size(), 41u + 2 + 10 + 13);
    const struct {
        int id;
        const char* name;
        DailyOfferType type;
        int amount;
    } offers[] = {
        {0, "Cash 25 - Free", DailyOfferType::CASH, 25},
        {8, "Diesel 5 - Free", DailyOfferType::DIESEL, 5},
        {10, "Diesel 5 - Priced", DailyOfferType::DIESEL, 5},
        {40, "Gold Key 10 - Priced", DailyOfferType::GOLD_KEY, 10},
        {41, "Power Up - Bomb - Free", DailyOfferType::POWER_UP, 1},
        {42, "Power Up - Bomb - Priced", DailyOfferType::POWER_UP, 1},
        {52, "Upgrade Item - LEGENDARY - Priced", DailyOfferType::UPGRADE_ITEM, 1},
        {55, "Reroll Point 1 - Free", DailyOfferType::REROLL_POINT, 1},
        {65, "Reroll Point 10 - Priced", DailyOfferType::REROLL_POINT, 10},
    };
    for (const auto& offer : offers) {
        const DailyOfferPackage& package = *shop.dailyOfferPackages[offer.id];
        EXPECT_EQ(package.name, offer.name);
        EXPECT_EQ(package.ID, offer.id);
        EXPECT_EQ(package.dailyOfferType, offer.type) << offer.name;
        EXPECT_EQ(package.volumen, offer.amount) << offer.name;
    }
    // The package refers to the power-up record itself, not just to its name.
    EXPECT_TRUE(shop.dailyOfferPackages[42]->powerUpData == bomb->powerUpData);

    cinema.cinemaOfferPackages.clear();
    cinema.Initialize();
    // The cinema has one package for Bomb where the shop has two, so its table ends at ID 13.
    ASSERT_EQ(cinema.cinemaOfferPackages.size(), 14u);
    EXPECT_EQ(cinema.cinemaOfferPackages[5]->name, "Power Up - Bomb");
    EXPECT_EQ(cinema.cinemaOfferPackages[8]->name, "Diesel 5 - Bonus");
    EXPECT_EQ(cinema.cinemaOfferPackages[8]->volumen, 5);
    EXPECT_EQ(cinema.cinemaOfferPackages[8]->howManyAdsNeedToWatch, 6);
    EXPECT_EQ(cinema.cinemaOfferPackages[13]->ID, 13);
}

// Checks the pattern of a day's draw: the shop's first offer is free and the other three are not;
// the cinema begins with cash and ends with a bonus, and the three between are neither. It is
// repeated 20 times because a single draw could fit by luck.
TEST_F(DailyContentTest, EveryDayBringsNewOffers) {
    for (int round = 0; round < 20; ++round) {
        shop.ResetDailyOffers();
        cinema.ResetCinemaOffers();
        ASSERT_EQ(shop.dailyOffersOfToday->size(), 4u);
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(shop.dailyOfferPackages[(*shop.dailyOffersOfToday)[i]->saveables.dailyOfferID]->isFree, i == 0);
        ASSERT_EQ(cinema.cinemaOffersOfToday->size(), 5u);
        for (int i = 0; i < 5; ++i) {
            const int id = (*cinema.cinemaOffersOfToday)[i]->saveables.cinemaOfferID;
            const std::string& name = cinema.cinemaOfferPackages[id]->name;
            EXPECT_EQ(name.starts_with("Cash"), i == 0) << name;
            EXPECT_EQ(name.ends_with("Bonus"), i == 4) << name;
        }
    }
    // Drawing alone saves nothing. That is left to the callers which notice the new day.
    EXPECT_THAT(TakeSaves(), IsEmpty());
}

// Follows the three lists through a first request, a repeated one, lost lists, a new year and a
// clock that runs backwards. Saves are expected when the day has changed, not when a list is
// merely filled again.
TEST_F(DailyContentTest, TheTurnOfTheDayIsSavedAndAListOfTheSameDayStays) {
    const auto fetchAll = [&] {
        shop.GetDailyOffersOfToday();
        cinema.GetCinemaOffersOfToday();
        tasks.GetTasksOfToday();
    };
    // Three tasks, as many as a day has.
    for (int i = 0; i < 3; ++i) AddTask(GVLTaskType::COMPLETE);
    const auto allSaves = ElementsAre("ShopDailyOffers", "CinemaOffers", "TasksOfToday");
    tasks.weeklyRewardProgress = 3;
    fetchAll();
    EXPECT_THAT(TakeSaves(), allSaves);
    // 2026 has 365 days, so 31 December is day 365.
    EXPECT_EQ(tasks.currentTasksStartedAtDayOfYear, 365);
    EXPECT_EQ(tasks.weeklyRewardProgress, 3);
    // Mind the result: true means that the lists still belong to today. After the clock moves on,
    // the same calls give false.
    EXPECT_TRUE(shop.TryCheckIfNextDayCame() && cinema.TryCheckIfNextDayCame() && tasks.TryCheckIfNextDayCame());
    fetchAll();
    EXPECT_THAT(TakeSaves(), IsEmpty());

    // An empty list and a missing one are different things. The shop's empty list is kept as it
    // is, while the missing ones are drawn again, without a save since the day is the same.
    shop.dailyOffersOfToday->clear();
    cinema.cinemaOffersOfToday.reset();
    tasks.tasksOfToday.reset();
    fetchAll();
    EXPECT_TRUE(shop.dailyOffersOfToday->empty());
    EXPECT_EQ(cinema.cinemaOffersOfToday->size(), 5u);
    EXPECT_EQ(tasks.tasksOfToday->size(), 3u);
    EXPECT_THAT(TakeSaves(), IsEmpty());

    // A progress of 3 outlasted the first draw; the full 7 goes back to 0 when the next day comes.
    tasks.weeklyRewardProgress = 7;
    // The day of the year falls from 365 to 1. The test for a new day must therefore ask whether
    // the day differs, not whether it is greater.
    SetClock(DateTime::Of(2027, 1, 1));
    EXPECT_FALSE(shop.TryCheckIfNextDayCame() || cinema.TryCheckIfNextDayCame() || tasks.TryCheckIfNextDayCame());
    fetchAll();
    EXPECT_THAT(TakeSaves(), allSaves);
    EXPECT_EQ(tasks.currentTasksStartedAtDayOfYear, 1);
    EXPECT_EQ(tasks.weeklyRewardProgress, 0);
    // An earlier date is a different day as well, so new lists are drawn and saved again.
    SetClock(DateTime::Of(2026, 12, 31));  // a clock set back
    fetchAll();
    EXPECT_THAT(TakeSaves(), allSaves);
}

// The Recreate methods save new lists on a new day and leave complete ones alone. On the same day
// a cinema list that is one short of its five is replaced and saved, whereas a missing shop list
// is filled without a save.
TEST_F(DailyContentTest, ALoadReplacesAShortListOfCinemaOffers) {
    Await(shop.RecreateDailyOffersOfToday());
    Await(cinema.RecreateCinemaOffersOfToday());
    EXPECT_THAT(TakeSaves(), ElementsAre("ShopDailyOffers", "CinemaOffers"));
    Await(cinema.RecreateCinemaOffersOfToday());
    EXPECT_THAT(TakeSaves(), IsEmpty());
    cinema.cinemaOffersOfToday->pop_back();
    shop.dailyOffersOfToday.reset();
    Await(cinema.RecreateCinemaOffersOfToday());
    Await(shop.RecreateDailyOffersOfToday());
    EXPECT_EQ(cinema.cinemaOffersOfToday->size(), 5u);
    EXPECT_EQ(shop.dailyOffersOfToday->size(), 4u);
    EXPECT_THAT(TakeSaves(), ElementsAre("CinemaOffers"));
}

TEST_F(DailyContentTest, TheFirstDaysTasksAreTheTutorials) {
    // Opens the phases again that the fixture's constructor had marked as learned.
    data->globalLearningData->InitLearningPhases();
    for (int i = 0; i < 3; ++i) AddTask(GVLTaskType::TUTORIAL_KILL);
    // Three more types with one task each, made from their numbers; they get the IDs 3, 4 and 5.
    for (int i = 0; i < 3; ++i) AddTask(GVLTaskType(8 + i));
    tasks.GetTasksOfToday();
    // The learning data is saved first, with the phase now marked as learned, so the tutorials
    // aren't forced a second time.
    EXPECT_THAT(TakeSaves(), ElementsAre("GlobalLearningData", "TasksOfToday"));
    for (int i = 0; i < 3; ++i) EXPECT_EQ((*tasks.tasksOfToday)[i]->ID, i);
    std::set<int> later;
    for (int day = 0; day < 50; ++day)
        for (const int id : DrawnIDs()) later.insert(id);
    EXPECT_THAT(later, ElementsAre(0, 1, 2, 3, 4, 5));  // types without a task are replaced by the tutorials
}

// Runs two years of draws over the same tasks, first with nothing unlocked, discovered or in
// stock, then with everything at hand. Tasks that can't be done must stay out, with the tutorials
// filling up the day.
TEST_F(DailyContentTest, OnlyTasksThatThePlayerCanDoAreDrawn) {
    for (int i = 0; i < 3; ++i) AddTask(GVLTaskType::TUTORIAL_KILL);
    const auto hero = New<Survivor>();
    hero->heroData = MakeRecord<HeroData>();
    hero->heroData->name = "Harper";
    data->survivorsData->heroes = {hero};
    const auto zombie = New<EnemyEntryData>();
    zombie->enemyData = MakeRecord<EnemyData>();
    zombie->enemyData->name = "Ovum";
    data->enemyCollectionData->saveables.enemyCollection = {zombie};
    const auto bomb = New<PowerUpInventoryItem>();
    bomb->powerUpData = MakeRecord<PowerUpData>();
    bomb->powerUpData->name = "Bomb";
    data->powerUpInventoryData->inventory = {bomb};
    const auto turret = New<Deployable>();
    turret->name = "Turret";
    data->deployablesData->deployables = {turret};

    // The IDs go on from the three tutorials: killAny is 3 and killOva 4, up to 10 for the turret.
    // killAny names no zombie, so it can be done from the start.
    const auto killAny = AddTask(GVLTaskType::KILL), killOva = AddTask(GVLTaskType::KILL);
    killOva->zombieName = "Ovum";
    const auto withHero = AddTask(GVLTaskType::KILL_WITH_HERO), ovaWithHero = AddTask(GVLTaskType::KILL_WITH_HERO);
    withHero->actorHeroName = ovaWithHero->actorHeroName = "Harper";
    ovaWithHero->zombieName = "Ovum";
    const auto bullets = AddTask(GVLTaskType::DEAL_DAMAGE_TYPE), fire = AddTask(GVLTaskType::DEAL_DAMAGE_TYPE);
    fire->damageType = DamageType::FIRE_DAMAGE;
    AddTask(GVLTaskType::USE_POWERUP)->actorPowerUpName = "Bomb";
    AddTask(GVLTaskType::USE_SUPPORT_ITEM)->actorSupportItemName = "Turret";

    const auto drawnInAYear = [&] {
        std::set<int> drawn;
        for (int day = 0; day < 365; ++day) {
            const std::vector<int> ids = DrawnIDs();
            // A day has three different tasks, even while just four can be drawn.
            EXPECT_EQ(std::set<int>(ids.begin(), ids.end()).size(), 3u);
            drawn.insert(ids.begin(), ids.end());
        }
        return drawn;
    };
    // A set is sorted, so this reads 0, 1, 2, 3. The bullets task is missing as well: it names no
    // hero, but needs one who is unlocked.
    EXPECT_THAT(drawnInAYear(), ElementsAre(0, 1, 2, killAny->saveables.ID));
    // From here on the player has the hero, the turret, the discovered zombie and one bomb.
    hero->saveables.status = turret->saveable.status = UnitStatus::UNLOCKED;
    zombie->hasDiscovered = true;
    bomb->saveables.volumen = 1;
    // Leaves out ID 8: nothing here gives Harper fire damage, so even unlocking him doesn't make
    // that task possible.
    std::set<int> allButFire;
    for (const auto& task : tasks.tasks)
        if (task != fire) allButFire.insert(task->saveables.ID);
    EXPECT_EQ(drawnInAYear(), allButFire);
}

// Checks which of today's tasks an event counts for. A field that the task leaves open fits
// anything, a filled one must match, and a task outside today's three doesn't count even if it
// would fit.
TEST_F(DailyContentTest, EventsAdvanceTheTasksTheyFit) {
    const auto killOva = AddTask(GVLTaskType::KILL), withHero = AddTask(GVLTaskType::KILL_WITH_HERO);
    killOva->zombieName = "Ovum";
    withHero->actorHeroName = "Harper";
    withHero->taskHeroWeaponType = GVLHeroWeaponType::SPECIAL1;
    const auto without = AddTask(GVLTaskType::COMPLETE_WITHOUT_SUPPORT_ITEM);
    without->actorSupportItemName = "Turret";
    AddTask(GVLTaskType::KILL);  // not of today
    // No list has been chosen yet: the question gives nothing, although the pool has KILL tasks,
    // and it draws no list by itself.
    EXPECT_THAT(tasks.GetTodaysTaskOfType(GVLTaskType::KILL), IsEmpty());
    Choose({killOva, withHero, without});

    const auto killed = [&](GVLTaskType type, const char* zombie, const char* hero, GVLHeroWeaponType weapon) {
        return static_cast<int>(tasks.GetTodaysTaskOfKillType(type, zombie, hero, weapon).size());
    };
    using enum GVLHeroWeaponType;
    // Exactly 1: the KILL task that isn't of today names no zombie and would otherwise make it 2.
    EXPECT_EQ(killed(GVLTaskType::KILL, "Ovum", "", ANY), 1);
    EXPECT_EQ(killed(GVLTaskType::KILL, "Slowie", "", ANY), 0);
    EXPECT_EQ(killed(GVLTaskType::KILL, "Ovum", "Harper", ANY), 0);  // reported under its own type
    // withHero names no zombie, so a Slowie will do, but the weapon has to be SPECIAL1. With BASE
    // the same kill counts for nothing until the task's weapon becomes ANY.
    EXPECT_EQ(killed(GVLTaskType::KILL_WITH_HERO, "Slowie", "Harper", SPECIAL1), 1);
    EXPECT_EQ(killed(GVLTaskType::KILL_WITH_HERO, "Slowie", "Harper", BASE), 0);
    withHero->taskHeroWeaponType = ANY;
    EXPECT_EQ(killed(GVLTaskType::KILL_WITH_HERO, "Slowie", "Harper", BASE), 1);

    const auto wonWithout = [&] {
        return tasks.GetTodaysTaskOfCompleteWithoutSupportItemType(GVLTaskType::COMPLETE_WITHOUT_SUPPORT_ITEM).size();
    };
    EXPECT_EQ(wonWithout(), 1u);
    // The items used are kept in data->supportItemsData, not in the deployables that the fixture
    // links as tasks.supportItemsData. The name stands in the third slot, so all slots up to there
    // must be searched.
    data->supportItemsData->saveable.usedSupportItems[2] = "Turret";
    EXPECT_EQ(wonWithout(), 0u);
}

// Takes an expedition from idle through its running time to the rewards. The state text is "!"
// when idle, empty while under way and the number of rewards once these wait.
TEST_F(DailyContentTest, AnExpeditionEndsWithItsRewards) {
    const auto option = New<ExplorationOption>();
    option->durationInMinute = 90;
    // Cash is fixed at 3, the second reward ranges from 2 to 5 with both ends included, and the
    // third, whose last number is -1, must not turn up.
    option->scavengerRewards = {{ScavengerRewardType::CASH, 3, 3, 1},
                                {ScavengerRewardType(1), 2, 5, 1},
                                {ScavengerRewardType::DIESEL, 1, 1, -1}};
    ScavengerData& scavenger = *data->scavengerData;
    const Ref<SceneObject> timer = SceneObject::Make("Timer");
    std::string text;
    EXPECT_EQ(scavenger.GetState(), "!");
    EXPECT_FALSE(scavenger.RefreshTimer(option, timer, text));
    // Without an expedition the timer object is left as it was, here active.
    EXPECT_TRUE(timer->IsActive());

    scavenger.saveables.currentExplorationID = 6;
    // Started 30 minutes ago out of 90, so 60 are left and the text is "1h 0m 0s".
    scavenger.saveables.startDate = Time::UtcNow().PlusSeconds(-30 * 60);
    EXPECT_EQ(scavenger.GetState(), "");
    // Switched off beforehand, so that the next check proves that RefreshTimer turns it on.
    timer->SetActive(false);
    EXPECT_TRUE(scavenger.RefreshTimer(option, timer, text));
    EXPECT_TRUE(timer->IsActive());
    EXPECT_EQ(text, "1h 0m 0s");
    // Now exactly 90 minutes have passed. No time left counts as finished, and the timer is
    // hidden.
    SetClock(Time::UtcNow().PlusSeconds(3600));
    EXPECT_FALSE(scavenger.RefreshTimer(option, timer, text));
    EXPECT_FALSE(timer->IsActive());

    std::set<int> amounts;
    for (int i = 0; i < 100; ++i) {
        // Called again and again: the count stays at 2, so new rewards replace the old ones. With
        // 100 rounds, missing one of the four amounts is next to impossible.
        scavenger.CreateReward(option);
        const auto& rewards = scavenger.saveables.currentRewards.rewards;
        ASSERT_EQ(rewards.size(), 2u);
        EXPECT_EQ(rewards[0]->volumen, 3);
        EXPECT_EQ(rewards[1]->type, ScavengerCurrentRewardType::ALU_KEY);
        amounts.insert(rewards[1]->volumen);
    }
    EXPECT_THAT(amounts, ElementsAre(2, 3, 4, 5));
    EXPECT_EQ(scavenger.GetState(), "2");
    EXPECT_FALSE(scavenger.saveables.startDate);
    // One save for each CreateReward, and none from GetState or RefreshTimer, whose saves would be
    // counted here too.
    EXPECT_EQ(TakeSaves().size(), 100u);
}

// The description is found by the type of the ongoing event, not by its place in the order. There
// is none, and no crash, without a manager, without an ongoing event, for a type that the order
// lacks and for a null player.
TEST_F(GameData, AWeeklyEventIsDescribedByItsKind) {
    WeeklyEventOrderData& order = *data->weeklyEventOrderData;
    const auto raid = New<WeeklyEventMetaData>();
    raid->weeklyEventType = WeeklyEventType::DEAD_ROAD_RAID;
    order.eventOrder = {raid};
    EXPECT_EQ(order.GetMetaDataOfCurrentlyOngoingWeeklyEvent(), nullptr);
    const auto challenges = SceneObject::Make("Challenges")->Add<GVLEngine::Multiplayer::WeeklyChallengeManager>();
    EXPECT_EQ(order.GetMetaDataOfCurrentlyOngoingWeeklyEvent(), nullptr);
    const auto event = challenges->ongoingEventsData.emplace_back(New<WeeklyEventData>());
    event->weeklyEventType = WeeklyEventType::DEAD_ROAD_RAID;
    EXPECT_EQ(order.GetMetaDataOfCurrentlyOngoingWeeklyEvent(), raid);
    event->weeklyEventType = WeeklyEventType(4);
    EXPECT_EQ(order.GetMetaDataOfCurrentlyOngoingWeeklyEvent(), nullptr);
    EXPECT_EQ(order.GetMetaDataOfWeeklyEventPlayer(nullptr), nullptr);
}

// Shuffling keeps the elements, a pick comes from the list, and an empty list throws instead of
// being read. Random task types must not fall below KILL.
TEST(RandomChoiceTest, ChoosesFromWhatThereIs) {
    std::vector<int> list = {1, 2, 3};
    EXPECT_THAT(ShuffleList(list), testing::UnorderedElementsAre(1, 2, 3));
    EXPECT_THAT(list, Contains(GetRandomElement(list)));
    EXPECT_THROW(GetRandomElement(std::vector<int>()), std::invalid_argument);
    for (int i = 0; i < 50; ++i) EXPECT_GE(GetRandomEnumValue<GVLTaskType>(11), GVLTaskType::KILL);
}

}  // namespace
