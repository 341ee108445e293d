/*
 * Tests the checker of game content, first on the game's own content and then on small faulty
 * records written for the purpose. The OwnContent tests reload the real content, expect no
 * complaint about it and make objects from its templates to see that the game's classes can work
 * with them. The ContentCheck tests write JSON into a folder, load it and look for the expected
 * complaints in what Content::Check returns. Loaded content is global state that outlives a test,
 * so the ContentCheck tests clear it at their end and OwnContent loads it afresh at its start.
 */
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "game/data/DataManager.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/HeroData.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <gmock/gmock.h>

using engine::Content;
using namespace GVLEngine::Data;

namespace {

// Loads the real content in the constructor. gtest makes a new fixture object for each test, so
// these tests don't depend on what a ContentCheck test loaded or cleared before them.
class OwnContent : public Game {
protected:
    OwnContent() { Content::Reload("content"); }
};

// The matcher gets the whole list and not just its size, so a failure prints the complaints
// themselves. A new rule in Check has to hold for the real content too, or this test breaks.
TEST_F(OwnContent, HasNoMistakes) { EXPECT_THAT(Content::Check(), testing::IsEmpty()); }

// Writes a list as JSON by way of its field description, so that two lists can be compared by
// content. The packages are held by pointer: comparing the lists directly would ask whether they
// hold the same objects, not whether these say the same.
template <class T>
std::string TextOf(const T& list) {
    return engine::ToJson(engine::FieldTypeOf<T>().Write(&list, nullptr));
}

// Its tables of offers stay what the game makes of the power-ups that there are.
TEST_F(OwnContent, ServesTheDataManager) {
    // The tables compared below are those that this copy got from the template, so they show what
    // is stored in the content.
    const auto data = MakeCopy(Content::Template("data/DataManager"))->Get<GVLEngine::Utils::DataManager>();
    EXPECT_GT(Content::Find<HeroData>("heroes/Ziro")->lastCharacterParameter.stamina, 0);
    // A bare ShopData that belongs to no data manager and is handed no power-ups: Initialize has
    // to find them by itself, so keep the copy above in front of it. The names of packages contain
    // those of power-ups, so a renamed power-up makes the stored table differ from the computed
    // one.
    ShopData shop;
    shop.Initialize();
    EXPECT_EQ(TextOf(data->ShopData()->dailyOfferPackages), TextOf(shop.dailyOfferPackages));
    CinemaData cinema;
    cinema.Initialize();
    EXPECT_EQ(TextOf(data->CinemaData()->cinemaOfferPackages), TextOf(cinema.cinemaOfferPackages));
}

// With nothing to load from, the first request for today's tasks finds the learning phase of the
// first daily tasks still open. It then gives the tutorials, IDs 0, 1 and 2 in this order, and
// marks the phase as learned.
TEST_F(OwnContent, WithoutASaveManagerTheFirstTasksAreTheTutorials) {
    const auto data = MakeCopy(Content::Template("data/DataManager"))->Get<GVLEngine::Utils::DataManager>();
    std::vector<int> ids;
    for (const auto& task : data->TasksData()->GetTasksOfToday()) ids.push_back(task->ID);
    EXPECT_THAT(ids, testing::ElementsAre(0, 1, 2));

    MakeCopy(Content::Template("data/DataManager"));  // the next scene's forgets nothing
    const auto firstTasks = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_FIRST_DAILY_TASKS_GENERATED;
    // Read after the second data manager was made: if that one set the learning phases up anew,
    // the flag would be false again and the tutorials would come back with the next scene.
    EXPECT_TRUE(data->GlobalLearningData()->GetPhase(firstTasks)->hasLearned);
}

// Tells two ways of entering a scene apart. A zombie that is there when the scene wakes is part of
// the scenery and stays undiscovered, while one that is added to the running scene counts as seen.
TEST_F(OwnContent, AZombieIsDiscoveredWhenItAppearsAndNotByStandingInTheScene) {
    const auto scene = engine::SceneObject::Make("scene");
    // Inactive while it is filled, so that the zombie and the mission wake together on
    // SetActive(true). In an active scene the first Gasbag would itself be a newcomer.
    scene->SetActive(false);
    for (const char* name : {"zombies/Gasbag", "battle/Mission"}) MakeCopy(Content::Template(name), scene);
    scene->SetActive(true);
    const auto encyclopedia = GVLEngine::Utils::DataManager::SharedInstance->EnemyCollectionData();
    // Lets the game run on before the check, so that a discovery made by a later update, and not
    // on waking, would be noticed too.
    Frames();
    EXPECT_FALSE(encyclopedia->GetEnemyEntryByName("Gasbag")->hasDiscovered);
    MakeCopy(Content::Template("zombies/Gasbag"), scene);
    // No frames pass between the copy and this line: the discovery has to happen while the zombie
    // is being made.
    EXPECT_TRUE(encyclopedia->GetEnemyEntryByName("Gasbag")->hasDiscovered);
    Destroy(scene);
}

// A pool with this task, and who and what the player has.
std::string PoolWith(const std::string& task) {
    // Records without a "$name" are called after their file, here A, and a reference is resolved
    // among the records of its own type. That is why "A" can stand for the enemy collection, the
    // roster, the power-ups, the support items, the hero and the weapon at once. Ann's special
    // weapon Torch has a postAttack and no direct damage, which makes the SPECIAL1 task below
    // impossible, while the misspelt names "Slowy", "Anne" and "Turet" match nothing in the pool.
    return R"([{"TasksData": {"enemyCollectionData": "A", "survivorsData": "A", "powerUpInventoryData": "A",
                              "supportItemsData": "A", "tasks": [)" + task + R"(]}},
               {"EnemyCollectionData": {}}, {"PowerUpInventoryData": {}}, {"DeployablesData": {}},
               {"SurvivorsData": {"heroes": [{"heroData": "A"}]}}, {"HeroData": {"name": "Ann", "special1Weapon": "A"}},
               {"WeaponData": {"name": "Torch", "parameters": [{"postAttack": 5}]}}])";
}

// Each file has one mistake that matters here, and whatever else it lacks.
TEST(ContentCheck, EachMistakeIsNamedWithRecordAndEntry) {
    // Pairs of a record file and a part of the complaint it must cause. A message begins with the
    // record's name, then gives the path of the entry, with rows counted from 0: in the
    // TeamMoraleData case row 0 costs 5 and row 1 is empty, so the complaint is about
    // parameters[1]. Some files stand here more than once, such as the empty MissionData, which
    // lacks a title and also stands in no adventure. For a new rule, add a pair with the smallest
    // file that breaks it.
    const std::pair<std::string, const char*> cases[] = {
        {R"({"BusData": {}})", "A: parameters: has no level"},
        {R"({"MikesSkillData": {}})", "A: parameters: has no level"},
        {R"({"TurretData": {}})", "A: parameters: has no level"},
        {R"({"TeamMoraleData": {"parameters": [{"upgradeCost": 5}, {}]}})", "A: parameters[1]: has no price"},
        {R"({"TurretData": {"parameters": [{"hp": 10}]}})", "A: parameters[0]: has no price"},
        {R"({"MikesSkillData": {"saveables": {"lvl": 2}}})", "A: saveables.lvl: must start at 1"},
        {R"({"SurvivorsData": {"heroes": [{}, {"saveables": {"heroLvl": 0}}]}})",
         "A: heroes[1].saveables.heroLvl: must start at 1"},
        {R"({"WastelandBankVaultData": {"capacity": [100]}})", "A: capacity: must have 10 entries"},
        {R"({"HeroData": {"name": "A/B"}})", "A: name: must be a text without \"/\""},
        {R"({"HeroData": {"xpLevelTable": [0, 50, 50]}})", "A: xpLevelTable: must rise from 0"},
        {R"({"HeroData": {"speed": 0}})", "A: speed: must be above 0"},
        {R"({"HeroData": {}})", "A: special1Weapon: has no level"},
        {R"([{"HeroData": {"baseWeapon": "W", "characterParameters": [{}]}},
             {"WeaponData": {"$name": "W", "parameters": [{}, {}]}}])",
         "A: characterParameters: has fewer levels than the base weapon"},
        {R"([{"HeroUpgradeCostData": {"upgradeCost": [5]}}, {"WeaponData": {"$name": "W", "parameters": [{}, {}]}}])",
         "A: upgradeCost: has no price for the top level of W"},
        {R"({"HeroUpgradeCostData": {"upgradeCost": [5, 0]}})", "A: upgradeCost[1]: is no price"},
        {R"({"AdventureData": {"UID": "1"}})", "A: missionDataList: is empty"},
        {R"({"MissionData": {"missionType": "SUPPLY_RUN", "rewardSupplyRun": [{}]}})",
         "A: rewardSupplyRun: must have an entry for each difficulty"},
        {R"({"MissionData": {"sceneName": "Nowhere"}})", "A: sceneName: there is no scene \"Nowhere\""},
        {R"({"MissionData": {}})", "A: title: is missing"},
        {R"({"MissionData": {}})", "A: (top): must stand in an adventure's missionDataList once, not 0"},
        {R"({"MissionRewardData": {}})", "A: (top): must stand in an adventure's missionRewardDataList once, not 0"},
        {R"({"AdventureData": {}})", "A: (top): must stand in a location's adventureList once, not 0"},
        {R"({"LocationData": {}})", "A: (top): must stand in the world's locationList once, not 0"},
        {R"([{"MissionData": {"missionType": "SUPPLY_RUN"}}, {"LocationData": {"supplyRunList": ["A", "A"]}}])",
         "A: (top): must stand in a location's supplyRunList once, not 2"},
        {R"([{"AdventureData": {"missionDataList": ["A", "B"]}}, {"MissionData": {"missionType": "SIDE_MISSION"}},
             {"MissionData": {"$name": "B"}}])",
         "A: missionDataList: B has not the missionType of A"},
        {R"({"HeroData": {}})", "A: (top): is not among the roster's heroes"},
        {R"({"SurvivorsData": {"heroes": [{}]}})", "A: heroes[0].ingameHeroObjectPrefab: is missing"},
        {R"({"SurvivorsData": {"heroes": [{}]}})", "A: heroes[0].heroData: is missing"},
        {R"([{"SurvivorsData": {"heroes": [{"heroData": "A"}, {"heroData": "B"}]}}, {"HeroData": {"name": "Ann"}},
             {"HeroData": {"$name": "B", "name": "Ann"}}])",
         "A: heroes[1].heroData: an earlier hero has the name \"Ann\" too"},
        {R"([{"SurvivorsData": {"heroes": [{"heroData": "A", "acquisitionType": "MISSION_REWARD"}]}},
             {"HeroData": {}}, {"MissionData": {}}])",
         "A: heroes[0].acquisitionType: the hero is no mission's heroDataReward"},
        {R"({"MissionData": {"UID": " "}})", "A: UID: is empty"},
        {R"([{"AchievementsData": {"achievements": [{"UID": "1"}]}}, {"MissionData": {"$name": "M", "UID": "1"}}])",
         "A: achievements[0].UID: is also that of records/M: UID"},
        {R"({"PowerUpData": {"targetType": "TEAM", "modType": "MULTIPLICATION"}})",
         "A: heroSpecial2WeaponModParams.coolDown: must be above 0"},
        {R"([{"PowerUpInventoryData": {}}, {"PowerUpData": {"$name": "P"}}])", "A: inventory: lacks P"},
        {R"({"PowerUpInventoryData": {}})", "A: inventory: must have 8 entries"},
        {R"([{"EnemyCollectionData": {}}, {"EnemyData": {"$name": "Z", "name": "Z"}}])",
         "A: saveables.enemyCollection: lacks Z"},
        {R"({"UpgradeItemsData": {"flatMaxValues": [1]}})", "A: flatMaxValues: must have 5 entries"},
        {R"({"UpgradeItemsData": {"saveable": {"upgradeItems": [{}]}}})", "A: saveable.upgradeItems[0].UID: is empty"},
        {R"({"UpgradeItemMetaListData": {}})", "A: upgradeItemMetaDataList: must have one Food of Cool_Guy, not 0"},
        {R"({"UpgradeItemMetaListData": {"upgradeItemMetaDataList": [{"synergyType": "Boss", "rarity": "RARE"}]}})",
         "A: upgradeItemMetaDataList[0]: has not the rarity of its synergy type"},
        {R"({"UpgradeItemSynergyTypeListData": {}})",
         "A: upgradeItemSynergyTypeList: must have one entry for Urban, not 0"},
        {R"({"UpgradeItemSynergyTypeListData": {"upgradeItemSynergyTypeList": [{"cashRewardBonusPercent": 0.6}]}})",
         "A: upgradeItemSynergyTypeList[0].cashRewardBonusPercent: must be whole"},
        {R"({"TasksData": {"tasks": [{"saveables": {"ID": 4}}]}})", "A: tasks[0]: must have the ID 0"},
        {R"({"TasksData": {"tasks": [{"taskType": "KILL"}]}})", "A: tasks[0]: must be a tutorial"},
        {R"({"TasksData": {"tasks": [{}, {}]}})", "A: tasks[1]: has the ID 0 of another one"},
        {R"({"TasksData": {}})", "A: (top): must refer to the player's four collections"},
        {PoolWith(R"({"zombieName": "Slowy"})"), "A: tasks[0]: there is no \"Slowy\""},
        {PoolWith(R"({"actorHeroName": "Anne"})"), "A: tasks[0]: there is no \"Anne\""},
        {PoolWith(R"({"actorSupportItemName": "Turet"})"), "A: tasks[0]: there is no \"Turet\""},
        {PoolWith(R"({"actorHeroName": "Ann", "taskHeroWeaponType": "SPECIAL1"})"),
         "A: tasks[0]: can't be done: Torch deals no direct damage"},
        {R"({"HeroData": {"characterParameters": [{"stamina": 90}], "lastCharacterParameter": {"stamina": 80}}})",
         "A: lastCharacterParameter.stamina: must be as in the first row"},
        {R"([{"HeroData": {"heroType": "MECHANIC", "baseWeapon": "A"}},
             {"WeaponData": {"parameters": [{"coolDown": 2}]}}])",
         "A: baseWeapon.lastParameter.coolDown: must be as in the first row"},
        {R"([{"StarRewardData": {"starRewards": [{"type": "CASH", "heroData": "A"}]}}, {"HeroData": {}}])",
         "A: starRewards[0]: is no HERO rung"},
        {R"({"StarRewardData": {"starRewards": [{"type": "CASH", "supportItemName": "Turret"}]}})",
         "A: starRewards[0]: is no SUPPORT_ITEM rung"},
        {R"({"TasksData": {"tasks": [null]}})", "A: (top): can't be checked: "},
        {R"({"StarRewardData": {"starRewards": [{"starRequirement": 3}, {"starRequirement": 3}]}})",
         "A: starRewards[1]: must need more stars than the rung before"},
        {R"({"StarRewardData": {"starRewards": [{"type": "FUNCTION_PVP"}]}})", "A: starRewards[0]: can't be collected"},
        {R"([{"StarRewardData": {"starRewards": [{"type": "HERO", "heroData": "Z"}]}},
             {"HeroData": {"$name": "Z", "name": "Ziro"}}])",
         "A: starRewards[0]: gives Ziro"},
        {R"([{"StarRewardData": {"starRewards": [{"type": "HERO", "heroData": "H"}]}},
             {"HeroData": {"$name": "H", "name": "Ann"}}, {"MissionData": {"$name": "M", "heroDataReward": "H"}}])",
         "A: starRewards[0]: Ann is also won in M"},
        {R"([{"StarRewardData": {"starRewards": [{"type": "SUPPORT_ITEM", "supportItemName": "Medkit"}]}},
             {"DeployablesData": {"deployables": [{"name": "Medkit", "acquisitionType": "ELITE"}]}}])",
         "A: starRewards[0]: Medkit is won in another way"},
        {R"({"StarRewardData": {}})", "A: starRewards: must have one rung for the Turret, not 0"},
        {R"({"StarRewardData": {}})", "A: starRewards: must have one rung for weekly events, not 0"},
        {R"([{"StarRewardData": {}}, {"AdventureData": {"$name": "S", "adventureCostType": "STAR"}}])",
         "A: starRewards: must have one rung for S, not 0"},
    };
    // The expectations don't stop the loop, so one run shows the failing cases together, each with
    // its JSON.
    for (const auto& [file, message] : cases) {
        // A new folder for each case, so that no record of an earlier case can answer a reference
        // or add to a count.
        const Folder folder;
        // The file name matters: it gives the unnamed records the name A, with which the expected
        // messages begin.
        folder.Write("records/A.json", file);
        Content::Load(folder.Path());
        // The file must load without trouble, or the complaint might come from a slip in the
        // test's JSON and not from the rule being tested.
        EXPECT_THAT(Content::Problems(), testing::IsEmpty()) << file;
        // Looks for one complaint among possibly many, as such small records break other rules as
        // well. Demanding the exact list would tie each case to rules it isn't about.
        EXPECT_THAT(Content::Check(), testing::Contains(testing::HasSubstr(message))) << file;
    }
    // Once after the loop, so that the last case's records don't stay loaded for the tests that
    // follow.
    Content::Clear();
}

// Text that can't be parsed must turn up in Check, named by its file since there is no record to
// name.
TEST(ContentCheck, WhatTheOperatorPublishesIsReadToo) {
    const Folder folder;
    // The JSON breaks off after the colon, before the value of "Welcome".
    folder.Write("published.json", R"({"news": {"Welcome": )");
    Content::Load(folder.Path());
    EXPECT_THAT(Content::Check(), testing::Contains(testing::StartsWith("published.json: ")));
    Content::Clear();
}

// Builds a mission, a hero and a map as they look when someone copies a model and forgets to
// change a reference. The references do lead to existing records, so a search for missing names
// wouldn't find these mistakes; Check has to compare both ends.
TEST(ContentCheck, WhatWasCopiedAndStillNamesItsModelIsFound) {
    const Folder folder;
    // The adventure, the location and the roster have no "$name" and are therefore R, which is how
    // the location's adventureList finds its adventure. The mistakes at Bob's entry lie in the two
    // templates it names, Body and Won.
    folder.Write("records/R.json", R"([
        {"MissionData": {"$name": "Old"}}, {"MissionData": {"$name": "New", "sceneName": "New"}},
        {"MissionRewardData": {"$name": "Prize"}},
        {"AdventureData": {"missionDataList": ["Old", "New"], "missionRewardDataList": ["Prize"]}},
        {"LocationData": {"adventureList": ["R"]}},
        {"HeroData": {"$name": "Ann"}}, {"HeroData": {"$name": "Bob"}},
        {"SurvivorsData": {"heroes": [
          {"heroData": "Bob", "heroManagerBodyPrefab": "Body", "unlockUILayerPrefab": "Won"}]}}])");
    // Mission New is played in scene New, but the scene's map data still names the mission Old.
    folder.Write("scenes/New.json", R"({"objects": [{"components": [{"MapDataManager": {"missionData": "Old"}}]}]})");
    // Both templates belong to Bob's entry in the roster and still name Ann.
    folder.Write("templates/Body.json", R"({"components": [{"HeroManagerBody": {"heroData": "Ann"}}]})");
    folder.Write("templates/Won.json", R"({"components": [{"NewStuffUnlocksUI": {"heroData": "Ann"}}]})");
    // Both pins lead to Old. So Second repeats the pin of First, and nothing is left to lead to
    // New or to the reward Prize.
    folder.Write("templates/Map.json", R"({
        "components": [{"LocationManager": {"locationData": "R", "pinsGO": "#"}}], "children": [
          {"name": "First", "components": [{"MissionPinStatus": {"missionData": "Old"}}]},
          {"name": "Second", "components": [{"MissionPinStatus": {"missionData": "Old"}}]}]})");
    Content::Load(folder.Path());
    // Kept as a copy, so that the content can be cleared before the expectations run.
    const std::vector<std::string> problems = Content::Check();
    Content::Clear();
    // One check must report these six together: the first mistake found may not hide the others.
    // The texts are only parts of the messages, enough to tell which object is meant.
    for (const char* message : {"MapDataManager: missionData: is not New", "Second.MissionPinStatus: missionData: must",
                                "there is no pin for New", "there is no pin for Prize",
                                "heroes[0].heroManagerBodyPrefab: has not this hero",
                                "heroes[0].unlockUILayerPrefab: has not this hero"})
        EXPECT_THAT(problems, testing::Contains(testing::HasSubstr(message)));
}

}  // namespace
