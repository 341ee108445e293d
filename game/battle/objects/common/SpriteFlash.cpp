#include "game/battle/objects/common/SpriteFlash.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Flashable.h"

namespace GVLEngine {

FIELDS(SpriteFlash, flashTime)

void SpriteFlash::OnEnable() { Release(); }

Ref<engine::Flashable> SpriteFlash::Picture() {
    if (!picture) picture = Get<engine::Flashable>();
    return picture;
}

void SpriteFlash::Flash(Colour colour) {
    if (!Picture()) return;
    picture->flashColour = colour;
    StopAllRoutines();
    StartRoutine(FadeOut());
}

engine::Routine SpriteFlash::FadeOut() {
    for (float t = 0; t < flashTime; t += engine::Time::Frame()) {
        picture->flashAmount = 1 - t / flashTime;
        co_await engine::NextFrame();
    }
    picture->flashAmount = 0;
}

void SpriteFlash::Flash(Colour colour, Colour originalColour) {
    if (!Picture()) return;
    StopAllRoutines();
    StartRoutine(ReturnTo(colour, originalColour, picture->flashAmount));
}

engine::Routine SpriteFlash::ReturnTo(Colour colour, Colour originalColour, float originalAmount) {
    for (float t = 0; t < flashTime; t += engine::Time::Frame()) {
        const float share = t / flashTime;
        picture->flashColour = Lerp(colour, originalColour, share).WithAlpha(1);
        picture->flashAmount = 1 - share * (1 - originalAmount);
        co_await engine::NextFrame();
    }
    picture->flashColour = originalColour;
    picture->flashAmount = originalAmount;
}

void SpriteFlash::SetRedish() {
    if (Picture()) picture->flashAmount = 0.5f;
}

void SpriteFlash::Release() {
    if (Picture()) picture->flashAmount = 0;
}

}  // namespace GVLEngine
