#pragma once
#include "engine/data/Event.h"
#include "engine/ui/controls/Control.h"

namespace engine {

// A value that a finger sets between two ends.
class Slider : public Control {
public:
    float min = 0, max = 1;
    Ref<RectPlace> filled, handle;  // held between the left end and the value, and at the value
    Event onChange;                 // the new value

    float Value() const { return value; }
    void Set(float newValue);
    void SetSilently(float newValue);
    float Share() const { return max > min ? (value - min) / (max - min) : 0; }

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void Paint(Painter& painter, Rect area) override;
    bool Arrange() override;

    DESCRIBED

private:
    bool Take(float newValue);
    void Follow(PointerEvent& event);
    float value = 0;
};

}  // namespace engine
