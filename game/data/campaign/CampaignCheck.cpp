// What the content check says about the campaign's records. Only what the world leads to is shown and saved.
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/WorldData.h"

#include <filesystem>

namespace GVLEngine::Data {

namespace {

using engine::Content;

// Counts how often the record stands in the given list, over all holders together. Entries are
// compared by address, so a copy with equal content does not count. Both 0 and 2 are reported,
// whether the two stand in one holder or in different ones.
template <class Entry, class Holder>
void CheckListedOnce(const Entry& record, std::vector<Ref<Entry>> Holder::*list, const std::string& listName,
                     const RecordProblems& problems) {
    int count = 0;
    for (const Ref<Holder>& holder : Content::All<Holder>())
        count += CountOf((*holder).*list, [&](const Entry& listed) { return &listed == &record; });
    // Reported at the top of the record, since the list at fault belongs to a holder and not to a
    // field of this record.
    problems.Unless(count == 1, "(top)", fmt::format("must stand in {} once, not {} times", listName, count));
}

void CheckScene(const std::string& name, const char* field, const RecordProblems& problems) {
    // Looks only for the file; what the scene contains is not read here.
    problems.Unless(std::filesystem::exists(Content::PathOf("scenes/" + name + ".json")), field,
                    "there is no scene \"" + name + '"');
}

const RecordCheck<MissionData> missions([](const MissionData& mission, const RecordProblems& problems) {
    problems.Unless(!mission.title.empty(), "title", "is missing");
    problems.Unless(static_cast<bool>(mission.contentPic), "contentPic", "is missing");
    CheckScene(mission.sceneName, "sceneName", problems);
    // Comic and cutscene are optional, so their scenes are checked only when named; the mission's
    // own scene is required.
    if (!mission.comicName.empty()) CheckScene(mission.comicName, "comicName", problems);
    if (!mission.cutsceneName.empty()) CheckScene(mission.cutsceneName, "cutsceneName", problems);
    if (mission.missionType == MissionType::SUPPLY_RUN) {
        // One entry for each of the four difficulties, so 3 or 5 entries are both reported.
        problems.Unless(mission.rewardSupplyRun.size() == 4, "rewardSupplyRun",
                        "must have an entry for each difficulty");
        CheckListedOnce(mission, &LocationData::supplyRunList, "a location's supplyRunList", problems);
    } else if (mission.missionType != MissionType::WEEKLY_EVENT_MISSION) {
        CheckListedOnce(mission, &AdventureData::missionDataList, "an adventure's missionDataList", problems);
    }
});

// A reward record must belong to exactly one adventure.
const RecordCheck<MissionRewardData> rewards([](const MissionRewardData& reward, const RecordProblems& problems) {
    CheckListedOnce(reward, &AdventureData::missionRewardDataList, "an adventure's missionRewardDataList", problems);
});

const RecordCheck<AdventureData> adventures([](const AdventureData& adventure, const RecordProblems& problems) {
    CheckListedOnce(adventure, &LocationData::adventureList, "a location's adventureList", problems);
    // The adventure's kind, and whether it was started on the map, are read from
    // missionDataList.at(0), which throws on an empty list.
    problems.Unless(!adventure.missionDataList.empty(), "missionDataList", "is empty");
    // The condition accepts any mission, so this is the one the others are measured against. It is
    // not touched when the list is empty, because the loop then has no pass.
    const Ref<MissionData> first = FindFirst(adventure.missionDataList, [](const MissionData&) { return true; });
    // GetKind reads the first mission alone, so one of another type further down would be handled
    // by the wrong rules for progress and reward.
    for (const Ref<MissionData>& mission : adventure.missionDataList)
        if (mission && mission->missionType != first->missionType)
            problems.Add("missionDataList", mission->recordName + " has not the missionType of " + first->recordName);
});

// Closes the chain from the world down to the missions: a location outside the world's list would
// hide its adventures from the lookups.
const RecordCheck<LocationData> locations([](const LocationData& location, const RecordProblems& problems) {
    CheckListedOnce(location, &WorldData::locationList, "the world's locationList", problems);
});

}  // namespace

}  // namespace GVLEngine::Data
