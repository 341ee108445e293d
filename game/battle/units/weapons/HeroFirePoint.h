#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

enum class WeaponDefinition;

// Where the shots of a hero's weapons leave.
class HeroFirePoint : public Component {
public:
    Ref<SceneObject> firePointBase, firePointSpecial1, firePointSpecial2;

    Ref<SceneObject> GetFirePointForWeapon(WeaponDefinition weapon) const;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon
