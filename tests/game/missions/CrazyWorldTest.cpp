#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Management::MapDataManager;

namespace {

const Vector2 gate{6.6f, 0.3f}, driveway{-1, -3.6f};

class CrazyWorld : public Campaign {
protected:
    void BuildOutpost() {
        Enter("campaign/CrazyWorld");
        Show("ArrivalTalk");
        Show("WorkLesson");
        player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    }
};

TEST_F(CrazyWorld, ANewcomerLearnsToBuildAndKeepsTheBusWhole) {
    HaveWon({"campaign/DayOne"});
    BuildOutpost();
    const Ref<SceneObject> outpost = Find("Outpost");
    Show("BarricadeLesson");
    player.Build(outpost, "Barricade", driveway);
    EXPECT_FALSE(SceneObject::FindByTag("DeployableBarricade")) << "the first one belongs on the mark";
    player.ChooseSupportItem(outpost, "Barricade");
    Show("BarricadeMark");
    player.SetDown(gate);
    WaitFor("RunnersTalk", 10);
    Picture("Runners");
    EXPECT_FALSE(Find("Mission/OutpostRing/Ring/RingChoice"));

    player.Send("Ziro", {4.2f, 1.2f});
    player.Send("Harper", {3.8f, -0.4f});
    player.Select("Ziro");
    Show("DragLesson");
    ZombieNear(gate, 1.5f);
    player.FireByJoystick("Ziro", 2, gate + Vector2{1, 0});
    Show("TapLesson");
    EXPECT_TRUE(IsComplete("DragLesson"));
    ZombieNear(gate, 1.5f);
    player.FireByTap("Ziro", 2);
    player.FireByTap("Harper", 2);
    player.WaitUntil([] { return IsComplete("TapLesson"); }, "both have tapped", 3);

    Show("CrateLesson");
    player.WorkOn("Harper", Find("ShieldCrate"), [] { return IsComplete("SearchCrate"); });
    Show("MainField");
    player.Send("Harper", {0.6f, -1.6f});
    player.Send("Ziro", {3.8f, -0.6f});
    for (int round = 0; round < 2; ++round) {
        player.Build(outpost, "Barricade", driveway);
        ZombieNear(driveway, 1.5f);
        player.Build(outpost, "Barricade", gate);
        ZombieNear(gate, 1.5f);
        player.Wait(2);
        player.FireByJoystick("Ziro", 2, gate);
    }
    Picture("Horde");
    ReadEndScreen();
    Picture("End");

    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 260);
    EXPECT_EQ(Progress("Ziro").xp, 50);
    EXPECT_EQ(Progress("Harper").xp, 50);
    EXPECT_EQ(Save().playerData->saveables.unlockedSupportItemSlotCount, 1);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(CrazyWorld, IgnoredLessonsHoldNothingUpButCostStars) {
    HaveWon({"campaign/DayOne"});
    BuildOutpost();
    player.TapButton("DoubleSpeed");
    WaitFor("MainField", 240);
    for (const char* lesson : {"BarricadeLesson", "BarricadeMark", "DragLesson", "TapLesson", "CrateLesson"})
        EXPECT_TRUE(IsComplete(lesson)) << lesson;
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided", 120);
    EXPECT_LT(Result().starsEarnedLatest, 3);
}

TEST_F(CrazyWorld, WithMoreSlotsAnythingIsBuiltAnywhereAndPlacingMayBeCutShort) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
    HaveClaimed("Turret");
    HaveClaimed("Explosive Barrel");
    BuildOutpost();
    player.Build(Find("Outpost"), "Explosive Barrel", driveway);
    EXPECT_TRUE(IsComplete("BarricadeLesson"));
    player.ChooseSupportItem(Find("Outpost"), "Barricade");
    player.Press({3, -2});
    PlayUntil([] { return IsActive("LookAtTrack"); }, "the runners come");
    player.Release();

    Show("FrontRunners");
    EXPECT_TRUE(ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD));
    EXPECT_EQ(Time::Scale(), 1);
    player.Build(Find("Outpost"), "Barricade", {5, 2});
    EXPECT_TRUE(SceneObject::FindByTag("DeployableBarricade"));
}

}  // namespace
