/*
 * Runs a checkpoint from its appearance to its end. `CheckVisibility` shows or hides it and opens
 * the lesson, and `CheckCompletion` waits until the right heroes stand in the area and then closes
 * it. Closing starts an animation whose final event leads either to a conversation or straight to
 * `Complete`. The heroes in the area are kept in `heroesStepin`, which `IsReached` compares with
 * the squad.
 */
#include "game/battle/scripting/triggers/logic/CheckpointTrigger.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/workplaces/ObstacleRemover.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/campaign/DialogueData.h"

namespace GVLEngine::PlayState::Events {

using Management::MapDataManager;
using Management::Team::TeamController;

ENUM(COMPLETION_METHOD, ALL_HERO, ONE_HERO, ANYONE)
DERIVED_FIELDS(CheckpointTrigger, CoachedLesson, completionMethod, executorHeroName, isSelectionOfUnitsNeeded,
               dialogueData, clickableObject, pin, talkIcon, sensorArea, light, dashedCircleGO, objectsToDeleteOnStart,
               objectsToActivateOnComplete)
EVENTS(CheckpointTrigger, OnFinishCompleteAnimation, Kill)
static const engine::GraphCheck<CheckpointTrigger> graph({.triggers = {"Complete"},
                                                          .events = {"OnFinishCompleteAnimation"}});

void CheckpointTrigger::Init() { animator = Get<AnimationMachine>(); }

void CheckpointTrigger::CheckVisibility() {
    if (!TeamController::SharedInstance) return;
    const bool isActive = eventStatus->isActive;
    // Hiding works through layers and leaves the objects active. The clickable object has a layer
    // of its own, so it is set apart from the others.
    SetLayer({object, pin, talkIcon, sensorArea, light, dashedCircleGO}, isActive ? "Triggers" : hiddenLayer);
    SetLayer({clickableObject}, isActive ? "ClickableEventObjects" : hiddenLayer);
    // An inactive checkpoint goes no further, so its obstacles stay in place until its turn comes.
    if (!isActive) return;
    Open(longPause);
    // Stays null when the squad lacks the hero; `IsReached` then accepts anybody.
    if (completionMethod == COMPLETION_METHOD::ONE_HERO)
        executorHero = TeamController::SharedInstance->GetHeroByName(executorHeroName);
    for (const Ref<SceneObject>& obstacle : objectsToDeleteOnStart) {
        if (!obstacle) continue;
        // An obstacle with a remover is taken away by it; anything else is destroyed outright.
        if (const Ref<ObstacleRemover> remover = obstacle->Get<ObstacleRemover>()) remover->Remove();
        else Destroy(obstacle);
    }
}

void CheckpointTrigger::CheckCompletion() {
    if (!TeamController::SharedInstance || MapDataManager::SharedInstance->missionHasEnded) return;
    if (!IsTeaching()) return;
    // Comes before the test of arrival, so that the coach keeps following while the heroes are
    // still on their way.
    coach.FollowTouch();
    if (!IsReached()) return;
    // One hero was enough, so the rest of the team is sent after.
    if (completionMethod == COMPLETION_METHOD::ANYONE)
        TeamController::SharedInstance->MoveTheTeamToPosition(object->Position(), false);
    Close();
}

bool CheckpointTrigger::IsReached() const {
    // `CheckVisibility` looks up `executorHero` for ONE_HERO alone. For ANYONE it stays null, and
    // any hero in the area will do.
    if (completionMethod != COMPLETION_METHOD::ALL_HERO)
        return executorHero ? heroesStepin.Contains(executorHero) : !heroesStepin.IsEmpty();
    // The dead leave the squad's list. Where one death is the defeat, that may be seconds away: they have not arrived.
    const TeamController& squad = *TeamController::SharedInstance;
    // The test for a dead squad is needed because `all_of` is true for an empty list, which would
    // count as an arrival.
    if (squad.IsAllHeroDead() || (MapDataManager::IsRegular() && !squad.IsAllHeroAlive())) return false;
    // Somebody who waits to join may have come in after a zombie, and doesn't count.
    return std::ranges::all_of(squad.teamMemberObjectList, [this](const auto& member) {
        // Where selection is needed, standing in the area isn't enough: with three heroes inside
        // and two selected, the checkpoint stays open.
        return heroesStepin.Contains(member.GO) && (!isSelectionOfUnitsNeeded || member.ai->selected);
    });
}

// The animation reports back through `OnFinishCompleteAnimation`, and the checkpoint goes on from
// there.
void CheckpointTrigger::OnClosed() { animator->SetTrigger("Complete"); }

void CheckpointTrigger::OnFinishCompleteAnimation() {
    // The flag keeps the conversation from starting twice: once it has begun, this event completes
    // the checkpoint instead.
    if (dialogueData && !isDialogueStarted) TriggerDialogue();
    else Complete();
}

void CheckpointTrigger::TriggerDialogue() {
    if (talkIcon) talkIcon->SetActive(false);
    DialogueManager::SharedInstance->StartDialogue(dialogueData, this);
    isDialogueStarted = true;
}

void CheckpointTrigger::Complete() {
    for (const Ref<SceneObject>& shown : objectsToActivateOnComplete) {
        if (!shown) continue;
        // The object is made active before its remover is told to start.
        shown->SetActive(true);
        if (const Ref<ObstacleRemover> remover = shown->Get<ObstacleRemover>()) remover->Activate();
    }
    // The base class finishes the lesson last, after the new objects are in place.
    CoachedLesson::Complete();
}

}  // namespace GVLEngine::PlayState::Events
