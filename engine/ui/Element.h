#pragma once
#include "engine/core/Component.h"
#include "engine/ui/RectPlace.h"

namespace engine {

class Painter;

// Something that a canvas shows in its object's rectangle, which it brings along. Children are painted over their
// parent, later siblings over earlier ones, and what lies on top is touched first.
class Element : public Component {
public:
    bool catchesTouch = true;

    Ref<RectPlace> Place() const;

    // In the object's own space.
    virtual void Paint(Painter&, Rect /*area*/) {}
    // A background is painted before the other components of its object, in whatever order they were added.
    virtual bool IsBackground() const { return false; }
    // Children are painted and touched within this element's rectangle only.
    virtual bool ClipsChildren() const { return false; }
    // Of the whole object with its children.
    virtual float Opacity() const { return 1; }
    // Called when sizes may have changed; true when it changed some itself.
    virtual bool Arrange() { return false; }

    DESCRIBED

protected:
    void OnActivity(bool active) override;
};

}  // namespace engine
