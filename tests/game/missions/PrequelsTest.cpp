#include "engine/input/Pointer.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

// One hero, on the first level.
class Prequels : public Map {
protected:
    std::string hero;

    void Begin(const std::string& mission, const std::string& who) {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed(hero = who);
        Enter(mission);
    }
    void Reach(const std::string& checkpoint) {
        WaitFor(checkpoint);
        Work(Vector2(Find(checkpoint)->Position()), checkpoint);
    }
    // Stays there, but for the zombies that come near, and fires this special whenever it has a target.
    void Work(Vector2 place, const std::string& node, int special = 0) {
        using PlayState::Events::ClickManager;
        for (int second = 0; second < 150 && !IsComplete(node) && Time::Scale() > 0; ++second) {
            const auto isFree = [] { return ClickManager::IsIn(PlayState::Events::ControlMode::MOVE_YOUR_SQUAD); };
            player.WaitUntil([&] { return isFree() || IsComplete(node) || Time::Scale() == 0; }, node + " goes on");
            if (!isFree()) continue;
            ASSERT_TRUE(Player::Hero(hero)) << "down before " << node;
            const bool isAway = Distance(Vector2(Player::Hero(hero)->Position()), place) > 0.6f;
            if (isAway && ZombieDistance() > 3.5f) player.Send(hero, place);
            if (special && ZombieDistance() < 1.5f && IsReady(special)) player.FireByTap(hero, special);
            player.Wait(1);
        }
    }
    void RestAt(const std::string& medkit) {
        const auto ai = Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>();
        player.WorkOn(hero, Find(medkit), [&] { return !Find(medkit) || ai->stamina == ai->staminaMax; });
    }
    float ZombieDistance() const {
        float nearest = 100;
        for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
            nearest = std::min(nearest, Distance(Vector2(zombie->Position()), Vector2(Player::Hero(hero)->Position())));
        return nearest;
    }
    bool IsReady(int special) const {
        const auto weapons = Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>()->GetHeroWeaponHandler();
        return (special == 1 ? weapons->GetSpecial1WeaponObject() : weapons->GetSpecial2WeaponObject())->IsReady();
    }
    void ExpectWon(const std::string& achievement) {
        ReadEndScreen();
        EXPECT_TRUE(Result().success);
        EXPECT_TRUE(Result().missionData->saveables.isCompleted);
        EXPECT_EQ(Progress(hero).xp, 60);
        EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted(achievement));
    }
};

TEST_F(Prequels, AidenLeavesNightClassByTapsAfterHisComic) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
    HaveClaimed(hero = "Aiden");
    HaveLearnedEverything();
    Record("campaign/NightClass")->GetAdventure()->saveables.isAdventureStarted = true;
    Arrive();
    TapPin("NightClass");
    Tap("Go");
    ReadComic("NightClassComic");
    PlayUntilScene("MAP_NightClass");

    Show("TapLesson");
    Reach("Yard");
    Reach("Court");
    Work({21, 0}, "OnCourt");
    Show("Practice");
    Work({21, 0}, "Practice", 1);
    RestAt("CourtMedkit");
    RestAt("GateMedkit");
    Reach("Gate");
    Show("DashHint");
    Work({36, 0}, "Dismiss", 1);
    ExpectWon("The last ninja");
}

TEST_F(Prequels, RogerEmptiesTheCashTruckAndTriesTheSlotMachine) {
    Begin("campaign/LastBeat", "Roger");
    Show("Wedding");
    Work({8, 0}, "Wedding");
    RestAt("KerbMedkit");
    Reach("Patrol");
    Show("SwingHint");
    Work({21, 0}, "ClosingTime", 2);
    WaitFor("CashTaken");
    RestAt("CasinoMedkit");
    const auto isLucky = [] { return AchievementsLink::SharedInstance->IsAchievementCompleted("Money money money"); };
    for (int pull = 0; pull < 10 && !isLucky(); ++pull) player.Tap(Find("SlotMachine"));
    EXPECT_TRUE(isLucky());
    Work(Find("CashTruck/WorkArea")->Position(), "CashTaken", 2);
    Show("CashTaken");
    player.TapButton("Take");
    player.TapButton("Go");
    ExpectWon("Guardians of the street");
}

TEST_F(Prequels, DerrickHacksThroughToTheHydrant) {
    Begin("campaign/SmokeAlarm", "Derrick");
    Show("AxeHint");
    Work(Find("FirstPile/WorkArea")->Position(), "FirstHack");
    Reach("Office");
    Show("BurnHint");
    Work({16, 0}, "RollCall", 1);
    RestAt("OfficeMedkit");
    Work(Find("SecondPile/WorkArea")->Position(), "SecondHack");
    RestAt("MillMedkit");
    const Vector2 hydrant = Find("WaterTap/WorkArea")->Position();
    Work(hydrant, "AtTheHydrant");
    Show("Overtime");
    Work(hydrant, "TapOpen", 1);
    ExpectWon("Backdraft");
}

TEST_F(Prequels, TheWoodpileClosesTheYard) {
    Begin("campaign/SmokeAlarm", "Derrick");
    WaitFor("FirstHack");
    Destroy(Find("FirstPile/WorkArea"));
    player.Send(hero, {14, 0});
    player.Wait(20);
    EXPECT_LT(Player::Hero(hero)->Position().x, 10);
}

}  // namespace
