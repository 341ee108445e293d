#pragma once
#include "engine/core/DateTime.h"

namespace engine {

// The clocks of the running frame.
class Time {
public:
    static constexpr float fixedStep = 0.02f;

    static float Frame();          // seconds of this frame, scaled
    static float UnscaledFrame();  // the same without the scale
    static float SinceScene();     // scaled seconds since the scene started
    static float SinceStart();     // real seconds since the program started, as of this frame
    static int FrameCount();
    static double GameClock();  // scaled seconds since the program started; never starts over
    static double RealClock();  // real seconds, exact over long runs

    static float Scale();
    static void SetScale(float scale);  // not below 0

    static DateTime UtcNow();
    static DateTime LocalNow();

    // Set clock and frame length: the same seed, frame length and touches give the same game.
    static void SetFrameLength(float seconds);  // 0: measured again
    static bool HasSetFrameLength();
    // From now on the clock shows this moment, moving on with the frames' real seconds.
    static void SetUtcNow(DateTime now, double hoursEastOfUtc = 0);
    static void UseSystemClock();

private:
    friend class Runtime;
    static void BeginFrame(float seconds, float spared);
    static void BeginScene();
    static void Reset();
};

}  // namespace engine
