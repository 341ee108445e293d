/*
 * Decides whether a shield crate yields the mission's bus shield and books the find. `GiveContent`
 * removes the sensor, asks whether there is still a shield to find and draws lots by the number of
 * closed crates. `GiveShield` then marks the mission, which leaves nothing for the other crates,
 * and stores the shield. A find after the battle is decided is also written into the result.
 */
#include "game/battle/objects/supplies/ShieldCrateBehaviour.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/control/counters/IngameResourceIconMover.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/vision/CrateController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/Payout.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"

namespace GVLEngine {

using PlayState::Management::GUI::GUIManager;
using PlayState::Management::IngameResourceIconMover;
using PlayState::Management::KeepFoundShield;
using PlayState::Management::MapDataManager;

DERIVED_FIELDS(ShieldCrateBehaviour, Crate, sensorAreaGO)

static bool HasShieldToFind(const Data::MissionData& mission) {
    return mission.busShieldData && !mission.saveables.busShieldHasAlreadyFarmed && !mission.busShieldHasJustFarmed;
}

// Entries that are gone or hold no shield crate do not count. Without a registry the answer is
// zero, which means no shield.
static int ClosedShieldCrates() {
    const Ref<CrateController> registry = CrateController::SharedInstance;
    if (!registry) return 0;
    int closed = 0;
    for (const Ref<SceneObject> listed : registry->shieldCrateList) {
        const Ref<ShieldCrateBehaviour> crate = listed ? listed->GetInChildren<ShieldCrateBehaviour>() : nullptr;
        if (crate && crate->states != CRATE_STATE::OPENED) ++closed;
    }
    return closed;
}

void ShieldCrateBehaviour::GiveContent() {
    if (usageSensor) usageSensor->Kill();
    Destroy(usageSensor);
    Destroy(sensorAreaGO);

    const auto mission = MapDataManager::SharedInstance ? MapDataManager::SharedInstance->missionData : nullptr;
    if (!mission || !HasShieldToFind(*mission)) return;
    const int closed = ClosedShieldCrates();
    // With three closed crates the draw has to exceed 0.5, with two again, and with one the shield
    // comes without a draw. This crate must still count as closed here, or the last one would give
    // nothing.
    if (closed == 1 || (closed >= 2 && Random::Share() > 0.5f)) GiveShield(*mission);
}

// Heroes go on working behind the end screen, which lists what is found before it begins.
static void KeepAfterPayOut(const MapDataManager& battle) {
    battle.missionResultDataObject->busShieldReward = true;
    KeepFoundShield(battle.missionData);
}

// Needs `busShieldData` to be set, which `HasShieldToFind` has tested for the caller.
void ShieldCrateBehaviour::GiveShield(Data::MissionData& mission) {
    if (const Ref<SceneObject> pickup = mission.busShieldData->shieldPickupGO) MakeCopy(pickup, object);
    mission.busShieldHasJustFarmed = true;
    if (const Ref<DataManager> data = DataManager::SharedInstance)
        data->BusShieldStoreData()->Add(mission.busShieldData);
    if (MapDataManager::IsDecided()) KeepAfterPayOut(*MapDataManager::SharedInstance);
    const Ref<IngameResourceIconMover> icons = IngameResourceIconMover::SharedInstance;
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    // The flying icon is only for show: the find is already booked if either part of the interface
    // is missing.
    if (icons && gui) icons->StartRoutine(icons->DoCollectBusShield(1, object, gui->shieldCounter));
}

}  // namespace GVLEngine
