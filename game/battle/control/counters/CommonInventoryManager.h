#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine {

class PowerUpThumbBehaviour;

struct PowerUpSlot {
    Ref<SceneObject> emptySlotRef;      // shown while it is empty
    Ref<SceneObject> powerUpTransform;  // the thumb's parent
    Ref<SceneObject> powerUpThumbRef;
    Ref<PowerUpThumbBehaviour> Thumb() const;
    DESCRIBED
};

// The backpack: the power-ups that the squad has brought along.
class CommonInventoryManager : public Component {
public:
    static Ref<CommonInventoryManager> SharedInstance;

    std::vector<PowerUpSlot> slotList;

    void OnWake() override;
    void OnFirstFrame() override;

    void RemovePowerUp(Ref<SceneObject> thumb);
    bool CanRevive(Entity::Hero::HeroAIBehaviour& hero) const;
    void RestartExecution();
    DESCRIBED
};

}  // namespace GVLEngine
