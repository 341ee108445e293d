/*
 * Lists the free shields for one slot, with equal shields gathered into a single item that carries
 * a count. ClearMenu has to run before a menu is filled for another slot, because an existing item
 * keeps the slot it was made for and mounts its shield there when tapped.
 */
#include "game/meta/heroes/garage/ShieldSubmenu.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/meta/heroes/garage/BusShieldSlot.h"

namespace GVLEngine::LocationStage::Garage {

FIELDS(ShieldSubMenuItem, durabilityValueText, quantityText, iconTr)
OPERATIONS(ShieldSubMenuItem, AttachShield)
FIELDS(ShieldSubmenu, listTr, busShieldItemRef, emptyNoteGO)

void ShieldSubMenuItem::SetData(Ref<BusShieldSlot> target, Ref<Data::BusShieldData> shield) {
    slot = target;
    data = shield;
    durabilityValueText->text = DurabilityText(*shield);
    MakeCopy(shield->shieldGarageSubmenuGO, iconTr);
    // The quantity starts at 0, so this first call shows "1".
    IncreaseQuantity();
}

void ShieldSubMenuItem::IncreaseQuantity() { quantityText->text = std::to_string(++quantity); }

void ShieldSubMenuItem::AttachShield() { slot->Mount(data); }

void ShieldSubmenu::ClearMenu() {
    for (const Ref<ShieldSubMenuItem> item : std::exchange(menuItemList, {})) Destroy(Ref<SceneObject>(item->object));
    // The note stands until the first shield is added, so a menu that gets none keeps it.
    SetActive(emptyNoteGO, true);
}

void ShieldSubmenu::TryAddMenuItem(Ref<BusShieldSlot> slot, Ref<Data::BusShieldData> shield) {
    Log::Message("TryAddMenuItem");
    SetActive(emptyNoteGO, false);
    // Equal shields share one data record, so comparing references is enough: three of a kind make
    // one item that shows "3".
    for (const Ref<ShieldSubMenuItem> item : menuItemList)
        if (item->data == shield) return item->IncreaseQuantity();
    const Ref<ShieldSubMenuItem> item = MakeCopy(busShieldItemRef, listTr)->Get<ShieldSubMenuItem>();
    item->SetData(slot, shield);
    menuItemList.Add(item);
}

}  // namespace GVLEngine::LocationStage::Garage
