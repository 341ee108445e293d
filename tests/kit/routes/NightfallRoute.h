/*
 * Plays one night mission through touches, from the first talk to the end screen. PlayThrough
 * strings the protected steps together in the order of the mission's goals and waits for one goal
 * before working on the next. A child class can call the same steps for a shorter run. Progress is
 * read from the running game, so the route keeps no state between steps.
 */
#pragma once
#include "engine/render/SpriteRenderer.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

// The virtual base lets a class combine this route with another child of MissionPlayer and still
// have a single player.
class NightfallRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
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
        // The mission may end before 80 spirit is saved up, so the wait accepts either, and the
        // next line asks again before it builds.
        FightUntil([] { return IsOver() || HasSpirit(80); }, "a second turret can be paid for");
        if (!IsOver()) player.Build(Find("Outpost"), "Turret", {-4.8f, 0.8f});
        HoldOut();
        Leave();
    }

protected:
    const std::string doctor = "Vu. Radidi";
    const Vector2 behindTheBus{-5.4f, 0.4f}, atTheDoor{-1, -1.8f};

    void Arrive() {
        Show("ArrivalTalk");
        WaitFor("ClearSquare");
        Hurry();
    }
    void ClearSquare() {
        for (const char* zombie : {"Regular1", "Regular2", "Napper", "DistrictNurse"}) {
            // The squad goes to a spot two units left of the zombie: for one at x = 5 it walks to
            // x = 3. One that is already dead is skipped.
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
        // The drag stops at 60 % of the way to the target: from x = 0 towards x = 10 the finger
        // rests at 6.
        player.MoveTo(Lerp(start, Vector2(Find("HealLesson")->Position()), 0.6f));
        player.Wait(0.3f);
        player.Release();
        WaitFor("ReachGun");
        Hurry();
    }
    static bool IsOver() { return IsComplete("HoldOut") || PlayState::Management::MapDataManager::HasEnded(); }
    static bool HasSpirit(int amount) {
        return PlayState::Management::GUI::PlayerInventoryManager::SharedInstance->HaveEnoughSpirit(amount);
    }
    void HoldOut() { FightUntil(IsOver, "the bell rings"); }
    void Leave(const std::string& hero = "Roger") {
        WaitFor("AllAboard");
        if (!IsComplete("AllAboard")) player.Send(hero, Find("AllAboard"));
        ReadEndScreen();
    }
};

}  // namespace routes
