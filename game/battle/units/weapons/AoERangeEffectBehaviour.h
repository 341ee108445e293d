#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

// The ring that shows how far an area effect reaches.
class AoERangeEffectBehaviour : public Component {
public:
    float range = 0;  // its width

    void SetMaxRange(float newRange);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
