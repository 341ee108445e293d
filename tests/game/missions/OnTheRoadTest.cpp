#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"

using namespace engine;
using namespace GVLEngine;
using Entity::BaseCamp::BaseCampBehaviour;
using PlayState::Management::MapDataManager;

namespace {

const Vector2 behindTheBus{-5, -0.6f}, beforeTheBus{6.6f, -0.6f};

class OnTheRoad : public Campaign {
protected:
    OnTheRoad() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
        HaveClaimed("Turret");
    }
    void Arrive() {
        Enter("campaign/OnTheRoad");
        Show("BreakdownTalk");
        Show("RiraPage");
        player.TapButton("CloseButton");
    }
    void ClearBlockade() {
        const Vector2 place = Find("Blockade/WorkArea")->Position();
        player.WorkOn("Rira", place, [] { return IsComplete("FirstBlow"); });
        WaitFor("Crew");
        Hurry();
        player.WorkOn("Rira", place, [] { return IsComplete("ClearBlockade"); });
        Show("SelectAll");
        player.TapButton("SelectAll");  // lets Rira go
        player.TapButton("SelectAll");
        player.WaitForControl();
    }
    void CollectParts() {
        Hurry();
        for (const char* part : {"Tyre", "Cog", "Battery"})
            player.WorkOn("Rira", Find(part), [&] { return !Find(part) || IsComplete("CollectParts"); });
        WaitFor("RiraAtTheBus");
    }
    void RepairBus() {
        player.Send("Rira", Find("Bus/RepairArea"));
        player.Send("Harper", behindTheBus);
        player.Send("Ziro", beforeTheBus);
        Hurry();
    }
};

TEST_F(OnTheRoad, TwoHeroesWithTurretAndBarricadeKeepTheBusWhole) {
    Arrive();
    EXPECT_FALSE(Find("Jaywalker"));
    Show("DoubleTap");
    player.DoubleTap(Vector2(Find("DoubleTap")->Position()));
    player.WaitUntil([] { return IsComplete("DoubleTap"); }, "all three are selected", 1);
    Hurry();
    player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    player.WalkSquad({-1, -2});
    Picture("TurretHint");
    player.Build(Find("Outpost"), "Turret", {-6, -1});

    player.WalkSquad({11.5f, 0});
    ClearBlockade();
    player.SendSquad({27, 0.5f});
    CollectParts();
    RepairBus();
    player.Build(Find("Outpost"), "Barricade", {-8.5f, 0});
    Hurry();
    player.Wait(22);
    Picture("LastStand");
    ReadEndScreen();

    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 30);
    EXPECT_EQ(Progress("Ziro").xp, 50);
    EXPECT_EQ(Progress("Harper").xp, 50);
}

TEST_F(OnTheRoad, ThreeHeroesWhoIgnoreLessonsAndOutpostLeaveWithFewerStars) {
    HaveClaimed("Vu. Radidi");
    Arrive();
    Hurry();
    player.SendSquad({11.5f, 0});
    ClearBlockade();
    player.SendSquad({27, 0.5f});
    CollectParts();
    player.Send("Vu. Radidi", behindTheBus);
    RepairBus();
    player.WaitUntil([] { return IsComplete("Departure"); }, "the bus has left");
    player.Wait(0.1f);

    EXPECT_TRUE(Result().success);
    EXPECT_LT(Result().starsEarnedLatest, 3);
    for (const char* node : {"DoubleTap", "BuildOutpost", "TurretHint", "RiraUnderAttack", "SelectAll"})
        EXPECT_TRUE(IsComplete(node)) << node;
}

TEST_F(OnTheRoad, NobodyGetsPastTheBlockadeAndWithoutTheBusAllIsLost) {
    Arrive();
    Hurry();
    player.Send("Ziro", {21, 0});
    player.Wait(10);
    EXPECT_LT(Player::Hero("Ziro")->Position().x, Find("Blockade")->Position().x + 1);
    EXPECT_TRUE(IsActive("ClearBlockade"));
    Find<BaseCampBehaviour>("Bus")->GetBaseCampHPController()->TakeDamage(400);
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_TRUE(MapDataManager::SharedInstance->failedMission);
}

}  // namespace
