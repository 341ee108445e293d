/*
 * Supplies an empty field list for a component without behaviour.
 */
#include "game/battle/units/weapons/HeroReloadManager.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(HeroReloadManager)

}  // namespace GVLEngine::Entity::Hero::Weapon
