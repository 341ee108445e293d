#include "game/meta/tutorials/MenuPointerStep.h"

#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/rewards/NewStuffUnlocksUI.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(MenuPointerStep, PointerStep)
DERIVED_FIELDS(HeroesBtnTutorialTrigger, MenuPointerStep)
DERIVED_FIELDS(ClickStarRewardMenuTutorialTrigger, MenuPointerStep, missionRequirement)
DERIVED_FIELDS(ClickStarRewardMenuTutorialTrigger2, MenuPointerStep)
DERIVED_FIELDS(ClickAdventuresMenuTutorialTrigger, MenuPointerStep)
DERIVED_FIELDS(ClickSupportItemsMenuTutorialTrigger, MenuPointerStep)

void MenuPointerStep::CheckCompletion() {
    if (!MustWait()) KeepLocked();
    if (CheckRequirements() || Layer()) Complete();
}

Routine MenuPointerStep::TryShowTapTheButton() {
    while (MustWait()) co_await NextFrame();
    PointAt(handCursorGO);
    while (true) co_await TapOnce();
}

Ref<SceneObject> HeroesBtnTutorialTrigger::Layer() const { return Shell().heroesLayerGO; }

// ---- the star rewards

Ref<SceneObject> ClickStarRewardMenuTutorialTrigger::Layer() const { return Shell().starRewardLayerGO; }

bool ClickStarRewardMenuTutorialTrigger::MustWait() const { return static_cast<bool>(Shell().heroesLayerGO); }

bool ClickStarRewardMenuTutorialTrigger::CheckDependencies() {
    return MenuPointerStep::CheckDependencies() && HasResult(missionRequirement);
}

Ref<SceneObject> ClickStarRewardMenuTutorialTrigger2::Layer() const { return Shell().starRewardLayerGO; }

bool ClickStarRewardMenuTutorialTrigger2::MustWait() const {
    return static_cast<bool>(UnlockEvents::NewStuffUnlocksUI::SharedInstance);
}

void ClickStarRewardMenuTutorialTrigger2::CheckCompletion() {
    if (Layer()) {
        HideHand();
        if (showTutorial.IsRunning()) Shell().HideTutorialCover();
        return showTutorial.Stop();
    }
    if (CheckRequirements()) return Complete();
    if (!showTutorial.IsRunning()) OnActivated();
    HoldMapInput();
}

// ---- adventures and support items

Ref<SceneObject> ClickAdventuresMenuTutorialTrigger::Layer() const { return Shell().adventuresLayerGO; }

bool ClickAdventuresMenuTutorialTrigger::MustWait() const { return static_cast<bool>(Shell().starRewardLayerGO); }

void ClickAdventuresMenuTutorialTrigger::Complete() {
    Learn({Milestone::LOCATIONS_WAIT_FOR_START_FIRST_ADVENTURE, Milestone::LOCATIONS_WAIT_FOR_TAP_ADVENTURES_MENU});
    MenuPointerStep::Complete();
}

Ref<SceneObject> ClickSupportItemsMenuTutorialTrigger::Layer() const { return Shell().supportItemsLayerGO; }

bool ClickSupportItemsMenuTutorialTrigger::MustWait() const { return static_cast<bool>(Shell().starRewardLayerGO); }

}  // namespace GVLEngine::LocationStage::Tutorials
