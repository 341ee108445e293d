/*
 * Plays whole battle scenes with a hero in them and checks what can be observed from outside: the
 * state of its body animator, its place, its stamina and its flags. The fixture supplies a mission
 * record and helpers for orders, passive zombies and turrets, while heroes and simulated time come
 * from the Battle base. A scenario usually edits the shared hero data, creates the hero, lets
 * frames or seconds pass, gives an order and looks again. That order matters, because a hero
 * fights with its own copy of the data and does not see later edits to the shared record. Squad,
 * enemies, mission and plans are reached through global controllers, so scenarios that loop over
 * several cases often remove their heroes and zombies between rounds.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/content/Content.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/heroes/HeroBodyOnAnimationEvent.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/heroes/HeroTargetChecker.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Battle.h"

#include "engine/audio/Sound.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Hero;
using namespace GVLEngine::Entity::Tools;
using PlayState::Management::EnemyController;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::MapDataManager;
using PlayState::Management::Tactical::TacticalController;
using PlayState::Management::Tactical::TacticalOptionObject;
using PlayState::Management::Tactical::TacticalOptionType;
using PlayState::Management::Team::TeamController;

namespace {

// Fixture for all hero scenarios. GoogleTest builds a new one for each test, so a changed mission
// type or scene name does not carry over into the next test.
class HeroTest : public Battle {
protected:
    // The same record that MapDataManager holds. Tests change it through this handle, even after a
    // hero exists, and expect the battle to follow.
    Ref<MissionData> mission = MakeRecord<MissionData>();

    // Installs the mission before any test body runs, so that heroes are created with a mission
    // already in place. A story episode is the default; tests of supply runs switch the type.
    HeroTest() {
        mission->missionType = MissionType::STORY_EPISODE_MISSION;
        MapDataManager::SharedInstance->missionData = mission;
    }
    // An order that names its target: the target checker gets a POSITION target and the movement
    // gets the same place. A plain MoveToPosition call stands for a tap and leaves the checker
    // without a target, which is why some tests try both.
    static void Order(Ref<HeroAIBehaviour> hero, Vector2 place) {
        const Shared<Target> target = New<Target>();
        target->targetType = TARGET_TYPE::POSITION;
        target->targetPosition = place;
        hero->GetTargetChecker()->SetTarget(target);
        hero->MoveToPositionWithTargetPin(place);
    }
    // Something that counts as a zombie and does nothing.
    static Ref<SceneObject> AddStillZombie(Vector2 place) {
        const Ref<SceneObject> zombie = SceneObject::Make("zombie");
        zombie->SetPosition(place);
        zombie->SetTag("Enemy");
        // The second half of the entry, the enemy's behaviour, is null. Code that walks this list
        // must therefore cope with an object that has no behaviour.
        EnemyController::SharedInstance->enemyList.push_back({zombie, nullptr});
        return zombie;
    }
    // The order to sit in it.
    static Shared<Target> AddTurret(Vector2 place) {
        // Only builds the target. The hero is sent by passing the result to MoveToTarget, and the
        // place is that of the turret entity, as targetPosition is not set.
        const Shared<Target> target = New<Target>();
        target->targetType = TARGET_TYPE::TURRET;
        target->targetEntity = SceneObject::Make("turret");
        target->targetEntity->Add<InteractiveTurretBehaviour>();
        target->targetEntity->SetPosition(place);
        return target;
    }
    // The animator's state doubles as the state of the hero's behaviour, so most checks here
    // compare these names.
    static const std::string& StateOf(Ref<HeroAIBehaviour> hero) { return hero->bodyAnimator->StateName(); }
    // The conversion to Vector2 drops the depth, so only the distance on the ground counts.
    static float DistanceTo(Ref<HeroAIBehaviour> hero, Vector2 place) {
        return Distance(Vector2(hero->object->Position()), place);
    }
};

// ---- orders

TEST_F(HeroTest, AnOrderedHeroWalksThereAndReturnsToIdle) {
    // Has to be set before AddHero, because the hero takes its data over when it is created.
    heroData->footStepSound = Content::Find<Sound>("heroes/Ziro/Step");
    const auto hero = AddHero({0, 0});
    Frames(2);
    Order(hero, {3, 0});
    Frames(3);
    EXPECT_EQ(StateOf(hero), "RunRight");
    EXPECT_TRUE(hero->isRunning);
    EXPECT_LT(hero->bodyGFX->LocalScale().x, 0);  // turned to the right
    Play(1);
    EXPECT_NEAR(hero->object->Position().x, 2, 0.2f);  // 2 units a second
    EXPECT_TRUE(hero->hasManualTarget);
    // With time frozen the order stays in force but the step sound has to go. Once time runs again
    // the sound must come back at the hero's place.
    Time::SetScale(0);
    Frames(2);
    EXPECT_FALSE(hero->footStepSound) << "he stands still";
    Time::SetScale(1);
    Frames(2);
    ASSERT_TRUE(hero->footStepSound);
    EXPECT_EQ(hero->footStepSound->object->Position(), hero->object->Position());
    // About one of the three units is left, which takes half a second at 2 units a second.
    ASSERT_TRUE(Within(1, [&] { return StateOf(hero) == "Idle"; }));
    EXPECT_LT(hero->bodyGFX->LocalScale().x, 0);  // in case it goes on
    // The hero keeps facing right for a moment after it stops and only then turns back to its
    // resting side, where the x scale is positive.
    Play(0.4f);
    EXPECT_GT(hero->bodyGFX->LocalScale().x, 0);
    EXPECT_LT(DistanceTo(hero, {3, 0}), 0.1f);
    EXPECT_FALSE(hero->isRunning || hero->hasManualTarget || hero->footStepSound);

    struct Way {
        Vector2 to;
        const char* state;
    };
    // Each way starts where the last one ended: from (3, 0) left to (0, 0), then to (0, 4) and
    // back. Both vertical directions share RunDown. The longest way, 4 units, takes 2 of the 3
    // seconds played.
    for (const Way& way : {Way{{0, 0}, "RunLeft"}, Way{{0, 4}, "RunDown"}, Way{{0, 0}, "RunDown"}}) {
        Order(hero, way.to);
        Frames(3);
        EXPECT_EQ(StateOf(hero), way.state);
        Play(3);
    }
}

// Entering a state that stands still must not wipe out an order that arrived in the same frame.
// Each of the three states is tried as the one being entered.
TEST_F(HeroTest, AnOrderOfTheFrameInWhichTheHeroStopsIsKept) {
    const auto hero = AddHero({0, 0});
    for (const char* state : {"Idle", "PreAttackBase", "AttackBase"}) {
        hero->object->SetPosition({0, 0});
        // Parks the hero in a neutral state first, so that the jump below is a real change of
        // state and the order falls into the very frame of that change.
        hero->bodyAnimator->JumpTo("CinematicIdle");
        Frames(2);
        hero->bodyAnimator->JumpTo(state);
        hero->MoveToPosition({2, 0});  // by a tap, which names no target
        Play(1.5f);
        EXPECT_LT(DistanceTo(hero, {2, 0}), 0.1f) << state;
    }
}

// A move ordered while a special is being fired must neither interrupt the shot nor get lost: the
// hero stays put until isInTacticalShot clears and then walks.
TEST_F(HeroTest, AnOrderDuringASpecialWaitsForItsEnd) {
    for (const char* shooter : {"RangedProjectileLinearShooter", "RangedProjectileArcingSelfShooter",
                                "RangedProjectileLinearSelfShooter"}) {
        // Each round creates a new hero, since the weapon is chosen by the data at creation.
        heroData->special1Weapon = MakeWeaponData(std::string("weapons/") + shooter);
        const auto hero = AddHero({0, 0});
        const auto weapon = hero->GetHeroWeaponHandler()->GetSpecial1WeaponObject();
        weapon->aimingPoint = {0, 1};
        Frames(2);
        hero->PlayAttackAnimation(weapon, hero, {0, 1});
        // The flag goes up only some frames after the animation has been started, so the order has
        // to wait for it to fall inside the special.
        ASSERT_TRUE(Within(1, [&] { return hero->isInTacticalShot; }));
        Frames();
        hero->MoveToPosition({3, 0});
        ASSERT_TRUE(Within(4, [&] { return !hero->isInTacticalShot; }));
        EXPECT_LT(hero->object->Position().x, 0.3f) << shooter;  // the middle of a field of the ground
        // Three units take 1.5 seconds, so 2 seconds are enough if the hero sets off at once.
        Play(2);
        EXPECT_LT(DistanceTo(hero, {3, 0}), 0.1f) << shooter;
    }
}

// ---- cinematics

TEST_F(HeroTest, ASpecialUnderWayEndsInTheCinematicPose) {
    TeamController& squad = *TeamController::SharedInstance;
    // Gives the hero something to shoot at, so that a return to AttackBase after the cinematic
    // proves that it fights again.
    AddStillZombie({3, 0});
    for (const char* shooter : {"MeleeShooter", "RangedSectorShooter", "RangedSectorEmitterShooter",
                                "RangedProjectileArcingSelfShooter", "RangedProjectileLinearSelfShooter"}) {
        heroData->special1Weapon = MakeWeaponData(std::string("weapons/") + shooter);
        heroData->special1Weapon->parameters[0].hasShotDuration = true;
        // Covers a cinematic that starts at once, just after the start, right before the shot,
        // right after it and well past it.
        for (const int frame : {0, 1, 14, 16, 30}) {  // it fires in the 15th
            SCOPED_TRACE(testing::Message() << shooter << ", frame " << frame);
            const auto hero = AddHero({0, 0});
            // Tests that put the squad into the cinematic state refresh the allies first, after
            // the hero has been added and before the switch.
            squad.RefreshAllies();
            const auto weapon = hero->GetHeroWeaponHandler()->GetSpecial1WeaponObject();
            weapon->aimingPoint = {0, 1};
            Frames(2);
            hero->PlayAttackAnimation(weapon, hero, {0, 1});
            Frames(frame);
            squad.SwitchAlliesToCinematicState();
            Frames(2);
            // A negated Within demands that the condition stays false for the whole span. Here no
            // leftover of the special may pull the hero out of the pose for 3 seconds.
            EXPECT_FALSE(Within(3, [&] { return StateOf(hero) != "CinematicIdle"; }));
            squad.AlliesLeaveTheCinematicState();
            EXPECT_TRUE(Within(1, [&] { return StateOf(hero) == "AttackBase"; }));
            squad.KillHero(hero->object);
        }
    }
}

// Runs the same interruption twice, once on an ordered walk and once on the chase of a zombie,
// since both have to resume by themselves.
TEST_F(HeroTest, AMechanicStopsForACinematicAndThenGoesOn) {
    heroData->heroType = HeroType::MECHANIC;
    const auto hero = AddHero({0, 0});
    TeamController::SharedInstance->RefreshAllies();
    const Shared<Target> prey = New<Target>();
    prey->targetType = TARGET_TYPE::ENEMY;
    prey->targetEntity = AddStillZombie({8, 0});
    for (const bool chases : {false, true}) {
        SCOPED_TRACE(chases);
        hero->object->SetPosition({0, 0});
        Frames(2);
        if (chases) hero->MoveToTarget(prey);
        else Order(hero, {4, 0});
        Play(0.5f);
        TeamController::SharedInstance->SwitchAlliesToCinematicState();
        // The hero gets two frames to come to rest before its place is recorded.
        Frames(2);
        const Vector2 place = hero->object->Position();
        // The hero has covered about 1 unit, so the zombie is now some 4 units away and near
        // enough to be shot at. Even so it must hold the pose.
        prey->targetEntity->SetPosition({5, 0});  // next to it, as it were
        Play(3);
        EXPECT_LT(DistanceTo(hero, place), 0.01f);
        EXPECT_EQ(StateOf(hero), "CinematicIdle");
        prey->targetEntity->SetPosition({8, 0});
        TeamController::SharedInstance->AlliesLeaveTheCinematicState();
        Play(2);
        // The chase ends 5 units short of the zombie, 8 - 5 = 3, while the ordered walk goes all
        // the way to 4. Half a second before and 2 seconds after the cinematic suffice for both.
        EXPECT_NEAR(hero->object->Position().x, chases ? 3 : 4, 0.2f);
    }
}

TEST_F(HeroTest, AZombieThatComesDuringACinematicHurtsNobodyBeforeItsEnd) {
    // Without damage the hero cannot kill the zombie before it has had its chance to strike.
    heroData->baseWeapon->parameters[0].damageValue = 0;
    const auto hero = AddHero({0, 0});
    for (const char* kind : {"units/Zombie", "zombies/Gasbag"}) {
        // The switch comes before the zombie is created, so this covers newcomers and not just
        // those already on the field.
        EnemyController::SharedInstance->SwitchEnemiesToCinematicState();
        const auto zombie = AddZombie({1.5f, 0}, kind);
        Play(5);
        EXPECT_EQ(hero->stamina, hero->staminaMax) << kind;
        EnemyController::SharedInstance->EnemiesLeaveTheCinematicState();
        Play(3);
        EXPECT_LT(hero->stamina, hero->staminaMax) << kind;
        // The zombie may already have perished in its own attack, so the handle is checked before
        // use.
        if (zombie) Destroy(zombie->object);
        // Both rounds share one hero, which needs full stamina again for the first check of the
        // next round.
        hero->stamina = hero->staminaMax;
    }
}

TEST_F(HeroTest, WhoeverStandsInHarmsWayIsSparedUntilACinematicEnds) {
    const auto hero = AddHero({0, 0});
    // The floor is placed at the origin, right under the hero.
    MakeCopy(Content::Template("hazards/ElectricFloor"), Vector3());
    TeamController::SharedInstance->RefreshAllies();
    TeamController::SharedInstance->SwitchAlliesToCinematicState();
    Play(3);
    EXPECT_EQ(hero->stamina, hero->staminaMax);
    TeamController::SharedInstance->AlliesLeaveTheCinematicState();
    Play(1);
    EXPECT_LT(hero->stamina, hero->staminaMax);
}

// The death clock of a hero in panic has to stand still both while the game is paused and during a
// cinematic. Each wait is a second longer than panicTime, so only the third, undisturbed one may
// kill.
TEST_F(HeroTest, NobodyWhoIsDownDiesDuringACinematicOrBehindAWindow) {
    const auto hero = AddHero({0, 0});
    TeamController::SharedInstance->RefreshAllies();
    hero->GetHeroStaminaController()->TakeDamage(10000, DamageType::ULTIMATE);
    GUIManager::SharedInstance->PauseGame();
    Play(hero->GetPanicController()->panicTime + 1);
    // The handle turns false once the hero is destroyed. This has to be an assertion, as the lines
    // below still use the hero.
    ASSERT_TRUE(hero);
    GUIManager::SharedInstance->ResumeGame();
    TeamController::SharedInstance->SwitchAlliesToCinematicState();
    Play(hero->GetPanicController()->panicTime + 1);
    ASSERT_TRUE(hero);
    TeamController::SharedInstance->AlliesLeaveTheCinematicState();
    Play(hero->GetPanicController()->panicTime + 1);
    EXPECT_FALSE(hero);
}

// The goal lies inside an obstacle. The hero goes as far as it can, and the order must then count
// as finished rather than stay pending.
TEST_F(HeroTest, AnOrderToAPlaceOutOfReachEndsForGoodWhereTheWayEnds) {
    heroData->heroType = HeroType::MECHANIC;
    const struct {
        bool isTap, isWorking;
    } cases[] = {{false, false}, {true, false}, {true, true}};
    // Covers an order with a target, a tap, and a tap in a working area, where the mechanic ends
    // up Working instead of Idle.
    for (const auto& [isTap, isWorking] : cases) {
        SCOPED_TRACE(testing::Message() << "tap " << isTap << ", working " << isWorking);
        const Ref<SceneObject> wall = AddObstacle({3, 0}, {2, 2});
        const auto hero = AddHero({0, 0});
        hero->isInWorkingArea = isWorking;
        Frames(2);
        for (int i = 0; i < 2; ++i) {  // the second time it stands there already
            if (isTap) hero->MoveToPosition({3, 0});
            else Order(hero, {3, 0});
            Play(3);
            EXPECT_EQ(StateOf(hero), isWorking ? "Working" : "Idle");
            EXPECT_FALSE(hero->hasManualTarget);
        }
        const Vector2 end = hero->object->Position();
        // With the wall gone the goal could be reached. A hero that moves now would still be
        // holding on to the old order.
        Destroy(wall);
        Play(2);
        EXPECT_LT(DistanceTo(hero, end), 0.01f);
        TeamController::SharedInstance->KillHero(hero->object);
    }
}

TEST_F(HeroTest, ATapCallsAHeroBackFromAZombie) {
    heroData->baseWeapon->weaponType = WeaponType::MELEE;
    heroData->baseWeapon->parameters[0].range = 77;
    heroData->baseWeapon->meleePrefab = Content::Template("weapons/MeleeShooter");
    // The tap reaches the hero either while it is going for the zombie or once it has entered
    // AttackBase, so that leaving works from both.
    for (const bool isBetweenBlows : {false, true}) {
        const auto hero = AddHero({0, 0});
        const auto zombie = AddZombie({4, 0});
        if (isBetweenBlows) ASSERT_TRUE(Within(5, [&] { return StateOf(hero) == "AttackBase"; }));
        // Melee heroes mark the zombie they go for. The mark has to be there first, or its removal
        // after the tap would prove nothing.
        ASSERT_TRUE(Within(3, [&] { return zombie->targetedByMeleeHero; }));
        hero->MoveToPosition({-9, 0});
        Frames();
        EXPECT_FALSE(zombie->targetedByMeleeHero);
        Play(3);
        // Three seconds are worth about 6 units, so even a hero that had got as far as 3 ends near
        // -3.
        EXPECT_LT(hero->object->Position().x, -2) << isBetweenBlows;
        EnemyController::SharedInstance->KillEnemy(zombie->object);
        TeamController::SharedInstance->KillHero(hero->object);
    }
}

// Clips run after the path agents, so the hero's states meet such an order before its way is planned.
TEST_F(HeroTest, AnOrderFromAClipsEventIsFollowed) {
    const auto shooter = AddHero({0, 0}), other = AddHero({-9, 0});
    AddZombie({2, 0});
    ASSERT_TRUE(Within(3, [&] { return StateOf(shooter) == "AttackBase"; }));
    bool isOrdered = false;
    // Takes the place of the handler for the shot event, so the order is given from within the
    // animation update of another hero.
    shooter->GetHeroBodyOnAnimationEvent()->onShoot = [&] {
        // The exchange returns the old value, so only the first shot gives the order and later
        // ones do not renew it.
        if (!std::exchange(isOrdered, true)) other->MoveToPosition({-9, 2});
    };
    Play(3);
    ASSERT_TRUE(isOrdered);
    EXPECT_LT(DistanceTo(other, {-9, 2}), 0.1f);
}

// The turret must be forgotten once another order arrives. A hero boards from about 3.5 units
// away, and (5, 2) is only 2.2 units from the turret at (6, 0), so a remembered target would seat
// it there.
TEST_F(HeroTest, AHeroCalledBackFromATurretWalksPastIt) {
    const auto hero = AddHero({0, 0});
    hero->MoveToTarget(AddTurret({6, 0}));
    Play(0.3f);
    hero->MoveToPosition({0, 2});
    Play(2);
    hero->MoveToPosition({5, 2});
    Play(3);
    EXPECT_FALSE(hero->IsSittingInTurret());
    EXPECT_LT(DistanceTo(hero, {5, 2}), 0.1f);
}

TEST_F(HeroTest, APausedHeroStandsStill) {
    const auto hero = AddHero({0, 0});
    Order(hero, {3, 0});
    Play(0.5f);
    hero->GetPausableObject()->isPaused = true;
    // Lets the pause take hold first; from then on the place must stay exactly the same, without
    // tolerance.
    Frames(2);
    const Vector3 place = hero->object->Position();
    Play(0.5f);
    EXPECT_EQ(hero->object->Position(), place);
    hero->GetPausableObject()->isPaused = false;
    // About 1 unit was walked before the pause. The other 2 take 1 second, provided that the order
    // has outlived the pause.
    Play(1.5f);
    EXPECT_LT(DistanceTo(hero, {3, 0}), 0.1f);
}

// ---- fights

TEST_F(HeroTest, AHeroShootsAtAZombieInRangeUntilItIsSentAway) {
    const auto hero = AddHero({0, 0});
    AddStillZombie({4, 0});
    const auto weapon = hero->GetBaseWeapon();
    ASSERT_TRUE(Within(1, [&] { return StateOf(hero) == "AttackBase"; }));
    EXPECT_LT(hero->bodyGFX->LocalScale().x, 0);  // looks at it
    // coolDownElapsed counts up from the last shot, so a value below 0.1 means that the weapon has
    // just fired. Other tests detect shots and blows in the same way.
    ASSERT_TRUE(Within(0.5f, [&] { return weapon->coolDownElapsed < 0.1f; }));
    Frames(3);
    EXPECT_EQ(StateOf(hero), "AttackBase");  // so that the gun's kick is seen
    ASSERT_TRUE(Within(0.1f, [&] { return StateOf(hero) == "Idle"; }));
    ASSERT_TRUE(Within(2, [&] { return StateOf(hero) == "AttackBase"; }));
    // The zombie is still in range, so this shows that an order takes precedence over the fight.
    Order(hero, {0, 3});
    Frames(3);
    EXPECT_EQ(StateOf(hero), "RunDown");
}

TEST_F(HeroTest, AHeroLooksWhereThePlayerAimsAlsoWhenItShootsOrWalksElsewhere) {
    const auto hero = AddHero({0, 0});
    AddStillZombie({-4, 0});
    // A targeting tool that is set means that the player is aiming, and the direction given below
    // then rules. Zombie and walk both lie to the left, yet the hero must keep facing right.
    hero->GetHeroWeaponHandler()->targetingTool = SceneObject::Make("aim");
    hero->SetBodyDirection(1);
    // Facing right is a negative x scale, so a positive one means that it has turned towards the
    // zombie.
    const auto looksAway = [&] { return hero->bodyGFX->LocalScale().x > 0; };
    EXPECT_FALSE(Within(2, looksAway));
    EXPECT_TRUE(Within(2, [&] { return StateOf(hero) == "AttackBase"; }));
    Order(hero, {-3, 0});
    EXPECT_FALSE(Within(1, looksAway));
    EXPECT_TRUE(hero->isRunning);
}

TEST_F(HeroTest, BetweenTwoBlowsAHeroWaitsForItsWeapon) {
    heroData->baseWeapon->weaponType = WeaponType::MELEE;
    heroData->baseWeapon->meleePrefab = Content::Template("weapons/MeleeShooter");
    const auto hero = AddHero({0, 0});
    AddZombie({0.9f, 0});
    const auto hasHit = [&] { return hero->GetBaseWeapon()->coolDownElapsed < 0.1f; };
    ASSERT_TRUE(Within(2, hasHit));
    // Lets the state of the first blow end, so that the check below sees only the wait and not the
    // tail of the blow.
    Play(0.2f);
    EXPECT_FALSE(Within(0.7f, [&] { return StateOf(hero) == "AttackBase"; }));
    EXPECT_TRUE(Within(1, hasHit));
}

// In a story episode a ranged hero holds its ground, while a melee hero goes after a zombie 4
// units away but not one 6 units away. In a supply run even a ranged hero sets out for one at 9.
TEST_F(HeroTest, WhoGoesAfterAZombieOutOfRange) {
    struct Case {
        WeaponType weapon;
        MissionType mission;
        float distance;
        bool goes;
    };
    for (const Case& one : {Case{WeaponType::RANGED, MissionType::STORY_EPISODE_MISSION, 3, false},
                            Case{WeaponType::RANGED, MissionType::SUPPLY_RUN, 9, true},
                            Case{WeaponType::MELEE, MissionType::STORY_EPISODE_MISSION, 4, true},
                            Case{WeaponType::MELEE, MissionType::STORY_EPISODE_MISSION, 6, false}}) {
        mission->missionType = one.mission;
        heroData->baseWeapon->weaponType = one.weapon;
        // Makes the range so short that each distance in the table lies outside it. All rows are
        // changed, so the hero's level does not matter.
        for (WeaponParameter& row : heroData->baseWeapon->parameters) row.range = 77;
        const auto hero = AddHero({0, 0});
        const auto zombie = AddZombie({one.distance, 0});
        // Neither behaviour nor animator may run, or the zombie would come closer and spoil the
        // distance under test.
        zombie->SetEnabled(false);
        zombie->bodyAnimator->SetEnabled(false);
        // Replaces the whole roster, so that this zombie is the only one to choose.
        EnemyController::SharedInstance->enemyList = {{zombie->object, zombie}};
        Play(0.6f);
        EXPECT_EQ(hero->object->Position().x > 0, one.goes) << one.distance;
        // Only a melee hero that sets out marks its zombie; a ranged one leaves the mark alone.
        EXPECT_EQ(zombie->targetedByMeleeHero, one.goes && one.weapon == WeaponType::MELEE) << one.distance;
        if (one.goes) EXPECT_TRUE(Within(5, [&] { return StateOf(hero) == "AttackBase"; })) << one.distance;
        Destroy(zombie->object);
        TeamController::SharedInstance->KillHero(hero->object);
        Frames();
    }
}

TEST_F(HeroTest, InASupplyRunAHeroStopsForWhoeverComesInReachAndThenGoesOn) {
    mission->missionType = MissionType::SUPPLY_RUN;
    const auto hero = AddHero({-18, 0});
    AddStillZombie({18, 0});
    ASSERT_TRUE(Within(2, [&] { return hero->isRunning; }));
    Play(1);
    // At an offset of (1, 4) the newcomer is about 4.1 units away, within range but off the hero's
    // path.
    const Ref<SceneObject> near = AddStillZombie(hero->object->Position() + Vector3(1, 4));
    ASSERT_TRUE(Within(1, [&] { return StateOf(hero) == "AttackBase"; }));
    ASSERT_TRUE(Within(1, [&] { return hero->GetBaseWeapon()->coolDownElapsed < 0.1f; }));
    const float x = hero->object->Position().x;
    Destroy(near);
    Play(2);
    // The far zombie is still listed and draws the hero on. Two seconds allow up to 4 units, so
    // asking for 1 leaves time to get going.
    EXPECT_GT(hero->object->Position().x, x + 1);
}

// Work is what the mechanic does when nothing else calls: a zombie in range interrupts it, it
// resumes when the zombie is gone, and an order ends it.
TEST_F(HeroTest, TheMechanicWorksWhereThereIsWork) {
    heroData->heroType = HeroType::MECHANIC;
    const auto hero = AddHero({0, 0});
    Frames(2);
    hero->isInWorkingArea = true;
    Frames(2);
    EXPECT_EQ(StateOf(hero), "Working");
    const Ref<SceneObject> zombie = AddStillZombie({3, 0});
    EXPECT_TRUE(Within(1, [&] { return StateOf(hero) == "AttackBase"; }));
    Destroy(zombie);
    EXPECT_TRUE(Within(2, [&] { return StateOf(hero) == "Working"; }));
    hero->isInWorkingArea = false;
    hero->isInDestroyingArea = true;
    // Even a visit of two frames to the destroying area has to end in Idle when the flag falls,
    // without getting stuck in the hammering.
    Frames(2);
    hero->isInDestroyingArea = false;
    Frames(2);
    EXPECT_EQ(StateOf(hero), "Idle");
    hero->isInDestroyingArea = true;
    Frames(2);
    EXPECT_EQ(StateOf(hero), "Hammering");
    Order(hero, {2, 0});
    Frames(3);
    EXPECT_EQ(StateOf(hero), "RunRight");
}

// ---- hit points

TEST_F(HeroTest, DamageIsReducedByResistanceArmourAndEffects) {
    // Only bullet resistance and general reduction are set. A bullet of 10 costs 10 * 0.8 * 0.75 =
    // 6, while damage of another type costs 10 * 0.8 = 8.
    for (CharacterParameter& row : heroData->characterParameters) {
        row.bulletResist = 0.25f;
        row.damageReductionMultiplier = 0.8f;
    }
    const auto hero = AddHero({0, 0});
    const auto bar = hero->GetHeroStaminaController();
    const auto effect = hero->GetEffectDurationController();
    struct Case {
        EffectType effect;
        DamageType type;
        float loss;
    };
    // DEFENSE cancels the bullet damage entirely, POISON_RESIST only the poison, and
    // DAMAGE_BOOSTER leaves the loss at 8.
    for (const Case& one :
         {Case{EffectType::NONE, DamageType::BULLET_DAMAGE, 6}, Case{EffectType::NONE, DamageType::ULTIMATE, 8},
          Case{EffectType::DEFENSE, DamageType::BULLET_DAMAGE, 0},
          Case{EffectType::POISON_RESIST, DamageType::POISON_DAMAGE, 0},
          Case{EffectType::POISON_RESIST, DamageType::BULLET_DAMAGE, 6},
          Case{EffectType::DAMAGE_BOOSTER, DamageType::FIRE_DAMAGE, 8}}) {
        hero->stamina = 100;
        effect->object->SetActive(one.effect != EffectType::NONE);
        if (one.effect != EffectType::NONE) effect->Init(5, one.effect, 1);
        // TakeDamage returns false as long as the blow does not use up the stamina.
        EXPECT_FALSE(bar->TakeDamage(10, one.type));
        EXPECT_FLOAT_EQ(hero->stamina, 100 - one.loss);
    }
}

TEST_F(HeroTest, ScriptedMissionsKeepTheirHeroesStanding) {
    const auto hero = AddHero({0, 0});
    // Set after the hero was created, so the scene name has to be looked up when the damage is
    // dealt.
    mission->sceneName = "MAP_OnTheRoad";
    hero->stamina = 25;
    EXPECT_FALSE(hero->GetHeroStaminaController()->TakeDamage(20, DamageType::HIT_DAMAGE));
    EXPECT_EQ(hero->stamina, 5);
    // The blow would bring the hero down. TakeDamage still reports that with true, but the stamina
    // is put at 20 instead of 0.
    EXPECT_TRUE(hero->GetHeroStaminaController()->TakeDamage(500, DamageType::HIT_DAMAGE));
    EXPECT_EQ(hero->stamina, 20);
}

TEST_F(HeroTest, AHeroThatIsDownIsRevivedOrDies) {
    const auto hero = AddHero({0, 0});
    const auto bar = hero->GetHeroStaminaController();
    const auto panic = hero->GetPanicController();
    panic->panicTime = 2;
    Frames(2);
    hero->Revive(1000);  // it stands
    hero->stamina = 3;
    EXPECT_TRUE(bar->TakeDamage(5, DamageType::HIT_DAMAGE));
    EXPECT_TRUE(hero->IsInPanic());
    EXPECT_EQ(hero->stamina, 0);
    Play(1);
    // Healing is capped at the maximum, so 1000 points give 100.
    hero->Revive(1000);
    EXPECT_FALSE(hero->IsInPanic());
    EXPECT_EQ(hero->stamina, 100);

    // It dies in real time, whatever heals it; only its own pause stops the clock.
    Time::SetScale(0);
    bar->TakeDamage(500, DamageType::HIT_DAMAGE);
    bar->IncreaseStamina(50);
    Play(1);
    hero->GetPausableObject()->isPaused = true;
    Play(2);
    hero->GetPausableObject()->isPaused = false;
    // Only time outside the pause counts: 1 + 0.9 = 1.9 seconds is just short of the panicTime of
    // 2, and the next 0.2 go past it.
    Play(0.9f);
    EXPECT_TRUE(hero);
    Play(0.2f);
    EXPECT_FALSE(hero);
    EXPECT_TRUE(TeamController::SharedInstance->teamMemberObjectList.empty());
}

TEST_F(HeroTest, ASeatedHeroIsOutOfReach) {
    const auto hero = AddHero({0, 0});
    const Shared<Target> target = AddTurret({5, 0});
    hero->MoveToTarget(target);
    Play(1);
    ASSERT_TRUE(hero->IsSittingInTurret());
    // The hero boards 3.5 units before the turret at 5, hence 1.5.
    EXPECT_NEAR(hero->object->Position().x, 1.5f, 0.1f);
    EXPECT_FALSE(hero->GetHeroStaminaController()->TakeDamage(10, DamageType::HIT_DAMAGE));
    hero->stamina = 50;
    hero->GetHeroStaminaController()->IncreaseStamina(10);
    hero->GetHeroStaminaController()->IncreaseStaminaByOne();
    // In the seat the larger heal is refused and only the single point gets through, 50 + 1 = 51.
    EXPECT_EQ(hero->stamina, 51);
    EXPECT_FALSE(hero->GetAttackerSlots()->TryAddAttacker(target->targetEntity));
    EXPECT_FALSE(hero->bodyGFX->IsActive());
    hero->SitOutTurret();
    Frames();
    // Leaving the turret has to restore all that sitting down took away: the visible body, the
    // selection and the specials.
    EXPECT_TRUE(hero->bodyGFX->IsActive() && hero->IsSelected() && hero->isSpecialsActive);
    EXPECT_EQ(StateOf(hero), "Idle");

    const auto second = AddHero({4, 2}, MakeHeroData("Harper"));
    // A separate Target, but one that points at the same turret.
    second->MoveToTarget(New<Target>(*target));
    Play(1);
    EXPECT_FALSE(second->IsSittingInTurret());  // it is taken
}

TEST_F(HeroTest, RingAndBarAreRightAfterTheyWereHidden) {
    const auto hero = AddHero({0, 0});
    const auto ring = hero->GetHeroRangeCircleBehaviour();
    const auto bar = hero->GetHeroStaminaController();
    ring->Hide();
    hero->object->SetActive(false);  // in the bus, before its first frame
    // Changed while the object is inactive. Once it is shown again both parts of the bar must
    // stand at 40 of 100 straight away, not grow towards it.
    bar->SetStamina(40);
    hero->object->SetActive(true);
    Frames(2);
    EXPECT_FALSE(ring->IsActive());
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.4f);
    EXPECT_FLOAT_EQ(bar->animatedRef->LocalScale().x, 0.4f);
    ring->Show();
    Frames(2);
    EXPECT_TRUE(ring->IsActive());
    EXPECT_FLOAT_EQ(ring->object->LocalScale().x, 10);

    bar->SetStamina(90);
    // Interrupts the growth of the bar by hiding the hero. The bar must still reach 0.9 afterwards
    // and not stay where it was.
    hero->SitInTurret(nullptr);  // while the bar grows
    hero->SitOutTurret();
    Play(1);
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.9f);
}

// ---- set-up, voice, radar, plans

TEST_F(HeroTest, AHeroFightsWithACopyOfItsDataAtItsLevels) {
    heroData->characterParameters[2].chaseRange = 400;
    AddHero({5, 5});  // enters it in the roster
    // The next hero made from the same data picks up the saved level, and level 3 reads the row
    // with index 2 that was edited above.
    data->SurvivorsData()->heroes[0]->saveables.baseWeaponLvl = 3;
    const auto hero = AddHero({0, 0});
    EXPECT_EQ(hero->enduranceLvl, 3);
    // Ranges in the data are divided by 76.8 to get world units, so 400 becomes about 5.2 and 600
    // about 7.8.
    EXPECT_FLOAT_EQ(hero->chaseRange, 400 / 76.8f);
    EXPECT_FLOAT_EQ(hero->GetUnitVision().range, 600 / 76.8f);
    // Writes to the hero's own copy, which must not show up in the shared record.
    hero->heroData->baseWeapon->lastParameter.damageValue = 999;
    hero->heroData->lastCharacterParameter.stamina = 999;
    EXPECT_NE(heroData->baseWeapon->lastParameter.damageValue, 999);
    EXPECT_NE(heroData->lastCharacterParameter.stamina, 999);

    // The stamina of this hero comes from a record of its own and not from its hero data.
    data->MikesSkillData()->parameters[0].health = 321;
    EXPECT_EQ(AddHero({1, 0}, MakeHeroData("Rira"))->stamina, 321);
}

TEST_F(HeroTest, MovesAreNotAlwaysConfirmedByVoice) {
    const auto hero = AddHero({0, 0});
    const Ref<Sound> sound = MakeRecord<Sound>();
    sound->clip = "Click";
    std::vector<int> heard;
    for (int call = 1; call <= 30; ++call) {
        // Cleared before each call, so that a sound found afterwards can only come from that call.
        hero->speechVoiceSound = nullptr;
        hero->TrySpeechVoice(sound, true);
        if (hero->speechVoiceSound) heard.push_back(call);
    }
    // Speech comes at a fixed rhythm: first on the 8th call, then every 11 calls.
    EXPECT_EQ(heard, (std::vector<int>{8, 19, 30}));
}

TEST_F(HeroTest, TheRadarFindsTheNearestZombieAndTheWeakestMember) {
    const auto hero = AddHero({0, 0}), second = AddHero({2, 0}, MakeHeroData("Harper")),
               third = AddHero({5, 0}, MakeHeroData("Roger"));
    const auto radar = hero->GetHeroRadar();
    // With equal stamina the nearer member wins. When the third drops to 30 it wins in spite of
    // the distance.
    second->stamina = third->stamina = 40;
    EXPECT_EQ(radar->FindClosestAndWeakestAllie(0, 5), second->object);
    third->stamina = 30;
    EXPECT_EQ(radar->FindClosestAndWeakestAllie(0, 5), third->object);
    // The upper limit is inclusive: a member exactly 5 units away is found with 5 but not with
    // 4.9, and the weakest within reach is chosen instead.
    EXPECT_EQ(radar->FindClosestAndWeakestAllie(0, 4.9f), second->object);
    second->heroData->characterParameters[0].poisonResist = -1;
    EXPECT_EQ(radar->FindClosestAndLowestPoisionResistAllie(0, 5), second->object);

    const auto far = AddStillZombie({0, 4}), near = AddStillZombie({0, 3});
    EXPECT_EQ(radar->FindClosestEnemy(0, 3), near);
    // Inactive zombies are passed over, so the search goes on to the one behind.
    near->SetActive(false);
    EXPECT_EQ(radar->FindClosestEnemy(0, 4), far);
    EXPECT_FALSE(radar->FindClosestEnemy(0, 3.9f));
}

TEST_F(HeroTest, PlannedStepsAreCarriedOutOneAfterTheOther) {
    // Far above the 20 seconds set below, so by its cooldown alone the special would not be ready.
    for (WeaponParameter& row : heroData->special1Weapon->parameters) row.coolDown = 50;
    const auto hero = AddHero({0, 0});
    // Stands 3 units from the first stop, to tempt the hero into a fight while it should be
    // waiting.
    AddStillZombie({1, 3});
    Frames(2);
    const auto plan = [&](TacticalOptionType type, Vector2 place) {
        const auto step = New<TacticalOptionObject>();
        auto& steps = TacticalController::SharedInstance->tacticalSteps;
        step->actorAI = hero;
        // Taken before the step is added, so the ids run 0, 1, 2 in the order of planning.
        step->heroStepID = static_cast<int>(steps.size());
        step->tacticalOptionType = type;
        step->position = place;
        step->shotPosition = {5, 5};
        steps.push_back(step);
    };
    plan(TacticalOptionType::WAIT, {1, 0});
    plan(TacticalOptionType::ATTACK_SPECIAL1, {2, 0});
    plan(TacticalOptionType::NONE, {2, 1});
    const Shared<Weapon::WeaponObject> special = hero->GetHeroWeaponHandler()->GetSpecial1WeaponObject();
    special->coolDownElapsed = 20;  // a planned one is ready all the same
    hero->DoTacticalOrders();
    // The hero is idle at the start too, so the distance has to be checked along with the state.
    ASSERT_TRUE(Within(2, [&] { return StateOf(hero) == "Idle" && DistanceTo(hero, {1, 0}) < 0.1f; }));
    EXPECT_FALSE(Within(1.9f, [&] { return StateOf(hero) != "Idle"; }));  // waits, whoever is near
    EXPECT_LT(DistanceTo(hero, {1, 0}), 0.1f);
    ASSERT_TRUE(Within(2, [&] { return StateOf(hero) == "AttackSpecial1"; }));
    EXPECT_TRUE(hero->isInTacticalShot);
    EXPECT_LT(DistanceTo(hero, {2, 0}), 0.1f);
    ASSERT_TRUE(Within(4, [&] { return !hero->isInTacticalShot; }));
    EXPECT_LT(DistanceTo(hero, {2, 0}), 0.1f);                                               // had not gone on before
    EXPECT_LT(special->coolDownElapsed, 5);                                                  // fired
    EXPECT_EQ(Vector2(special->aimingPoint), Vector2(5, 5));
    // From (2, 0) to (5, 5) the way is (3, 5) with a length of about 5.83, so the x of the unit
    // vector is about 0.51.
    EXPECT_NEAR(special->aimingDirection.x, 0.5f, 0.1f);
    Play(1.5f);
    EXPECT_LT(DistanceTo(hero, {2, 1}), 0.1f);
    EXPECT_FALSE(hero->tacticalStepsIsUnderExecuting || hero->hasManualTarget);

    // A plan that has lost its steps ends as well.
    TacticalController::SharedInstance->tacticalSteps.clear();
    // The flags are checked without a frame in between, so the empty plan has to be closed within
    // this very call.
    hero->DoTacticalOrders();
    EXPECT_FALSE(hero->tacticalStepsIsUnderExecuting || hero->hasManualTarget);
}

}  // namespace
