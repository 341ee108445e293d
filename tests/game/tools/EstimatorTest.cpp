/*
 * Estimates whole missions without playing them and compares the results with sums done by hand.
 * The fixture builds a small scene with round numbers; a test lists the squad's steps with Plan,
 * changes records or components as it needs, and then calls EstimateScene. That call fills the
 * components on the Estimator object, from which the fights, incomes and times are read, so
 * everything has to be set up before it. The last test uses the real content and story scenes
 * instead.
 */
#include "engine/content/Content.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/tools/estimator/BattleCalculations.h"
#include "game/tools/estimator/EnemySimulationComponent.h"
#include "game/tools/estimator/EstimateReport.h"
#include "game/tools/estimator/OutpostSimulationComponent.h"
#include "game/tools/estimator/ResourceSimulationComponent.h"
#include "game/tools/estimator/TacticalSimulationComponent.h"
#include "tests/kit/Mission.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Simulation;
using enum TacticalEventType;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Ziro does 10 damage a second and has 100 health, the bus 400; the squad walks 2 units a second.
// A Slowie has 50 health, does 4 damage a second, walks 1 unit and brings 2 spirit.
class Estimator : public Mission {
protected:
    Estimator() {
        // Places lie 10 units apart so that walks come out even: 5 s for the squad and 10 s for a
        // Slowie. The inactive zombie in the pair must not count, and the waves depend on
        // something that never happens, so they are started by the plan alone.
        Prepare(R"(
          {"name": "Start"},
          {"template": "base/Bus", "position": [-12, -12], "components": [{"BaseCampBehaviour": {"repairTime": 50}}]},
          {"name": "Pair", "position": [10, 0],
           "children": [{"name": "A", "template": "zombies/Slowie"}, {"name": "B", "template": "zombies/Slowie"},
                        {"name": "Hidden", "template": "zombies/Slowie", "active": false}]},
          {"name": "Nurse", "template": "zombies/Nurse", "position": [10, 0]},
          {"name": "Door", "template": "objects/DoorPanel", "position": [10, 10],
           "components": [{"HackableDoorUIBehaviour": {"timeNeedToHack": 10}}]},
          {"name": "Shields", "template": "objects/ShieldCrate", "position": [0, 10],
           "components": [{"ShieldCrateBehaviour": {"timeNeedToOpen": 50}}]},
          {"name": "Gate", "position": [10, -10]},
          {"name": "Never", "components": ["GameEventStatus"]},
          {"name": "Wave", "template": "script/Waves", "position": [10, 0], "components": [{"EnemyWavesObjective": {
            "dependencies": ["#Never"], "enemyWaveList": [
              {"enemyType": "zombies/Slowie", "enemyLevel": 3, "waveDelay": 14,
               "spawnerGroup": {"spawnerList": ["#Gate"]}},
              {"enemyType": "zombies/Slowie", "spawnerGroup": {"spawnerList": ["#Gate"]}}]}}]},
          {"name": "Endless", "position": [10, 0], "components": [{"EnemyWavesInfinite": {
            "dependencies": ["#Never"], "initialDelay": 2, "startWaveDelay": 10, "waveDelayMultiplier": 0.9,
            "isLevelIncrease": true, "enemyWaveTypes": [
              {"enemyToPool": "zombies/Slowie", "startAmountToPool": 2, "spawnPoints": ["#Gate"]},
              {"enemyToPool": "zombies/Sprinter", "startAmountToPool": 1, "spawnPoints": ["#Gate"]}]}}]},
          {"template": "tools/Estimator", "components": [
            {"TeamSimulationComponent": {
              "teamTr": "#Start", "busBehaviour": "#Bus", "team": [{"heroData": "heroes/Ziro"}]}},
            {"OutpostSimulationComponent": {"supportItemDeck": []}}]})");
        Start();
        const Ref<HeroData> ziro = Content::Find<HeroData>("heroes/Ziro");
        ziro->characterParameters[0].stamina = 100;
        // All three weapons come to 10 damage a second, 10 / 1 and 20 / 2, so how often each is
        // fired does not change the sum.
        ziro->baseWeapon->parameters[0] = Weapon(10, 1);
        ziro->special1Weapon->parameters[0] = ziro->special2Weapon->parameters[0] = Weapon(20, 2);
        // The squad's speed is set on Rira's record, although Ziro is the only one in the team.
        Content::Find<HeroData>("heroes/Rira")->speed = 2;
        // 25 means a quarter faster at work, the factor 1.25 in the times below: a door of 10 s
        // opens in 8.
        DataManager::SharedInstance->MikesSkillData()->parameters[0].engineering = 25;
        Record(missionData)->startSpirit = 0;
        Slowie().initialStamina = 50;
        Slowie().eDPS = 4;
        Slowie().speed = 1;
    }

    static WeaponParameter Weapon(int damage, float coolDown) {
        WeaponParameter row;
        // Far enough for the weapon to count in full; a range of 300 is valued at about a third
        // further down.
        row.range = 1000;
        row.damageValue = damage;
        row.coolDown = coolDown;
        return row;
    }
    static Ref<MissionData> Record(const std::string& name) { return Content::Find<MissionData>(name); }
    static EnemyData& Slowie() { return *Content::Find<EnemyData>("zombies/Slowie"); }
    template <class T>
    static T& Part() {
        return *Find<T>("Estimator");
    }
    static std::vector<SEnemyGroup>& Fights() { return Part<EnemySimulationComponent>().sEnemyGroupList; }

    static void Plan(TacticalEventType type, const std::string& target, float waiting = 0) {
        TacticalEvent step;
        step.eventType = type;
        step.targetObject = Find(target);
        step.waitingTime = waiting;
        // Steps about waves must be marked as aimed at a spawner; the others keep the default
        // type.
        if (step.IsAboutWaves()) step.targetObjectType = TacticalTargetObjectType::SPAWNER;
        Part<TacticalSimulationComponent>().tacticalEventsInOrder.push_back(step);
    }
    static void PlanPairAndWave() {
        Plan(FIGHT_ENEMY_GROUP, "Pair");
        Plan(START_OBJECTIVE_WAVE, "Wave");
        Plan(RUN_AND_WORK, "Door");
        Plan(END_OBJECTIVE_WAVE, "Wave");
    }
};

constexpr float onTheGrid = 0.5f;  // ways begin and end at its nodes

TEST_F(Estimator, AGroupAndAWaveGiveTheirTimesAndStars) {
    PlanPairAndWave();
    EXPECT_THAT(EstimateScene(runtime), HasSubstr("winnable"));

    // 5 s from the pair to the door and 8 s of work. The walk from the start to the pair adds
    // another 5 s to the operative time below.
    EXPECT_NEAR(Driver().timeRequiredToOpenDoors, 5 + 10 / 1.25f, onTheGrid);
    EXPECT_NEAR(Driver().estimatedOperativeTime, 5 + 13, onTheGrid);
    ASSERT_EQ(Fights().size(), 2) << "the second wave would begin after the door is open";
    const SEnemyGroup &pair = Fights()[0], &wave = Fights()[1];
    // Two Slowies have 100 health, which takes 10 s, and 5 percent on top makes 10.5. The squad
    // and the bus have 500 health against 8 damage a second: 62.5 s, times 1.5. The loss is 10.5 x
    // 8 x 0.66 = 55.44, which leaves 444.56.
    EXPECT_FLOAT_EQ(pair.teamTimeToWin, 10.5f);
    EXPECT_FLOAT_EQ(pair.enemyTimeToWin, 93.75f);
    EXPECT_FLOAT_EQ(pair.amountOfHPAtTheEndOfBattle, 444.56f);
    EXPECT_EQ(pair.predictedStars, 3);
    // Level 3 raises a Slowie from 50 to 70 health but leaves its damage alone: 210 health take
    // 22.05 s, and the loss is 22.05 x 12 x 0.66 = 174.636.
    EXPECT_FLOAT_EQ(wave.totalAmountOfEnemyHP, 3 * 70);
    EXPECT_NEAR(wave.runTimeToRecognizedAllie, 10, onTheGrid) << "to the pair, where the squad is at first";
    EXPECT_FLOAT_EQ(wave.amountOfHPAtTheEndOfBattle, 444.56f - 174.636f);
    EXPECT_EQ(wave.predictedStars, 2);
    // The delay of the wave, 1.25 s for each of its three zombies, and then the fight.
    EXPECT_FLOAT_EQ(Driver().estimatedTimeFromStart, 14 + 3 * 1.25f + 22.05f);
    EXPECT_NEAR(Driver().timeLeft, 360 - 10.5f - 10 - 22.05f, onTheGrid);
    // Nothing at the start, 2 x 2 spirit for the pair and 3 x 2 for the wave.
    EXPECT_THAT(Part<ResourceSimulationComponent>().incomeFlow, ElementsAre(0, 4, 10));
}

TEST_F(Estimator, AFightThatTakesTooLongIsLostAndCostsNothing) {
    Slowie().eDPS = 15;  // the pair leaves 292.1, which the wave takes in 9.7 s
    PlanPairAndWave();
    EXPECT_THAT(EstimateScene(runtime), HasSubstr("lost: "));
    EXPECT_TRUE(Driver().teamFailInTime);
    EXPECT_EQ(Fights()[1].predictedStars, 0);
    // The squad would need 22.05 s for the wave but holds out for only 9.7. The lost fight takes
    // off neither health nor time, so the clock stops at 14 + 3 x 1.25.
    EXPECT_FLOAT_EQ(Part<TeamSimulationComponent>().totalAmountOfTeamHP, 292.1f);
    EXPECT_FLOAT_EQ(Driver().estimatedTimeFromStart, 17.75f);
}

TEST_F(Estimator, AWonMissionCanBeTooSlow) {
    // The plan ends 14 + 3.75 + 22.05 = 39.8 s from the start, a little above this limit. Its
    // fights are still won, so only the flag for the time may be set.
    Part<SimulationExecuter>().maximumOperationTime = 39;
    PlanPairAndWave();
    EstimateScene(runtime);
    EXPECT_TRUE(Driver().teamRunOutOfTime);
    EXPECT_FALSE(Driver().teamCanWinInTime || Driver().teamFailInTime);
}

TEST_F(Estimator, EndlessWavesComeSoonerAndStrongerUntilTheirTimeIsUp) {
    Plan(RUN, "Pair");
    Plan(START_INFINITE_WAVE, "Endless");
    Plan(RUN_AND_WORK, "Door");
    Plan(RUN_AND_WORK, "Gate");  // nothing to work on
    Plan(RUN_POSITON_AND_FIGHT, "Gate", 20);
    Plan(END_INFINITE_WAVE, "Endless");
    EstimateScene(runtime);

    std::vector<std::string> waves;
    // The stored time lies after the fight if there was one, so the length of the fight is taken
    // off again to get the moment the wave arrives.
    for (const SEnemyGroup& group : Fights())
        waves.push_back(fmt::format("{} level {} at {} {:.2f}", group.sEnemyList[0].enemyData->name,
                                    group.sEnemyList[0].level, group.targetObject->Name(),
                                    group.actualTime - (group.amountOfHPNeeded > 0 ? group.teamTimeToWin : 0)));
    // A wave comes after its delay plus 1.25 s for each zombie: 2 + 10 + 2.5 = 14.5, then 14.5 + 9
    // + 1.25 = 24.75, then 24.75 + 8.1 + 2.5 = 35.35. The delay shrinks by a tenth each time, the
    // two types take turns, and the level rises when the first type comes round again.
    EXPECT_THAT(waves, ElementsAre("Slowie level 1 at Pair 14.50", "Sprinter level 1 at Door 24.75",
                                   "Slowie level 2 at Gate 35.35"));
    EXPECT_EQ(Fights()[1].groupType, SEnemyGroupType::PREVENT_OPEN_A_DOOR);
}

TEST_F(Estimator, WithoutFightsThereIsStillAVerdict) {
    Part<TeamSimulationComponent>().teamTr = Find("Bus");
    Plan(RUN_AND_WORK, "Bus");
    EXPECT_THAT(EstimateScene(runtime), HasSubstr("winnable"));
    // The squad starts at the bus and has no way to walk. Its skill shortens the 50 s to 40, and
    // the second factor brings them back to 50.
    EXPECT_NEAR(Driver().timeRequiredToRepairTheBus, 50 / 1.25f * 1.25f, onTheGrid);
}

TEST_F(Estimator, OnlyOneOfTheShieldCratesCounts) {
    Part<SimulationExecuter>().shieldCrateCount = 4;
    Part<TeamSimulationComponent>().teamTr = Find("Shields");
    Plan(RUN_AND_WORK, "Shields");
    EstimateScene(runtime);
    // Opening takes 50 / 1.25 = 40 s. A quarter of that, for one crate out of four, goes into the
    // operative time and off the 360 s.
    EXPECT_NEAR(Driver().timeGivenForCollectShields, 40, onTheGrid);
    EXPECT_NEAR(Driver().estimatedOperativeTime, 10, onTheGrid);
    EXPECT_NEAR(Driver().timeLeft, 350, onTheGrid);
}

TEST_F(Estimator, AResistanceCountsAsOftenAsItsWeaponFires) {
    const Ref<HeroData> ziro = Content::Find<HeroData>("heroes/Ziro");
    ziro->baseWeapon->parameters[0].damageType = DamageType::FIRE_DAMAGE;  // half of all attacks
    ziro->special1Weapon->parameters[0].damageType = DamageType::COLD_DAMAGE;
    ziro->special2Weapon->parameters[0].damageType = DamageType::ULTIMATE;
    Slowie().fireResist = 1;
    Slowie().coldResist = 0.2f;
    auto& team = Part<TeamSimulationComponent>().team;
    team.resize(2, SHeroData(team[0]));  // a mean over the squad, not a sum
    Plan(FIGHT_ENEMY_GROUP, "Pair");
    EstimateScene(runtime);
    // Resistance is reckoned as extra health, weighted by how often a weapon fires. Half the
    // attacks are fire and meet 50 x 2 = 100 health, a quarter are cold and meet 50 x 1.2 = 60,
    // and the ULTIMATE quarter adds nothing. That makes 65 for each Slowie, with two heroes just
    // as with one.
    EXPECT_FLOAT_EQ(Fights()[0].totalAmountOfEnemyHP, 2 * (100 / 2 + 60 / 4));
}

TEST_F(Estimator, AWaveWithoutATargetStopsIt) {
    Plan(START_OBJECTIVE_WAVE, "Wave");
    Plan(RUN, "Gate");
    Plan(END_OBJECTIVE_WAVE, "Wave");
    Part<TacticalSimulationComponent>().tacticalEventsInOrder[1].targetObjectType = TacticalTargetObjectType::SPAWNER;
    // Set before the run so that the expected message has a known time in it. The step between
    // start and end was turned into one aimed at a spawner, which leaves the wave nobody to go
    // for.
    Part<EnemySimulationComponent>().currentTime = 100;
    Log::ExpectError("the plan has no target for the wave at 100 s");
    EXPECT_EQ(EstimateScene(runtime), "");
}

TEST_F(Estimator, TheBestSupportItemsAreBoughtAfterEachFightWhileSpiritIsLeftOver) {
    auto& deck = Part<OutpostSimulationComponent>().supportItemDeck;
    for (const std::string name : {"Medkit", "Beartrap", "Barricade", "NitrogenTank", "Turret"})
        deck.push_back({Content::Find<SupportItemTable>("support/" + name), 1, true});
    Content::Find<TurretData>("support/Turret")->parameters[0] = {.hp = 99, .eDPS = 9};
    Content::Find<BarricadeData>("support/Barricade")->parameters[0].hp = 199;
    Content::Find<BeartrapData>("support/Beartrap")->parameters[0].eDPS = 1;
    DataManager::SharedInstance->TeamMoraleData()->parameters[0].survivorTactics = 50;  // they cost 40, 12 and 12
    Record(missionData)->startSpirit = 60;
    PlanPairAndWave();
    EXPECT_THAT(EstimateScene(runtime), HasSubstr("Needed   1 Turret, 2 Barricade\n"));

    // The 64 spirit after the pair buy a turret for 40 and a barricade for 12. The 12 left over
    // and the 6 from the wave make 18, enough for the second barricade in the report.
    EXPECT_THAT(Part<ResourceSimulationComponent>().incomeFlow, ElementsAre(60, 64, 18));
    // What was bought after the first fight joins the second: both items add their health, and the
    // turret raises the damage from 10 to 19 a second.
    EXPECT_FLOAT_EQ(Fights()[1].amountOfHPAtTheBeginningOfBattle, 444.56f + 99 + 199);
    EXPECT_FLOAT_EQ(Fights()[1].teamTimeToWin, 1.05f * 210 / 19);
    std::vector<float> ratings;  // after two passes: 40 damage a second, 620 health
    for (const auto& item : Part<OutpostSimulationComponent>().recomendedFreeSupportDeck)
        ratings.push_back(item->effectiveness);
    // Five items were offered but only three are rated: the medkit and the nitrogen tank are not
    // among the recommended ones.
    EXPECT_THAT(ratings, ElementsAre(6602, 1320, 200));
}

TEST_F(Estimator, NursesHealEarlyWavesAndTheDoctorHealsBetweenFights) {
    const Ref<HeroData> ziro = Content::Find<HeroData>("heroes/Ziro");
    ziro->heroType = HeroType::SUPPORT;
    ziro->special1Weapon->parameters[0].healValue = 1;
    ziro->special1Weapon->parameters[0].coolDown = 1000;
    Part<TeamSimulationComponent>().busBehaviour = nullptr;
    Content::Find<EnemyData>("zombies/Nurse")->initialStamina = 500;
    Slowie().eDPS = 0.1f;
    // The wave is fought while the nurse still stands, so its health grows with its way. She is
    // beaten before the pair, which is why the pair has its plain 100 again.
    Plan(START_OBJECTIVE_WAVE, "Wave");
    Plan(RUN_POSITON_AND_FIGHT, "Pair", 1);
    Plan(END_OBJECTIVE_WAVE, "Wave");
    for (const char* group : {"Nurse", "Pair"}) Plan(FIGHT_ENEMY_GROUP, group);
    EstimateScene(runtime);

    const SEnemyGroup& wave = Fights()[0];  // three zombies, for each point of their way
    EXPECT_FLOAT_EQ(wave.totalAmountOfEnemyHP, 210 + 3 * wave.path.size() * wave.runTimeToRecognizedAllie * 20 / 3);
    EXPECT_FLOAT_EQ(Fights()[2].totalAmountOfEnemyHP, 100);
    EXPECT_EQ(Driver().healCountBySupportCharacter, 1) << "the tonic is not ready again";
    EXPECT_EQ(Driver().totalAmountOfHPAddonBySupportCharacter, 3);
}

TEST_F(Estimator, WeaponsAreValuedByRangeHitsAndAfterEffects) {
    using Team = TeamSimulationComponent;
    WeaponParameter row = Weapon(10, 2);
    row.critDamageModifier = 2;
    // Miss chance, crit chance and the expected factor. A miss chance of 0.2 leaves 0.8, and a
    // crit chance of 0.1 at double damage adds 0.1.
    constexpr float chances[][3] = {{0, 0, 1}, {0.2f, 0, 0.8f}, {0, 0.1f, 1.1f}, {0.2f, 0.1f, 1.9f}};
    for (const auto& [miss, crit, factor] : chances) {
        row.missChance = miss;
        row.critChance = crit;
        EXPECT_FLOAT_EQ(Team::CalculateAttackModifiers({}, row), factor);
    }
    row.range = 300;
    row.aoe = 40;
    // The value fits the range plus half the area, measured against 1000: (300 + 20) / 1000. The
    // row also keeps the miss and crit chances from the last turn of the loop.
    EXPECT_FLOAT_EQ(Team::CalculateRangeEffectiveness(row), 0.32f);
    row.postAttack = 10;
    row.postAttackDuration = 2;
    EXPECT_FLOAT_EQ(Team::CalculateEDPS({}, row), 10);
    row.postAttackReloadTime = 4;
    EXPECT_FLOAT_EQ(Team::CalculateEDPS({}, row), 35);
    Slowie().healUpPerCausedDamageValue = 6;
    Slowie().attackDelay = 1.5f;
    EXPECT_FLOAT_EQ(BattleCalculations::GetStolenHP(Slowie(), 120, {&row, 0.5f}), 48);
}

using StoryEstimates = Game;

TEST_F(StoryEstimates, EveryStoryMissionIsCalledWinnable) {
    Content::Reload("content");
    Content::ServeScenes();
    for (const std::string mission :
         {"DayOne2", "CrazyWorld2", "OnTheRoad", "DesertedStreets", "Nightfall", "HotSituation", "LastFerry"}) {
        // The frame after loading lets the scene start before it is estimated. This fixture is the
        // plain Game, so the round numbers set above play no part here.
        Scenes::Load("MAP_" + mission);
        Frames();
        EXPECT_THAT(EstimateScene(runtime), HasSubstr("winnable")) << mission;
    }
}

}  // namespace
