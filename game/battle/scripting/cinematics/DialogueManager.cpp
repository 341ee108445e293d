/*
 * Runs a conversation from one queue of sentences. Both ways to start go through Begin, which
 * fills the queue and takes control; they then bring in the cinematic and show the first sentence.
 * After that each accepted DisplayNextSentence call finishes the typing, shows another sentence
 * or, with the queue empty, ends the conversation. readyToDisplayNextSentence is the gate for
 * those calls and stays shut while the camera moves, whereas hasConversationStarted holds from
 * Begin until EndDialogue.
 */
#include "game/battle/scripting/cinematics/DialogueManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/NPCController.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/scripting/cinematics/Cinematics.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/DialogueSpeechBubble.h"

namespace GVLEngine::PlayState::Events {

using Data::DialogueData;
using Data::Sentence;
using Management::EnemyController;
using Management::GUI::GUIManager;
using Management::Team::TeamController;

FIELDS(DialogueManager)

Ref<DialogueManager> DialogueManager::SharedInstance;

void DialogueManager::OnWake() { BecomeShared(SharedInstance, this); }

// Freezing the squad, or a cinematic that begins or ends meanwhile, takes the taps away from the conversation.
static void GetTheTaps() {
    // Only these two modes are overridden; in any other mode the taps stay where they are.
    if (ClickManager::IsIn(ControlMode::ON_CINEMATIC) || ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD))
        ClickManager::SetControlMode(ControlMode::ON_DIALOGUE);
}

void DialogueManager::OnFrame() {
    // Checked every frame because the mode can change at any moment between two sentences. While
    // the gate is shut nothing is reclaimed here; DoDisplayNextSentence does it once itself.
    if (hasConversationStarted && readyToDisplayNextSentence) GetTheTaps();
}

static void FreezeUnits() {
    if (TeamController::SharedInstance) TeamController::SharedInstance->SwitchAlliesToCinematicState();
    if (EnemyController::SharedInstance) EnemyController::SharedInstance->SwitchEnemiesToCinematicState();
}

void DialogueManager::StartDialogue(Ref<DialogueData> dialogue, Ref<GameEventTrigger> starter) {
    if (Begin(dialogue, starter)) StartRoutine(DoStartDialogue(dialogue));
}

void DialogueManager::StartDialogueAtOnce(Ref<DialogueData> dialogue, Ref<GameEventTrigger> starter) {
    if (!Begin(dialogue, starter)) return;
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    // Neither the bars nor the zoom is awaited, so the first sentence comes while they are still
    // under way. DoStartDialogue waits for both.
    if (gui->TryHideGUI()) StartRoutine(gui->StartCinematic(true, true));
    else FreezeUnits();
    ZoomInAbove(GetASpeaker(dialogue), 1);
    StartRoutine(DoDisplayNextSentence());
}

bool DialogueManager::Begin(Ref<DialogueData> dialogue, Ref<GameEventTrigger> starter) {
    // Leaves before any state is touched, so an empty dialogue does not disturb a conversation
    // that is already running.
    if (!dialogue || dialogue->sentences.empty()) {
        starter->Complete();
        return false;
    }
    readyToDisplayNextSentence = false;
    // A conversation begun during another replaces the sentences still queued but keeps the
    // earlier starter, so EndDialogue completes both.
    starters.AddOnce(starter);
    sentences.assign(dialogue->sentences.begin(), dialogue->sentences.end());
    TakeControl(ControlMode::ON_DIALOGUE);
    hasConversationStarted = true;  // from now on the HUD stays out
    return true;
}

Routine DialogueManager::DoStartDialogue(Ref<DialogueData> dialogue) {
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    if (gui->TryHideGUI()) co_await gui->StartCinematic(false, true);
    else FreezeUnits();
    // Set ahead of the first sentence, so that DoDisplayNextSentence does not move the camera
    // again when it finds the same speaker.
    oldSpeaker = GetASpeaker(dialogue);
    co_await ZoomInAbove(oldSpeaker, 0.3f);
    gui->SetCinematicContinueBubbleOn();
    Log::Message("DoDisplayNextSentence()");
    co_await DoDisplayNextSentence();
}

void DialogueManager::DisplayNextSentence() {
    if (!readyToDisplayNextSentence) return;
    if (!hasConversationStarted) return Log::Message("!hasConversationStarted");
    // A call that cuts the typing short is used up by that, so the player sees the whole sentence
    // before the next one replaces it.
    if (GUIManager::SharedInstance->GetDialogueSpeechBubble()->TryForceFinishTypeing()) return;
    if (!sentences.empty()) {
        StartRoutine(DoDisplayNextSentence());
        return;
    }
    EndDialogue();
    Log::Message("End dialogue");
}

static void Turn(SceneObject& unit, const SceneObject& other) {
    // The sign gives the side: a unit at x 5 looking at somebody at x 3 gets -2. Units that are
    // neither heroes nor survivors are left as they are.
    const float way = other.Position().x - unit.Position().x;
    if (const auto hero = unit.Get<Entity::Hero::HeroAIBehaviour>()) hero->SetBodyDirection(way);
    else if (const auto survivor = unit.Get<Entity::NPC::RescuedSurvivor>()) survivor->SetBodyDirection(way);
}

static void TurnToEachOther(Ref<SceneObject> speaker, Ref<SceneObject> listener) {
    if (!speaker || !listener) return;
    // The speaker may be in this loop himself, with a distance of 0 to himself. The pair is
    // therefore turned last, which gives him his real direction.
    for (const auto& member : TeamController::SharedInstance->LiveMembers()) Turn(*member.GO, *speaker);
    Turn(*listener, *speaker);
    Turn(*speaker, *listener);
}

Routine DialogueManager::DoDisplayNextSentence() {
    // Shut before the first wait, so a tap during the pause or the zoom cannot start a second
    // sentence.
    readyToDisplayNextSentence = false;
    GetTheTaps();
    co_await NextFrame();
    Log::Message("1.");
    if (sentences.empty()) {  // two conversations began at once, and the other has taken the last one
        readyToDisplayNextSentence = true;
        co_return;
    }
    const Sentence next = sentences.front();
    // Removed before GetListener runs, which must find only later sentences in the queue.
    sentences.pop_front();
    const Ref<SceneObject> speaker = GetNextSpeaker(next);
    listener = GetListener(speaker);
    TurnToEachOther(speaker, listener);
    if (speaker != oldSpeaker) co_await ZoomInAbove(speaker, 0.25f);
    // Opened only after the zoom; from here on a tap can cut the typing short.
    readyToDisplayNextSentence = true;
    GUIManager::SharedInstance->Talk(speaker, next.sentence, listener);
    PlayUISound("popup");
    oldSpeaker = speaker;
}

// Whom somebody answers, or who will answer; absent when he talks to himself.
Ref<SceneObject> DialogueManager::GetListener(Ref<SceneObject> speaker) const {
    // Example: A, B, A. For the first line there is no other old speaker, so the search below
    // finds B; B then answers A, and the last A answers B.
    if (oldSpeaker && oldSpeaker != speaker) return oldSpeaker;
    for (const Sentence& later : sentences)
        if (const Ref<SceneObject> other = GetNextSpeaker(later); other != speaker) return other;
    return listener;  // his last words go to the same listener
}

void DialogueManager::EndDialogue() {
    // The state is cleared before the starters complete, so whatever they set off no longer finds
    // a conversation running. The list is swapped for an empty one first, so a starter added
    // meanwhile does not change the one being walked.
    hasConversationStarted = false;
    oldSpeaker = listener = nullptr;
    for (const Ref<GameEventTrigger> starter : std::exchange(starters, {})) starter->Complete();
    GUIManager::SharedInstance->HideDialogueBubble();
    GUIManager::SharedInstance->SetCinematicContinueBubbleOff();
}

// Looks among the squad, then the heroes waiting to join, then the survivors, if the map has any
// controller for them. A name found nowhere goes to GetRandomHero, so two lookups of it need not
// give the same speaker.
static Ref<SceneObject> SpeakerNamed(const std::string& name) {
    const Ref<TeamController> team = TeamController::SharedInstance;
    if (const Ref<SceneObject> member = team->GetHeroByName(name)) return Entity::Hero::WhereSeen(member);
    if (const Ref<SceneObject> waiting = team->GetJoinWaitingHeroByName(name)) return waiting;
    const Ref<NPCController> survivors = NPCController::SharedInstance;
    if (const Ref<SceneObject> survivor = survivors ? survivors->GetNPCByName(name) : nullptr) return survivor;
    return team->GetRandomHero();
}

Ref<SceneObject> DialogueManager::GetASpeaker(Ref<DialogueData> dialogue) {
    return SpeakerNamed(dialogue->sentences.front().speakerName);
}

Ref<SceneObject> DialogueManager::GetNextSpeaker(const Sentence& sentence) {
    // This one name goes to the mechanic directly when there is one; otherwise it is looked up
    // like the rest.
    const Ref<SceneObject> mechanic = TeamController::SharedInstance->mechanic;
    return sentence.speakerName == "Rira" && mechanic ? mechanic : SpeakerNamed(sentence.speakerName);
}

}  // namespace GVLEngine::PlayState::Events
