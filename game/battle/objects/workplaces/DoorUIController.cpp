/*
 * Switches the padlock icons, at most one at a time, and prepares a copy of the sign that belongs
 * to the door's key.
 */
#include "game/battle/objects/workplaces/DoorUIController.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"

namespace GVLEngine {

FIELDS(DoorUIController, doorBehaviour, lockedIcon, unlockedIcon)

void DoorUIController::OnFirstFrame() {
    // Without a key, or without a sign for it, accessDenied stays empty.
    if (!doorBehaviour || !doorBehaviour->key) return;
    const Ref<SceneObject> sign = doorBehaviour->key->supplyData.accessDeniedPrefab;
    if (!sign) return;
    accessDenied = MakeCopy(sign, object);
    accessDenied->SetLocalPosition({0, 2.35f, 0});
    // Stays off until ShowAccessDenied turns it on.
    accessDenied->SetActive(false);
}

void DoorUIController::ShowAccessDenied() { SetActive(accessDenied, true); }

void DoorUIController::Show(bool locked, bool unlocked) {
    SetActive(lockedIcon, locked);
    SetActive(unlockedIcon, unlocked);
}

}  // namespace GVLEngine
