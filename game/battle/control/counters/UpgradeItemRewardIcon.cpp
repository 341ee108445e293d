#include "game/battle/control/counters/UpgradeItemRewardIcon.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void UpgradeItemRewardIcon::Init(Shared<Data::UpgradeItem>) {}
void UpgradeItemRewardIcon::HideTexts() {}
FIELDS(UpgradeItemRewardIcon)

}  // namespace GVLEngine::PlayState::Management::GUI
