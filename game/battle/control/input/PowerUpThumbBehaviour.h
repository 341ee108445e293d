#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct PowerUpData;
struct PowerUpInventoryItem;
}  // namespace GVLEngine::Data

namespace GVLEngine {

// The button of a power-up that the squad carries: a tap uses it on the spot, or starts placing it. One that lasts is
// paid for when its effect ends.
class PowerUpThumbBehaviour : public Component {
public:
    Ref<SceneObject> timeBar;  // shown while the effect lasts
    Ref<Image> staminaBar, staminaBarShine;
    float startAngle = 120;     // of the rings, for the whole duration
    Ref<SceneObject> closeBtn;  // shown while it is being placed
    Ref<Text> volumenText;

    Shared<Data::PowerUpInventoryItem> powerUpInventoryItem;  // the player's own entry
    bool onUse = false;
    float elapsedTime = 0;

    void Init(Shared<Data::PowerUpInventoryItem> item);
    void PointerDown();
    void PointerUp();
    void PointerClick();

    void Use();
    void StartPlacementMethod();
    void StopPlacementMethod();
    void DecreaseVolumen();
    void PauseExecution();  // of the countdown; the effect stays
    void TryRestartExecution();
    DESCRIBED

private:
    const Data::PowerUpData& PowerUp() const;
    bool IsEmpty() const;
    void ShowAmount();
    Routine CountDown();
};

}  // namespace GVLEngine
