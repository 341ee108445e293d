#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::Outpost {

class OutpostUIBehaviour : public Component {
public:
    // The mission's own choice; yes without a mission.
    static bool ShoudIHaveShowSpirit();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
