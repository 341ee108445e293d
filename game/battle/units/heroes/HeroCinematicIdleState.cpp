/*
 * Registers the cinematic idle state, which adds no fields of its own.
 */
#include "game/battle/units/heroes/HeroCinematicIdleState.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroCinematicIdleState, HeroStateBase)

}  // namespace GVLEngine::Entity::Hero::States
