/*
 * Compares two ways to guard the bus while the others pump fuel: the full route, which keeps all
 * three stars, and Harper alone without support items.
 */
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/data/campaign/MissionResultData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/LastFerryRoute.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class LastFerry : public Campaign, protected routes::LastFerryRoute {
protected:
    LastFerry() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed("Turret");
        HaveClaimed("Vu. Radidi");
        Enter("campaign/LastFerry");
    }
};

TEST_F(LastFerry, ThreePumpWhileHarperAndSupportItemsKeepTheBusWhole) {
    PlayThrough();

    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_FALSE(SceneObject::FindByTag("Enemy")) << "none listens to the farewell";
}

TEST_F(LastFerry, OneGuardWithoutSupportItemsLosesAStar) {
    FindRira();
    HoldTheTank();
    for (const char* hero : {"Rira", "Ziro", "Vu. Radidi"}) player.Send(hero, Find("Tank/WorkArea"));
    player.Send("Harper", Find("BusMedkit"));

    const auto bus = Find<Entity::BaseCamp::BaseCampBehaviour>("Bus");
    NurseUntil([&] { return bus->health < 0.9f * bus->maxHealth; }, "the bus is dented");
    // The bus is already below nine tenths of its health while the fuel is still being pumped, so
    // the damage comes before the job is done.
    EXPECT_TRUE(IsActive("FuelTaken"));
}

}  // namespace
