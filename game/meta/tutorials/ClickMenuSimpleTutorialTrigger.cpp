/*
 * Switches the hint label of a menu button and completes the step once its requirements hold. The
 * label starts hidden, CheckCompletion may show it, and Complete hides it before MapStep finishes.
 */
#include "game/meta/tutorials/ClickMenuSimpleTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/meta/map/UnlockableFeatureBtnBehaviour.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(ClickMenuSimpleTutorialTrigger, MapStep, unlockableFeatureBtnBehaviour)

void ClickMenuSimpleTutorialTrigger::CheckCompletion() {
    if (CheckRequirements()) return Complete();
    const std::string& button = unlockableFeatureBtnBehaviour->object->Name();
    const bool ownsAnItem = !DataManager::SharedInstance->UpgradeItemsData()->saveable.upgradeItems.empty();
    // The button is recognised by its object's name, so renaming that object loses the label.
    // UpgradeItemsBtn also waits for a first owned item.
    if (button == "EquipmentBtn" || (button == "UpgradeItemsBtn" && ownsAnItem)) ShowLabel(true);
}

void ClickMenuSimpleTutorialTrigger::Complete() {
    ShowLabel(false);
    MapStep::Complete();
}

void ClickMenuSimpleTutorialTrigger::ShowLabel(bool shown) {
    SetActive(unlockableFeatureBtnBehaviour->tutorialLabelGO, shown);
}

}  // namespace GVLEngine::LocationStage::Tutorials
