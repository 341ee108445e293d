/*
 * Checks that a price and what it buys reach the store in one transaction, so that a stop between
 * two commits can never keep one without the other. A journal takes the place of the document
 * store, notes the paths of each commit and passes everything on to a real local store. Each gain
 * is an action with two pieces of path, and the first commit that touches either must touch both.
 * The gains run one after another in a single session and partly use screens that earlier ones
 * have opened.
 */
#include "engine/core/App.h"
#include "game/battle/scripting/outcome/Payout.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/economy/shop/ChestOpeningUI.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/heroes/equipment/UpgradeItemRerollPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/UnlockedHeroDetailWindow.h"
#include "game/meta/pages/AchievementCard.h"
#include "game/meta/rewards/StarRewardIntervalBehaviour.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::LocationStage;
using namespace GVLEngine::LocationStage::Heroes;

namespace {

// Notes which documents each transaction changes. A power cut leaves the store as it was after one of them.
class Journal : public services::DocumentStore {
public:
    // One entry for each commit, in order, with the changed paths separated by line breaks.
    std::vector<std::string> transactions;

    Task<services::Document> Get(services::DocumentPath path) override { return file.Get(std::move(path)); }
    Task<std::vector<services::Document>> Find(services::Query query) override { return file.Find(std::move(query)); }
    Task<> Commit(std::vector<services::DocumentChange> changes) override {
        // The paths are noted first, because the changes are moved into the real store afterwards
        // and could no longer be read here.
        std::string& names = transactions.emplace_back();
        for (const services::DocumentChange& change : changes) names += change.path.Text() + "\n";
        return file.Commit(std::move(changes));
    }

    services::LocalDocumentStore file{App::UserFolder() + "/documents.db"};
};

// A gain passes when both pieces of path occur in the same entry of the journal. They are compared
// letter by letter with the paths, so they must be written as the store has them.
struct Gain {
    const char *name, *price, *goods;  // the last two are parts of the documents' names
    std::function<void()> action;
};

class Gains : public Map {
protected:
    // The saves of one moment of play, whatever else is being saved then.
    void ExpectStoredAsOne(Journal& journal, const Gain& gain) {
        // Waits for older saves before the list is emptied, otherwise one of their commits could
        // be taken for part of the gain.
        PlayUntil([] { return !Save().HasOpenSaves(); }, "all is stored");
        journal.transactions.clear();
        // Starts another save just before the action, so the gain is tried while something else is
        // on its way to the store.
        Save().SaveTeamDataToFirestore();
        gain.action();
        Play(1);
        for (const std::string& transaction : journal.transactions) {
            const auto has = [&](const char* name) { return transaction.find(name) != std::string::npos; };
            const bool isPaid = has(gain.price), isGiven = has(gain.goods);
            // Commits with neither piece are passed over. The first with one or both decides: a
            // purse without its item fails here, and so does an item without its purse.
            EXPECT_EQ(isPaid, isGiven) << gain.name << ":\n" << transaction;
            if (isPaid || isGiven) return;
        }
        // Reached only if no commit within the second of play held either piece.
        ADD_FAILURE() << gain.name << " is not stored";
    }
    static Shared<UpgradeItem> HaveItem() {
        return Save().upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::COMMON, true);
    }
    static UpgradeItemsLayerBehaviour& Equipment() { return *UpgradeItemsLayerBehaviour::SharedInstance; }
};

TEST_F(Gains, APriceAndWhatWasPaidForItAreStoredTogether) {
    auto store = std::make_unique<Journal>();
    // The object stays where it is when its owner is moved into the store, so this reference
    // remains valid.
    Journal& journal = *store;
    services::DocumentStore::Use(std::move(store));
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
    HaveLearnedEverything();
    Arrive();
    PlayerSaveableMetaData& purse = Save().playerData->saveables;
    // Enough of each currency for all purchases of the list, since the gains share one purse.
    purse.moneyNum = purse.dieselNum = purse.rerollPointNum = 1000;
    purse.aluKeyNum = 10;

    const Shared<LootContent> box = Shop::LootBoxGenerator::GeneratePercentageTypeBox(LOOTBOX_CLASS::COMMON_BOX);
    const Shared<UpgradeItem> sold = HaveItem(), rerolled = HaveItem(), raised = HaveItem();
    // Spare items besides the three named ones, so that the upgrade slots can be filled
    // automatically.
    for (int i = 0; i < 3; ++i) HaveItem();
    const Shared<Achievement> trophy = Save().achievementsData->achievements.front();
    // A trophy can be claimed once its pieces are complete.
    trophy->saveables.pieces = trophy->maxPieces;
    HaveStars(15);

    const auto& star = *Save().starRewardData->starRewards[1];
    // Stops the test at once if the second reward is another one, because the gain below looks for
    // it by this name.
    ASSERT_EQ(star.supportItemName, "Turret");
    Save().starRewardData->starRewards[0]->saveables.isCollected = true;

    // The order matters. The star reward layer opened for the support item is used again for the
    // hero, and the equipment layer opened for the sale serves the reroll and the new level.
    const Gain gains[] = {
        {"a found bus shield", "/MissionDatas/", "/BusShieldStoreData", [] {
             const Ref<MissionData> mission = Record("campaign/CrazyWorld");
             // Puts the mission into the state right after a shield was found, without playing it.
             mission->busShieldHasJustFarmed = true;
             PlayState::Management::KeepFoundShield(mission);
         }},
        {"a support item's new slot", "/PlayerData", "/SupportItems", [this] {
             Shell().ShowStarRewardLayer();
             Frames(2);
             for (const auto rung : Shell().starRewardLayerGO->GetAllInChildren<StarRewardIntervalBehaviour>(true))
                 if (rung->starReward->supportItemName == "Turret") rung->TryCollectReward();
         }},
        {"a new hero and what joining the squad brings", "/StarRwards/", "/Achievements/", [] {
             // Tries each hero rung of the layer that the gain before left open.
             for (const auto rung : Shell().starRewardLayerGO->GetAllInChildren<StarRewardIntervalBehaviour>(true))
                 if (rung->starReward->type == StarRewardType::HERO) rung->TryCollectReward();
         }},
        {"a trophy", "/Achievements/", "/PlayerData", [&] {
             Shell().ShowAchievementsLayer();
             for (const auto card : Shell().achievementsLayerGO->GetAllInChildren<Achievements::AchievementCard>(true))
                 if (card->achievement == trophy) card->Claim();
         }},
        {"a sold item", "/UpgradeItems/", "/PlayerData", [&] {
             // Opens the layer with this item selected, so the sale concerns it and not one of the
             // others.
             Shell().ShowUpgradeItems({}, sold);
             Equipment().OnSell();
         }},
        {"a reroll", "/PlayerData", "/UpgradeItems/", [&] {
             Equipment().rerollPanel->Init(rerolled);
             Equipment().rerollPanel->FullReroll();
         }},
        {"an item's new level", "/PlayerData", "/UpgradeItems/", [&] {
             // The steps build on each other: choose the item, open its upgrade, fill the slots,
             // then confirm in the panel.
             Equipment().SelectItem(raised);
             Equipment().OnUpgrade();
             Equipment().TryPutItemsIntoUpgradeSlotsAutomatically();
             Equipment().upgradingPanel->OnUpgrade();
         }},
        {"a case", "/PlayerData", "/UpgradeItems/", [&] {
             // The contents were generated before, so only the opening itself is measured.
             Shell().ShowChestOpeningUI(box);
             Shell().chestOpeningUIGO->Get<Shop::ChestOpeningUI>()->OpenChest();
         }},
        {"a bought hero", "/PlayerData", "/Survivors/", [] {
             Shell().ShowHeroesLayer();
             auto& heroes = *HeroesLayerBehaviour::SharedInstance;
             // The window has to be shown for this hero first, because the purchase is made
             // through it.
             heroes.ShowUnlockedHeroDetailWindow(Save().survivorsData->GetHeroDataByName("Robin"));
             heroes.object->GetInChildren<UnlockedHeroDetailWindow>()->ElitePurchase();
         }},
    };
    for (const Gain& gain : gains) ExpectStoredAsOne(journal, gain);
}

}  // namespace
