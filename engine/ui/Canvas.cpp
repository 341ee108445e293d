/*
 * Arranges, paints and searches trees of objects that carry interface elements. Canvases enter a
 * shared list while they are active, and the pointer asks that list what lies under a point. On
 * waking and late in each frame a canvas is first fitted to the camera and then arranged, because
 * the places below it depend on the size set there. Painting goes from parent to child and from
 * first to last; the search goes the other way round, so that what lies in front is found first.
 */
#include "engine/ui/Canvas.h"

#include "engine/core/Runtime.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Painter.h"
#include "engine/ui/Element.h"
#include "engine/ui/ScreenView.h"

namespace engine {

DERIVED_FIELDS(Canvas, Drawable, height, followsCamera)

namespace {

// All canvases that are shown. It is what the pointer touches.
class Interface : public RuntimePart, public TouchSurface {
public:
    RefList<Canvas> canvases;

    Interface() { Pointer::SetSurface(this); }
    static Interface& Current() { return Runtime::Current().Part<Interface>(); }

    std::vector<SceneObject*> ObjectsAt(Vector2 screenPoint) override {
        // In drawing order, so the last one is in front.
        canvases.Sort([](const Ref<Canvas>& a, const Ref<Canvas>& b) {
            // The serial settles equal ranks, so that the order is the same at each call.
            return std::pair(a->DrawingRank(), a->Serial()) < std::pair(b->DrawingRank(), b->Serial());
        });
        std::vector<SceneObject*> hits;
        for (int i = canvases.Count(); i-- > 0;) {
            canvases[i]->FollowCamera();  // which may have moved since the last frame
            canvases[i]->FindAt(ScreenView::ToWorld(screenPoint), hits);
        }
        return hits;
    }
    Vector2 ToWorld(Vector2 screenPoint) override { return ScreenView::ToWorld(screenPoint); }
    // That is 14.4 pixels on a screen 1080 high.
    float DragThreshold() override { return ScreenView::ScreenSize().y / 75; }
};

template <class Do>
void ForEachElement(const SceneObject& object, Do work) {
    const std::vector<Component*>& components = object.Components();
    // Goes by index, with the size read anew, because the work may add components while the loop
    // runs.
    for (std::size_t i = 0; i < components.size(); ++i)
        if (components[i]->IsActive() && components[i]->DescribedType()->IsA(Element::Description()))
            work(static_cast<Element&>(*components[i]));
}

// A child with a canvas of its own is painted, searched and arranged by that canvas.
bool IsShown(SceneObject& child) { return child.IsActive() && !child.Get<Canvas>(); }

float OpacityOf(const SceneObject& object) {
    float opacity = 1;
    ForEachElement(object, [&](Element& element) { opacity *= element.Opacity(); });
    return opacity;
}

void PaintTree(SceneObject& object, Painter& painter, Vector2 shift = {}) {
    const auto enter = [&] { painter.In(Vector2(object.Position()) + shift, object.Rotation(), object.Scale()); };
    bool clips = false;
    const Ref<RectPlace> place = object.Get<RectPlace>();
    const Rect area = place ? place->Area() : Rect{};
    const float around = painter.Opacity();
    painter.SetOpacity(around * OpacityOf(object));
    // Backgrounds go first, wherever they stand among the components. Each element gets the
    // object's place set anew, since the one before may have changed it, as Backdrop does with
    // InWorld.
    for (const bool background : {true, false})
        ForEachElement(object, [&](Element& element) {
            if (element.IsBackground() != background) return;
            enter();
            element.Paint(painter, area);
            clips |= element.ClipsChildren();
        });
    for (Component* component : object.Components()) {
        if (!component->IsActive() || !component->DescribedType()->IsA(Drawable::Description())) continue;
        auto& drawable = static_cast<Drawable&>(*component);
        // This leaves out the canvas itself, whose Draw would call PaintTree again without end.
        if (drawable.DrawsTree()) continue;
        painter.InWorld();
        try {
            drawable.Draw(painter);
        } catch (const std::exception& error) {
            ReportFailure(drawable, "Draw", error);
        }
    }
    if (clips) {
        // The drawables above were given world places, but the clip is in the object's own.
        enter();
        painter.PushClip(area);
    }
    ForEachElement(object, [&](Element& element) {
        const Element::ChildLook look = element.LookOfChildren(area);
        // Taking the position away leaves just the turned and scaled shift, in world units. It
        // adds up on the way down.
        if (look.shift != Vector2{}) shift += object.ToWorld(look.shift) - object.Position();
        painter.SetOpacity(painter.Opacity() * look.opacity);
    });
    for (SceneObject* child : object.ChildrenInPlace())
        if (IsShown(*child)) PaintTree(*child, painter, shift);
    if (clips) painter.PopClip();
    painter.SetOpacity(around);
}

void FindInTree(SceneObject& object, Vector2 point, std::vector<SceneObject*>& into) {
    const Ref<RectPlace> place = object.Get<RectPlace>();
    const bool isInside = place && place->Contains(point);
    bool catches = false, clips = false;
    ForEachElement(object, [&](Element& element) {
        catches |= element.catchesTouch && place && element.Covers(object.ToLocal(point), place->Area());
        clips |= element.ClipsChildren();
    });
    // A clipping object hides what lies outside it, so a touch there doesn't reach its children
    // either.
    if (!clips || isInside)
        for (std::size_t i = object.ChildrenInPlace().size(); i-- > 0;)
            if (SceneObject& child = *object.ChildrenInPlace()[i]; IsShown(child)) FindInTree(child, point, into);
    // Added after the children, which lie in front of it.
    if (catches) into.push_back(&object);
}

// Parents first, then what depends on the sizes of the children.
bool ArrangeTree(SceneObject& object) {
    // Results are joined with |= because || would skip the remaining calls once something has
    // changed.
    bool changed = false;
    if (Ref<RectPlace> place = object.Get<RectPlace>()) changed |= place->Arrange();
    for (std::size_t i = 0; i < object.ChildrenInPlace().size(); ++i)
        if (SceneObject& child = *object.ChildrenInPlace()[i]; IsShown(child)) changed |= ArrangeTree(child);
    ForEachElement(object, [&](Element& element) { changed |= element.Arrange(); });
    return changed;
}

}  // namespace

void Canvas::OnActivity(bool active) {
    Drawable::OnActivity(active);
    if (active) Interface::Current().canvases.AddOnce(this);
    else Interface::Current().canvases.Remove(this);
}

void Canvas::OnWake() {
    if (followsCamera && sortingLayer.empty()) sortingLayer = SortingLayers::Names().back();  // in front of the world
    // FollowCamera writes the size through this place, so it has to exist by then.
    if (!Get<RectPlace>()) object->Add<RectPlace>();
    FollowCamera();
    Arrange(*object);
}

void Canvas::OnLateFrame() {
    FollowCamera();
    Arrange(*object);
}

void Canvas::FollowCamera() {
    const Ref<SceneObject> parent = object->Parent();
    if (!followsCamera || (parent && parent->GetInParents<Canvas>())) return;
    const Vector2 screen = ScreenView::ScreenSize();
    constexpr float leastAspect = 4.0f / 3;
    // At height 768, a screen of 1600 x 900 gives 768 units by about 1365; a square one has aspect
    // 1 and so gets 768 * 4/3 = 1024 units each way.
    const float aspect = screen.x / screen.y, unitsHigh = height * std::max(1.0f, leastAspect / aspect);
    const float unit = ScreenView::WorldHeight() / unitsHigh;
    const Vector3 position{ScreenView::Centre(), object->Position().z}, scale{unit, unit, 1};
    // A change reaches everything below.
    if (object->Position() != position) object->SetPosition(position);
    if (object->LocalScale() != scale) object->SetLocalScale(scale);
    Get<RectPlace>()->size = {unitsHigh * aspect, unitsHigh};
}

void Canvas::Arrange(SceneObject& root) {
    constexpr int mostPasses = 4;  // a text's height follows its width, its list's height follows the text ...
    // Ends at the first pass that changes nothing; what is still unsettled after four goes on in
    // the next frame.
    for (int pass = 0; pass < mostPasses && ArrangeTree(root); ++pass) {}
}

RefList<Canvas> Canvas::All() { return Interface::Current().canvases; }

void Canvas::ArrangeAll() {
    for (Ref<Canvas> canvas : Interface::Current().canvases) Arrange(*canvas->object);
}

void Canvas::Draw(Painter& painter) {
    // PaintTree doesn't come down here from a canvas above, so the opacity of the objects above is
    // gathered first.
    for (Ref<SceneObject> above = object->Parent(); above; above = above->Parent())
        painter.SetOpacity(painter.Opacity() * OpacityOf(*above));
    PaintTree(*object, painter);
}

Rect Canvas::Bounds() const {
    const std::array<Vector2, 4> corners = Get<RectPlace>()->WorldCorners();
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}

void Canvas::FindAt(Vector2 worldPoint, std::vector<SceneObject*>& into) { FindInTree(*object, worldPoint, into); }

}  // namespace engine
