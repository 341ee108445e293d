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

// The outposts, and all on the map that zombies can break.
class DeployablesController : public Component {
public:
    static Ref<DeployablesController> SharedInstance;
    static constexpr int order = -50;  // its lists are filled before any ordinary first frame

    std::vector<DeployableObject> deployablesList;
    RefList<SceneObject> deployableTurretList, deployableElectricBogeyList, deployableBarricadeList,
        deployableBarrelList;
    RefList<SceneObject> outpostList;
    RefList<SceneObject> barricadeList;  // the map's own

    void OnWake() override;
    void OnFirstFrame() override;

    // Names it by its type and number. One that is listed already stays as it is.
    void AddDeployable(Ref<SceneObject> body, DeployableType type);
    void RemoveDeployable(Ref<SceneObject> body, DeployableType type);
    void SetAllExplosiveBarrelsUnTargeted();
    DESCRIBED

private:
    RefList<SceneObject>& ListOf(DeployableType type);
};

}  // namespace GVLEngine
