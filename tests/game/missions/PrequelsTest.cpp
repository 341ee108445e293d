/*
 * Plays the solo missions of Aiden, Roger and Derrick, each with a single claimed hero. Begin
 * prepares the save and enters the mission, Work, Reach and RestAt carry the hero from step to
 * step, and ExpectWon reads the end screen and checks the reward. Aiden's test takes the way
 * through the map and the comic instead of Begin. The last two tests try the woodpiles in
 * Derrick's mission, one left standing and one removed too early.
 */
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Map.h"
#include "tests/kit/routes/NightClassRoute.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

// One hero, on the first level.
class Prequels : public Map, protected routes::NightClassRoute {
protected:
    // Stores the name in hero as well, because the steps and ExpectWon act on that field and not
    // on an argument.
    void Begin(const std::string& mission, const std::string& who) {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed(hero = who);
        Enter(mission);
    }
    // The end screen is read first, and the result and the hero's progress are checked after it.
    void ExpectWon(const std::string& achievement) {
        ReadEndScreen();
        EXPECT_TRUE(Result().success);
        EXPECT_TRUE(Result().missionData->saveables.isCompleted);
        EXPECT_EQ(Progress(hero).xp, 60);
        EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted(achievement));
    }
};

TEST_F(Prequels, AidenLeavesNightClassByTapsAfterHisComic) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
    HaveClaimed("Aiden");
    HaveLearnedEverything();
    Record("campaign/NightClass")->GetAdventure()->saveables.isAdventureStarted = true;
    Arrive();
    TapPin("NightClass");
    Tap("Go");
    ReadComic("NightClassComic");
    PlayUntilScene("MAP_NightClass");

    PlayThrough();
    ExpectWon("The last ninja");
}

TEST_F(Prequels, RogerEmptiesTheCashTruckAndTriesTheSlotMachine) {
    Begin("campaign/LastBeat", "Roger");
    Show("Wedding");
    Work({8, 0}, "Wedding", 0, "KerbMedkit");
    RestAt("KerbMedkit");
    Reach("Patrol");
    Show("SwingHint");
    Work({21, 0}, "ClosingTime", 2, "CasinoMedkit");
    WaitFor("CashTaken");
    RestAt("CasinoMedkit");
    const auto isLucky = [] { return AchievementsLink::SharedInstance->IsAchievementCompleted("Money money money"); };
    // The machine wins by chance, so it gets up to ten pulls and is left alone once the
    // achievement is there: luck on the third pull means three taps.
    for (int pull = 0; pull < 10 && !isLucky(); ++pull) player.Tap(Find("SlotMachine"));
    EXPECT_TRUE(isLucky());
    Work(Find("CashTruck/WorkArea")->Position(), "CashTaken", 2, "TruckMedkit");
    Show("CashTaken");
    player.TapButton("Take");
    player.TapButton("Go");
    ExpectWon("Guardians of the street");
}

TEST_F(Prequels, DerrickHacksThroughToTheHydrant) {
    Begin("campaign/SmokeAlarm", "Derrick");
    Show("AxeHint");
    Work(Find("FirstPile/WorkArea")->Position(), "FirstHack");
    Reach("Office");
    Show("BurnHint");
    Work({16, 0}, "RollCall", 1);
    RestAt("OfficeMedkit");
    Work(Find("SecondPile/WorkArea")->Position(), "SecondHack");
    RestAt("MillMedkit");
    const Vector2 hydrant = Find("WaterTap/WorkArea")->Position();
    // The hydrant is worked at twice: this time until the crew comes, and again after the talk to
    // open the tap.
    Work(hydrant, "AtTheHydrant");
    Show("Overtime");
    Work(hydrant, "TapOpen", 1);
    ExpectWon("Backdraft");
}

TEST_F(Prequels, TheWoodpileClosesTheYard) {
    Begin("campaign/SmokeAlarm", "Derrick");
    WaitFor("FirstHack");
    // Takes away only the place to work from, so that the hero cannot hack the pile on his way.
    // The pile itself stays and has to stop him.
    Destroy(Find("FirstPile/WorkArea"));
    player.Send(hero, {14, 0});
    player.Wait(20);
    // He was sent to x = 14 and had twenty seconds, so a place below 10 means that the pile has
    // held him.
    EXPECT_LT(Player::Hero(hero)->Position().x, 10);
}

TEST_F(Prequels, AWoodpileThatIsHackedBeforeTheCrewIsMetIsOutOfTheWay) {
    Begin("campaign/SmokeAlarm", "Derrick");
    WaitFor("FirstHack");
    // Counts as hacked without any work, which gets both piles out of the way before the story
    // asks for it.
    for (const char* pile : {"FirstPile", "SecondPile"}) Find<DestructibleBehaviour>(pile)->hp = 0;
    Player::Hero(hero)->SetPosition({20, 0});  // round the marker that leads to the crew
    player.Walk(hero, {25, 0});
    // The step must still become active, though he has jumped past the place that normally leads
    // to it.
    EXPECT_TRUE(IsActive("Office"));
}

}  // namespace
