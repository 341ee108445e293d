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
        Work({21, 0}, "Practice", 1);
        RestAt("CourtMedkit");
        RestAt("GateMedkit");
        Reach("Gate");
        Show("DashHint");
        Work({36, 0}, "Dismiss", 1);
        ReadEndScreen();
    }

protected:
    std::string hero = "Aiden";  // the steps serve the other prequels too

    void Reach(const std::string& checkpoint) {
        WaitFor(checkpoint);
        Work(Vector2(Find(checkpoint)->Position()), checkpoint);
    }
    // Stays there, but for the zombies that come near, and fires this special whenever it has a target.
    void Work(Vector2 place, const std::string& node, int special = 0) {
        using PlayState::Events::ClickManager;
        for (int second = 0; second < 150 && !IsComplete(node) && Time::Scale() > 0; ++second) {
            const auto isFree = [] { return ClickManager::IsIn(PlayState::Events::ControlMode::MOVE_YOUR_SQUAD); };
            player.WaitUntil([&] { return isFree() || IsComplete(node) || Time::Scale() == 0; }, node + " goes on");
            if (!isFree()) continue;
            ASSERT_TRUE(Player::Hero(hero)) << "down before " << node;
            const bool isAway = Distance(Vector2(Player::Hero(hero)->Position()), place) > 0.6f;
            if (isAway && ZombieDistance() > 3.5f) player.Send(hero, place);
            if (special && ZombieDistance() < 1.5f && IsReady(hero, special)) player.FireByTap(hero, special);
            player.Wait(1);
        }
    }
    void RestAt(const std::string& medkit) {
        const auto ai = Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>();
        player.WorkOn(hero, Find(medkit), [&] { return !Find(medkit) || ai->stamina == ai->staminaMax; });
    }
    float ZombieDistance() const {
        float nearest = 100;
        for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
            nearest = std::min(nearest, Distance(Vector2(zombie->Position()), Vector2(Player::Hero(hero)->Position())));
        return nearest;
    }
};

}  // namespace routes
