#pragma once
#include "engine/core/Component.h"
#include "engine/ui/layout/RectPlace.h"

#include <optional>

namespace engine {

class Painter;

// Something that a canvas shows in its object's rectangle, which it brings along. Children are painted over their
// parent, later siblings over earlier ones, and what lies on top is touched first.
class Element : public Component {
public:
    bool catchesTouch = true;

    Ref<RectPlace> Place() const;

    // What its rectangle gets when nobody gives it a size; nothing when it has no wish.
    virtual std::optional<Vector2> NaturalSize() const { return {}; }
    // Whether a touch at this point is on it. This and painting are in the object's own space.
    virtual bool Covers(Vector2 point, Rect area) const { return area.Contains(point); }
    virtual void Paint(Painter&, Rect /*area*/) {}
    // A background is painted before the other components of its object, in whatever order they were added.
    virtual bool IsBackground() const { return false; }
    // Children are painted and touched within this element's rectangle only.
    virtual bool ClipsChildren() const { return false; }
    // Of the whole object with its children.
    virtual float Opacity() const { return 1; }
    // How the children are painted: they go down with a pressed key, and pale on one that can't be used.
    struct ChildLook {
        Vector2 shift;
        float opacity = 1;
    };
    virtual ChildLook LookOfChildren(Rect /*area*/) const { return {}; }
    // Called when sizes may have changed; true when it changed some itself.
    virtual bool Arrange() { return false; }

    DESCRIBED

protected:
    void OnActivity(bool active) override;
};

}  // namespace engine
