#include "game/battle/objects/deployables/DeployablesController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"

namespace GVLEngine {

FIELDS(DeployablesController)

Ref<DeployablesController> DeployablesController::SharedInstance;

void DeployablesController::OnWake() { BecomeShared(SharedInstance, this); }

void DeployablesController::SetAllExplosiveBarrelsUnTargeted() {
    for (Ref<SceneObject> barrel : deployableBarrelList)
        if (const auto behaviour = barrel->Get<ExplosiveBarrelBehaviour>(); behaviour && behaviour->GetBodyFlash())
            behaviour->GetBodyFlash()->Release();
}

}  // namespace GVLEngine
