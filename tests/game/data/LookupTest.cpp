/*
 * Checks how game records are looked up, and how the daily clock and a rarity table answer at
 * their edges. The first two tests fill the lists of the record set in `data` and then ask those
 * lists by record, by battle copy or by box class. The daily test drives one stored day number
 * through a row of clock times, so its calls depend on their order. The rarity test needs no game
 * set up.
 */
#include "game/data/daily/DailyCycle.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine::Data;

namespace {

// The lookups differ in strictness: the one for the survivor takes a copy, while the one for the
// status answers LOCKED unless it gets the record itself.
TEST_F(GameData, ABattleCopyIsFoundByNameOrClassButIsNotTheRecord) {
    const auto hero = MakeRecord<HeroData>();
    hero->name = "Ziro";
    const auto survivor = New<Survivor>();
    survivor->heroData = hero;
    survivor->saveables.status = UnitStatus::UNLOCKED;
    const auto roster = data->SurvivorsData();
    roster->heroes = {survivor};
    const Ref<HeroData> heroCopy = MakeRecordCopy(hero);
    EXPECT_EQ(roster->GetSurvivorByHeroData(heroCopy), survivor);
    EXPECT_EQ(roster->GetSurvivorStatusByHeroData(hero), UnitStatus::UNLOCKED);
    EXPECT_EQ(roster->GetSurvivorStatusByHeroData(heroCopy), UnitStatus::LOCKED);

    const auto barricade = New<Deployable>(), turret = New<Deployable>();
    barricade->deployableData = MakeRecord<BarricadeData>();
    turret->deployableData = MakeRecord<TurretData>();
    const auto items = data->DeployablesData();
    items->deployables = {barricade, turret};
    // The copy is a different object of the same class, TurretData, which is enough for
    // GetDeployable2 but not for GetDeployable.
    const Ref<SupportItemTable> tableCopy = MakeRecordCopy(turret->deployableData);
    EXPECT_EQ(items->GetDeployable(turret->deployableData), turret);
    EXPECT_EQ(items->GetDeployable(tableCopy), nullptr);
    EXPECT_EQ(items->GetDeployable2(tableCopy), turret);
    EXPECT_EQ(items->GetDeployable2(nullptr), nullptr);
}

TEST_F(GameData, TheChestReceivedLastComesFirst) {
    const auto player = data->PlayerData();
    EXPECT_EQ(player->GetALootBox(LOOTBOX_CLASS::COMMON_BOX), nullptr);
    const auto first = New<LootContent>(), second = New<LootContent>(), rare = New<LootContent>();
    first->lootBoxClass = second->lootBoxClass = LOOTBOX_CLASS::COMMON_BOX;
    rare->lootBoxClass = LOOTBOX_CLASS::RARE_BOX;
    for (const auto& box : {first, second, rare}) player->AddLootBox(box);
    EXPECT_EQ(player->GetALootBox(LOOTBOX_CLASS::COMMON_BOX), second);
    EXPECT_EQ(player->GetCommonBoxCount(), 2);
    EXPECT_EQ(player->GetEpicBoxCount(), 0);
}

TEST_F(Game, DailyContentTurnsOverWithTheLocalDay) {
    int startedAt = 0, draws = 0;
    const auto refresh = [&](DateTime utc, bool hasList = true) {
        // The offset of two hours makes 21:59 UTC 23:59 local time, so the day turns at 22:00 UTC.
        Time::SetUtcNow(utc, 2);
        return DailyCycle::Refresh(startedAt, hasList, [&] { ++draws; });
    };
    EXPECT_TRUE(refresh(DateTime::Of(2026, 12, 31, 21, 59)));
    EXPECT_EQ(startedAt, 365);
    // The last second of the day counts as 0, so a minute before midnight leaves 59 and not 60.
    EXPECT_EQ(DailyCycle::SecondsLeftToday(), 59);
    EXPECT_FALSE(refresh(DateTime::Of(2026, 12, 31, 21, 59, 59).PlusSeconds(0.5)));
    EXPECT_EQ(DailyCycle::SecondsLeftToday(), 0);
    EXPECT_EQ(draws, 1);
    // Without a list a draw is made even on the same day, but the answer stays false because no
    // new day began.
    EXPECT_FALSE(refresh(DateTime::Of(2026, 12, 31, 21, 59), false));
    EXPECT_EQ(draws, 2);
    EXPECT_TRUE(refresh(DateTime::Of(2026, 12, 31, 22, 0)));
    EXPECT_EQ(startedAt, 1);
    EXPECT_FALSE(refresh(DateTime::Of(2028, 1, 1, 12)));  // the year plays no part
    Time::UseSystemClock();
}

TEST(UpgradeItemMetaListTest, EachSynergyTypeHasItsRarity) {
    // The rarity of a type stands at index type + 1, so type 13 reads index 14 and gets 4, while
    // 14 gets 0.
    const int rarities[] = {0, 0, 1, 2, 2, 3, 3, 3, 4, 4, 4, 4, 4, 4, 4, 0};  // of -1 to 14
    for (int type = -1; type <= 14; ++type)
        EXPECT_EQ(static_cast<int>(UpgradeItemMetaListData::GetRarityOfSynergyType(UpgradeItemSynergyType(type))),
                  rarities[type + 1]) << type;
}

}  // namespace
