#pragma once
#include "game/battle/scripting/framework/HeroAreaTrigger.h"

namespace GVLEngine::Data {
struct DialogueData;
}

namespace GVLEngine::PlayState::Events {

// Starts a conversation as soon as a hero stands in its area, and completes at its end.
class DialogueTrigger : public HeroAreaTrigger {
public:
    Ref<Data::DialogueData> dialogueData;
    bool isDialogueStarted = false;

    void CheckCompletion() override;
    void TriggerDialogue();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
