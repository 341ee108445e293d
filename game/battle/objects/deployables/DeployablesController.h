#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Buildables::Outpost {
namespace Barricade {
class DeployableBarricadeBehaviour;
}
namespace Turret {
class DeployableTurretBehaviour;
}
namespace ElectricBogey {
class ElectricBogeyBehaviour;
}
}  // namespace GVLEngine::Entity::Buildables::Outpost

namespace GVLEngine {

class ExplosiveBarrelBehaviour;

enum class DeployableType { BARRICADE, TURRET, BARREL, ELECTRIC_BOGEY };

// A support item on the map; only the behaviour of its type is there.
struct DeployableObject {
    Ref<SceneObject> dBody;
    DeployableType dType{};
    Ref<Entity::Buildables::Outpost::Barricade::DeployableBarricadeBehaviour> dBarricadeBehaviour;
    Ref<Entity::Buildables::Outpost::Turret::DeployableTurretBehaviour> dTurretBehaviour;
    Ref<ExplosiveBarrelBehaviour> dExplosiveBarrelBehaviour;
    Ref<Entity::Buildables::Outpost::ElectricBogey::ElectricBogeyBehaviour> dElectricBogeyBehaviour;
};

// The support items on the map.
class DeployablesController : public Component {
public:
    static Ref<DeployablesController> SharedInstance;

    std::vector<DeployableObject> deployablesList;
    RefList<SceneObject> deployableTurretList, deployableElectricBogeyList, deployableBarricadeList,
        deployableBarrelList, barricadeList;

    void OnWake() override;
    void SetAllExplosiveBarrelsUnTargeted();
    DESCRIBED
};

}  // namespace GVLEngine
