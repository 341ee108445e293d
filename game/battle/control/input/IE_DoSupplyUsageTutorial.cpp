/*
 * Sorts a press by the object it hit, for the lesson on supplies, and gives no orders of its own.
 */
#include "game/battle/control/input/IE_DoSupplyUsageTutorial.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_DoSupplyUsageTutorial, TouchHandler)

static constexpr TagRule rules[] = {
    {TagRule::Hit, "Key1Thumb Key2Thumb Key3Thumb Key4Thumb Key5Thumb Ammo1Thumb Ammo2Thumb MedkitThumb Shield1Thumb",
     TapStatus::TAP_SUPPLY_THUMB},
};

void IE_DoSupplyUsageTutorial::OnMouseJustPressed() {
    ClickManager& hub = Hub();
    // The default has to come before Classify, or it would overwrite the status of a matching
    // rule.
    hub.tapStatus = TapStatus::TAP;
    hub.RayCastGameObjects();
    hub.RaycastUIElements();
    Classify(hub.clickedGameObject, rules);
}

}  // namespace GVLEngine::PlayState::Events
