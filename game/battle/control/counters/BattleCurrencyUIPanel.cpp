/*
 * Raises the panel's amount, giving CountUp the old and the new total before the new one is
 * stored.
 */
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Management::GUI {

DERIVED_FIELDS(BattleCurrencyUIPanel, CountUp)

void BattleCurrencyUIPanel::TryIncreaseValue(int value) {
    SetCount(currencyAmount, currencyAmount + value);
    currencyAmount += value;
}

}  // namespace GVLEngine::PlayState::Management::GUI
