/*
 * Picks which hero the hand shows and ties the lesson's end to the checkpoint on the target.
 */
#include "game/battle/scripting/tutorials/DragToMoveTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/scripting/triggers/logic/CheckpointTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(DragToMoveTutorialTrigger, DragLesson, twoHeroes, tutorializedHero2Name)

void DragToMoveTutorialTrigger::OnActivated() {
    // The base class finds the first hero, who goes into heroesInTurn below; its demonstration
    // waits half a second before it calls ChooseHero.
    DragLesson::OnActivated();
    if (targetGO) checkpointTrigger = targetGO->Get<CheckpointTrigger>();
    if (!twoHeroes) return;
    if (const auto second = NamedHero(*this, tutorializedHero2Name))
        heroesInTurn = {actualTutorializedHeroGO, second->object};
}

void DragToMoveTutorialTrigger::ChooseHero() {
    if (!checkpointTrigger) return;
    for (const Ref<SceneObject> hero : heroesInTurn) {
        // With the first hero inside, the second is shown; with both inside, the last choice
        // stays.
        if (checkpointTrigger->CheckIfHeroIsIn(hero)) continue;
        actualTutorializedHeroGO = hero;
        return;
    }
}

bool DragToMoveTutorialTrigger::IsGoalReached() const {
    // Without a checkpoint the lesson closes as soon as the greeting is over.
    return !checkpointTrigger || checkpointTrigger->eventStatus->isComplete;
}

}  // namespace GVLEngine::PlayState::Events
