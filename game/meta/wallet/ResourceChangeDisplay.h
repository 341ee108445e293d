#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// A floating "+1" or "-1"; whoever makes it writes the text.
class ResourceChangeDisplay : public Component {
public:
    Ref<Text> valueText;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
