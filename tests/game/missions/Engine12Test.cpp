/*
 * Plays one mission twice: entered directly and won by the route, then reached by taps on the map
 * to try a single lesson. Both tests share the fixture's save, in which the missions before it are
 * won and the doctor is claimed.
 */
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Map.h"
#include "tests/kit/routes/Engine12Route.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class Engine12 : public Map, protected routes::Engine12Route {
protected:
    Engine12() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets",
                 "campaign/Nightfall"});
        HaveClaimed("Turret");
        HaveClaimed(doctor);
    }
};

TEST_F(Engine12, TheDoctorBringsRogerThroughTheGasAndDerrickDown) {
    Enter("campaign/Engine12");
    PlayThrough();

    EXPECT_TRUE(Record("campaign/Engine12")->GetCompleted());
    EXPECT_NE(Save().survivorsData->GetSurvivorByHeroName("Derrick")->saveables.status, Data::UnitStatus::LOCKED);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(Engine12, TheComicLeadsToTheLessonWhereAThrowThatMissesIsTriedAgain) {
    HaveLearnedEverything();
    // Has to be set before Arrive(), so that the map already finds the adventure started.
    Record("campaign/Engine12")->GetAdventure()->saveables.isAdventureStarted = true;
    Arrive();
    TapPin("Engine12");
    Tap("Go");
    ReadComic("Engine12Comic");
    PlayUntilScene("MAP_Engine12");

    Show("AntidoteLesson");
    player.TapButton("Special2/Button");
    player.Wait(1);
    // A throw to a place other than the one the hand shows. The lesson has to stay active after
    // it, or ThrowAsTheHandShows() would have nothing left to finish.
    player.Drag(Player::Hero(doctor), {-2.8f, 0});
    player.Wait(5);
    EXPECT_TRUE(IsActive("AntidoteLesson"));
    ThrowAsTheHandShows();
}

}  // namespace
