#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"
#include "tests/kit/RandomPlay.h"

using GVLEngine::PlayState::Management::MapDataManager;

namespace {

class StoryTapper : public RandomPlay {
protected:
    // The battles are cut short: what counts here is what the map makes of them.
    void WinAtOnce(const std::string& mission) {
        if (MapDataManager::Mission() != Record(mission)) Enter(mission);
        tapper.RegainControl();
        MapDataManager::SharedInstance->ForceSuccess();
        Play(4);
    }
};

TEST_P(StoryTapper, ANewPlayerGetsThroughTheMapsTutorialsWhateverIsTouched) {
    Run([&] {
        Frames();
        TapAbout(40);
        for (const std::string mission : {"DayOne", "CrazyWorld", "OnTheRoad", "DesertedStreets", "Nightfall"}) {
            tapper.FindTheMap();
            WinAtOnce("campaign/" + mission);
            TapAbout(40 + tapper.Below(80));
            if (tapper.OneIn(4)) Reopen();
        }
        tapper.FindTheMap();
    });
}
INSTANTIATE_TEST_SUITE_P(Seed, StoryTapper, RandomPlay::Seeds({0, 1}), testing::PrintToStringParamName());

}  // namespace
