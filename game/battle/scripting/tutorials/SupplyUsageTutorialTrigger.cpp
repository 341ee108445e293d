/*
 * Keeps one hero selected and holds the HUD's hand over the first entry of the squad's inventory
 * until that inventory is empty. Activation looks the hero up by name and hands the lesson to the
 * input; the repeated completion check does the selecting and pointing, and completing hides the
 * hand and clears the lesson from the input.
 */
#include "game/battle/scripting/tutorials/SupplyUsageTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/squad/TeamInventoryManager.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Management::Team::TeamController;
using Management::Team::TeamInventoryManager;

DERIVED_FIELDS(SupplyUsageTutorialTrigger, BattleLesson, tutorializedHeroName)

void SupplyUsageTutorialTrigger::OnActivated() {
    if (const auto hero = NamedHero(*this, tutorializedHeroName)) tutorializedHero = hero->object;
    ClickManager::SharedInstance->SwitchToSupplyUsageTutorialMode(this);
}

void SupplyUsageTutorialTrigger::CheckCompletion() {
    const Ref<TeamController> team = TeamController::SharedInstance;
    // If the hero has to be selected again, pointing waits for a later check. When no hero was
    // found by that name, the selection is left as it is.
    if (tutorializedHero && !team->IsOnlyThatHeroSelected(tutorializedHero)) return team->SelectHero(tutorializedHero);
    const Ref<TeamInventoryManager> inventory = TeamInventoryManager::SharedInstance;
    if (!inventory) return;
    if (inventory->supplies.IsEmpty()) Complete();
    else PointAt(inventory->supplies.First());
}

void SupplyUsageTutorialTrigger::Complete() {
    if (eventStatus->isActive) {
        SetActive(HudHand(), false);
        ClickManager::SharedInstance->ClearTutorialEvent();
    }
    BattleLesson::Complete();
}

void SupplyUsageTutorialTrigger::PointAt(Ref<SceneObject> thumb) {
    const Ref<SceneObject> hand = HudHand();
    if (!hand) return;
    // Worked out before the field is overwritten and the hand shown. The position is refreshed on
    // every call, but the animation restarts only for another thumb or a hidden hand.
    const bool isNew = thumb != nextSupply || !hand->IsActiveSelf();
    nextSupply = thumb;
    hand->SetActive(true);
    hand->SetPosition(thumb->Position());
    if (isNew) AnimateHudHand("ShowTap");
}

}  // namespace GVLEngine::PlayState::Events
