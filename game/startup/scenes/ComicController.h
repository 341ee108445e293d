#pragma once
#include "engine/core/Scene.h"
#include "game/Common.h"

#include <optional>

namespace GVLEngine::CutScene {

// Taps turn the pages of a comic; one more leads to the mission, which is preloaded meanwhile.
class ComicController : public Component {
public:
    Ref<AnimationMachine> comicAnimator;  // its number "Next" counts the pages turned
    bool readyToStart = false;            // the last page is reached
    bool isMissionLoadStarted = false;
    std::optional<engine::ScenePreload> operation;

    void OnFirstFrame() override;
    void OnFrame() override;

    void FinishComic() { readyToStart = true; }
    DESCRIBED

private:
    void Preload();
    void TurnPage();
    void StartMission();

    int pagesTurned = 0;
};

}  // namespace GVLEngine::CutScene
