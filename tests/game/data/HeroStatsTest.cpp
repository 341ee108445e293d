/*
 * Checks how equipment changes the stats of heroes and weapons. Parameter rows take a list of
 * items and add its modifiers, then the bonuses of the synergy type if six items share it; the
 * bonuses come from the game data, so the fixture registers them there. The hero's own getters
 * find the items by owner name in the saved inventory instead. Other getters work without items
 * and assume a whole set of a given type and level. Last, the run-time copies combine the row of
 * the saved level with the equipment worn.
 */
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine::Data;
using enum DamageType;

namespace {

using Item = UpgradeItem;
using Bonuses = UpgradeItemSynergyTypeObject;
using Mods = std::vector<std::pair<float UpgradeItemModifiers::*, float>>;  // one item for each

class HeroStatsTest : public GameData {
protected:
    // The game data holds this same object, so bonuses that a test sets later are seen by the
    // getters without registering it again.
    Shared<Bonuses> boss = New<Bonuses>();
    HeroData hero;
    WeaponData pistol, grenade;

    HeroStatsTest() {
        boss->synergyType = UpgradeItemSynergyType::Boss;
        data->upgradeItemSynergyTypeListData->upgradeItemSynergyTypeList = {boss};
        hero.name = "Ziro";
        hero.baseWeapon = &pistol;
        hero.special2Weapon = &grenade;
    }

    // Each pair gets an item of its own, so naming a field twice tests the sum over items.
    static ItemList Make(const Mods& mods) {
        ItemList items;
        for (const auto& [field, value] : mods) {
            items.push_back(New<UpgradeItem>());
            (*items.back()).*field = value;
        }
        return items;
    }
    // Six plain items.
    static ItemList MakeBossSet() {
        // A zero modifier counts as none, so differences come from the set alone. The six items
        // keep the same default item type: for these getters the number and the synergy type make
        // a set, not the item types.
        ItemList items = Make(Mods(6, {&Item::flatHpMod, 0}));
        for (const auto& item : items) item->synergyType = UpgradeItemSynergyType::Boss;
        return items;
    }
};

TEST_F(HeroStatsTest, EachItemAddsItsPositiveModifiers) {
    const auto stamina = [](float base, const Mods& mods) {
        return CharacterParameter{.stamina = base}.GetStaminaWithUpgradeItemBonus(Make(mods));
    };
    EXPECT_EQ(stamina(152.5f, {}), 152.5f);
    EXPECT_EQ(stamina(100, {{&Item::percentageHpMod, 0.125f}}), 112);  // halves go to the even neighbour
    EXPECT_EQ(stamina(100, {{&Item::percentageHpMod, 0.375f}}), 138);
    // The negative modifier is skipped; adding it would give 110.
    EXPECT_EQ(stamina(100, {{&Item::percentageHpMod, -0.1f}, {&Item::percentageHpMod, 0.2f}}), 120);
    // The percentage applies to the base alone and the flat part follows: 105 + 12. The other
    // order would give 117.6 and round to 118.
    EXPECT_EQ(stamina(100, {{&Item::flatHpMod, 12}, {&Item::percentageHpMod, 0.05f}}), 117);

    const auto damage = [](DamageType type, int base, const Mods& mods) {
        const WeaponParameter row{
            .damageType = type, .damageValue = base, .postAttackDamageType = type, .postAttack = base};
        EXPECT_EQ(row.GetPostDamageWithUpgradeItemBonus(Make(mods)), row.GetDamageWithUpgradeItemBonus(Make(mods)));
        return row.GetDamageWithUpgradeItemBonus(Make(mods));
    };
    // Damage is rounded up, unlike stamina: 10.5 becomes 11, where rounding to even would give 10.
    EXPECT_EQ(damage(FIRE_DAMAGE, 10, {{&Item::percentageFireDmgMod, 0.05f}}), 11);
    EXPECT_EQ(damage(FIRE_DAMAGE, 50, {{&Item::percentageFireDmgMod, 0.2f}}), 61);  // a float's 1.2 is above 1.2
    EXPECT_EQ(damage(FIRE_DAMAGE, 10, {{&Item::flatFireDmgMod, 3}, {&Item::flatColdDmgMod, 5}}), 13);
    EXPECT_EQ(damage(ULTIMATE, 10, {{&Item::flatFireDmgMod, 3}, {&Item::percentageHitDmgMod, 0.5f}}), 10);

    const WeaponParameter row{.coolDown = 10, .critChance = 0.9f, .critDamageModifier = 2};
    const ItemList items = Make({{&Item::percentageCooldownMod, 0.25f},
                                 {&Item::percentageCooldownMod, 0.5f},
                                 {&Item::percentageCritChanceMod, 0.2f},
                                 {&Item::percentageCritDmgMod, 1.5f}});
    // The modifiers are summed before they are applied: 10 * (1 - 0.75). Applying them in turn
    // would give 3.75. The log shows the running sum after each item.
    EXPECT_EQ(row.GetCooldownWithUpgradeItemBonus(items), 2.5f);
    EXPECT_TRUE(Log::Contains("Cooldownmod: 0.25"));
    EXPECT_TRUE(Log::Contains("Cooldownmod: 0.75"));
    EXPECT_EQ(row.GetCriticalChanceWithUpgradeItemBonus(items), 1);
    EXPECT_EQ(row.GetCriticalDamageWithUpgradeItemBonus(items), 3.5f);
}

TEST_F(HeroStatsTest, EachResistanceHasItsModifierAndBonusAndEndsAtOne) {
    const CharacterParameter row{.hitResist = 1.2f, .fireResist = 0.25f};
    boss->fireResistBonus = 0.125f;
    boss->allResistBonus = 0.0625f;
    ItemList items = MakeBossSet();
    items[2]->fireResistMod = 0.5f;
    // The row, the modifier and both bonuses add up: 0.25 + 0.5 + 0.125 + 0.0625. These fractions
    // are exact in binary, so plain equality works.
    EXPECT_EQ(row.GetFireResistWithUpgradeItemBonus(items), 0.9375f);
    EXPECT_EQ(row.GetColdResistWithUpgradeItemBonus(items), 0.0625f);
    EXPECT_EQ(row.GetHitResistWithUpgradeItemBonus(items), 1);
    // Without items the row's value comes back as it is, even above one.
    EXPECT_EQ(row.GetHitResistWithUpgradeItemBonus({}), 1.2f);
}

TEST_F(HeroStatsTest, OnlyAFullSetOfOneSynergyTypeGivesItsBonuses) {
    boss->healthBonusFlat = 7;
    boss->healthBonusPercent = 0.5f;
    boss->allDamageBonusFlat = 2;
    boss->allDamageBonusPercent = 0.25f;
    boss->coldDamageBonus = 0.25f;
    boss->hitDamageBonus = -1;
    boss->criticalHitBonus = 0.25f;
    boss->missShotBonus = 0.5f;
    boss->specialReloadTimeBonus = 1;
    boss->actionPointBonusFlat = 2.5f;
    boss->cashRewardBonusFlat = 30;
    boss->cashRewardBonusPercent = -0.5f;
    boss->scoreBonus = 4;
    const CharacterParameter body{.stamina = 100};
    const auto weapon = [](float coolDown, DamageType type) {
        return WeaponParameter{.coolDown = coolDown,
                               .damageType = type,
                               .damageValue = 10,
                               .critChance = 0.25f,
                               .missChance = 0.25f,
                               .postAttackDamageType = COLD_DAMAGE,
                               .postAttack = 10};
    };
    const ItemList set = MakeBossSet();
    EXPECT_EQ(body.GetStaminaWithUpgradeItemBonus(set), 157);
    // Both percentages are added first: 10 * 1.5 + 2. The hit damage bonus of -1 below is ignored,
    // which leaves 10 * 1.25 + 2 = 14.5, rounded up to 15.
    EXPECT_EQ(weapon(8, COLD_DAMAGE).GetDamageWithUpgradeItemBonus(set), 17);
    EXPECT_EQ(weapon(8, HIT_DAMAGE).GetDamageWithUpgradeItemBonus(set), 15);
    EXPECT_EQ(weapon(8, ULTIMATE).GetDamageWithUpgradeItemBonus(set), 15);
    // Set bonuses do not reach the damage after the attack, though its type is cold too.
    EXPECT_EQ(weapon(8, COLD_DAMAGE).GetPostDamageWithUpgradeItemBonus(set), 10);
    EXPECT_EQ(weapon(8, COLD_DAMAGE).GetCooldownWithUpgradeItemBonus(set), 8);
    // The reload bonus takes off its full 1 here, while a cooldown of 8 stays untouched above.
    EXPECT_EQ(weapon(8.5f, COLD_DAMAGE).GetCooldownWithUpgradeItemBonus(set), 7.5f);
    EXPECT_EQ(weapon(8, COLD_DAMAGE).GetCriticalChanceWithUpgradeItemBonus(set), 0.5f);
    // 0.25 - 0.5 would be negative, so the chance ends at zero.
    EXPECT_EQ(weapon(8, COLD_DAMAGE).GetMissChanceWithUpgradeItemBonus(set), 0);

    // Replaces the whole inventory, so items of an earlier round cannot complete a later set.
    const auto give = [&](const ItemList& items) {
        data->upgradeItemsData->saveable.upgradeItems = items;
        for (const auto& item : items) item->changeables.ownerHeroName = hero.name;
    };
    give(set);
    EXPECT_EQ(hero.GetActionPointWithUpgradeItemBonus(), 2);
    EXPECT_EQ(hero.GetCashRewardBonusFlatWithUpgradeItemBonus(), 30);
    EXPECT_EQ(hero.GetCashRewardBonusPercentWithUpgradeItemBonus(), 0);
    EXPECT_EQ(hero.GetSpiritBonusWithUpgradeItemBonus(), 4);

    ItemList five = set;
    five.pop_back();
    // A new set is needed because the list shares its items: changing one taken from set would
    // change set and five as well.
    const ItemList mixed = MakeBossSet();
    mixed[5]->synergyType = UpgradeItemSynergyType::Urban;
    for (const ItemList& items : {five, mixed, ItemList()}) {
        EXPECT_EQ(body.GetStaminaWithUpgradeItemBonus(items), 100);
        EXPECT_EQ(weapon(9, ULTIMATE).GetDamageWithUpgradeItemBonus(items), 10);
        EXPECT_EQ(weapon(9, ULTIMATE).GetCooldownWithUpgradeItemBonus(items), 9);
        give(items);
        EXPECT_EQ(hero.GetSpiritBonusWithUpgradeItemBonus(), 0);
    }
}

TEST_F(HeroStatsTest, AnAssumedSetCountsItsRarityAndLevels) {
    const CharacterParameter body{.stamina = 100};
    const WeaponParameter weapon{.coolDown = 10,
                                 .damageType = COLD_DAMAGE,
                                 .damageValue = 100,
                                 .critChance = 0.5f,
                                 .critDamageModifier = 2,
                                 .missChance = 0.5f,
                                 .postAttack = 100};
    // Hides the fixture's member of the same name, hence this->boss below.
    const int boss = static_cast<int>(UpgradeItemSynergyType::Boss);
    this->boss->specialReloadTimeBonus = 1;
    this->boss->coldDamageBonus = 0.5f;
    struct Case {
        int synergyType, lvl;
        float stamina;
        int damage, postDamage;
        float criticalChance, criticalDamage, coolDown;
    };
    // Level 0 counts as level 1, and type 14 changes nothing. Critical chance and critical damage
    // gain the same amount, 0.363 for Boss at level 8; for type 13 it is 0.853, and the chance of
    // 1.353 is cut to 1. Boss has 50 more damage than post damage because the cold bonus of 0.5
    // applies to the former alone.
    for (const Case& want :
         {Case{0, 1, 122, 106, 106, 0.54f, 2.04f, 9.4f}, Case{0, 0, 122, 106, 106, 0.54f, 2.04f, 9.4f},
          Case{boss, 8, 72 + 23 + 130, 193, 143, 0.863f, 2.363f, 7.005f},  // levels 1 to 7: 23 points
          Case{13, 20, 100 + 69 + 177, 194, 194, 1, 2.853f, 7.555f},       // all 15 levels: 69
          Case{14, 8, 100, 100, 100, 0.5f, 2, 10}}) {
        SCOPED_TRACE(fmt::format("type {} level {}", want.synergyType, want.lvl));
        EXPECT_EQ(body.GetStaminaWithSynergyAndGivenItemLvl(want.synergyType, want.lvl), want.stamina);
        EXPECT_EQ(weapon.GetDamageWithSynergyAndGivenItemLvl(want.synergyType, want.lvl), want.damage);
        EXPECT_EQ(weapon.GetPostDamageWithSynergyAndGivenItemLvl(want.synergyType, want.lvl), want.postDamage);
        EXPECT_FLOAT_EQ(weapon.GetCriticalChanceWithSynergyAndGivenItemLvl(want.synergyType, want.lvl),
                        want.criticalChance);
        EXPECT_FLOAT_EQ(weapon.GetCriticalDamageWithSynergyAndGivenItemLvl(want.synergyType, want.lvl),
                        want.criticalDamage);
        EXPECT_FLOAT_EQ(weapon.GetCooldownWithSynergyAndGivenItemLvl(want.synergyType, want.lvl), want.coolDown);
    }
}

TEST_F(HeroStatsTest, RunTimeCopiesHoldTheRowsOfTheCurrentLevelsWithEquipment) {
    hero.characterParameters = {
        {.stamina = 10}, {.stamina = 20, .chaseRange = 5, .fireResist = 0.25f}, {.stamina = 30}};
    pistol.parameters = {
        {.damageValue = 1}, {.coolDown = 2, .damageValue = 10, .missChance = 0.25f}, {.damageValue = 3}};
    grenade.parameters = {{.damageValue = 1}, {.damageValue = 2}, {.damageValue = 50, .postAttack = 3}};
    hero.lastCharacterParameter.chaseRange = 400;
    pistol.lastParameter.missChance = 0.75f;
    const auto survivor = New<Survivor>();
    survivor->heroData = &hero;
    survivor->saveables = {.heroLvl = 1, .baseWeaponLvl = 2, .special2WeaponLvl = 3};
    data->survivorsData->heroes = {survivor};
    const ItemList items = Make(
        {{&Item::flatHpMod, 5}, {&Item::flatBulletDmgMod, 7}, {&Item::fireResistMod, 0.5f}, {&Item::flatHpMod, 100}});
    for (const auto& item : items) item->changeables.ownerHeroName = item == items.back() ? "Harper" : "Ziro";
    data->upgradeItemsData->saveable.upgradeItems = items;

    data->survivorsData->InitLastParameters();
    // For the hero, level 1 picks the second row, 20 + 5. Weapon levels count from one: level 2 of
    // the pistol picks its second row, 10 + 7. The 100 health belongs to Harper and must not show
    // up.
    EXPECT_EQ(hero.lastCharacterParameter.stamina, 25);
    EXPECT_EQ(hero.lastCharacterParameter.fireResist, 0.75f);
    // The chase range keeps its run-time value although the row says 5, whereas the miss chance is
    // taken from the row.
    EXPECT_EQ(hero.lastCharacterParameter.chaseRange, 400);
    EXPECT_EQ(pistol.lastParameter.damageValue, 17);
    EXPECT_EQ(pistol.lastParameter.missChance, 0.25f);
    EXPECT_EQ(grenade.lastParameter.damageValue, 57);
    EXPECT_EQ(grenade.lastParameter.postAttack, 10);

    survivor->saveables.baseWeaponLvl = 1;
    survivor->saveables.special2WeaponLvl = 2;
    hero.lastCharacterParameter.Reset(&hero);
    pistol.lastParameter.Reset(&hero);
    grenade.lastParameter.Reset(&hero);
    // Reset picks the hero's first row at level 1, so this is 10 + 5.
    EXPECT_EQ(hero.lastCharacterParameter.stamina, 15);
    EXPECT_EQ(pistol.lastParameter.damageValue, 8);
    EXPECT_EQ(pistol.lastParameter.missChance, 0);
    EXPECT_EQ(grenade.lastParameter.damageValue, 9);

    // A hero's copy in a battle has weapons of its own.
    HeroData copy = hero;
    // Reset gets the copied hero, whose slot points at this weapon, while the survivor still
    // points at the original hero. The copied value was 9, so 57, from 50 + 7, shows that the new
    // level was read.
    WeaponData ownGrenade = grenade;
    copy.special2Weapon = &ownGrenade;
    survivor->saveables.special2WeaponLvl = 3;
    ownGrenade.lastParameter.Reset(&copy);
    EXPECT_EQ(ownGrenade.lastParameter.damageValue, 57);
}

}  // namespace
