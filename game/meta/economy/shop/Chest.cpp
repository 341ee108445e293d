/*
 * Switches a box model between its closed and opened look, and forwards its animation event to the
 * chest screen, which then offers opening.
 */
#include "game/meta/economy/shop/Chest.h"

#include "engine/data/Fields.h"
#include "game/meta/economy/shop/ChestOpeningUI.h"

namespace GVLEngine::Shop {

FIELDS(Chest, lootBoxClass, uiRef, closedGO, openedGO)
EVENTS(Chest, ShowOpenBtn)

void Chest::Show(bool isOpened) {
    object->SetActive(true);
    SetActive(closedGO, !isOpened);
    SetActive(openedGO, isOpened);
}

void Chest::ShowOpenBtn() { uiRef->ShowOpenBtn(); }

}  // namespace GVLEngine::Shop
