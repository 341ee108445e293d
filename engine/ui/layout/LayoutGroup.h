#pragma once
#include "engine/render/Painter.h"
#include "engine/ui/Element.h"

namespace engine {

// Places the children of its object, in their order, and keeps doing so. They lose their own anchors.
class LayoutGroup : public Element {
public:
    LayoutGroup() { catchesTouch = false; }

    Vector2 padding;  // left and right, above and below
    float spacing = 0;
    Align align = Align::Start, alignVertical = Align::Start;
    bool fillAcross = false;  // a list's children become as wide (a row's as high) as the group
    bool fillAlong = false;   // children share the length of the group equally
    bool fit = false;         // the group's own size follows its children
    bool keepPlaces = false;  // for children that are switched off, too

    // At once, with everything below; by itself it happens later in the frame.
    void RebuildNow();

    DESCRIBED

protected:
    std::vector<RectPlace*> Items() const;
    // Its lower left corner, in this object's own space.
    static bool Put(RectPlace& item, Vector2 corner);
    static bool Resize(RectPlace& item, Vector2 size);
    bool ArrangeLine(bool isVertical);
};

class HorizontalLayout : public LayoutGroup {
public:
    bool Arrange() override { return ArrangeLine(false); }
    DESCRIBED
};

class VerticalLayout : public LayoutGroup {
public:
    bool Arrange() override { return ArrangeLine(true); }
    DESCRIBED
};

// Rows of equal cells, from the upper left.
class GridLayout : public LayoutGroup {
public:
    Vector2 cellSize{100, 100};
    int columns = 0;  // 0: as many as fit
    bool Arrange() override;
    DESCRIBED
};

// Children around the middle of the object, from the start angle on; angles in degrees against the clock from the
// right.
class ArcLayout : public LayoutGroup {
public:
    float distance = 100, startAngle = 0, maxAngle = 360;
    bool Arrange() override;
    DESCRIBED
};

}  // namespace engine
