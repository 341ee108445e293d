/*
 * Plays the screen where heroes' items are worn, sold, rerolled and levelled up, tapping its
 * buttons and then reading the save, the layer and its texts. Items go into the save first,
 * through Have or HaveSoap; Open or OpenFromSlot then brings up the layer on which Pick, Choose
 * and GiveTo work. The items that Have returns are the ones the screen changes, so a test reads
 * results straight from them. Time has to be played where a window opens or closes before the next
 * step can count on it.
 */
#include "engine/input/Pointer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "game/data/items/UpgradeItemModifier.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/meta/heroes/equipment/ItemResultList.h"
#include "game/meta/heroes/equipment/SynergyInfoCardBehaviour.h"
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"
#include "game/meta/heroes/equipment/UpgradeItemSelectionHolder.h"
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/heroes/roster/HeroInventorySlotBehaviour.h"
#include "game/meta/heroes/roster/HeroThumb.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

#include <set>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::LocationStage::Heroes;
using enum UpgradeItemType;
using enum UpgradeItemSynergyType;
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

using Item = Shared<UpgradeItem>;

class Inventory : public Map {
protected:
    Inventory() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveLearnedEverything();
        Money() = 1000;
    }

    static UpgradeItemsLayerBehaviour& Layer() { return *UpgradeItemsLayerBehaviour::SharedInstance; }
    static UpgradeItemUpgradingPanel& Panel() { return *Layer().upgradingPanel; }
    static ItemList& Items() { return Save().upgradeItemsData->saveable.upgradeItems; }
    static int& Money() { return Save().playerData->saveables.moneyNum; }
    static int& Points() { return Save().playerData->saveables.rerollPointNum; }

    // Tier 1 goes into the Rookie collection and other tiers into Urban, which the collection
    // filter test relies on. Items stay in the list in the order of these calls, and lvlCurrent
    // counts from 0 while the screen counts from 1: level 4 is shown as +5.
    static Item Have(UpgradeItemType type, UpgradeItemModifiers modifiers, const std::string& owner = "", int tier = 1,
                     int lvl = 0) {
        const Item item = New<UpgradeItem>();
        static_cast<UpgradeItemModifiers&>(*item) = modifiers;
        item->itemType = type;
        item->tier = tier;
        item->synergyType = tier == 1 ? Rookie : Urban;
        item->changeables = {.ownerHeroName = owner, .lvlCurrent = lvl};
        Save().upgradeItemsData->AddToInventory(item);
        return item;
    }
    // Modifiers that are not named keep their defaults. A name has to be one that FindModifier
    // knows, because its result is dereferenced at once to reach the field.
    static UpgradeItemModifiers With(std::initializer_list<std::pair<const char*, float>> values) {
        UpgradeItemModifiers modifiers;
        for (const auto& [name, value] : values) modifiers.*FindModifier(name)->field = value;
        return modifiers;
    }
    static Item HaveSoap(const std::string& owner = "", int lvl = 0) {
        return Have(Hygienic, With({{"flatHpMod", 10}}), owner, 1, lvl);
    }

    void Open() {
        Arrive();
        Tap("UpgradeItemsBtn");
        Play(0.6f);
    }
    // Comes in through a hero's slot, which ties the layer to that hero and item type, unlike
    // Open. The slot is returned so that a test can see what it holds after the layer closes.
    Ref<HeroInventorySlotBehaviour> OpenFromSlot(UpgradeItemType type) {
        Arrive();
        Tap("SurvivorsBtn");
        Play(0.5f);
        Ref<HeroInventorySlotBehaviour> slot;
        for (const auto one : Shell().heroesLayerGO->GetAllInChildren<HeroInventorySlotBehaviour>(true))
            if (one->slotType == type) slot = one;
        Tap(slot->object);
        Play(0.6f);
        return slot;
    }
    void Pick(Item item) { Tap(Layer().GetUpgradeItemSelectionHolder(item)->object); }
    // The options are looked for by label under the whole screen, not under the layer. FAIL
    // returns without a value, so this has to stay a void function.
    void Choose(const std::string& filter, const std::string& option) {
        Tap(filter, Layer().object);
        for (const Ref<Button> button : Find("Screen")->GetAllInChildren<Button>(true))
            if (button->label == option) return Tap(button->object);
        FAIL() << option;
    }
    void GiveTo(const std::string& hero) {
        Play(0.3f);
        for (const Ref<HeroThumb> thumb : Layer().object->GetAllInChildren<HeroThumb>(true))
            if (thumb->heroData->name == hero) return Tap(thumb->object);
        FAIL() << hero;
    }
    void Look(const std::string& name) {
        Play(0.3f);
        Picture(name);
        ExpectScreenFits(Layer().object);
    }
    static std::vector<std::string> TextsOf(Ref<SceneObject> part) {
        std::vector<std::string> texts;
        for (const Ref<Text> text : part->GetAllInChildren<Text>(true)) texts.push_back(text->text);
        return texts;
    }
    // Gives one string per line as name|old|new, with |new added where the sign of a new modifier
    // is active. A line without a change ends in an empty part: "Health:|10|".
    static std::vector<std::string> LinesOf(Ref<SceneObject> result) {
        std::vector<std::string> lines;
        for (const Ref<ItemResultLine> line : result->GetAllInChildren<ItemResultLine>())
            lines.push_back(fmt::format("{}|{}|{}{}", line->parameterNameTxt->text, line->prevParameterValueTxt->text,
                                        line->newParameterValueTxt->text, line->newSignGO->IsActive() ? "|new" : ""));
        return lines;
    }
};

TEST(ItemFilters, TheEmptyListNamesWhatWasAskedFor) {
    using Type = UpgradeItemSearchFilterType;
    using Parameter = UpgradeItemSearchFilterParameter;
    using Collection = UpgradeItemSearchFilterCollection;
    // A type takes the place of "any upgrade items", and the modifier and the collection follow
    // it. The word "type" is there when the type is the sole filter and gone when the others join
    // it, as the last two rows show.
    const std::pair<ItemFilters, std::string> rows[] = {
        {{}, "any upgrade items!"},
        {{.collection = Collection::Biohazard_Chemist}, "any upgrade items from the Biochemist collection!"},
        {{.parameter = Parameter::CriticalChance}, "any upgrade items with Critical chance (%) modifier!"},
        {{.type = Type::LightWeapon}, "Light Weapon type upgrade items!"},
        {{Type::Food, Parameter::Hp, Collection::Urban},
         "Food upgrade items with Hp modifier from the Urban collection!"},
    };
    for (const auto& [filters, message] : rows) EXPECT_EQ(filters.NothingFoundMessage(), "You don't have " + message);
}

TEST_F(Inventory, ItemsAreFilteredMarkedWornAndSold) {
    // Ziro wears lid, both soaps give flat Hp, and bin is the one shield that gives it too, so the
    // filters below can be told apart by what they leave.
    const Item lid = Have(Shield, With({{"hitResistMod", 0.05f}}), "Ziro"), soap = HaveSoap("", 1);
    const Item bin = Have(Shield, With({{"fireResistMod", 0.1f}, {"flatHpMod", 8}}), "", 2, 4), last = HaveSoap();
    Open();
    EXPECT_EQ(Layer().selectedItem, lid);
    EXPECT_TRUE(lid->changeables.isNew) << "only a tap takes the flag";
    Pick(lid);
    EXPECT_FALSE(lid->changeables.isNew);
    Pick(bin);
    EXPECT_THAT(TextsOf(Layer().selectedItemGO),
                IsSupersetOf({"Shield", "+5", "Fire Resist: ", "+10.0%", "Health: ", "+8"}));
    ExpectAllIsStored();
    Tap("Mark");
    EXPECT_FALSE(bin->changeables.isNew);
    EXPECT_TRUE(bin->changeables.isMarked);
    ExpectAllIsStored();

    Choose("Modifier", "Hp");
    EXPECT_THAT(Layer().listedItems, ElementsAre(soap, bin, last));
    Choose("Type", "Shield");
    EXPECT_THAT(Layer().listedItems, ElementsAre(bin));
    Tap("Equip");
    Look("HeroList");
    GiveTo("Marty");
    EXPECT_EQ(bin->changeables.ownerHeroName, "") << "he is locked";
    // Giving Ziro a second shield takes the first one off him. The hero list is still open here,
    // as the tap on the locked hero did not close it.
    GiveTo("Ziro");
    EXPECT_EQ(bin->changeables.ownerHeroName, "Ziro");
    EXPECT_EQ(lid->changeables.ownerHeroName, "") << "though the filter hides it";
    Choose("Collection", "Rookie");
    Look("Nothing");
    EXPECT_FALSE(ReachFor("Sell").hindrance.empty());

    for (const char* filter : {"Type", "Modifier", "Collection"}) Choose(filter, "All");
    Pick(soap);
    Tap("Sell");
    Play(0.6f);
    EXPECT_EQ(Layer().selectedItem, bin) << "the next";
    Pick(last);
    Tap("Sell");
    EXPECT_EQ(Layer().selectedItem, bin) << "the one before";
    // soap with stored level 1 brought 2 points, and last with level 0 brought 1.
    EXPECT_EQ(Points(), 2 + 1);
    RestartWithNothingLost();
}

TEST_F(Inventory, TheLastItemIsSoldOnlyOnce) {
    HaveSoap();
    Open();
    Tap("Sell");
    // Called directly, past the button, to prove that a sale with nothing selected pays no second
    // point.
    Layer().OnSell();
    EXPECT_EQ(Points(), 1);
    EXPECT_EQ(Layer().noItemTxt->text, "You don't have any upgrade items!");
    EXPECT_FALSE(Layer().selectedItem) << "it could be worn again";
}

TEST_F(Inventory, ADoubleTapSellsOneItem) {
    HaveSoap();
    const Item worn = HaveSoap("Ziro"), chosen = HaveSoap();
    Open();
    // After the first sale the selection leaves the sold item, so a second tap that counted would
    // take one of the two that must remain.
    DoubleTap(ReachFor("Sell").point);
    EXPECT_THAT(Items(), ElementsAre(worn, chosen));
    Pick(chosen);
    EXPECT_EQ(Layer().selectedItem, chosen) << "at once, or the next tap would sell another";
}

TEST_F(Inventory, WhenAWornItemIsSoldTheNextCanBePutOn) {
    HaveSoap("Ziro");
    const Item next = HaveSoap(), harpers = HaveSoap("Harper");
    OpenFromSlot(Hygienic);
    // The sale empties Ziro's slot. Switch trades two worn items and so needs one on each side,
    // while Equip can fill the empty slot with a free item.
    Tap("Sell");
    Pick(harpers);
    EXPECT_FALSE(ReachFor("Switch").hindrance.empty()) << "there is nothing left to give for it";
    Pick(next);
    Tap("Equip", Layer().object);
    EXPECT_EQ(next->changeables.ownerHeroName, "Ziro");
}

// "Sell" and the bus's "Upgrade" come up where the shop's button was.
TEST_F(Inventory, AHastyTapOnTheMenusNextButtonSellsAndPaysNothing) {
    const Item soap = HaveSoap();
    Arrive();
    const Vector2 shop = ReachFor("ShopBtn").point;
    for (const char* button : {"UpgradeItemsBtn", "GarageBtn"}) {
        Tap(button);
        Play(0.1f);
        DoubleTap(shop);
        Play(0.3f);
        CloseLayer();
    }
    EXPECT_THAT(Items(), ElementsAre(soap));
    EXPECT_EQ(Money(), 1000);
}

TEST_F(Inventory, FromAHerosSlotItemsAreEquippedSwitchedAndTakenOff) {
    Have(Food, With({{"percentageCritDmgMod", 0.1f}}));
    const Item spare = HaveSoap(), harpers = HaveSoap("Harper");
    // The Food item is first in the save, yet spare is selected: the slot fixes the type, which is
    // why the type drop-down is locked.
    const Ref<HeroInventorySlotBehaviour> slot = OpenFromSlot(Hygienic);
    Look("FromSlot");
    EXPECT_EQ(Layer().selectedItem, spare);
    EXPECT_FALSE(Layer().typeDropdownRef->interactable);

    // Reads as spare's owner, a slash, harpers' owner. It goes from "/Harper" to "Ziro/Harper" by
    // Equip, to "Harper/Ziro" by Switch and to "Harper/" by Unequip; taking spare off Harper then
    // gives "/", and Equip ends at "Ziro/".
    const auto owners = [&] { return spare->changeables.ownerHeroName + "/" + harpers->changeables.ownerHeroName; };
    Tap("Equip", Layer().object);
    EXPECT_EQ(owners(), "Ziro/Harper");
    ExpectAllIsStored();
    Pick(harpers);
    Tap("Switch");
    EXPECT_EQ(owners(), "Harper/Ziro");
    ExpectAllIsStored();
    Tap("Unequip");
    ExpectAllIsStored();
    Pick(spare);
    EXPECT_FALSE(ReachFor("Switch").hindrance.empty()) << "Ziro has nothing to give for it";
    Tap("Unequip");
    Tap("Equip", Layer().object);
    EXPECT_EQ(owners(), "Ziro/");
    Tap("CloseButton", Layer().object);
    Frames(3);
    EXPECT_EQ(slot->itemOfThisSlot, spare);
    RestartWithNothingLost();
}

TEST_F(Inventory, AnItemThatARerollGaveAnotherTypeIsNeverSwitchedForOneOfTheSlot) {
    const Item ziros = HaveSoap("Ziro"), spare = HaveSoap(), harpers = HaveSoap("Harper");
    // A full reroll of such an item costs 6, so this pays for 100 tries at a new type.
    Points() = 600;
    OpenFromSlot(Hygienic);
    Pick(spare);
    Tap("Reroll");
    while (spare->itemType == Hygienic) {
        Play(0.6f);
        Tap("RerollAll");
        Play(0.3f);
        Tap("OK");
    }
    Play(0.6f);
    Tap("CloseButton", Layer().rerollPanelGO);
    // Ziro now wears two items, ziros in the Hygienic slot and spare in another. Switching harpers
    // has to trade it for the one of its own type, although spare was equipped from this very
    // screen.
    Tap("Equip", Layer().object);
    EXPECT_TRUE(Layer().unequipBtnGO->IsActive());
    Pick(harpers);
    Tap("Switch");
    EXPECT_EQ(harpers->changeables.ownerHeroName, "Ziro");
    EXPECT_EQ(ziros->changeables.ownerHeroName, "Harper");
    EXPECT_EQ(spare->changeables.ownerHeroName, "Ziro");
}

TEST_F(Inventory, ALevelUpUsesItemsAndCashAndRaisesTheMainAndOneOtherModifier) {
    const Item relic =
        Have(Relic, With({{"percentageCooldownMod", 0.1f}, {"percentageHpMod", 0.02f}, {"flatHpMod", 5}}));
    const Item worn = HaveSoap("Ziro"), better = HaveSoap("", 1), spare = HaveSoap();
    relic->changeables.currentPoints = 14;
    Open();
    Tap("Upgrade");
    // OnUpgrade makes a plan as the panel opens, so the test's own plan has to be set after the
    // tap to hold.
    Layer().parameterDrawer->plannedLevelUp = {.secondaryParameterToUpgrade = "flatHpMod"};
    // Of these five picks one counts. relic is the item being raised, worn can fill just one slot,
    // and after it the points suffice: the levels cost 9 and 11, and 14 + 9 = 23 covers the 20, so
    // better and spare are turned away.
    for (const Item& item : {relic, worn, worn, better, spare}) Pick(item);
    EXPECT_THAT(Panel().SlottedItems(), ElementsAre(worn));
    EXPECT_TRUE(Layer().maxLevelGO) << "14 + 9 points pay for both levels";
    Layer().selectedItem = worn;
    Layer().OnSell();
    EXPECT_EQ(Points(), 0);
    // The first tap empties the slot, the second finds it empty. The relic's own 14 points pay for
    // one level but not for both, so the sign goes.
    Tap("Slot1");
    EXPECT_FALSE(Layer().maxLevelGO) << "an empty slot pays for nothing";
    EXPECT_FALSE(ReachFor("Enhance").hindrance.empty());
    Tap("Slot1");
    EXPECT_TRUE(Panel().slotClickTipGO) << "an empty slot says how it is filled";
    Look("SlotTip");
    Pick(better);
    EXPECT_FALSE(Panel().slotClickTipGO) << "it would hide what the item brings";
    EXPECT_FALSE(Layer().maxLevelGO);
    // better alone brings 17 points, enough for both levels, so spare is refused and survives the
    // level-up.
    Pick(spare);
    EXPECT_TRUE(Layer().maxLevelGO);
    Pick(relic);
    Look("LevelUp");
    EXPECT_EQ(Panel().pointsTxt->text, "9/9");
    EXPECT_EQ(Panel().upgradeCostTxt->text, "14");  // 11 ^ 1/7, times level 2, times 5
    // The preview gives the present value and the rise apart: 2.0% + 6.0% and 5 + 6 make the 8.0%
    // and 11 of the result. Cooldown is neither main nor planned and stays as it is.
    EXPECT_THAT(TextsOf(Layer().selectedItemGO), IsSupersetOf({"+2.0%", "+ 6.0%", "+5", "+ 6"}));

    Tap("Enhance");
    Tap("Enhance");
    Play(0.6f);
    Look("LevelUpResult");
    EXPECT_THAT(LinesOf(Layer().parametersLevelUpUIGO),
                ElementsAre("Level:|1|3 (Max)", "Health:|2.0%|8.0%", "Health:|5|11"));
    EXPECT_EQ(relic->percentageCooldownMod, 0.1f);
    // better's 17 points join the 14, both levels are paid, and the 11 left over stay with the
    // item.
    EXPECT_EQ(relic->changeables.currentPoints, 14 + 17 - 9 - 11);
    EXPECT_EQ(Money(), 1000 - 14);
    EXPECT_THAT(Items(), ElementsAre(relic, worn, spare));
    Tap(Layer().parametersLevelUpUIGO->Get<ItemResultList>()->okBtn->object);
    Play(0.3f);
    EXPECT_FALSE(Layer().parametersLevelUpUIGO);
    EXPECT_FALSE(Layer().maxLevelGO) << "it would lie on the items";
    EXPECT_TRUE(Layer().upgradeBtnInactiveGO->IsActive());

    Pick(worn);
    Tap("Upgrade");
    Pick(spare);
    EXPECT_THAT(Panel().SlottedItems(), ElementsAre(spare));
    Tap("Cancel");
    Tap("Upgrade");
    EXPECT_FALSE(ReachFor("Enhance").hindrance.empty()) << "with empty slots again";
    RestartWithNothingLost();
}

TEST_F(Inventory, AutoTakesTheLeastSpareItemsAndNothingIsLostWithoutCashOrByLeaving) {
    const Item lid = Have(Shield, With({{"hitResistMod", 0.05f}}), "", 2, 2), worn = HaveSoap("Ziro");
    const Item better = HaveSoap("", 1);
    // A plain soap is worth 9 points, so five of them fill the slots with 45. They lie at indexes
    // 3 to 7, behind lid, the worn item and the better one, which Auto leaves alone.
    for (int i = 0; i < 5; ++i) HaveSoap();
    // One short of the price of 35, so the first Enhance is refused.
    Money() = 34;
    Open();
    Tap("Upgrade");
    Tap("Auto");
    EXPECT_EQ(Panel().SlottedItems(), ItemList(Items().begin() + 3, Items().end()));
    EXPECT_FALSE(Layer().allSlotsAreInUseGO) << "that was the wish";
    Pick(better);
    EXPECT_TRUE(Layer().allSlotsAreInUseGO);
    EXPECT_EQ(Panel().additionalLvl, 1);  // 45 points; 26 and 41 are needed

    Layer().parameterDrawer->plannedLevelUp = {.bonusParameterAddOnUpgrade = "flatFireDmgMod"};
    Tap("Enhance");
    Play(0.5f);
    EXPECT_EQ(Items().size(), 8);
    EXPECT_EQ(lid->changeables.lvlCurrent, 2);
    CloseLayer();  // the offer of more cash
    Play(0.6f);
    Money() = 35;
    Tap("Enhance");
    // Closed right after the tap, so the level-up has to be complete in the save by then and
    // cannot wait for time to be played.
    Tap("CloseButton", Layer().object);
    EXPECT_THAT(Items(), ElementsAre(lid, worn, better));
    EXPECT_EQ(lid->flatFireDmgMod, 3) << "as planned before the refusal";
    EXPECT_EQ(lid->changeables.currentPoints, 19);
    RestartWithNothingLost();
}

TEST_F(Inventory, WhatIsBoughtInTheShopAboveItJoinsTheListAndMovesNothing) {
    for (int i = 0; i < 57; ++i) HaveSoap();
    Open();
    ScrollView& list = *Layer()._recyclableScrollRect;
    list.SetNormalisedPosition({0, 0});
    Frames(2);
    const Item chosen = Items().back();
    Pick(chosen);
    // Added straight to the save while the layer is open; the frames let the list take it in, and
    // the selection must stay on chosen.
    const Item bought = HaveSoap();
    Frames(2);
    EXPECT_EQ(Layer().selectedItem, chosen);
    Pick(bought);
    EXPECT_EQ(Layer().selectedItem, bought);
}

TEST_F(Inventory, ModifiersAreGainedOnlyFromNewFamiliesAndOnlyUpToFive) {
    const Item lid = Have(Shield, With({{"fireResistMod", 0.1f}, {"flatColdDmgMod", 5}, {"percentageHitDmgMod", 0.1f},
                                        {"percentageCooldownMod", 0.1f}}));
    Open();
    std::set<std::string> gained, raised;
    const auto plan = [&] {
        gained = raised = {};
        // The plan differs from one opening to the next, so 80 openings are made to see every
        // outcome. With nothing put in the slots they use up nothing.
        for (int i = 0; i < 80; ++i) {
            Layer().OnUpgrade();
            gained.insert(Layer().parameterDrawer->plannedLevelUp.bonusParameterAddOnUpgrade);
            raised.insert(Layer().parameterDrawer->plannedLevelUp.secondaryParameterToUpgrade);
            Layer().ClosePanel();
        }
    };
    plan();
    // lid holds four modifiers, so one more may be gained, from a family it lacks: flatFireDmgMod,
    // for one, does not appear beside the cold damage. The empty name means that nothing is
    // gained, and the sorted set puts it first.
    EXPECT_THAT(gained,
                ElementsAre("", "flatHpMod", "percentageCritChanceMod", "percentageCritDmgMod", "percentageHpMod"));
    EXPECT_THAT(raised, ElementsAre("", "flatColdDmgMod", "percentageHitDmgMod"));
    lid->flatHpMod = 1;
    plan();
    EXPECT_THAT(gained, ElementsAre(""));
}

TEST_F(Inventory, RerollsShowWhatHasChanged) {
    const Item soap = Have(Hygienic, With({{"flatHpMod", 10}, {"percentageCritChanceMod", 0.07f}}), "Ziro");
    // Pays for two rerolls at 6 each, one of a single modifier and one of the whole item; the
    // third finds no points.
    Points() = 12;
    Open();
    const auto acknowledge = [&] {
        Tap(Layer().parametersRerollUIGO->Get<ItemResultList>()->okBtn->object);
        Play(0.6f);
    };
    Tap("Reroll");
    Look("Reroll");
    Tap("RerollButton");
    Look("RerollResult");
    EXPECT_THAT(LinesOf(Layer().parametersRerollUIGO),
                ElementsAre("Level:|1|", "Health:|10|", testing::MatchesRegex(R"(Critical Chance: \|7.0%\|.+\|new)")));
    acknowledge();
    EXPECT_THAT(TextsOf(Layer().object), testing::Not(Contains("Critical Chance: "))) << "it could be paid for again";
    Tap("RerollAll");
    Play(0.3f);
    EXPECT_EQ(soap->changeables.ownerHeroName, "");
    acknowledge();
    Tap("RerollAll");
    EXPECT_TRUE(Layer().notEnoughRerollPointsGO);
    Tap("RerollPanel/CloseButton");
    EXPECT_FALSE(Layer().notEnoughRerollPointsGO) << "it would cover the buttons below";
    RestartWithNothingLost();
}

TEST_F(Inventory, ASecondTapOnOkPaysForNoOtherReroll) {
    HaveSoap();
    Points() = 12;
    Open();
    Tap("Reroll");
    Tap("RerollAll");
    Play(0.3f);
    const Vector2 ok = ReachFor(Layer().parametersRerollUIGO->Get<ItemResultList>()->okBtn->object).point;
    // Both taps go to the same point. The first closes the result within 0.3 s, so the second
    // falls on what lies behind it and must not start a reroll: 12 - 6 leaves 6.
    for (int tap = 0; tap < 2; ++tap) {
        Pointer::Press(ok);
        Pointer::Release(ok);
        Play(0.3f);
    }
    EXPECT_FALSE(Layer().parametersRerollUIGO);
    EXPECT_EQ(Points(), 6);
}

TEST_F(Inventory, TheCoachExplainsAFullListPageByPage) {
    using enum GLOBAL_LEARNING_STATE;
    // The fixture has marked the lessons as learned, so these two are taken back to make the coach
    // appear.
    for (const auto state : {LOCATIONS_WAIT_FOR_VIEW_UPGRADE_ITEMS_MENU_FUNCTIONS,
                             LOCATIONS_WAIT_FOR_USE_UPGRADE_ITEM_UPGRADING_SLOT})
        Save().globalLearningData->GetPhase(state)->hasLearned = false;
    // 13 - i % 14 runs from 13 down to 0 four times, which gives each of the 14 collections four
    // items.
    for (int i = 0; i < 56; ++i)
        Save().upgradeItemsData->GenerateUpgradeItem(UpgradeItemSynergyType{13 - i % 14}, true);
    Open();
    for (int page = 1; page <= 4; ++page) {
        ASSERT_TRUE(Layer().functionsTutorialCoatchGO);
        Look(fmt::format("Coach{}", page));
        TapAnywhere();
        Play(0.3f);
    }
    EXPECT_TRUE(Save().globalLearningData->HasLearned(LOCATIONS_WAIT_FOR_VIEW_UPGRADE_ITEMS_MENU_FUNCTIONS));
    Layer().ReDraw(Items().back());
    Pick(Items()[49]);
    Look("Full");
    const auto bonuses = [this] {
        Tap("Set");
        return Layer().synergyInfoCardGO->Get<SynergyInfoCardBehaviour>()->descText->text;
    };
    // Read twice, with the card closed in between, to show that opening it again does not add the
    // bonuses to the text a second time.
    const std::string once = bonuses();
    Picture("Collection");
    Tap("SynergyCard");
    EXPECT_EQ(bonuses(), once);
    Tap("SynergyCard");
    Tap("Upgrade");
    Look("SlotHint");
    EXPECT_TRUE(Panel().slotTutorialGO->IsActive());
    Tap("Auto");
    EXPECT_FALSE(Panel().slotTutorialGO->IsActive());
    EXPECT_TRUE(Save().globalLearningData->HasLearned(LOCATIONS_WAIT_FOR_USE_UPGRADE_ITEM_UPGRADING_SLOT));
}

}  // namespace
