#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A floating text of the battlefield.
class UIMessageSetter : public Component {
public:
    Ref<engine::TextRenderer> text, textAdditional;

    void SetMessage(const std::string& message, Vector3 position);
    void SetMessage(const std::string& message, const std::string& additional, Vector3 position);
    DESCRIBED

private:
    void Place(Vector3 position);
};

}  // namespace GVLEngine
