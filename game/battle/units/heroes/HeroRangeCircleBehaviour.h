#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// The ring that shows how far the hero's selected weapon reaches.
class HeroRangeCircleBehaviour : public Component {
public:
    Ref<HeroAIBehaviour> ai;

    void OnFirstFrame() override;
    void Show();
    void Hide();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero
