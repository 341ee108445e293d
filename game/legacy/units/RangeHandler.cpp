/*
 * Draws range circles that swell from three quarters of their radius to the whole. The owner's end
 * radius has to be set before Open, which shows the object and starts the routine that redraws it
 * each frame.
 */
#include "game/legacy/units/RangeHandler.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/legacy/units/OldUnit.h"

namespace GVLEngine::Entity::Deprecated {

FIELDS(GrowingRing, openTime)
DERIVED_FIELDS(RangeHandler, GrowingRing, weaponHandler)
DERIVED_FIELDS(EnemyRangeHandler, GrowingRing)

void GrowingRing::Open() {
    range = endRange * 0.75f;
    object->SetActive(true);
    StartRoutine(Actualize());
}

Routine GrowingRing::Actualize() {
    for (float clock = 0; clock < openTime; clock += Time::UnscaledFrame()) {
        // Draw stores the radius it drew, so each step starts from the last one and covers a share
        // of what is left. From 3 to 4, a step at half time gives 3.5, and one at three quarters
        // then gives 3.875.
        Draw(engine::Lerp(range, endRange, clock / openTime));
        co_await NextFrame();
    }
    // Lands exactly on the end radius, which the loop only approaches; with an openTime of 0 this
    // is the only drawing.
    Draw(endRange);
}

void GrowingRing::Draw(float radius) {
    range = radius;
    object->SetLocalScale({2 * radius, 2 * radius, 0});
}

void RangeHandler::OnFirstFrame() {
    // Taken once, from the camera's size at that moment: a size of 7.5 doubles the circle, and 15
    // leaves it as it is.
    if (CameraZoom::SharedInstance) zoomFactor = 15 / CameraZoom::SharedInstance->cameraRef->orthographicSize;
    GrowingRing::OnFirstFrame();
}

void RangeHandler::Show() {
    endRange = weaponHandler->GetRangeInScale() * zoomFactor;
    isOnTheScreen = true;
    Open();
}

void RangeHandler::Hide() {
    object->SetActive(false);
    isOnTheScreen = false;
}

void EnemyRangeHandler::SetRange(int pixels) { endRange = InUnits(pixels); }

void EnemyRangeHandler::Hide() { object->SetActive(false); }

}  // namespace GVLEngine::Entity::Deprecated
