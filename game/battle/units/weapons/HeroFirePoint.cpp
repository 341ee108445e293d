#include "game/battle/units/weapons/HeroFirePoint.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/data/WeaponData.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(HeroFirePoint, firePointBase, firePointSpecial1, firePointSpecial2)

}  // namespace GVLEngine::Entity::Hero::Weapon
