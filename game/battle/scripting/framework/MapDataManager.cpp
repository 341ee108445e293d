#include "game/battle/scripting/framework/MapDataManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"

namespace GVLEngine::PlayState::Management {

FIELDS(MapDataManager, missionData, missionResultDataObject, showSpiritOnEnemyDeath)

Ref<MapDataManager> MapDataManager::SharedInstance;

Ref<Data::MissionData> MapDataManager::Mission() { return SharedInstance ? SharedInstance->missionData : nullptr; }

bool MapDataManager::IsSupplyRun() { return Mission() && Mission()->missionType == Data::MissionType::SUPPLY_RUN; }

void MapDataManager::OnWake() {
    BecomeShared(SharedInstance, this);
    // Else a won mission would pay the cash of earlier battles again.
    if (missionResultDataObject) missionResultDataObject->collectedCashForBankVault = 0;
}

}  // namespace GVLEngine::PlayState::Management
