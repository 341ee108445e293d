/*
 * Types a sentence into a bubble over its speaker and shifts the bubble sideways in each late
 * frame. SetSpeechBubble restarts the typing coroutine and places the object;
 * TryForceFinishTypeing stops that coroutine and shows the whole sentence. Either way of ending
 * sets the same finished flag.
 */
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

void DialogueSpeechBubble::SetSpeechBubble(const std::string& newSentence, Ref<SceneObject> speaker,
                                           Ref<SceneObject> spokenTo) {
    finishedTypeing = false;
    sentence = newSentence;
    // The old coroutine has to stop first, or two would write to the same text.
    StopAllRoutines();
    StartRoutine(Typing());
    tr = speaker;
    listener = spokenTo;
    Place();
    engine::Canvas::Arrange(*object);
}

bool DialogueSpeechBubble::TryForceFinishTypeing() {
    Log::Message("TryForceFinishTypeing()");
    // The second flag tells an unused bubble from one that is typing, since finishedTypeing is
    // false in both.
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
    const std::string lines = text->InLines(sentence);
    // Counts letters, not bytes, so a letter of several bytes is never cut in two.
    for (int count = 1; count <= engine::LetterCount(lines); ++count) {
        text->text = engine::FirstLetters(lines, count);
        co_await NextFrame();
    }
    text->text = sentence;
    finishedTypeing = true;
}

void DialogueSpeechBubble::Place() {
    if (tr) object->SetPosition(tr->Position() + Vector3(0, 1.5f));
}

void DialogueSpeechBubble::OnLateFrame() {
    if (speechBubbleRt) speechBubbleRt->SetAnchoredPosition({Aside(), speechBubbleRt->AnchoredPosition().y});
}

// How far the bubble lies beside its tail: so that it leaves a listener free who stands behind the speaker, and is in
// view near the edge of the screen.
float DialogueSpeechBubble::Aside() const {
    constexpr float margin = 10, tailRoom = 50;
    const float unit = object->Scale().x, half = speechBubbleRt->Size().x / 2, most = half - tailRoom;
    float aside = 0;
    if (tr && listener) {
        const Vector2 way = listener->Position() - tr->Position();
        // For a listener higher up and less than a bubble's width away, the bubble moves to the
        // opposite side: one to the left sends it right.
        if (way.y > 0 && std::abs(way.x) < 2 * half * unit) aside = way.x < 0 ? most : -most;
    }
    if (const Ref<engine::Camera> camera = engine::Camera::Main()) {
        const engine::Rect view = camera->View();
        // World distances are divided by the scale to get the bubble's own units. With a width of
        // 300 and the view's edge 100 units to the left, toLeft is -100 + 10 + 150 = 60.
        const float toLeft = (view.x - object->Position().x) / unit + margin + half;
        const float toRight = (view.x + view.width - object->Position().x) / unit - margin - half;
        aside = std::min(std::max(aside, toLeft), toRight);
    }
    // Comes last, so keeping the tail under the bubble outranks staying in view.
    return std::clamp(aside, -most, most);
}

}  // namespace GVLEngine
