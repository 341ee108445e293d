#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

enum class RingRule {
    Full,     // from 0 to 360 degrees
    From120,  // from 120 to 360
};

float RingAngle(RingRule rule, float share);

// The progress ring over an object, and the icon that stands in its place while nobody works.
class UsageTimerUIController : public Component {
public:
    Ref<SceneObject> openBarRef;  // the ring
    Ref<SceneObject> bgRef, barRef;
    Ref<ShapeRenderer> openBarSlider;
    Ref<SceneObject> icon;

    void ShowIconOnly() { Show(true, false); }
    void ShowBarOnly() { Show(false, true); }
    void ShowIconAndBar() { Show(true, true); }
    void SetEndAngle(float endAngle);

    void SetVisibleOff();  // under the fog of war
    void SetVisibleOn();
    DESCRIBED

private:
    void Show(bool withIcon, bool withBar);
    void MoveTo(const char* layer);
};

}  // namespace GVLEngine
