/*
 * Lays a colour over a picture and fades it within `flashTime`. Both forms of `Flash` go through
 * `Start`, which replaces a running routine with a new one that writes colour and amount in each
 * frame.
 */
#include "game/battle/objects/common/SpriteFlash.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Flashable.h"

namespace GVLEngine {

FIELDS(SpriteFlash, flashTime)

void SpriteFlash::OnEnable() {
    // A flash that was cut short would leave the flag set and the picture covered, so both are
    // reset.
    isFlashing = false;
    Release();
}

Ref<engine::Flashable> SpriteFlash::Picture() {
    if (!picture) picture = Get<engine::Flashable>();
    return picture;
}

void SpriteFlash::Flash(Colour colour) { Start(colour, colour, 0); }

void SpriteFlash::Flash(Colour colour, Colour originalColour) {
    // During a flash the picture's amount is only a value in passing. The stored one is used then,
    // so that quick repeats still return to the amount from before the first.
    if (Picture()) Start(colour, originalColour, isFlashing ? originalFlashAmount : picture->flashAmount);
}

void SpriteFlash::Start(Colour colour, Colour originalColour, float originalAmount) {
    if (!Picture()) return;
    originalFlashAmount = originalAmount;
    StopAllRoutines();
    StartRoutine(Flashing(colour, originalColour));
}

Routine SpriteFlash::Flashing(Colour colour, Colour originalColour) {
    isFlashing = true;
    for (float t = 0; t < flashTime; t += Time::Frame()) {
        const float share = t / flashTime;
        picture->flashColour = Lerp(colour, originalColour, share).WithAlpha(1);
        // Falls from 1 to the original amount: with 0.5 to return to and a quarter of the time
        // gone, it is 1 - 0.25 * 0.5 = 0.875.
        picture->flashAmount = 1 - share * (1 - originalFlashAmount);
        co_await NextFrame();
    }
    // The loop ends before its share reaches 1, so the end values are set here. With a `flashTime`
    // of 0 the loop, and its division, is skipped and only this happens.
    picture->flashColour = originalColour;
    picture->flashAmount = originalFlashAmount;
    isFlashing = false;
}

void SpriteFlash::SetRedish() {
    if (Picture()) picture->flashAmount = 0.5f;
}

void SpriteFlash::Release() {
    if (Picture()) picture->flashAmount = 0;
}

}  // namespace GVLEngine
