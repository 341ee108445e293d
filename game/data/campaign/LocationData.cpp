/*
 * Tells what a location has to offer by asking its adventures about their cost, their availability
 * and their missions. A location opens through an unlocked mission or through an adventure whose
 * price can be met, even if none of its missions is unlocked yet. The search by hero also asks the
 * roster, so it needs the shared DataManager.
 */
#include "game/data/campaign/LocationData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::Data {

namespace {

bool IsUnlocked(const MissionData& mission) { return mission.saveables.missionStatus == MapItemStatus::UNLOCKED; }

}  // namespace

FIELDS(LocationData, locationID, locationName, cardPic, locationGO, adventureList, supplyRunList)

bool LocationData::GetAvailability() const {
    const auto hasUnlockedMission = [](const AdventureData& adventure) {
        return HasAny(adventure.missionDataList, IsUnlocked);
    };
    // Supply runs are not considered. Free and paid adventures count only through an unlocked
    // mission, since the two counts leave them out.
    return HasAny(adventureList, hasUnlockedMission) || GetAvailabledAdventures() > 0 || GetAvailabledPrequels() > 0;
}

// These two go by what the adventures cost, not by their first missions.
int LocationData::GetAvailabledAdventures() const {
    return CountOf(adventureList, [](const AdventureData& adventure) {
        const AdventureCostType cost = adventure.adventureCostType;
        // Several required heroes make an adventure, exactly one makes a prequel, so nothing is
        // counted in both. With none required, a HEROES adventure is in neither count.
        return (cost == AdventureCostType::STAR ||
                (cost == AdventureCostType::HEROES && adventure.requiredHeroes.size() > 1)) &&
               adventure.GetAvailability();
    });
}

int LocationData::GetAvailabledPrequels() const {
    return CountOf(adventureList, [](const AdventureData& adventure) {
        return adventure.adventureCostType == AdventureCostType::HEROES && adventure.requiredHeroes.size() == 1 &&
               adventure.GetAvailability();
    });
}

bool LocationData::HasAdventureStarted() const {
    // Goes by the first mission's status and not by the isAdventureStarted flag. The mission list
    // must not be empty, as at(0) would throw.
    return HasAny(adventureList,
                  [](const AdventureData& adventure) { return IsUnlocked(*adventure.missionDataList.at(0)); });
}

std::vector<Ref<AdventureData>> LocationData::GetUnlockedAdventureRequiresHero(Ref<HeroData> heroData) const {
    const Ref<SurvivorsData> roster = DataManager::SharedInstance->SurvivorsData();
    const auto isLocked = [&](const Ref<HeroData>& hero) {
        // A hero missing from the roster is reported as LOCKED, so an adventure that needs one is
        // left out.
        return roster->GetSurvivorStatusByHeroData(hero) == UnitStatus::LOCKED;
    };
    std::vector<Ref<AdventureData>> found;
    for (const Ref<AdventureData>& adventure : adventureList) {
        if (!adventure || adventure->adventureCostType != AdventureCostType::HEROES) continue;
        const auto& heroes = adventure->requiredHeroes;
        // All three must hold: the hero is required, the first mission is a side mission, and no
        // required hero is locked. If heroes A and B are required and only A is owned, asking for
        // A does not return the adventure.
        if (Contains(heroes, heroData) && adventure->GetKind() == MissionType::SIDE_MISSION &&
            std::none_of(heroes.begin(), heroes.end(), isLocked))
            found.push_back(adventure);
    }
    return found;
}

}  // namespace GVLEngine::Data
