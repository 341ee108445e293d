/*
 * Plays a mission in which Marty alone repairs three machines while shifts of zombies come for
 * him. ShootFrom clears the way to a machine, and Repair does the work and fights the shift it
 * calls. The first test chains these steps up to the opening of the water works. The others
 * shorten the repairs or leave the fighting out, to check the order of the events and the way to
 * lose.
 */
#include "game/battle/Nearest.h"
#include "game/battle/objects/workplaces/RepairableItemBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

class FiveToTwelve : public Campaign {
protected:
    FiveToTwelve() {
        HaveWon({"campaign/DayOne"});
        HaveClaimed("Marty");
        Enter("campaign/FiveToTwelve");
        Show("ClockTalk");
        Hurry();
    }
    void ShootFrom(Vector2 place, const std::string& zombie) {
        player.Walk("Marty", place);
        player.WaitUntil([&] { return !Find(zombie); }, zombie + " is shot");
    }
    // The noise of the work calls a shift of zombies, which Marty meets away from the machine.
    void Repair(const std::string& machine, const std::string& task, const std::string& shift, Vector2 stand) {
        player.WorkOn("Marty", Find(machine), [&] { return IsActive(shift); });
        player.Walk("Marty", stand);
        // True only when special 1 is ready and a zombie is within 3 of the place where he stands,
        // so the special is not spent on an empty street.
        const auto isStormDue = [&] { return IsReady("Marty", 1) && NearestZombie(stand, 0, 3); };
        while (!IsComplete(shift)) {
            player.WaitUntil([&] { return IsComplete(shift) || isStormDue(); }, shift + " is over");
            // The wait ends for either of two reasons. If the shift is over, there may be no
            // zombie left to aim at.
            if (IsComplete(shift)) break;
            player.FireByJoystick("Marty", 1, ZombieNear(stand, 3));
            player.Wait(0.5f);
            Picture(shift);
        }
        // The first spell of work stopped as soon as the shift became active, so the task itself
        // is still unfinished and he has to go back to the machine.
        player.WorkOn("Marty", Find(machine), [&] { return IsComplete(task); });
    }
};

TEST_F(FiveToTwelve, MartyRestoresThePowerAndTheWaterWorksOpen) {
    ShootFrom({6, -0.4f}, "Janitor");
    Repair("FuseBox", "RepairFuseBox", "EarlyShift", {14.4f, -1});
    ShootFrom({18.4f, 0}, "Stoker1");
    ShootFrom({20.6f, -0.8f}, "Stoker2");
    Repair("Regulator", "RepairRegulator", "LateShift", {24.6f, -1.6f});
    WaitFor("FreeSwitch");
    Hurry();
    ShootFrom({28.4f, -1.6f}, "NightWatch");
    // The opened water works must be hidden until the switch is freed, else the wait below would
    // prove nothing.
    EXPECT_FALSE(Find("WaterWorks/Opened")->IsActive());
    Repair("Switch", "FreeSwitch", "NightShift", {24.6f, -1.6f});
    player.WaitUntil([] { return Find("WaterWorks/Opened")->IsActive(); }, "the water runs");
    Picture("Water");
    WaitFor("ClockStrikes");
    Picture("Twelve");
    ReadEndScreen();

    EXPECT_TRUE(Result().success);
    EXPECT_EQ(Progress("Marty").xp, 60);
    EXPECT_TRUE(Data::AchievementsLink::SharedInstance->IsAchievementCompleted("Like a time traveller"));
}

TEST_F(FiveToTwelve, MartyDoesNotStopToTalkWhileAShiftIsStillComing) {
    // With so short a repair, the second machine is done while its shift is still active, which is
    // the overlap this test needs.
    for (const char* machine : {"FuseBox", "Regulator"}) Find<RepairableItemBehaviour>(machine)->timeNeedToHack = 1;
    ShootFrom({6, -0.4f}, "Janitor");
    player.WorkOn("Marty", Find("FuseBox"), [] { return IsComplete("RepairFuseBox"); });
    player.WorkOn("Marty", Find("Regulator"), [] { return IsComplete("RepairRegulator"); });
    player.Wait(0.5f);
    EXPECT_TRUE(IsActive("LateShift"));
    EXPECT_FALSE(IsActive("SwitchTalk"));
}

TEST_F(FiveToTwelve, TheSwitchWaitsForTheRepairsAndWhoeverOnlyWorksIsEaten) {
    player.Walk("Marty", Vector2(Find("Switch/WorkArea")->Position()));
    player.Wait(2);
    // Two seconds in the work area have added nothing to the switch's progress, because the
    // repairs before it are still open.
    EXPECT_EQ(Find<RepairableItemBehaviour>("Switch")->openTimeElapsed, 0);
    player.Send("Marty", Find("Regulator/WorkArea"));
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_TRUE(MapDataManager::SharedInstance->failedMission);
}

}  // namespace
