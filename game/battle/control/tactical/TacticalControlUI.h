#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::Entity::Tacticals {

// The popup with the actions of a step. The handler of supply runs knows its buttons by their tags.
class TacticalControlUI : public Component {
public:
    Ref<SceneObject> instructionLabelGO;  // asks to drag the button that was only tapped
    Ref<SceneObject> special1BtnGO, special2BtnGO, moveBtnGO, waitBtnGO;
    Ref<engine::SpriteRenderer> attackSpecial1BtnSprite, attackSpecial2BtnSprite;

    void OnFrame() override;
    void Init(Ref<Hero::HeroAIBehaviour> hero);
    DESCRIBED

private:
    void FindRoom();

    engine::Rect view;  // for which it has done so
};

}  // namespace GVLEngine::Entity::Tacticals
