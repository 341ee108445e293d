#pragma once
#include "game/Common.h"

namespace GVLEngine {

enum class Clock { Game, Real };

// From 0 to 1 with a soft start and a soft end; it stays there outside.
float SmoothStep(float share);

// Shows an eased share in each frame: 0 at once, and 1 when the time is up.
//     co_await Tween(0.5f, Clock::Real, [&](float share) { bar->SetPosition(Lerp(from, to, share)); });
Routine Tween(float seconds, Clock clock, std::function<void(float)> show);

// Each frame gets a share that grows evenly to 1 in these real seconds, to take of what is left; none while it is held.
//     co_await CatchUp(0.5f, [&](float share) { shown = Lerp(shown, value, share); });
Routine CatchUp(float seconds, std::function<void(float)> take, std::function<bool()> isHeld = {});

// Evenly, from the colour that it has, in game seconds.
Routine FadeColour(Ref<Image> image, Colour to, float seconds);

// One frame of a spring that does not swing over; it has come most of the way after `smoothTime` game seconds.
float SmoothDamp(float value, float target, float& velocity, float smoothTime);

}  // namespace GVLEngine
