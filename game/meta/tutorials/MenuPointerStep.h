#pragma once
#include "game/meta/tutorials/PointerStep.h"

namespace GVLEngine::LocationStage::Tutorials {

// Points at a menu button until its layer is open. It stands back while anything else lies over the menu: each refresh
// of the map frees all buttons for a frame, and a layer opened then could never be closed under the lock.
class MenuPointerStep : public PointerStep {
public:
    Ref<Data::MissionData> missionRequirement;  // it waits for a result of this one, if any

    bool CheckDependencies() override;
    void CheckCompletion() override;
    DESCRIBED

protected:
    void OnActivated() override { PointWhileUncovered(); }
    Routine TryShowTapTheButton() override;
    virtual Ref<SceneObject> Layer() const = 0;
    void PointWhileUncovered();

private:
    static bool IsMenuCovered();
};

class HeroesBtnTutorialTrigger : public MenuPointerStep {
    Ref<SceneObject> Layer() const override;

public:
    DESCRIBED
};

class ClickStarRewardMenuTutorialTrigger : public MenuPointerStep {
    Ref<SceneObject> Layer() const override;

public:
    DESCRIBED
};

// Comes back each time that the layer is closed, until its milestones are learned.
class ClickStarRewardMenuTutorialTrigger2 : public MenuPointerStep {
    Ref<SceneObject> Layer() const override;

public:
    void CheckCompletion() override;
    DESCRIBED
};

class ClickAdventuresMenuTutorialTrigger : public MenuPointerStep {
    Ref<SceneObject> Layer() const override;

public:
    void Complete() override;
    DESCRIBED
};

class ClickSupportItemsMenuTutorialTrigger : public MenuPointerStep {
    Ref<SceneObject> Layer() const override;

public:
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Tutorials
