#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

// Takes an event that some clips of hero bodies still have.
class OnFrameHeroStateChanger : public Component {
public:
    std::string heroName;

    void ChangeHeroState() {}
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
