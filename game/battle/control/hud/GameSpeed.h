#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The battle's only writer of the time scale. What it has to remember stands in the `GUIManager`, and so ends with the
// scene; without one, the speed is simply set.
class GameSpeed {
public:
    static constexpr float stopped = 0, placing = 0.25f, aiming = 0.4f, half = 0.63f, normal = 1, doubled = 2;

    // While a window pauses the game, these are about the speed that it will go on with.
    static float Current();
    static void Set(float speed);
    static void SlowDown(float speed);  // for aiming and placing; the tactical pause stays
    static void Reset();                // to what the toggles say, with its screen effect; in a supply run to normal

    // A window's pause. Each answers whether it changed anything.
    static bool Pause();
    static bool Resume();

    static void ForceNormal();  // for cinematics and the end of a mission: it ends a window's pause, too
    // Once a frame: conversations and cinematics run at normal speed, and the chosen one comes back after them.
    static void GuardCinematics();

    // From normal speed down to a stop, in real seconds; it waits while a window pauses the game. Stopping the routine
    // leaves the speed where it is.
    static Routine EaseToStop(float seconds);
};

}  // namespace GVLEngine
