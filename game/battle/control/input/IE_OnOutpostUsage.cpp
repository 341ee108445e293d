#include "game/battle/control/input/IE_OnOutpostUsage.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnOutpostUsage, PlacementHandler, deployPoint)

void IE_OnOutpostUsage::OnMousePressed() {}
void IE_OnOutpostUsage::Leave() {}
void IE_OnOutpostUsage::TryCalculateUseSupportItemBasedDailyTasks() {}
Ref<SceneObject> IE_OnOutpostUsage::Hologram() const { return {}; }
PlacementHandler::Spot IE_OnOutpostUsage::FindSpot() { return {}; }
void IE_OnOutpostUsage::Commit(const Spot&) {}

}  // namespace GVLEngine::PlayState::Events
