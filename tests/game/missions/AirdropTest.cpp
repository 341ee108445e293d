#include "engine/core/Time.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "tests/kit/Campaign.h"

#include <set>

using namespace engine;
using namespace GVLEngine;
using Data::MissionDifficulty;
using PlayState::Management::MapDataManager;
using PlayState::Management::Tactical::TacticalController;

namespace {

class Airdrop : public Campaign {
protected:
    Airdrop() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed("Vu. Radidi");
    }
    void Arrive(MissionDifficulty difficulty) {
        Record("campaign/Airdrop")->selectedDifficult = difficulty;
        Enter("campaign/Airdrop");
        player.WaitUntil([] { return Time::Scale() == 0; }, "the time stands still");
        player.Wait(1);
    }
    // Drags a button out of the popup of the hero's last step.
    void Plan(const std::string& name, const std::string& button, Vector2 to) {
        const TacticalController& planner = *TacticalController::SharedInstance;
        const Ref<SceneObject> hero = Player::Hero(name);
        const auto step = planner.GetOptionOfHero(hero, planner.GetStepCountOfHero(hero) - 1);
        player.Tap(step->tacticalFlagGO ? step->tacticalFlagGO : hero);
        player.Wait(0.2f);
        player.Drag(planner.tacticalControlUIGO->FindChild("Row/" + button), to);
        player.Wait(0.1f);
    }
    bool Fight() {
        player.TapButton("FightButton");
        player.WaitUntil(MapDataManager::IsDecided, "the fight is decided", 90);
        return Result().success;
    }
};

TEST_F(Airdrop, APlanWithSpecialsWinsTheCrate) {
    Arrive(MissionDifficulty::EASY);
    Plan("Harper", "Special1", {1, -1});
    Plan("Ziro", "Special2", {1, -1.2f});
    Plan("Ziro", "Move", {-2, -1.2f});
    Plan("Ziro", "Special1", {1, -1.2f});
    Picture("Plan");
    ASSERT_TRUE(Fight());

    auto& wallet = Save().playerData->saveables;
    wallet.aluKeyNum = 1;
    wallet.availableRunsLeftToday = 0;  // or some days pay double
    const int cash = wallet.moneyNum;
    player.Wait(3);
    player.TapButton("SupplyRunEnd/Open");
    player.Wait(4);
    Picture("Crate");
    EXPECT_EQ(wallet.moneyNum, cash + 40);
}

TEST_F(Airdrop, WithoutAPlanTheSquadIsOverrun) {
    Arrive(MissionDifficulty::EASY);
    EXPECT_FALSE(Fight());
}

class AirdropCrowds : public Airdrop, public testing::WithParamInterface<int> {};

TEST_P(AirdropCrowds, OnlyTheChosenOneComesAndItIsScatteredOutOfReach) {
    Arrive(static_cast<MissionDifficulty>(GetParam()));
    const char* names[] = {"Easy", "Normal", "Hard", "Nightmare"};
    const auto& listed = Find<EnemyGroupBehaviour>(names[GetParam()])->enemyList;
    const RefList<SceneObject> zombies = SceneObject::FindAllByTag("Enemy");
    EXPECT_EQ(zombies.Count(), std::ssize(listed));
    std::set<float> places;
    for (const Ref<SceneObject>& zombie : listed) {
        EXPECT_TRUE(zombies.Contains(zombie)) << zombie->Name();
        EXPECT_GT(zombie->Position().x, Player::Hero("Ziro")->Position().x + 3) << zombie->Name();
        places.insert(zombie->Position().x);
    }
    EXPECT_EQ(places.size(), listed.size());
}

INSTANTIATE_TEST_SUITE_P(Difficulties, AirdropCrowds, testing::Range(0, 4));

}  // namespace
