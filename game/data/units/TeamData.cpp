/*
 * Keeps the names of the heroes chosen for the next mission, and saves after each successful
 * change. Members are compared by name, so a battle copy counts as its hero. A refused change
 * returns false before anything is saved.
 */
#include "game/data/units/TeamData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/ServiceLinks.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

#include <algorithm>

namespace GVLEngine::Data {

constexpr std::size_t teamSize = 3;

FIELDS(TeamDataSaveableMetaData, heroes)
FIELDS(TeamData, saveables)

bool TeamData::AddTeamMember(Ref<HeroData> heroData) {
    // A full team is refused before heroData is touched; otherwise it must not be null.
    if (saveables.heroes.size() >= teamSize || CheckIfItIsATeamMember(heroData)) return false;
    saveables.heroes.push_back(heroData->name);
    // Checked after the push, so it is the third member that triggers it.
    if (saveables.heroes.size() == teamSize) ShowAchievementOnce("Diriv'u Zadoza");
    TrySave(&SaveManagerLink::SaveTeamDataToFirestore);
    return true;
}

bool TeamData::RemoveTeamMember(Ref<HeroData> heroData) {
    const auto found = std::find(saveables.heroes.begin(), saveables.heroes.end(), heroData->name);
    if (found == saveables.heroes.end()) return false;
    // Later members move up: removing the first of three puts the second in its slot.
    saveables.heroes.erase(found);
    TrySave(&SaveManagerLink::SaveTeamDataToFirestore);
    return true;
}

bool TeamData::ChangeTeamMember(Ref<HeroData> from, Ref<HeroData> to) {
    if (!ReplaceName(saveables.heroes, from->name, to->name)) return false;
    TrySave(&SaveManagerLink::SaveTeamDataToFirestore);
    return true;
}

bool TeamData::CheckIfItIsATeamMember(Ref<HeroData> heroData) const {
    return Contains(saveables.heroes, heroData->name);
}

bool TeamData::CheckTeamSetup(Ref<SurvivorsData> survivorsData) const {
    // With 2 unlocked heroes a team of 2 is complete; with 7 it takes 3.
    return saveables.heroes.size() == std::min<std::size_t>(teamSize, survivorsData->GetUnlockedHeroesCount());
}

}  // namespace GVLEngine::Data
