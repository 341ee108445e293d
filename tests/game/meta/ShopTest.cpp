/*
 * Drives the map's shop through its own buttons and checks what comes of it in the purse, on the
 * cards and in the stored save. A test puts the game into a known state, opens the shop, buys by
 * the path of a card and often restarts to see what was kept. Purse, items and offers are read
 * from the one save that the running game works on, so a test may change them between two taps.
 * Time counts throughout: the list scrolls, the shop refuses early taps and the chest is animated,
 * so the lengths of the pauses are part of what is tested.
 */
#include "engine/input/Pointer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/daily/ShopData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/ChestOpeningUI.h"
#include "game/meta/economy/shop/ChestRewardIcon.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/economy/shop/ShopManager.h"
#include "game/meta/economy/shop/ShopPurchaseManager.h"
#include "game/meta/wallet/Wallet.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <map>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Shop;
using enum GLOBAL_LEARNING_STATE;
using enum LOOTBOX_CLASS;

namespace {

// Holds the steps that the shop tests share. The static helpers look their objects up anew at each
// call, so they still work after a restart has replaced the scene and the save.
class Shopping : public Map {
protected:
    // Ten minutes before midnight: a test can play and restart within one day, or jump 595 seconds
    // ahead to 23:59:55 and watch the day change.
    const DateTime evening = DateTime::Of(2026, 5, 10, 23, 50);  // a Sunday: no event, no double rewards

    // Brings the player to the map with an empty purse. The phases in notLearned are taken back
    // after everything has been learned, or they would be learned again. Balances are cleared
    // after the arrival and then stored, so that a later restart starts from them. Gold and brass
    // keys are not cleared here.
    void Start(const std::vector<GLOBAL_LEARNING_STATE>& notLearned = {}) {
        Time::SetUtcNow(evening);
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
        HaveLearnedEverything();
        Arrive();
        for (const auto state : notLearned) Save().globalLearningData->GetPhase(state)->hasLearned = false;
        Purse().moneyNum = Purse().dieselNum = Purse().aluKeyNum = 0;
        for (const auto& entry : Save().powerUpInventoryData->inventory) entry->saveables.volumen = 0;
        StoreEverything();
    }
    // The pause outlasts both the half second in which the shop takes no taps and the run of the
    // list to its place.
    void OpenShop() {
        Tap("ShopBtn");
        Play(2.2f);
    }
    // Restarts from what has been stored. The clock is put back to the same evening, so today's
    // offers are still today's and a claimed one must still count as claimed.
    void ComeBackAfterARestart() {
        Play(1);
        Restart();
        Time::SetUtcNow(evening);
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
    static PlayerSaveableMetaData& Purse() { return Save().playerData->saveables; }
    static ItemList& Items() { return Save().upgradeItemsData->saveable.upgradeItems; }
    static bool HasLearned(GLOBAL_LEARNING_STATE state) { return Save().globalLearningData->HasLearned(state); }
    static Ref<SceneObject> Card(const std::string& path) { return Find("Screen/Shop/List/Content/" + path); }
    static std::string TextOf(const std::string& path) { return Card(path)->Get<Text>()->text; }
    static ScrollView& List() { return *Find<ScrollView>("Screen/Shop/List"); }
    static ChestOpeningUI& Chests() { return *Shell().chestOpeningUIGO->Get<ChestOpeningUI>(); }
    static bool IsInReach(const std::string& path) { return ReachFor(Card(path)).hindrance.empty(); }

    // Scrolls down from the top in tenths until the card can be tapped; a card already in reach
    // leaves the list alone. Ten subtractions of 0.1f need not end exactly on 0, so the loop runs
    // on to just above -0.1 and the position is clamped to 0. The tap goes by name within the
    // card's parent, since many buttons are called Buy.
    void Buy(const std::string& path) {
        for (float place = 1; place > -0.1f && !IsInReach(path); place -= 0.1f)
            List().SetNormalisedPosition({0, std::max(place, 0.0f)});
        Tap(Card(path)->Name(), Card(path)->Parent());
    }
    // Presses a bare point of the screen without asking what lies there. That is what the tests
    // about early and doubled taps need, where a tap by name would look for its target first.
    void TapAt(Vector2 point) {
        Pointer::Press(point);
        Pointer::Release(point);
        Frames();
    }
    void Look(const std::string& picture, Ref<SceneObject> screen = Shell().shopLayerGO) {
        Picture(picture);
        ExpectScreenFits(screen);
    }
    // Today's offers, by the names of their packages.
    static void Offer(const std::vector<std::string>& names) {
        // The first name goes to the free card, the next ones to First, Second and Third. The
        // whole record is reset beforehand, so neither an earlier claim nor an earlier item stays
        // behind. A name that no package bears leaves the offer without a valid package, which the
        // price test uses on purpose.
        ShopData& shop = *Save().shopData;
        for (int slot = 0; const std::string& name : names) {
            DailyOfferSaveableMetaData& offer = shop.GetDailyOffersOfToday()[slot++]->saveables = {};
            for (const auto& package : shop.dailyOfferPackages)
                if (package->name == name) offer.dailyOfferID = package->ID;
        }
    }
    // The button appears when the box has come down, so a tap straight after opening the screen
    // would find nothing.
    void OpenTheChest() {
        PlayUntil([] { return Chests().openBtnGO->IsActive(); }, "the box has landed", 2);
        Tap("ChestOpening/Open");
    }
    void WaitForTheDraw() { PlayUntil([] { return Chests().claimBtnGO->IsActive(); }, "all is drawn", 2); }
};

TEST(WeightedPick, AShareOnABorderBelongsToTheLaterWeight) {
    // The first weights add up to borders at 0.5, 0.8, 0.9, 0.97 and 1. So 0.49 is still index 0,
    // 0.5 is already 1, 0.85 falls between 0.8 and 0.9, and a share of 1 must give the last index
    // rather than run past the end.
    const float weights[] = {0.5f, 0.3f, 0.1f, 0.07f, 0.03f}, lopsided[] = {0, 4, 4};
    for (const auto& [share, index] : {std::pair{0.0f, 0}, {0.49f, 0}, {0.5f, 1}, {0.85f, 2}, {0.96f, 3}, {1.0f, 4}})
        EXPECT_EQ(LootBoxGenerator::Choose(weights, share), index) << share;
    EXPECT_EQ(LootBoxGenerator::Choose(lopsided, 0), 1);
    EXPECT_EQ(LootBoxGenerator::Choose(lopsided, 0.6f), 2);
    // Without weights there is nothing to choose, and the caller gets -1 instead of an index.
    EXPECT_EQ(LootBoxGenerator::Choose({}), -1);
}

TEST_F(Shopping, TheListScrollsToWhatItWasOpenedFor) {
    Start({LOCATIONS_WAIT_FOR_TAP_SHOP, LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES, LOCATIONS_WAIT_FOR_CHECK_THE_DEALER});
    Tap("ShopBtn");
    Play(1);
    // Halfway through its run the list is near the middle, which shows that it glides and does not
    // jump. After 2.2 seconds it must stand at the top, which is 1.
    EXPECT_NEAR(List().NormalisedPosition().y, 0.5f, 0.06f);
    Play(1.2f);
    EXPECT_NEAR(List().NormalisedPosition().y, 1, 0.001f);
    EXPECT_TRUE(HasLearned(LOCATIONS_WAIT_FOR_TAP_SHOP));
    EXPECT_FALSE(Card("Dealer")->IsActive() || Card("Tickets")->IsActive());

    for (const auto& [category, section] :
         {std::pair{ShopCategories::KEYS, "Keys"}, {ShopCategories::BOXES, "Cases"}}) {
        Shell().ShowShop(true, category, false);
        Play(2.2f);
        // A section has been reached when its origin is level with that of the list.
        EXPECT_NEAR(Card(section)->Position().y, List().object->Position().y, 0.01f) << section;
        Look(section);
    }
    CloseLayer();
    // With this phase learned the dealer is there, and he has not been visited yet. The next call
    // asks for cash, but the list must go to the dealer first.
    Save().globalLearningData->LearnOnce(LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES);
    Shell().ShowShop(false, ShopCategories::CASH, false);
    Play(2.2f);
    EXPECT_NEAR(Card("Dealer")->Position().y, List().object->Position().y, 0.01f);
}

TEST_F(Shopping, DailyOffersHaveTheirPrices) {
    Start();
    const auto& first = *Save().powerUpInventoryData->inventory.front()->powerUpData;
    // Half the cost is rounded up: a cost of 15 would give 8, not 7.
    const std::string halfCost = std::to_string((first.cost + 1) / 2);
    // The last two rows are the fallback. A free package in a priced slot, or a name without a
    // package, must turn into the first power-up of the inventory at half its cost.
    const std::pair<std::string, std::string> prices[] = {
        {"Alu Key 1 - Priced", "7"},   {"Alu Key 5 - Priced", "32"},    {"Alu Key 7 - Priced", "45"},
        {"Gold Key 1 - Priced", "16"}, {"Gold Key 10 - Priced", "160"}, {"Diesel 15 - Priced", "30"},
        {"Reroll Point 3 - Priced", "750"}, {"Cash 25 - Free", halfCost}, {"gone", halfCost}};
    for (const auto& [package, price] : prices) {
        Offer({"gone", package});
        // No frame is played before the price is read, so the cards must be filled in while the
        // shop is being shown. Hiding the layer afterwards makes the next round show it afresh.
        Shell().ShowShop(false, ShopCategories::NONE, true);
        EXPECT_EQ(TextOf("Offers/First/Buy/Price"), price) << package;
        Shell().shopLayerGO->SetActive(false);
    }
    Play(0.6f);
    OpenShop();
    // The free slot still holds the unknown package, so the gift is one piece of the same first
    // power-up.
    Buy("Offers/Free/Buy");
    EXPECT_EQ(Save().powerUpInventoryData->inventory.front()->saveables.volumen, 1);
}

TEST_F(Shopping, AnOfferIsTakenOnceADayAndItsItemSurvivesARestart) {
    Start();
    Offer({"Cash 100 - Free", "Gold Key 5 - Priced", "Upgrade Item - RARE - Priced", "Reroll Point 2 - Priced"});
    StoreEverything();
    OpenShop();
    // The item on sale is drawn when the shop opens. It must be stored at once, or a restart would
    // put another one on the card.
    ExpectAllIsStored();
    Look("Offers");
    // Copied by value, because the restart replaces the save that the offer belongs to.
    const UpgradeItem onSale = *Save().shopData->GetDailyOffersOfToday()[2]->saveables.upgradeItem;
    EXPECT_EQ(TextOf("Offers/Second/Buy/Price"), std::to_string(onSale.GetCost() * 5));
    ComeBackAfterARestart();
    Purse().moneyNum = 0;
    OpenShop();
    Buy("Offers/Free/Buy");
    Buy("Offers/First/Buy");
    // The free 100 cash pays for the five gold keys at 16 each: 100 - 80 = 20.
    EXPECT_EQ(Purse().moneyNum, 20);
    EXPECT_EQ(Purse().goldKeyNum, 5);
    Buy("Offers/Third/Buy");
    // The 20 cash left are too little for the reroll points. The refusal opens a window, which is
    // destroyed here so that the next tap gets through to the shop.
    EXPECT_EQ(Purse().rerollPointNum, 0);
    Destroy(Shell().instantiatedTutorialWindow);
    Play(0.6f);
    Purse().moneyNum = onSale.GetCost() * 5 + 1;
    Buy("Offers/Second/Buy");
    ASSERT_EQ(Items().size(), 1);
    Items().front()->changeables.isMarked = true;
    // The bought item must be an object of its own. If the offer shared it, marking it in the
    // inventory would change the card as well.
    EXPECT_FALSE(Save().shopData->GetDailyOffersOfToday()[2]->saveables.upgradeItem->changeables.isMarked);
    Play(0.3f);
    Look("Offers taken");

    ComeBackAfterARestart();
    EXPECT_EQ(Purse().moneyNum, 1);
    const auto traits = [](const UpgradeItem& item) {
        return std::tuple(item.synergyType, item.itemType, item.GetScore());
    };
    EXPECT_EQ(traits(*Items().front()), traits(onSale));
    // This is 23:59:55, and opening the shop uses up part of the five seconds that are left.
    Time::SetUtcNow(evening.PlusSeconds(595));
    OpenShop();
    EXPECT_EQ(TextOf("OffersHead/Countdown"), "00:00:01");
    // The countdown stood at one second, so midnight is past by now, yet the cards of yesterday
    // are still shown as claimed.
    Play(2.4f);
    EXPECT_TRUE(Card("Offers/Free/Claimed")->IsActive() && !Card("Offers/Free/Buy")->IsActive());
    Play(0.6f);
    EXPECT_EQ(TextOf("OffersHead/Countdown"), "23:59:58");
    // The new offers are on the cards, but for a moment they cannot be tapped. Half a second later
    // they can.
    EXPECT_FALSE(IsInReach("Offers/First/Buy")) << "a finger may be on its way to yesterday's";
    Play(0.5f);
    EXPECT_TRUE(IsInReach("Offers/Free/Buy") && IsInReach("Offers/First/Buy"));
}

TEST_F(Shopping, PackagesAndTheVaultCostDiesel) {
    Start();
    WastelandBankVaultData& vault = *Save().wastelandBankVaultData;
    vault.currentLvl = 9;
    vault.collectedCash = 850;
    // Brass keys, cash and vault cost 52 together, which leaves 14. That is too little for the
    // gold keys tried last, so both the 14 diesel and the 0 gold keys must still be there after
    // the restart.
    Purse().dieselNum = 25 + 12 + 15 + 14;
    StoreEverything();
    OpenShop();
    Buy("Keys/Brass/Buy");
    Buy("Cash/Medium/Buy");
    ExpectAllIsStored();
    EXPECT_EQ(TextOf("Vault/Capacity"), "850 max cash");
    EXPECT_TRUE(Card("Vault/Full")->IsActive());
    List().SetNormalisedPosition({0, 0});
    Play(2);
    Look("Vault");
    Buy("Vault/Buy");
    EXPECT_TRUE(Card("Vault/Empty")->IsActive() && !Card("Vault/Full")->IsActive());
    Buy("Keys/Gold/Buy");

    ComeBackAfterARestart();
    // The cash is the 850 from the vault and 300 from the medium package.
    EXPECT_EQ(std::tuple(Purse().dieselNum, Purse().moneyNum, Purse().brassKeyNum, Purse().goldKeyNum),
              std::tuple(14, 1150, 2, 0));
    EXPECT_EQ(Save().wastelandBankVaultData->collectedCash, 0);
    Save().wastelandBankVaultData->collectedCash = 250;
    Purse().dieselNum = 15;
    OpenShop();
    // A quarter full at 250 means room for 1000, where the vault held at most 850 before it was
    // first emptied.
    EXPECT_FLOAT_EQ(Card("Vault/Bar/Fill")->LocalScale().x, 0.25f);
    Buy("Vault/Buy");
    EXPECT_EQ(TextOf("Vault/Level"), "Level 10");
}

TEST_F(Shopping, ItTakesNoTapsForHalfASecondAfterItHasOpened) {
    Start();
    HaveStars(19);  // from which too little cash leads straight here
    Purse().dieselNum = 100;
    Shell().ShowShop(false, ShopCategories::BOXES, true);
    Play(2.2f);
    // The point is taken once and used for both ways of opening, which works because the list does
    // not move in between.
    const Vector2 buy = ReachFor(Card("Cases/Common/Buy")).point;
    for (const bool isByMenu : {true, false}) {
        CloseLayer();
        Time::SetScale(0);  // the list stays where it is, and real time passes
        const int before = Purse().dieselNum;
        if (isByMenu) Tap("ShopBtn");
        else Wallet::Spend(CurrencyType::CASH, 1);
        // The taps come 0.1, 0.4 and 0.6 seconds after opening. The first two must cost nothing,
        // and the third buys the common case for 6 diesel.
        for (const auto& [seconds, paid] : {std::pair{0.1f, 0}, {0.3f, 0}, {0.2f, 6}}) {
            Play(seconds);
            TapAt(buy);
            EXPECT_EQ(before - Purse().dieselNum, paid);
        }
        Time::SetScale(1);
    }
}

TEST_F(Shopping, NothingIsBoughtFromTheListWhileItRunsToWhatItWasOpenedFor) {
    Start();
    Purse().dieselNum = 100;
    OpenShop();
    Shell().ShowShop(false, ShopCategories::BOXES, true);
    // For 1.2 seconds the button is tapped in each step in which it can be reached at all. The
    // point is looked up anew every time, as the card moves with the list.
    for (int i = 0; i < 60; ++i) {
        Play(0.02f);
        const Reach buy = ReachFor(Card("Cases/Common/Buy"));
        if (buy.hindrance.empty()) TapAt(buy.point);
    }
    EXPECT_EQ(Purse().dieselNum, 100);
    Play(1);
    Tap("Cases/Common/Buy");
    EXPECT_LT(Purse().dieselNum, 100) << "now it stands still";
}

TEST_F(Shopping, ASecondTapOnAWindowAboveItBuysNothing) {
    Start();
    Purse().dieselNum = 100;
    Shell().ShowShop(false, ShopCategories::KEYS, true);
    Play(2.2f);
    const Vector2 buy = ReachFor(Card("Keys/Brass/Buy")).point;
    const std::function<void()> windows[] = {
        [] { Shell().ShowPopup(Shell().needMoreFuelPopupPrefab); },
        [] { ShopPurchaseManager::SharedInstance->OpenCurrencyPurchaseSuccessWindow(CurrencyType::CASH, 60); }};
    for (const auto& open : windows) {
        open();
        Play(0.3f);
        EXPECT_FALSE(IsInReach("Keys/Brass/Buy"));
        // The first tap meets the window and the second comes 0.3 seconds later at the same point,
        // where the brass keys lie beneath. After both the window must be gone and the diesel
        // untouched.
        for (int tap = 0; tap < 2; ++tap) {
            TapAt(buy);
            Play(0.3f);
        }
        EXPECT_TRUE(IsInReach("Keys/Brass/Buy"));
        EXPECT_EQ(Purse().dieselNum, 100);
    }
}

TEST_F(Shopping, NobodyPaysForKeysThatHeCannotCarry) {
    Start();
    Offer({"Alu Key 3 - Free", "Alu Key 5 - Priced"});
    Purse().moneyNum = Purse().dieselNum = 100;
    OpenShop();
    // Sets the number of aluminium keys, tries the cards in the given order and returns cash,
    // diesel and keys. Cash and diesel carry over from one call to the next.
    const auto buyWith = [&](int keys, const std::vector<std::string>& cards) {
        Purse().aluKeyNum = keys;
        for (const std::string& card : cards) Buy(card + "/Buy");
        return std::tuple(Purse().moneyNum, Purse().dieselNum, Purse().aluKeyNum);
    };
    const std::string five = "Offers/First", three = "Keys/Aluminium", gift = "Offers/Free";
    // The purse holds 99 aluminium keys at most. When it is full even the gift is refused, and it
    // stays on its card for the next call.
    EXPECT_EQ(buyWith(99, {five, three, gift}), std::tuple(100, 100, 99));
    Play(0.3f);
    const Ref<SceneObject> notice = ShopManager::SharedInstance->enoughAluKeysWarningGO;
    Look("Enough keys", notice);
    CloseLayer();
    EXPECT_FALSE(notice) << "it would lie on the next screen";
    OpenShop();
    // From 97 the five would make 102 and the three 100, so both are refused. The gift of three is
    // taken and fills the purse to 99, with one key lost.
    EXPECT_EQ(buyWith(97, {five, three, gift}), std::tuple(100, 100, 99)) << "only a gift may be lost in part";
    // From 91 both fit exactly: 91 + 5 + 3 = 99. They cost 32 cash and 8 diesel, so 68 and 92
    // remain.
    EXPECT_EQ(buyWith(91, {five, three}), std::tuple(68, 92, 99));
}

TEST_F(Shopping, TicketsAreSoldWhileAnEventRuns) {
    // A Wednesday in place of the Sunday that Start would set, since the tickets need a running
    // event. The clock is set before the arrival.
    Time::SetUtcNow(DateTime::Of(2026, 5, 6));
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
    HaveStars(15);
    HaveLearnedEverything();
    Arrive();
    Purse().dieselNum = 25;
    Play(1);
    Shell().ShowShop(false, ShopCategories::EVENT_TICKETS, true);
    Play(2.2f);
    Look("Tickets");
    Tap("Buy", Card("Tickets/Many"));
    EXPECT_EQ(std::pair(Purse().dieselNum, Purse().eventTicketNum), std::pair(0, 10));
}

TEST_F(Shopping, ThreeVideosInARunGiveCash) {
    Start();
    OpenShop();
    for (int watched = 1; watched <= 3; ++watched) {
        Buy("Cash/Video/Watch");
        EXPECT_TRUE(Shell().externalWaiterUIGO->IsActive());
        PlayUntil([] { return !Shell().externalWaiterUIGO->IsActive(); }, "the video is over", 10);
        Play(0.4f);
        // The cash is there while the window is still open, so it does not depend on the tap on
        // Okay.
        EXPECT_EQ(Purse().moneyNum, 60 * watched);
        const Ref<SceneObject> window = SceneObject::FindByName("SuccessWindow");
        EXPECT_EQ(window->FindChild("Cash/Amount")->Get<Text>()->text, "60");
        if (watched == 1) Look("Success", window);
        Tap("Okay", window);
        Play(0.6f);
    }
    Buy("Cash/Video/Watch");
    // The fourth try must not begin a video: the card says that there are no more, and the waiting
    // screen stays closed.
    EXPECT_TRUE(Card("Cash/Video/NoMore")->IsActive() && !Shell().externalWaiterUIGO->IsActive());
    ComeBackAfterARestart();
    EXPECT_EQ(Purse().moneyNum, 180);
}

TEST_F(Shopping, TheSuccessWindowShowsOnlyTheRowOfWhatWasPaidAndPaysNothingItself) {
    Start();
    OpenShop();
    for (const auto& [kind, name] : {std::pair{CurrencyType::DIESEL, "Diesel"}, {CurrencyType::POWERUP, "PowerUp"}}) {
        // Opened directly, without a purchase, so that any diesel in the purse at the end could
        // have come only from the window.
        Shop::ShopPurchaseManager::SharedInstance->OpenCurrencyPurchaseSuccessWindow(kind, 7);
        Play(0.4f);
        const Ref<SceneObject> window = SceneObject::FindByName("SuccessWindow");
        for (const std::string row : {"Cash", "Diesel", "PowerUp"})
            EXPECT_EQ(window->FindChild(row)->IsActive(), row == name) << name << ": " << row;
        if (kind == CurrencyType::DIESEL) EXPECT_EQ(window->FindChild("Diesel/Amount")->Get<Text>()->text, "7");
        Look(std::string("Success ") + name, window);
        Tap("Okay", window);
        Play(2);
    }
    EXPECT_EQ(Purse().dieselNum, 0);
}

TEST_F(Shopping, TheDealerTradesOnlyForIngredientsThatAreStillThere) {
    Start({LOCATIONS_WAIT_FOR_CHECK_THE_DEALER});
    // Fills both slots and asks for the trade. One trade takes an aluminium key and two diesel and
    // gives a gold key.
    const auto craft = [&] {
        for (const std::string control : {"KeySlot", "DieselSlot", "Craft"}) Buy("Dealer/Here/" + control);
    };
    Purse().aluKeyNum = 2;
    Purse().goldKeyNum = 3;
    OpenShop();
    Buy("Dealer/Here/KeySlot");
    Buy("Dealer/Here/DieselSlot");
    EXPECT_TRUE(Card("Dealer/Here/Missing")->IsActive() && !Card("Dealer/Here/DieselSlot/Item")->IsActive());
    Look("Dealer");
    // With five gold keys the dealer goes away, and he is back when there are three again. He
    // follows the purse from frame to frame, even while the shop is open.
    Purse().goldKeyNum = 5;  // bought above him
    Frames();
    EXPECT_TRUE(Card("Dealer/Away")->IsActive());
    Purse().goldKeyNum = 3;
    Frames();

    Purse().dieselNum = 2;
    craft();
    // One diesel is taken away after the trade has begun. It must then fall through as a whole: no
    // key is gained and nothing more is taken.
    Purse().dieselNum = 1;
    Play(2);
    EXPECT_EQ(std::tuple(Purse().aluKeyNum, Purse().dieselNum, Purse().goldKeyNum), std::tuple(2, 1, 3));

    Purse().dieselNum = 4;
    // Keys and diesel suffice for exactly two trades. The first is cut short by closing the shop
    // and the second follows at once, so the gold keys go from 3 to 5 and the ingredients to 0.
    craft();
    EXPECT_FALSE(IsInReach("Dealer/Here/Craft")) << "a second tap would trade again";
    Play(0.2f);
    CloseLayer();  // as soon as the key is there
    OpenShop();
    craft();
    Play(0.6f);
    EXPECT_EQ(Purse().goldKeyNum, 5);
    // The key is paid before the dealer leaves; he is still there now and gone a second later.
    EXPECT_TRUE(Card("Dealer/Here")->IsActive());
    Play(1);
    EXPECT_TRUE(Card("Dealer/Away")->IsActive() && HasLearned(LOCATIONS_WAIT_FOR_CHECK_THE_DEALER));
    Look("Dealer away");
    ComeBackAfterARestart();
    EXPECT_EQ(std::tuple(Purse().aluKeyNum, Purse().dieselNum, Purse().goldKeyNum), std::tuple(0, 0, 5));

    Purse().goldKeyNum = 4;
    Purse().aluKeyNum = Purse().dieselNum = 9;
    OpenShop();
    // Ingredients are plentiful here, so the limit of five gold keys alone has to stop the second
    // trade.
    craft();
    Play(0.25f);
    craft();
    Play(2);
    EXPECT_EQ(Purse().goldKeyNum, 5) << "the dealer never makes a sixth";
}

TEST_F(Shopping, ACaseIsBoughtOpenedAndClaimed) {
    Start({LOCATIONS_WAIT_FOR_OPEN_FIRST_BOX});
    Purse().dieselNum = 22;
    OpenShop();
    Buy("Cases/Uncommon/Buy");
    ExpectAllIsStored();
    Play(2);
    // The case costs 11 of the 22 diesel and brings along the two keys that open it.
    EXPECT_EQ(std::pair(Purse().dieselNum, Purse().aluKeyNum), std::pair(11, 2));
    EXPECT_TRUE(Card("Cases/Uncommon/Owned/OpenHint")->IsActive());
    Look("Case bought");
    Buy("Cases/Uncommon/Owned/Open");
    Play(1);
    Look("Chest closed", Chests().object);
    OpenTheChest();
    WaitForTheDraw();
    Play(0.5f);
    Look("Chest opened", Chests().object);
    EXPECT_TRUE(Purse().lootBoxes.empty() && HasLearned(LOCATIONS_WAIT_FOR_OPEN_FIRST_BOX));
    EXPECT_GE(Items().size(), 3) << "they are the player's before they are claimed";
    Tap("ChestOpening/Claim");
    Play(1.6f);
    Look("Chest claimed", Chests().object);

    // The new box comes without keys, and the shop opens in front for them.
    Purse().dieselNum = 11 + 8;
    // Of the 19 diesel the box takes 11. The 8 left are the price of three aluminium keys, bought
    // a little further down.
    Tap("Another");
    ExpectAllIsStored();
    OpenTheChest();
    // Without keys the box stays unopened and in the player's possession.
    EXPECT_EQ(Save().playerData->GetUncommonBoxCount(), 1);
    Play(2.2f);
    Tap("Buy", Card("Keys/Aluminium"));
    EXPECT_EQ(Purse().dieselNum, 0);
    Buy("Cases/Uncommon/Owned/Open");
    const std::size_t before = Items().size();
    OpenTheChest();
    // Three keys were bought and the box took two.
    EXPECT_EQ(Purse().aluKeyNum, 1);

    // Closed twice while the rewards are being shown.
    Tap("ChestOpening/CloseButton");
    Tap("ChestOpening/CloseButton");
    PlayUntil([] { return !Chests().object->IsActive(); }, "it has closed", 4);
    WaitUntilUsable();
    Tap("ShopBtn");
    const std::size_t after = Items().size();
    // One chest gives three or four items. Skipping the show must neither lose them nor add them
    // twice.
    EXPECT_TRUE(after == before + 3 || after == before + 4);
    ComeBackAfterARestart();
    EXPECT_EQ(Items().size(), after);
    EXPECT_TRUE(Purse().lootBoxes.empty());
}

TEST_F(Shopping, EachClassDrawsFromItsOwnRangesAndAllIsKept) {
    struct Row {
        LOOTBOX_CLASS boxClass;
        // A pointer to the field of the purse that holds the right kind of key, so one loop can
        // serve all five classes.
        int PlayerSaveableMetaData::* keys;
        int keyCount, tier, leastCash, mostCash, leastPowerUps, mostPowerUps;
    };
    using Keys = PlayerSaveableMetaData;
    const Row rows[] = {{COMMON_BOX, &Keys::aluKeyNum, 1, 1, 3, 4, 1, 2},
                        {UNCOMMON_BOX, &Keys::aluKeyNum, 2, 2, 10, 14, 1, 3},
                        {RARE_BOX, &Keys::brassKeyNum, 1, 3, 20, 24, 1, 4},
                        {EPIC_BOX, &Keys::brassKeyNum, 2, 4, 30, 39, 2, 4},
                        {LEGENDARY_BOX, &Keys::goldKeyNum, 3, 5, 50, 74, 2, 5}};
    constexpr int boxes = 3;
    Start();
    std::map<ChestRewardType, int> drawn;
    for (const Row& row : rows) {
        for (int i = 0; i < boxes; ++i)
            Save().playerData->AddLootBox(LootBoxGenerator::GeneratePercentageTypeBox(row.boxClass));
        // One key too few must not do. The boxes of the classes before have all been opened, so no
        // other box can make the answer true.
        Purse().*row.keys = row.keyCount - 1;
        EXPECT_FALSE(Shell().HaveBoxCanBeOpened());
        Purse().*row.keys = boxes * row.keyCount;
        EXPECT_TRUE(Shell().HaveBoxCanBeOpened());
        // Claims the last rewards of the class before.
        Shell().ShowChestOpeningUI(Save().playerData->GetALootBox(row.boxClass));
        for (int i = 0; i < boxes; ++i) {
            // A claim leads on to the next box of the same class, so the screen is opened just
            // once per class.
            if (i > 0) Tap("ChestOpening/Claim");
            Within(1.6f, [] { return Chests().openBtnGO->IsActive(); });
            OpenTheChest();
            WaitForTheDraw();
            for (int place = 0; const Ref<ChestRewardIcon>& icon : Chests().rewards) {
                const int amount = icon->upgradeItem ? 1 : icon->volumen;
                drawn[icon->chestRewardType] += amount;
                // The first three places hold upgrade items of the tier of the box; what follows
                // may be of another kind.
                if (place++ < 3) EXPECT_EQ(icon->upgradeItem->tier, row.tier);
                if (icon->chestRewardType == ChestRewardType::CASH)
                    EXPECT_EQ(amount, std::clamp(amount, row.leastCash, row.mostCash));
                if (icon->powerUpData) EXPECT_EQ(amount, std::clamp(amount, row.leastPowerUps, row.mostPowerUps));
            }
        }
        EXPECT_EQ(Purse().*row.keys, 0);
        ExpectAllIsStored();
    }
    Tap("ChestOpening/Claim");
    Play(1.6f);
    ComeBackAfterARestart();
    int powerUps = 0;
    for (const auto& entry : Save().powerUpInventoryData->inventory) powerUps += entry->saveables.volumen;
    EXPECT_TRUE(powerUps > 0 && Purse().moneyNum > 0);
    // The totals noted from the icons must equal what the save holds after the restart. A reward
    // shown but not paid, or paid twice, would show up here.
    EXPECT_EQ(powerUps, drawn[ChestRewardType::POWER_UP]);
    EXPECT_EQ(Purse().moneyNum, drawn[ChestRewardType::CASH]);
    EXPECT_EQ(Purse().dieselNum, drawn[ChestRewardType::DIESEL]);
    EXPECT_EQ(std::ssize(Items()), drawn[ChestRewardType::UPGRADE_ITEM]);
}

}  // namespace
