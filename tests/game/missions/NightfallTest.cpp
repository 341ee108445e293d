/*
 * Follows one mission from its cutscene through a good win, a poorer win and a loss. The fixture
 * only prepares the save and leaves Enter to the tests, because the first one comes in through the
 * cutscene. The others begin alike, with Arrive and ClearSquare, and then differ in how Roger is
 * healed and in who holds the square.
 */
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/startup/scenes/SceneChanger.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/NightfallRoute.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

class Nightfall : public Campaign, protected routes::NightfallRoute {
protected:
    Nightfall() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        HaveClaimed("Turret");
        HaveClaimed(doctor);
    }
};

TEST_F(Nightfall, TheCutsceneLeadsIntoTheMission) {
    // The scene after the cutscene takes its mission from here, so it is set before the scene
    // changes.
    Save().playerData->missionDataToLoad = Record("campaign/Nightfall");
    FadeToScene("CutScene02", false);
    PlayUntilScene("CutScene02");
    Play(12);
    Picture("Cutscene");
    PlayUntilScene("MAP_Nightfall");
}

TEST_F(Nightfall, GunTurretsAndSpecialsHoldTheSquareUntilTheBellRings) {
    Enter("campaign/Nightfall");
    PlayThrough();

    // The villagers must be gone from the map by the end.
    EXPECT_FALSE(Find("Villagers"));
    EXPECT_GE(Result().starsEarnedLatest, 2);
    EXPECT_NE(Progress("Roger").status, Data::UnitStatus::LOCKED);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(Nightfall, WithTheGunAloneTheyLeaveWithFewerStars) {
    Enter("campaign/Nightfall");
    Arrive();
    ClearSquare();
    HealRoger();
    player.SendSquad(Find("ReachGun"));
    WaitFor("HoldOut");
    player.ManTurret("Roger", Find("Gun"));
    player.Send("Ziro", {-3.4f, -1.6f});
    player.Send(doctor, {-2.6f, -2});
    Hurry();
    HoldOut();
    Leave("Ziro");
    EXPECT_TRUE(Result().success);
    EXPECT_LT(Result().starsEarnedLatest, 3);
}

// Nobody walks during the lesson, so he has to be where its hand aims.
TEST_F(Nightfall, RogerIsHealedAlsoAfterHeHasChasedAZombieAcrossTheSquare) {
    Enter("campaign/Nightfall");
    Arrive();
    ClearSquare();
    // He has not joined the squad yet, so he is looked up among those waiting to join.
    const auto roger = PlayState::Management::Team::TeamController::SharedInstance->GetJoinWaitingHeroByName("Roger");
    roger->Get<Entity::Hero::HeroAIBehaviour>()->MoveToPosition({12, -3, 0});
    // Waits until he has really left his place, since a heal that starts too soon would test the
    // ordinary case.
    player.WaitUntil([&] { return roger->Position().x < 13; }, "he is out of the doctor's reach");
    HealRoger();
}

TEST_F(Nightfall, RogerMayBeHealedEarlyButWhoStaysAtTheChapelLosesTheBus) {
    Enter("campaign/Nightfall");
    Arrive();
    ClearSquare();
    player.Walk(doctor, {20, -1.6f});  // around the checkpoint
    player.Walk(doctor, {23.4f, -0.6f});
    // The special goes to the steps where Roger waits, before the doctor reaches the marker that
    // would normally lead up to it.
    player.FireByJoystick(doctor, 1, Find("ChapelSteps"));
    player.Send(doctor, Find("ReachRoger"));
    WaitFor("ReachGun");
    Hurry();
    // Keeps everybody near the chapel, so nobody defends the bus while the square is attacked.
    player.SendSquad({25, 1.6f});
    WaitFor("HoldOut");
    player.WaitUntil(IsOver, "the bell rings", 150);
    EXPECT_TRUE(MapDataManager::SharedInstance->failedMission);
}

}  // namespace
