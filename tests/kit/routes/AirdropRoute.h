/*
 * Plays a mission that is planned while time stands still and then fought without further orders.
 * Each planned step is a button dragged out of a popup, and the popup belongs to the hero's latest
 * step, so the order of the plans matters.
 */
#pragma once
#include "engine/core/Time.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "tests/kit/MissionPlayer.h"

namespace routes {
using namespace engine;
using namespace GVLEngine;

class AirdropRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        WaitForThePause();
        Plan("Harper", "Special1", {1, -1});
        Plan("Ziro", "Special2", {1, -1.2f});
        // This move becomes Ziro's last step, so the special planned next is opened from its flag
        // and not from where he stands.
        Plan("Ziro", "Move", {-2, -1.2f});
        Plan("Ziro", "Special1", {1, -1.2f});
        Picture("Plan");
        Fight();
    }

protected:
    void WaitForThePause() {
        player.WaitUntil([] { return Time::Scale() == 0; }, "the time stands still");
        player.Wait(1);
    }
    // Drags a button out of the popup of the hero's last step.
    void Plan(const std::string& name, const std::string& button, Vector2 to) {
        const auto& planner = *PlayState::Management::Tactical::TacticalController::SharedInstance;
        const Ref<SceneObject> hero = Player::Hero(name);
        // Steps count from 0, so with three steps the last is number 2.
        const auto step = planner.GetOptionOfHero(hero, planner.GetStepCountOfHero(hero) - 1);
        // A step without a flag of its own is opened by a tap on the hero.
        player.Tap(step->tacticalFlagGO ? step->tacticalFlagGO : hero);
        // The popup needs a moment before its buttons can be dragged.
        player.Wait(0.2f);
        player.Drag(planner.tacticalControlUIGO->FindChild("Row/" + button), to);
        player.Wait(0.1f);
    }
    void Fight() {
        player.TapButton("FightButton");
        player.WaitUntil(PlayState::Management::MapDataManager::IsDecided, "the fight is decided", 90);
    }
};

}  // namespace routes
