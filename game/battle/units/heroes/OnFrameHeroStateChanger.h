#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

// Takes an event that clips of hero bodies may have, and does nothing.
class OnFrameHeroStateChanger : public Component {
public:
    std::string heroName;

    void ChangeHeroState() {}
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
