/*
 * Shows broken items hero by hero before a fight. Init must come first: it fills the rows and
 * keeps the mission, without which StartMission does nothing. FixAndFight checks the cash and
 * hands the payment to a video offer, while StartMission notes what the player owns and leaves for
 * the mission.
 */
#include "game/meta/heroes/equipment/BrokenUpgradeItemsWarningLayer.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/MissionLaunch.h"
#include "game/meta/rewards/StarRewardUIPanel.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/platform/VideoOffer.h"

namespace GVLEngine::LocationStage::Heroes {

using namespace Data;

FIELDS(BrokenItemIcon, iconPlaceholderRef, tierTxt)
OPERATIONS(BrokenItemIcon, OnRepair)
FIELDS(BrokenUpgradeItemsWarningLayer, brokenItemIconPrefab, rows, itemsContainerOfHeroes, heroThumbs, offeredCost)
OPERATIONS(BrokenUpgradeItemsWarningLayer, FixAndFight, RepairAll, StartMission)

Ref<BrokenUpgradeItemsWarningLayer> BrokenUpgradeItemsWarningLayer::SharedInstance;

void BrokenItemIcon::Init(Shared<UpgradeItem> item) {
    upgradeItem = item;
    iconPlaceholderRef->picture = item->GetUpgradeItemMetaData()->icon;
    tierTxt->text = "Tier " + std::to_string(item->tier);
}

void BrokenUpgradeItemsWarningLayer::OnWake() { BecomeShared(SharedInstance, this); }

void BrokenUpgradeItemsWarningLayer::Init(Ref<MissionData> mission, const std::vector<ItemList>& itemListOfHeroes) {
    using enum CurrencyType;
    // CASH is not in this list, as FixAndFight takes its price from there.
    for (const CurrencyType kind : {EVENT_TICKET, ALU_KEY, BRASS_KEY, GOLD_KEY, DIESEL})
        Wallet::PanelOf(kind)->object->SetActive(false);
    StarRewardUIPanel::SharedInstance->object->SetActive(false);
    missionData = mission;
    // The lists and the three vectors share an index: the second list fills rows[1], heroThumbs[1]
    // and itemsContainerOfHeroes[1]. With more lists than rows, at() throws.
    for (std::size_t i = 0; i < itemListOfHeroes.size(); ++i) {
        // The first item names the owner for its whole list, so a list must not mix heroes.
        const std::string& owner = itemListOfHeroes[i].at(0)->changeables.ownerHeroName;
        rows.at(i)->SetActive(true);
        heroThumbs.at(i)->picture =
            DataManager::SharedInstance->SurvivorsData()->GetHeroDataByName(owner)->heroUIThumbOffSprite;
        for (const Shared<UpgradeItem>& item : itemListOfHeroes[i])
            MakeCopy(brokenItemIconPrefab, itemsContainerOfHeroes.at(i))->Get<BrokenItemIcon>()->Init(item);
    }
}

void BrokenUpgradeItemsWarningLayer::FixAndFight(const std::string& placementID) {
    const auto cash = Wallet::PanelOf(CurrencyType::CASH);
    if (!cash->CheckIfHave(offeredCost)) return cash->HaveNotEnoughCurrency();
    // The price is read when pay runs, not here. The lambda holds this layer by a plain pointer,
    // so the layer has to live until then.
    Utils::VideoOffer{.placementID = placementID,
                      .waiter = Events::LocationUIManager::SharedInstance->externalWaiterUIGO,
                      .screen = this,
                      .pay = [this] { Wallet::Spend(CurrencyType::CASH, offeredCost); }}
        .Take();
}

void BrokenUpgradeItemsWarningLayer::StartMission() {
    if (!missionData) return;
    NoteWallet();
    // A reference, so that the counts land in the shared result. They are taken before leaving, so
    // a later total can be set against them: 3 rare boxes now and 5 afterwards make 2 gained.
    MissionResultData& result = *DataManager::SharedInstance->MissionResultData();
    const PlayerData& player = *DataManager::SharedInstance->PlayerData();
    result.commonBoxBeforeMission = player.GetCommonBoxCount();
    result.uncommonBoxBeforeMission = player.GetUncommonBoxCount();
    result.rareBoxBeforeMission = player.GetRareBoxCount();
    result.epicBoxBeforeMission = player.GetEpicBoxCount();
    result.legendaryBoxBeforeMission = player.GetLegendaryBoxCount();
    Log::Message("StartMission()");
    LeaveForComicOrBattle(missionData);
}

}  // namespace GVLEngine::LocationStage::Heroes
