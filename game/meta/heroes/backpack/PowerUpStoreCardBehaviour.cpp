/*
 * Handles taps and drags on a power-up card. A tap opens the details, while a drag takes the card
 * out of shelf and backpack until the drop puts it into a free slot or back on the shelf. The
 * isDrag flag ties the three pointer events together. Tap and successful drop also mark their
 * tutorial steps as learned.
 */
#include "game/meta/heroes/backpack/PowerUpStoreCardBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/input/PointerEvent.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/heroes/backpack/BackpackManager.h"
#include "game/meta/heroes/backpack/PowerUpStoreManager.h"
#include "game/meta/map/ClickManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Equips {

FIELDS(PowerUpStoreCardBehaviour, picture, nameText, volumenText, priceText, tutorialPos)

using enum Data::GLOBAL_LEARNING_STATE;

static Data::GlobalLearningData& Learning() { return *DataManager::SharedInstance->GlobalLearningData(); }

void PowerUpStoreCardBehaviour::OnFrame() {
    volumenText->text = "x" + std::to_string(powerUpInventoryItem->saveables.volumen);
    if (Learning().HasLearned(LOCATIONS_WAIT_FOR_TAP_TO_BUY_EQUIP)) SetActive(tutorialPos, false);
}

void PowerUpStoreCardBehaviour::OnClick(engine::PointerEvent&) {
    // A click that arrives during a drag must not open the details. This works only as long as
    // OnDrop has not cleared the flag yet.
    if (isDrag) return;
    PowerUpStoreManager::SharedInstance->ShowDetails(powerUpInventoryItem);
    Learning().LearnOnce(LOCATIONS_WAIT_FOR_TAP_TO_BUY_EQUIP);
}

void PowerUpStoreCardBehaviour::OnDrag(engine::PointerEvent& event) {
    isDrag = true;
    // The card does not know which of the two holds it, so it leaves both. If it stayed in a rack,
    // Glide would pull it away from the pointer.
    PowerUpStoreManager::SharedInstance->RemovePowerUp(this);
    BackpackManager::SharedInstance->RemovePowerUp(this);
    // Only x and y follow the pointer; the depth stays as it was.
    object->SetPosition({event.worldPosition, object->Position().z});
    object->SetSiblingIndex(object->Parent()->ChildCount());
}

void PowerUpStoreCardBehaviour::OnDrop(engine::PointerEvent&) {
    // Reads and clears the flag in one step, so a drop without a drag before it changes nothing.
    if (!std::exchange(isDrag, false)) return;
    const Ref<SceneObject> slot = Events::ClickManager::SharedInstance->RaycastSlotElements();
    // A drop beside the slots is refused here too, as it has no slot id. So is the card's own
    // former slot, because its stored number still occupies it; the card then goes back to the
    // shelf.
    if (!BackpackManager::SharedInstance->IsFree(slot)) {
        PowerUpStoreManager::SharedInstance->AddPowerUp(this);
        return PlayUISound("ReleaseItem");
    }
    BackpackManager::SharedInstance->AddPowerUp(slot, this);
    PlayUISound("PutBag");
    Learning().LearnOnce(LOCATIONS_WAIT_FOR_DRAG_EQUIP);
}

void PowerUpStoreCardBehaviour::Init(Shared<Data::PowerUpInventoryItem> item) {
    powerUpInventoryItem = item;
    const Data::PowerUpData& powerUp = *item->powerUpData;
    object->SetName(powerUp.name);
    picture->picture = powerUp.pic;
    nameText->text = powerUp.name;
    priceText->text = std::to_string(powerUp.cost);
    // Shows the count and the tutorial hint at once. The item has to be set before this, since
    // OnFrame reads it unchecked.
    OnFrame();
}

}  // namespace GVLEngine::LocationStage::Equips
