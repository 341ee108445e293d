/*
 * Hides itself once the double-reward day has no time left, and opens the popup again on a click.
 */
#include "game/meta/economy/daily/DoubleRewardEventBtn.h"

#include "engine/data/Fields.h"
#include "game/meta/economy/daily/DoubleRewardDaysManager.h"
#include "game/meta/economy/daily/ShopPromotionManager.h"

namespace GVLEngine::Shop {

using Business::Marketing::DoubleRewardDaysManager;

FIELDS(DoubleRewardEventBtn)
OPERATIONS(DoubleRewardEventBtn, OnClicked)

void DoubleRewardEventBtn::OnFrame() {
    // This only ever hides the object; nothing here shows it again.
    if (!DoubleRewardDaysManager::HasTimeLeft()) object->SetActive(false);
}

void DoubleRewardEventBtn::OnClicked() {
    // The copy is not kept in instantiatedWindowGO.
    if (const Ref<DoubleRewardDaysManager> days = DoubleRewardDaysManager::SharedInstance)
        MakeCopy(days->popupPrefab, ShopPromotionManager::SharedInstance->promotionWindowTr);
}

}  // namespace GVLEngine::Shop
