/*
 * Runs the coaches of five layers through one shared base: a step names its layer, and the base
 * opens the coach, turns its pages and closes it. CheckCompletion has to be called repeatedly, as
 * one pass either opens the coach or handles a tap. currentStep picks the page, and ShowPage
 * reports when it has run past the last one, which leads to Dismiss. MapStep's own check ends each
 * pass.
 */
#include "game/meta/tutorials/CoachStep.h"

#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/data/DataManager.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/map/FunctionsTutorialCoatchBehaviour.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/tutorials/CoachedLayer.h"
#include "game/startup/ui/tutorial/TutorialTextBubble.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(CoachStep, MapStep)
DERIVED_FIELDS(ViewHeroUpgradeFunctionsTutorialTrigger, CoachStep)
DERIVED_FIELDS(ViewSupportItemMenuFunctionsTutorialTrigger, CoachStep)
DERIVED_FIELDS(ViewUpgradeItemsFunctionsTutorialTrigger, CoachStep)
DERIVED_FIELDS(ViewGarageFunctionsTutorialTrigger, CoachStep)
DERIVED_FIELDS(ViewScavengerFunctionsTutorialTrigger, CoachStep)

using enum Milestone;

// The tap that has opened the layer never dismisses its coach.
void CoachStep::CheckCompletion() {
    const Ref<CoachedLayer> layer = Layer() ? Layer()->Get<CoachedLayer>() : nullptr;
    if (layer && !tutorialLayerGO) {
        // A layer that does not yet show what the coach explains is asked again on the next pass.
        if (layer->ShowsWhatTheCoachExplains()) Show(*layer);
    } else if (layer) {
        // The targets are fetched anew on each pass, so the labels keep up with objects that the
        // layer makes or replaces while the coach is open.
        AimLabels(*layer);
        if (engine::Pointer::WentUp() && !Shell().tapCoverGO->IsActive()) {
            // With three pages, the taps take currentStep to 1, 2 and 3. At 3 ShowPage switches
            // all of them off and returns false, and the coach is dismissed.
            ++currentStep;
            if (!ShowPage()) Dismiss(*layer);
        }
    }
    MapStep::CheckCompletion();
}

void CoachStep::Show(const CoachedLayer& layer) {
    tutorialLayerGO = layer.functionsTutorialCoatchGO;
    if (!tutorialLayerGO) return;
    tutorialLayerGO->SetActive(true);
    // The result is ignored here, so a coach without pages still stays up until the first tap.
    ShowPage();
}

void CoachStep::AimLabels(const CoachedLayer& layer) {
    const Ref<Utils::FunctionsTutorialCoatch> coach = tutorialLayerGO->Get<Utils::FunctionsTutorialCoatch>();
    if (!coach) return;
    const std::vector<Ref<SceneObject>> targets = layer.CoachTargets();
    // Labels and targets are paired by index up to the shorter list: three targets and two labels
    // set two labels.
    for (std::size_t i = 0; i < std::min(targets.size(), coach->labels.size()); ++i)
        coach->labels[i]->SetObjectToShow(targets[i]);
}

// False when the coach has no such page.
bool CoachStep::ShowPage() {
    Shell().ShowTapCover();  // a double tap neither turns two pages nor reaches what lies beneath
    const Ref<FunctionsTutorialCoatchBehaviour> pages = tutorialLayerGO->Get<FunctionsTutorialCoatchBehaviour>();
    // A coach without this component counts as a single sheet, which the next accepted tap
    // dismisses.
    if (!pages) return false;
    for (int page = 0; page < std::ssize(pages->steps); ++page) SetActive(pages->steps[page], page == currentStep);
    return currentStep < std::ssize(pages->steps);
}

// The layer outlives its coach, so its controls can still be freed through it. The milestones come
// last, after the controls are free and the step's own OnDismissed has run.
void CoachStep::Dismiss(const CoachedLayer& layer) {
    Destroy(tutorialLayerGO);
    layer.Get<LocationUILayerControl>()->SetAllButtonsActive();
    OnDismissed();
    Learn({menuTapped, functionsViewed});
}

// ---- the five layers

ViewHeroUpgradeFunctionsTutorialTrigger::ViewHeroUpgradeFunctionsTutorialTrigger()
    : CoachStep(LOCATIONS_WAIT_FOR_TAP_HEROES_MENU, LOCATIONS_WAIT_FOR_VIEW_HERO_UPGRADE_FUNCTIONS) {}

Ref<SceneObject> ViewHeroUpgradeFunctionsTutorialTrigger::Layer() const { return Shell().heroesLayerGO; }

void ViewHeroUpgradeFunctionsTutorialTrigger::OnDismissed() {
    Shell().AllowUIButtons();
    const Ref<Data::SurvivorsData> roster = DataManager::SharedInstance->SurvivorsData();
    // Closing this coach also changes the roster: the status of the hero named Ziro is set to
    // UNLOCKED, with no look at the old one here.
    roster->SetSurvivorStatusByHeroData(roster->GetHeroDataByName("Ziro"), Data::UnitStatus::UNLOCKED);
}

ViewSupportItemMenuFunctionsTutorialTrigger::ViewSupportItemMenuFunctionsTutorialTrigger()
    : CoachStep(LOCATIONS_WAIT_FOR_TAP_DEPLOYABLES_MENU, LOCATIONS_WAIT_FOR_VIEW_DEPLOYABLES_MENU_FUNCTIONS) {}

Ref<SceneObject> ViewSupportItemMenuFunctionsTutorialTrigger::Layer() const { return Shell().supportItemsLayerGO; }

void ViewSupportItemMenuFunctionsTutorialTrigger::OnDismissed() { Shell().AllowUIButtons(); }

ViewUpgradeItemsFunctionsTutorialTrigger::ViewUpgradeItemsFunctionsTutorialTrigger()
    : CoachStep(LOCATIONS_WAIT_FOR_TAP_UPGRADE_ITEMS_MENU, LOCATIONS_WAIT_FOR_VIEW_UPGRADE_ITEMS_MENU_FUNCTIONS) {}

Ref<SceneObject> ViewUpgradeItemsFunctionsTutorialTrigger::Layer() const {
    // While the heroes layer is open this is null, so the base neither shows nor turns a coach and
    // goes straight to MapStep's check.
    return Shell().heroesLayerGO ? nullptr : Shell().upgradeItemsLayerGO;
}

ViewGarageFunctionsTutorialTrigger::ViewGarageFunctionsTutorialTrigger()
    : CoachStep(LOCATIONS_WAIT_FOR_GARAGE_MENU, LOCATIONS_WAIT_FOR_VIEW_GARAGE_MENU_FUNCTIONS) {}

Ref<SceneObject> ViewGarageFunctionsTutorialTrigger::Layer() const { return Shell().garageLayerGO; }

ViewScavengerFunctionsTutorialTrigger::ViewScavengerFunctionsTutorialTrigger()
    : CoachStep(LOCATIONS_WAIT_FOR_TAP_SCAVENGER_MENU, LOCATIONS_WAIT_FOR_VIEW_SCAVENGER_MENU_FUNCTIONS) {}

Ref<SceneObject> ViewScavengerFunctionsTutorialTrigger::Layer() const { return Shell().scavengerLayerGO; }

}  // namespace GVLEngine::LocationStage::Tutorials
