/*
 * Plays a mission at a ferry: build an outpost, find Rira, hold a fuel tank, and leave with the
 * fuel. The squad is split and joined again as the stages need, with Harper often posted apart
 * from the rest. Rira can be given orders only after she is found, so that stage has to come
 * before those at the tank.
 */
#pragma once
#include "engine/core/Time.h"
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class LastFerryRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Show("ArrivalTalk");
        Hurry();
        player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
        player.Build(Find("Outpost"), "Turret", {-6.7f, -0.6f});
        FindRira();
        HoldTheTank();
        for (const char* hero : {"Rira", "Ziro", "Vu. Radidi"}) player.Send(hero, Find("Tank/WorkArea"));
        player.Send("Harper", {-2, -2.4f});
        player.Build(Find("Outpost"), "Barricade", {-8, -0.6f});
        Hurry();
        Show("FirstCrane");
        // The work at the tank goes on while the squad is nursed through this stage.
        NurseUntil([] { return IsComplete("SecondCrane"); }, "the grenade falls");
        TakeTheFuel();
    }

protected:
    void FindRira() {
        Hurry();
        player.WalkSquad({12, 0});
        // All three have to be gone, or the squad would walk on into them.
        player.WaitUntil([] { return !Find("Ovum1") && !Find("Ovum2") && !Find("Ovum3"); }, "the way is clear");
        // She is no hero of the squad until the talk that follows.
        EXPECT_FALSE(Player::Hero("Rira"));
        player.SendSquad(Find("FindRira"));
        Show("FerryTalk");
        WaitFor("FirstShift");
    }
    void HoldTheTank() {
        Hurry();
        player.Send("Rira", Find("BusMedkit"));
        player.SendSquad({11, 0});
        Picture("FirstShift");
        // Harper leaves the squad for the docker, and is called back east once he is down.
        player.Send("Harper", {-4, -2.4f});
        player.WaitUntil([] { return IsComplete("StopTheDocker"); }, "the docker is down");
        player.Send("Harper", {8, 0});
        // It is enough that this node has begun; it ends only later, after the choice made when
        // the tank is full.
        NurseUntil([] { return IsActive("FuelTaken"); }, "the pump starts");
        Hurry();
    }
    void TakeTheFuel() {
        // The game stops the time when the tank is full, and that is the sign the work is over.
        const auto isFull = [] { return Time::Scale() == 0; };
        player.WorkOn("Rira", Find("Tank/WorkArea"), isFull, 150);  // she runs after zombies, and is called back
        Show("FuelTaken");
        player.TapButton("Take");
        player.TapButton("Go");
        ReadEndScreen();
    }
};

}  // namespace routes
