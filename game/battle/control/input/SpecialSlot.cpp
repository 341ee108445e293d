/*
 * Resolves a slot by handing both twins to Of, which takes the first for index 0 and the second
 * otherwise; both weapon getters run either way.
 */
#include "game/battle/control/input/SpecialSlot.h"

#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine {

using namespace Entity::Hero;

WeaponDefinition SpecialSlot::Definition() const { return Of(WeaponDefinition::SPECIAL1, WeaponDefinition::SPECIAL2); }

Shared<WeaponObject> SpecialSlot::WeaponOf(HeroWeaponHandler& weapons) const {
    return Of(weapons.GetSpecial1WeaponObject(), weapons.GetSpecial2WeaponObject());
}

}  // namespace GVLEngine
