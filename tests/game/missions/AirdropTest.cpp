/*
 * Plays the airdrop mission as a player would: the route's plan wins it and opens the crate,
 * fighting without the plan loses it, and each difficulty brings its own crowd. Arrive() has to
 * come first, as it picks the difficulty and enters the mission up to its pause.
 */
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/AirdropRoute.h"

#include <set>

using namespace engine;
using namespace GVLEngine;
using Data::MissionDifficulty;

namespace {

class Airdrop : public Campaign, protected routes::AirdropRoute {
protected:
    Airdrop() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed("Vu. Radidi");
    }
    void Arrive(MissionDifficulty difficulty) {
        // The difficulty is kept in the mission's record and has to be chosen before the mission
        // is entered.
        Record("campaign/Airdrop")->selectedDifficult = difficulty;
        Enter("campaign/Airdrop");
        WaitForThePause();
    }
};

TEST_F(Airdrop, APlanWithSpecialsWinsTheCrate) {
    Arrive(MissionDifficulty::EASY);
    PlayThrough();
    ASSERT_TRUE(Result().success);

    // A reference to the live save, so the balance read at the end includes what the crate paid:
    // 40 cash, undoubled as no runs are left.
    auto& wallet = Save().playerData->saveables;
    wallet.aluKeyNum = 1;
    wallet.availableRunsLeftToday = 0;  // or some days pay double
    const int cash = wallet.moneyNum;
    player.Wait(3);
    StoreEverything();
    player.TapButton("SupplyRunEnd/Open");
    player.Wait(4);
    Picture("Crate");
    ExpectAllIsStored();
    EXPECT_EQ(wallet.moneyNum, cash + 40);
}

TEST_F(Airdrop, WithoutAPlanTheSquadIsOverrun) {
    Arrive(MissionDifficulty::NORMAL);
    Fight();
    EXPECT_FALSE(Result().success);
}

class AirdropCrowds : public Airdrop, public testing::WithParamInterface<int> {};

TEST_P(AirdropCrowds, OnlyTheChosenOneComesAndItIsScatteredOutOfReach) {
    Arrive(static_cast<MissionDifficulty>(GetParam()));
    const char* names[] = {"Easy", "Normal", "Hard", "Nightmare"};
    const auto& listed = Find<EnemyGroupBehaviour>(names[GetParam()])->enemyList;
    const RefList<SceneObject> zombies = SceneObject::FindAllByTag("Enemy");
    // Equal counts and the presence of each listed zombie together show that no other group has
    // come.
    EXPECT_EQ(zombies.Count(), std::ssize(listed));
    std::set<float> places;
    for (const Ref<SceneObject>& zombie : listed) {
        EXPECT_TRUE(zombies.Contains(zombie)) << zombie->Name();
        EXPECT_GT(zombie->Position().x, Player::Hero("Ziro")->Position().x + 3) << zombie->Name();
        // The set drops equal values, so its size matches the list only when no two zombies share
        // an x.
        places.insert(zombie->Position().x);
    }
    EXPECT_EQ(places.size(), listed.size());
}

INSTANTIATE_TEST_SUITE_P(Difficulties, AirdropCrowds, testing::Range(0, 4));

}  // namespace
