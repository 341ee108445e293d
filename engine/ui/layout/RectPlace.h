#pragma once
#include "engine/core/SceneObject.h"

#include <array>

namespace engine {

// The rectangle of an interface object, held to its parent's by anchors: shares of the parent's rectangle from its
// lower left corner. The object's own placement is the rectangle's pivot; moving the object moves the rectangle and the
// other way round. Units are those of the canvas.
class RectPlace : public Component {
public:
    static constexpr int order = -100;  // in place before anything asks for it
    static constexpr float unset = -1e9f;

    Vector2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};  // a share of the own rectangle
    // Added to what lies between the anchors; the whole size when they are the same. Left alone, it becomes the natural
    // size of the object's widget when it is first arranged, or 0 in a direction in which the anchors are apart.
    Vector2 size{unset, unset};

    Vector2 Size() const;
    void SetSize(Vector2 whole);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    Rect Area() const;  // in the object's own space, so the pivot is at (0, 0)

    // The pivot's way from the anchors.
    Vector2 AnchoredPosition();
    void SetAnchoredPosition(Vector2 position);

    // The way from the lower left anchor to the lower left corner, and from the upper right one to the upper right.
    Vector2 OffsetMin();
    Vector2 OffsetMax();
    void SetOffsets(Vector2 min, Vector2 max);
    // Fills the parent's rectangle but for a margin.
    void Stretch(float margin = 0);
    void Anchor(Vector2 share) { anchorMin = anchorMax = share; }

    // Lower left, upper left, upper right, lower right.
    std::array<Vector2, 4> WorldCorners();
    std::array<Vector2, 4> ScreenCorners();
    bool Contains(Vector2 worldPoint);

    // Brings the object's placement and the anchored position into line; true when something moved. The canvas does it
    // each frame, so only code that reads placements in the frame in which it changed anchors or sizes needs it.
    bool Arrange();

    void OnWake() override { Arrange(); }

    DESCRIBED

private:
    Vector2 OwnSize() const;  // `size`, also while it is unset
    Vector2 ParentSize() const;
    Vector2 AnchorPoint() const;  // in the parent's space

    Vector2 anchoredPosition;
    bool isPlaced = false;
    Vector2 lastPosition;
};

}  // namespace engine
