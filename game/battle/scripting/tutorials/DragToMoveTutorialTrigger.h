#pragma once
#include "game/battle/scripting/tutorials/DragLesson.h"

namespace GVLEngine::PlayState::Events {

class CheckpointTrigger;

// Teaches walking to the checkpoint on `targetGO`, with one hero or with two in turn, and ends with that checkpoint.
class DragToMoveTutorialTrigger : public DragLesson {
public:
    bool twoHeroes = false;
    std::string tutorializedHero2Name;
    DESCRIBED

private:
    void OnActivated() override;
    void ChooseHero() override;
    bool IsGoalReached() const override;

    Ref<CheckpointTrigger> checkpointTrigger;
    RefList<SceneObject> heroesInTurn;
};

}  // namespace GVLEngine::PlayState::Events
