#pragma once
#include "game/data/player/PlayerData.h"
#include "game/startup/ui/CountUp.h"

namespace GVLEngine::LocationStage::CurrencyPanels {

// One counter of the wallet, which spends and earns its currency. That of the aluminium keys refills them.
class CurrencyUIPanel : public CountUp {
public:
    Data::CurrencyType currencyType{};
    Ref<SceneObject> ruleLabelGO;       // tickets: too few, while no event runs
    Ref<SceneObject> notEnoughLabelGO;  // too little, in another scene than the map
    Ref<SceneObject> timerGO, maxGO;    // aluminium keys
    Ref<Text> timerTxt;

    CurrencyUIPanel() : CountUp(50) {}

    void OnEnable() override { Refresh(); }
    void OnFrame() override;

    bool CheckIfHave(int value) const;
    // Saves the player for aluminium and gold keys only.
    bool TryDecreaseValue(int value);
    // Saves nothing, and leaves the number as it is until `DoValueAnimation`.
    void TryIncreaseValue(int value);
    void HaveNotEnoughCurrency();
    // False, and the player is told so, when not all of it would be added.
    bool CheckIfRoom(int value) const;

    void Refresh() override;
    void FakeRefresh(int fakeValue) override;
    void SetFakeFromTo(int tempFrom, int tempTo) { SetCount(tempFrom, tempTo); }
    DESCRIBED

private:
    bool IsAtMaximum() const;
    void RefillKeys();
    void ShowMaximum();
};

}  // namespace GVLEngine::LocationStage::CurrencyPanels
