/*
 * Builds one card per entry of the synergy table when shown and destroys the cards when hidden, so
 * that showing it again does not add a second set.
 */
#include "game/meta/heroes/equipment/UpgradeItemSynergyInfoLayerBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/meta/heroes/equipment/SynergyInfoCardBehaviour.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(UpgradeItemSynergyInfoLayerBehaviour, synergyInfoCardPrefab, synergyInfoCardLayer)

void UpgradeItemSynergyInfoLayerBehaviour::OnDisable() {
    if (synergyInfoCardLayer) synergyInfoCardLayer->DestroyChildren();
}

// Cards are added without clearing the old ones, so a call outside OnEnable needs the layer
// emptied first.
void UpgradeItemSynergyInfoLayerBehaviour::LoadSynergyInfoCards() {
    const auto table = DataManager::SharedInstance->UpgradeItemSynergyTypeListData();
    for (const auto& synergy : table->upgradeItemSynergyTypeList)
        MakeCopy(synergyInfoCardPrefab, synergyInfoCardLayer)->Get<SynergyInfoCardBehaviour>()->Init(synergy);
}

}  // namespace GVLEngine::LocationStage::Heroes
