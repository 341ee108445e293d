#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/data/player/GlobalLearningData.h"

namespace GVLEngine::LocationStage::Heroes {
class HeroesLayerBehaviour;
}

namespace GVLEngine::LocationStage::Tutorials {

// Points at one button of the heroes screen and locks its others, which only the screen's coach frees. It learns
// nothing, so it comes back on each visit unless it is a child of that coach's step.
class FirstHeroStep : public Utils::GameEventTrigger {
public:
    std::vector<Data::LearningPhase> completionRequirementLearningPhases;  // its own: it goes when all say learned
    Ref<SceneObject> handCursorGO;

    void OnWake() override;
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

protected:
    using Screen = Heroes::HeroesLayerBehaviour;
    virtual Ref<Button> ButtonToTap(const Screen& screen) const = 0;  // absent until its time has come
    virtual bool IsDone(const Screen& screen) const = 0;

private:
    void OnActivated() override { StartRoutine(TryShowTapTheButton()); }
    Routine TryShowTapTheButton();
};

// Has the roster's first hero selected.
class ViewFirstHeroTutorialTrigger : public FirstHeroStep {
    Ref<Button> ButtonToTap(const Screen& screen) const override;
    bool IsDone(const Screen& screen) const override;

public:
    DESCRIBED
};

// Has that hero taken into the squad.
class SelectFirstHeroTutorialTrigger : public FirstHeroStep {
    Ref<Button> ButtonToTap(const Screen& screen) const override;
    bool IsDone(const Screen& screen) const override;

public:
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Tutorials
