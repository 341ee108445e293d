/*
 * Turns a press and release on the episode map into the opening of a mission, farm, reward or
 * menu. The press is classified once and kept in the hub's tapStatus, and the release acts on that
 * status, except for menu icons, which act on the press itself. ClickManager picks the handler
 * from controlMode, which StartControl derives from the old tutorial's state. The prologue handler
 * differs from the base one only in how it opens a mission.
 */
#include "game/legacy/map/EpisodeMapInput.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/TeamData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/map/FarmCardBehaviour.h"
#include "game/legacy/map/MissionMarkerBehaviour.h"
#include "game/legacy/map/MissionRewardBehaviour.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Events {

DERIVED_FIELDS(IE_MapBase, TouchSteps)
DERIVED_FIELDS(IE_PrologueMissions, IE_MapBase)
DERIVED_FIELDS(ClickManager, TouchHub, inputEventsMapBase, inputEventsPrologueMissions)

Ref<ClickManager> ClickManager::SharedInstance;

using MissionMarker::MissionMarkerBehaviour;
using enum TapStatus;

// The first match wins, so a reward comes before a farm card, a farm card before a marker, and the
// menu buttons last.
static TapStatus StatusOfPress(const TouchHub& hub) {
    if (hub.HasClicked({"MissionReward"})) return TAP_MISSION_REWARD;
    if (hub.HasClicked({"FarmCardBtn"})) return TAP_FARM_CARD;
    if (hub.HasClicked({"MissionMarker"})) return TAP_MISSION_MARKER;
    const bool isMenu = hub.HasClicked({"SurvivorsBtn", "SupportItemBtn", "ZombiepediaBtn", "LimitedOfferBtn",
                                        "JunkBoxBtn", "ShopBtn", "EquipmentBtn", "AchievementsBtn", "JunkMarketBtn",
                                        "LegendaryBoxBtn", "LocationsBtn", "GarageBtn"});
    return isMenu ? TAP_MENU_ICON : NONE;
}

void IE_MapBase::OnMouseJustPressed() {
    ClickManager& hub = *ClickManager::SharedInstance;
    // Written on every press, also as NONE, so that a release cannot act on the status of an
    // earlier tap.
    hub.tapStatus = StatusOfPress(hub);
    if (hub.tapStatus != NONE) PlayUISound("Click1");
    if (hub.tapStatus == TAP_MENU_ICON) hub.PressMenuButton();
}

void IE_MapBase::OnMouseJustReleased() {
    const ClickManager& hub = *ClickManager::SharedInstance;
    // Without a clicked object there is no element to take a behaviour from.
    if (!hub.clickedGameObject) return;
    if (hub.tapStatus == TAP_FARM_CARD) hub.ClickedElement()->Get<FarmCardBehaviour>()->Open();
    if (hub.tapStatus == TAP_MISSION_REWARD)
        hub.ClickedElement()->Get<MissionReward::MissionRewardBehaviour>()->TakeIt();
    if (hub.tapStatus == TAP_MISSION_MARKER) OpenMission(hub.ClickedElement());
}

void IE_MapBase::OpenMission(Ref<SceneObject> marker) {
    using enum Data::MissionType;
    const Ref<MissionMarkerBehaviour> behaviour = marker->Get<MissionMarkerBehaviour>();
    const Data::MissionType type = behaviour->Mission().missionType;
    // Prequel missions skip the team check below. Story and side missions need a team that passes
    // it, and other types do nothing here.
    if (type == SURVIVOR_PREQUEL_MISSION) return behaviour->OpenMissionWindow();
    if (type != STORY_EPISODE_MISSION && type != SIDE_MISSION) return;
    const DataManager& records = *DataManager::SharedInstance;
    if (records.TeamData()->CheckTeamSetup(records.SurvivorsData())) return behaviour->OpenMissionWindow();
    // The window stays shut, and a label at the tapped object tells the player why.
    EpisodeMapTutorialManager::SharedInstance->AddUnlockedFunctionMiddleLabel(
        ClickManager::SharedInstance->clickedGameObject, "Setup your team in the survivors menu");
}

// Leaves out the type and team checks of the base class; the marker itself still refuses while it
// is locked.
void IE_PrologueMissions::OpenMission(Ref<SceneObject> marker) {
    marker->Get<MissionMarkerBehaviour>()->OpenMissionWindow();
}

void ClickManager::OnWake() { BecomeShared(SharedInstance, this); }

void ClickManager::StartControl() {
    using enum Data::Deprecated::GLOBAL_LEARNING_STATE;
    Log::Message("Start Control");
    switch (OldLearning().state) {
        // Leaves controlMode as it was. From its initial value, REMOTE, that means Handler gives
        // no handler and touches do nothing.
        case NEW_GAME_STARTED: break;
        case WAIT_FOR_LEARN_TEAM_MANAGEMENT: controlMode = ControlMode::TEAM_MANAGEMENT_TUTORIAL; break;
        case WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS: controlMode = ControlMode::LOOTING_TUTORIAL; break;
        case PASSED: controlMode = ControlMode::BASE; break;
        default: controlMode = ControlMode::PROLOGUE_MISSIONS;
    }
}

Ref<TouchSteps> ClickManager::Handler() {
    // The two tutorial modes fall through to the same handler as BASE; PROLOGUE_MISSIONS alone has
    // its own.
    if (controlMode == ControlMode::REMOTE || controlMode == ControlMode::ON_WINDOW_OPENED) return nullptr;
    return controlMode == ControlMode::PROLOGUE_MISSIONS ? inputEventsPrologueMissions : inputEventsMapBase;
}

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Events
