#pragma once
#include "game/battle/objects/common/BreakableObject.h"

namespace GVLEngine {
enum class DeployableType;
}
namespace GVLEngine::Entity::Tools {
class AttackerSlotController;
}

namespace GVLEngine {

// What all support items on the map share that zombies can break.
class DeployedItem : public BreakableObject {
public:
    Ref<Entity::Tools::AttackerSlotController> GetAttackerSlots();
    virtual void Die();

    void Break() override { Die(); }
    DESCRIBED

protected:
    void Register(DeployableType as);  // once its hit points are set
    void Remove();

private:
    DeployableType listedAs{};
    Ref<Entity::Tools::AttackerSlotController> attackerSlotController;
};

}  // namespace GVLEngine
