#include "game/battle/control/tactical/TacticalController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/Find.h"

namespace GVLEngine::PlayState::Management::Tactical {

ENUM(TacticalOptionType, NONE, WAIT, ATTACK_SPECIAL1, ATTACK_SPECIAL2)
FIELDS(TacticalController)

Ref<TacticalController> TacticalController::SharedInstance;

void TacticalController::OnWake() { BecomeShared(SharedInstance, this); }

Shared<TacticalOptionObject> TacticalController::GetOptionOfHero(Ref<SceneObject> hero, int stepID) const {
    return Data::FindFirst(tacticalSteps, [&](const TacticalOptionObject& step) {
        return step.actorAI && hero == step.actorAI->object && step.heroStepID == stepID;
    });
}

int TacticalController::GetStepCountOfHero(Ref<SceneObject> hero) const {
    return Data::CountOf(tacticalSteps, [&](const TacticalOptionObject& step) { return step.actorAI && hero == step.actorAI->object; });
}

void TacticalController::OnFirstFrame() {}
void TacticalController::OnFrame() {}
void TacticalController::PlayTurn() {}
void TacticalController::ManuallyStopTurn() {}
void TacticalController::AddTacticalStep(Ref<SceneObject>, Vector2, bool) {}
void TacticalController::RedrawLinesOfStep(Ref<Entity::Tacticals::TacticalFlag>) {}
void TacticalController::SetOptionToTacticalDisplay(Ref<SceneObject>, TacticalOptionType) {}
void TacticalController::SetAttackPositionToTacticalDisplay(Ref<SceneObject>, Vector2) {}
void TacticalController::ResetStepsFromThis(Ref<SceneObject>) {}
void TacticalController::ResetHeroSteps(Ref<SceneObject>) {}
TacticalOptionType TacticalController::GetOptionTypeOfTacticalDisplay(Ref<SceneObject>) const { return {}; }
Shared<TacticalOptionObject> TacticalController::GetOptionOfTacticalDisplay(Ref<SceneObject>) const { return {}; }
int TacticalController::GetSpendedActionPoints() const { return {}; }
void TacticalController::ShowTacticalControlUI(Ref<SceneObject>, Ref<Entity::Hero::HeroAIBehaviour>) {}
void TacticalController::HideTacticalControlUI() {}
void TacticalController::ShowSpecial1DragInstruction() {}
void TacticalController::ShowSpecial2DragInstruction() {}
void TacticalController::ShowMoveDragInstruction() {}
void TacticalController::HideUnitsTacticalUI() {}

}  // namespace GVLEngine::PlayState::Management::Tactical
