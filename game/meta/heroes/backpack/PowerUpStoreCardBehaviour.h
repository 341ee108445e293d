#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct PowerUpInventoryItem;
}

namespace GVLEngine::LocationStage::Equips {

// A power-up as a card. It is dragged between shelf and backpack, and a tap opens its details.
class PowerUpStoreCardBehaviour : public Component {
public:
    Ref<Image> picture;
    Ref<Text> nameText, volumenText, priceText;
    Ref<SceneObject> tutorialPos;  // says that it can be tapped, until one has been

    Shared<Data::PowerUpInventoryItem> powerUpInventoryItem;
    bool isDrag = false;

    void OnFrame() override;
    void OnClick(engine::PointerEvent&) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnDrop(engine::PointerEvent&) override;

    void Init(Shared<Data::PowerUpInventoryItem> item);
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Equips
