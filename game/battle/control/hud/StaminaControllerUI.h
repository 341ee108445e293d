#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class PausableObject;
}
namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::Entity::Hero::UI {

class HeroUIControl;

// The stamina ring on a hero's thumb. After a loss the back ring lags behind, after a gain the front ring does.
class StaminaControllerUI : public Component {
public:
    Ref<PausableObject> pausableObject;
    Ref<HeroUIControl> heroUI;
    Ref<Image> animatedBar, staminaBar, staminaBarShine;  // back, front, and the front's highlight
    float startAngle = 120;                               // of a full ring

    Ref<HeroAIBehaviour> heroAI;
    float stamina = 0, maxStamina = 0;
    float phantomStamina = 0;  // what the lagging ring shows

    void Init();
    void Bind(Ref<HeroAIBehaviour> hero);  // in the place of `Init`, on another kind of thumb
    void Refresh();
    void Show(float value, float maximum);  // in the place of `Refresh`, for another kind of hero
    DESCRIBED

private:
    void Draw();
};

}  // namespace GVLEngine::Entity::Hero::UI
