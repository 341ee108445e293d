#pragma once
#include "game/Common.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Shop {

// Where the player puts one of the dealer's ingredients. Nothing is spent by that.
class CraftingSlot : public Component {
public:
    static constexpr int aluKeysNeeded = 1, dieselNeeded = 2;

    Ref<SceneObject> addIconGO, itemGO;
    Data::CurrencyType currencyType{};

    bool isItemPlaced = false;

    void OnEnable() override { Refresh(); }

    void OnTap();
    void Refresh();
    static bool HasIngredient(Data::CurrencyType kind);  // true for a currency that is none
    DESCRIBED
};

}  // namespace GVLEngine::Shop
