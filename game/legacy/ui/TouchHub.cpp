/*
 * Turns the pointer into touch steps for whichever handler the present mode names. Each frame
 * OnFrame finds the pointer in the world, records a new press with the object under it, passes the
 * steps on, and forgets the press after the release. Handlers can ask the hub what was clicked
 * through HasClicked, ClickedElement and the like.
 */
#include "game/legacy/ui/TouchHub.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "game/battle/objects/common/ClickableUIElement.h"
#include "game/legacy/ui/GameMenuGUIManager.h"

namespace GVLEngine::Deprecated {

FIELDS(TouchSteps)
DERIVED_FIELDS(TouchHub, TouchSteps, minTimeToClick, maxTimeToClick, isdebug, mainCamera, controlUI)
DERIVED_FIELDS(StageHub, TouchHub)

using engine::Pointer;

void TouchHub::OnFrame() {
    actualMousePosition = mainCamera->ScreenToWorld(Pointer::ScreenPosition());
    // Asked once a frame, so a step that changes the mode does not split that frame's steps
    // between two handlers.
    const Ref<TouchSteps> handler = Handler();
    if (handler && Pointer::WentDown()) {
        Press();
        handler->OnMouseJustPressed();
    }
    if (handler) handler->OnMousePressed();
    if (!Pointer::WentUp()) return;
    if (handler) handler->OnMouseJustReleased();
    // Comes after the handler's release step, which may still read clickedGameObject, and runs
    // without a handler too, so that no press is left hanging.
    LetGo();
}

void TouchHub::Press() {
    isMousePressed = true;
    mouseStartPos2D = actualMousePosition;
    // The interface goes first; the world is searched only when nothing there was hit.
    clickedGameObject = RaycastUIElements();
    if (clickedGameObject) return;
    if (const Ref<Collider> hit = engine::Physics::PointTop(mouseStartPos2D, TouchableLayers()))
        clickedGameObject = hit->object;
}

void TouchHub::LetGo() {
    isMousePressed = false;
    clickedGameObject = nullptr;
}

Ref<SceneObject> TouchHub::RaycastUIElements() const {
    for (const Ref<SceneObject> hit : Pointer::InterfaceHits(Pointer::ScreenPosition())) return hit;
    return nullptr;
}

unsigned TouchHub::TouchableLayers() const {
    return engine::Layers::Mask(
        {"Enemies", "Team", "Supplies", "Obstacle", "ClickableObjects", "ClickableEventObjects"});
}

// With the default times a press at 10.0 opens a window from 10.05 to 10.6. One at 10.3 is double
// and closes it, so a third at 10.4 starts anew; one at 10.02 is too soon and only moves the
// window on.
bool TouchHub::DoubleClick() {
    const float now = Time::SinceScene();
    const bool isDouble = now >= _minCurrentTime && now <= _maxCurrentTime;
    if (isDouble && isdebug) Log::Message("Double Click");
    _minCurrentTime = isDouble ? 0 : now + minTimeToClick;
    _maxCurrentTime = isDouble ? 0 : now + maxTimeToClick;
    return isDouble;
}

bool TouchHub::HasClicked(std::initializer_list<std::string_view> tags) const {
    return clickedGameObject && std::ranges::find(tags, clickedGameObject->Tag()) != tags.end();
}

// Needs a clicked object that has a ClickableUIElement, so test with HasClicked first.
Ref<SceneObject> TouchHub::ClickedElement() const { return clickedGameObject->Get<ClickableUIElement>()->elementRef; }

void TouchHub::AnimateClicked(std::string_view trigger) const {
    clickedGameObject->Get<ClickableAnimatedUIElement>()->buttonAnimator->SetTrigger(trigger);
}

// The button hears of the release before the hub hears of a short tap, and would stay pressed.
void TouchHub::PressMenuButton() const {
    if (Pointer::IsHeld()) ClickedElement()->Get<States::GameMenuAlertedButton>()->OnPressed();
}

unsigned StageHub::TouchableLayers() const { return engine::Layers::Mask({"ClickableObjects"}); }

}  // namespace GVLEngine::Deprecated
