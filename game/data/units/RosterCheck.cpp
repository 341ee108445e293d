// What the content check says about the roster: each hero can be won, shown and sent into battle.
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::Data {

namespace {

using engine::Content;

// Pairs each member with its field name, so one loop can test them and name the missing one. A
// further required template needs only a line here.
constexpr std::pair<const char*, Ref<SceneObject> Survivor::*> neededTemplates[] = {
    {"ingameHeroObjectPrefab", &Survivor::ingameHeroObjectPrefab},
    {"heroThumbPrefab", &Survivor::heroThumbPrefab},
    {"heroManagerBodyPrefab", &Survivor::heroManagerBodyPrefab},
    {"flyingHeroIconPrefab", &Survivor::flyingHeroIconPrefab},
    {"unlockUILayerPrefab", &Survivor::unlockUILayerPrefab},
    {"deckViewPrefab", &Survivor::deckViewPrefab},
};

// Empty when there is a way to the hero.
std::string FaultOfAcquisition(const Survivor& survivor) {
    // The result is both verdict and message: empty text means no fault, anything else is reported
    // as it stands.
    const Ref<HeroData> hero = survivor.heroData;
    // A ladder counts if at least one of its rungs gives this hero; below, one such ladder in the
    // whole content is enough.
    const auto hasRung = [&](const StarRewardData& ladder) {
        return HasAny(ladder.starRewards, [&](const StarReward& rung) { return rung.heroData == hero; });
    };
    const auto rewardsHero = [&](const MissionData& mission) { return mission.heroDataReward == hero; };
    switch (survivor.acquisitionType) {
        case AcquisitionType::STAR_REWARD:
            return HasAny(Content::All<StarRewardData>(), hasRung) ? "" : "is STAR_REWARD, but no rung gives the hero";
        case AcquisitionType::MISSION_REWARD:
            return HasAny(Content::All<MissionData>(), rewardsHero) ? "" : "the hero is no mission's heroDataReward";
        // The price itself is the way to such a hero, so a cost of 0 is a fault.
        case AcquisitionType::ELITE: return survivor.dieselCost > 0 ? "" : "is ELITE, but there is no dieselCost";
        // Other ways of acquisition have no condition to test here.
        default: return "";
    }
}

// Goes through the roster entry by entry and puts the index into each message. Templates are
// checked first, as they do not depend on the hero; the name and the way to win the hero come
// last.
const RecordCheck<SurvivorsData> rosters([](const SurvivorsData& roster, const RecordProblems& problems) {
    for (std::size_t i = 0; i < roster.heroes.size(); ++i) {
        const Survivor& survivor = *roster.heroes[i];
        const std::string entry = RecordProblems::At("heroes", i) + ".";
        for (const auto& [field, prefab] : neededTemplates)
            problems.Unless(static_cast<bool>(survivor.*prefab), entry + field, "is missing");
        problems.Unless(static_cast<bool>(survivor.heroData), entry + "heroData", "is missing");
        // What follows reads the hero's name and searches for rewards that give the hero, so an
        // entry without one stops here, already reported.
        if (!survivor.heroData) continue;
        // Compares the entries themselves, not their contents: if the lookup by hero lands on
        // another entry, this one cannot be reached that way.
        problems.Unless(roster.GetSurvivorByHeroData(survivor.heroData) == roster.heroes[i], entry + "heroData",
                        "an earlier hero has the name \"" + survivor.heroData->name + "\" too");
        const std::string fault = FaultOfAcquisition(survivor);
        problems.Unless(fault.empty(), entry + "acquisitionType", fault);
    }
});

}  // namespace

}  // namespace GVLEngine::Data
