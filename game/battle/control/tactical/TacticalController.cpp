#include "game/battle/control/tactical/TacticalController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"

namespace GVLEngine::PlayState::Management::Tactical {

ENUM(TacticalOptionType, NONE, WAIT, ATTACK_SPECIAL1, ATTACK_SPECIAL2)
FIELDS(TacticalController)

Ref<TacticalController> TacticalController::SharedInstance;

void TacticalController::OnWake() { BecomeShared(SharedInstance, this); }

Shared<TacticalOptionObject> TacticalController::GetOptionOfHero(Ref<SceneObject> hero, int stepID) const {
    return Data::FindFirst(tacticalSteps, [&](const TacticalOptionObject& step) {
        return step.hero == hero && step.heroStepID == stepID;
    });
}

int TacticalController::GetStepCountOfHero(Ref<SceneObject> hero) const {
    return Data::CountOf(tacticalSteps, [&](const TacticalOptionObject& step) { return step.hero == hero; });
}

}  // namespace GVLEngine::PlayState::Management::Tactical
