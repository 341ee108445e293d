/*
 * Supplies the curves and coroutines that move values over time. Each coroutine closes by handing
 * out or setting the exact end value, since summed frame times seldom meet the duration.
 */
#include "game/startup/ui/Tween.h"

#include "engine/core/Time.h"
#include "engine/ui/Image.h"

#include <algorithm>

namespace GVLEngine {

float SmoothStep(float share) {
    const float t = std::clamp(share, 0.0f, 1.0f);
    // A share of 0.25 gives 0.0625 * 2.5, about 0.16.
    return t * t * (3 - 2 * t);
}

Routine Tween(float seconds, Clock clock, std::function<void(float)> show) {
    for (float elapsed = 0; elapsed < seconds;) {
        show(SmoothStep(elapsed / seconds));
        elapsed += clock == Clock::Game ? Time::Frame() : Time::UnscaledFrame();
        co_await NextFrame();
    }
    // A duration of zero comes straight here.
    show(1);
}

Routine CatchUp(float seconds, std::function<void(float)> take, std::function<bool()> isHeld) {
    // Frames spent held add nothing to the elapsed time, so the share resumes where it stopped.
    for (float elapsed = 0;; elapsed += Time::UnscaledFrame()) {
        while (isHeld && isHeld()) co_await NextFrame();
        take(elapsed < seconds ? elapsed / seconds : 1);
        if (elapsed >= seconds) co_return;
        co_await NextFrame();
    }
}

Routine FadeColour(Ref<Image> image, Colour to, float seconds) {
    if (!image) co_return;
    const Colour from = image->colour;
    for (float elapsed = 0; elapsed < seconds; elapsed += Time::Frame()) {
        image->colour = Lerp(from, to, elapsed / seconds);
        co_await NextFrame();
    }
    image->colour = to;
}

float SmoothDamp(float value, float target, float& velocity, float smoothTime) {
    // Solves a critically damped spring exactly for the whole frame, so a long frame cannot make
    // it overshoot from rest. The caller must keep the velocity between frames.
    const float stiffness = 2 / smoothTime, decay = std::exp(-stiffness * Time::Frame());
    const float drift = (velocity + stiffness * (value - target)) * Time::Frame();
    velocity = (velocity - stiffness * drift) * decay;
    return target + (value - target + drift) * decay;
}

}  // namespace GVLEngine
