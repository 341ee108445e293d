/*
 * Checks the rules for a player's heroes, team, support items, shields, power-ups and met enemies,
 * and which changes are saved. RosterTest builds records with its Add methods and puts them in the
 * lists of `data`, so a test holds the same objects that the rules read and can change them
 * between two calls. Its save manager notes saves by name, and SavesOf returns those of one call.
 * Levels start at 1, so a level reads the row one below its number.
 */
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/HeroUpgradeCostData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/data/units/WeaponData.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine::Data;
using testing::ElementsAre;

namespace {

class RosterTest : public GameData {
protected:
    Ref<SaveManagerStandIn> saveManager = AddSaveManager();

    Shared<Survivor> AddHero(const std::string& name, UnitStatus status = UnitStatus::UNLOCKED) {
        const auto survivor = New<Survivor>();
        survivor->heroData = MakeRecord<HeroData>();
        survivor->heroData->name = name;
        // Each weapon gets four rows, one for each of the levels 1 to 4 that the tests use.
        for (const auto weapon : {&HeroData::baseWeapon, &HeroData::special1Weapon, &HeroData::special2Weapon}) {
            (*survivor->heroData).*weapon = MakeRecord<WeaponData>();
            ((*survivor->heroData).*weapon)->parameters.resize(4);
        }
        survivor->saveables.status = status;
        data->survivorsData->heroes.push_back(survivor);
        return survivor;
    }
    // The class given as Table decides what kind of item this is. Every price adds one level, so
    // {100, 200} makes an item with two levels and the default has a single one.
    template <class Table>
    Shared<Deployable> AddSupportItem(const std::string& name, UnitStatus status, std::vector<int> prices = {0}) {
        const Ref<Table> table = MakeRecord<Table>();
        for (const int price : prices) table->parameters.emplace_back().upgradeCost = price;
        const auto item = New<Deployable>();
        item->name = name;
        item->saveable.status = status;
        item->deployableData = table;
        data->deployablesData->deployables.push_back(item);
        return item;
    }
    Shared<PowerUpInventoryItem> AddPowerUp(int cost, int volumen, PowerUpLocation location = {}) {
        const auto entry = New<PowerUpInventoryItem>();
        entry->powerUpData = MakeRecord<PowerUpData>();
        entry->powerUpData->cost = cost;
        entry->saveables.volumen = volumen;
        entry->saveables.location = location;
        data->powerUpInventoryData->inventory.push_back(entry);
        return entry;
    }
    int& Money() { return data->playerData->saveables.moneyNum; }

    // What the call had saved.
    std::vector<std::string> SavesOf(const std::function<void()>& call) {
        // What the set-up and earlier calls saved is dropped first. Nothing is awaited afterwards,
        // so only saves asked for before the call returns are counted.
        saveManager->saves.clear();
        call();
        return saveManager->saves;
    }
};

TEST_F(RosterTest, ChangesSaveExactlyWhatTheyTouch) {
    const auto ziro = AddHero("Ziro"), harper = AddHero("Harper", UnitStatus::LOCKED);
    const auto barricade = AddSupportItem<BarricadeData>("Barricade", UnitStatus::UNLOCKED);
    const auto turret = AddSupportItem<TurretData>("Turret", UnitStatus::LOCKED);
    const auto medkit = AddPowerUp(5, 1);
    const auto slowie = New<EnemyEntryData>();
    slowie->enemyData = MakeRecord<EnemyData>();
    data->enemyCollectionData->saveables.enemyCollection = {slowie};
    data->globalLearningData->InitLearningPhases();
    // One of the three slots is open and filled, so the turret is the item that opens the second.
    data->supportItemsData->saveable.usedSupportItems = {"Barricade", "", ""};
    data->playerData->saveables.unlockedSupportItemSlotCount = 1;
    const auto shield = MakeRecord<BusShieldData>();

    SurvivorsData& roster = *data->survivorsData;
    TeamData& team = *data->teamData;
    SupportItemsData& slots = *data->supportItemsData;
    PowerUpInventoryData& powerUps = *data->powerUpInventoryData;
    EnemyCollectionData& enemies = *data->enemyCollectionData;
    const Ref<HeroData> hero = ziro->heroData, other = harper->heroData;
    const Ref<PowerUpData> kind = medkit->powerUpData;

    // Each step works on what the earlier ones left, so the order matters. Replacing `hero` by
    // `other` saves once and finds no `hero` the second time, and the medkit count goes 1, 3, 5,
    // 4, 3, so there is nothing negative to mend and nothing to save.
    const struct {
        const char* what;
        std::function<void()> call;
        // An empty list means that the call must not save. A hero's status is saved even when it
        // is set to the one it already has, while a support item's is not.
        std::vector<std::string> saves;
    } steps[] = {
        {"status", [&] { roster.SetSurvivorStatusByHeroData(hero, UnitStatus::UNLOCKED); }, {"Survivor"}},
        {"upgrade", [&] { roster.UpgradeSpecial1WeaponLvl(hero); }, {"Survivor"}},
        {"reset", [&] { roster.ResetHero(hero); }, {"Survivor"}},
        {"won hero", [&] { roster.SetHeroToWaitForUnlockState(other); }, {}},
        {"member", [&] { team.AddTeamMember(hero); }, {"TeamData"}},
        {"the same member", [&] { team.AddTeamMember(hero); }, {}},
        {"replaced member", [&] { team.ChangeTeamMember(hero, other); }, {"TeamData"}},
        {"no member replaced", [&] { team.ChangeTeamMember(hero, other); }, {}},
        {"no member removed", [&] { team.RemoveTeamMember(hero); }, {}},
        {"removed member", [&] { team.RemoveTeamMember(other); }, {"TeamData"}},
        {"same support item status", [&] { barricade->SetStatus(UnitStatus::UNLOCKED); }, {}},
        {"support item level", [&] { barricade->SetLvl(2); }, {"Deployable"}},
        {"status and level", [&] { turret->SetStatusAndLvl(UnitStatus::UNLOCKED_NEW, 2); }, {"Deployable"}},
        {"equipped already", [&] { slots.UnlockAndAddNewFreeDeployable(barricade->deployableData); }, {}},
        {"new slot", [&] { slots.UnlockAndAddNewFreeDeployable(turret->deployableData); }, {"PlayerData"}},
        {"slot", [&] { slots.ChangeDeployable(turret->deployableData, barricade->deployableData); },
         {"SupportItemData"}},
        {"shield", [&] { data->busShieldStoreData->Add(shield); }, {}},
        {"first power-up", [&] { powerUps.PowerUpIncreaseVolumen(kind, 2); }, {"GlobalLearningData", "PowerUpData"}},
        {"next power-up", [&] { powerUps.PowerUpIncreaseVolumen(kind, 2); }, {"PowerUpData"}},
        {"used", [&] { powerUps.PowerUpDecreaseVolumen(kind, 1, false, true); }, {"PowerUpData"}},
        {"used unsaved", [&] { powerUps.PowerUpDecreaseVolumen(kind, 1, false, false); }, {}},
        {"moved", [&] { powerUps.SetPowerUpLocation(kind, PowerUpLocation::TEAM_BACKPACK, 0); }, {"PowerUpData"}},
        {"mended", [&] { powerUps.CheckAndSolveNegativeVolumen(); }, {}},
        {"put", [&] { powerUps.AddPowerUp(0, medkit); }, {"PowerUpData"}},
        {"taken away", [&] { powerUps.RemovePowerUp(medkit); }, {"PowerUpData"}},
        {"discovered", [&] { enemies.SetDiscovered(slowie->enemyData); }, {"EnemyEntryData"}},
        {"checked", [&] { enemies.SetChecked(slowie->enemyData); }, {"EnemyEntryData"}},
    };
    for (const auto& step : steps) EXPECT_EQ(SavesOf(step.call), step.saves) << step.what;
}

TEST_F(RosterTest, ATeamHasThreePlacesAndIsCelebratedOnce) {
    Content::Reload("content");
    ServeAchievements();
    std::vector<Ref<HeroData>> heroes;
    for (const char* name : {"A", "B", "C", "D"}) heroes.push_back(AddHero(name)->heroData);
    TeamData& team = *data->teamData;
    const auto& names = team.saveables.heroes;

    EXPECT_TRUE(team.AddTeamMember(heroes[0]));
    EXPECT_TRUE(team.AddTeamMember(heroes[1]));
    EXPECT_FALSE(team.CheckTeamSetup(data->survivorsData));
    EXPECT_EQ(AchievementCards(), 0);
    EXPECT_TRUE(team.AddTeamMember(heroes[2]));
    EXPECT_TRUE(team.CheckTeamSetup(data->survivorsData));
    EXPECT_FALSE(team.AddTeamMember(heroes[3]));
    // A replacement takes over the place of the one who leaves, so A, B, C becomes A, D, C.
    // Removing closes the gap and adding goes to the end, so without A and then with B it is D, C,
    // B.
    EXPECT_TRUE(team.ChangeTeamMember(heroes[1], heroes[3]));
    EXPECT_THAT(names, ElementsAre("A", "D", "C"));
    EXPECT_TRUE(team.RemoveTeamMember(heroes[0]));
    EXPECT_TRUE(team.AddTeamMember(heroes[1]));
    EXPECT_THAT(names, ElementsAre("D", "C", "B"));
    EXPECT_TRUE(IsAchieved("Diriv'u Zadoza"));
    // The team was filled a second time when B came back, yet there is still only one card.
    EXPECT_EQ(AchievementCards(), 1);

    // Indexes 0 and 1 are A and B. Once B has left, D and C are in the team and are also the only
    // heroes owned, so two members make a complete team.
    for (int i : {0, 1}) data->survivorsData->heroes[i]->saveables.status = UnitStatus::LOCKED;
    team.RemoveTeamMember(heroes[1]);
    EXPECT_TRUE(team.CheckTeamSetup(data->survivorsData));  // all who are owned
}

TEST_F(RosterTest, SkillsCostCoinsAndAResetGivesThemBack) {
    const auto hero = AddHero("Ziro");
    const Ref<HeroData> battleCopy = MakeRecordCopy(hero->heroData);
    SurvivorsData& roster = *data->survivorsData;
    // One price for each level: leaving level 1 costs 10 and leaving level 2 costs 20.
    data->heroUpgradeCostData->upgradeCost = {10, 20, 30, 40};
    hero->saveables.xpCoinNum = 1;
    Money() = 10;
    EXPECT_EQ(roster.GetAvailableUpgradeCount(), 3);  // one coin, but each could be the one
    roster.UpgradeBaseWeaponLvl(battleCopy);
    EXPECT_EQ(hero->saveables.baseWeaponLvl, 2);
    EXPECT_EQ(roster.GetAvailableUpgradeCount(), 0);
    hero->saveables.xpCoinNum = 1;
    // The money is still 10, since the upgrade took the coin but no money. That pays for the two
    // weapons at level 1 but not for the first, which now costs 20.
    EXPECT_EQ(roster.GetAvailableUpgradeCount(), 2);

    hero->saveables.baseWeaponLvl = 4;
    hero->saveables.special1WeaponLvl = 2;
    Money() = 1000;
    EXPECT_EQ(roster.GetAvailableUpgradeCount(), 2);  // the first is at its top level
    // Each level above 1 gives one coin back: 3 for level 4, 1 for level 2 and none for level 1.
    // With the coin still held that makes 5, and both levels are 1 again.
    EXPECT_EQ(roster.ResetHero(battleCopy), 4);
    EXPECT_EQ(hero->saveables.xpCoinNum, 5);
    EXPECT_EQ(hero->saveables.baseWeaponLvl + hero->saveables.special1WeaponLvl, 2);
}

TEST_F(RosterTest, AWonHeroWaitsOnlyWhenItWasLocked) {
    const auto locked = AddHero("Harper", UnitStatus::LOCKED), owned = AddHero("Ziro");
    for (const auto& hero : {locked, owned}) data->survivorsData->SetHeroToWaitForUnlockState(hero->heroData);
    EXPECT_EQ(locked->saveables.status, UnitStatus::UNLOCKED_NEW_UNSEEN);
    EXPECT_EQ(owned->saveables.status, UnitStatus::UNLOCKED);
    EXPECT_EQ(data->survivorsData->GetNewOrUnseenHeroesCount(), 1);
}

TEST_F(RosterTest, DamageTypesAreThoseOfOwnedHeroesAndPresentedSupportItems) {
    const auto hero = AddHero("Ziro");
    // Level 2 reads the second row of the weapon, which is why the values below go to
    // parameters[1].
    hero->saveables.special1WeaponLvl = 2;
    WeaponData& weapon = *hero->heroData->special1Weapon;
    weapon.parameters[1].damageType = DamageType::FIRE_DAMAGE;
    weapon.parameters[1].damageValue = 5;
    weapon.parameters[1].postAttackDamageType = DamageType::POISON_DAMAGE;
    weapon.parameters[1].postAttack = 1;
    const SurvivorsData& roster = *data->survivorsData;
    EXPECT_TRUE(roster.AreThereHeroWithDamageType(DamageType::FIRE_DAMAGE));
    EXPECT_FALSE(roster.AreThereHeroWithDamageType(DamageType::BULLET_DAMAGE));  // a weapon without damage
    EXPECT_FALSE(roster.AreThereHeroWithDamageType(DamageType::POISON_DAMAGE));
    weapon.hasPostAttackEffect = true;
    EXPECT_TRUE(roster.AreThereHeroWithDamageType(DamageType::POISON_DAMAGE));
    hero->saveables.status = UnitStatus::LOCKED;
    EXPECT_FALSE(roster.AreThereHeroWithDamageType(DamageType::FIRE_DAMAGE));

    // Cold damage comes with the class of the tank, as its only row was given nothing but a price.
    // An item still unseen is left out until its status becomes UNLOCKED_NEW.
    const auto tank = AddSupportItem<NitrogenTankData>("Nitrogen Tank", UnitStatus::UNLOCKED_NEW_UNSEEN);
    EXPECT_FALSE(data->deployablesData->AreThereDeployableWithDamageType(DamageType::COLD_DAMAGE));
    tank->SetStatus(UnitStatus::UNLOCKED_NEW);
    EXPECT_TRUE(data->deployablesData->AreThereDeployableWithDamageType(DamageType::COLD_DAMAGE));
    EXPECT_FALSE(data->deployablesData->AreThereDeployableWithDamageType(DamageType::ULTIMATE));
}

TEST_F(RosterTest, ASupportItemCanBeUpgradedUpToItsTopLevel) {
    // The row of level 1 holds 100, the price of reaching level 2, and level 2 is the last, where
    // no amount of money helps.
    const auto turret = AddSupportItem<TurretData>("Turret", UnitStatus::UNLOCKED, {100, 200});
    const DeployablesData& items = *data->deployablesData;
    Money() = 99;
    EXPECT_FALSE(items.AreThereAnythingToDo());
    Money() = 100;
    EXPECT_TRUE(items.AreThereAnythingToDo());
    Money() = 1000;
    turret->SetLvl(2);
    EXPECT_FALSE(items.AreThereAnythingToDo());
}

TEST_F(RosterTest, ANewSupportItemOpensTheNextOfThreeSlots) {
    const auto barricade = AddSupportItem<BarricadeData>("Barricade", UnitStatus::UNLOCKED);
    const auto turret = AddSupportItem<TurretData>("Turret", UnitStatus::UNLOCKED);
    const auto medkit = AddSupportItem<HealingStationData>("Medkit", UnitStatus::UNLOCKED);
    SupportItemsData& slots = *data->supportItemsData;
    const auto& names = slots.saveable.usedSupportItems;
    int& slotCount = data->playerData->saveables.unlockedSupportItemSlotCount;
    slots.saveable.usedSupportItems = {"Barricade", "", ""};
    slotCount = 1;
    slots.UnlockAndAddNewFreeDeployable(barricade->deployableData);
    EXPECT_EQ(slotCount, 1);
    // The turret goes into the slot that opens with it, at index 1, which is why it can be
    // replaced next.
    slots.UnlockAndAddNewFreeDeployable(turret->deployableData);
    EXPECT_EQ(slotCount, 2);
    EXPECT_TRUE(slots.ChangeDeployable(turret->deployableData, medkit->deployableData));
    EXPECT_FALSE(slots.ChangeDeployable(turret->deployableData, medkit->deployableData));
    // Null asks for a free slot, but Barricade and Medkit fill the two open ones.
    EXPECT_FALSE(slots.ChangeDeployable(nullptr, medkit->deployableData));
    EXPECT_THAT(names, ElementsAre("Barricade", "Medkit", ""));
    slotCount = 3;
    // The next slot would be index 3, past the end of the list. The exception must come before the
    // count is raised, or the count would be left at 4.
    EXPECT_THROW(slots.UnlockAndAddNewFreeDeployable(turret->deployableData), std::out_of_range);
    EXPECT_EQ(slotCount, 3);

    slots.saveable.usedSupportItems[1] = "Sandbags";  // of another version of the game
    // A name that no support item has counts as free, so the turret takes index 1 although index 2
    // is empty too.
    EXPECT_TRUE(slots.ChangeDeployable(nullptr, turret->deployableData));
    EXPECT_THAT(names, ElementsAre("Barricade", "Turret", ""));
}

TEST_F(RosterTest, OnlyMountedShieldsThatStillExistProtectTheBus) {
    const auto window = MakeRecord<BusShieldData>(), wheel = MakeRecord<BusShieldData>();
    window->shieldID = 1;
    window->durability = 12.9f;
    wheel->shieldID = 2;
    wheel->durability = 50;
    data->busShieldListData->shieldList = {window, wheel};
    BusShieldStoreData& store = *data->busShieldStoreData;
    // The shield is known to the game's list by now, but the store has not received it yet.
    EXPECT_FALSE(store.GetShieldDataByID(1));
    store.Add(window);
    store.Add(wheel);
    EXPECT_TRUE(store.GetShieldDataByID(1) == window);
    EXPECT_EQ(store.GetShields(), 0);
    // Slot 0 is a real place on the bus and must not be taken for no slot.
    store.shieldList[0]->slotID = 0;
    const auto unknown = New<BusSlotItem>();
    unknown->slotID = 1;
    unknown->shieldID = 77;
    store.shieldList.push_back(unknown);
    // Only the window counts: its 12.9 is cut to 12, the wheel is not mounted and no shield has
    // the number 77.
    EXPECT_EQ(store.GetShields(), 12);
}

TEST_F(RosterTest, PowerUpsAskForAttentionWhenOneCanBeBoughtOrNoneIsCarried) {
    // The dear one is neither owned nor affordable in any case here, so the answer hangs on the
    // cheap one.
    const auto cheap = AddPowerUp(10, 0), dear = AddPowerUp(99, 0);
    // Money must exceed the cost of 10, so 10 does not ask for attention and 11 does. With no
    // money, one that is owned but left in the store does, while owning none does not.
    const struct {
        int money, cheapVolumen;
        PowerUpLocation location;
        bool isAnythingToDo;
    } cases[] = {
        {10, 1, PowerUpLocation::TEAM_BACKPACK, false},
        {11, 1, PowerUpLocation::TEAM_BACKPACK, true},
        {0, 1, PowerUpLocation::STORE, true},
        {0, 0, PowerUpLocation::STORE, false},
    };
    for (const auto& wanted : cases) {
        Money() = wanted.money;
        cheap->saveables.volumen = wanted.cheapVolumen;
        cheap->saveables.location = wanted.location;
        EXPECT_EQ(data->powerUpInventoryData->AreThereAnythingToDo(), wanted.isAnythingToDo) << wanted.money;
    }
}

TEST_F(RosterTest, MorePowerUpsThanOwnedAreNotUsedUnlessAllowed) {
    const auto medkit = AddPowerUp(10, 2);
    PowerUpInventoryData& powerUps = *data->powerUpInventoryData;
    // The third argument allows the count to go below zero and the fourth asks for a save. Using 3
    // of 2 without that leave stops at 0.
    Await(powerUps.PowerUpDecreaseVolumen(medkit->powerUpData, 3, false, true));
    EXPECT_EQ(medkit->saveables.volumen, 0);
    Await(powerUps.PowerUpDecreaseVolumen(medkit->powerUpData, 3, true, true));
    EXPECT_EQ(medkit->saveables.volumen, -3);
    EXPECT_TRUE(powerUps.CheckAndSolveNegativeVolumen());
    EXPECT_FALSE(powerUps.CheckAndSolveNegativeVolumen());
    EXPECT_EQ(medkit->saveables.volumen, 0);
}

TEST_F(RosterTest, AZombieKindIsNewUntilItWasMetAndItsPageSeen) {
    const auto entry = New<EnemyEntryData>();
    entry->enemyData = MakeRecord<EnemyData>();
    entry->enemyData->name = "Ovum";
    EnemyCollectionData& enemies = *data->enemyCollectionData;
    // The entry without enemy data stands first, so each search has to get past it.
    enemies.saveables.enemyCollection = {New<EnemyEntryData>(), entry};
    const Ref<EnemyData> inBattle = MakeRecordCopy(entry->enemyData);
    // Checked before it was met: the kind still deserves an alert, but it is not counted as
    // unchecked because it is undiscovered.
    enemies.SetChecked(inBattle);
    EXPECT_TRUE(enemies.ShouldItBeAlerted(inBattle));
    EXPECT_EQ(enemies.GetUncheckedEnemyCount(), 0);
    // Undoes the early check, so that discovery and check now come in the usual order.
    entry->hasChecked = false;
    enemies.SetDiscovered(inBattle);
    EXPECT_TRUE(enemies.ShouldItBeAlerted(inBattle));
    EXPECT_EQ(enemies.GetUncheckedEnemyCount(), 1);
    enemies.SetChecked(inBattle);
    EXPECT_FALSE(enemies.ShouldItBeAlerted(inBattle));
    EXPECT_EQ(enemies.GetUncheckedEnemyCount(), 0);
}

}  // namespace
