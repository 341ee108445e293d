/*
 * Runs small missions built from JSON text and checks when, where and in what order zombies
 * appear, and when the nodes that wait on them go away. A test composes its objects from string
 * helpers, starts the mission and completes "Go". It then steps frame by frame while Look stamps
 * each newly seen zombie with the elapsed real time and pauses it. The assertions compare that
 * record with times worked out from the delays in the JSON. Some tests also change the pause flag,
 * the time scale, stamina or the zombie registry midway.
 */
#include "engine/content/Content.h"
#include "engine/render/Picture.h"
#include "engine/ui/Image.h"
#include "game/battle/control/markers/WaveGuideBehaviour.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"
#include "game/battle/scripting/enemies/EnemySpawnerTriggers.h"
#include "game/battle/scripting/enemies/HeroGroups.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/scripting/waves/EnemyWavesInfiniteExtended.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/campaign/DialogueData.h"
#include "game/data/units/EnemyData.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::PlayState::Events;
using namespace GVLEngine::PlayState::Management;
using GVLEngine::Entity::Enemy::EnemyAIBehaviour;
using GVLEngine::Entity::Enemy::EnemyStrategy;

namespace {

// The node under test is "Node"; it waits for "Go". Zombies come at "#A" to "#D", far from the squad.
class Waves : public Mission {
protected:
    // Kind, level and place are copied at first sight, so the assertions on them still work after
    // the zombie has been killed.
    struct Arrival {
        float at;
        std::string kind;
        int level;
        Vector2 place;
        // This may outlive its zombie, because entries are never removed from the list. KillAll
        // therefore tests it before use.
        Ref<EnemyAIBehaviour> ai;
    };
    std::vector<Arrival> arrivals;
    // A value of 0 means the name has not yet been seen missing. Look writes the time once and
    // leaves it alone afterwards.
    std::map<std::string, float> goneAt;  // for the names that a test enters
    float now = 0;                        // real seconds since the activation

    // The text is joined with a comma and placed before the shared objects, so it must hold at
    // least one object and must not end in a comma.
    void StartWith(const std::string& objects) {
        Start(objects + R"(, {"name": "Go", "components": ["GameEventStatus"]},
            {"name": "A", "position": [16, 16]}, {"name": "B", "position": [-16, 16]},
            {"name": "C", "position": [16, -16]}, {"name": "D", "position": [-16, -16]})");
    }
    // The fields follow a comma after the dependencies, so at least one has to be given. Nodes
    // made here all wait for the same "Go" and differ by name, which lets one test put several
    // side by side.
    static std::string Node(const std::string& type, const std::string& fields, const std::string& name = "Node") {
        return R"({"name": ")" + name + R"(", "components": [{")" + type + R"(": {"dependencies": ["#Go"], )" + fields +
               "}}]}";
    }
    // Looks once while the clock is still 0, so a zombie that comes in the very frame of the
    // activation is recorded at 0 and not one step later.
    void Go() {
        Find<GameEventStatus>("Go")->isComplete = true;
        Frames();
        Look();
    }
    void Watch(float seconds) {
        // The step count is rounded because a plain cast could lose a frame when the division
        // lands just below a whole number.
        for (long left = std::lround(seconds / Time::fixedStep); left > 0; --left) {
            Frames();
            // The clock moves by the fixed step whatever the time scale is, and before Look, so an
            // arrival carries the time at the end of its frame.
            now += Time::fixedStep;
            Look();
        }
    }
    // Notes the new zombies, and keeps them where they are.
    void Look() {
        for (const auto ai : Find("Mission/_Enemies")->GetAllInChildren<EnemyAIBehaviour>(true)) {
            // A zombie is known by its reference and not by its name, since many share one kind.
            // Without this check each would be added again in every frame.
            if (std::ranges::any_of(arrivals, [&](const Arrival& seen) { return seen.ai == ai; })) continue;
            arrivals.push_back({now, ai->enemyData->name, ai->level, ai->object->Position(), ai});
            ai->GetPausableObject()->isPaused = true;
        }
        // The entries are taken by reference so that the time reaches the map. A name already
        // missing while the clock is 0 keeps its 0 and gets its time at the next look.
        for (auto& [name, at] : goneAt)
            if (at == 0 && !Find(name)) at = now;
    }
    // Reaches only zombies that Look has noted. Those still to be spawned are not touched, which
    // the spawner test relies on.
    void KillAll() {
        for (const Arrival& arrival : arrivals)
            if (arrival.ai) EnemyController::SharedInstance->KillEnemy(arrival.ai->object);
    }
    // Each wait may be one frame late.
    void ExpectTimes(const std::vector<float>& times) {
        // A failed size check leaves this helper before the loop can index past the shorter list,
        // but the calling test carries on.
        ASSERT_EQ(arrivals.size(), times.size());
        for (std::size_t i = 0; i < times.size(); ++i) {
            // Lateness adds up over successive waits, so the upper bound widens by one step per
            // arrival: two steps for the first, seven for the sixth. The small allowance below
            // absorbs rounding in the summed clock.
            EXPECT_GE(arrivals[i].at, times[i] - 0.001f) << i;
            EXPECT_LE(arrivals[i].at, times[i] + static_cast<float>(i + 2) * Time::fixedStep) << i;
        }
    }
    // "S1 S1 H2": first letters and levels.
    std::string Sequence() const {
        std::string text;
        for (const Arrival& one : arrivals)
            text += (text.empty() ? "" : " ") + one.kind.substr(0, 1) + std::to_string(one.level);
        return text;
    }

    // Extra fields go in front of the wave list, so they must end with a comma. Both waves use
    // equal minimum and maximum spawn delays, which keeps the arrival times predictable.
    static std::string TwoWaves(const std::string& more = "") {
        return Node("EnemyWavesObjective", more + R"("enemyWaveList": [
            {"enemyType": "zombies/Slowie", "spawnerGroup": {"spawnerList": ["#A"]},
             "waveDelay": 5, "spawnDelayMin": 1, "spawnDelayMax": 1},
            {"enemyType": "zombies/Hardhat", "enemyLevel": 3, "spawnerGroup": {"spawnerList": ["#A", "#B", "#C", "#D"]},
             "waveDelay": 5, "spawnDelayMin": 1, "spawnDelayMax": 1}])");
    }
    // The text begins with a comma, so it can only follow another object.
    static std::string Spawner(const std::string& name, int amount) {
        return R"(, {"name": ")" + name + R"(", "position": [0, 17], "components": [{"EnemySpawner": {
            "enemyToPool": "zombies/Slowie", "amountToPool": )" +
               std::to_string(amount) + "}}]}";
    }
};

// ---- lists of waves

TEST_F(Waves, TwoWavesKeepTheirTimes) {
    // The two triggers watch the same objective. There are only two waves, so ID 3 stands for the
    // end of the whole list, and "AllOut" is expected to go together with "Node".
    StartWith(TwoWaves(R"("enemyStrategy": "DESTROY_PLAYER_BASE", )") + "," +
              Node("WaveIDTrigger", R"("enemyWavesObjectiveRef": "#Node", "triggeredWaveID": 2)", "Second") + "," +
              Node("WaveIDTrigger", R"("enemyWavesObjectiveRef": "#Node", "triggeredWaveID": 3)", "AllOut"));
    goneAt = {{"Node", 0}, {"Second", 0}, {"AllOut", 0}};
    EXPECT_FALSE(MapDataManager::SharedInstance->isIntenseBattlePhase);
    Go();
    EXPECT_TRUE(MapDataManager::SharedInstance->isIntenseBattlePhase);
    Watch(17);
    // The first wave comes after its delay of 5, then one zombie per second. The spawn delay also
    // runs after the third, so the second wave's delay starts at 7 + 1 = 8 and ends at 13.
    ExpectTimes({5, 6, 7, 13, 14, 15});
    EXPECT_EQ(Sequence(), "S1 S1 S1 H3 H3 H3");
    EXPECT_LT(Distance(arrivals[0].place, Vector2{16, 16}), 0.1f);
    EXPECT_EQ(arrivals[5].ai->strategy, EnemyStrategy::DESTROY_PLAYER_BASE);
    // "Second" goes when the first wave is over, at 7 + 1 = 8. "Node" likewise goes one spawn
    // delay after the last zombie, at 15 + 1 = 16. The small extras leave room for late frames.
    EXPECT_NEAR(goneAt["Second"], 8.05, 0.06);
    EXPECT_NEAR(goneAt["Node"], 16.08, 0.09);
    EXPECT_NEAR(goneAt["AllOut"], goneAt["Node"], 0.03);
}

TEST_F(Waves, EachThreeSpawnPointsGetAMarkerWithTheFaceOfTheirWave) {
    StartWith(TwoWaves());
    const auto markers = [] { return Find("Mission")->GetAllInChildren<WaveGuideBehaviour>(); };
    Go();
    EXPECT_EQ(markers().Count(), 1);
    Watch(7);
    EXPECT_EQ(markers().Count(), 0);
    Watch(2);
    // Four spawn points need two markers, one for the first three and one for the fourth, while
    // the single point of the first wave needed one.
    ASSERT_EQ(markers().Count(), 2);
    // Nine seconds have passed and the second wave is due at 13, which leaves 4.
    EXPECT_NEAR(markers()[1]->timeRemaining, 4, 0.15);
    EXPECT_EQ(markers()[1]->enemyFaceSprite->picture, Content::Find<Picture>("portraits/Hardhat"));
}

TEST_F(Waves, WavesGoByGameTimeAndThePauseFlagHoldsThem) {
    StartWith(TwoWaves(R"("completionWhenAllEnemyHasKilled": true, "isHorde": true, )"));
    Go();
    EXPECT_TRUE(Hud().hordeUI->IsActiveSelf());
    // Two real seconds at scale 0 add no game time. At scale 2 the delay of 5 then takes 2.5 real
    // seconds, so the first zombie comes at 2 + 2.5 = 4.5.
    Time::SetScale(0);
    Watch(2);
    Time::SetScale(2);
    Watch(2.7f);
    // The flag is set at 4.7 and cleared at 7. The one-second spawn delay ends at 5 in the
    // meantime, so the second zombie is held back and comes as soon as the flag is cleared, at 7
    // and not later.
    Find<PausableObject>("Node")->isPaused = true;
    Watch(2.3f);
    Find<PausableObject>("Node")->isPaused = false;
    Watch(8);
    ExpectTimes({4.5, 7, 7.5, 10.5, 11, 11.5});
    // The last spawn delay ended at about 12 and the clock now shows 15, so only the living
    // zombies keep the node. Killing them must remove it within a frame.
    ASSERT_TRUE(Find("Node"));
    KillAll();
    Frames();
    EXPECT_FALSE(Find("Node"));
}

TEST_F(Waves, TheEndOfTheMissionRemovesWavesWithoutCompletingThem) {
    StartWith(TwoWaves());
    // Fetched while the node exists, because it can no longer be found by name once the end of the
    // mission has removed it.
    const auto status = Find<GameEventStatus>("Node");
    Go();
    Watch(4);
    // Set at 4, one second before the first zombie is due. Watching on until 7 shows that the
    // pending wave was dropped.
    MapDataManager::SharedInstance->missionHasEnded = true;
    Watch(3);
    EXPECT_FALSE(Find("Node"));
    EXPECT_FALSE(Utils::WasCompleted(status));
    EXPECT_TRUE(arrivals.empty());
}

// ---- endless waves

struct Rounds {
    // The fields are placed ahead of the shared ones, so they carry no comma at the end. The
    // sequence is what Sequence must return after about six waves.
    const char *fields, *sequence;
};
class BossRounds : public Waves, public testing::WithParamInterface<Rounds> {};

TEST_P(BossRounds, EachEndsWithItsBossesAndRaisesTheLevel) {
    // The expected sequences need exactly one Slowie per wave from a minimum of 1 and a maximum of
    // 2, so the maximum itself is never drawn. In the same way 2 to 3 gives two bosses.
    StartWith(Node("EnemyWavesInfiniteExtended", GetParam().fields + std::string(R"(, "isLevelIncrease": true,
        "waveDelay": 1, "spawnDelayMin": 0, "spawnDelayMax": 0,
        "enemyTypes": [{"enemyType": "zombies/Slowie", "startAmountOfEnemiesMin": 1, "startAmountOfEnemiesMax": 2}],
        "spawnerGroupList": [{"spawnerList": ["#A", "#B", "#C", "#D", "#D"]}])")));
    Go();
    // Six delays of one second fit in, with some room for late frames, but a seventh does not.
    Watch(6.6f);
    EXPECT_EQ(Sequence(), GetParam().sequence);
    for (const Arrival& arrival : arrivals) {
        // Only "#A" and "#B" have a positive y, so no zombie may come from "#C" or "#D" although
        // they are in the list.
        EXPECT_GT(arrival.place.y, 0);
        EXPECT_TRUE(arrival.ai->autoTargetOnStart);
    }
}

// With a period of 3, the third wave brings the bosses and the level rises after it. Without boss
// types that wave adds no zombie and takes no second, so six Slowies still arrive and the level
// rises after every two. Periods of 1 and 0 never raise it here.
INSTANTIATE_TEST_SUITE_P(
    , BossRounds,
    testing::Values(
        Rounds{R"("bossPeriod": 3, "bossTypes": [{"enemyType": "zombies/Hardhat", "startAmountOfEnemiesMin": 2,
              "startAmountOfEnemiesMax": 3, "randomizeSpawnerPoints": false, "spawnerID": 0}])",
               "S1 S1 H1 H1 S2 S2 H2 H2"},
        Rounds{R"("bossPeriod": 3)", "S1 S1 S2 S2 S3 S3"}, Rounds{R"("bossPeriod": 1)", "S1 S1 S1 S1 S1 S1"},
        Rounds{R"("bossPeriod": 0)", "S1 S1 S1 S1 S1 S1"}));

TEST_F(Waves, EndlessKindsGrowWithEachRoundUntilTheyAreDeleted) {
    StartWith(Node("EnemyWavesInfinite", R"("isLevelIncrease": true, "initialDelay": 1, "startWaveDelay": 4,
        "waveDelayMultiplier": 0.5, "enemyWaveTypes": [
          {"enemyToPool": "zombies/Slowie", "startAmountToPool": 1, "amountIncreasePerWave": 2, "spawnDelayMin": 1,
           "spawnDelayMax": 1, "spawnDelayMultiplier": 0.5, "spawnPoints": ["#A"]},
          {"enemyToPool": "zombies/Hardhat", "startAmountToPool": 1, "amountIncreasePerWave": 1, "spawnDelayMin": 1,
           "spawnDelayMax": 1, "spawnPoints": ["#B"]}])") +
              R"(,
        {"name": "Enough", "components": ["GameEventStatus"]},
        {"name": "Stop", "components": [
          {"WaveDeletionTrigger": {"dependencies": ["#Enough"], "waveToDeleteOnCompletion": "#Node"}}]})");
    Go();
    Watch(12);
    // Set at 12. The second Hardhat of its round would be due one second after 11.5, at 12.5, so
    // it must be missing from the sequence.
    Find<GameEventStatus>("Enough")->isComplete = true;
    Watch(5);
    EXPECT_EQ(Sequence(), "S1 H1 S2 S2 S2 H2");
    // Each wave starts after the last spawn delay plus a wave delay that halves every time: 1 + 1
    // + 4 = 6, then 6 + 1 + 2 = 9, then 10 + 0.5 + 1 = 11.5. Slowies grow from 1 to 1 + 2 = 3, and
    // their spacing halves to 0.5.
    ExpectTimes({1, 6, 9, 9.5, 10, 11.5});
    EXPECT_FALSE(Find("Stop"));
}

// ---- spawners

TEST_F(Waves, ASpawnersNodeCompletesWhenAllItsZombiesAreGone) {
    StartWith(Node("EnemySpawnerTrigger", R"("enemySpawners": ["#Pit"])") + Spawner("Pit", 3));
    Look();
    EXPECT_TRUE(arrivals.empty());
    Go();
    Watch(0.7f);
    // Two of the three zombies are out at 0.7. Killing them must not complete the node, because
    // the third only comes at 1.
    KillAll();
    Watch(2);
    ExpectTimes({0, 0.5, 1});
    EXPECT_LT(Distance(arrivals[2].place, Vector2{0, 17}), 0.1f);
    ASSERT_TRUE(Find("Node"));
    KillAll();
    Frames(3);
    EXPECT_FALSE(Find("Node"));
    EXPECT_FALSE(Find("Pit"));
}

TEST_F(Waves, AnAmbushWaitsForAHeroAndEndsWithItsConversation) {
    StartWith(R"({"name": "Node", "template": "script/Ambush", "position": [8, 0],
                  "components": [{"EnemySpawnerTriggerArea": {"enemySpawners": ["#Pit"]}}]})" +
              Spawner("Pit", 2));
    Watch(1);
    EXPECT_TRUE(arrivals.empty());
    // The node has no dependency on "Go". It stands at this very spot, so moving the hero there is
    // what sets it off.
    Team().GetFirstHero()->SetPosition({8, 0});
    Watch(1);
    EXPECT_EQ(arrivals.size(), 2u);

    Data::DialogueData talk;
    talk.sentences = {{"Ziro", "That was close."}};
    // The trigger is given the address of a local object, so the conversation has to be over
    // before the test returns.
    Find<EnemySpawnerTrigger>("Node")->dialogueData = &talk;
    KillAll();
    Play(3);
    // The zombies are dead, but the unread conversation still keeps both the node and its spawner.
    ASSERT_TRUE(Find("Node") && Find("Pit"));
    Player().WaitUntil([] { return !Find("Node"); }, "the conversation is read", 5);
    EXPECT_FALSE(Find("Pit"));
}

TEST_F(Waves, EachWaveOfSpawnersWaitsUntilTheOneBeforeIsBeaten) {
    StartWith(R"({"name": "Node", "template": "script/PreviewedWaves", "position": [5, 8], "components": [
        {"EnemyWavesObjectiveEventTrigger": {"dependencies": ["#Go"], "target": "#A", "enemyWaveList": [
          {"enemySpawners": ["#First"]}, {"waveDelay": 1}, {"enemySpawners": ["#Second"], "waveDelay": 3}]}}]})" +
              Spawner("First", 1) + Spawner("Second", 1));
    Go();
    const Ref<SceneObject> arrow = Find("PathArrow");
    ASSERT_TRUE(arrow);
    const float way = Distance(arrow->Position(), Find("A")->Position());
    Watch(1);
    // Measured as the loss of distance to the target, so the arrow must be moving towards "#A" and
    // not merely moving.
    EXPECT_NEAR(way - Distance(arrow->Position(), Find("A")->Position()), 0.5, 0.1);
    Watch(6);
    KillAll();
    Watch(4);
    ASSERT_EQ(arrivals.size(), 2u);
    EXPECT_NEAR(arrivals[0].at, 5, 0.03);
    // The first zombie is killed at 7 and the second comes 3 seconds later. The middle entry has
    // no spawners, and its delay of 1 does not add to the wait.
    EXPECT_NEAR(arrivals[1].at, 10.05, 0.06);
    KillAll();
    Frames(5);
    EXPECT_FALSE(Find("Node"));
}

// ---- zombies in play

TEST_F(Waves, NodesWaitForWoundsAndDeaths) {
    StartWith(R"({"name": "One", "template": "zombies/Slowie", "position": [16, 0]},
                 {"name": "Two", "template": "zombies/Slowie", "position": [-16, 0]},
                 {"name": "Group", "components": [{"EnemyGroupBehaviour": {"enemyList": ["#One", "#Two"]}}]},)" +
              Node("EnemyHPCheckerTrigger", R"("enemyAIBehaviour": "#One")", "Hurt") + "," +
              Node("EnemyHPCheckerTrigger",
                   R"("enemyAIBehaviour": "#One", "isSpecificChecker": true, "specificPercentage": 0.5)", "Half") +
              "," + Node("EnemyStrategyChangeTrigger", R"("enemyAI": "#Two")", "Turn") + "," +
              Node("WaitingForKillEnemiesTrigger", R"("enemyList": [{"GO": "#One"}])", "OneDead") + "," +
              Node("WaitingForKillAllEnemiesTrigger", R"("showAsObjective": false)", "AllDead") + "," +
              Node("EliminateEnemyGroupTrigger", R"("enemyGroupBehaviour": "#Group")", "GroupDead"));
    // Gives the nodes a few frames to react, then lists those still present in a fixed order, so
    // one string comparison checks all six.
    const auto waiting = [this] {
        Frames(4);
        std::string names;
        for (const char* name : {"Hurt", "Half", "Turn", "OneDead", "AllDead", "GroupDead"})
            if (Find(name)) names += std::string(name) + " ";
        return names;
    };
    const auto one = Find<EnemyAIBehaviour>("One"), two = Find<EnemyAIBehaviour>("Two");
    Go();
    EXPECT_EQ(waiting(), "Hurt Half OneDead AllDead GroupDead ");
    EXPECT_EQ(two->strategy, EnemyStrategy::DESTROY_PLAYER_BASE);
    MakeCopy(Content::Template("zombies/Slowie"), Vector3(0, 16));  // comes too late to count
    one->stamina = one->maxStamina / 2;
    // Any loss of stamina is enough for "Hurt", but "Half" still waits at half of the maximum.
    EXPECT_EQ(waiting(), "Half OneDead AllDead GroupDead ");
    one->stamina = 0;
    Destroy(one->object);
    // A zombie that is merely switched off still counts as alive for "AllDead" and "GroupDead".
    // Only its destruction releases them.
    two->object->SetActive(false);
    EXPECT_EQ(waiting(), "AllDead GroupDead ");
    Destroy(two->object);
    EXPECT_EQ(waiting(), "");
}

TEST_F(Waves, GroupsOfHeroesMustPassAllAtOnce) {
    using Entity::Hero::HeroAIBehaviour;
    Start(R"({"name": "Cured", "components": [{"HeroGroupToGivePosionResist": {"survivorList": ["Ziro", "Harper"]}}]},
             {"name": "Healed", "components": [{"SurvivorGroupToHeal": {"survivorList": ["Mason"]}}]})",
          Squad(R"("predefinedTeam": [
               {"heroData": "heroes/Ziro"}, {"heroData": "heroes/Harper"},
               {"heroData": "heroes/Mason", "meetLater": true, "startStamina": 10, "heroTr": "#Healed"}])"));
    const auto team = Team::TeamController::SharedInstance;
    const auto cure = [&](const char* name, float seconds) {
        const auto effect = team->GetHeroByName(name)->Get<HeroAIBehaviour>()->GetEffectDurationController();
        effect->object->SetActive(true);
        effect->Init(seconds, Entity::Tools::EffectType::POISON_RESIST);
        Play(0.2f);
        return Find<HeroGroup>("Cured")->isGroupHealed;
    };
    // Ziro's resistance lasts 0.1 seconds and has run out before Harper's begins, so the two never
    // overlap. The second call runs only because the first returned false.
    EXPECT_FALSE(cure("Ziro", 0.1f) || cure("Harper", 5));
    // Harper's 5 seconds are still running from the call before, so now both are resistant at
    // once.
    EXPECT_TRUE(cure("Ziro", 5));

    EXPECT_FALSE(Find<HeroGroup>("Healed")->isGroupHealed);
    // Mason has not joined yet, so he is looked up among the heroes waiting to join. He starts at
    // a stamina of 10, and filling it up is what heals the group.
    const auto mason = team->GetJoinWaitingHeroByName("Mason")->Get<HeroAIBehaviour>();
    mason->stamina = mason->staminaMax;
    Frames(2);
    EXPECT_TRUE(Find<HeroGroup>("Healed")->isGroupHealed);
}

TEST_F(Waves, ASupplyRunChangesPlacedAndSpawnedZombies) {
    // Has to be chosen before the mission starts, since zombies placed in it must get the changed
    // values too.
    missionData = "campaign/Airdrop";
    StartWith(R"({"name": "Placed", "template": "zombies/Slowie", "position": [16, 0]},)" +
              Node("EnemySpawnerTrigger", R"("enemySpawners": ["#Pit"])") + Spawner("Pit", 1));
    Go();
    Frames();
    // One zombie stands in the mission from the start and one comes from a spawner. Both must end
    // up with half the stamina, rounded up, five times the damage and 0.8 of the speed.
    for (const auto zombie : {Find<EnemyAIBehaviour>("Placed"), arrivals.at(0).ai}) {
        EXPECT_EQ(zombie->maxStamina, std::ceil(static_cast<float>(zombie->enemyData->initialStamina) / 2));
        EXPECT_EQ(zombie->damage, zombie->enemyData->damageValue * 5);
        EXPECT_FLOAT_EQ(zombie->speed, zombie->enemyData->speed * 0.8f);
    }
}

TEST_F(Waves, ZombiesMayDieAndAppearWhileTheRegistryIsWalked) {
    StartWith(R"({"name": "One", "template": "zombies/Slowie", "position": [16, 0]},
                 {"name": "Two", "template": "zombies/Slowie", "position": [-16, 0]})");
    EnemyController& registry = *EnemyController::SharedInstance;
    // The loop holds a live iterator into the registry's own list, so neither a kill nor a new
    // zombie may add or remove entries there until the walk is over.
    for (const ControlledEnemyObject& enemy : registry.enemyList) {
        // The name check keeps the loop from killing the new Gasbags, each of which would bring
        // another.
        if (!enemy.GO || enemy.ai->enemyData->name != "Slowie") continue;
        registry.KillEnemy(enemy.GO);
        MakeCopy(Content::Template("zombies/Gasbag"), Vector3(0, 16));
    }
    // All four zombies stand 16 from the origin, inside the range of 17, so a count of 2 shows
    // that the killed and the new ones are not counted together.
    EXPECT_EQ(registry.GetEnemiesInRange({}, 17).Count(), 2);
    Frames();
    EXPECT_EQ(registry.enemyList.size(), 2u);
    ASSERT_EQ(registry.enemiesWaitingForCheck.size(), 1u);
    EXPECT_EQ(registry.enemiesWaitingForCheck[0]->name, "Gasbag");
}

TEST_F(Waves, TheContentCheckNamesWavesThatCannotCome) {
    // The first wave names a template that is not a zombie and gives no spawn points. The second
    // turns random points off without a spawnerID, which the boss rounds above do supply.
    Prepare(R"({"name": "List", "components": [
                 {"EnemyWavesObjective": {"enemyWaveList": [{"enemyType": "script/PathArrow"}]}}]},
               {"name": "Endless", "components": [{"EnemyWavesInfiniteExtended": {
                 "enemyTypes": [{"enemyType": "zombies/Slowie", "randomizeSpawnerPoints": false}],
                 "spawnerGroupList": [{"spawnerList": ["#List"]}]}}]})");
    for (const char* mistake : {"enemyWaveList[0].enemyType names no zombie", "enemyWaveList[0] has no spawn point",
                                "enemyTypes[0] has no group"})
        EXPECT_THAT(Content::Check(), testing::Contains(testing::HasSubstr(mistake)));
}

}  // namespace
