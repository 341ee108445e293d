#pragma once
#include "engine/data/Event.h"
#include "engine/input/PointerEvent.h"
#include "engine/ui/Element.h"

namespace engine {

class Scrollbar;

enum class ScrollMovement { Free, Clamped };

// A window onto something larger, moved by dragging. It shows nothing outside its own rectangle.
class ScrollView : public Element, public PointerChooser, public TouchKeeper {
public:
    Ref<RectPlace> content;
    bool horizontal = true, vertical = true;  // the directions in which it can be dragged
    ScrollMovement movement = ScrollMovement::Clamped;
    bool interactable = true;
    Ref<Scrollbar> horizontalBar, verticalBar;
    Event onScroll;

    // (0, 0) shows the lower left end of the content, (1, 1) the upper right one.
    Vector2 NormalisedPosition() const;
    void SetNormalisedPosition(Vector2 position);
    void Lead(Vector2 position);  // the same, as a step of a longer way: until that slows down, no touch is a tap
    Vector2 ContentSize() const;
    // With this part of the content in the middle, or as near to it as the ends let it come.
    Vector2 PositionThatCentres(const SceneObject& part) const;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override;
    void OnBeginDrag(PointerEvent&) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override;
    // A slip of the finger on a locked view costs a button on it no click.
    bool TakesNow(Callback) const override { return interactable || isDragged; }
    bool KeepsTouch() override;
    std::optional<Vector2> NaturalSize() const override { return Vector2{480, 320}; }
    bool ClipsChildren() const override { return true; }
    bool Arrange() override;

    DESCRIBED

private:
    Rect ContentArea() const;  // in the view's space
    Vector2 WayTo(Vector2 position) const;
    void MoveContent(Vector2 by);
    Vector2 WithinEnds(Vector2 by) const;
    Vector2 Possible(Vector2 way) const;  // what is left of it for a finger or a glide

    Vector2 speed;  // after the finger has let go
    Vector2 draggedBy, ledBy;  // in this frame
    bool isDragged = false;
};

}  // namespace engine
