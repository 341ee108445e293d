/*
 * Checks the old player, support item, hero and junk records as plain data, without playing a
 * scene. Each test finds records by path in the loaded content, writes amounts and states straight
 * into them and then asks their counting and yes-or-no methods for an answer. The tested methods
 * read the same shared records, so no result has to be passed along.
 */
#include "engine/content/Content.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/PlayerManager.h"
#include "game/data/units/HeroData.h"
#include "game/legacy/data/DeployablesData.h"
#include "game/legacy/data/JunkListData.h"
#include "game/legacy/data/PlayerData.h"
#include "game/legacy/data/SurvivorsData.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;
namespace Old = GVLEngine::Data::Deprecated;

namespace {

class OldRecords : public Game {
protected:
    // GoogleTest builds the fixture anew for each test, so this reload keeps one test's edits to
    // the records out of the next.
    OldRecords() { Content::Reload("content"); }
};

TEST_F(OldRecords, ASupportItemIsOnOfferWhenTheWalletHoldsMoreThanItCosts) {
    using enum Old::DeployableStatus;
    const auto table = Content::Find<Old::DeployablesData>("legacy/SupportItems");
    const auto player = Content::Find<Data::PlayerData>("player/Player");
    SceneObject::Make("Player")->Add<PlayerManager>()->playerData = player;
    const Shared<Old::Deployable> turret = table->GetDeployableByName("Turret");
    // With the turret as the single entry, no other item can make the answer true.
    table->deployables = {turret};
    turret->priceValue = 40;
    const int cost = turret->deployableData->GetUpgradeCost(2), last = turret->deployableData->GetLevelCount();
    // The wallet must hold more than the price: 40 diesel against 40 fails and 41 passes, just as
    // an upgrade needs cost + 1. At the last level, or while UNLOCKED_NEW, even a full wallet
    // leaves nothing to do.
    const struct { Old::DeployableStatus status; int lvl, diesel, money; bool expected; } cases[] = {
        {LOCKED_ELITE, 1, 40, 99999, false}, {LOCKED_ELITE, 1, 41, 0, true},      {UNLOCKED, 2, 99, cost, false},
        {UNLOCKED, 2, 0, cost + 1, true},    {UNLOCKED, last, 99, 999999, false}, {UNLOCKED_NEW, 1, 99, 99999, false},
    };
    for (const auto& row : cases) {
        turret->status = row.status, turret->lvl = row.lvl;
        player->saveables.dieselNum = row.diesel, player->saveables.moneyNum = row.money;
        EXPECT_EQ(table->AreThereAnythingToDo(), row.expected) << "row " << &row - cases;
    }
}

TEST_F(OldRecords, AWonHeroWaitsToBeUnlockedAndShowsItsAchievementOnce) {
    const auto roster = Content::Find<Old::SurvivorsData>("legacy/Roster");
    roster->SetHeroToWaitForUnlockState(roster->GetHeroDataByName("Ziro"));
    EXPECT_TRUE(Log::Contains("Az achievementek"));
    ServeAchievements();
    Data::ShowAchievementOnce("Backdraft");  // Derrick's
    for (const char* name : {"Aiden", "Aiden", "Derrick", "Alice"})
        roster->SetHeroToWaitForUnlockState(roster->GetHeroDataByName(name));
    EXPECT_TRUE(IsAchieved("The last ninja"));
    // Neither the repeated Aiden nor Derrick, whose achievement was shown beforehand, adds a
    // further card.
    EXPECT_EQ(AchievementCards(), 2);
    roster->SetSurvivorStatusByHeroData(roster->GetHeroDataByName("Alice"), Old::SurvivorStatus::UNLOCKED);
    // The four heroes named so far count as unlocked even while they wait; Alice has moved on to
    // UNLOCKED, which leaves three as new.
    EXPECT_EQ(roster->GetUnlockedHeroesCount(), 4);
    EXPECT_EQ(roster->GetNewOrUnseenHeroesCount(), 3);
    EXPECT_FALSE(roster->CheckIfHeroIsUsable("Aiden"));
    EXPECT_TRUE(roster->CheckIfHeroIsUsable("Alice"));
}

TEST_F(OldRecords, StarsBoxesAndJunkAreCounted) {
    using enum Data::LOOTBOX_CLASS;
    const auto player = Content::Find<Old::PlayerData>("legacy/Player");
    Content::Find<Data::MissionData>("campaign/DayOne")->saveables.starsEarned = 3;
    Content::Find<Data::MissionData>("campaign/Nightfall")->saveables.starsEarned = 2;
    player->starNum = 40;
    player->UpdateStars();
    // The sum 3 + 2 replaces the stale 40 instead of being added to it.
    EXPECT_EQ(player->starNum, 5);
    for (const auto box : {COMMON_BOX, UNCOMMON_BOX, COMMON_BOX, LEGENDARY_BOX, LEGENDARY_BOX})
        player->lootBoxes.push_back(New<Data::LootContent>(Data::EVALUATION_TYPE::EXACT, box));
    EXPECT_EQ(player->GetJunkBoxCount(), 2);
    // The one UNCOMMON_BOX is what counts as legendary here; the two LEGENDARY_BOX entries appear
    // in neither count.
    EXPECT_EQ(player->GetLegendaryBoxCount(), 1);

    const auto junk = Content::Find<JunkListData>("legacy/Junk");
    junk->JunkIncreaseVolumen(99, 5);
    EXPECT_FALSE(junk->AreThereAnythingToDo());
    junk->JunkIncreaseVolumen(2, 5);
    junk->JunkIncreaseVolumen(2, -1);
    // Junk number 2 sits at index 1, and a negative amount is taken off: 5 - 1 = 4. The unknown
    // number 99 was ignored.
    EXPECT_EQ(junk->junks[1]->volumen, 4);
    EXPECT_TRUE(junk->AreThereAnythingToDo());
}

}  // namespace
