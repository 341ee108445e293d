#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/data/campaign/DialogueData.h"

#include <deque>

namespace GVLEngine::PlayState::Events {

// Plays a conversation: the camera goes to whoever speaks, those who talk look at each other, and each tap brings a
// sentence. At its end the nodes that started it complete; leaving the cinematic is up to those that follow them.
class DialogueManager : public Component {
public:
    static Ref<DialogueManager> SharedInstance;

    std::deque<Data::Sentence> sentences;  // still to be shown
    RefList<GameEventTrigger> starters;
    bool hasConversationStarted = false;
    bool readyToDisplayNextSentence = false;  // taps are lost while the camera moves
    Ref<SceneObject> oldSpeaker;

    static bool IsTalking() { return SharedInstance && SharedInstance->hasConversationStarted; }

    void OnWake() override;
    void OnFrame() override;

    // Without sentences the starter completes at once.
    void StartDialogue(Ref<Data::DialogueData> dialogue, Ref<GameEventTrigger> starter);
    void StartDialogueAtOnce(Ref<Data::DialogueData> dialogue,
                             Ref<GameEventTrigger> starter);  // while the bars come in
    void DisplayNextSentence();
    void EndDialogue();

    static Ref<SceneObject> GetASpeaker(Ref<Data::DialogueData> dialogue);
    static Ref<SceneObject> GetNextSpeaker(const Data::Sentence& sentence);
    DESCRIBED

private:
    bool Begin(Ref<Data::DialogueData> dialogue, Ref<GameEventTrigger> starter);
    Routine DoStartDialogue(Ref<Data::DialogueData> dialogue);
    Routine DoDisplayNextSentence();
    Ref<SceneObject> GetListener(Ref<SceneObject> speaker) const;

    Ref<SceneObject> listener;  // absent while somebody talks to himself
};

}  // namespace GVLEngine::PlayState::Events
