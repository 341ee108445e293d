#pragma once
#include "game/battle/Common.h"

namespace engine {
class Flashable;
}

namespace GVLEngine {

// Covers the picture of its object with a colour for a moment: hits, and marks of targets.
class SpriteFlash : public Component {
public:
    float flashTime = 0.2f;  // seconds of game time

    void OnEnable() override;
    void Flash(Colour colour);                         // and fades out
    void Flash(Colour colour, Colour originalColour);  // and returns to that tint
    void SetRedish();                                  // marks a target
    void Release();
    DESCRIBED

private:
    void Start(Colour colour, Colour originalColour, float originalAmount);
    Routine Flashing(Colour colour, Colour originalColour);
    Ref<engine::Flashable> Picture();

    Ref<engine::Flashable> picture;
    bool isFlashing = false;
    float originalFlashAmount = 0;  // what the last flash ends on, also when another one takes its place
};

}  // namespace GVLEngine
