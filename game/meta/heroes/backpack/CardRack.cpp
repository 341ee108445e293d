/*
 * Pairs each card with a placeholder, so that the layout can arrange the placeholders while the
 * cards follow smoothly. A card that is removed is no longer pulled and can be moved freely.
 */
#include "game/meta/heroes/backpack/CardRack.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/meta/heroes/backpack/PowerUpStoreCardBehaviour.h"

namespace GVLEngine::LocationStage::Equips {

void CardRack::Add(Ref<PowerUpStoreCardBehaviour> card, Ref<SceneObject> placeholder) {
    places.push_back({card, placeholder});
}

void CardRack::Remove(Ref<PowerUpStoreCardBehaviour> card) {
    const auto found = std::ranges::find(places, card, &Place::card);
    if (found == places.end()) return;
    Destroy(found->placeholder);
    places.erase(found);
}

void CardRack::SortByPrice() {
    // Cards of equal cost keep their order. The sibling index then passes the order on to the
    // layout: costs of 30, 10 and 20 get the places 2, 0 and 1.
    std::ranges::stable_sort(places, {},
                             [](const Place& place) { return place.card->powerUpInventoryItem->powerUpData->cost; });
    int index = 0;
    for (const Place& place : places) place.placeholder->SetSiblingIndex(index++);
}

void CardRack::Glide() const {
    // With a frame of 1/60 second, a card covers a third of the remaining way.
    for (const auto& [card, placeholder] : places)
        card->object->SetPosition(Lerp(card->object->Position(), placeholder->Position(), Time::Frame() * 20));
}

}  // namespace GVLEngine::LocationStage::Equips
