/*
 * Plays the first mission in three ways: by following each lesson, by running ahead after a
 * restart, and by leaving it through the pause window. The first two end in the same win, which
 * ExpectDayOneIsWon() checks in the save, so the way there may not change the reward. The first
 * also goes on through a restart of the game, the first upgrade and the start of the next mission.
 */
#include "engine/render/Camera.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Map.h"
#include "tests/kit/routes/DayOneRoute.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

class DayOne : public Map, protected routes::DayOneRoute {
protected:
    // Harper's status moves on once the map has shown the new hero, so a check after that has to
    // pass UNLOCKED_NEW.
    void ExpectDayOneIsWon(UnitStatus harper = UnitStatus::UNLOCKED_NEW_UNSEEN) {
        EXPECT_EQ(Record("campaign/DayOne")->saveables.starsEarnedLatest, 3);
        EXPECT_EQ(Save().playerData->saveables.moneyNum, 260);
        EXPECT_EQ(Progress("Harper").status, harper);
        for (const char* hero : {"Ziro", "Harper"}) {
            EXPECT_EQ(Progress(hero).xp, 60) << hero;
            EXPECT_EQ(Progress(hero).xpCoinNum, 3) << hero;
        }
    }
};

TEST_F(DayOne, ANewPlayerFollowsEveryLessonAndKeepsWhatWasWon) {
    StartAsNewPlayer();
    ASSERT_EQ(Scenes::CurrentName(), "MAP_DayOne2");
    PlayThrough();
    ExpectDayOneIsWon();

    player.TapButton("Continue");
    PlayUntilScene("LocationStage");
    EXPECT_EQ(WaitUntilUsable(), (std::vector<std::string>{"Ziro", "Harper"}));
    Restart();
    PlayUntilScene("LocationStage");
    // The heroes were announced on the first visit, so after a restart the list is empty.
    EXPECT_TRUE(WaitUntilUsable().empty());
    EXPECT_EQ(Save().playerData->GetStars(), 3);
    ExpectDayOneIsWon(UnitStatus::UNLOCKED_NEW);
    EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted("The beginning of the journey"));

    // What was won pays for the first upgrade, and the next mission waits at its pin.
    FollowHand();
    Play(0.5f);
    TapAnywhere();
    Play(0.5f);
    Picture("FirstUpgrade");
    Tap("Upgrade");
    EXPECT_EQ(Progress("Ziro").baseWeaponLvl, 2);
    CloseLayer();
    for (int pointer = 0; pointer < 2; ++pointer) FollowHand();
    CloseLayer();
    // 260 won, less 40 for the upgrade, plus 100 gained on the way, leaves 320.
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 260 - 40 + 100);
    TapPin("CrazyWorld");
    Tap("Go");
    PlayUntil([] { return Scenes::CurrentName() == "MAP_CrazyWorld2"; }, "the second mission starts");
}

TEST_F(DayOne, WhoRestartsRunsAheadAndIgnoresTheCoachStillGetsThrough) {
    Screen::SetSize({1024, 768});
    HaveWon({});
    Enter("campaign/DayOne");
    player.WaitForControl();
    player.Send("Ziro", Find("FirstArrow"));
    Show("ScrollLesson");
    player.TapButton("PauseButton");
    player.TapButton("Restart");
    player.WaitUntil([] { return static_cast<bool>(Find("FirstArrow")); }, "it starts again");

    player.Walk("Ziro", {9, -3.5f});  // past the first marker, or the queue could be gone before it is met
    EXPECT_TRUE(IsComplete("FirstArrow"));
    player.Walk("Ziro", {45, -1});
    player.Wait(10);
    // Ziro running ahead must not bring Harper in while the commuters have still to be met.
    EXPECT_FALSE(Player::Hero("Harper"));

    for (const char* commuter : {"Commuter1", "Commuter2", "Commuter3"}) Approach(commuter);
    Reach("Bay3");
    WaitFor("TapLesson");
    Reach("Kiosk");
    Reach("Together", {"Ziro", "Harper"});
    Reach("Forecourt", {"Ziro", "Harper"});
    Reach("AllAboard", {"Ziro", "Harper"});
    ReadEndScreen();
    ExpectDayOneIsWon();
}

TEST_F(DayOne, ThePauseWindowRestartsItAndLeadsBackToTheMapWithNothingWonOrLost) {
    HaveWon({});
    const std::string syringe = "Revival Syringe";
    for (const auto& item : Save().powerUpInventoryData->inventory)
        if (item->powerUpData->name == syringe) item->saveables = {2, PowerUpLocation::TEAM_BACKPACK, 0};
    const auto task = New<TaskSaveableMetaData>();
    // Today's list gets a fresh task with just the ID of the one that uses the syringe, so its
    // count of pieces can be read at the end.
    for (const auto& it : Save().tasksData->tasks)
        if (it->actorPowerUpName == syringe) task->ID = it->saveables.ID;
    Save().tasksData->tasksOfToday = TaskList{task};
    StoreEverything();
    Enter("campaign/DayOne");
    // Both ways out go through the same checks; Restart comes first because its scene lets the
    // mission be played again, while Exit ends on the map.
    for (const auto& [button, scene] : {std::pair{"Restart", "MAP_DayOne2"}, {"Exit", "LocationStage"}}) {
        player.WaitForControl();
        player.ChoosePowerUp(syringe);
        // Acts as if a shield had been found in this run; leaving has to carry that over to the
        // saved flag.
        Record("campaign/DayOne")->busShieldHasJustFarmed = true;
        player.TapButton("PauseButton");
        player.TapButton(button);
        PlayUntilScene("IntenseLoadingScene");
        PlayUntilScene(scene);
        EXPECT_EQ(Time::Scale(), 1) << button;
        ExpectAllIsStored();
        // Reads the flag and clears it in one step, so the second pass can't succeed on what the
        // first one left.
        EXPECT_TRUE(std::exchange(Record("campaign/DayOne")->saveables.busShieldHasAlreadyFarmed, false)) << button;
    }
    // The syringe is chosen in both passes, yet the task stands at one piece.
    EXPECT_EQ(task->pieces, 1);
    EXPECT_EQ(Record("campaign/DayOne")->saveables.starsEarnedLatest, 0);
}

}  // namespace
