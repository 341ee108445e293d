#pragma once
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::LocationStage {
class CoachedLayer;
}

namespace GVLEngine::LocationStage::Tutorials {

// Shows a layer's coach when the layer opens. A tap anywhere turns its page; after the last one the layer's controls
// are freed and its two milestones learned.
class CoachStep : public MapStep {
public:
    Ref<SceneObject> tutorialLayerGO;  // the coach, while it is shown
    int currentStep = 0;

    void CheckCompletion() override;
    DESCRIBED

protected:
    CoachStep(Milestone menuTapped, Milestone functionsViewed)
        : menuTapped(menuTapped), functionsViewed(functionsViewed) {}

    virtual Ref<SceneObject> Layer() const = 0;
    virtual void OnDismissed() {}

private:
    void Show(const CoachedLayer& layer);
    void AimLabels(const CoachedLayer& layer);
    bool ShowPage();
    void Dismiss(const CoachedLayer& layer);

    Milestone menuTapped, functionsViewed;
};

// These two follow a pointer, so they free the menu too.
class ViewHeroUpgradeFunctionsTutorialTrigger : public CoachStep {
    Ref<SceneObject> Layer() const override;
    void OnDismissed() override;

public:
    ViewHeroUpgradeFunctionsTutorialTrigger();
    DESCRIBED
};

class ViewSupportItemMenuFunctionsTutorialTrigger : public CoachStep {
    Ref<SceneObject> Layer() const override;
    void OnDismissed() override;

public:
    ViewSupportItemMenuFunctionsTutorialTrigger();
    DESCRIBED
};

// Not for the items that are opened from a hero's slot.
class ViewUpgradeItemsFunctionsTutorialTrigger : public CoachStep {
    Ref<SceneObject> Layer() const override;

public:
    ViewUpgradeItemsFunctionsTutorialTrigger();
    DESCRIBED
};

class ViewGarageFunctionsTutorialTrigger : public CoachStep {
    Ref<SceneObject> Layer() const override;

public:
    ViewGarageFunctionsTutorialTrigger();
    DESCRIBED
};

class ViewScavengerFunctionsTutorialTrigger : public CoachStep {
    Ref<SceneObject> Layer() const override;

public:
    ViewScavengerFunctionsTutorialTrigger();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Tutorials
