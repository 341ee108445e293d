#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct PowerUpData;
struct PowerUpInventoryItem;
}  // namespace GVLEngine::Data
namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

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
    Ref<Image> icon;  // gets the power-up's picture, so that one template serves them all

    Shared<Data::PowerUpInventoryItem> powerUpInventoryItem;  // the player's own entry
    bool onUse = false;
    float elapsedTime = 0;

    void Init(Shared<Data::PowerUpInventoryItem> item);
    void OnFrame() override;

    void PointerDown();
    void PointerClick();

    void Use();
    bool CanRevive(Entity::Hero::HeroAIBehaviour& hero) const;  // with the next use
    void StartPlacementMethod();
    void StopPlacementMethod();
    void DecreaseVolumen();
    void PauseExecution() { isHalted = true; }  // the countdown; the effect stays
    void TryRestartExecution() { isHalted = false; }
    DESCRIBED

private:
    const Data::PowerUpData& PowerUp() const;
    bool IsEmpty() const;
    bool IsNeeded() const;
    void ShowAmount();
    void TakeEffect();
    void WearOff();

    bool isHalted = false;
    int tapFrame = -100;  // of the latest while it could be used
    RefList<Entity::Hero::HeroAIBehaviour> strengthened;  // who joins meanwhile has nothing to give back
};

}  // namespace GVLEngine
