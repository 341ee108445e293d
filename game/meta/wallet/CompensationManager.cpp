/*
 * Decides whether the player is owed a compensation and, if so, opens the window for it. The
 * payment itself happens in that window, which also marks the grant as paid.
 */
#include "game/meta/wallet/CompensationManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/meta/missions/WindowManager.h"

namespace GVLEngine {

FIELDS(CompensationManager, compensationWindowPrefab)

Ref<CompensationManager> CompensationManager::SharedInstance;

void CompensationManager::OnWake() { BecomeShared(SharedInstance, this); }

bool CompensationManager::TryShowCompensationWindow() {
    if (!Data::SaveManagerLink::SharedInstance) return false;
    const Data::CompensationRewardData& grant = *Data::SaveManagerLink::SharedInstance->compensationRewardData;
    // The largest amount stands for all six: if only rerollPointNum is 5, the result is 5 and the
    // window opens, while six zeros open none.
    const int most = std::max({grant.moneyNum, grant.dieselNum, grant.aluKeyNum, grant.goldKeyNum, grant.rerollPointNum,
                               grant.eventTicketNum});
    if (grant.hasCompensationHappened || most <= 0) return false;
    instantiatedWindow =
        MakeCopy(compensationWindowPrefab, LocationStage::WindowManager::SharedInstance->windowContainerTransform);
    return true;
}

}  // namespace GVLEngine
