#include "game/meta/heroes/roster/HeroManagerBody.h"

#include "engine/data/Fields.h"
#include "game/data/units/HeroData.h"
#include "game/meta/heroes/equipment/UpgradeItemSynergySlotBehaviour.h"
#include "game/meta/heroes/roster/HeroInventorySlotBehaviour.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/map/ClickManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(HeroManagerBody, heroData, unselectedGO, selectedGO, hygienicSlotBehaviour, foodSlotBehaviour,
       meleeSlotBehaviour, rangedSlotBehaviour, shieldSlotBehaviour, relicSlotBehaviour, synergySlotBehaviour)
OPERATIONS(HeroManagerBody, ShowUpgradeItemSynergyInfo)

void HeroManagerBody::OnFrame() {
    const Ref<HeroesLayerBehaviour> screen = HeroesLayerBehaviour::SharedInstance;
    const bool isSelected = !forcedDrawAsUnselected && screen && screen->GetSelected() == heroData;
    SetActive(selectedGO, isSelected);
    SetActive(unselectedGO, !isSelected);
}

void HeroManagerBody::ReDrawSlots() {
    for (const auto& slot : {hygienicSlotBehaviour, foodSlotBehaviour, meleeSlotBehaviour, rangedSlotBehaviour,
                             shieldSlotBehaviour, relicSlotBehaviour})
        slot->ReDraw();
    synergySlotBehaviour->Refresh();
}

void HeroManagerBody::ShowUpgradeItemSynergyInfo() {
    Events::ClickManager::SharedInstance->ClickUpgradeItemSynergyInfoButton();
}

}  // namespace GVLEngine::LocationStage::Heroes
