/*
 * Plays the breakdown mission from its opening talk to the end screen, with Rira doing the work at
 * the blockade, the parts and the bus. PlayThrough calls the steps in mission order, because each
 * one ends by waiting for, or leading up to, what the next one needs.
 */
#pragma once
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class OnTheRoadRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Arrive();
        EXPECT_FALSE(Find("Jaywalker"));
        Show("DoubleTap");
        player.DoubleTap(Vector2(Find("DoubleTap")->Position()));
        player.WaitUntil([] { return IsComplete("DoubleTap"); }, "all three are selected", 1);
        Hurry();
        player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
        player.WalkSquad({-1, -2});
        Picture("TurretHint");
        player.Build(Find("Outpost"), "Turret", {-6, -1});

        player.WalkSquad({11.5f, 0});
        ClearBlockade();
        player.SendSquad({27, 0.5f});
        CollectParts();
        RepairBus();
        player.Build(Find("Outpost"), "Barricade", {-8.5f, 0});
        Hurry();
        player.Wait(22);
        Picture("LastStand");
        ReadEndScreen();
    }

protected:
    // Both posts lie at the same height, on either side of the bus: Harper waits at x = -5 and
    // Ziro at x = 6.6.
    const Vector2 behindTheBus{-5, -0.6f}, beforeTheBus{6.6f, -0.6f};

    void Arrive() {
        Show("BreakdownTalk");
        Show("RiraPage");
        player.TapButton("CloseButton");
    }
    void ClearBlockade() {
        // The place is copied once and serves both jobs. The first job ends at FirstBlow, so that
        // the crew can be awaited before the clearing goes on.
        const Vector2 place = Find("Blockade/WorkArea")->Position();
        player.WorkOn("Rira", place, [] { return IsComplete("FirstBlow"); });
        WaitFor("Crew");
        Hurry();
        player.WorkOn("Rira", place, [] { return IsComplete("ClearBlockade"); });
        Show("SelectAll");
        player.TapButton("SelectAll");  // lets Rira go
        player.TapButton("SelectAll");
        player.WaitForControl();
    }
    void CollectParts() {
        Hurry();
        // A part is done when it has gone from the scene. The completed goal also ends the wait,
        // so a part that stays in the scene cannot hold up the route.
        for (const char* part : {"Tyre", "Cog", "Battery"})
            player.WorkOn("Rira", Find(part), [&] { return !Find(part) || IsComplete("CollectParts"); });
        WaitFor("RiraAtTheBus");
    }
    void RepairBus() {
        player.Send("Rira", Find("Bus/RepairArea"));
        player.Send("Harper", behindTheBus);
        player.Send("Ziro", beforeTheBus);
        Hurry();
    }
};

}  // namespace routes
