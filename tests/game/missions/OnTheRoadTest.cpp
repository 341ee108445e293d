/*
 * Plays the mission in which the bus is stopped by a blockade and has to be repaired. One test
 * follows the route with its lessons, another passes them by with a third hero. The last two step
 * in by hand, damaging the bus or opening the road, to reach a loss and an interrupted lesson.
 * Enter stays with the tests, since a hero must be claimed before it to be in the squad.
 */
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/OnTheRoadRoute.h"

using namespace engine;
using namespace GVLEngine;
using Entity::BaseCamp::BaseCampBehaviour;
using PlayState::Management::MapDataManager;

namespace {

class OnTheRoad : public Campaign, protected routes::OnTheRoadRoute {
protected:
    OnTheRoad() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
        HaveClaimed("Turret");
    }
};

TEST_F(OnTheRoad, TwoHeroesWithTurretAndBarricadeKeepTheBusWhole) {
    Enter("campaign/OnTheRoad");
    PlayThrough();

    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 30);
    EXPECT_EQ(Progress("Ziro").xp, 50);
    EXPECT_EQ(Progress("Harper").xp, 50);
}

TEST_F(OnTheRoad, ThreeHeroesWhoIgnoreLessonsAndOutpostLeaveWithFewerStars) {
    HaveClaimed("Vu. Radidi");
    Enter("campaign/OnTheRoad");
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
    // The lessons were not followed, yet their nodes must be complete at the end, so that none of
    // them is left open behind the squad.
    for (const char* node : {"DoubleTap", "BuildOutpost", "TurretHint", "RiraUnderAttack", "SelectAll"})
        EXPECT_TRUE(IsComplete(node)) << node;
}

TEST_F(OnTheRoad, NobodyGetsPastTheBlockadeAndWithoutTheBusAllIsLost) {
    Enter("campaign/OnTheRoad");
    Arrive();
    Hurry();
    player.Send("Ziro", {21, 0});
    player.Wait(10);
    // He was sent to x = 21 and had ten seconds. The extra 1 allows for his standing right at the
    // blockade.
    EXPECT_LT(Player::Hero("Ziro")->Position().x, Find("Blockade")->Position().x + 1);
    EXPECT_TRUE(IsActive("ClearBlockade"));
    // Damages the bus directly, so the loss does not depend on how the zombies fare.
    Find<BaseCampBehaviour>("Bus")->GetBaseCampHPController()->TakeDamage(400);
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_TRUE(MapDataManager::SharedInstance->failedMission);
}

// It shuts the portraits and the specials, which a hero who is being bitten needs.
TEST_F(OnTheRoad, TheLessonAboutSelectingWaitsForTheEndOfTheFight) {
    Enter("campaign/OnTheRoad");
    Arrive();
    player.WorkOn("Rira", Find("Blockade/WorkArea"), [] { return IsComplete("FirstBlow"); });
    WaitFor("Crew");
    ZombieNear(Find("Hut"), 3);
    // Opens the road by hand while the fight at the hut is still going on. Played normally, the
    // blows would take long enough for the fight to end first.
    Find<Utils::GameEventTrigger>("ClearBlockade")->Complete();
    player.WaitUntil([] { return IsComplete("ThroughEnds"); }, "the road is open");
    player.Wait(1);
    EXPECT_FALSE(IsComplete("Crew"));
    // Neither the fight nor the lesson may have moved on, though the road has been open for a
    // second.
    EXPECT_FALSE(IsActive("SelectAll"));
}

}  // namespace
