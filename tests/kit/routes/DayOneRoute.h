/*
 * Plays the first mission: Ziro learns to move, scroll and shoot, meets Harper, and both walk to
 * the end. Most of the way is a chain of checkpoints, where the heroes are sent only after the
 * mission shows the place, and the route goes on once the mission counts it as reached. Shots wait
 * for a zombie in range, so that they have something to hit.
 */
#pragma once
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class DayOneRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Show("Arrival");
        Show("MoveLesson");
        for (int knock = 0; knock < 3; ++knock) player.Tap(Find("BusStopSign"));
        player.Drag(Player::Hero("Ziro"), Vector2(Find("FirstArrow")->Position()));
        Show("Note");
        Show("ScrollLesson");
        player.ScrollTo(Find("Commuter3"));
        Reach("Hall");
        // Scrolling to the third commuter must have ended this lesson before the hall is reached.
        EXPECT_TRUE(IsComplete("ScrollLesson"));
        Show("QueueTalk");

        Show("ShootLesson");
        // One after another, so that the next walk starts only when the last commuter is down.
        for (const char* commuter : {"Commuter1", "Commuter2", "Commuter3"}) Approach(commuter);
        Reach("Bay3");
        Show("BayTalk");
        Show("AimLesson");
        // The zombie that was waited for is also the target.
        player.FireByJoystick("Ziro", 1, ZombieNear(Player::Hero("Ziro"), 2.5f));
        player.Wait(0.3f);
        Picture("Buckshot");
        Show("TapLesson");
        ZombieNear(Player::Hero("Ziro"), 2.5f);
        player.FireByTap("Ziro", 1);

        // Harper joins at the meeting, so she must not be found before it.
        EXPECT_FALSE(Player::Hero("Harper"));
        Reach("Kiosk");
        Show("Meeting");
        Reach("Together", {"Ziro", "Harper"});
        Reach("Forecourt", {"Ziro", "Harper"});
        Show("RushTalk");
        Show("HarperLesson");
        // The picture would otherwise still show the lesson.
        player.WaitUntil([] { return IsComplete("HarperLesson"); }, "the coach has left");
        Picture("RushHour");
        player.FireByJoystick("Harper", 1, ZombieNear(Player::Hero("Harper"), 4));
        player.Wait(0.3f);
        Picture("Skewer");
        Show("Plan");
        Reach("AllAboard", {"Ziro", "Harper"});
        ReadEndScreen();
        Picture("End");
    }

protected:
    // The heroes go there when they are asked to.
    void Reach(const std::string& checkpoint, const std::vector<std::string>& heroes = {"Ziro"}) {
        Show(checkpoint);
        const Vector2 place = Find(checkpoint)->Position();
        // Harper stands 0.7 to the right and others 0.5 to the left, which keeps the pair 1.2
        // apart.
        for (const std::string& hero : heroes) player.Send(hero, place + Vector2{hero == "Harper" ? 0.7f : -0.5f, 0});
        player.WaitUntil([&] { return IsComplete(checkpoint); }, checkpoint + " is reached");
    }
    void Approach(const std::string& zombie) {
        // He stops three units west of the zombie: for one at x 10 he goes to x 7. One that is
        // already down is skipped.
        if (Find(zombie)) player.Send("Ziro", Vector2(Find(zombie)->Position()) - Vector2{3, 0});
        player.WaitUntil([&] { return !Find(zombie); }, zombie + " is down");
    }
};

}  // namespace routes
