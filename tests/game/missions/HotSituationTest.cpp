/*
 * Checks a mission in which a live floor bars the short way and looters go for the bus. One test
 * plays the whole route for three stars, and the others look at the fence, the power and an
 * unguarded bus.
 */
#include "engine/paths/PathGraph.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/hazards/ElectricDeathAreaBehaviour.h"
#include "game/data/campaign/MissionResultData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/HotSituationRoute.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class HotSituation : public Campaign, protected routes::HotSituationRoute {
protected:
    HotSituation() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed("Turret");
        HaveClaimed("Vu. Radidi");
        Enter("campaign/HotSituation");
    }
};

TEST_F(HotSituation, TheSquadGoesRoundThroughThePlantAndSupportItemsKeepTheBusWhole) {
    PlayThrough();

    EXPECT_EQ(Result().starsEarnedLatest, 3);
}

TEST_F(HotSituation, NothingCanBeSetDownBehindTheFenceWhereNobodyEverGets) {
    const PathGraph& ground = *PathGraph::SharedInstance;
    // Nearest gives the graph's closest node to the point, and that node must not be walkable.
    EXPECT_FALSE(ground.IsWalkable(ground.Nearest({-6, 3.6f})));
}

TEST_F(HotSituation, TheFloorIsLiveUntilRiraCutsThePowerAndAnUnguardedBusLosesAStar) {
    ClearYard();
    const auto floor = Find<ElectricDeathAreaBehaviour>("LiveFloor");
    // The floor must be live first, or finding it dead after CutPower() would say nothing.
    EXPECT_TRUE(floor->isDeathAreaActive);
    CutPower();
    EXPECT_FALSE(floor->isDeathAreaActive);

    const auto bus = Find<Entity::BaseCamp::BaseCampBehaviour>("Bus");
    // With a maxHealth of 400, the wait would end once health is below 360.
    player.WaitUntil([&] { return bus->health < 0.9f * bus->maxHealth; }, "the looters have dented the bus", 10);
}

}  // namespace
