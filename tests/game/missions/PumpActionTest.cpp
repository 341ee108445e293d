/*
 * Plays a weekly mission that ends only with the fall of the squad and counts the canisters filled
 * until then. The event has to be running before the mission is entered, so the fixture opens it
 * first.
 */
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/RunningEvent.h"
#include "tests/kit/routes/PumpActionRoute.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

class PumpAction : public Campaign, protected routes::PumpActionRoute {
protected:
    PumpAction() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        HaveClaimed("Turret");
        HaveClaimed("Vu. Radidi");
        RunWeeklyEventUntil(DateTime::Of(2100, 1, 1));
        Enter("campaign/PumpAction");
    }
};

TEST_F(PumpAction, CanistersAreFilledUntilTheSquadFalls) {
    PlayThrough();

    // The run must have ended by the squad's fall and not by the event's closing.
    EXPECT_FALSE(MapDataManager::SharedInstance->weeklyEventHasEnded);
    EXPECT_GT(Result().personalCollectibles, 4);
    // The number on the screen and the one in the result must agree.
    EXPECT_EQ(std::to_string(Result().personalCollectibles), Counter());
}

}  // namespace
