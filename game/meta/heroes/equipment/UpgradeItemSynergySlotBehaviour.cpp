/*
 * Shows a hero's synergy as a badge whose name is typed out letter by letter. Refresh may be
 * called again while a name is being typed; it starts a new pass, and the older one stops by
 * itself.
 */
#include "game/meta/heroes/equipment/UpgradeItemSynergySlotBehaviour.h"

#include "engine/core/Utf8.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/meta/heroes/roster/HeroManagerBody.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(UpgradeItemSynergySlotBehaviour, heroManagerBodyRef, badgeGO, eyecatcherGO, breakIconGO, synergyIcon,
       synergyNameTxt)

static const Data::UpgradeItemsData& Inventory() { return *DataManager::SharedInstance->UpgradeItemsData(); }

void UpgradeItemSynergySlotBehaviour::Refresh() {
    // Raised even when no synergy is found, so that a pass still typing ends instead of writing
    // over the new text.
    ++latestPass;
    breakIconGO->SetActive(false);
    const auto synergy = Inventory().GetSynergyTypeOfHero(heroManagerBodyRef->heroData);
    for (const Ref<SceneObject>& part : {badgeGO, eyecatcherGO}) SetActive(part, synergy != nullptr);
    synergyNameTxt->text = synergy ? "" : "No synergy yet";
    if (!synergy) return;
    synergyIcon->picture = synergy->icon;
    TypeSynergyName(synergy->itemName, latestPass).EndWith(this);
}

// It goes on while the badge is hidden, so that no half of a name is left.
Task<> UpgradeItemSynergySlotBehaviour::TypeSynergyName(std::string name, int pass) {
    // Counts letters rather than bytes, so that a letter of several bytes is not cut. A name of 6
    // letters takes about 0.6 seconds.
    for (int letters = 1; letters <= engine::LetterCount(name); ++letters) {
        synergyNameTxt->text = engine::FirstLetters(name, letters);
        co_await RealSeconds(0.1);
        // Asked after the wait, since Refresh may have run during it.
        if (pass != latestPass) co_return;
    }
    breakIconGO->SetActive(!Inventory().IsSynergyWorks(heroManagerBodyRef->heroData));
}

}  // namespace GVLEngine::LocationStage::Heroes
