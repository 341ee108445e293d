/*
 * Lists the player's junk as cards and sells one piece per tap. JunkManager makes the cards on the
 * first frame, and each card keeps a pointer to its item, so a sale changes the shared record
 * directly. The money is booked at once, while the flying icons and the counting label merely
 * follow. JunkMarketStageManager notes the visit in the learning data.
 */
#include "game/legacy/stages/JunkManager.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/ServiceLinks.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/data/JunkListData.h"
#include "game/legacy/ui/IconFlight.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

FIELDS(JunkItemBehaviour, pic, priceText, volumenText, paffPrefab)
OPERATIONS(JunkItemBehaviour, Click)
FIELDS(JunkManager, junkListData, junkCardPrefab, junkTransform)
DERIVED_FIELDS(JunkMarketStageManager, OldStage, globalLearningData)
EVENTS(JunkMarketStageManager, Flash)

void JunkItemBehaviour::Init(Shared<JunkItemData> junk) {
    junkItemData = junk;
    pic->picture = junk->junkData->pic;
    priceText->text = "+" + std::to_string(junk->junkData->sellPrice);
    volumenText->text = "x" + std::to_string(junk->volumen);
}

void JunkItemBehaviour::Click() {
    // Cards of sold-out kinds stay on the shelf, so a tap on one must end here before the count
    // drops below 0 or money is paid.
    if (junkItemData->volumen <= 0) return;
    // The count is lowered before it is read, so the label shows what is left: from 3 pieces it
    // goes to "x2".
    volumenText->text = "x" + std::to_string(--junkItemData->volumen);
    MakeCopy(paffPrefab, volumenText->object);
    GetMoney();
    Data::CountAchievement("The day after payday");
    Data::CountAchievement("Money money money");
    PlayUISound("Click1");
    Shake();
}

// The counter is written by the latest sale alone, or an older count that takes longer would leave its own goal there.
void JunkItemBehaviour::GetMoney() {
    ResourcePanel& panel = *ResourcePanelManager::SharedInstance->moneyPanelBehaviour;
    IconFlight{panel.flyingResourceIconPrefab,
               panel.flyingIconsTransform,
               panel.resourceIconPos,
               "GetCoin",
               100,
               2,
               20,
               10,
               0.1f}
        .Start(*this, 6, object->Position());
    int& money = ScenePlayer().saveables.moneyNum;
    // std::exchange returns the amount before the sale: with 50 in hand and a price of 20 the
    // record becomes 70, and the label counts from 50 to 70.
    const int before = std::exchange(money, money + junkItemData->junkData->sellPrice);
    PlayUISound("CountCurrency");
    panel.StopAllRoutines();
    // The count runs on the panel that all cards share, not on this card, so a sale from another
    // card can stop it too.
    panel.StartRoutine(CountLabel(panel.valueText, before, money, 100));
}

void JunkManager::OnFirstFrame() {
    for (const Shared<JunkItemData>& junk : junkListData->junks)
        MakeCopy(junkCardPrefab, junkTransform)->Get<JunkItemBehaviour>()->Init(junk);
}

void JunkMarketStageManager::OnFirstFrame() {
    OldStage::OnFirstFrame();
    PlayUISound("Start");
    globalLearningData->junkMarketHaveVisited = true;
}

}  // namespace GVLEngine::Deprecated
