/*
 * Keeps a hand on a menu button until the layer behind that button is open. Each check either
 * completes the step or passes to PointWhileUncovered, which starts the pointing routine while the
 * menu is clear and takes hand and cover away while something lies over it. The derived steps name
 * the layer to wait for. The second star reward step replaces the completion rule as well, and the
 * adventures step learns milestones as it completes.
 */
#include "game/meta/tutorials/MenuPointerStep.h"

#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/rewards/NewStuffUnlocksUI.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(MenuPointerStep, PointerStep, missionRequirement)
DERIVED_FIELDS(HeroesBtnTutorialTrigger, MenuPointerStep)
DERIVED_FIELDS(ClickStarRewardMenuTutorialTrigger, MenuPointerStep)
DERIVED_FIELDS(ClickStarRewardMenuTutorialTrigger2, MenuPointerStep)
DERIVED_FIELDS(ClickAdventuresMenuTutorialTrigger, MenuPointerStep)
DERIVED_FIELDS(ClickSupportItemsMenuTutorialTrigger, MenuPointerStep)

bool MenuPointerStep::CheckDependencies() {
    return PointerStep::CheckDependencies() && (!missionRequirement || HasResult(missionRequirement));
}

void MenuPointerStep::CheckCompletion() {
    // The lock has to outlast this step once its own layer is open, as Complete takes away the
    // cover but leaves the buttons as they are. Under any other layer it is not renewed, or that
    // layer's close button would be locked too.
    if (Layer() || !IsMenuCovered()) KeepLocked();
    if (CheckRequirements() || Layer()) return Complete();
    PointWhileUncovered();
}

Routine MenuPointerStep::TryShowTapTheButton() {
    PointAt(handCursorGO);
    while (true) co_await TapOnce();
}

// Runs at each check, so it acts on changes alone: a running routine is not started twice.
void MenuPointerStep::PointWhileUncovered() {
    if (!IsMenuCovered()) {
        if (!showTutorial.IsRunning()) PointerStep::OnActivated();
    } else if (showTutorial.IsRunning()) {
        // Hiding the hand would not be enough, since the routine's next TapOnce activates it
        // again.
        showTutorial.Stop();
        HideHand();
        Shell().HideTutorialCover();
    }
}

bool MenuPointerStep::IsMenuCovered() {
    return Shell().AreThereMenuLayerOpened() || Shell().CountStackedLayers() > 0 ||
           UnlockEvents::NewStuffUnlocksUI::SharedInstance;
}

Ref<SceneObject> HeroesBtnTutorialTrigger::Layer() const { return Shell().heroesLayerGO; }

// ---- the star rewards

Ref<SceneObject> ClickStarRewardMenuTutorialTrigger::Layer() const { return Shell().starRewardLayerGO; }

Ref<SceneObject> ClickStarRewardMenuTutorialTrigger2::Layer() const { return Shell().starRewardLayerGO; }

void ClickStarRewardMenuTutorialTrigger2::CheckCompletion() {
    // An open layer does not complete this step, unlike the others: it takes the hand away, and
    // closing the layer brings it back unless the requirements are met by then.
    if (!Layer() && CheckRequirements()) return Complete();
    PointWhileUncovered();
    if (!Layer()) HoldMapInput();
}

// ---- adventures and support items

Ref<SceneObject> ClickAdventuresMenuTutorialTrigger::Layer() const { return Shell().adventuresLayerGO; }

void ClickAdventuresMenuTutorialTrigger::Complete() {
    Learn({Milestone::LOCATIONS_WAIT_FOR_START_FIRST_ADVENTURE, Milestone::LOCATIONS_WAIT_FOR_TAP_ADVENTURES_MENU});
    MenuPointerStep::Complete();
}

Ref<SceneObject> ClickSupportItemsMenuTutorialTrigger::Layer() const { return Shell().supportItemsLayerGO; }

}  // namespace GVLEngine::LocationStage::Tutorials
