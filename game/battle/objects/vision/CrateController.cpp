/*
 * Finds the crates by their two tags on the first frame and keeps them in separate lists. The fog
 * goes through both to show or hide crates, and shield crates count the closed ones in theirs.
 */
#include "game/battle/objects/vision/CrateController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/UsageTimerUIController.h"
#include "game/battle/objects/supplies/Crate.h"
#include "game/battle/objects/vision/Sight.h"

namespace GVLEngine {

FIELDS(CrateController)

Ref<CrateController> CrateController::SharedInstance;

void CrateController::OnWake() { BecomeShared(SharedInstance, this); }

void CrateController::OnFirstFrame() {
    // Nothing here tests for duplicates, so a second run would list each crate twice.
    for (const Ref<SceneObject> crate : SceneObject::FindAllByTag("Crate")) crateList.push_back(crate);
    for (const Ref<SceneObject> crate : SceneObject::FindAllByTag("ShieldCrate")) shieldCrateList.push_back(crate);
}

bool CrateController::AreThereHeroSeenThisCrate(Ref<SceneObject> crate) const {
    return SeenBySquad(crate, objectSightMargin);
}

void CrateController::SetRingsVisible(Ref<SceneObject> object, bool visible) {
    if (!object) return;
    // One object may hold several crates; those without a `crateUIController` are passed over.
    for (const Ref<Crate> crate : object->GetAllInChildren<Crate>()) {
        if (!crate->crateUIController) continue;
        if (visible) crate->crateUIController->SetVisibleOn();
        else crate->crateUIController->SetVisibleOff();
    }
}

}  // namespace GVLEngine
