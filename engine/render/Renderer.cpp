/*
 * Keeps the drawables and cameras, draws them, and tells objects when they come into sight or
 * leave it. On the render stage `TellSeen` runs before the window is shown, so its callbacks can
 * still change the frame. `Draw` takes the cameras by their drawing order; `ListShown` fills the
 * shared `list` for one camera, which is drawn before the next one refills it. A drawable's
 * `place` is its index in `drawables`: `Add` and `Remove` keep it right, and `ListShown` relies on
 * it.
 */
#include "engine/render/Renderer.h"

#include "engine/content/Content.h"
#include "engine/content/Findings.h"
#include "engine/content/Setting.h"
#include "engine/core/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/Drawable.h"
#include "engine/render/ScreenPainter.h"
#include "engine/render/Window.h"
#include "engine/render/output/SoftwareOutput.h"

#include <algorithm>
#include <utility>

namespace engine {

namespace {

// Areas that merely touch count as well: 0 to 10 and 10 to 20 overlap.
bool Overlap(const Rect& a, const Rect& b) {
    return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
}

// What one camera shows, worked out once for many drawables.
struct Sight {
    explicit Sight(const Camera& camera) : view(camera.View()) {
        for (const std::string& name : camera.hiddenLayers)
            if (const int layer = Layers::Find(name); layer >= 0) layers &= ~(1u << layer);
    }
    bool Shows(const Drawable& drawable) const { return HasLayerOf(drawable) && Overlap(view, drawable.Bounds()); }
    // Quicker, and enough for drawing, where one too many does no harm.
    bool MayShow(const Drawable& drawable) const {
        // A place inside the view spares working out the bounds. A drawable that lies off to the
        // side of its object can pass here and yet fail in `Shows`.
        return HasLayerOf(drawable) && (view.Contains(drawable.object->Position()) || Overlap(view, drawable.Bounds()));
    }
    bool HasLayerOf(const Drawable& drawable) const { return layers >> drawable.object->layer & 1; }

    Rect view;
    unsigned layers = Layers::all;
};

// A crowd does not fit into the processor's cache: what comes a few places later is fetched meanwhile.
constexpr std::size_t ahead = 8;
void Fetch(const Drawable* drawable, const SceneObject* object) {
    constexpr int line = 64;
    for (int i = 0; i < 5; ++i) __builtin_prefetch(reinterpret_cast<const char*>(drawable) + i * line);
    for (int i = 0; i < 3; ++i) __builtin_prefetch(reinterpret_cast<const char*>(object) + i * line);
}

void Tell(SceneObject& object, bool seen) {
    // A copy, so that a callback that adds a component does not disturb the loop.
    const std::vector<Component*> components = object.Components();
    for (Component* component : components) {
        if (!component->IsActive() || !component->DescribedType()->Has(seen ? Callback::Seen : Callback::Unseen))
            continue;
        try {
            if (seen) component->OnSeen();
            else component->OnUnseen();
        } catch (const std::exception& error) {
            ReportFailure(*component, seen ? "OnSeen" : "OnUnseen", error);
        }
    }
}

// Of all that an object and those below it show at a point, what lies in front. A bare area counts as its parent.
Drawable::Rank RankAt(const SceneObject& object, Vector2 point) {
    const SceneObject& shown = object.GetInChildren<Drawable>() || !object.Parent() ? object : *object.Parent();
    // Stays at the default when nothing is shown at the point. Two such objects compare as equal,
    // and neither lies in front.
    Drawable::Rank highest;
    for (const Ref<Drawable> drawable : shown.GetAllInChildren<Drawable>(true))
        if (drawable->IsActive() && drawable->Bounds().Contains(point))
            highest = std::max(highest, drawable->DrawingRank());
    return highest;
}

const Setting sortingLayers("sortingLayers", Setting::Kind::Layers);

const ComponentCheck<Drawable> sortingLayerExists([](const Drawable& drawable, Findings& findings) {
    if (!drawable.sortingLayer.empty() && Content::Lacks("sortingLayers", drawable.sortingLayer))
        findings.Add(drawable, "there is no sorting layer \"" + drawable.sortingLayer + '"');
});

const ComponentCheck<Camera> hiddenLayersExist([](const Camera& camera, Findings& findings) {
    for (const std::string& name : camera.hiddenLayers)
        if (Content::Lacks("layers", name)) findings.Add(camera, "there is no layer \"" + name + '"');
});

const SceneCheck hasCamera([](const SceneObject& scene, Findings& findings) {
    if (!scene.GetInChildren<Camera>()) findings.Add("no object has a Camera, so the screen would stay black");
});

}  // namespace

Renderer::Renderer() : list(std::make_unique<DrawList>()) {
    Physics::SetDrawingOrder([](const SceneObject& object, const SceneObject& other, Vector2 point) {
        return RankAt(object, point) > RankAt(other, point);
    });
    const Value::List* names = Content::Settings()["sortingLayers"].As<Value::List>();
    if (!names) return;
    std::vector<std::string> layers;
    for (const Value& name : *names) layers.push_back(name.Text());
    SortingLayers::SetNames(layers);
}
Renderer::~Renderer() = default;

void Renderer::Add(Drawable& drawable) {
    drawable.place = static_cast<int>(drawables.size());
    drawables.push_back(&drawable);
    // `DrawsTree` has to give the same answer in `Remove`, or the drawable would stay in `trees`.
    if (drawable.DrawsTree()) trees.push_back(&drawable);
}

void Renderer::Remove(Drawable& drawable) {
    // `TellSeen` looks at it later, as its object may have to hear that it is out of sight.
    if (drawable.seen) gone.push_back(&drawable);
    // The last drawable takes the free slot: of five, removing the one at 1 moves the one at 4
    // there. The removed one's `place` is cleared at the end, because it is needed until then,
    // also when it is the last itself.
    drawables.back()->place = drawable.place;
    drawables[static_cast<std::size_t>(drawable.place)] = drawables.back();
    drawables.pop_back();
    drawable.place = -1;
    if (drawable.DrawsTree()) std::erase(trees, &drawable);
}

void Renderer::Add(Camera& camera) { cameras.push_back(&camera); }
void Renderer::Remove(Camera& camera) { std::erase(cameras, &camera); }

void Renderer::OnStage(Stage stage) {
    if (stage != Stage::Render) return;
    TellSeen();
    // With more frames left the window is passed over, while `TellSeen` has run regardless.
    if (window && Runtime::Current().FramesLeft() == 1) window->Show();
}

bool Renderer::IsSeen(const Drawable& drawable) const {
    return drawable.IsActive() && std::any_of(cameras.begin(), cameras.end(), [&](const Camera* camera) {
               return Sight(*camera).Shows(drawable);
           });
}

void Renderer::TellSeen() {
    std::vector<Sight> sights;
    for (const Camera* camera : cameras) sights.emplace_back(*camera);
    // Emptied before a callback runs, so that what is removed during one waits for the next round.
    std::vector<Ref<Drawable>> changed = std::exchange(gone, {});
    for (const Ref<SceneObject> object : Runtime::Current().Watchers()) {
        if (!object->IsActive()) continue;
        for (const Ref<Drawable> drawable : object->GetAll<Drawable>()) {
            const auto shows = [&](const Sight& sight) { return sight.Shows(*drawable); };
            if (drawable->IsActive() && drawable->seen != std::ranges::any_of(sights, shows))
                changed.push_back(drawable);
        }
    }
    for (const Ref<Drawable>& drawable : changed) {
        // Asked anew, as an earlier callback may have moved, hidden or destroyed something. A
        // drawable that is listed twice is passed over the second time if its `seen` is right by
        // then.
        if (!drawable || drawable->seen == drawable->IsSeen()) continue;
        drawable->seen = !drawable->seen;
        // An object is seen as long as one of its drawables is.
        bool others = false;
        // When a body and its shadow come into sight together, the first one handled leads to
        // `OnSeen`, and the second finds the other seen already. On leaving, the last to go leads
        // to `OnUnseen`.
        for (const Ref<Drawable> other : drawable->object->GetAll<Drawable>())
            others = others || (other != drawable && other->seen);
        if (!others) Tell(*drawable->object, drawable->seen);
    }
}

void Renderer::Draw(ScreenPainter& target) {
    std::vector<Camera*> order = cameras;
    std::stable_sort(order.begin(), order.end(), [](const Camera* a, const Camera* b) {
        return a->drawingOrder < b->drawingOrder;
    });
    // The background of the first camera in the order fills the screen; later cameras draw over
    // what is there.
    target.Begin(order.empty() ? Colour{0, 0, 0, 1} : order.front()->background);
    for (const Camera* camera : order) Draw(target, *camera);
    target.End();
}

void Renderer::ListShown(const Camera& camera) {
    // Indexed by `place`. Drawables that draw trees themselves are not marked, which also keeps a
    // tree from marking itself.
    std::vector<bool> isDrawnByAnother(drawables.size());
    for (const Drawable* tree : trees)
        for (const Ref<Drawable> part : tree->object->GetAllInChildren<Drawable>(true))
            if (part->IsActive() && !part->DrawsTree()) isDrawnByAnother[part->place] = true;

    const Sight sight(camera);
    list->Clear();
    for (std::size_t i = 0; i < drawables.size(); ++i) {
        // In two steps, since reading `object` needs the drawable itself: number 16 is fetched at
        // 0, and its object at 8, when the drawable has had time to arrive.
        if (i + 2 * ahead < drawables.size()) Fetch(drawables[i + 2 * ahead], drawables[i + ahead]->object);
        if (!isDrawnByAnother[i] && sight.MayShow(*drawables[i])) list->Add(*drawables[i]);
    }
}

void Renderer::Draw(ScreenPainter& target, const Camera& camera) {
    target.SetView(camera.View());
    ListShown(camera);
    const std::span<const DrawList::Item> items = list->InOrder();
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (i + ahead < items.size()) Fetch(items[i + ahead].drawable, items[i + ahead].object);
        // The drawable before may have left the painter in a space of its own.
        target.InWorld();
        try {
            items[i].drawable->Draw(target);
        } catch (const std::exception& error) {
            ReportFailure(*items[i].drawable, "Draw", error);
        }
        target.EndDrawable();
    }
}

bool Renderer::SavePicture(const std::string& file) {
    // Draws the cameras' views anew into memory with the same `Draw`, so no window is needed.
    SoftwareOutput output(screenSize);
    ScreenPainter painter(output);
    Draw(painter);
    return output.Save(file);
}

}  // namespace engine
