#pragma once
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::PlayState::Events {

// A hand shows, over and over, how a hero is dragged to a place. It waits while the player is at it.
class DragLesson : public CoachedLesson {
public:
    Ref<SceneObject> handCursorGO;
    Ref<SceneObject> targetGO;
    std::string tutorializedHeroName;

    Ref<SceneObject> actualTutorializedHeroGO;  // none where the lesson has nothing to show

    void Init() override { StopDemonstration(); }
    void CheckCompletion() override;
    DESCRIBED

protected:
    void OnActivated() override;
    virtual void ChooseHero() {}  // before each round
    virtual bool IsPlayerBusy() const { return IsHeroWalking(); }
    virtual bool IsGoalReached() const = 0;
    bool IsHeroWalking() const;

private:
    Ref<SceneObject> FindHeroToShow() const;
    void StopDemonstration();
    Routine ShowTapAndDragToPosition();
    Routine MoveHandCursorToPosition(Ref<SceneObject> start, Ref<SceneObject> end, float time, bool drawLine);

    engine::RoutineHandle demonstration;
};

}  // namespace GVLEngine::PlayState::Events
