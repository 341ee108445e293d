/*
 * Click has the enclosing rewards view close its labels before it shows its own, since the reverse
 * order could close the new label as well.
 */
#include "game/meta/rewards/GameItemInfoButton.h"

#include "engine/data/Fields.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"

namespace GVLEngine::LocationStage {

FIELDS(GameItemInfoButton, infoLabelGO)
OPERATIONS(GameItemInfoButton, Click)

void GameItemInfoButton::Click() {
    GetInParents<StarRewardsGUIBehaviour>()->CloseRewardInfoLabels();
    SetActive(infoLabelGO, true);
}

void GameItemInfoButton::TryCloseLabel() { SetActive(infoLabelGO, false); }

}  // namespace GVLEngine::LocationStage
