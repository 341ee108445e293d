/*
 * Plays a mission with a single hero, who goes from one checkpoint to the next and fights what
 * comes. One loop does nearly all of it: about once a second it looks at his stamina, his distance
 * from the goal and the nearest zombie, and then decides whether to walk, fire or stay. Rests at
 * the medkits come between the harder stages. The steps name no hero themselves, so another route
 * can set its own.
 */
#pragma once
#include "engine/core/Time.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class NightClassRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Show("TapLesson");
        Reach("Yard");
        Reach("Court");
        Work({21, 0}, "OnCourt");
        Show("Practice");
        Work({21, 0}, "Practice", 1, "CourtMedkit");
        // Both rests come before the gate, while the medkits may still have something left.
        RestAt("CourtMedkit");
        RestAt("GateMedkit");
        Reach("Gate");
        Show("DashHint");
        Work({36, 0}, "Dismiss", 1, "GateMedkit");
        ReadEndScreen();
    }

protected:
    std::string hero = "Aiden";  // the steps serve the other prequels too

    void Reach(const std::string& checkpoint) {
        WaitFor(checkpoint);
        Work(Vector2(Find(checkpoint)->Position()), checkpoint);
    }
    // Stays there, but for the zombies that come near, and fires this special whenever it has a target. Falls back to
    // the medkit when hurt.
    void Work(Vector2 place, const std::string& node, int special = 0, const std::string& medkit = "") {
        using PlayState::Events::ClickManager;
        // Stops as well when the time stands still, as on an end screen. After 150 rounds it
        // returns without an error, so a node that must be complete has to be checked by what
        // follows.
        for (int second = 0; second < 150 && !IsComplete(node) && Time::Scale() > 0; ++second) {
            const auto isFree = [] { return ClickManager::IsIn(PlayState::Events::ControlMode::MOVE_YOUR_SQUAD); };
            player.WaitUntil([&] { return isFree() || IsComplete(node) || Time::Scale() == 0; }, node + " goes on");
            // The wait may have ended because the node is complete or the time stopped, and the
            // loop's own condition then decides.
            if (!isFree()) continue;
            // Checked before the stamina and the distances, which need a living hero.
            if (!Player::Hero(hero)) throw std::runtime_error(hero + " is down before " + node);
            // Below half his stamina he makes for the medkit; if that is used up there is no
            // refuge, and he keeps to his place.
            const Ref<SceneObject> refuge = Stamina() < 0.5f ? Find(medkit) : nullptr;
            const Vector2 goal = refuge ? Vector2(refuge->Position()) : place;
            const bool isAway = Distance(Vector2(Player::Hero(hero)->Position()), goal) > 0.6f;
            // A retreat goes ahead even with zombies close by. Otherwise he walks only when none
            // is within 3.5: with one at 2 he stays and fights, unless he is hurt.
            if (isAway && (refuge || ZombieDistance() > 3.5f)) player.Send(hero, goal);
            // Special 0 means that none is used.
            if (special && ZombieDistance() < 1.5f && IsReady(hero, special)) player.FireByTap(hero, special);
            player.Wait(1);
        }
    }
    void RestAt(const std::string& medkit) {
        // Ends at full stamina or when the medkit is used up, whichever comes first.
        if (Find(medkit)) player.WorkOn(hero, Find(medkit), [&] { return !Find(medkit) || Stamina() == 1; });
    }
    float Stamina() const {  // 0 to 1
        const auto ai = Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>();
        return ai->stamina / ai->staminaMax;
    }
    float ZombieDistance() const {
        // With no zombie in the scene the answer is 100, farther than any distance asked for
        // above.
        float nearest = 100;
        for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
            nearest = std::min(nearest, Distance(Vector2(zombie->Position()), Vector2(Player::Hero(hero)->Position())));
        return nearest;
    }
};

}  // namespace routes
