#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/RandomPlay.h"

using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

// The battles are cut short: what counts here is what the map and its tutorials make of their results.
class StoryTapper : public RandomPlay {
protected:
    // The first that is not won; or, where stars are lacking to go on, one that has more to give.
    static std::string NextMission() {
        std::string next = "campaign/DayOne";
        for (const std::string name : {"DayOne", "CrazyWorld", "OnTheRoad", "DesertedStreets", "Nightfall"}) {
            const Data::MissionSaveableMetaData& saved = Record("campaign/" + name)->saveables;
            if (saved.missionStatus != Data::MapItemStatus::UNLOCKED || saved.starsEarned == 3) continue;
            next = "campaign/" + name;
            if (saved.starsEarned == 0) break;
        }
        return next;
    }

    void Decide() {
        tapper.RegainControl();
        if (!MapDataManager::SharedInstance) return;
        if (const auto bus = Entity::BaseCamp::BaseCampBehaviour::SharedInstance)
            bus->health = std::round(bus->maxHealth * tapper.OneOf(std::array{1.f, 1.f, 1.f, 0.6f, 0.2f}));
        if (tapper.OneIn(8)) MapDataManager::SharedInstance->ForceFail();
        else MapDataManager::SharedInstance->ForceSuccess();
        Play(static_cast<float>(tapper.Below(6)));
    }
};

TEST_P(StoryTapper, ANewPlayerGetsThroughTheMapsTutorialsWhateverIsTouched) {
    Run([&] {
        Frames();
        TapAbout(50);
        for (int battle = 0; battle < 5; ++battle) {
            if (battle > 0 || !MapDataManager::SharedInstance || tapper.OneIn(3)) {
                tapper.FindTheMap();
                if (Save().teamData->saveables.heroes.empty()) HaveClaimed("Ziro");  // the map would refuse to start
                Enter(NextMission());
            }
            Decide();
            for (int stretch = 0; stretch < 3; ++stretch) {
                TapAbout(tapper.Below(50));
                if (tapper.OneIn(8)) Reopen();
            }
        }
    });
}
INSTANTIATE_TEST_SUITE_P(Seed, StoryTapper, RandomPlay::Seeds({0, 1}), testing::PrintToStringParamName());

}  // namespace
