#pragma once
#include "engine/render/Drawable.h"

namespace engine {

// A thing put together from parts: what is drawn on and below its object takes this one's place in the order, later
// children in front. So a gun stays in front of its stand, and both go behind who walks past them.
class DrawingGroup : public Drawable {
public:
    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    bool DrawsTree() const override { return true; }
    DESCRIBED

private:
    RefList<Drawable> Parts() const;
};

}  // namespace engine
