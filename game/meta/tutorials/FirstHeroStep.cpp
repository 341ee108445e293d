/*
 * Waits until the heroes screen has its thumbs, then leaves a single button active, lays the cover
 * for it and keeps a hand tapping there. The derived steps supply the button and the test that
 * ends them. That test runs in CheckCompletion, apart from the pointing routine. Complete hides
 * the cover but does not free the other buttons.
 */
#include "game/meta/tutorials/FirstHeroStep.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"
#include "game/meta/heroes/roster/HeroThumb.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/startup/ui/tutorial/HandCursor.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(FirstHeroStep, Utils::GameEventTrigger, completionRequirementLearningPhases, handCursorGO)
DERIVED_FIELDS(ViewFirstHeroTutorialTrigger, FirstHeroStep)
DERIVED_FIELDS(SelectFirstHeroTutorialTrigger, FirstHeroStep)

namespace {

Ref<Heroes::HeroesLayerBehaviour> BuiltScreen() {
    const auto screen = Heroes::HeroesLayerBehaviour::SharedInstance;
    // A screen without thumbs counts as absent, which is what lets the steps below read
    // heroThumbs[0] without a test.
    return screen && !screen->heroThumbs.IsEmpty() ? screen : nullptr;
}

bool HasUpgradedTheLeader() {
    const std::vector<std::string>& squad = DataManager::SharedInstance->TeamData()->saveables.heroes;
    // The first name in the squad is the leader. Weapon level 1 does not count, level 2 does, and
    // an empty squad gives false before its first name is read.
    return !squad.empty() &&
           DataManager::SharedInstance->SurvivorsData()->GetSurvivorByHeroName(squad[0])->saveables.baseWeaponLvl > 1;
}

}  // namespace

void FirstHeroStep::OnWake() {
    // With no phases listed all_of is true, so such a step is destroyed as it wakes.
    if (std::ranges::all_of(completionRequirementLearningPhases, &Data::LearningPhase::hasLearned)) Destroy(object);
}

void FirstHeroStep::CheckCompletion() {
    // An upgraded leader completes the step even when the screen is not open, so a player who is
    // already past this lesson is not held up.
    if (HasUpgradedTheLeader() || (BuiltScreen() && IsDone(*BuiltScreen()))) Complete();
}

void FirstHeroStep::Complete() {
    Events::LocationUIManager::SharedInstance->HideTutorialCover();
    GameEventTrigger::Complete();
}

Routine FirstHeroStep::TryShowTapTheButton() {
    while (!BuiltScreen() || !ButtonToTap(*BuiltScreen())) co_await NextFrame();
    // No frame passes between the wait and this second lookup, so the screen and its button are
    // still those the wait has found.
    const Ref<Button> button = ButtonToTap(*BuiltScreen());
    BuiltScreen()->Get<LocationUILayerControl>()->SetAllButtonsInactiveExceptForThis(button);
    Events::LocationUIManager::SharedInstance->ShowTutorialCover(button->object);
    co_await NextFrame();
    const Ref<Utils::HandCursor> hand = handCursorGO->Get<Utils::HandCursor>();
    // The hand gets its target before it is switched on, so it does not appear at an old place
    // first.
    hand->SetTr2Follow(button->object);
    handCursorGO->SetActive(true);
    while (true) co_await hand->TapOnce();
}

Ref<Button> ViewFirstHeroTutorialTrigger::ButtonToTap(const Screen& screen) const {
    return screen.heroThumbs[0]->button;
}

bool ViewFirstHeroTutorialTrigger::IsDone(const Screen& screen) const { return screen.heroThumbs[0]->isSelected; }

Ref<Button> SelectFirstHeroTutorialTrigger::ButtonToTap(const Screen& screen) const {
    const Heroes::HeroInfoPaperBehaviour& paper = *screen.heroInfoPaperBehaviour;
    // Until the outsider window is visible this is null, which keeps the pointing routine waiting
    // and the screen unlocked by this step.
    return paper.GetOutsiderWindowVisibility() ? paper.outsiderWindowGO->GetInChildren<Button>(true) : nullptr;
}

bool SelectFirstHeroTutorialTrigger::IsDone(const Screen& screen) const {
    return Heroes::TeamManager::SharedInstance->IsHeroInTheTeam(screen.heroThumbs[0]->heroData);
}

}  // namespace GVLEngine::LocationStage::Tutorials
