/*
 * Copies a template into the scene and switches the copy on. A template with widgets outside a
 * canvas goes under a new canvas; anything else is placed at the centre of the main camera's view.
 * A camera is made only if neither the scene nor the template has one, and only that camera is
 * ever fitted to the copy.
 */
#include "engine/ui/Preview.h"

#include "engine/content/Content.h"
#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Element.h"
#include "engine/ui/layout/RectPlace.h"

#include <algorithm>

namespace engine {

namespace {

template <class Part>
bool HasLoose(const SceneObject& root) {
    // One part without a canvas above it is enough; templates that bring their own canvas pass.
    for (const Ref<Part> part : root.GetAllInChildren<Part>())
        if (!part->template GetInParents<Canvas>()) return true;
    return false;
}

// A widget whose place is not authored gets one only as it wakes.
bool NeedsCanvas(const SceneObject& root) { return HasLoose<RectPlace>(root) || HasLoose<Element>(root); }

void Frame(Camera& camera, const SceneObject& shown) {
    constexpr float leastSize = 1, margin = 1.2f;
    // Starting from the object's position keeps that point in view, and gives a valid box when
    // nothing is drawable.
    Vector2 low = shown.Position(), high = low;
    for (const Ref<Drawable> drawable : shown.GetAllInChildren<Drawable>(true)) {
        if (const Ref<Canvas> canvas = drawable->Get<Canvas>(); canvas && canvas->followsCamera) continue;
        const Rect box = drawable->Bounds();
        low = {std::min(low.x, box.x), std::min(low.y, box.y)};
        high = {std::max(high.x, box.x + box.width), std::max(high.y, box.y + box.height)};
    }
    const Vector2 half = (high - low) / 2;
    camera.object->SetPosition({low + half, camera.object->Position().z});
    // The size is half the view's height, so half the width is divided by the aspect: for halves
    // of 8 and 3 at aspect 2, the largest is 4 and the size 4.8.
    camera.orthographicSize = margin * std::max({leastSize, half.y, half.x / camera.Aspect()});
}

}  // namespace

Ref<SceneObject> Preview(const std::string& templateName) {
    const Ref<SceneObject> original = Content::Template(templateName);
    if (!original) {
        Log::Error("there is no template \"" + templateName + '"');
        return {};
    }
    Ref<Camera> ownCamera;
    // Checked before copying, as a camera inside the template would serve as well.
    if (!Camera::Main() && !original->GetInChildren<Camera>()) {
        ownCamera = SceneObject::Make("Camera")->Add<Camera>();
        ownCamera->object->SetPosition({0, 0, -10});
    }
    if (NeedsCanvas(*original)) {
        const Ref<Canvas> canvas = SceneObject::Make("Canvas")->Add<Canvas>();
        canvas->sortingOrder = 1000;  // in front of the scene's own
        const Ref<SceneObject> window = MakeCopy(original, canvas->object);
        SetActive(window, true);
        return window;
    }
    const Ref<Camera> camera = Camera::Main();
    const Ref<SceneObject> shown = MakeCopy(original, Vector3(camera ? camera->View().Centre() : Vector2(), 0));
    SetActive(shown, true);
    if (ownCamera && shown) Frame(*ownCamera, *shown);
    return shown;
}

}  // namespace engine
