#pragma once
#include "game/Common.h"

namespace GVLEngine {

// What the counters of currencies share: a number that rolls up or down to its new value, beside an icon.
class CountUp : public Component {
public:
    Ref<Text> valueText;
    Ref<SceneObject> currencyIconTr;  // icons fly to it

    float tempFromValue = 0, tempToValue = 0, tempCurrentValue = 0;

    virtual void Refresh() = 0;  // shows the true amount
    virtual void FakeRefresh(int fakeValue);
    Vector3 GetCurrencyIconPosition() const;

    void SetCount(int from, int to);  // also while it rolls
    Routine DoValueAnimation();       // by frames, so also in a pause
    DESCRIBED

protected:
    // Each frame takes a growing share of what is left: all of it after this many seconds, at 50 frames each.
    explicit CountUp(float secondsToFullStep) : secondsToFullStep(secondsToFullStep) {}

private:
    float secondsToFullStep;
};

}  // namespace GVLEngine
