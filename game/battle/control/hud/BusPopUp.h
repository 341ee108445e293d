#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::BaseCamp {
class BaseCampBehaviour;
}

namespace GVLEngine::PlayState::Management::GUI::BaseCamp {

// A small pop-up on the bus.
class BaseCampUIBehaviour : public Component {
public:
    static Ref<BaseCampUIBehaviour> SharedInstance;

    Ref<SceneObject> baseCampUI;
    Ref<Entity::BaseCamp::BaseCampBehaviour> baseCampBehaviourRef;

    void OnWake() override;

    void Show(Ref<Entity::BaseCamp::BaseCampBehaviour> bus);
    void Hide();
    Ref<Entity::BaseCamp::BaseCampBehaviour> GetBaseCampBehaviour() const { return baseCampBehaviourRef; }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI::BaseCamp

namespace GVLEngine {
// Its name alone is also that of the bus panel.
using BusPopUp = PlayState::Management::GUI::BaseCamp::BaseCampUIBehaviour;
}  // namespace GVLEngine
