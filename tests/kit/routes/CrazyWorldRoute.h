/*
 * Plays a mission about holding an outpost with barricades, from the first building to the end
 * screen. Each order follows the lesson or talk that asks for it, and the shots wait for zombies
 * at one of two fixed places. Some checks on the way make sure that the mission refuses or
 * finishes what it should.
 */
#pragma once
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class CrazyWorldRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        BuildOutpost();
        const Ref<SceneObject> outpost = Find("Outpost");
        Show("BarricadeLesson");
        // This attempt is meant to fail: until the lesson's mark is used, no barricade may appear
        // on the driveway.
        player.Build(outpost, "Barricade", driveway);
        EXPECT_FALSE(SceneObject::FindByTag("DeployableBarricade")) << "the first one belongs on the mark";
        player.ChooseSupportItem(outpost, "Barricade");
        Show("BarricadeMark");
        player.SetDown(gate);
        WaitFor("RunnersTalk", 10);
        Picture("Runners");
        EXPECT_FALSE(Find("Mission/OutpostRing/Ring/RingChoice"));

        player.Send("Ziro", {4.2f, 1.2f});
        player.Send("Harper", {3.8f, -0.4f});
        player.Select("Ziro");
        Show("DragLesson");
        ZombieNear(gate, 1.5f);
        // The aim is a fixed point one unit east of the gate, {7.6, 0.3}, whichever zombie has
        // come near.
        player.FireByJoystick("Ziro", 2, gate + Vector2{1, 0});
        Show("TapLesson");
        // The shot by joystick must have ended the drag lesson by the time the next one shows.
        EXPECT_TRUE(IsComplete("DragLesson"));
        ZombieNear(gate, 1.5f);
        player.FireByTap("Ziro", 2);
        player.FireByTap("Harper", 2);
        player.WaitUntil([] { return IsComplete("TapLesson"); }, "both have tapped", 3);

        Show("CrateLesson");
        player.WorkOn("Harper", Find("ShieldCrate"), [] { return IsComplete("SearchCrate"); });
        Show("MainField");
        player.Send("Harper", {0.6f, -1.6f});
        player.Send("Ziro", {3.8f, -0.6f});
        // Each round closes the driveway first and then the gate, and waits for zombies at each
        // before going on.
        for (int round = 0; round < 2; ++round) {
            player.Build(outpost, "Barricade", driveway);
            ZombieNear(driveway, 1.5f);
            player.Build(outpost, "Barricade", gate);
            ZombieNear(gate, 1.5f);
            player.Wait(2);
            player.FireByJoystick("Ziro", 2, gate);
        }
        Picture("Horde");
        ReadEndScreen();
        Picture("End");
    }

protected:
    // The first barricade goes to the gate, where the lesson has its mark.
    const Vector2 gate{6.6f, 0.3f}, driveway{-1, -3.6f};

    void BuildOutpost() {
        Show("ArrivalTalk");
        Show("WorkLesson");
        player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    }
};

}  // namespace routes
