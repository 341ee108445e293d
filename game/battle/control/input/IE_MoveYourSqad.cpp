#include "game/battle/control/input/IE_MoveYourSqad.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_MoveYourSqad, SquadTouchHandler)

void IE_MoveYourSqad::OnMouseJustPressed() {}
void IE_MoveYourSqad::OnMousePressed() {}
void IE_MoveYourSqad::OnMouseJustReleased() {}
void IE_MoveYourSqad::CheckSingleTap() {}
void IE_MoveYourSqad::OnClassified(TapStatus) {}
void IE_MoveYourSqad::TapOutpost(Ref<SceneObject>) {}

}  // namespace GVLEngine::PlayState::Events
