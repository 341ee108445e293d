#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct HeroData;
struct SurvivorsData;

struct TeamDataSaveableMetaData {
    std::vector<std::string> heroes;  // names, in slot order, at most 3
    DESCRIBED
};
using TeamDataFirestore = TeamDataSaveableMetaData;

// Who goes on the next mission. Changes are saved at once; they answer whether anything changed.
struct TeamData : Record {
    TeamDataSaveableMetaData saveables;

    bool AddTeamMember(Ref<HeroData> heroData);
    bool RemoveTeamMember(Ref<HeroData> heroData);
    bool ChangeTeamMember(Ref<HeroData> from, Ref<HeroData> to);
    bool CheckIfItIsATeamMember(Ref<HeroData> heroData) const;
    bool CheckTeamSetup(Ref<SurvivorsData> survivorsData) const;  // as many as possible
    DESCRIBED
};

}  // namespace GVLEngine::Data
