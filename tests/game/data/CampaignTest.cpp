/*
 * Builds small campaigns out of empty records and checks what the data classes work out from them:
 * stars and rank, the reward ladder, which adventures are open, which mission comes next and what
 * the map should point out. The helpers of CampaignTest append to the shared data, and the tests
 * then alter the saved state of single records and ask again. The answers follow those changes
 * directly, so one record can go through several stages or table rows. Two tests at the end use
 * the plain GameData fixture, as achievements and learning phases need no campaign.
 */
#include "engine/core/SceneObject.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine::Data;

namespace {

constexpr auto story = MissionType::STORY_EPISODE_MISSION;
constexpr auto prequel = MissionType::SURVIVOR_PREQUEL_MISSION;
// Side missions are what makes an adventure elite: the counts for elite adventures below go by
// this type.
constexpr auto elite = MissionType::SIDE_MISSION;

// The helpers return the new record, so that a test can go on to change its saved state. Lists
// keep the order of the calls, which matters where the first match wins.
class CampaignTest : public GameData {
protected:
    Ref<LocationData> AddLocation(int id) {
        const auto location = MakeRecord<LocationData>();
        location->locationID = id;
        data->worldData->locationList.push_back(location);
        return location;
    }
    // Makes one mission per given type, in that order. The adventure knows its cost alone; stars,
    // heroes and rungs are added by the tests that need them.
    Ref<AdventureData> AddAdventure(Ref<LocationData> location, AdventureCostType cost,
                                    std::vector<MissionType> missions) {
        const auto adventure = MakeRecord<AdventureData>();
        adventure->adventureCostType = cost;
        for (const MissionType type : missions) {
            adventure->missionDataList.push_back(MakeRecord<MissionData>());
            adventure->missionDataList.back()->missionType = type;
        }
        location->adventureList.push_back(adventure);
        return adventure;
    }
    Shared<Survivor> AddHero(UnitStatus status) {
        const auto survivor = New<Survivor>();
        survivor->heroData = MakeRecord<HeroData>();
        survivor->saveables.status = status;
        data->survivorsData->heroes.push_back(survivor);
        return survivor;
    }
    // Without an adventure the rung is just a step on the ladder. With one, it is what opens an
    // adventure paid for in stars.
    Shared<StarReward> AddRung(int starRequirement, Ref<AdventureData> adventure = nullptr) {
        const auto rung = New<StarReward>();
        rung->starRequirement = starRequirement;
        rung->adventureData = adventure;
        data->starRewardData->starRewards.push_back(rung);
        return rung;
    }
};

TEST_F(CampaignTest, StarsAndRankAddUpOverTheWholeGame) {
    const auto location = AddLocation(1);
    location->supplyRunList.push_back(MakeRecord<MissionData>());
    // These three stars must not show up in the sums below, since supply runs do not count towards
    // the player's stars.
    location->supplyRunList[0]->saveables.starsEarned = 3;
    const auto adventure = AddAdventure(location, AdventureCostType::FREE, {story, story, story, prequel});
    adventure->missionDataList[1]->saveables.starsEarned = 2;
    // Earned and latest stars are kept apart, so the two getters must give 2 and 3 for the same
    // mission.
    adventure->missionDataList[1]->saveables.starsEarnedLatest = 3;
    const PlayerData& player = *data->playerData;
    EXPECT_EQ(player.GetStars(), 2);
    EXPECT_EQ(player.GetStarsEarnedLatest(), 3);
    // Three stars for each of the three story missions. Neither the prequel nor the supply run
    // adds to what can be won.
    EXPECT_EQ(player.GetAllAvailableStars(), 9);

    // Locked heroes count for the rank too: 1 + 2 + 4 = 7, and the deployables add 1 + 3 = 4,
    // which makes 11.
    for (const int lvl : {1, 2, 4}) AddHero(UnitStatus::LOCKED)->saveables.heroLvl = lvl;
    for (const int lvl : {1, 3}) {
        data->deployablesData->deployables.push_back(New<Deployable>());
        data->deployablesData->deployables.back()->saveable.lvl = lvl;
    }
    EXPECT_EQ(player.GetRank(), 11);
    EXPECT_EQ(player.GetProgressionStatus(), 3);

    AddSaveManager();
    // The sums have to come out the same after the scene object that carries the data has been
    // destroyed.
    Destroy(Ref<SceneObject>(data->object));
    EXPECT_EQ(player.GetStars(), 2);
    EXPECT_EQ(player.GetRank(), 11);
}

TEST_F(CampaignTest, WeeksAreCountedAsTheDeviceDoes) {
    // The numbering of weeks depends on the locale, so it is fixed here and the result does not
    // vary with the machine.
    ASSERT_EQ(setenv("LC_ALL", "C", 1), 0);  // from Sunday on; four days make a first week
    // The first of January 2025 is a Wednesday, and its week has four days in the new year, so it
    // is week 1. In 2026 the year starts on a Thursday; the three days up to Saturday belong to
    // week 53 of the old year, and week 1 begins on Sunday the fourth.
    const std::pair<DateTime, int> weeks[] = {
        {DateTime::Of(2025, 1, 1), 1},
        {DateTime::Of(2026, 1, 3), 53},
        {DateTime::Of(2026, 1, 4), 1},
        {DateTime::Of(2026, 12, 31), 52},
    };
    for (const auto& [date, week] : weeks) {
        data->playerData->userMeta.lastDate = date;
        EXPECT_EQ(data->playerData->GetWeekOfYear(), week) << date.ToText();
    }
}

TEST_F(CampaignTest, TheLadderIsClaimedFromBelow) {
    const auto adventure = AddAdventure(AddLocation(1), AdventureCostType::FREE, {story, story});
    adventure->missionDataList[0]->saveables.starsEarned = 3;
    // With three stars earned, the rungs at 1 and 3 are reached, the latter exactly, and the one
    // at 4 is not.
    const auto first = AddRung(1), second = AddRung(3), third = AddRung(4);
    const StarRewardData& ladder = *data->starRewardData;
    // Next is the lowest rung reached but not collected, last the highest such rung, and goal the
    // lowest one still out of reach. With one rung left to collect, next and last are the same.
    const auto expect = [&](const char* when, auto next, auto last, int count, auto goal) {
        SCOPED_TRACE(when);
        EXPECT_EQ(ladder.GetNextClaimable(), next);
        EXPECT_EQ(ladder.GetLastAvailable(), last);
        EXPECT_EQ(ladder.GetClaimableRewardsCount(), count);
        EXPECT_EQ(ladder.GetNextGoal(), goal);
    };
    // An empty pointer is the expected answer when there is nothing to claim or no goal left.
    const Shared<StarReward> none;
    expect("two are reached", first, second, 2, third);
    EXPECT_FALSE(ladder.GetAvailabilityOf(third));
    first->saveables.isCollected = true;
    expect("one is collected", second, second, 1, third);
    second->saveables.isCollected = third->saveables.isCollected = true;
    // Brings the total to 6, above the highest rung at 4, so no goal remains.
    adventure->missionDataList[1]->saveables.starsEarned = 3;
    expect("all are collected", none, none, 0, none);
}

TEST_F(CampaignTest, WhatAnAdventureCostsDecidesWhenItOpens) {
    const auto location = AddLocation(1);
    // Supplies the three stars that the cases measure their requirement against.
    AddAdventure(location, AdventureCostType::DOLLAR, {story})->missionDataList[0]->saveables.starsEarned = 3;
    const auto hero = AddHero(UnitStatus::LOCKED);
    const auto adventure = AddAdventure(location, AdventureCostType::FREE, {elite});
    const Shared<StarReward> rung = AddRung(3, adventure);
    adventure->requiredHeroes = {hero->heroData};
    // Available, unlocked and waiting are separate answers. A free adventure is available from the
    // start but unlocked only once started. One for stars needs enough of them to be available,
    // and its rung collected to be unlocked. One for heroes looks at the heroes and not at the
    // rung. An unknown cost opens nothing, and a started adventure waits no longer.
    const struct {
        const char* what;
        AdventureCostType cost;
        int starRequirement;
        bool isRungCollected;
        UnitStatus heroStatus;
        bool isStarted;
        bool isAvailable, isUnlocked, isWaiting;
    } cases[] = {
        {"free", AdventureCostType::FREE, 3, false, UnitStatus::LOCKED, false, true, false, true},
        {"free, started", AdventureCostType::FREE, 3, false, UnitStatus::LOCKED, true, true, true, false},
        {"dollar", AdventureCostType::DOLLAR, 3, false, UnitStatus::LOCKED, false, true, true, true},
        {"too few stars", AdventureCostType::STAR, 4, true, UnitStatus::LOCKED, false, false, false, false},
        {"rung not collected", AdventureCostType::STAR, 3, false, UnitStatus::LOCKED, false, true, false, false},
        {"rung collected", AdventureCostType::STAR, 3, true, UnitStatus::LOCKED, false, true, true, true},
        {"stars, started", AdventureCostType::STAR, 3, true, UnitStatus::LOCKED, true, true, true, false},
        {"hero missing", AdventureCostType::HEROES, 3, true, UnitStatus::LOCKED, false, false, false, false},
        {"hero owned", AdventureCostType::HEROES, 3, false, UnitStatus::UNLOCKED, false, true, true, true},
        {"of a newer version", AdventureCostType(9), 3, true, UnitStatus::UNLOCKED, false, false, false, false},
    };
    for (const auto& wanted : cases) {
        SCOPED_TRACE(wanted.what);
        // All cases share one adventure, rung and hero, so each row has to set every value that an
        // earlier one may have changed.
        adventure->adventureCostType = wanted.cost;
        adventure->saveables.isAdventureStarted = wanted.isStarted;
        rung->starRequirement = wanted.starRequirement;
        rung->saveables.isCollected = wanted.isRungCollected;
        hero->saveables.status = wanted.heroStatus;
        EXPECT_EQ(adventure->GetAvailability(), wanted.isAvailable);
        EXPECT_EQ(adventure->IsUnlocked(), wanted.isUnlocked);
        EXPECT_EQ(adventure->IsWaitingForStart(), wanted.isWaiting);
    }

    // An adventure for stars that no rung leads to cannot be opened, and -1 stands for the missing
    // requirement.
    const auto withoutRung = AddAdventure(location, AdventureCostType::STAR, {story});
    EXPECT_FALSE(withoutRung->GetAvailability());
    EXPECT_EQ(withoutRung->GetStarRequirement(), -1);
    adventure->adventureCostType = AdventureCostType::HEROES;
    // With no hero required, there is none missing, so the adventure is available.
    adventure->requiredHeroes = {};
    EXPECT_TRUE(adventure->GetAvailability());
}

TEST_F(CampaignTest, TheNextMissionIsTheFirstOpenOneNotWonYet) {
    const auto location = AddLocation(1);
    for (const MissionType kind : {story, prequel}) {
        const auto adventure = AddAdventure(location, AdventureCostType::FREE, {kind, kind, kind});
        const auto& missions = adventure->missionDataList;
        // While no mission is open, the answer is the last one of the list and not null.
        EXPECT_TRUE(adventure->GetNextMission() == missions[2]);
        missions[0]->saveables.missionStatus = missions[1]->saveables.missionStatus = MapItemStatus::UNLOCKED;
        EXPECT_TRUE(adventure->GetNextMission() == missions[0]);
        // What counts as won depends on the kind: a story mission needs stars from its latest
        // play, a prequel the mark that it is completed. The other value would leave the mission
        // next in line.
        if (kind == story) missions[0]->saveables.starsEarnedLatest = 2;
        else missions[0]->saveables.isCompleted = true;
        EXPECT_TRUE(adventure->GetNextMission() == missions[1]);
    }
}

TEST_F(CampaignTest, AnAdventuresRewardNeedsAllStarsOrAllMissions) {
    const auto location = AddLocation(1);
    const auto stars = AddAdventure(location, AdventureCostType::FREE, {story, story});
    stars->missionDataList[0]->saveables.starsEarned = 3;
    // 5 of 6 stars are not enough, although both missions have been won.
    stars->missionDataList[1]->saveables.starsEarned = 2;
    EXPECT_FALSE(stars->IsRewardClaimable());
    stars->missionDataList[1]->saveables.starsEarned = 3;
    EXPECT_TRUE(stars->IsRewardClaimable());

    // For missions without stars, the reward waits until the last one is completed.
    const auto missions = AddAdventure(location, AdventureCostType::FREE, {elite, elite});
    missions->missionDataList[0]->saveables.isCompleted = true;
    EXPECT_FALSE(missions->IsRewardClaimable());
    missions->missionDataList[1]->saveables.isCompleted = true;
    EXPECT_TRUE(missions->IsRewardClaimable());

    const WorldData& world = *data->worldData;
    // Despite the wording these return a count, so two adventures with a reward to claim would
    // give 2.
    EXPECT_EQ(world.IsStoryAdventureHasClaimableRewardExist(), 1);
    EXPECT_EQ(world.IsEliteAdventureHasClaimableRewardExist(), 1);
    stars->saveables.isAdventureRewardClaimed = missions->saveables.isAdventureRewardClaimed = true;
    // A claimed reward drops out. Neither count can be negative, so a sum of 0 means that both are
    // 0.
    EXPECT_EQ(world.IsStoryAdventureHasClaimableRewardExist() + world.IsEliteAdventureHasClaimableRewardExist(), 0);
}

TEST_F(CampaignTest, TheMapCountsWhatWaitsForThePlayer) {
    const auto first = AddLocation(1), second = AddLocation(2);
    const auto started = AddAdventure(first, AdventureCostType::FREE, {story});
    AddAdventure(second, AdventureCostType::FREE, {story});
    const auto past = AddAdventure(second, AdventureCostType::FREE, {prequel});
    const WorldData& world = *data->worldData;
    started->saveables.isAdventureStarted = true;
    // The started adventure is counted along with the one in the second location, so the mark for
    // having started is not enough by itself.
    EXPECT_EQ(world.IsStoryAdventureWaitingForStartExist(), 2);  // its first mission is not on the map yet
    EXPECT_FALSE(first->HasAdventureStarted());
    started->missionDataList[0]->saveables.missionStatus = MapItemStatus::UNLOCKED;
    EXPECT_EQ(world.IsStoryAdventureWaitingForStartExist(), 1);
    EXPECT_TRUE(first->HasAdventureStarted());
    EXPECT_EQ(world.IsPrequelAdventureWaitingForStartExist(), 1);
    // Given an adventure, the same question is about that one alone, and it is false for an
    // adventure of another kind.
    EXPECT_TRUE(world.IsPrequelAdventureWaitingForStartExist(past));
    EXPECT_FALSE(world.IsPrequelAdventureWaitingForStartExist(started));
    EXPECT_EQ(world.IsEliteAdventureWaitingForStartExist(), 0);

    // A location's own counts go by the cost: a free adventure is in neither.
    EXPECT_TRUE(first->GetAvailability());
    EXPECT_FALSE(second->GetAvailability());
    const auto one = AddHero(UnitStatus::UNLOCKED), two = AddHero(UnitStatus::UNLOCKED);
    // What decides between the two counts is the number of heroes required, not the type of the
    // missions. The adventure for one hero counts as a prequel, the one for two as an adventure,
    // although both hold story missions.
    AddAdventure(second, AdventureCostType::HEROES, {story})->requiredHeroes = {one->heroData};
    AddAdventure(second, AdventureCostType::HEROES, {story})->requiredHeroes = {one->heroData, two->heroData};
    EXPECT_EQ(second->GetAvailabledPrequels(), 1);
    EXPECT_EQ(second->GetAvailabledAdventures(), 1);
    EXPECT_TRUE(second->GetAvailability());

    for (const auto& location : {first, second}) location->supplyRunList = {MakeRecord<MissionData>()};
    // Supply runs exist in both locations but are still locked, so the map has nothing to show for
    // them.
    EXPECT_EQ(world.GetCountOfUnlockedSupplyRuns(), 0);
    for (const auto& location : {first, second})
        location->supplyRunList[0]->saveables.missionStatus = MapItemStatus::UNLOCKED;
    EXPECT_EQ(world.GetCountOfUnlockedSupplyRuns(), 2);
}

TEST_F(CampaignTest, MissionsKnowTheirAdventureAndHeroesTheirMission) {
    const auto first = AddLocation(1), second = AddLocation(2);
    AddAdventure(first, AdventureCostType::FREE, {story});
    const auto adventure = AddAdventure(second, AdventureCostType::FREE, {story, story});
    const auto supplyRun = MakeRecord<MissionData>();
    second->supplyRunList = {supplyRun};
    EXPECT_TRUE(adventure->missionDataList[1]->GetAdventure() == adventure);
    // A supply run hangs directly on its location, so there is no adventure to find and the answer
    // is empty.
    EXPECT_FALSE(supplyRun->GetAdventure());
    EXPECT_EQ(adventure->GetLocationID(), 2);
    // A record that is in no location's list answers -1.
    EXPECT_EQ(MakeRecord<AdventureData>()->GetLocationID(), -1);

    const auto harper = MakeRecord<HeroData>();
    EXPECT_FALSE(data->worldData->GetLocationInfoOfHero(harper));
    // Both missions hand out the same hero, so the answer below also shows that the first mission
    // in the list is the one reported.
    for (const auto& mission : adventure->missionDataList) mission->heroDataReward = harper;
    adventure->adventureName = "The bridge";
    adventure->missionDataList[0]->title = "Nightfall";
    const auto info = data->worldData->GetLocationInfoOfHero(harper);
    ASSERT_TRUE(info);
    EXPECT_EQ(info->locationID, 2);
    EXPECT_EQ(info->adventureName, "The bridge");
    EXPECT_EQ(info->missionName, "Nightfall");
}

TEST_F(CampaignTest, NewHeroesOpenEliteAdventuresOnePopupAfterTheOther) {
    const auto location = AddLocation(1);
    const auto one = AddHero(UnitStatus::UNLOCKED_NEW), two = AddHero(UnitStatus::LOCKED);
    const auto popup = SceneObject::MakeTemplate("Popup");
    // The popup is set on each of these adventures, since one without it is left out when the
    // popups are shown.
    const auto add = [&](MissionType kind, std::vector<Ref<HeroData>> heroes) {
        const auto adventure = AddAdventure(location, AdventureCostType::HEROES, {kind});
        adventure->requiredHeroes = std::move(heroes);
        adventure->unlockUILayerPrefab = popup.get();
        return adventure;
    };
    // Needs the same hero as the next one, but is a story and must therefore not appear among the
    // results.
    add(story, {one->heroData});
    const auto alone = add(elite, {one->heroData});
    add(elite, {one->heroData, two->heroData});
    // The adventure for both heroes is missing here because the second hero is still locked. For
    // the same reason that hero's own list is empty.
    EXPECT_EQ(location->GetUnlockedAdventureRequiresHero(one->heroData), std::vector{alone});
    EXPECT_TRUE(location->GetUnlockedAdventureRequiresHero(two->heroData).empty());
    two->saveables.status = UnitStatus::UNLOCKED_NEW;

    const Ref<SceneObject> layer = SceneObject::Make("Layer");
    // The popups are created under this static parent, so it has to be set before they are asked
    // for.
    WorldData::unlockUILayerTr = layer;
    const auto heroes = std::vector{one->heroData, two->heroData};
    // The task runs on over several frames and waits for the popup on show to be destroyed. It is
    // kept here so that the test can ask whether it has finished.
    const Task<> shown = data->worldData->ShowNewlyUnlockedEliteAdventures(heroes);
    // Three matches, one for the first hero alone and the shared adventure found through either
    // hero, come down to two popups. One child at a time shows that the second waits for the
    // first.
    for (int i = 0; i < 2; ++i) {  // the one for both heroes comes once
        Frames(5);
        ASSERT_EQ(layer->ChildCount(), 1) << i;
        EXPECT_FALSE(shown.IsFinished());
        // Stands in for the player closing the popup, which is what lets the task go on.
        Destroy(layer->Child(0));
    }
    Frames(5);
    EXPECT_TRUE(shown.IsFinished());
    EXPECT_EQ(layer->ChildCount(), 0);
    EXPECT_TRUE(Log::Contains("Available Heroes priced adventures: 2"));

    alone->unlockUILayerPrefab = nullptr;  // the others still show theirs
    // The form for a single hero. Both elite adventures match, but the one without a popup is
    // passed over and must not hold up the other.
    data->worldData->ShowNewlyUnlockedEliteAdventures(one->heroData);
    Frames(5);
    ASSERT_EQ(layer->ChildCount(), 1);
    Destroy(layer->Child(0));
    // Lets the task see that its popup is gone and come to its end before the test does.
    Frames(5);
}

TEST_F(GameData, TheBadgeOfAchievementsCountsUnclaimedOnes) {
    const auto achievement = New<Achievement>();
    // The first achievement stays as it was made, neither completed nor claimed, and must not be
    // counted at any stage.
    data->achievementsData->achievements = {New<Achievement>(), achievement};
    EXPECT_EQ(data->achievementsData->GetClaimableCount(), 0);
    achievement->saveables.isCompleted = true;
    EXPECT_EQ(data->achievementsData->GetClaimableCount(), 1);
    // Claimed ones leave the count although they are still completed.
    achievement->saveables.isClaimed = true;
    EXPECT_EQ(data->achievementsData->GetClaimableCount(), 0);
}

TEST_F(GameData, ANewGameHasLearnedNothing) {
    GlobalLearningData& learning = *data->globalLearningData;
    // The second round shows that setting up the phases again wipes out what was learned in the
    // first.
    for (int time = 0; time < 2; ++time) {
        learning.InitLearningPhases();
        const auto& phases = learning.saveables.learningPhases;
        ASSERT_EQ(phases.size(), 40u);
        for (int state = 0; state < 40; ++state) {
            // A phase sits in the list at the number of its own state, so the state can serve as
            // an index.
            EXPECT_EQ(static_cast<int>(phases[state]->learningState), state);
            EXPECT_FALSE(phases[state]->hasLearned);
        }
        // Answers true the first time and marks the phase as learned, which is why the same call
        // right after it gives false.
        EXPECT_TRUE(learning.LearnOnce(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_SEE_PREQUEL_RULES));
        EXPECT_FALSE(learning.LearnOnce(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_SEE_PREQUEL_RULES));
    }
}

}  // namespace
