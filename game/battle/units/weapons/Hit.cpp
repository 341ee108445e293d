#include "game/battle/units/weapons/Hit.h"

#include "engine/data/Fields.h"
#include "game/data/WeaponData.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(Hit)

}  // namespace GVLEngine::Entity::Hero::Weapon
