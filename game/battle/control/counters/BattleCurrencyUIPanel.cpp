#include "game/battle/control/counters/BattleCurrencyUIPanel.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void BattleCurrencyUIPanel::TryIncreaseValue(int) {}
DERIVED_FIELDS(BattleCurrencyUIPanel, CountUp)

}  // namespace GVLEngine::PlayState::Management::GUI
