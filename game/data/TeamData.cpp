/*
 * Tells whether a hero is in the saved team.
 */
#include "game/data/TeamData.h"

#include "engine/data/Fields.h"
#include "game/data/HeroData.h"

#include <algorithm>

namespace GVLEngine::Data {

FIELDS(TeamDataSaveableMetaData, heroes)
FIELDS(TeamData, saveables)

bool TeamData::CheckIfItIsATeamMember(Ref<HeroData> heroData) const {
    // The team is saved as hero names, so names are compared; heroData must not be null.
    return std::find(saveables.heroes.begin(), saveables.heroes.end(), heroData->name) != saveables.heroes.end();
}

}  // namespace GVLEngine::Data
