/*
 * Plays the CrazyWorld mission along its route and away from it. One test follows the lessons and
 * gets 3 stars; the others ignore a lesson, get ahead of it or lack what it asks for, and check
 * that the mission still goes on. What was won before is put into the save ahead of Enter().
 */
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/CrazyWorldRoute.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Management::MapDataManager;

namespace {

class CrazyWorld : public Campaign, protected routes::CrazyWorldRoute {};

TEST_F(CrazyWorld, ANewcomerLearnsToBuildAndKeepsTheBusWhole) {
    HaveWon({"campaign/DayOne"});
    Enter("campaign/CrazyWorld");
    PlayThrough();

    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 260);
    EXPECT_EQ(Progress("Ziro").xp, 50);
    EXPECT_EQ(Progress("Harper").xp, 50);
    EXPECT_EQ(Save().playerData->saveables.unlockedSupportItemSlotCount, 1);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(CrazyWorld, IgnoredLessonsHoldNothingUpButCostStars) {
    HaveWon({"campaign/DayOne"});
    Enter("campaign/CrazyWorld");
    BuildOutpost();
    player.TapButton("DoubleSpeed");
    WaitFor("MainField", 240);
    // Lessons nobody followed must still be complete by now, or the mission would go on waiting
    // for them.
    for (const char* lesson : {"BarricadeLesson", "BarricadeMark", "DragLesson", "TapLesson", "CrateLesson"})
        EXPECT_TRUE(IsComplete(lesson)) << lesson;
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided", 120);
    EXPECT_LT(Result().starsEarnedLatest, 3);
}

TEST_F(CrazyWorld, ABarricadeThatTheRingLacksIsNotAskedFor) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
    HaveClaimed("Turret");
    // Fills the ring with a turret alone, leaving out the barricade that the lesson is about.
    Save().supportItemsData->saveable.usedSupportItems = {"Turret", "", ""};
    Enter("campaign/CrazyWorld");
    BuildOutpost();
    const auto isAskedFor = [] { return IsActive("BarricadeLesson"); };
    // Ends at whichever comes first, the request or the runners' talk, so that a missing request
    // doesn't use up the wait.
    player.WaitUntil([&] { return isAskedFor() || IsActive("RunnersTalk"); }, "the runners come", 10);
    EXPECT_FALSE(isAskedFor());
}

TEST_F(CrazyWorld, ACrateThatIsOpenAlreadyIsNotAskedFor) {
    HaveWon({"campaign/DayOne"});
    Enter("campaign/CrazyWorld");
    BuildOutpost();
    // Opens the crate ahead of the lesson about it; the lesson's nodes must then be gone
    // altogether, not merely inactive.
    SearchShieldCrate("Harper");
    Frames(5);
    for (const char* node : {"SearchCrate", "CrateLesson"}) EXPECT_FALSE(Find(node)) << node;
    EXPECT_FALSE(IsActive("Rumble"));
}

TEST_F(CrazyWorld, AShieldFoundBehindTheEndScreenIsThereAfterARestart) {
    HaveWon({"campaign/DayOne"});
    Enter("campaign/CrazyWorld");
    BuildOutpost();
    player.Send("Harper", Find("ShieldCrate"));
    // Harper has only just been sent when the mission is won, so the crate is opened behind the
    // end screen. The shield must reach the save even then, and so must the mark on the mission.
    MapDataManager::SharedInstance->ForceSuccess();
    PlayUntil([] { return !Save().busShieldStoreData->shieldList.empty(); }, "the shield is found");
    ReadEndScreen();

    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
    EXPECT_TRUE(Record("campaign/CrazyWorld")->saveables.busShieldHasAlreadyFarmed);
}

TEST_F(CrazyWorld, WithMoreSlotsAnythingIsBuiltAnywhereAndPlacingMayBeCutShort) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
    HaveClaimed("Turret");
    HaveClaimed("Explosive Barrel");
    Enter("campaign/CrazyWorld");
    BuildOutpost();
    player.Build(Find("Outpost"), "Explosive Barrel", driveway);
    EXPECT_TRUE(IsComplete("BarricadeLesson"));
    player.ChooseSupportItem(Find("Outpost"), "Barricade");
    // Holds the press without releasing it, so that the runners arrive in the middle of placing.
    player.Press({3, -2});
    PlayUntil([] { return IsActive("LookAtTrack"); }, "the runners come");
    player.Release();

    Show("FrontRunners");
    // The interrupted placing must leave nothing behind: control is back with the squad, time runs
    // at normal speed, and a barricade can be built again.
    EXPECT_TRUE(ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD));
    EXPECT_EQ(Time::Scale(), 1);
    player.Build(Find("Outpost"), "Barricade", {5, 2});
    EXPECT_TRUE(SceneObject::FindByTag("DeployableBarricade"));
}

}  // namespace
