/*
 * Rolls a shown number from one value to another. SetCount stores both ends, DoValueAnimation
 * brings the current value closer frame by frame and shows it through FakeRefresh, and the derived
 * class's Refresh has the last word.
 */
#include "game/startup/ui/CountUp.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine {

FIELDS(CountUp, valueText, currencyIconTr)

void CountUp::FakeRefresh(int fakeValue) {
    if (valueText) valueText->text = std::to_string(fakeValue);
}

Vector3 CountUp::GetCurrencyIconPosition() const {
    return currencyIconTr ? currencyIconTr->Position() : object->Position();
}

void CountUp::SetCount(int from, int to) {
    tempFromValue = tempCurrentValue = static_cast<float>(from);
    tempToValue = static_cast<float>(to);
}

Routine CountUp::DoValueAnimation() {
    PlayUISound("CountCurrency");
    co_await NextFrame();
    Log::Message("Szám pörgetés");
    if (tempFromValue != tempToValue) {
        const float direction = tempFromValue < tempToValue ? 1 : -1;
        Log::Message(direction > 0 ? "Növelés" : "Csökkentés");
        // The direction makes the way that is left positive in both cases: from 10 down to 4 it is
        // (4 - 10) * -1 = 6. The approach stops within 0.1, and Refresh covers the rest.
        for (float elapsed = 0; (tempToValue - tempCurrentValue) * direction > 0.1f; elapsed += Time::fixedStep) {
            tempCurrentValue = engine::Lerp(tempCurrentValue, tempToValue, elapsed / secondsToFullStep);
            FakeRefresh(static_cast<int>(std::ceil(tempCurrentValue)));
            co_await NextFrame();
        }
    }
    Refresh();
    co_await NextFrame();
}

}  // namespace GVLEngine
