#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// The ring that shows how far the hero's selected weapon reaches. Its object is authored inactive.
class HeroRangeCircleBehaviour : public Component {
public:
    Ref<HeroAIBehaviour> ai;

    void Show();
    void Hide();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero
