#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The mission's countdown; its trigger writes the text.
class CountdownUIBehaviour : public Component {
public:
    Ref<Text> timeValue;
    DESCRIBED
};

}  // namespace GVLEngine
