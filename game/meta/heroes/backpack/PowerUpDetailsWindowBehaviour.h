#pragma once
#include "game/meta/map/ClosingWindow.h"

namespace GVLEngine::Data {
struct PowerUpInventoryItem;
}

namespace GVLEngine::LocationStage::Equips {

// Tells what a power-up does, and sells one more. It covers the screen, so the layer's own buttons need no lock.
class PowerUpDetailsWindowBehaviour : public ClosingWindow {
public:
    Ref<Image> thumbPic, presentationPic;
    Ref<Text> powerUpNameText, descriptionText, powerUpVolumenText, costText;
    Ref<SceneObject> volumenTransform, paffPrefab;

    Shared<Data::PowerUpInventoryItem> inventoryItem;

    void OnFrame() override;

    void Init(Shared<Data::PowerUpInventoryItem> item);
    void Buy();
    void Close() override;
    void Shake() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Equips
