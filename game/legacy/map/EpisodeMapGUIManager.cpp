/*
 * Starts the episode map's stage, clears the mission to load from the player's data and then lets
 * SupportItemUnlockManager try to show its card; ShowGUI comes later, when MissionMarkerController
 * finds its markers ready, and fires the GUI's OnShow trigger.
 */
#include "game/legacy/map/EpisodeMapGUIManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/windows/WindowManager.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Management {

DERIVED_FIELDS(EpisodeMapGUIManager, OldStage, GUI)

Ref<EpisodeMapGUIManager> EpisodeMapGUIManager::SharedInstance;

void EpisodeMapGUIManager::OnWake() { BecomeShared(SharedInstance, this); }

void EpisodeMapGUIManager::OnFirstFrame() {
    OldStage::OnFirstFrame();
    ScenePlayer().missionDataToLoad = nullptr;
    SupportItemUnlockManager::SharedInstance->TryShowCard();
}

void EpisodeMapGUIManager::ShowGUI() { GUI->Get<AnimationMachine>()->SetTrigger("OnShow"); }

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Management
