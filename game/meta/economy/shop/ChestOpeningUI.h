#pragma once
#include "game/Common.h"
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Shop {

// The chest screen; so far only what the map asks of it.
class ChestOpeningUI : public Component {
public:
    void ShowChest(Shared<Data::LootContent> lootContent) {}
    void ClaimAndRedraw(Shared<Data::LootContent> lootContent) {}
    Routine LerpOutBgAlpha() { co_return; }
    Routine LerpInBgAlpha() { co_return; }
    DESCRIBED
};

}  // namespace GVLEngine::Shop
