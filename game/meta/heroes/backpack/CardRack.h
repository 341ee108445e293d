#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Equips {

class PowerUpStoreCardBehaviour;

// The cards of the shelf, or of the backpack. Each glides to an unseen placeholder, which the layout places.
class CardRack {
public:
    void Add(Ref<PowerUpStoreCardBehaviour> card, Ref<SceneObject> placeholder);
    void Remove(Ref<PowerUpStoreCardBehaviour> card);  // with its placeholder; nothing when it is not here
    void SortByPrice();                                // the placeholders
    void Glide() const;
    Ref<PowerUpStoreCardBehaviour> First() const { return places.empty() ? nullptr : places.front().card; }

private:
    struct Place {
        Ref<PowerUpStoreCardBehaviour> card;
        Ref<SceneObject> placeholder;
    };
    std::vector<Place> places;
};

}  // namespace GVLEngine::LocationStage::Equips
