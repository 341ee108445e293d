#include "game/battle/control/input/SquadTouchHandler.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(SquadTouchHandler, TouchHandler)

void SquadTouchHandler::Pan() {}
void SquadTouchHandler::ReleaseInBothStyles() {}
void SquadTouchHandler::TapHero(Ref<SceneObject>) {}
void SquadTouchHandler::SendSquadTo(Ref<SceneObject>) {}
void SquadTouchHandler::SelectAround() {}

}  // namespace GVLEngine::PlayState::Events
