/*
 * Lets the base class carry a power-up's ghost and, on a placeable spot, sets down a copy and
 * takes one from the thumb's stock. The thumb is the only link to the item, so ghost, spot and
 * copy depend on it until Leave forgets it.
 */
#include "game/battle/control/input/IE_OnPowerUpUsage.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/PowerUpThumbBehaviour.h"
#include "game/data/ServiceLinks.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnPowerUpUsage, PlacementHandler)

void IE_OnPowerUpUsage::Leave() {
    PlacementHandler::Leave();
    CloseMemberButtons();
    // The thumb hides its close button before the reference to it goes.
    if (actualPowerUpThumbBehaviour) actualPowerUpThumbBehaviour->StopPlacementMethod();
    actualPowerUpThumbBehaviour = nullptr;
}

Ref<SceneObject> IE_OnPowerUpUsage::Hologram() const {
    if (!actualPowerUpThumbBehaviour) return nullptr;
    return actualPowerUpThumbBehaviour->powerUpInventoryItem->powerUpData->deployableObjectHologram;
}

PlacementHandler::Spot IE_OnPowerUpUsage::FindSpot() {
    // Start and end are the same wish, so the ground there decides, not a way from elsewhere.
    return {Wanted(), actualPowerUpThumbBehaviour && IsPlaceable(Wanted(), Wanted())};
}

void IE_OnPowerUpUsage::Commit(const Spot& spot) {
    MakeCopy(actualPowerUpThumbBehaviour->powerUpInventoryItem->powerUpData->deployableObjectPrefab, spot.position);
    actualPowerUpThumbBehaviour->DecreaseVolumen();
    Data::CountAchievement("Power user");
}

}  // namespace GVLEngine::PlayState::Events
