#pragma once
#include "game/battle/control/input/InputEventHandler.h"
#include "game/battle/control/input/SpecialSlot.h"

namespace GVLEngine::PlayState::Events {

// While a special is taught the field takes no touches; only the button of that special comes here.
class IE_DoSpecialTutorial : public InputEventHandler {
public:
    void OnClickSpecial(SpecialSlot slot);
    void OnClickSpecial1() { OnClickSpecial(firstSpecial); }
    void OnClickSpecial2() { OnClickSpecial(secondSpecial); }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
