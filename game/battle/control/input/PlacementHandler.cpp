#include "game/battle/control/input/PlacementHandler.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(PlacementHandler, InputEventHandler)

void PlacementHandler::OnMouseJustPressed() {}
void PlacementHandler::OnMousePressed() {}
void PlacementHandler::OnMouseJustReleased() {}
void PlacementHandler::Leave() {}
void PlacementHandler::Exit() {}
void PlacementHandler::TryDrawDeployableHologram() {}
bool PlacementHandler::IsPlaceable(Vector2, Vector2) { return {}; }
void PlacementHandler::MakeGhost() {}

}  // namespace GVLEngine::PlayState::Events
