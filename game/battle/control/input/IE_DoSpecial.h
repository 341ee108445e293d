#pragma once
#include "game/battle/control/input/InputEventHandler.h"
#include "game/battle/control/input/SpecialSlot.h"

namespace GVLEngine::PlayState::Events {

// Aims a special, by a drag on the field or from its button.
class IE_DoSpecial : public InputEventHandler {
public:
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    void OnDragSpecial();

    void OnClickSpecial(SpecialSlot slot);  // its button, switched off, calls the aiming off
    void OnClickSpecial1() { OnClickSpecial(firstSpecial); }
    void OnClickSpecial2() { OnClickSpecial(secondSpecial); }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
