/*
 * Records the one opponent of a unit and keeps the attacker slots of a hero in step with it.
 * Attacking a hero also asks for a slot around it, chasing does not, and ClearOpponent gives the
 * slot back.
 */
#include "game/battle/units/targets/OpponentController.h"

#include "engine/data/Fields.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"

namespace GVLEngine::Entity::Tools {

ENUM(OpponentState, ATTACKED, CHASED)
FIELDS(OpponentController)

static Ref<AttackerSlotController> SlotsOfHero(Ref<SceneObject> opponent) {
    const auto hero = opponent ? opponent->Get<Hero::HeroAIBehaviour>() : nullptr;
    return hero ? hero->GetAttackerSlots() : nullptr;
}

void OpponentController::SetOpponentToAttack(Ref<SceneObject> newOpponent) {
    if (!opponent) opponent = New<OpponentType>();
    *opponent = {newOpponent, OpponentState::ATTACKED};
    // A full ring may refuse; the opponent counts as ATTACKED all the same.
    if (const auto slots = SlotsOfHero(newOpponent)) slots->TryAddAttacker(object);
}

bool OpponentController::TrySetOpponentToChase(Ref<SceneObject> newOpponent) {
    // A chased opponent gives way to the next chase, an attacked one stays until ClearOpponent.
    if (opponent && opponent->state == OpponentState::ATTACKED) return false;
    if (!opponent) opponent = New<OpponentType>();
    *opponent = {newOpponent, OpponentState::CHASED};
    return true;
}

void OpponentController::ClearOpponent() {
    // The slot is freed first, because its hero is found through the opponent.
    if (opponent)
        if (const auto slots = SlotsOfHero(opponent->GO)) slots->TryRemoveAttacker(object);
    opponent = nullptr;
}

}  // namespace GVLEngine::Entity::Tools
