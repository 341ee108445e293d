#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct AdventureData;
struct HeroData;
struct MissionData;

struct LocationData : Record {
    int locationID = 0;
    std::string locationName;
    Ref<Picture> cardPic;
    Ref<SceneObject> locationGO;  // the map
    std::vector<Ref<AdventureData>> adventureList;
    std::vector<Ref<MissionData>> supplyRunList;

    bool GetAvailability() const;
    int GetAvailabledAdventures() const;
    int GetAvailabledPrequels() const;
    bool HasAdventureStarted() const;
    // The elite adventures that need this hero and whose heroes are all owned.
    std::vector<Ref<AdventureData>> GetUnlockedAdventureRequiresHero(Ref<HeroData> heroData) const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
