/*
 * Gives the earlier scenes their start and the helpers they share. OnFirstFrame fades in and then
 * queues the music, while FadeToOldScene is the way out to another scene. Player data and audio
 * are reached through shared managers.
 */
#include "game/legacy/ui/OldStage.h"

#include "engine/audio/Sound.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/PlayerManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::Deprecated {

FIELDS(OldStage, trackList)
OPERATIONS(OldStage, SwitchToMissionMapStage)

Data::PlayerData& ScenePlayer() { return *PlayerManager::SharedInstance->playerData; }

bool IsSceneGone(const std::string& sceneName) {
    constexpr std::string_view gone[] = {"SurvivorsManager", "EquipStage", "LuckyWheel",
                                         "TestLevel1",       "TestLevel2", "TestLevel3"};
    if (std::ranges::find(gone, sceneName) == std::end(gone)) return false;
    Log::Message("The scene \"" + sceneName + "\" is no longer part of the game.");
    return true;
}

// For a scene that is gone no fade is started, so the current scene stays.
void FadeToOldScene(const std::string& sceneName) {
    if (!IsSceneGone(sceneName)) FadeToScene(sceneName, false);
}

void PlayTracks(const std::vector<Ref<Sound>>& tracks) {
    if (tracks.empty() || !AudioManager::SharedInstance) return;
    // All tracks are added before the music starts; an empty list has returned above and leaves
    // the music as it is.
    for (const Ref<Sound>& track : tracks) AudioManager::SharedInstance->AddTrack(track);
    AudioManager::SharedInstance->StartMusic();
}

void Shake(float amount) { CameraShake::ShakeCanvas(0.1f, amount); }

void OldStage::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    PlayTracks(trackList);
}

}  // namespace GVLEngine::Deprecated
