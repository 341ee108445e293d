#pragma once
#include "engine/core/Scene.h"
#include "game/Common.h"

#include <optional>

namespace GVLEngine {
class DialogueSpeechBubble;
}

namespace GVLEngine::CutScene {

// Preloads what follows a cutscene, and takes the events of its clip.
class CutsceneController : public Component {
public:
    std::vector<Ref<DialogueSpeechBubble>> speechBubbleList;  // the first is used
    std::vector<Ref<SceneObject>> speechTransformList;        // who can speak
    std::optional<engine::ScenePreload> operation;

    void OnFirstFrame() override;

    void StartSpeechBubble(ClipEvent event);  // the sentence, and the speaker's place in the list
    void HideSpeechBubble();
    void FinishCutscene();
    DESCRIBED

private:
    void Preload();
};

}  // namespace GVLEngine::CutScene
