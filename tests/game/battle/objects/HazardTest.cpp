/*
 * Checks what traps, thrown items and burning or electric ground do to zombies and heroes placed
 * beside them. Hazard makes everybody passive and has helpers that add an object, drop a
 * power-up's prefab and read how much a zombie lost. HazardAtSpeed repeats its tests at two time
 * scales: they place things, go through a pause and then count in game seconds. HazardsByTouch
 * runs a whole mission instead, where data is changed after Prepare, Begin starts play, and items
 * are then dragged out by finger. The expected damage comes from the content, so a change of
 * balance there shows up here.
 */
#include "engine/content/Content.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/Effects.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/BuildableBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/hazards/DeathAreaSensorBehaviour.h"
#include "game/battle/objects/hazards/ElectricDeathAreaBehaviour.h"
#include "game/battle/objects/hazards/ExplosiveBehaviour.h"
#include "game/battle/objects/hazards/ImpactBurnAreaBehaviour.h"
#include "game/battle/objects/workplaces/ObstacleRemover.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "tests/kit/Battle.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

using namespace engine;
using namespace GVLEngine;
using Entity::Enemy::EnemyAIBehaviour;

namespace {

// Zombies of 1000 hit points stand still, and heroes hold their fire. The hazards have their shipped values.
class Hazard : public Battle {
protected:
    Hazard() {
        heroData->baseWeapon->parameters[0].range = 0;
        // Lost subtracts from the same 1000, so the two numbers must change together.
        zombieData->initialStamina = zombieData->maxStamina = 1000;
        zombieData->chaseRange = 0;
        Frames();
    }
    static Ref<SceneObject> Add(const std::string& name, Vector2 place = {}) {
        return MakeCopy(Content::Template(name), place);
    }
    // The prefab is reached through the power-up's data and put at the origin, from which the
    // tests measure their distances.
    static Ref<SceneObject> Drop(const std::string& powerUp) {
        return MakeCopy(Content::Find<Data::PowerUpData>("powerups/" + powerUp)->deployableObjectPrefab, Vector3());
    }
    Ref<EnemyAIBehaviour> ZombieAt(float x) { return AddZombie({x, -0.45f}); }  // its hit box is on the axis
    static float Lost(Ref<EnemyAIBehaviour> zombie) { return 1000 - zombie->stamina; }
    // Play takes seconds before scaling, hence the division: 2.4 game seconds are 6 at scale 0.4
    // and 1.2 at scale 2. The scale must not be 0, so the tests call this after PauseThenGoOn has
    // ended its pause.
    void PlayGameSeconds(float seconds) { Play(seconds / Time::Scale()); }
    // The answer is that of the graph node nearest to the place, not of the exact point, so ask
    // about places well inside an obstacle.
    static bool IsWalkable(Vector2 place) {
        return PathGraph::SharedInstance->IsWalkable(PathGraph::SharedInstance->Nearest(place));
    }
};

// Each test runs at 0.4 and at 2 with the same expectations, which hold at both only if the hazard
// counts its times on the scaled clock.
class HazardAtSpeed : public Hazard, public testing::WithParamInterface<float> {
protected:
    // What was just placed waits through a pause, and goes on at the test's speed.
    void PauseThenGoOn(Ref<EnemyAIBehaviour> zombie) {
        // Play still runs at scale 0, so a hazard that counted unscaled time could strike here.
        // The scale under test is set afterwards; what a test played before this call ran at the
        // battle's own scale.
        Time::SetScale(0);
        Play(1);
        EXPECT_EQ(Lost(zombie), 0);
        Time::SetScale(GetParam());
    }
};
INSTANTIATE_TEST_SUITE_P(, HazardAtSpeed, testing::Values(0.4f, 2.0f));

TEST_P(HazardAtSpeed, DynamiteWaitsForAZombieAndThenHitsByDistanceWithABarrelAmongThem) {
    const float radius = 170 / 76.8f;
    const Ref<SceneObject> dynamite = Drop("Dynamite");
    // These four seconds are longer than the 2.8 in which it goes off once zombies are there, so a
    // fuse lit by the drop itself would have ended by now.
    Play(4);
    const auto near = ZombieAt(0.499f * radius);
    Add("deployables/Barrel", {0, 1});
    // The radius is about 2.21, so near stands at 1.10, just within half of it, middle at 1.33,
    // far at 1.77 and outside at 2.81. The barrel at distance 1 makes sure that something in the
    // blast is no zombie, and the zombies must still get their full shares.
    const auto middle = ZombieAt(-0.6f * radius), far = ZombieAt(0.8f * radius), outside = ZombieAt(radius + 0.6f);
    PauseThenGoOn(near);
    PlayGameSeconds(2.4f);
    // A Ref turns false when its object is destroyed, which is how these tests see that a hazard
    // has gone.
    EXPECT_TRUE(dynamite);
    PlayGameSeconds(0.4f);
    EXPECT_FALSE(dynamite);
    // Up to half the radius the whole 140 arrive, further out 66 percent (92.4) and towards the
    // rim 33 percent (46.2).
    EXPECT_NEAR(Lost(near), 140, 1);
    EXPECT_NEAR(Lost(middle), 140 * 0.66f, 1);
    EXPECT_NEAR(Lost(far), 140 * 0.33f, 1);
    EXPECT_EQ(Lost(outside), 0);
}

TEST_P(HazardAtSpeed, AFireBottleHitsAndSetsZombiesAlightButSparesHeroes) {
    const auto zombie = ZombieAt(0.5f);
    const auto hero = AddHero({-1, 0});
    const Ref<SceneObject> bottle = Drop("FireBottle");
    PauseThenGoOn(zombie);
    PlayGameSeconds(0.5f);
    // The impact takes 25 at once; the first 8 of the burning come later and are counted apart, so
    // a burn that started too early fails here.
    EXPECT_EQ(Lost(zombie), 25);
    PlayGameSeconds(1.2f);
    EXPECT_EQ(Lost(zombie), 25 + 8);
    PlayGameSeconds(6);
    EXPECT_FALSE(bottle);
    EXPECT_FALSE(SceneObject::FindByTag("BurningGround"));
    EXPECT_EQ(hero->stamina, hero->staminaMax);
}

TEST_P(HazardAtSpeed, GlueSlowsZombiesUntilTheyLeaveOrItIsGone) {
    const auto stays = ZombieAt(1), leaves = ZombieAt(-1);
    const Ref<SceneObject> glue = Drop("GlueBucket");
    PauseThenGoOn(stays);
    PlayGameSeconds(1);
    EXPECT_EQ(leaves->GetAIPath()->maxSpeed, 0.5f);
    // It is moved by hand, since zombies do not walk in these tests. Its speed must come back
    // while the glue is still there, and that of the one who stays only when the glue is gone,
    // between 14.9 and 15.9 game seconds.
    leaves->object->SetPosition({-5, 0});
    PlayGameSeconds(13.9f);
    EXPECT_EQ(leaves->GetAIPath()->maxSpeed, 1);
    EXPECT_EQ(stays->GetAIPath()->maxSpeed, 0.5f);
    PlayGameSeconds(1);
    EXPECT_FALSE(glue);
    EXPECT_EQ(stays->GetAIPath()->maxSpeed, 1);
}

TEST_F(Hazard, ASlowZombieWadesThroughGlueAndGoesOn) {
    const auto hero = AddHero({-4.5f, 0});
    PlayState::Management::Team::TeamController::SharedInstance->RefreshAllies();
    const auto zombie = AddZombie({3, 0}, "zombies/Hardhat");
    zombie->autoTargetOnStart = true;
    Drop("GlueBucket");
    Play(4);
    // The first four seconds bring it into the glue. The hero is on the left, so x falls and the
    // way is measured as before minus after: about 1 unit in 4 seconds at 0.25 a second.
    const float before = zombie->object->Position().x;
    Play(4);
    EXPECT_NEAR(before - zombie->object->Position().x, 4 * 0.25f, 0.1f);
    // Time enough to get through and reach the hero, whose lost stamina proves that the zombie did
    // not stay stuck.
    Play(20);
    EXPECT_LT(hero->stamina, hero->staminaMax);
}

TEST_P(HazardAtSpeed, ABearTrapSnapsOnceAtAllInItByThePlayersLevel) {
    const auto item = New<Data::Deployable>();
    // The trap's level is looked up among the player's deployables, so the item has to be in the
    // list before the trap is added. With level 3 each zombie in reach loses 107.
    item->deployableData = Content::Find<Data::SupportItemTable>("support/Beartrap");
    item->saveable.lvl = 3;
    data->DeployablesData()->deployables = {item};
    const auto first = ZombieAt(0.5f), second = ZombieAt(-0.5f), outside = ZombieAt(1.4f);
    const Ref<SceneObject> trap = Add("hazards/Beartrap");
    PauseThenGoOn(first);
    PlayGameSeconds(1.6f);
    // Exactly 107 for both: a second snap, or damage shared out between them, would give another
    // number.
    EXPECT_EQ(Lost(first), 107);
    EXPECT_EQ(Lost(second), 107);
    EXPECT_EQ(Lost(outside), 0);
    EXPECT_FALSE(trap);
}

TEST_P(HazardAtSpeed, ATankFreezesThoseAtItsLandingAndThoseWhoComeLater) {
    const auto first = ZombieAt(0.5f);
    const Ref<SceneObject> tank = Add("hazards/NitrogenTank");
    PauseThenGoOn(first);
    PlayGameSeconds(0.5f);
    EXPECT_EQ(Lost(first), 15);
    EXPECT_TRUE(first->isFreezed);

    // It comes after the landing, so it is spared the 15 and loses just the 4 of one pulse, yet it
    // freezes like the first.
    const auto late = ZombieAt(-2);
    PlayGameSeconds(1.1f);
    EXPECT_EQ(Lost(late), 4);
    EXPECT_TRUE(late->isFreezed);
    PlayGameSeconds(4.2f);
    // After 5.8 game seconds the first zombie has had the landing and five pulses, 35 in all.
    EXPECT_EQ(Lost(first), 15 + 5 * 4);
    PlayGameSeconds(3);
    EXPECT_FALSE(tank);
    EXPECT_FALSE(first->isFreezed);
}

TEST_P(HazardAtSpeed, AGrenadePoisonsEachZombieOnce) {
    const auto first = ZombieAt(0.5f);
    const Ref<SceneObject> grenade = Add("hazards/PoisonGrenade");
    PauseThenGoOn(first);
    PlayGameSeconds(0.5f);
    // This one misses the landing's 10 and is poisoned by the cloud that remains.
    const auto late = ZombieAt(-2);
    PlayGameSeconds(0.6f);
    EXPECT_EQ(Lost(late), 7);
    PlayGameSeconds(4.1f);
    // The totals are 38 and 35. Both zombies stay in the cloud all the time, so poison that began
    // anew at each scan would add up to more.
    EXPECT_EQ(Lost(first), 10 + 4 * 7);
    EXPECT_EQ(Lost(late), 7 + 4 * 7);
    PlayGameSeconds(3.3f);
    EXPECT_FALSE(grenade);
}

TEST_F(Hazard, TwoGrenadesBothHitButPoisonOnlyOnce) {
    const auto zombie = ZombieAt(0.5f);
    Add("hazards/PoisonGrenade");
    Add("hazards/PoisonGrenade");
    Play(5.2f);
    // Both landings count, but the poisons do not stack: 20 + 28 = 48, where two separate poisons
    // would make 76.
    EXPECT_EQ(Lost(zombie), 2 * 10 + 4 * 7);
}

TEST_F(Hazard, ThePauseFlagHoldsATanksLifeAndScans) {
    const Ref<SceneObject> tank = Add("hazards/NitrogenTank");
    Play(0.5f);
    // Here the clock runs on and the flag alone must hold the tank, unlike in PauseThenGoOn, which
    // stops time itself.
    tank->Get<PausableObject>()->isPaused = true;
    const auto late = ZombieAt(1);
    Play(8);
    EXPECT_TRUE(tank);
    EXPECT_EQ(Lost(late), 0);
}

TEST_F(Hazard, AnElectricFloorHurtsWhileItIsOnAndForgetsWhoLeftWhileItWasOff) {
    const auto floor = Add("hazards/ElectricFloor")->Get<ElectricDeathAreaBehaviour>();
    const auto stays = AddHero({1, 0}), leaves = AddHero({-1, 0});
    Play(0.7f);
    EXPECT_EQ(stays->stamina, 90);
    floor->SetOff();
    // It leaves while the floor is off. The floor must notice that all the same, or it would
    // strike an absent hero when it is switched on again.
    leaves->object->SetPosition({-6, 0});
    Play(2);
    EXPECT_EQ(stays->stamina, 90);
    floor->SetOn();
    Play(0.5f);
    EXPECT_EQ(stays->stamina, 80);
    EXPECT_EQ(leaves->stamina, 90);
}

TEST_F(Hazard, AFloorThatWasLongEmptyStrikesWhoeverComesAtOnceAndThenAtItsBeat) {
    Add("hazards/ElectricFloor");
    Play(3);
    const auto hero = AddHero({1, 0});
    // The hit falls within 0.1 seconds of the hero's coming, and the next 0.3 bring no other: the
    // three empty seconds must not be saved up as strikes to catch up on.
    Play(0.1f);
    EXPECT_EQ(hero->stamina, 90);
    Play(0.3f);
    EXPECT_EQ(hero->stamina, 90);
}

TEST_F(Hazard, AnAreaForOneTypeOfHeroSparesTheOthers) {
    const auto sensor = Add("hazards/ElectricFloor")->Get<DeathAreaSensorBehaviour>();
    // Despite its name, allowableHeroType is the type that gets hurt: the healer loses 10 and the
    // ranged hero keeps all 100.
    sensor->onlySpecificTypeOfHeroes = true;
    sensor->allowableHeroType = Data::HeroType::SUPPORT;
    // The healer has data of its own, so that changing the type leaves the other hero's data as it
    // was.
    const Ref<Data::HeroData> healerData = MakeHeroData("Mason");
    healerData->heroType = Data::HeroType::SUPPORT;
    const auto ranged = AddHero({1, 0}), healer = AddHero({-1, 0}, healerData);
    Play(0.7f);
    EXPECT_EQ(ranged->stamina, 100);
    EXPECT_EQ(healer->stamina, 90);
}

TEST_F(Hazard, PooledBurningGroundCountsFramesAndStartsAfresh) {
    const Data::UniquePowerUpParameters fire{.effectDuration = 2,
                                             .postAttackDamageType = Data::DamageType::FIRE_DAMAGE,
                                             .postAttack = 5,
                                             .postAttackReloadTime = 0.5f,
                                             .postAttackDuration = 0.8f};
    const Ref<SceneObject> ground = ShowPooled("BurningGround", {});
    ground->Get<ImpactBurnAreaBehaviour>()->SetParameters(fire);
    const auto zombie = ZombieAt(0.5f);
    Play(0.1f);
    Time::SetScale(0);
    // These frames pass at scale 0 and still use up the ground's life: the game clock moves by
    // only 0.8 seconds in all, less than the effectDuration of 2, yet the ground is over
    // afterwards.
    Frames(100);
    Time::SetScale(1);
    Play(0.7f);
    ASSERT_TRUE(ground);
    // Pooled ground is switched off, not destroyed, so the Ref stays valid.
    EXPECT_FALSE(ground->IsActive());

    // Lets the burning of 0.8 seconds run out, so that the number kept in lost is final.
    Play(1);
    const float lost = Lost(zombie);
    const auto other = ZombieAt(10);
    // The pool hands out the same object. It gets no new parameters and must still hit for 5, live
    // its full 2 seconds again and leave the zombie of its first use alone.
    EXPECT_EQ(ShowPooled("BurningGround", {10, 0}), ground);
    Play(1.9f);
    EXPECT_TRUE(ground->IsActive());
    EXPECT_EQ(Lost(other), 5);
    EXPECT_EQ(Lost(zombie), lost);
}

TEST_F(Hazard, AGasbagsCloudPoisonsHeroesAndClears) {
    const auto hero = AddHero({0, 0});
    const Ref<SceneObject> cloud = Add("effects/PoisonCloud");
    cloud->Get<ImpactBurnAreaBehaviour>()->SetParameters(Content::Find<Data::EnemyData>("zombies/Gasbag"));
    Play(5);
    // Four doses of 3 leave 88. The doses come from the enemy's data, through another
    // SetParameters than the one for power-ups.
    EXPECT_EQ(hero->stamina, 100 - 4 * 3);
    EXPECT_FALSE(cloud);
}

TEST_F(Hazard, ACarOpensItsGroundAtOnceAndLeavesAWreckAfterItsBlasts) {
    const Ref<SceneObject> place = Add("hazards/BurningCar");
    const auto car = place->GetInChildren<ExplosiveBehaviour>();
    const auto zombie = ZombieAt(2);
    Frames(2);
    // Kept in a Ref of its own, so that it can still be asked about after the car has dropped it.
    const Ref<SoundSource> burning = car->burningAudioSource;
    EXPECT_TRUE(burning);
    EXPECT_FALSE(IsWalkable({0, 0.3f}));
    car->BlowUp();
    // Asked without a frame in between: BlowUp itself must free the ground and end the sound,
    // while the blasts and their five craters take about another second.
    EXPECT_TRUE(IsWalkable({0, 0.3f}));
    EXPECT_FALSE(burning);
    Play(0.9f);
    EXPECT_FALSE(car->hasExplosionEnded);
    EXPECT_EQ(SceneObject::FindAllByTag("ExplosionCrater").Count(), 5);
    Play(0.3f);
    EXPECT_FALSE(car);
    EXPECT_TRUE(place->FindChild("Wreck")->IsActive());
    EXPECT_EQ(Lost(zombie), 0);
}

TEST_F(Hazard, AChargeThatLeavesAnObstacleBlocksItsGroundAtOnce) {
    const auto charge = Add("hazards/Explosive")->Get<ExplosiveBehaviour>();
    charge->isCreateObstacle = true;
    charge->obstacleToCreate = AddObstacle({0, 0.3f}, {2.4f, 0.9f});
    // Inactive, the obstacle leaves its ground walkable; BlowUp must switch it on and update the
    // graph in the same call.
    charge->obstacleToCreate->SetActive(false);
    charge->obstacleToCreate->Add<ObstacleRemover>();
    Frames(2);
    EXPECT_TRUE(IsWalkable({0, 0.3f}));
    charge->BlowUp();
    EXPECT_FALSE(IsWalkable({0, 0.3f}));
}

class HazardsByTouch : public Mission {
protected:
    Player player;

    // Call it after Prepare and all changes of data. The HUD is asked to show and gets half a
    // second before the first touch.
    void Begin() {
        Start();
        Hud().TryShowGUI();
        Play(0.5f);
    }
    // A finger holds things two units below their place.
    void ExpectGhostThenItself(const std::string& name, Vector2 spot) {
        // For a spot of (3, 1) the finger goes to (3, -1). The caller must have chosen the item
        // before; while the finger is down there is a ghost, and the thing itself is there after
        // the release.
        player.Press(spot - Vector2(0, 2));
        EXPECT_TRUE(SceneObject::FindByName(name + "Ghost"));
        player.Release();
        const Ref<SceneObject> made = SceneObject::FindByName(name);
        ASSERT_TRUE(made);
        EXPECT_LT(Distance(Vector2(made->Position()), spot), 0.1f);
    }
};

// Each parameter serves twice, as the name of the power-up's data and as that of the object it
// drops.
class PowerUpByTouch : public HazardsByTouch, public testing::WithParamInterface<std::string> {};
INSTANTIATE_TEST_SUITE_P(, PowerUpByTouch, testing::Values("Dynamite", "FireBottle", "GlueBucket", "FirstAidDrop"));

TEST_P(PowerUpByTouch, IsDroppedFromItsThumb) {
    Prepare();
    const auto powerUp = Content::Find<Data::PowerUpData>("powerups/" + GetParam());
    for (const auto& item : Content::Find<Data::PowerUpInventoryData>("player/PowerUps")->inventory)
        if (item->powerUpData == powerUp) item->saveables = {1, Data::PowerUpLocation::TEAM_BACKPACK, 0};
    Begin();
    player.ChoosePowerUp(powerUp->name);
    ExpectGhostThenItself(GetParam(), {3, 1});
}

TEST_F(HazardsByTouch, TrapTankAndGrenadeAreBoughtAtAnOutpost) {
    Prepare(R"({"template": "base/Outpost", "position": [-4, -1]})");
    Content::Find<Data::PlayerData>("player/Player")->saveables.unlockedSupportItemSlotCount = 3;
    // A reference, so that the assignment reaches the saved data itself and not a copy.
    auto& equipped = Content::Find<Data::SupportItemsData>("player/SupportSlots")->saveable.usedSupportItems;
    equipped = {"Beartrap", "Nitrogen Tank", "Poison Grenade"};
    Begin();
    Find<Entity::Buildables::BuildableBehaviour>("Outpost")->Build();
    PlayState::Management::GUI::PlayerInventoryManager::SharedInstance->IncreaseSpiritAmount(200);
    Play(1);
    // The name is copied because its spaces are erased: the item is chosen as "Nitrogen Tank", but
    // its object is called "NitrogenTank", and the saved list must keep the former.
    for (std::string name : equipped) {
        player.ChooseSupportItem(Find("Outpost"), name);
        std::erase(name, ' ');
        ExpectGhostThenItself(name, {-7, 1});
    }
}

}  // namespace
