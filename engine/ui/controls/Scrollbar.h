#pragma once
#include "engine/data/Event.h"
#include "engine/ui/controls/Control.h"

namespace engine {

// Shows which part of something longer is seen, and moves it.
class Scrollbar : public Control {
public:
    bool vertical = true;
    float visibleShare = 0.2f;  // the length of the handle
    Event onChange;             // the new value

    // From 0 (left or bottom) to 1.
    float Value() const { return value; }
    void Set(float newValue);
    void SetSilently(float newValue);

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void Paint(Painter& painter, Rect area) override;

    DESCRIBED

private:
    void Follow(PointerEvent& event);
    Rect Handle(Rect area) const;
    float value = 0;
};

}  // namespace engine
