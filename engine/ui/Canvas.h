#pragma once
#include "engine/render/Drawable.h"

#include <vector>

namespace engine {

class Element;
class RectPlace;

// Shows the interface elements below it. Interface and battlefield share one world: this canvas lies before the camera
// and follows it, `height` units high and as wide as the screen is, so everything on it has a plain world position. On
// a screen narrower than 4:3 it gets higher instead of narrower, so that what is authored still has room. Shapes and
// sprites below it lie among the elements, with its units for the world's. One below another canvas is a rectangle on
// that one, drawn in an order of its own.
class Canvas : public Drawable {
public:
    static constexpr int order = 1000;  // after whatever moved the camera

    float height = 768;
    bool followsCamera = true;  // else it stays where it is authored, with the size and scale of its object

    void OnWake() override;
    void OnLateFrame() override;

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    bool DrawsTree() const override { return true; }

    static RefList<Canvas> All();  // that are shown

    // Sizes and positions of an object and everything below it, now. It happens late in each frame by itself.
    static void Arrange(SceneObject& root);
    static void ArrangeAll();
    void FollowCamera();

    // Elements under a point, those painted last first.
    void FindAt(Vector2 worldPoint, std::vector<SceneObject*>& into);

    DESCRIBED

protected:
    void OnActivity(bool active) override;
};

}  // namespace engine
