#include "engine/render/SpriteRenderer.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/startup/scenes/SceneChanger.h"
#include "tests/kit/Campaign.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

const std::string doctor = "Vu. Radidi";
const Vector2 behindTheBus{-5.4f, 0.4f}, atTheDoor{-1, -1.8f};

class Nightfall : public Campaign {
protected:
    Nightfall() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        HaveClaimed("Turret");
        HaveClaimed(doctor);
    }
    void Arrive() {
        Enter("campaign/Nightfall");
        Show("ArrivalTalk");
        WaitFor("ClearSquare");
        Hurry();
    }
    void ClearSquare() {
        for (const char* zombie : {"Regular1", "Regular2", "Napper", "DistrictNurse"}) {
            if (Find(zombie)) player.SendSquad(Vector2(Find(zombie)->Position()) - Vector2{2, 0});
            player.WaitUntil([&] { return !Find(zombie); }, std::string(zombie) + " is dead");
        }
        WaitFor("ReachRoger");
    }
    void HealRoger() {
        player.Send(doctor, Find("ReachRoger"));
        Show("HealLesson");
        player.TapButton("Special1");
        player.Wait(0.5f);
        const Vector2 start = Player::Hero(doctor)->Position();
        player.Press(start);  // and on as the hand shows it
        player.MoveTo(Lerp(start, Vector2(Find("HealLesson")->Position()), 0.6f));
        player.Wait(0.3f);
        player.Release();
        WaitFor("ReachGun");
        Hurry();
    }
    void WaitForTheBell() {
        player.WaitUntil([] { return IsComplete("HoldOut") || MapDataManager::HasEnded(); }, "the bell rings", 150);
    }
    void Leave() {
        WaitFor("AllAboard");
        if (!IsComplete("AllAboard")) player.Send("Roger", Find("AllAboard"));
        ReadEndScreen();
    }
};

TEST_F(Nightfall, TheCutsceneLeadsIntoTheMission) {
    Save().playerData->missionDataToLoad = Record("campaign/Nightfall");
    FadeToScene("CutScene02", false);
    PlayUntilScene("CutScene02");
    Play(12);
    Picture("Cutscene");
    PlayUntilScene("MAP_Nightfall");
}

TEST_F(Nightfall, WithGunAndSupportItemsTheBusStaysWhole) {
    Arrive();
    player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    ClearSquare();
    Picture("Square");
    player.WorkOn("Ziro", Find("ShieldCrate"), [] { return IsComplete("SearchCrate"); });
    HealRoger();
    player.SendSquad(Find("ReachGun"));
    Show("GunHand");
    player.ManTurret(doctor, Find("Gun"));
    EXPECT_TRUE(IsComplete("GunHand"));
    player.Send("Roger", behindTheBus);
    player.Send("Ziro", atTheDoor);
    player.Build(Find("Outpost"), "Turret", {-4.4f, -1});
    Hurry();
    player.Wait(28);
    Picture("Night");
    EXPECT_EQ(Find<SpriteRenderer>("Village/Night")->colour.a, 1);
    WaitForTheBell();
    EXPECT_FALSE(MapDataManager::HasEnded());
    Leave();

    EXPECT_FALSE(Find("Villagers"));
    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_NE(Progress("Roger").status, Data::UnitStatus::LOCKED);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(Nightfall, HeroesAloneLeaveWithFewerStars) {
    Arrive();
    ClearSquare();
    HealRoger();
    player.SendSquad(Find("ReachGun"));
    WaitFor("HoldOut");
    player.SendSquad(atTheDoor);
    WaitForTheBell();
    Leave();
    EXPECT_TRUE(Result().success);
    EXPECT_LT(Result().starsEarnedLatest, 3);
}

TEST_F(Nightfall, RogerMayBeHealedEarlyButWhoStaysAtTheChapelLosesTheBus) {
    Arrive();
    ClearSquare();
    player.Walk(doctor, {20, -1.6f});  // around the checkpoint
    player.Walk(doctor, {23.4f, -0.6f});
    player.FireByJoystick(doctor, 1, Find("ChapelSteps"));
    player.Send(doctor, Find("ReachRoger"));
    WaitFor("ReachGun");
    Hurry();
    player.SendSquad({25, 1.6f});
    WaitFor("HoldOut");
    WaitForTheBell();
    EXPECT_TRUE(MapDataManager::SharedInstance->failedMission);
}

}  // namespace
