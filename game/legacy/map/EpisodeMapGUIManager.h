#pragma once
#include "game/legacy/ui/OldStage.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Management {

// Starts the episode map, with its music.
class EpisodeMapGUIManager : public OldStage {
public:
    static Ref<EpisodeMapGUIManager> SharedInstance;

    Ref<SceneObject> GUI;

    void OnWake() override;
    void OnFirstFrame() override;

    void ShowGUI();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Management
