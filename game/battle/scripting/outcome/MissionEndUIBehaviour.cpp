/*
 * Picks the end screen by the kind of mission and leaves a command for the map. It runs on the
 * first frame and reads the kind from the result, so the result has to be written before this
 * object is switched on. Without a running mission it makes no screen and leaves the command
 * alone.
 */
#include "game/battle/scripting/outcome/MissionEndUIBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "services/phone/Browser.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

using Data::MapCommand;
using Data::MissionType;

FIELDS(MissionEndUIBehaviour, blackCoverGO, missionResultData, regularMissionUIPrefab, weeklyEventMissionUIPrefab,
       weeklyEventTimeIsOverUIPrefab, supplyRunMissionUIPrefab)

static bool IsTimeForReview(const std::string& missionTitle) {
    if (services::Browser::AddressOf("storePage").empty()) return false;
    const int timesAsked = DataManager::SharedInstance->PlayerData()->saveables.reviewWindowCounter;
    // The counter ties each request to its own mission: at 0 only "Nightfall" asks, at 1 only "A
    // hot situation", from 2 on neither.
    return (missionTitle == "Nightfall" && timesAsked == 0) || (missionTitle == "A hot situation" && timesAsked == 1);
}

void MissionEndUIBehaviour::OnFirstFrame() {
    const Ref<MapDataManager> battle = MapDataManager::SharedInstance;
    if (!battle || !battle->missionData) return;
    MapCommand& command = DataManager::SharedInstance->userNavigationData->command;
    // Cleared first, so that a command from an earlier mission is not carried out again; the cases
    // below may set a new one.
    command = MapCommand::NO_COMMAND;
    switch (missionResultData->missionType) {
    case MissionType::STORY_EPISODE_MISSION:
        if (IsTimeForReview(battle->missionData->title)) command = MapCommand::SHOW_REVIEW_WINDOW;
        // Story episodes share the regular screen with the next two kinds.
        [[fallthrough]];
    case MissionType::SURVIVOR_PREQUEL_MISSION:
    case MissionType::SIDE_MISSION: regularMissionUIGO = MakeCopy(regularMissionUIPrefab, object); break;
    case MissionType::WEEKLY_EVENT_MISSION:
        command = MapCommand::GO_TO_WEEKLY_EVENT_LOBBY;
        // The command is the same for both screens; only the prefab depends on whether the event's
        // time ran out.
        MakeCopy(battle->weeklyEventHasEnded ? weeklyEventTimeIsOverUIPrefab : weeklyEventMissionUIPrefab, object);
        break;
    case MissionType::SUPPLY_RUN: MakeCopy(supplyRunMissionUIPrefab, object); break;
    }
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
