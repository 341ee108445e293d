#include "game/startup/ui/DialogueSpeechBubble.h"

#include "engine/core/Log.h"
#include "engine/core/Utf8.h"
#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace GVLEngine {

FIELDS(DialogueSpeechBubble, text)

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
}

}  // namespace GVLEngine
