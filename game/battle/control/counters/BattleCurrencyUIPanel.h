#pragma once
#include "game/startup/ui/CountUp.h"

namespace GVLEngine::PlayState::Management::GUI {

// Counts one resource of a battle, or one reward of its end screen. It has nothing to do with the player's wallet.
class BattleCurrencyUIPanel : public CountUp {
public:
    int currencyAmount = 0;

    BattleCurrencyUIPanel() : CountUp(10) {}

    void OnEnable() override { Refresh(); }

    void TryIncreaseValue(int value);  // `DoValueAnimation` then shows it
    void Refresh() override { FakeRefresh(currencyAmount); }
    int GetCurrencyAmount() const { return currencyAmount; }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
