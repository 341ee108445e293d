/*
 * Jolts a list of interface elements by random offsets and then puts them back. The static call
 * reaches the shared instance, whose coroutine draws a new offset each frame and adds it to rest
 * positions kept from the first shake, so that offsets never add up.
 */
#include "game/startup/ui/CameraShake.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine {

FIELDS(CameraShake, canvasElementList)

Ref<CameraShake> CameraShake::SharedInstance;

namespace {

// Draws from the cube around the ball until a point falls inside, which favours no direction;
// about half of the draws do.
Vector3 InUnitBall() {
    while (true) {
        const Vector3 point{Random::Float(-1, 1), Random::Float(-1, 1), Random::Float(-1, 1)};
        if (point.Length() <= 1) return point;
    }
}

// Counted from its anchors, if it has any: they move when the window changes its shape.
Vector3 PlaceOf(SceneObject& element) {
    const Ref<engine::RectPlace> rect = element.Get<engine::RectPlace>();
    return rect ? Vector3(rect->AnchoredPosition()) : element.LocalPosition();
}

void PutAt(SceneObject& element, Vector3 place) {
    if (const Ref<engine::RectPlace> rect = element.Get<engine::RectPlace>()) rect->SetAnchoredPosition(place);
    else element.SetLocalPosition(place);
}

}  // namespace

void CameraShake::OnWake() { BecomeShared(SharedInstance, this); }

void CameraShake::ShakeCanvas(float duration, float amount) {
    if (!SharedInstance) return;
    // A shake cut short skips its own return to rest; the new one makes up for it.
    SharedInstance->StopAllRoutines();
    SharedInstance->StartRoutine(SharedInstance->Shaking(duration, amount));
}

Routine CameraShake::Shaking(float duration, float amount) {
    Log::Message("Shake");
    // Measured once, since a later shake may begin while elements are displaced. An empty element
    // gets a zero place, to keep the indices of both lists in step.
    if (restPositions.empty())
        for (const Ref<SceneObject>& element : canvasElementList)
            restPositions.push_back(element ? PlaceOf(*element) : Vector3());
    co_await Tween(duration, Clock::Real, [&](float) { Displace(InUnitBall() * amount); });
    // The tween's last step still leaves a random offset.
    Displace({});
}

void CameraShake::Displace(Vector3 offset) {
    for (std::size_t i = 0; i < std::min(restPositions.size(), canvasElementList.size()); ++i)
        if (canvasElementList[i]) PutAt(*canvasElementList[i], restPositions[i] + offset);
}

}  // namespace GVLEngine
