#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

enum class RescueMissionType { NONE, GAS, MONEY, BOXES };

// The counter of what the squad can spend: action points in a supply run, else spirit.
class PlayerInventoryManager : public Component {
public:
    static Ref<PlayerInventoryManager> SharedInstance;
    static constexpr int order = -10;  // has its first frame even when the HUD hides it in its own

    Ref<SceneObject> spiritUIRef, actionPointUIRef;
    Ref<Text> staminaAmountTxt, actionPointAmountTxt;  // the first shows the spirit
    Ref<Text> gasboxAmountTxt, cashboxAmountTxt;       // written by the objects that fill them
    RescueMissionType rescueMissionType{};

    int spiritAmount = 300;
    int actionPointAmount = 10;
    Ref<AnimationMachine> animator;

    void OnWake() override;
    void OnFirstFrame() override;

    void Refresh();
    void IncreaseSpiritAmount(int value);
    bool TryDecreaseSpiritAmount(int value);
    bool HaveEnoughSpirit(int value) const { return spiritAmount >= value; }
    void IncreaseAPAmount(int value);
    int GetAvailableActionPoints() const;
    void Hide();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
