/*
 * Plays the legacy hero, helper, enemy, barricade and resource calculator in a small battle and
 * checks where their states, hit points and positions end up. The fixture copies units from
 * templates and enters helpers and enemies with the shared controllers, whose enemy list the
 * hero's search goes through. Tests then give orders through the path finder, let time pass and
 * read the state machines. Units refer to the fixture's heroData and zombieData, so a change made
 * there can still alter a unit already placed. The last test loads its units from a written scene
 * instead.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/render/Camera.h"
#include "engine/ui/Image.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/objects/field/DynamitBehaviour.h"
#include "game/battle/objects/field/WaterTapBehaviour.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"
#include "game/battle/scripting/enemies/EnemySpawner.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/scripting/waves/EnemyWavesInfinite.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/survivors/StaminaController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/units/BarricadeBehaviour.h"
#include "game/legacy/units/EnemyAI.h"
#include "game/legacy/units/EnemyFSM.h"
#include "game/legacy/units/HelperAI.h"
#include "game/legacy/units/HelperFSM.h"
#include "game/legacy/units/HeroAI.h"
#include "game/legacy/units/HeroFSM.h"
#include "game/legacy/units/HeroShooterOld.h"
#include "game/legacy/units/HeroUIControl.h"
#include "game/legacy/units/RangeHandler.h"
#include "game/legacy/units/ResourceCalculator.h"
#include "tests/kit/Battle.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace Entity::Tools;
using namespace Entity::Hero::Deprecated;
using namespace Entity::Enemy::Deprecated;
using Entity::Hero::Weapon::ShotType;
using Entity::Hero::Weapon::WeaponDefinition;
using Entity::Hero::Weapon::Deprecated::HeroShooterOld;
using PlayState::Management::Team::TeamController;

namespace {

// The hero's gun reaches 5 units for 10 a second; an enemy has 100 hit points, sees 5 units far and strikes at 1.
class OldUnits : public Battle {
protected:
    OldUnits() {
        // Tells the first special apart from BASE, the definition the shot type test expects to be
        // selected again after each special.
        heroData->special1Weapon->weapon = WeaponDefinition::SPECIAL1;
        data->SurvivorsData()->heroes.push_back(New<Survivor>());
        data->SurvivorsData()->heroes.back()->heroData = heroData;
    }

    // The copy is made below an inactive holder, so prepare can fill in its fields before the unit
    // comes alive. Activating the holder first would start a unit without its data or master. The
    // holder stays the unit's parent, which the calculator test uses as an enemy group.
    template <class T>
    Ref<T> Place(const std::string& name, Vector2 position, const std::function<void(T&)>& prepare = {}) {
        const Ref<SceneObject> holder = SceneObject::Make("Holder");
        holder->SetActive(false);
        const Ref<T> unit = MakeCopy(Content::Template(name), position, holder)->template Get<T>();
        if (prepare) prepare(*unit);
        holder->SetActive(true);
        return unit;
    }
    Ref<HeroAI> Hero(Vector2 position) {
        return Place<HeroAI>("legacy/units/Hero", position, [&](HeroAI& hero) { hero.heroData = heroData; });
    }
    // Makes the newcomer the team's one registered helper. A test that lets the helper die expects
    // the controller's reference to be empty afterwards.
    Ref<HelperAI> Helper(Ref<HeroAI> master, Vector2 position) {
        const auto helper =
            Place<HelperAI>("legacy/units/Helper", position, [&](HelperAI& it) { it.masterAI = master; });
        TeamController::SharedInstance->helper = helper->object;
        return helper;
    }
    // Enemies enter the controller's list in the order of these calls, and that order decides what
    // the hero's search finds.
    Ref<EnemyAI> Enemy(Vector2 position) {
        const auto enemy =
            Place<EnemyAI>("legacy/units/Enemy", position, [&](EnemyAI& it) { it.enemyData = zombieData; });
        PlayState::Management::EnemyController::SharedInstance->AddEnemyToScene(enemy->object);
        return enemy;
    }
    // The target is the walkable node nearest to the place, so a place inside an obstacle still
    // gives a spot the hero can stand on. A plain position needs no thing.
    static void Order(Ref<HeroAI> hero, TARGET_TYPE type, Vector2 place, Ref<SceneObject> thing = nullptr) {
        hero->Get<PathFinderBehaviour>()->SetTarget(
            New<Target>(Target{type, thing, PathGraph::SharedInstance->Nearest(place, {.walkableOnly = true})}));
    }
    // Lets time pass until the state is seen or the seconds run out. Expecting false therefore
    // also plays the whole time, which the tests use as a waiting period.
    static bool Reaches(Ref<HeroAI> hero, HERO_STATE state, float seconds = 8) {
        return Within(seconds, [&] { return hero->heroFSM->states == state; });
    }
    static float Between(Ref<Component> unit, Vector2 place) {
        return Distance(Vector2(unit->object->Position()), place);
    }
};

TEST_F(OldUnits, AHeroItsHelperAndABarricadeFightAnEnemyToItsDeath) {
    const auto barricade = Place<BarricadeBehaviour>("legacy/units/Barricade", {2, 0});
    const auto hero = Hero({-2, 0});
    const auto helper = Helper(hero, {-8, 0});
    Frames(2);
    Order(hero, TARGET_TYPE::BARRICADE, {1.2f, 0}, barricade->object);
    // The time starts to count only when the hero has arrived and begun to build, so the wait has
    // to end here before the building can be timed.
    ASSERT_TRUE(Within(3, [&] { return barricade->openTimeElapsed > 0; }));
    // With 4.9 s and then 0.2 s the test brackets a building time of about 5 s: still a blueprint
    // before it, a standing obstacle after it.
    Play(4.9f);
    EXPECT_EQ(barricade->states, BARRICADE_STATE::BLUEPRINT);
    Play(0.2f);
    EXPECT_TRUE(barricade->obstacle->IsActive());
    // The helper began at -8 and the hero now stands near 1.2. Had the helper stayed, they would
    // be about 9.2 apart, so less than 7.5 proves that it moved.
    EXPECT_LT(Between(helper, hero->object->Position()), 7.5f) << "it has followed";

    Order(hero, TARGET_TYPE::POSITION, {0, 0});
    // MOVE has to be seen first. Waiting for IDLE alone could succeed at once, before the hero has
    // taken up the order.
    ASSERT_TRUE(Reaches(hero, HERO_STATE::MOVE) && Reaches(hero, HERO_STATE::IDLE));
    // Set before the enemy is placed, so that it starts with 300 hit points and lasts long enough
    // for the helper to join in, while its hits of 1 leave the barricade standing.
    zombieData->initialStamina = zombieData->maxStamina = 300;
    zombieData->damageValue = 1;
    const auto enemy = Enemy({2, 0.9f});  // the hero leaves alone whoever stands too close behind the barricade
    helper->chaseRange = 1000;            // wherever it strolls
    EXPECT_TRUE(Within(25, [&] { return helper->helperFSM->states == HELPER_STATE::ATTACK; }));
    // A reference turns false once its object is destroyed, so this waits for the enemy's death.
    ASSERT_TRUE(Within(40, [&] { return !enemy; }));
    // The barricade has lost strength and the hero none: the enemy spent its blows on what stood
    // between them.
    EXPECT_LT(barricade->stamina, 50);
    EXPECT_EQ(hero->stamina, 100);
    EXPECT_TRUE(Reaches(hero, HERO_STATE::IDLE, 0.1f));

    // Fewer than 50 points are left, so 60 brings it down and the call returns true. The second
    // call finds nothing standing and returns false, and the building time is back at 0.
    EXPECT_TRUE(barricade->TakeDamage(60));
    EXPECT_FALSE(barricade->obstacle->IsActive() || barricade->TakeDamage(60));
    EXPECT_EQ(barricade->openTimeElapsed, 0);
}

TEST_F(OldUnits, OnlyAMeleeHeroChasesAndAPauseHoldsItsFire) {
    // Without sight the enemy stays where it is, so any approach is the hero's doing.
    zombieData->chaseRange = 0;
    // Ranges in the data are 76.8 to a unit, as the ring test shows with 384 for 5 units. 77 is
    // thus about one unit, and the enemy at 4 is out of reach.
    heroData->baseWeapon->parameters[0].range = 77;
    const auto hero = Hero({0, 0});
    const auto enemy = Enemy({4, 0});
    EXPECT_FALSE(Reaches(hero, HERO_STATE::MOVE_TO_ENEMY, 2));
    // The hero reads the weapon type from the shared data while it lives, so the change turns the
    // same hero into one that chases.
    heroData->baseWeapon->weaponType = WeaponType::MELEE;
    ASSERT_TRUE(Reaches(hero, HERO_STATE::ATTACK_BASE));
    // Three hits of 10 fall within 2.5 s, from 100 to 70. Ending between two hits keeps a frame
    // more or less from changing the count.
    Play(2.5f);
    EXPECT_EQ(enemy->stamina, 70);
    // Two seconds would bring further hits, so an unchanged 70 shows that the pause holds them
    // back.
    hero->Get<PausableObject>()->isPaused = true;
    Play(2);
    EXPECT_EQ(enemy->stamina, 70);
    hero->Get<PausableObject>()->isPaused = false;
    Order(hero, TARGET_TYPE::POSITION, {-6, 0});
    ASSERT_TRUE(Reaches(hero, HERO_STATE::IDLE));
    EXPECT_LT(Between(hero, {-6, 0}), 1);
}

TEST_F(OldUnits, AnEnemyThatCannotBeReachedHidesThoseListedBehindIt) {
    zombieData->chaseRange = 0;
    // A wall 1 wide and 60 high at x = 3 stands between the hero and the first enemy.
    AddObstacle({3, 0}, {1, 60});
    const auto hero = Hero({0, 0});
    Enemy({5, 0});
    const auto free = Enemy({-7, 0});
    Frames(3);
    // The free enemy is 7 away and within the range of 10, yet nothing is found, because the
    // unreachable one comes first in the list. Reversing the list is all that changes before the
    // second search succeeds.
    EXPECT_FALSE(hero->FindClosestEnemy(0, 10));
    std::ranges::reverse(PlayState::Management::EnemyController::SharedInstance->enemyList);
    EXPECT_EQ(hero->FindClosestEnemy(0, 10), free->object);
}

TEST_F(OldUnits, AHeroFetchesSuppliesAndSitsInATurretWhereNoEnemyMindsIt) {
    const auto hero = Hero({0, 0});
    const auto first = Place<SupplyBehaviour>("objects/Key1", {9, 0});
    const auto gone = Place<SupplyBehaviour>("objects/Key1", {0, 3});
    const auto second = Place<SupplyBehaviour>("objects/Key1", {-3, 0});
    const auto turret = Place<InteractiveTurretBehaviour>("base/MountableTurret", {0, -4});
    Frames(2);
    // The second order comes while the hero is still on its way, so the first supply must remain
    // untouched.
    Order(hero, TARGET_TYPE::SUPPLY, {9, 0}, first->object);
    Play(0.5f);
    Order(hero, TARGET_TYPE::SUPPLY, {-3, 0}, second->object);
    Play(4);
    EXPECT_TRUE(first->isInteractableInScene);
    // A fetched supply may be destroyed or merely no longer interactable. The reference is tested
    // first, since a destroyed one must not be read.
    EXPECT_FALSE(second && second->isInteractableInScene);
    Order(hero, TARGET_TYPE::SUPPLY, {0, 3}, gone->object);
    Play(0.5f);
    // The supply vanishes while the hero walks to it. The hero must give up instead of staying in
    // the fetching state for a thing that no longer exists.
    Destroy(Ref<SceneObject>(gone->object));
    Play(4);
    EXPECT_FALSE(Reaches(hero, HERO_STATE::MOVE_TO_TAKE_SUPPLY, 0.5f));

    Order(hero, TARGET_TYPE::TURRET, {0, -3}, turret->object);
    ASSERT_TRUE(Reaches(hero, HERO_STATE::SIT_IN_TURRET));
    Play(2);
    EXPECT_EQ(turret->user, hero->object);
    EXPECT_FALSE(hero->heroGFX->IsActive());
    const auto late = Hero({3, -3});
    Frames(2);
    // The turret already has a user, so the latecomer must neither sit down nor become invisible.
    Order(late, TARGET_TYPE::TURRET, {0, -3}, turret->object);
    EXPECT_FALSE(Reaches(late, HERO_STATE::SIT_IN_TURRET, 4));
    EXPECT_TRUE(late->heroGFX->IsActive());
    // With the latecomer gone, the seated hero is the only one left to find. It is about 3 units
    // from the enemy, so an empty search within 10 comes from the turret and not from distance.
    TeamController::SharedInstance->KillHero(late->object);
    const auto enemy = Enemy({3, -3});
    Frames(2);
    EXPECT_FALSE(enemy->FindClosestHero(0, 10));
    hero->SitOutTurret();
    EXPECT_TRUE(hero->heroGFX->IsActive() && hero->selected && enemy->FindClosestHero(0, 10));
}

TEST_F(OldUnits, AHeroInPanicIsRevivedOrDies) {
    const auto hero = Hero({0, 0});
    Frames(2);
    hero->stamina = 5;
    // Outside panic a revival does nothing, and the 5 points stay.
    hero->Revive(50);
    EXPECT_EQ(hero->stamina, 5);
    // Activating the controller's object is what puts the hero into panic.
    hero->panicController->object->SetActive(true);
    // 500 is more than the hero can hold, so the value ends at the maximum of 100 and the panic is
    // over.
    hero->Revive(500);
    EXPECT_EQ(hero->staminaController->value, 100);
    EXPECT_FALSE(hero->IsInPanic());
    hero->panicController->object->SetActive(true);
    // Nobody revives the hero this time, and by 10.2 s it has been destroyed.
    Play(10.2f);
    EXPECT_FALSE(hero);
}

TEST_F(OldUnits, AnEnemyChasesAndKillsAHelperAndGivesUpOnWhoGetsAway) {
    const auto hero = Hero({-15, 0});
    const auto helper = Helper(hero, {0, 0});
    // Keeps the helper from following its master or fighting, so that the enemy alone decides what
    // happens.
    helper->helperFSM->states = HELPER_STATE::CINEMATIC_IDLE;
    const auto enemy = Enemy({4, 0});
    Play(2);
    EXPECT_EQ(enemy->enemyFSM->states, ENEMY_STATE::CHASE);
    // Puts the helper out of sight in one jump; the enemy has to drop the chase and not run after
    // it.
    helper->object->SetPosition({-4, 0});
    Play(2);
    EXPECT_EQ(enemy->enemyFSM->states, ENEMY_STATE::IDLE);
    helper->object->SetPosition({0, 0});
    // Waiting for exactly 30 ties the following times to a hit: 20 more points go within 3 s and
    // the last 10 within the next 2.
    ASSERT_TRUE(Within(6, [&] { return helper->stamina == 30; }));
    Play(3);
    EXPECT_EQ(helper->stamina, 10);
    Play(2);
    EXPECT_FALSE(helper || TeamController::SharedInstance->helper);
    EXPECT_EQ(enemy->enemyFSM->states, ENEMY_STATE::IDLE);
}

TEST_F(OldUnits, ArmourTakesAWholeHitAndFireAndBlowsLastTheirTime) {
    zombieData->maxArmor = 30;
    const auto enemy = Enemy({0, 0});
    Frames(2);
    // While armour is left, the bar shows the armour, so its maximum is 30 and not 100.
    EXPECT_EQ(enemy->staminaController->maxValue, 30);
    // The hit of 50 exceeds the armour of 30, but the remaining 20 are not passed on. Only the
    // next hit reaches the hit points, and the bar changes over to them.
    enemy->TakeDamage(50);
    EXPECT_EQ(enemy->stamina, 100);
    enemy->TakeDamage(50);
    EXPECT_EQ(enemy->staminaController->value, 50);
    EXPECT_EQ(enemy->staminaController->maxValue, 100);

    // Burning takes 5 points each second for 3.2 s, which makes three times: 50 - 15 = 35. The
    // blow pushes at 4 units a second for 0.5 s, hence 2 units along x.
    enemy->Burn(5, 1, 3.2f);
    enemy->DoKnockback(0.5f, 4, {1, 0});
    Play(5);
    EXPECT_EQ(enemy->stamina, 35);
    EXPECT_FALSE(enemy->burnSprite->IsActive());
    EXPECT_NEAR(enemy->object->Position().x, 2, 0.1f);
}

TEST_F(OldUnits, SpecialsGoByTheirShotType) {
    zombieData->chaseRange = 0;
    // A reference into the hero's own weapon data, so the values reach the shots fired below.
    WeaponParameter& row = heroData->special1Weapon->parameters[0];
    row.sectorDegree = 90;
    row.aoe = 77;
    row.hasShotDuration = true;
    const auto hero = Hero({0, 0});
    // The pause holds the hero's ordinary fire, so every lost point comes from a special.
    hero->Get<PausableObject>()->isPaused = true;
    // The shots aim along x with a sector of 90 degrees, 45 to each side. The enemy aside stands
    // at 90 degrees and is missed; the far one is in line but too distant for the sector shot.
    const auto ahead = Enemy({3, 0}), aside = Enemy({0, 3}), far = Enemy({8, 0});
    Frames(2);
    const auto shooter = hero->Get<HeroShooterOld>();
    const auto fire = [&](ShotType type, Ref<WeaponData> weapon, const char* bullet = "") {
        hero->heroWeaponHandler->SelectSpecial1Weapon();
        shooter->SetAttackParameters({bullet, weapon, {1, 0}, {}, {8, 0}, 8, type});
        shooter->SpecialAttackWithTargetingTool();
        EXPECT_EQ(hero->heroWeaponHandler->selectedWeapon->weaponDefinition, WeaponDefinition::BASE);
    };
    // A weapon that is not among the hero's does no damage, but the handler still goes back to the
    // base weapon.
    fire(ShotType::SECTORAL_SHOT, MakeWeaponData("weapons/RangedProjectileLinearShooter"));
    EXPECT_EQ(ahead->stamina, 100) << "it is not the hero's weapon";
    // Set by hand because the shooter is called directly here. The shot must then lead the state
    // machine back to IDLE.
    hero->heroFSM->states = HERO_STATE::ATTACK_SPECIAL1;
    fire(ShotType::SECTORAL_SHOT, heroData->special1Weapon);
    EXPECT_TRUE(Reaches(hero, HERO_STATE::IDLE, 1.1f));
    EXPECT_EQ((std::array{ahead->stamina, aside->stamina, far->stamina}), (std::array{90, 100, 100}));

    // The shooter takes bullets from the pool by their tag, so an inactive one with the tag must
    // be there before the shot.
    const Ref<SceneObject> bullet = SceneObject::Make("Bullet");
    bullet->SetTag("Key5");
    bullet->Add<Momentum>();
    bullet->SetActive(false);
    ObjectPooler::SharedInstance->pooledObjects.push_back(bullet);
    fire(ShotType::LINEAR_SHOT, heroData->special1Weapon, "Key5");
    Play(0.2f);
    EXPECT_NEAR(bullet->Position().x, 8, 2.2f);
    fire(ShotType::BALLISTIC_SHOT, heroData->special1Weapon, "Bomb");
    EXPECT_TRUE(SceneObject::FindByTag("Bomb"));
    EXPECT_TRUE(Within(2, [] { return !SceneObject::FindByTag("Bomb"); }));

    // With the game's time standing still, the rush must run in real time: no hit after 0.9 s, one
    // after 1.1 s, and the hero at the target.
    Time::SetScale(0);
    fire(ShotType::LINEAR_RUSH, heroData->special1Weapon);
    Play(0.9f);
    EXPECT_EQ(far->stamina, 100);
    Play(0.2f);
    EXPECT_EQ(far->stamina, 90);
    EXPECT_LT(Between(hero, {8, 0}), 0.4f);
}

TEST_F(OldUnits, RingsOpenInRealTimeFromThreeQuarters) {
    heroData->baseWeapon->parameters[0].range = 192;
    zombieData->chaseRange = 384;
    const auto hero = Hero({0, 0});
    const auto enemy = Enemy({15, 0});
    Frames(2);
    EXPECT_FALSE(hero->rangeHandler->object->IsActive() || enemy->rangeCircle->IsActive());
    Time::SetScale(0);
    hero->rangeHandler->Show();
    enemy->rangeHandler->Show();
    // Opening starts at three quarters: 384 is 5 units, and 5 * 0.75 = 3.75. Once open, the
    // circle's scale is the diameter, 10.
    EXPECT_FLOAT_EQ(enemy->rangeHandler->range, 3.75f);
    Play(1.1f);
    EXPECT_FLOAT_EQ(enemy->rangeCircle->LocalScale().x, 10);
    // 192 is 2.5 units. The hero's ring is also scaled by 15 over the camera's size, so it is 2.5
    // only at a size of 15.
    EXPECT_FLOAT_EQ(hero->rangeHandler->range, 2.5f * 15 / CameraZoom::SharedInstance->cameraRef->orthographicSize);
}

TEST_F(OldUnits, TheOldButtonSelectsFollowsAndEntersSpecialsOfALiveHero) {
    using namespace Entity::Hero::UI::Deprecated;
    const auto hero = AddHero({0, 0}), other = AddHero({2, 0}, MakeHeroData("Harper"));
    const auto button = MakeCopy(Content::Template("legacy/units/HeroButton"), MakeCopy(Content::Template("ui/Screen")))
                            ->Get<HeroUIControl>();
    button->hero = hero->object;
    Frames(3);
    const auto input = PlayState::Events::ClickManager::SharedInstance;
    // The first tap only selects the hero; a second one on the selected hero makes the camera
    // follow.
    Tap("Thumb", button->object);
    Frames();
    EXPECT_TRUE(button->thumbOn->IsActive() && !input->cameraFollowTarget);
    Tap("Thumb", button->object);
    EXPECT_EQ(input->cameraFollowTarget, hero->object);

    // With another hero selected, the tap on the special has to select this button's hero as well
    // as switch the special on.
    TeamController::SharedInstance->SelectHero(other->object);
    Tap("Special2", button->object);
    Frames();
    EXPECT_TRUE(hero->selected && button->special2.on->IsActive() && button->special1.off->IsActive());
    Tap("Special2", button->object);
    Frames();
    EXPECT_EQ(button->special2.status, SpecialStatus::OFF);
    button->SetInactive();
    EXPECT_EQ(button->special1.off->Get<Image>()->Alpha(), 0.5f);
}

TEST_F(OldUnits, TheCalculatorCountsWavesForAsLongAsTheWorkTakes) {
    using namespace Simulation::Deprecated;
    for (const auto& weapon : {heroData->baseWeapon, heroData->special1Weapon, heroData->special2Weapon}) {
        weapon->parameters[0].eDPS = 5;
        weapon->parameters[0].firedBullets = 2;
    }
    // Leaves 384, or 5 units, between sight and reach, whatever reach the data has.
    zombieData->chaseRange = zombieData->attackRange + 384;
    zombieData->eDPS = 10;
    const Ref<SceneObject> zombie = Enemy({0, 0})->object, script = SceneObject::Make("Script");
    // Inactive, so that neither script starts to send enemies; the calculator only needs their
    // settings.
    script->SetActive(false);
    const auto spawner = script->Add<PlayState::Events::EnemySpawner>();
    spawner->enemyToPool = zombie;
    spawner->amountToPool = 2;
    const auto waves = script->Add<EnemyWavesInfinite>();
    waves->startWaveDelay = 2;
    waves->enemyWaveTypes = {{zombie, 1, 1, 1, 3}, {zombie, 0, 0}};

    const auto calculator = SceneObject::Make("Calculator")->Add<ResourceCalculator>();
    calculator->team = {{.heroData = heroData, .meeleFactor = 2}};
    calculator->enemyGroupList = {zombie->Parent()};
    calculator->enemySpawnerList = {spawner};
    // Endless waves have no total of their own. Pairing the script with a barricade limits them to
    // the time its building takes.
    calculator->infiniteEnemySpawnerList_forBarricade = {
        {{script}, {Place<BarricadeBehaviour>("legacy/units/Barricade", {9, 9})}}};
    // The calculator works once it is running, so all its lists must be filled before this frame.
    Frames();

    // 5 s of work in cycles of 6 s: two cycles. The third wave's two zombies come 24 s and 36 s late.
    std::vector<float> runTimes;
    // Rounded to whole seconds, so that the lists can be compared exactly.
    for (const SEnemyGroup& group : calculator->sEnemyGroupList) runTimes.push_back(std::round(group.runTime));
    EXPECT_EQ(runTimes, (std::vector<float>{5, 10, 9, 0, 70, 0}));
    EXPECT_FLOAT_EQ(calculator->totalAmountOfTimeToKillEnemies, 42);
    // The parts are 40 + 70 + 29.79 + 12.73, about 152.51.
    EXPECT_NEAR(calculator->totalAmountOfHPNeedToKillEnemies,
                700 / 17.5 + 1400 / 20.0 + 700 / 23.5 + 1400 / 110.0, 0.01);
    const SHeroData& hero = calculator->team.front();
    EXPECT_NEAR(hero.amountOfAmmoNeeded, 96, 1);
    EXPECT_EQ(hero.amountOfHPNeeded, 367);
    EXPECT_EQ(hero.amountOfMedkitNeeded, 11);

    const auto other = SceneObject::Make("Other")->Add<ResourceCalculator>();
    other->team = {{.heroData = heroData}};
    const auto charge = [&] { return Place<DynamitBehaviour>("objects/Dynamite", {9, -9}); };
    // Two charges are listed and their times add up.
    other->infiniteEnemySpawnerList_forDynamit = {{{script}, {charge(), charge()}}};
    other->infiniteEnemySpawnerList_forWaterTap = {{{script}, {Place<WaterTapBehaviour>("objects/WaterTap", {-9, 9})}}};
    Frames();
    EXPECT_FLOAT_EQ(other->teamTimeNeedToArmDynamits, 12);
    EXPECT_FLOAT_EQ(other->teamTimeNeedToTurnOnWaterTaps, 7.5f);
}

using OldUnitsInAScene = Mission;

TEST_F(OldUnitsInAScene, AsAuthoredTheyWorkAndFightBesideTheLiveManagers) {
    Start(R"({"name": "Old", "template": "legacy/units/Hero", "position": [0, 6]},
             {"name": "Postman", "template": "legacy/units/Helper", "position": [-1, 6],
              "components": [{"HelperAI": {"masterAI": "#Old"}}]},
             {"name": "Crate", "template": "objects/Crate", "position": [4, 7]},
             {"name": "Gun", "template": "base/MountableTurret", "position": [12, 6]},
             {"name": "Zombie", "template": "legacy/units/Enemy", "position": [19, 6]})",
          Squad(R"("helper": "#Postman")"));
    // The scene's names connect the units: the helper's master and the squad's helper are given as
    // references to them.
    const auto hero = Find<HeroAI>("Old");
    const auto order = [&](TARGET_TYPE type, Ref<SceneObject> thing, Vector2 place) {
        hero->Get<PathFinderBehaviour>()->SetTarget(
            New<Target>(Target{type, thing, PathGraph::SharedInstance->Nearest(place, {.walkableOnly = true})}));
    };
    order(TARGET_TYPE::CRATE, Find("Crate"), Find("Crate")->Position());
    Play(0.5f);
    // The crate lies to the right of the hero, and a scale of -1 on x is how the figure faces that
    // way.
    EXPECT_EQ(hero->heroGFX->LocalScale().x, -1) << "it looks where it goes";
    const auto crate = Find<CrateBehaviour>("Crate");
    // The crate may vanish after opening, so the reference is tested before its state is read.
    EXPECT_TRUE(Within(15, [&] { return !crate || crate->states == CRATE_STATE::OPENED; }));

    order(TARGET_TYPE::TURRET, Find("Gun"), {12, 5});
    ASSERT_TRUE(Within(8, [&] { return hero->IsSittingInTurret(); }));
    const Ref<SceneObject> zombie = Find("Zombie");
    ASSERT_TRUE(zombie);
    // Brought near only now, when the hero already sits in the gun.
    zombie->SetPosition({14, 5});
    Play(2);
    // A player's tap on the gun makes the hero leave it, after which the enemy has to fall.
    Player().Tap(Find("Gun"));
    Play(0.5f);
    EXPECT_FALSE(hero->IsSittingInTurret());
    EXPECT_TRUE(Within(20, [&] { return !zombie; }));
}

}  // namespace
