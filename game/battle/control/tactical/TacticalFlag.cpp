/*
 * Turns taps and drags on a step's flag into changes of the plan. Both first select the hero whose
 * step it is, found through the flag's display; a tap then opens the popup for that hero, and a
 * drag moves the flag and redraws the lines that hang on its position.
 */
#include "game/battle/control/tactical/TacticalFlag.h"

#include "engine/data/Fields.h"
#include "engine/render/LineRenderer.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Tacticals {

using PlayState::Management::Tactical::TacticalController;

FIELDS(TacticalFlag, displayUIGO, displayUI, controlUITr)

// Answers that hero; absent when the display belongs to no step.
static Ref<Hero::HeroAIBehaviour> SelectHeroOf(Ref<SceneObject> display) {
    // Runs before the step is looked up, so a display without a step leaves no hero selected.
    PlayState::Management::Team::TeamController::SharedInstance->UnselectAllTeamMember();
    const auto step = TacticalController::SharedInstance->GetOptionOfTacticalDisplay(display);
    if (!step || !step->actorAI) return nullptr;
    step->actorAI->Select();
    return step->actorAI;
}

void TacticalFlag::OnFirstFrame() { SetActive(displayUIGO, true); }

void TacticalFlag::OnTap() {
    if (const auto hero = SelectHeroOf(displayUIGO))
        TacticalController::SharedInstance->ShowTacticalControlUI(displayUI->controlUITr, hero);
}

void TacticalFlag::FollowPointer() {
    if (!SelectHeroOf(displayUIGO)) return;
    object->SetPosition(PlayState::Events::ClickManager::SharedInstance->actualMousePosition);
    // Comes after the move, so that the path is redrawn with the flag's new place.
    TacticalController::SharedInstance->RedrawLinesOfStep(this);
    const Ref<SceneObject> aim = displayUI->displayDraggableAttackAimIconGO;
    // Moving the flag shifts only the start of the attack line; the aim keeps its place on the
    // map. Without an active aim icon there is no line to correct.
    if (aim->IsActive()) displayUI->lineRendererAttack->points = {object->Position(), aim->Position()};
}

}  // namespace GVLEngine::Entity::Tacticals
