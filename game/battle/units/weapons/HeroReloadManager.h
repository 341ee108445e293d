#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

// Marks heroes that reload.
class HeroReloadManager : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon
