/*
 * Shows a won item's picture and level, or the picture alone after HideTexts.
 */
#include "game/battle/control/counters/UpgradeItemRewardIcon.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/UpgradeItem.h"
#include "game/data/items/UpgradeItemMetaListData.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(UpgradeItemRewardIcon, iconPlaceholderRef, levelTxtGO, levelTxt)

void UpgradeItemRewardIcon::Init(Shared<Data::UpgradeItem> upgradeItem) {
    // An item without meta data leaves the picture as it was.
    if (const auto kind = upgradeItem->GetUpgradeItemMetaData()) iconPlaceholderRef->picture = kind->icon;
    // Levels are stored from 0 but shown from 1, so a stored 4 reads "Lvl 5".
    levelTxt->text = fmt::format("Lvl {}", upgradeItem->changeables.lvlCurrent + 1);
}

void UpgradeItemRewardIcon::HideTexts() { SetActive(levelTxtGO, false); }

}  // namespace GVLEngine::PlayState::Management::GUI
