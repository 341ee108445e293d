/*
 * Names the damage types, in the same order as the enum's declaration.
 */
#include "game/data/units/DamageType.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

ENUM(DamageType, BULLET_DAMAGE, HIT_DAMAGE, EXPLOSION_DAMAGE, FIRE_DAMAGE, ELECTRIC_DAMAGE, COLD_DAMAGE, POISON_DAMAGE,
     ULTIMATE)

}  // namespace GVLEngine::Data
