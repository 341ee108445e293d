#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct PlayerData;
}

namespace GVLEngine::Deprecated {

Data::PlayerData& ScenePlayer();  // the live record, as the scene's `PlayerManager` holds it
// Some scenes that the earlier flow led to no longer exist: going there is only logged.
bool IsSceneGone(const std::string& sceneName);
void FadeToOldScene(const std::string& sceneName);
void PlayTracks(const std::vector<Ref<Sound>>& tracks);
void Shake(float amount = 7);  // the interface, briefly

// The base of what starts a scene of the earlier flow: it fades in, plays its music, and leads back to the map.
class OldStage : public Component {
public:
    std::vector<Ref<Sound>> trackList;

    void OnFirstFrame() override;

    void SwitchToMissionMapStage() { FadeToOldScene("EpisodeMap"); }
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
