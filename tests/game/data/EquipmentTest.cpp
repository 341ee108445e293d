#include "game/data/items/RerollScreen.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemModifier.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"
#include "tests/kit/GameData.h"

#include <set>

using namespace engine;
using namespace GVLEngine::Data;
using enum UpgradeItemSynergyType;
using enum UpgradeItemType;

namespace {

// Both name getters ignore the item and return what the test stored; until then that is an empty
// string, meaning no modifier was found. Each call that shows something replaces the whole of
// shown, so it holds the latest message.
class RerollScreenStandIn : public RerollScreen {
public:
    int points = 1000;
    std::string gained, raised;
    std::vector<std::string> shown;

    bool TryPayRerollPoints(int price) override {
        if (price > points) return false;
        points -= price;
        return true;
    }
    void ShowNotEnoughRerollPointsWarning() override { shown = {"warning"}; }
    std::string GetRandomVariableNameFromNonExisting(Shared<UpgradeItem>) override { return gained; }
    std::string GetRandomVariableNameFromExisting(Shared<UpgradeItem>) override { return raised; }
    void ShowRerolledItem(Shared<UpgradeItem>, std::string oldName, std::string oldValue, std::string newName,
                          std::string newValue) override {
        shown = {oldName, oldValue, newName, newValue};
    }
};

class EquipmentTest : public GameData {
protected:
    Ref<UpgradeItemsData> equipment = data->upgradeItemsData;
    RerollScreenStandIn screen;

    // Appends to the kinds already offered. The rarity is derived from the synergy type so that a
    // request by rarity finds these kinds too.
    void Offer(UpgradeItemSynergyType synergyType, std::vector<UpgradeItemType> types) {
        for (const UpgradeItemType type : types) {
            const auto kind = New<UpgradeItemMetaData>();
            kind->synergyType = synergyType;
            kind->type = type;
            kind->rarity = UpgradeItemMetaListData::GetRarityOfSynergyType(synergyType);
            data->upgradeItemMetaListData->upgradeItemMetaDataList.push_back(kind);
        }
    }

    // What every made item must be.
    void ExpectFreshModifiers(const UpgradeItem& item) {
        // A multiset keeps repeated groups, so a size different from that of a plain set reveals
        // two modifiers of one group.
        std::multiset<ModifierGroup> groups;
        bool hasMain = false;
        for (const UpgradeItemModifier& modifier : upgradeItemModifiers) {
            const float value = item.*modifier.field;
            if (value == 0) continue;
            groups.insert(modifier.group);
            hasMain |= modifier.mainOf == item.itemType;
            const auto& least = modifier.IsFlat() ? equipment->flatMinValues : equipment->percentageMinValues;
            const auto& most = modifier.IsFlat() ? equipment->flatMaxValues : equipment->percentageMaxValues;
            EXPECT_GE(value, least.At(item.tier)) << modifier.name;
            EXPECT_LE(value, most.At(item.tier)) << modifier.name;
            if (modifier.IsFlat()) EXPECT_EQ(value, std::floor(value)) << modifier.name;
        }
        EXPECT_TRUE(hasMain);
        EXPECT_TRUE(groups.size() == 4 || groups.size() == 5) << groups.size();
        EXPECT_EQ(std::set(groups.begin(), groups.end()).size(), groups.size());
        EXPECT_EQ(item.changeables.lvlCurrent, 0);
        EXPECT_TRUE(item.changeables.isNew);
    }
};

TEST_F(EquipmentTest, MadeItemsHaveAMainModifierAndOthersOfDifferentGroups) {
    const std::vector<UpgradeItemType> all = {Hygienic, Food, Light_Weapon, Heavy_Weapon, Shield, Relic};
    Offer(Rookie, all);
    Offer(Boss, all);
    // A modifier is the main one of a single type, so it adds one pair at most however often it is
    // drawn. That makes the final size comparable with that of the modifier table.
    std::set<std::pair<UpgradeItemType, std::string>> mains;
    for (int i = 0; i < 600; ++i) {
        // Odd rounds ask by synergy type, even rounds by rarity. Of the two synergy types on
        // offer, COMMON has to give Rookie.
        const auto item = i % 2 ? equipment->GenerateUpgradeItem(Boss, false)
                                : equipment->GenerateUpgradeItem(UpgradeItemRarity::COMMON, false);
        EXPECT_EQ(item->synergyType, i % 2 ? Boss : Rookie);
        EXPECT_EQ(item->tier, i % 2 ? 4 : 1);
        EXPECT_EQ(item->UID.size(), 36);
        EXPECT_EQ(item->changeables.ownerHeroName, "");
        ExpectFreshModifiers(*item);
        for (const UpgradeItemModifier& modifier : upgradeItemModifiers)
            if (modifier.mainOf == item->itemType && (*item).*modifier.field > 0)
                mains.insert({item->itemType, modifier.name});
    }
    EXPECT_EQ(mains.size(), upgradeItemModifiers.size());  // each is drawn as the main one of its type
    EXPECT_TRUE(equipment->saveable.upgradeItems.empty());
    // The item is asked to be stored this time, so the list staying empty shows that a failed
    // generation adds nothing.
    EXPECT_THROW(equipment->GenerateUpgradeItem(Urban, true), std::runtime_error);
    EXPECT_TRUE(equipment->saveable.upgradeItems.empty());
}

TEST_F(EquipmentTest, TheFormsOfGenerationDrawInTheirOwnOrder) {
    Offer(Rookie, {Light_Weapon});
    // Predicts the main modifier by repeating the draws before it. The earlier values are dropped,
    // as just the advance of the generator counts: one step for the form by synergy type, two for
    // the form by rarity.
    const auto flatDamageAfter = [](int earlierDraws) {  // of the kind, and perhaps of the number of modifiers
        Random::Seed(5);
        for (int i = 0; i < earlierDraws; ++i) Random::Int(0, 2);
        return FindModifier(ModifierGroup::FLAT_DAMAGE, Random::Int(1, 8))->field;
    };
    const auto bySynergy = flatDamageAfter(1), byRarity = flatDamageAfter(2);
    // If a seed gave the same field twice, the two orders could not be told apart, so a changed
    // seed has to pass this.
    ASSERT_NE(bySynergy, byRarity);
    Random::Seed(5);
    EXPECT_GT((*equipment->GenerateUpgradeItem(Rookie, false)).*bySynergy, 0);
    Random::Seed(5);
    EXPECT_GT((*equipment->GenerateUpgradeItem(UpgradeItemRarity::COMMON, false)).*byRarity, 0);
}

TEST_F(EquipmentTest, NewItemsAreSavedAndTheFirstOneTeaches) {
    Offer(Rookie, {Food});
    // Added before there is a save manager, so it is missing from the saves below but counts among
    // the new items.
    equipment->AddToInventory(New<UpgradeItem>());
    EXPECT_EQ(equipment->saveable.upgradeItems[0]->UID.size(), 36);
    const auto saveManager = AddSaveManager();
    data->globalLearningData->InitLearningPhases();
    equipment->GenerateUpgradeItem(Rookie, true);
    equipment->GenerateUpgradeItem(UpgradeItemRarity::COMMON, true);
    // Two items are made, yet the learning data is saved once, ahead of the first save of the
    // items.
    EXPECT_THAT(saveManager->saves, testing::ElementsAre("GlobalLearningData", "UpgradeItemData", "UpgradeItemData"));
    EXPECT_EQ(equipment->GetNewCount(), 3);
}

TEST_F(EquipmentTest, ARerollReplacesOneModifier) {
    const auto saveManager = AddSaveManager();
    // The prices fit 6 * (lvl + 1): 6 at level 0, 24 at level 3, 54 at level 8. The level also
    // raises the upper end of the new value, for a flat one from 15 to 24 at level 3, while the
    // lower end stays.
    struct Case {
        int lvl, price;
        const char *lost, *oldText, *gained;
        float least, most;  // of the new value; tier 1 draws 5 to 15 or 0.01 to 0.03
    };
    for (const Case& want : {Case{0, 6, "flatHpMod", "12", "flatFireDmgMod", 5, 15},
                             Case{3, 24, "flatHpMod", "12", "percentageFireDmgMod", 0.01f, 0.13f},
                             Case{3, 24, "percentageCooldownMod", "4.5%", "flatFireDmgMod", 5, 24},
                             Case{8, 54, "percentageCooldownMod", "4.5%", "hitResistMod", 0.01f, 0.44f}}) {
        SCOPED_TRACE(fmt::format("{} at level {}", want.lost, want.lvl));
        float least = 1000, most = 0;
        for (int i = 0; i < 300; ++i) {
            const auto item = New<UpgradeItem>();
            item->flatHpMod = 12;
            item->percentageCooldownMod = 0.045f;
            item->changeables.lvlCurrent = want.lvl;
            screen.points = want.price;
            screen.gained = want.gained;
            saveManager->saves.clear();
            equipment->RerollAParameter(item, screen, want.lost);
            const float value = (*item).*FindModifier(want.gained)->field;
            least = std::min(least, value);
            most = std::max(most, value);
            EXPECT_EQ((*item).*FindModifier(want.lost)->field, 0);
            EXPECT_EQ(screen.points, 0);
            EXPECT_THAT(screen.shown,
                        testing::ElementsAre(want.lost, want.oldText, want.gained, fmt::format("{}", value)));
            EXPECT_THAT(saveManager->saves, testing::ElementsAre("PlayerData", "UpgradeItemWithoutDateData"));
        }
        EXPECT_GE(least, want.least);
        EXPECT_LE(most, want.most);
        // A constant would also stay within the limits, so for 5 to 15 the values must spread over
        // more than 5.
        EXPECT_GT(most - least, (want.most - want.least) / 2);
    }
}

TEST_F(EquipmentTest, ARerollThatCannotBeDoneChangesNothing) {
    const auto saveManager = AddSaveManager();
    const auto item = New<UpgradeItem>();
    item->flatHpMod = 12;
    item->changeables.lvlCurrent = 0;
    screen.gained = "flatFireDmgMod";
    screen.points = 5;
    equipment->RerollAParameter(item, screen, "flatHpMod");
    EXPECT_THAT(screen.shown, testing::ElementsAre("warning"));
    screen.points = 6;
    // The points now cover the price of 6, but there is nothing to gain. The reroll has to end
    // with an error naming the modifier, and without payment.
    screen.gained = "";
    Log::ExpectError("'flatHpMod'");
    equipment->RerollAParameter(item, screen, "flatHpMod");
    EXPECT_EQ(screen.points, 6);
    EXPECT_EQ(item->flatHpMod, 12);
    EXPECT_TRUE(saveManager->saves.empty());
}

TEST_F(EquipmentTest, AFullRerollKeepsIdentityLevelAndMark) {
    Offer(Boss, {Relic});
    const auto item = New<UpgradeItem>();
    item->UID = "mine";
    item->synergyType = Boss;
    item->itemType = Food;
    item->flatHpMod = 999;
    item->changeables = {
        .ownerHeroName = "Ziro", .lvlCurrent = 4, .isNew = false, .currentPoints = 7, .isMarked = true};
    equipment->saveable.upgradeItems = {New<UpgradeItem>(), item};
    // The same draws without the bonus show what the bonus raised.
    const auto reroll = [&](int flat, float percent) {
        Random::Seed(3);
        EXPECT_EQ(equipment->RerollItemInCollectionAndKeepItsLvl(New<UpgradeItem>(*item), flat, percent, screen), item);
        return *item;
    };
    const UpgradeItem plain = reroll(0, 0);
    EXPECT_EQ(plain.UID, "mine");
    EXPECT_EQ(plain.itemType, Relic);
    EXPECT_EQ(plain.tier, 4);
    EXPECT_EQ(plain.changeables.ownerHeroName, "");
    EXPECT_EQ(plain.changeables.lvlCurrent, 4);
    EXPECT_EQ(plain.changeables.currentPoints, 0);
    EXPECT_TRUE(plain.changeables.isMarked && plain.changeables.isNew);
    // Picks a modifier the item has beside its main one; if several fit, the last wins. This must
    // happen before the second reroll, which asks the screen for the name.
    for (const UpgradeItemModifier& modifier : upgradeItemModifiers)
        if (plain.*modifier.field > 0 && modifier.mainOf != Relic) screen.raised = modifier.name;
    const UpgradeItem raised = reroll(10, 0.5f);
    for (const UpgradeItemModifier& modifier : upgradeItemModifiers) {
        const float before = plain.*modifier.field;
        // A modifier the item lacks gets no bonus and stays at zero. A flat 20 would become 30, a
        // percentage of 0.1 would become 0.6.
        const bool isRaised = before > 0 && (modifier.mainOf == Relic || modifier.name == screen.raised);
        EXPECT_EQ(raised.*modifier.field, isRaised ? before + (modifier.IsFlat() ? 10 : 0.5f) : before)
            << modifier.name;
    }
}

TEST_F(EquipmentTest, ARerollOfAnOldItemResetsItsLevelOnly) {
    const auto old = New<UpgradeItem>();
    old->UID = "mine";
    old->itemType = Shield;
    old->tier = 3;
    old->flatHpMod = 999;
    old->changeables = {.ownerHeroName = "Ziro", .lvlCurrent = 4, .isNew = false, .currentPoints = 7, .isMarked = true};
    // Unlike the reroll in the collection, this one keeps the owner and puts the level back to 0.
    // It returns a separate item and leaves the old one with its 999.
    const auto item = equipment->ReRollItemAndResetItsLvl(old);
    ExpectFreshModifiers(*item);
    EXPECT_EQ(item->UID, "mine");
    EXPECT_EQ(item->changeables.ownerHeroName, "Ziro");
    EXPECT_EQ(item->changeables.currentPoints, 0);
    EXPECT_TRUE(item->changeables.isMarked);
    EXPECT_EQ(old->flatHpMod, 999);
}

TEST_F(EquipmentTest, AModifierIsRaisedByItsName) {
    UpgradeItem item;
    // The name decides which amount is added: flat health gets 3, the resistance 0.5.
    // percentageCooldownMod and the empty name leave the item as it was.
    for (const char* name : {"flatHpMod", "coldResistMod", "percentageCooldownMod", ""})
        UpgradeItemsData::IncrementPropertyByName(item, name, 3, 0.5f);
    EXPECT_EQ(item.flatHpMod, 3);
    EXPECT_EQ(item.coldResistMod, 0.5f);
    EXPECT_EQ(item.percentageCooldownMod, 0);
}

TEST_F(EquipmentTest, ASetIsOneItemOfEachTypeAndOneSynergyType) {
    const auto urban = New<UpgradeItemSynergyTypeObject>();
    urban->synergyType = Urban;
    data->upgradeItemSynergyTypeListData->upgradeItemSynergyTypeList = {urban};
    HeroData hero;
    hero.name = "Ziro";
    const auto wear = [&](UpgradeItemSynergyType synergyType, UpgradeItemType type) {
        const auto item = New<UpgradeItem>();
        item->synergyType = synergyType;
        item->itemType = type;
        item->changeables.ownerHeroName = hero.name;
        equipment->saveable.upgradeItems.push_back(item);
        return item;
    };
    for (const UpgradeItemType type : {Hygienic, Food, Light_Weapon, Heavy_Weapon, Shield}) wear(Urban, type);
    wear(Rookie, Food);  // a second one counts for nothing
    // Six items are worn by now, but with Food twice and no Relic they cover five types.
    EXPECT_FALSE(equipment->IsSynergyWorks(&hero));
    EXPECT_EQ(equipment->GetSynergyTypeOfHero(&hero), nullptr);
    const auto relic = wear(Urban, Relic);
    EXPECT_TRUE(equipment->IsSynergyWorks(&hero));
    EXPECT_EQ(equipment->GetSynergyTypeOfHero(&hero), urban);
    // The six types are still covered, so the set works, but its items no longer share one synergy
    // type and the lookup gives null.
    relic->synergyType = Rookie;
    EXPECT_TRUE(equipment->IsSynergyWorks(&hero));
    EXPECT_EQ(equipment->GetSynergyTypeOfHero(&hero), nullptr);
}

TEST(UpgradeItemTest, PricesAndPointsFollowTierLevelAndModifiers) {
    // The second row by hand: 2 * 1.4085 is 2.817, so the sell price is 3; half of that, 1.5, goes
    // to the even 2 as cost; 5 * 1.4085 is 7.04, so the recycle cost is 7. The highest level is
    // three times the tier, except that tier 6 has none.
    struct Case {
        UpgradeItemSynergyType synergyType;
        int tier, lvl;
        float flatHp, fireResist;
        float totalValue;
        int sellPrice, cost, recycleCost, upgradePoint, maxLvl;
    };
    for (const Case& want : {Case{Rookie, 1, 0, 0, 0, 5, 2, 1, 5, 9, 3},
                             Case{Rookie, 1, 0, 10, 0, 15, 3, 2, 7, 9, 3},        // 11 to the power 1/7: 1.4085
                             Case{Boss, 4, 1, 10, 0, 140, 23, 12, 56, 53, 12},    // 11.5 goes to the even 12
                             Case{Rookie, 3, 2, 0, 0.5f, 20, 19, 10, 48, 64, 9},  // 9.5 goes to the even 10
                             Case{Rookie, 6, 0, 0, 0, 5, 12, 6, 30, 0, 0}}) {
        SCOPED_TRACE(fmt::format("tier {} level {} health {}", want.tier, want.lvl, want.flatHp));
        UpgradeItem item;
        item.synergyType = want.synergyType;
        item.tier = want.tier;
        item.changeables.lvlCurrent = want.lvl;
        item.flatHpMod = want.flatHp;
        item.fireResistMod = want.fireResist;
        EXPECT_EQ(item.GetTotalValue(), want.totalValue);
        EXPECT_EQ(item.GetRecycleScore(), want.totalValue * (want.lvl + 1));
        EXPECT_EQ(item.GetSellPrice(), want.sellPrice);
        EXPECT_EQ(item.GetCost(), want.cost);
        EXPECT_EQ(item.GetRecycleCost(), want.recycleCost);
        EXPECT_EQ(item.GetUpgradePoint(), want.upgradePoint);
        EXPECT_EQ(item.GetMaxLvl(), want.maxLvl);
    }
}

}  // namespace
