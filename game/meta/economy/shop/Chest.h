#pragma once
#include "game/Common.h"
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Shop {

class ChestOpeningUI;

// The model of one class of boxes on the chest screen.
class Chest : public Component {
public:
    Data::LOOTBOX_CLASS lootBoxClass{};
    Ref<ChestOpeningUI> uiRef;
    Ref<SceneObject> closedGO, openedGO;

    void Show(bool isOpened);
    void ShowOpenBtn();  // its animation says when it has landed
    DESCRIBED
};

}  // namespace GVLEngine::Shop
