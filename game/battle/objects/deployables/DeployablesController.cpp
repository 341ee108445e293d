/*
 * Keeps the shared register of support items on the map. An item is held twice, in the object list
 * of its type and in deployablesList together with its behaviours, so adding and removing must
 * touch both. Items arrive through their own Register() call or through the tag search in
 * OnFirstFrame().
 */
#include "game/battle/objects/deployables/DeployablesController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/DeployableBarricadeBehaviour.h"
#include "game/battle/objects/deployables/DeployableTurretBehaviour.h"
#include "game/battle/objects/deployables/ElectricBogeyBehaviour.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"

namespace GVLEngine {

using namespace Entity::Buildables::Outpost;

FIELDS(DeployablesController)

Ref<DeployablesController> DeployablesController::SharedInstance;

// Begins the name of each of a type, and is its tag where it has one.
static std::string NameOf(DeployableType type) {
    static const char* const names[] = {"DeployableBarricade", "DeployableTurret", "DeployableBarrel",
                                        "DeployableElectricBogey"};
    // The value of the type is the index, so names, the lists in ListOf() and the enum must keep
    // the same order, and a new type needs an entry in both tables.
    return names[static_cast<int>(type)];
}

void DeployablesController::OnWake() { BecomeShared(SharedInstance, this); }

void DeployablesController::OnFirstFrame() {
    outpostList = SceneObject::FindAllByTag("Outpost");
    barricadeList = SceneObject::FindAllByTag("Barricade");
    // Barrels are not searched for by tag; they are listed when ExplosiveBarrelBehaviour registers
    // itself.
    for (const auto type : {DeployableType::BARRICADE, DeployableType::TURRET, DeployableType::ELECTRIC_BOGEY})
        for (const Ref<SceneObject> body : SceneObject::FindAllByTag(NameOf(type))) AddDeployable(body, type);
}

void DeployablesController::AddDeployable(Ref<SceneObject> body, DeployableType type) {
    RefList<SceneObject>& list = ListOf(type);
    // The tag search and the item's own Register() can both offer the same body. Without this test
    // it would be entered and numbered twice.
    if (list.Contains(body)) return;
    // The number is the count before adding, so the first turret is DeployableTurret0 and the
    // second DeployableTurret1.
    body->SetName(NameOf(type) + std::to_string(list.Count()));
    list.Add(body);
    deployablesList.push_back({body, type, body->Get<Barricade::DeployableBarricadeBehaviour>(),
                               body->Get<Turret::DeployableTurretBehaviour>(), body->Get<ExplosiveBarrelBehaviour>(),
                               body->Get<ElectricBogey::ElectricBogeyBehaviour>()});
}

// The type must be the one the body was added under, because it selects the object list. The entry
// in deployablesList is found by body alone.
void DeployablesController::RemoveDeployable(Ref<SceneObject> body, DeployableType type) {
    ListOf(type).Remove(body);
    std::erase_if(deployablesList, [&](const DeployableObject& entry) { return entry.dBody == body; });
}

void DeployablesController::SetAllExplosiveBarrelsUnTargeted() {
    for (Ref<SceneObject> barrel : deployableBarrelList)
        if (const auto behaviour = barrel->Get<ExplosiveBarrelBehaviour>(); behaviour && behaviour->GetBodyFlash())
            behaviour->GetBodyFlash()->Release();
}

RefList<SceneObject>& DeployablesController::ListOf(DeployableType type) {
    RefList<SceneObject>* const lists[] = {&deployableBarricadeList, &deployableTurretList, &deployableBarrelList,
                                           &deployableElectricBogeyList};
    return *lists[static_cast<int>(type)];
}

}  // namespace GVLEngine
