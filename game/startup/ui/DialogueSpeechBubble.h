#pragma once
#include "game/Common.h"

namespace engine {
class RectPlace;
}

namespace GVLEngine {

// Types a sentence, a letter a frame, above where its speaker stands at the start.
class DialogueSpeechBubble : public Component {
public:
    static constexpr int order = 1000;  // after the camera has moved

    Ref<Text> text;
    Ref<engine::RectPlace> speechBubbleRt;

    Ref<SceneObject> tr;  // the speaker
    Ref<SceneObject> listener;
    std::string sentence;
    bool finishedTypeing = false;

    void OnFirstFrame() override { Place(); }
    void OnLateFrame() override;

    void SetSpeechBubble(const std::string& newSentence, Ref<SceneObject> speaker, Ref<SceneObject> spokenTo = {});
    bool TryForceFinishTypeing();  // false when there was nothing left to type
    DESCRIBED

private:
    Routine Typing();
    void Place();
    float Aside() const;

    bool hasTypingBegun = false;
};

}  // namespace GVLEngine
