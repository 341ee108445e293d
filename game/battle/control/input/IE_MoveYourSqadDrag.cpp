#include "game/battle/control/input/IE_MoveYourSqadDrag.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_MoveYourSqadDrag, SquadTouchHandler)

void IE_MoveYourSqadDrag::OnMouseJustPressed() {}
void IE_MoveYourSqadDrag::OnMousePressed() {}
void IE_MoveYourSqadDrag::OnMouseJustReleased() {}
void IE_MoveYourSqadDrag::OnClickSpecial(SpecialSlot) {}
void IE_MoveYourSqadDrag::TryShotSpecialBySingleTap(SpecialSlot) {}
void IE_MoveYourSqadDrag::TryShotSpecialBySingleTapInTacticalView(SpecialSlot) {}
void IE_MoveYourSqadDrag::OnClickMemberSelectionButton(Ref<SceneObject>, Ref<Entity::Hero::HeroAIBehaviour>) {}
void IE_MoveYourSqadDrag::OnClassified(TapStatus) {}
void IE_MoveYourSqadDrag::Promote() {}
void IE_MoveYourSqadDrag::DragHero(Entity::Hero::HeroAIBehaviour&) {}
void IE_MoveYourSqadDrag::DragFlag(Entity::Hero::HeroAIBehaviour&) {}
void IE_MoveYourSqadDrag::DragAim(Entity::Hero::HeroAIBehaviour&) {}
void IE_MoveYourSqadDrag::OrderMove() {}

}  // namespace GVLEngine::PlayState::Events
