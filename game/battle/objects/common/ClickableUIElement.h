#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The place that is touched to mean an element of a window.
class ClickableUIElement : public Component {
public:
    Ref<SceneObject> elementRef;
    DESCRIBED
};

// ... to mean a button that moves when it is touched.
class ClickableAnimatedUIElement : public Component {
public:
    Ref<AnimationMachine> buttonAnimator;
    DESCRIBED
};

}  // namespace GVLEngine
