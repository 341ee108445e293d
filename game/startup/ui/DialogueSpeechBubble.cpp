#include "game/startup/ui/DialogueSpeechBubble.h"

#include "engine/core/Log.h"
#include "engine/core/Utf8.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/layout/RectPlace.h"

namespace GVLEngine {

FIELDS(DialogueSpeechBubble, text, speechBubbleRt)

void DialogueSpeechBubble::SetSpeechBubble(const std::string& newSentence, Ref<SceneObject> speaker) {
    finishedTypeing = false;
    sentence = newSentence;
    StopAllRoutines();
    StartRoutine(Typing());
    tr = speaker;
    Place();
    engine::Canvas::Arrange(*object);
}

bool DialogueSpeechBubble::TryForceFinishTypeing() {
    Log::Message("TryForceFinishTypeing()");
    if (finishedTypeing || !hasTypingBegun) return false;
    Log::Message("Van typingCO");
    StopAllRoutines();
    text->text = sentence;
    finishedTypeing = true;
    engine::Canvas::Arrange(*object);
    return true;
}

Routine DialogueSpeechBubble::Typing() {
    hasTypingBegun = true;
    text->text.clear();
    for (int count = 1; count <= engine::LetterCount(sentence); ++count) {
        text->text = engine::FirstLetters(sentence, count);
        co_await NextFrame();
    }
    finishedTypeing = true;
}

void DialogueSpeechBubble::Place() {
    if (tr) object->SetPosition(tr->Position() + Vector3(0, 1.5f));
    KeepInView();
}

void DialogueSpeechBubble::KeepInView() {
    constexpr float margin = 10, tailRoom = 50;  // from its side to the middle of the tail
    const Ref<engine::Camera> camera = engine::Camera::Main();
    if (!speechBubbleRt || !camera) return;
    const float unit = object->Scale().x, half = speechBubbleRt->Size().x / 2;
    const engine::Rect view = camera->View();
    const float toLeft = (view.x - object->Position().x) / unit + margin + half;
    const float toRight = (view.x + view.width - object->Position().x) / unit - margin - half;
    const float aside = std::clamp(std::min(std::max(0.0f, toLeft), toRight), tailRoom - half, half - tailRoom);
    speechBubbleRt->SetAnchoredPosition({aside, speechBubbleRt->AnchoredPosition().y});
}

}  // namespace GVLEngine
