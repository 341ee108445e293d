#pragma once
#include "game/Common.h"

namespace GVLEngine::Deprecated {

// Icons that scatter one after the other, and then fly to a counter. Each leg takes a growing share of the way left,
// all of it after its seconds, and ends when one of the two coordinates has arrived.
struct IconFlight {
    Ref<SceneObject> iconPrefab, parent;
    Ref<SceneObject> destination;  // without one they end where they have scattered to
    std::string sound;             // as one starts, and as it lands
    float scatter = 50, scatterSeconds = 10;
    float landingSpread = 0.2f, homingSeconds = 25;
    float tolerance = 0.01f;
    std::function<void()> onLanded;

    void Start(Component& owner, int count, Vector3 from) const;
};

// Shows a number on its way up, in the same manner, until less than 1 is left. It also runs in a pause.
Routine CountTowards(float from, float goal, float seconds, std::function<void(float)> show);
// The same for a label, which ends on the goal.
Routine CountLabel(Ref<Text> label, int from, int goal, float seconds);

}  // namespace GVLEngine::Deprecated
