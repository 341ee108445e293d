/*
 * Plays the field objects that heroes work on or tap, from locked rewards and powered machines to
 * the lamp, the clock, the van and the sign. Each test builds its scene with Begin, puts a hero in
 * or taps, and lets time run to just before and just after the moment something should happen.
 * Results are read from GameEventStatus, animation states, counters and achievements. Where
 * progress has to outlast the battle, Start runs the scene again and the test looks at how the
 * object comes up.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/paths/PathGraph.h"
#include "engine/ui/Text.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/field/ElectricSwitchBehaviour.h"
#include "game/battle/objects/field/LightRepairArea.h"
#include "game/battle/objects/field/LockedReward.h"
#include "game/battle/objects/field/TimePointCollector.h"
#include "game/battle/objects/field/WWTruckBehaviour.h"
#include "game/battle/objects/field/WaterTapBehaviour.h"
#include "game/battle/objects/workplaces/Workplace.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Player.h"
#include "tests/kit/Worksite.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::GUI::PlayerInventoryManager;
using Utils::GameEventStatus;

namespace {

class FieldObjects : public Worksite {
protected:
    static std::string StateOf(const std::string& thing) { return Find<AnimationMachine>(thing)->StateName(); }
    static bool IsComplete(const std::string& thing) { return Find<GameEventStatus>(thing)->isComplete; }
    // A switch at (-5, 3), and its generator.
    static std::string Power() {
        // The generator finds its switch by the name after "#", so both must be in the same scene.
        // The switch takes one second of work.
        return Thing("ElectricSwitch", "RepairableItemBehaviour", R"("timeNeedToHack": 1)", R"("position": [-5, 3])") +
               ", " + Thing("Generator", "GeneratorBehaviour", R"("electricSwitchBehaviour": "#ElectricSwitch")",
                            R"("position": [5, 3])");
    }
};

struct Reward {
    const char* thing;
    // A pointer to a member lets one test body read either the cash or the gas counter.
    Ref<Text> PlayerInventoryManager::*counter;
    int second, third;
};

class Rewards : public FieldObjects, public testing::WithParamInterface<Reward> {};

TEST_P(Rewards, TheLastLockOffersARewardThatGrowsWithEachRefusal) {
    const std::string name = GetParam().thing;
    // The name picks both the template and its component: "CashTruck" gives "CashTruckBehaviour".
    // It is then found through the common LockedReward type.
    Begin(Thing(name, name + "Behaviour", R"("timeNeedToOpen": 0.5, "lockCount": 3)"));
    const Ref<LockedReward> thing = Find<LockedReward>(name);
    // The member access in GetParam().counter binds tighter than .*, so the pointer is fetched
    // first and then applied to the manager.
    const Ref<Text> counter = (*PlayerInventoryManager::SharedInstance).*GetParam().counter;
    Enter(Hero(0), name);
    // At 0.5 seconds a lock, 1.3 seconds open two, and the third falls at 1.5. By 1.8 the counter
    // has started over at 0/3 and the reward window is up.
    Play(1.3f);
    EXPECT_EQ(counter->text, "2/3");
    EXPECT_FALSE(thing->instantiatedRescueSelectionUI);
    Play(0.5f);
    EXPECT_EQ(counter->text, "0/3");
    EXPECT_TRUE(thing->instantiatedRescueSelectionUI);

    for (const int raised : {GetParam().second, GetParam().third}) {
        // Each refusal raises the offer to the next step, for the cash truck 150 and then 300.
        thing->ProgressReward();
        EXPECT_EQ(thing->actualReward, raised);
    }
}

TEST_P(Rewards, OnceItIsTakenNoLockOpensAnyMore) {
    const std::string name = GetParam().thing;
    Begin(Thing(name, name + "Behaviour", R"("timeNeedToOpen": 0.5)"));
    // Completed before the hero enters, so the second played below, long enough for a lock, must
    // open none.
    Find<GameEventStatus>(name)->isComplete = true;
    Enter(Hero(0), name);
    Play(1);
    EXPECT_EQ(Find<LockedReward>(name)->unlockedLockCount, 0) << "a second window would stop the farewell for good";
}

INSTANTIATE_TEST_SUITE_P(Locked, Rewards,
                         testing::Values(Reward{"CashTruck", &PlayerInventoryManager::cashboxAmountTxt, 150, 300},
                                         Reward{"GasTank", &PlayerInventoryManager::gasboxAmountTxt, 225, 375}),
                         [](const auto& info) { return info.param.thing; });

TEST_F(FieldObjects, TheTapNeedsPowerAndAHeroWhoStaysForItsWholeClip) {
    Begin(Power() + ", " + Thing("WaterTap", "WaterTapBehaviour", R"("generatorBehaviour": "#Generator")"));
    const auto tap = Find<WaterTapBehaviour>("WaterTap");
    Enter(Hero(0), "WaterTap");
    Play(9);
    EXPECT_TRUE(tap->needPowerUI->IsActive());
    // Nine seconds would be enough for the whole clip, so the lack of power alone holds the work
    // back; a tiny remainder is allowed.
    EXPECT_LT(Find<Workplace>("WaterTap")->openTimeElapsed, 0.03f);

    Enter(Hero(0), "ElectricSwitch");
    Play(1.2f);
    EXPECT_EQ(StateOf("Generator"), "PowerOn");
    EXPECT_FALSE(tap->needPowerUI->IsActive());
    Enter(Hero(0), "WaterTap");
    Play(3);
    // Leaving throws away the three seconds already done. If they were kept, 3 + 7.8 would finish
    // the tap before the next check; instead it completes between 7.8 and 8.2 seconds after the
    // return.
    Leave(Hero(0), "WaterTap");
    Enter(Hero(0), "WaterTap");
    Play(7.8f);
    EXPECT_FALSE(IsComplete("WaterTap"));
    Play(0.4f);
    EXPECT_TRUE(IsComplete("WaterTap"));
    EXPECT_TRUE(Find("WaterTap/Water")->IsActive());
}

TEST_F(FieldObjects, TheWaterWorksOpenInACutSceneWhenTheSwitchIsRepaired) {
    Begin(Power() + ", " + Thing("WaterWorks", "WaterWorksBehaviour",
                                 R"("electricSwitchBehaviourRef": "#ElectricSwitch", "generatorRef": "#Generator")"));
    Enter(Hero(0), "ElectricSwitch");
    // The switch is repaired after about one second, yet the gate is still shut at four: the cut
    // scene has to get there first.
    Play(4);
    EXPECT_FALSE(Find("WaterWorks/Opened")->IsActive());
    PlayUntil([] { return Find("WaterWorks/Opened")->IsActive(); }, "the gate opens", 4);
    // An open gate is not the end. The event is complete only when the scene has finished, more
    // than 1.9 seconds later.
    Play(1.9f);
    EXPECT_FALSE(IsComplete("WaterWorks"));
    PlayUntil([] { return IsComplete("WaterWorks"); }, "the scene ends", 4);
}

TEST_F(FieldObjects, TheLampKeepsZombiesOutUntilItsChargeIsDrained) {
    Begin(Thing("UVLamp"), {"Marty"});
    const auto lamp = Find<EventGamePlay::LightRepairArea>("UVLamp");
    EXPECT_FALSE(lamp->uvLightGO->IsActive());
    Enter(Hero(0), "UVLamp");
    Play(1);
    Leave(Hero(0), "UVLamp");
    // The charge is written directly to spare the test a long repair, and it has to outlast the
    // zombie's approach.
    lamp->repairTimeElapsed = 20;
    Hero(0)->MoveToPosition({});
    Play(2);
    const Ref<SceneObject> zombie = MakeCopy(Content::Template("zombies/Slowie"), Vector3{3.8f, 0, 0});
    float nearest = 10;
    // The zombie starts at x = 3.8 and the hero stands at the origin. The smallest x it reaches
    // must stay above 2, and the loop ends early if the zombie is gone.
    for (int frame = 0; frame < 250 && zombie; ++frame, Frames()) nearest = std::min(nearest, zombie->Position().x);
    EXPECT_GT(nearest, 2);
    Destroy(zombie);

    // The charge drains by one each second: a rest of 2 still gives light after 1.9 seconds and
    // none after 2.1.
    lamp->repairTimeElapsed = 2;
    Play(1.9f);
    EXPECT_TRUE(lamp->uvLightGO->IsActive());
    Play(0.2f);
    EXPECT_FALSE(lamp->uvLightGO->IsActive());
    // The lamp goes back to this exact value rather than to whatever the last frame left, and the
    // node under it loses its tag, so zombies may pass again.
    EXPECT_EQ(lamp->repairTimeElapsed, 0.009f);
    EXPECT_EQ(PathGraph::SharedInstance->TagOf(PathGraph::SharedInstance->Nearest({})), 0);
}

TEST_F(FieldObjects, TheClockPaysAPointForEachHalfMinuteOfGameTimeUntilTheEnd) {
    Begin(R"({"template": "ui/Screen", "children": [{"template": "hud/TimePoints"}]})");
    const auto clock = Find<EventGamePlay::TimePointCollector>("Screen/TimePoints");
    // Ten times the speed turns 1.5 seconds into 15 of game time, half of the 30 that a point
    // takes, so the bar stands at 0.5.
    Time::SetScale(10);
    Play(1.5f);
    EXPECT_NEAR(clock->progressBarGO->LocalScale().x, 0.5, 0.01);
    Play(1.4f);
    EXPECT_EQ(clock->timePointsUIPanel->currencyAmount, 0);
    // Game time goes from 29 to 62 seconds, past both 30 and 60, which makes two points.
    Play(3.3f);
    EXPECT_EQ(clock->timePointsUIPanel->currencyAmount, 2);
    PlayState::Management::MapDataManager::SharedInstance->isRewardCreated = true;
    // This would reach 95 seconds and a third point at 90, but the clock stops paying once the
    // reward has been created.
    Play(3.3f);
    EXPECT_EQ(clock->timePointsUIPanel->currencyAmount, 2);
}

TEST_F(FieldObjects, TheVanOpensForAHeroAndItsConversationIsAnAchievementOnce) {
    // One object stands in for both the end of the conversation and the area that starts it.
    Begin(R"({"name": "Talk", "components": ["GameEventStatus"]}, )" +
          Thing("WWTruck", "WWTruckBehaviour", R"("endCinematicTrigger": "#Talk", "dialogueTriggerAreaGO": "#Talk")"));
    ServeAchievements();
    Enter(Hero(0), "WWTruck");
    EXPECT_EQ(StateOf("WWTruck"), "OnOpen");
    Leave(Hero(0), "WWTruck");
    EXPECT_EQ(StateOf("WWTruck"), "OnClose");
    EXPECT_FALSE(IsAchieved("Where is WW"));

    Find<GameEventStatus>("Talk")->isComplete = true;
    // The trigger vanishes right after it completes, and the van must still notice that the
    // conversation took place.
    Destroy(Find("Talk"));
    Frames(3);
    EXPECT_TRUE(IsAchieved("Where is WW"));
    EXPECT_EQ(AchievementCards(), 1);

    Start();
    // With the achievement already earned, the conversation is not offered again in the next run.
    EXPECT_FALSE(Find("Talk")->IsActive());
}

TEST_F(FieldObjects, TheThirdTapOnTheSignGivesItsAchievement) {
    Begin(Thing("BusStopSign"));
    ServeAchievements();
    Player player;
    player.WaitForControl();
    // The expected number of cards after each tap: none for the first two, one at the third, and
    // no second card at the fourth.
    for (const int shown : {0, 0, 1, 1}) {
        player.Tap(Find("BusStopSign"));
        EXPECT_EQ(AchievementCards(), shown);
    }
    EXPECT_TRUE(IsAchieved("The beginning of the journey"));

    Start();
    // In a new run the sign starts out in its completed state without being tapped.
    EXPECT_EQ(StateOf("BusStopSign"), "OnComplete");
}

}  // namespace
