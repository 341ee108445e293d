#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/DesertedStreetsRoute.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

class DesertedStreets : public Campaign, protected routes::DesertedStreetsRoute {
protected:
    DesertedStreets() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed("Vu. Radidi");
        Enter("campaign/DesertedStreets");
    }
};

TEST_F(DesertedStreets, WithSpecialsTheEscortEarnsThreeStars) {
    PlayThrough();
    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(DesertedStreets, WhoSkipsTheLessonsAndEscortsWithoutSpecialsEarnsFewer) {
    Show("ArrivalTalk");
    MarchUntil({22, -3}, "NurseTalk");
    CrossTheSquare();
    FetchTheKey();
    HelpGrandma();
    FetchTheBags();
    Escort(false);
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_TRUE(Result().success);
    EXPECT_LT(Result().starsEarnedLatest, 3);
}

TEST_F(DesertedStreets, ThePostOfficeStaysShutToTheSquadAndWithoutGrandmaAllIsLost) {
    Show("ArrivalTalk");
    const Ref<DoorBehaviour> door = Find<DoorBehaviour>("PostDoor");
    player.WorkOn("Ziro", door->object, [&] { return door->isTriedToOpen; });
    EXPECT_EQ(door->doorStatus, DoorStatus::CLOSED);
    Find<Entity::NPC::NPCAIBehaviour>("Grandma")->Die();
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_FALSE(Result().success);
}

}  // namespace
