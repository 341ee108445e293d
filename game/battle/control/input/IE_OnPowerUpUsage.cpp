#include "game/battle/control/input/IE_OnPowerUpUsage.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnPowerUpUsage, PlacementHandler)

void IE_OnPowerUpUsage::Leave() {}
Ref<SceneObject> IE_OnPowerUpUsage::Hologram() const { return {}; }
PlacementHandler::Spot IE_OnPowerUpUsage::FindSpot() { return {}; }
void IE_OnPowerUpUsage::Commit(const Spot&) {}

}  // namespace GVLEngine::PlayState::Events
