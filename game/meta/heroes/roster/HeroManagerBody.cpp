/*
 * Draws a hero's figure as selected or not and redraws the equipment around it. The figure asks
 * the heroes screen on every frame which hero is selected, so a change of selection needs no call
 * to it. That works by comparing heroData, which the template itself carries, and the record check
 * at the end confirms that the templates name the right hero.
 */
#include "game/meta/heroes/roster/HeroManagerBody.h"

#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/equipment/UpgradeItemSynergySlotBehaviour.h"
#include "game/meta/heroes/roster/HeroInventorySlotBehaviour.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/rewards/NewStuffUnlocksUI.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(HeroManagerBody, heroData, unselectedGO, selectedGO, hygienicSlotBehaviour, foodSlotBehaviour,
       meleeSlotBehaviour, rangedSlotBehaviour, shieldSlotBehaviour, relicSlotBehaviour, synergySlotBehaviour)
OPERATIONS(HeroManagerBody, ShowUpgradeItemSynergyInfo)

void HeroManagerBody::OnFrame() {
    const Ref<HeroesLayerBehaviour> screen = HeroesLayerBehaviour::SharedInstance;
    // Without a heroes screen the figure counts as unselected. The forced flag wins over the
    // selection and lasts until the object is next enabled.
    const bool isSelected = !forcedDrawAsUnselected && screen && screen->GetSelected() == heroData;
    SetActive(selectedGO, isSelected);
    SetActive(unselectedGO, !isSelected);
}

// For equipment that changes while the figure is in view; the slots otherwise redraw when they are
// enabled. All six slots and the badge must be set, as none is tested for null.
void HeroManagerBody::ReDrawSlots() {
    for (const auto& slot : {hygienicSlotBehaviour, foodSlotBehaviour, meleeSlotBehaviour, rangedSlotBehaviour,
                             shieldSlotBehaviour, relicSlotBehaviour})
        slot->ReDraw();
    synergySlotBehaviour->Refresh();
}

void HeroManagerBody::ShowUpgradeItemSynergyInfo() {
    Events::ClickManager::SharedInstance->ClickUpgradeItemSynergyInfoButton();
}

// The two templates of a hero that name its record themselves.
static const Data::RecordCheck<Data::SurvivorsData> ownTemplates([](const Data::SurvivorsData& roster,
                                                                    const Data::RecordProblems& problems) {
    for (std::size_t i = 0; i < roster.heroes.size(); ++i) {
        const Data::Survivor& survivor = *roster.heroes[i];
        // A template that lacks the component is reported just like one with another hero's data.
        // A body with the wrong heroData would light up when that other hero is selected.
        const auto check = [&](auto shown, const char* field) {
            problems.Unless(shown && shown->heroData == survivor.heroData, problems.At("heroes", i) + field,
                            "has not this hero as its heroData");
        };
        // A survivor without this template is passed over, not reported; the same holds for the
        // window below.
        if (const auto body = survivor.heroManagerBodyPrefab)
            check(body->Get<HeroManagerBody>(), ".heroManagerBodyPrefab");
        if (const auto window = survivor.unlockUILayerPrefab)
            check(window->Get<UnlockEvents::NewStuffUnlocksUI>(), ".unlockUILayerPrefab");
    }
});

}  // namespace GVLEngine::LocationStage::Heroes
