/*
 * Chooses where a shot leaves by the slot of its weapon; whatever is not one of the two specials
 * gets firePointBase.
 */
#include "game/battle/units/weapons/HeroFirePoint.h"

#include "engine/data/Fields.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(HeroFirePoint, firePointBase, firePointSpecial1, firePointSpecial2)

Ref<SceneObject> HeroFirePoint::GetFirePointForWeapon(WeaponDefinition weapon) const {
    if (weapon == WeaponDefinition::SPECIAL1) return firePointSpecial1;
    return weapon == WeaponDefinition::SPECIAL2 ? firePointSpecial2 : firePointBase;
}

}  // namespace GVLEngine::Entity::Hero::Weapon
