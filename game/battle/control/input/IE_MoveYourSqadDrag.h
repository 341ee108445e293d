#pragma once
#include "game/battle/control/input/SpecialSlot.h"
#include "game/battle/control/input/SquadTouchHandler.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Moves the squad by drags: from a hero to where it shall go; in the tactical pause also its flag and its aim.
// The buttons of the specials and of the members come here too.
class IE_MoveYourSqadDrag : public SquadTouchHandler {
public:
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;

    void OnClickSpecial(SpecialSlot slot);             // starts aiming it, or fires or plans one that needs no aim
    void TryShotSpecialBySingleTap(SpecialSlot slot);  // at the target that suggests itself
    void TryShotSpecialBySingleTapInTacticalView(SpecialSlot slot);
    void OnClickSpecial1() { OnClickSpecial(firstSpecial); }
    void OnClickSpecial2() { OnClickSpecial(secondSpecial); }
    void TryShotSpecial1BySingleTap() { TryShotSpecialBySingleTap(firstSpecial); }
    void TryShotSpecial2BySingleTap() { TryShotSpecialBySingleTap(secondSpecial); }
    void TryShotSpecial1BySingleTapInTacticalView() { TryShotSpecialBySingleTapInTacticalView(firstSpecial); }
    void TryShotSpecial2BySingleTapInTacticalView() { TryShotSpecialBySingleTapInTacticalView(secondSpecial); }
    void OnClickMemberSelectionButton(Ref<SceneObject> ownerHeroRef, Ref<Entity::Hero::HeroAIBehaviour> heroAI);
    DESCRIBED

private:
    void OnClassified(TapStatus status) override;
    Ref<Entity::Hero::HeroAIBehaviour> TouchedHero();  // also by its flag or its aim
    void Promote();
    void DragHero(Entity::Hero::HeroAIBehaviour& hero);
    void DragFlag(Entity::Hero::HeroAIBehaviour& hero);
    void DragAim(Entity::Hero::HeroAIBehaviour& hero);
    void OrderMove();
};

}  // namespace GVLEngine::PlayState::Events
