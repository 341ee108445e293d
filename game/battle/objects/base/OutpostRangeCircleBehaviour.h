#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Buildables::Outpost {

// Shows how far from its outpost a support item may be placed. At scale 1 it is one unit across.
class OutpostRangeCircleBehaviour : public Component {
public:
    void OnFirstFrame() override;
    void Show();
    void Hide();
    DESCRIBED

private:
    bool isWanted = false;  // one that is authored inactive has its first frame after its first `Show`
};

}  // namespace GVLEngine::Entity::Buildables::Outpost
