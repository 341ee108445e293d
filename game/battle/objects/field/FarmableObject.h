#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine::EventGamePlay {

enum class BattleCurrencyType { CASHBOX, CASH, GASBOX, GAS };

// Gives a box of cash or diesel for each round of work, without end.
class FarmableObject : public WorkedObject {
public:
    BattleCurrencyType currencyType{};  // only the two kinds of box are shown
    Ref<UsageTimerUIController> UIController;
    float timeNeedToOpen = 0;

    float openTimeElapsed = 0;
    int collectedGoods = 0;

    void OnFrame() override;
    DESCRIBED

protected:
    Work GetWork() override;
    void Complete() override;

private:
    Ref<Text> CounterText() const;
};

}  // namespace GVLEngine::EventGamePlay
