#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

// Does nothing: the weapons reload by themselves.
class HeroReloadManager : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon
