/*
 * Plays the pump mission until the squad falls: it mans the pump, builds the outpost and a turret,
 * and nurses the squad through two waits, first for four canisters and then for the end.
 */
#pragma once
#include "engine/ui/Text.h"
#include "game/battle/objects/base/BuildableBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class PumpActionRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        using namespace Entity::Buildables;
        using PlayState::Management::MapDataManager;
        Show("PumpHint");
        Hurry();
        player.Send("Vu. Radidi", Find("Pump/WorkArea"));
        player.Send("Harper", {2.4f, 0.6f});
        const auto outpost = Find<BuildableBehaviour>("Outpost");
        player.WorkOn("Ziro", outpost->object, [&] { return outpost->states == BUILDABLE_STATE::CONSTRUCTED; });
        player.Send("Ziro", {-2.2f, -0.2f});
        player.Build(Find("Outpost"), "Turret", {-2.4f, 2});
        Hurry();
        NurseUntil([] { return Counter() == "4"; }, "four canisters are full");
        Picture("Pumping");
        // Four full canisters must not end the mission; the run goes on until the squad has
        // fallen.
        EXPECT_FALSE(MapDataManager::HasEnded());
        NurseUntil(MapDataManager::HasEnded, "the squad has fallen", 200);
        ReadEndScreen();
    }

protected:
    // Reads the number off the screen, so the display is tested too. The comparison is by text:
    // "4" matches, "04" would not.
    static std::string Counter() {
        return Find<Text>("Mission/Hud/Screen/Controls/Top/Counters/DieselBoxes/Amount")->text;
    }
};

}  // namespace routes
