#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

class DayOne : public Campaign {
protected:
    // Waits for a zombie to come within this distance of the hero.
    Ref<SceneObject> ZombieNear(const std::string& hero, float distance) {
        Ref<SceneObject> near;
        const auto isThere = [&] {
            for (const auto& zombie : PlayState::Management::EnemyController::SharedInstance->enemyList)
                if (zombie.GO && Player::Place(zombie.GO).DistanceTo(Player::Hero(hero)->Position()) < distance)
                    near = zombie.GO;
            return static_cast<bool>(near);
        };
        player.WaitUntil(isThere, "a zombie comes near " + hero);
        return near;
    }
    void Show(const std::string& node) {
        WaitFor(node);
        player.Wait(1.6f);
        Picture(node);
    }
    // The heroes go there when they are asked to.
    void Reach(const std::string& checkpoint, const std::vector<std::string>& heroes = {"Ziro"}) {
        Show(checkpoint);
        const Vector2 place = Find(checkpoint)->Position();
        for (const std::string& hero : heroes) player.Send(hero, place);
        player.WaitUntil([&] { return IsComplete(checkpoint); }, checkpoint + " is reached");
    }
    void ExpectDayOneIsWon() {
        EXPECT_EQ(Record("campaign/DayOne")->saveables.starsEarnedLatest, 3);
        EXPECT_EQ(Save().playerData->saveables.moneyNum, 260);
        EXPECT_EQ(Progress("Harper").status, UnitStatus::UNLOCKED_NEW_UNSEEN);
        for (const char* hero : {"Ziro", "Harper"}) {
            EXPECT_EQ(Progress(hero).xp, 60) << hero;
            EXPECT_EQ(Progress(hero).xpCoinNum, 3) << hero;
        }
    }
};

TEST_F(DayOne, ANewPlayerFollowsEveryLessonAndKeepsWhatWasWon) {
    StartAsNewPlayer();
    ASSERT_EQ(Scenes::CurrentName(), "MAP_DayOne2");
    Show("Arrival");
    Show("MoveLesson");
    for (int knock = 0; knock < 3; ++knock) player.Tap(Find("BusStopSign"));
    player.Drag(Player::Hero("Ziro"), Vector2(Find("FirstArrow")->Position()));
    Show("Note");
    Show("ScrollLesson");
    player.ScrollTo(Find("Commuter3"));
    Reach("Hall");
    EXPECT_TRUE(IsComplete("ScrollLesson"));
    Show("QueueTalk");

    Show("ShootLesson");
    player.Walk("Ziro", {20, 0});
    Picture("Queue");
    Reach("Bay3");
    Show("BayTalk");
    Show("AimLesson");
    player.FireByJoystick("Ziro", 1, ZombieNear("Ziro", 2.5f));
    Picture("Buckshot");
    Show("TapLesson");
    ZombieNear("Ziro", 2.5f);
    player.FireByTap("Ziro", 1);

    EXPECT_FALSE(Player::Hero("Harper"));
    Reach("Kiosk");
    Show("Meeting");
    Reach("Together", {"Ziro", "Harper"});
    Reach("Forecourt", {"Ziro", "Harper"});
    Show("RushTalk");
    Show("HarperLesson");
    player.Wait(3);
    Picture("RushHour");
    player.FireByJoystick("Harper", 1, ZombieNear("Harper", 4));
    player.Wait(0.3f);
    Picture("Skewer");
    Reach("AllAboard", {"Ziro", "Harper"});
    ReadEndScreen();
    Picture("End");
    ExpectDayOneIsWon();

    player.TapButton("Continue");
    PlayUntilScene("LocationStage");
    Restart();
    PlayUntilScene("LocationStage");
    ExpectDayOneIsWon();
    EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted("The beginning of the journey"));
}

}  // namespace
