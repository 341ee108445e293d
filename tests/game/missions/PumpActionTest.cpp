#include "engine/ui/Text.h"
#include "game/battle/objects/base/BuildableBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/RunningEvent.h"

using namespace engine;
using namespace GVLEngine;
using namespace Entity::Buildables;
using PlayState::Management::MapDataManager;

namespace {

class PumpAction : public Campaign {
protected:
    PumpAction() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        HaveClaimed("Turret");
        HaveClaimed("Vu. Radidi");
        RunWeeklyEventUntil(DateTime::Of(2100, 1, 1));
        Enter("campaign/PumpAction");
    }
    static std::string Counter() {
        return Find<Text>("Mission/Hud/Screen/Controls/Top/Counters/DieselBoxes/Amount")->text;
    }
};

TEST_F(PumpAction, CanistersAreFilledUntilTheSquadFalls) {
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
    EXPECT_FALSE(MapDataManager::HasEnded());
    NurseUntil(MapDataManager::HasEnded, "the squad has fallen", 200);
    ReadEndScreen();

    EXPECT_FALSE(MapDataManager::SharedInstance->weeklyEventHasEnded);
    EXPECT_GT(Result().personalCollectibles, 4);
    EXPECT_EQ(std::to_string(Result().personalCollectibles), Counter());
}

}  // namespace
