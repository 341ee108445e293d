#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::Outpost {

class OutpostFunctionBehaviour;

// The part of a ring's button that the battlefield's touches hit.
class OutpostUIButton : public Component {
public:
    Ref<OutpostFunctionBehaviour> GetOutpostFunctionBehaviour();
    DESCRIBED

private:
    Ref<OutpostFunctionBehaviour> outpostFunctionBehaviour;
};

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
