/*
 * Works out an interface rectangle from its anchors, size and pivot, and keeps it in step with the
 * object's position. Sizes are computed on request and may ask up through the parents as long as
 * anchors are apart. Arrange joins the two descriptions of the place: a position changed from
 * outside is read into the anchored position, otherwise the anchored position is written to the
 * object. Methods that read or set anchored positions, offsets or corners arrange first, so they
 * work with current values.
 */
#include "engine/ui/layout/RectPlace.h"

#include "engine/data/Fields.h"
#include "engine/ui/Element.h"
#include "engine/ui/ScreenView.h"

namespace engine {

FIELDS(RectPlace, anchorMin, anchorMax, pivot, size, anchoredPosition)

namespace {
Vector2 Times(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }

// That of a widget holds over that of its background.
Vector2 NaturalSizeOf(const SceneObject& object) {
    // Two passes, widgets first and backgrounds second; the first element with a wish decides.
    for (const bool background : {false, true})
        for (const Ref<Element> element : object.GetAll<Element>())
            if (element->IsBackground() == background)
                if (const std::optional<Vector2> wish = element->NaturalSize()) return *wish;
    return {100, 100};
}
}  // namespace

Vector2 RectPlace::OwnSize() const {
    if (size.x != unset && size.y != unset) return size;
    const Vector2 natural = NaturalSizeOf(*object);
    // Each direction is settled by itself: a size of (unset, 40) with joined anchors and a natural
    // size of (120, 30) gives (120, 40).
    return {size.x != unset ? size.x : anchorMin.x == anchorMax.x ? natural.x : 0,
            size.y != unset ? size.y : anchorMin.y == anchorMax.y ? natural.y : 0};
}

Vector2 RectPlace::ParentSize() const {
    const Ref<SceneObject> parent = object->Parent();
    const Ref<RectPlace> place = parent ? parent->Get<RectPlace>() : nullptr;
    return place ? place->Size() : Vector2{};
}

Vector2 RectPlace::Size() const {
    return anchorMin == anchorMax ? OwnSize() : OwnSize() + Times(anchorMax - anchorMin, ParentSize());
}

void RectPlace::SetSize(Vector2 whole) {
    // The reverse of Size(): with anchors at 0 and 1 in a parent 400 wide, a whole width of 380 is
    // stored as -20.
    size = anchorMin == anchorMax ? whole : whole - Times(anchorMax - anchorMin, ParentSize());
}

Rect RectPlace::Area() const {
    // The pivot is the origin, so a rectangle of 100 by 40 with a middle pivot has its corner at
    // (-50, -20).
    const Vector2 whole = Size(), corner = -Times(pivot, whole);
    return {corner.x, corner.y, whole.x, whole.y};
}

Vector2 RectPlace::AnchorPoint() const {
    const Ref<SceneObject> parent = object->Parent();
    const Ref<RectPlace> place = parent ? parent->Get<RectPlace>() : nullptr;
    if (!place) return {};
    const Rect area = place->Area();
    // The pivot also picks the point between the anchors: 0.2 and 0.6 with a pivot of 0.5 give 0.4
    // of the parent's width.
    const Vector2 share = anchorMin + Times(anchorMax - anchorMin, pivot);
    return Vector2{area.x, area.y} + Times(share, {area.width, area.height});
}

bool RectPlace::Arrange() {
    // Fixes a size that was unset; a later change of the widget's natural size no longer alters
    // it.
    size = OwnSize();
    const Vector2 anchorPoint = AnchorPoint();
    const Vector3 local = object->LocalPosition();
    // A placement given before the first arrangement comes from who made the object: it wins over the authored one.
    const bool wasMoved = isPlaced ? Vector2(local) != lastPosition : Vector2(local) != Vector2{};
    if (wasMoved) anchoredPosition = Vector2(local) - anchorPoint;
    const Vector2 position = wasMoved ? Vector2(local) : anchorPoint + anchoredPosition;
    const bool changes = position != Vector2(local);
    if (changes) object->SetLocalPosition({position, local.z});
    isPlaced = true;
    // The next call compares with this to tell whether something else has moved the object.
    lastPosition = position;
    return changes || wasMoved;
}

Vector2 RectPlace::AnchoredPosition() {
    Arrange();
    return anchoredPosition;
}

void RectPlace::SetAnchoredPosition(Vector2 position) {
    // Takes in a pending move first. Otherwise the second Arrange would find the object moved and
    // overwrite the new value with its place.
    Arrange();
    anchoredPosition = position;
    Arrange();
}

Vector2 RectPlace::OffsetMin() { return AnchoredPosition() - Times(pivot, OwnSize()); }
Vector2 RectPlace::OffsetMax() { return AnchoredPosition() + Times(Vector2{1, 1} - pivot, OwnSize()); }

void RectPlace::SetOffsets(Vector2 min, Vector2 max) {
    // Offsets of 5 and -5 give a size of -10 and, with a middle pivot, an anchored position of 5 -
    // 5 = 0.
    size = max - min;
    SetAnchoredPosition(min + Times(pivot, size));
}

void RectPlace::Stretch(float margin) {
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    SetOffsets({margin, margin}, {-margin, -margin});
}

std::array<Vector2, 4> RectPlace::WorldCorners() {
    Arrange();
    const Rect area = Area();
    const float right = area.x + area.width, top = area.y + area.height;
    return {object->ToWorld({area.x, area.y}), object->ToWorld({area.x, top}), object->ToWorld({right, top}),
            object->ToWorld({right, area.y})};
}

std::array<Vector2, 4> RectPlace::ScreenCorners() {
    std::array<Vector2, 4> corners = WorldCorners();
    for (Vector2& corner : corners) corner = ScreenView::FromWorld(corner);
    return corners;
}

// Does not arrange first: it judges by the placement as it stands.
bool RectPlace::Contains(Vector2 worldPoint) { return Area().Contains(object->ToLocal(worldPoint)); }

}  // namespace engine
