#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"
#include "game/battle/scripting/tutorials/Coach.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::PlayState::Events {

// While the tactical pause is on, it labels each of its five steps that the player has not tried yet.
class TacticalModeTutorialTrigger : public BattleLesson {
public:
    Ref<SceneObject> janaCoachPrefab, janaCoachAimPrefab, janaCoachOrderPrefab;
    std::string coachText, coachAimText, coachOrderText;
    Ref<SceneObject> specialLabelGO, pauseLabelGO;                        // kept on their controls
    Ref<SceneObject> dragTargetLabelGO, dragAimLabelGO, dragUnitsLabelGO;  // over the flag, the aim icon, a hero

    // Set by the input and the HUD while the lesson is active.
    bool isTacticalDragLearned = false, isTacticalDragAimLearned = false, isTacticalDragTargetLearned = false;
    bool isTacticalSpecialLearned = false, isTacticalPauseUsageLearned = false;

    void OnDisable() override;
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void OnActivated() override;
    void ChooseCoach();
    void ShowSteps();
    void ShowStepsOfSelectedHero();
    void HideAll();

    Coach mainCoach, aimCoach, orderCoach;
    Ref<SceneObject> firstHeroGO;
    Ref<Entity::Hero::HeroAIBehaviour> selectedHeroAI;  // the last one that was selected alone
};

}  // namespace GVLEngine::PlayState::Events
