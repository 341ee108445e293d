/*
 * Plays small battles in simulated time and checks how enemies pick a target, take a place beside
 * it, strike, suffer hits and after-effects, and die. A test first changes the shared zombieData
 * and heroData, then spawns units, because the units take their values from those records. It then
 * lets time run with Play, Frames or Within and reads the result from public fields such as
 * stamina, shield and the animation state. Direct damage goes in through Hit and effects over time
 * through Burn. Spirit and cash live in shared managers and records, so the spirit tests compare
 * with an amount noted beforehand.
 */
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/DeployableBarricadeBehaviour.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroTargetChecker.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/battle/units/zombies/EnemyMeleeAttackBehaviour.h"
#include "game/battle/units/zombies/EnemyShieldController.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/BusData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/DamageType.h"
#include "game/data/units/TeamData.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Battle.h"

#include "engine/animation/AnimationGraph.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/paths/PathAgent.h"
#include "engine/physics/Collider.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Enemy;
using namespace GVLEngine::Entity::Tools;
using GVLEngine::Entity::BaseCamp::BaseCampBehaviour;
using GVLEngine::Entity::Buildables::Outpost::Barricade::DeployableBarricadeBehaviour;
using GVLEngine::PlayState::Management::EnemyController;
using GVLEngine::PlayState::Management::GUI::GUIManager;
using GVLEngine::PlayState::Management::GUI::PlayerInventoryManager;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

// The helpers are static and get the zombie as an argument, so that even a lambda that captures
// nothing can call them.
class Zombie : public Battle {
protected:
    static bool IsIn(Ref<EnemyAIBehaviour> zombie, const char* state) {
        return zombie->GetAnimator()->IsInState(state);
    }
    // Lets frames pass until it is so; false when that takes too long.
    static bool Hit(Ref<EnemyAIBehaviour> zombie, float damage, DamageType type = DamageType::BULLET_DAMAGE) {
        // True means that the hit points are used up, not that the object is gone. A zombie caught
        // in its transformation answers true and still exists, and one that is dead already
        // answers true again.
        return zombie->GetEnemyStaminaController()->TakeDamage(damage, type, nullptr, nullptr);
    }
    static void Burn(Ref<EnemyAIBehaviour> zombie, DamageType type, float seconds, const std::string& shot) {
        // Five points every half second. An effect of 1.9 seconds holds three such steps, at 0.5,
        // 1.0 and 1.5, and so costs 15 hit points. The shot's name is what tells a repeated hit of
        // the same shot from a new one.
        zombie->InitPostAttack(type, 5, 0.5f, seconds, nullptr, nullptr, shot);
    }
    // Puts a barricade together by hand, with places for attackers on the object itself and the
    // breakable bar on a child. The tests rely on it starting with 100 hit points.
    static Ref<DeployableBarricadeBehaviour> AddBarricade(Vector2 position) {
        const Ref<SceneObject> object = SceneObject::Make("Barricade");
        object->SetPosition(position);
        object->Add<AttackerSlotController>();
        const auto barricade = object->Add<DeployableBarricadeBehaviour>();
        SceneObject::Make("Bar", object)->Add<BreakableBar>();
        return barricade;
    }
};

// ---- a fight

TEST_F(Zombie, FindsAHeroTakesAPlaceAndStrikesWhenItsClipSaysSo) {
    // A weapon without damage leaves the zombie's stamina to the test, so that a change of it can
    // come only from Hit or from the zombie's own healing.
    heroData->baseWeapon->parameters[0].damageValue = 0;
    // Full resistance to cold, together with the zombie's cold damage below, lets a blow land
    // without costing the hero anything.
    heroData->characterParameters[0].coldResist = 1;
    const auto hero = AddHero({0, 0});
    zombieData->damageType = DamageType::COLD_DAMAGE;
    // Leaves a long gap between two blows, in which the test can see that the clip does not strike
    // twice.
    zombieData->attackDelay = 3;
    zombieData->healUpPerCausedDamageValue = 7;  // shows that a blow has landed
    const auto zombie = AddZombie({4, 0.2f});
    ASSERT_TRUE(Within(1, [&] { return IsIn(zombie, "RunLeft"); }));
    EXPECT_TRUE(hero->GetAttackerSlots()->AmIAttacker(zombie->object));
    EXPECT_EQ(zombie->GetTargetChecker()->GetTarget()->targetEntity, hero->object);

    ASSERT_TRUE(Within(6, [&] { return IsIn(zombie, "Attack"); }));
    EXPECT_LT(Distance(Vector2(zombie->object->Position()), Vector2(hero->object->Position())), 1);
    // Takes the zombie from 100 to 50, since healing at full hit points would not show.
    Hit(zombie, 50);
    // The blow has to fall between 0.26 and 0.34 seconds after the attack was noticed: still 50 at
    // the first check, 50 + 7 = 57 at the second. Striking at the start of the state would fail
    // the first check.
    Play(0.26f);
    EXPECT_FLOAT_EQ(zombie->stamina, 50);
    Play(0.08f);
    EXPECT_FLOAT_EQ(zombie->stamina, 57);
    // By now 2.84 seconds have gone by, just short of the delay of 3, so the heal must still have
    // happened once.
    Play(2.5f);
    EXPECT_FLOAT_EQ(zombie->stamina, 57);
    // The next blow brings 57 to 64, which shows that the zombie goes on fighting after the pause.
    EXPECT_TRUE(Within(2, [&] { return zombie->stamina > 60; })) << "strikes once only";
    EXPECT_EQ(hero->stamina, hero->staminaMax) << "who resists its kind of damage";
}

TEST_F(Zombie, BreaksABarricadeOnItsWay) {
    // Without range the hero stays out of the fight, and the zombie lives long enough to bring
    // down the whole barricade.
    heroData->baseWeapon->parameters[0].range = 0;
    const auto hero = AddHero({0, 0});
    const auto barricade = AddBarricade({3, 0});
    AddZombie({4.5f, 0});
    // Within stops as soon as the hit points drop, so the two checks that follow see the effect of
    // a single blow.
    EXPECT_TRUE(Within(20, [&] { return barricade->hp < 100; }));
    // A tenth of 12 is 1.2, so a blow lies between 10.8 and 13.2, or 11 to 13 in whole points.
    // That leaves 87 to 89 of 100.
    EXPECT_GE(barricade->hp, 100 - 13);  // 12, more or less a tenth
    EXPECT_LE(barricade->hp, 100 - 11);
    // The reference turns false when the barricade is destroyed, so it is tested before hp is read
    // through it.
    EXPECT_TRUE(Within(30, [&] { return !barricade || barricade->hp <= 0; }));
    EXPECT_EQ(hero->stamina, hero->staminaMax);
}

TEST_F(Zombie, WalksPastABarricadeThatItIgnores) {
    // Set before the zombie is made, so that it holds from its first search for a target.
    zombieData->ignoresBarricades = true;
    const auto hero = AddHero({0, 0});
    const auto barricade = AddBarricade({3, 0});
    AddZombie({4.5f, 0});
    // Harm to the hero is the proof that the zombie got past. Checking the barricade without it
    // would also succeed for a zombie that never arrived.
    ASSERT_TRUE(Within(20, [&] { return hero->stamina < hero->staminaMax; }));
    ASSERT_TRUE(barricade);
    EXPECT_FLOAT_EQ(barricade->hp, 100);
}

TEST_F(Zombie, FacesWhatItStrikes) {
    heroData->baseWeapon->parameters[0].range = 0;
    // Enough hit points to outlast four attackers while the loop waits for one after the other.
    heroData->characterParameters[0].stamina = 1000;
    AddHero({0, 0});
    RefList<EnemyAIBehaviour> zombies;
    for (const float y : {-1.5f, -0.5f, 0.5f, 1.5f}) zombies.Add(AddZombie({3, y}));  // one ends on the far side
    for (const Ref<EnemyAIBehaviour> zombie : zombies) {
        // Waits anew for each zombie, because an earlier one may be between two blows when its
        // turn comes.
        ASSERT_TRUE(Within(20, [&] { return IsIn(zombie, "Attack"); }));
        const float x = zombie->object->Position().x;
        // The hero stands at x = 0, so the sign of x tells on which side the zombie is. At x = 0.8
        // it must look left, with a negative scale, and at x = -0.8 right, so the product is
        // negative on both sides. The small allowance is for one that stands almost straight above
        // or below, where either side will do.
        EXPECT_LT(zombie->GetAnimator()->object->LocalScale().x * x, 0.02f) << x;
    }
}

TEST_F(Zombie, LooksWhereItWalks) {
    AddHero({0, 0});
    // The zombies start well below the hero and a little to one side. They play the upward run,
    // yet must be mirrored towards the middle: at x = -1.5 the scale has to be positive, at 1.5
    // negative.
    for (const float x : {-1.5f, 1.5f}) {
        const auto zombie = AddZombie({x, -4.5f});
        ASSERT_TRUE(Within(2, [&] { return IsIn(zombie, "RunUp"); }));
        Frames(5);
        EXPECT_LT(zombie->GetAnimator()->object->LocalScale().x * x, 0) << x;
    }
}

TEST_F(Zombie, EveryKindIsFastEnoughToRunAlsoInASupplyRun) {
    AddHero({0, 0});
    // Goes through the game's real enemy records, so a newly added kind is checked without a
    // change here.
    for (const Ref<EnemyData>& kind : Content::All<EnemyData>()) {
        const auto zombie = AddZombie({12, 0});
        // Swapped in before the first frame, so that the zombie starts with the values of this
        // kind and not with those of zombieData.
        zombie->enemyData = kind;
        zombie->speedMultiplicator = 0.8f;
        zombie->autoTargetOnStart = true;
        // The running state depends on the speed reached, so a kind that is too slow at 0.8 of its
        // speed shows up here by name.
        EXPECT_TRUE(Within(1, [&] { return IsIn(zombie, "RunLeft"); })) << kind->name;
        EXPECT_FLOAT_EQ(zombie->GetAIPath()->maxSpeed, 0.8f * kind->speed) << kind->name;
    }
}

TEST_F(Zombie, PrefersItsKindOfHeroAndLeavesAloneWhoIsDown) {
    zombieData->hasPreferredHeroType = true;
    zombieData->preferredHeroType = HeroType::MEELE;
    const Ref<HeroData> fighterData = MakeHeroData("Harper");
    fighterData->heroType = HeroType::MEELE;
    // The zombie at x = 3 is 3 away from the first hero and 4 from the fighter. Going for the
    // fighter therefore shows that the preferred type counts for more than the distance.
    const auto near = AddHero({0, 0}), fighter = AddHero({-1, 0}, fighterData);
    const auto zombie = AddZombie({3, 0});
    const auto target = [&] { return zombie->GetTargetChecker()->GetTarget(); };
    ASSERT_TRUE(Within(1, [&] { return target(); }));
    EXPECT_EQ(target()->targetEntity, fighter->object);
    // Switching on the panic object is what marks the fighter as down.
    fighter->GetPanicController()->object->SetActive(true);
    Frames();
    // The old target is dropped first and a new one found a little later, so there is a moment
    // with no target at all. Code that reads the target has to allow for null.
    EXPECT_FALSE(target());
    ASSERT_TRUE(Within(2, [&] { return target(); }));
    EXPECT_EQ(target()->targetEntity, near->object);
}

TEST_F(Zombie, GivesUpWhoGotAwayAndGoesForAnother) {
    // Keeps the zombie alive under the fire of two heroes for the whole chase.
    zombieData->initialStamina = 10000;
    // The first hero is 3 away and the second 3.5, so the zombie begins with the first.
    const auto first = AddHero({1, 0}), second = AddHero({7.5f, 0}, MakeHeroData("Harper"));
    const auto zombie = AddZombie({4, 0});
    const auto isAfter = [&](Ref<Entity::Hero::HeroAIBehaviour> hero) {
        const auto target = zombie->GetTargetChecker()->GetTarget();
        // The target may be null between two searches, so it is tested before its entity is
        // compared.
        return target && target->targetEntity == hero->object;
    };
    ASSERT_TRUE(Within(1, [&] { return isAfter(first); }));
    // Now 13 or so away from the zombie, while the second hero is still close.
    first->object->SetPosition({-9, 0});
    ASSERT_TRUE(Within(2, [&] { return isAfter(second); }));
    EXPECT_TRUE(Within(8, [&] { return second->stamina < second->staminaMax; }));
}

TEST_F(Zombie, GoesOnToThePlaceThatItHolds) {
    const auto hero = AddHero({0, 0});
    const auto zombie = AddZombie({4.5f, 0});
    Play(1);
    ASSERT_TRUE(hero->GetAttackerSlots()->AmIAttacker(zombie->object));
    // The stun and the cleared target interrupt the walk, but the place at the hero stays booked
    // for this zombie.
    zombie->Stun(0.1f);
    zombie->GetTargetChecker()->ClearTarget();
    ASSERT_TRUE(Within(2, [&] { return zombie->GetTargetChecker()->GetTarget(); }));
    // The new target must lead back to the place already held. Taking a second one would leave the
    // first occupied for nothing.
    EXPECT_EQ(zombie->GetTargetChecker()->GetTarget()->attackerSlot,
              hero->GetAttackerSlots()->GetMySlot(zombie->object));
    EXPECT_TRUE(Within(6, [&] { return IsIn(zombie, "Attack"); }));
}

TEST_F(Zombie, GoesOnToItsFixedPlaceAfterAStun) {
    // There is no hero in this test, so the fixed place alone can draw the zombie away from where
    // it started.
    const auto zombie = AddZombie({8, 0});
    zombie->strategy = EnemyStrategy::POSITION_AND_TRANSFORM;
    zombie->fixTargetObjectGO = SceneObject::Make("Place");
    zombie->fixTargetObjectGO->SetPosition({14, 7});
    Play(2);
    // Makes sure that it was on its way before the stun, or else the test would not show that it
    // resumes.
    ASSERT_GT(zombie->object->Position().x, 8.5f);
    zombie->Stun(0.1f);
    EXPECT_TRUE(Within(20, [&] { return IsIn(zombie, "Attack"); }));
    // Bounds rather than the exact place, since it may stop short of (14, 7). From (8, 0) it must
    // have come a good part of the way on both axes.
    EXPECT_GT(zombie->object->Position().x, 10);
    EXPECT_GT(zombie->object->Position().y, 3);
}

TEST_F(Zombie, IsHarmlessForTheWholeTimeOfEachStun) {
    heroData->baseWeapon->parameters[0].damageValue = 0;
    const auto hero = AddHero({0, 0});
    const auto zombie = AddZombie({3, 0});
    // Running comes twice, so that the second stun meets a zombie that has recovered from one
    // before. The third cuts into an attack, whose blow must not land while the zombie is stunned.
    for (const char* state : {"RunLeft", "RunLeft", "Attack"}) {
        ASSERT_TRUE(Within(8, [&] { return IsIn(zombie, state); })) << state;
        zombie->Stun(2);
        // Gives the stun time to take hold before the place and the hero's stamina are noted,
        // since both are compared exactly afterwards.
        Frames(2);
        const Vector3 place = zombie->object->Position();
        const float stamina = hero->stamina;
        // Two frames and 1.9 seconds are still inside the stun of 2 seconds. The 0.2 seconds
        // further down lead past its end.
        Play(1.9f);
        EXPECT_TRUE(IsIn(zombie, "Stun")) << state;
        EXPECT_EQ(zombie->object->Position(), place) << state;
        EXPECT_EQ(hero->stamina, stamina) << state;
        Play(0.2f);
        EXPECT_FALSE(IsIn(zombie, "Stun")) << state;
    }
}

TEST_F(Zombie, StandsStillDuringACinematic) {
    AddHero({0, 0});
    const auto zombie = AddZombie({4, 0});
    ASSERT_TRUE(Within(1, [&] { return IsIn(zombie, "RunLeft"); }));
    EnemyController::SharedInstance->SwitchEnemiesToCinematicState();
    // Lets the change of state take effect first, because the place noted next must not move at
    // all.
    Frames(2);
    const Vector3 place = zombie->object->Position();
    Play(2);
    EXPECT_EQ(zombie->object->Position(), place);
    EnemyController::SharedInstance->EnemiesLeaveTheCinematicState();
    Play(1);
    // Leaving the cinematic has to set it walking again towards the hero at x = 0, by more than
    // half a unit in a second.
    EXPECT_LT(zombie->object->Position().x, place.x - 0.5f);
}

TEST_F(Zombie, AGasbagBurstsAtItsTarget) {
    const auto hero = AddHero({0, 0});
    const auto barricade = AddBarricade({0.5f, 0.5f});
    const auto gasbag = AddZombie({5.2f, 0}, "zombies/Gasbag");
    // The gasbag stops to prepare before it rushes. The range checked below is where that pause
    // may begin, measured from the hero at x = 0.
    ASSERT_TRUE(Within(5, [&] { return IsIn(gasbag, "PreAttack"); }));
    EXPECT_GT(gasbag->object->Position().x, 2.5f);
    EXPECT_LT(gasbag->object->Position().x, 4.2f);  // not from further off than it can rush
    // Bursting destroys the gasbag itself, so the reference turning false is the sign that it went
    // off. Hero, barricade and cloud are looked at after that.
    EXPECT_TRUE(Within(1.6f, [&] { return !gasbag; }));
    EXPECT_LT(hero->stamina, hero->staminaMax);
    EXPECT_LT(barricade->hp, 100);
    EXPECT_TRUE(SceneObject::FindByName("PoisonCloud"));
}

TEST_F(Zombie, AGasbagRushesOnceSoItCanBeDodged) {
    heroData->baseWeapon->parameters[0].range = 0;
    const auto hero = AddHero({0, 0});
    const auto gasbag = AddZombie({4, 0}, "zombies/Gasbag");
    ASSERT_TRUE(Within(5, [&] { return IsIn(gasbag, "Attack"); }));
    // Where the rush ends is settled once the attack begins, so the place is noted before the hero
    // steps aside.
    const float landing = gasbag->object->Position().x;
    hero->object->SetPosition({-2.5f, 0});
    ASSERT_TRUE(Within(1, [&] { return !gasbag; }));
    // The cloud has to be where the gasbag landed. Had it followed the hero to x = -2.5, the two
    // would differ.
    EXPECT_FLOAT_EQ(SceneObject::FindByName("PoisonCloud")->Position().x, landing);
    EXPECT_EQ(hero->stamina, hero->staminaMax);
}

TEST_F(Zombie, WaitsForTheHeroThatHuntsIt) {
    for (WeaponParameter& row : heroData->baseWeapon->parameters) row.range = 77;  // it has to get near
    const auto hero = AddHero({0, 0});
    const auto zombie = AddZombie({4, 0});
    Play(1);
    const float x = zombie->object->Position().x;
    ASSERT_LT(x, 4);
    // The hero's target is built by hand, and the flag is set on the zombie as well, so that both
    // sides agree on the hunt without waiting for the hero to choose.
    const Shared<Target> target = New<Target>();
    target->targetType = TARGET_TYPE::ENEMY;
    target->targetEntity = zombie->object;
    hero->GetTargetChecker()->SetTarget(target);
    zombie->targetedByMeleeHero = true;
    Play(1);
    // It may finish a last small step, hence the allowance, but must not walk on.
    EXPECT_NEAR(zombie->object->Position().x, x, 0.03f);

    hero->GetTargetChecker()->currentTarget = nullptr;  // without a word to the zombie
    Play(2);
    // The zombie has to notice by itself that the hero no longer targets it. If it trusted the
    // flag alone, it would wait forever.
    EXPECT_FALSE(zombie->targetedByMeleeHero);
    EXPECT_LT(zombie->object->Position().x, x - 0.5f);
}

TEST_F(Zombie, AttacksTheBusAndNothingElseThere) {
    const Ref<SceneObject> bus = SceneObject::Make("Bus");
    bus->SetPosition({14, 6});
    bus->Add<BoxCollider>()->size = {4, 4};
    SceneObject::Make("Bar", bus)->Add<BreakableBar>();
    const auto base = bus->Add<BaseCampBehaviour>();
    // Gives the bus its 100 hit points and must be in place before the first frame, as the checks
    // compare its health with that number.
    data->busData->parameters = {{.durability = 100}};
    GUIManager::SharedInstance->teamGO->SetActive(false);
    const auto barricade = AddBarricade({9, 6});
    zombieData->enemyAttackType = ENEMY_ATTACK_TYPE::AOE;
    zombieData->attackRange = 600;  // the barricade is within its blows
    const auto zombie = AddZombie({8, 6});
    zombie->strategy = EnemyStrategy::DESTROY_PLAYER_BASE;
    EXPECT_TRUE(Within(20, [&] { return base->health < 100; }));
    // An area attack could reach the barricade one unit away, so its full hit points show that
    // this strategy limits the damage to the bus.
    EXPECT_FLOAT_EQ(barricade->hp, 100);

    // The first zombie goes before the health is reset, so that any loss after this point comes
    // from the gasbag.
    Destroy(zombie->object);
    base->health = 100;
    const auto gasbag = AddZombie({8, 6}, "zombies/Gasbag");
    gasbag->strategy = EnemyStrategy::DESTROY_PLAYER_BASE;
    EXPECT_TRUE(Within(20, [&] { return !gasbag; }));
    EXPECT_LT(base->health, 100);
}

// ---- values

TEST_F(Zombie, ValuesGrowWithTheLevel) {
    // A level adds or takes away about a fifth: 100 becomes 140 at level 3 and 80 at level 0. The
    // results are whole numbers, with 25 x 0.5 = 12.5 going up to 13, and 50 at level 2 coming to
    // 61.
    const struct {
        int level, initialStamina;
        float hpMultiplicator, stamina;
    } cases[] = {{1, 25, 1, 25}, {1, 25, 0.5f, 13}, {2, 50, 1, 61}, {3, 100, 1, 140}, {0, 100, 1, 80}};
    const auto zombie = AddZombie({});
    for (const auto& [level, initialStamina, hpMultiplicator, stamina] : cases) {
        zombieData->initialStamina = initialStamina;
        zombie->hpMultiplicator = hpMultiplicator;
        // Works the stamina out anew from the record and the multiplier, so both are set before
        // it. The same zombie can serve all cases because nothing adds up from one to the next.
        zombie->SetLevel(level);
        EXPECT_FLOAT_EQ(zombie->stamina, stamina) << "level " << level;
    }

    for (const auto& [level, multiplicator, damage] : {std::tuple{1, 1, 12}, {2, 1, 14}, {1, 5, 61}}) {
        // A fresh zombie per case, whose multiplier and level are set before its first frame.
        const auto attacker = AddZombie({});
        attacker->dmgMultiplicator = multiplicator;
        attacker->SetLevel(level);
        Frames();
        // The damage is read from the attack object after this has been switched on and has had a
        // frame to take over the values.
        attacker->GetAttackBehaviourGO()->SetActive(true);
        Frames();
        EXPECT_EQ(attacker->GetAttackBehaviourGO()->Get<EnemyAttackBehaviour>()->damage, damage) << "level " << level;
    }
}

// ---- hits

TEST_F(Zombie, AHitBeforeItsFirstFrameMeetsItsValuesAndCounts) {
    const auto hatchling = AddZombie({});
    hatchling->hpMultiplicator = 0.5f;
    // The hit comes before any frame has run. It has to find the hit points in place, and the
    // start that follows must not fill them up again.
    EXPECT_FALSE(Hit(hatchling, 10));
    const auto ofAWave = AddZombie({}, "zombies/Hardhat");
    ofAWave->SetLevel(3);
    // No resistance applies to this type, so the armour loses the full 10.
    EXPECT_FALSE(Hit(ofAWave, 10, DamageType::ULTIMATE));
    Frames(2);

    ASSERT_TRUE(hatchling);
    // Half of 100 is 50, less the hit 40. The bar then shows 40 / 50 = 0.8 of its width.
    EXPECT_FLOAT_EQ(hatchling->stamina, 40);
    EXPECT_FLOAT_EQ(hatchling->GetEnemyStaminaController()->displayRef->LocalScale().x, 0.8f);
    const float armor = static_cast<float>(ofAWave->enemyData->maxArmor);
    // The level raises the hit points by the factor 1.4 but leaves the armour as it is in the
    // record.
    EXPECT_FLOAT_EQ(ofAWave->armor, armor - 10);
    // While there is armour, the bar measures the armour and not the hit points.
    EXPECT_FLOAT_EQ(ofAWave->GetEnemyStaminaController()->maxValue, armor);
    EXPECT_NEAR(ofAWave->stamina, 1.4f * static_cast<float>(ofAWave->enemyData->initialStamina), 1);
}

TEST_F(Zombie, AHitPassesShieldArmourAndHitPointsAndCountsForItsTask) {
    SceneObject::Make("Tasks")->Add<TaskSystem::TasksManager>();
    const GVLTask task{.taskType = GVLTaskType::DEAL_DAMAGE_TYPE, .maxPieces = 100};  // with bullets
    data->TasksData()->tasks = {New<GVLTask>(task)};
    const Shared<TaskSaveableMetaData> progress = New<TaskSaveableMetaData>();
    // The test keeps hold of the same progress record that the task manager counts in, so it can
    // read and reset the pieces directly.
    data->TasksData()->tasksOfToday = TaskList{progress};
    // A hit meets the shield first, then the armour, then the hit points. Armour lets nothing
    // through, even when it breaks: 20 against 5 of armour leaves the hit points at 100. A shield
    // passes on what it cannot hold: 25 against 10 sends 15 further.
    const struct {
        const char* name;
        // The two resistances are fractions and apply in different places. With 20 of armour a hit
        // of 10 meets armorResist 0.2 and costs 8; the 0.5 of the body plays no part there.
        float shield, armor, resist, armorResist, damage;
        DamageType type;
        // In the case where a resistant zombie keeps a part of its shield, 25 against a shield of
        // 10 with resist 0.5 takes 5 from the shield and 15 x 0.5 = 7.5 from the hit points.
        float shieldLeft, armorLeft, staminaLeft;
        // Pieces added to the task, in whole numbers: the 5 + 7.5 = 12.5 of the resistant shield
        // bearer count as 13. The ultimate counts nothing, as the task asks for bullets.
        int counted;
    } cases[] = {
        {"bare", 0, 0, 0, 0, 25, DamageType::BULLET_DAMAGE, 0, 0, 75, 25},
        {"resistant", 0, 0, 0.2f, 0, 25, DamageType::BULLET_DAMAGE, 0, 0, 80, 20},
        {"nothing resists it", 0, 0, 0.2f, 0, 25, DamageType::ULTIMATE, 0, 0, 75, 0},
        {"shield holds", 30, 0, 0, 0, 25, DamageType::BULLET_DAMAGE, 5, 0, 100, 25},
        {"shield breaks", 10, 0, 0, 0, 25, DamageType::BULLET_DAMAGE, 0, 0, 85, 15},
        {"shield breaks just so", 10, 0, 0, 0, 10, DamageType::BULLET_DAMAGE, 0, 0, 100, 0},
        {"a resistant one keeps a part", 10, 0, 0.5f, 0, 25, DamageType::BULLET_DAMAGE, 5, 0, 92.5f, 13},
        {"armour", 0, 20, 0.5f, 0.2f, 10, DamageType::BULLET_DAMAGE, 0, 12, 100, 8},
        {"armour swallows the rest", 0, 5, 0, 0, 20, DamageType::BULLET_DAMAGE, 0, 0, 100, 5},
        {"shield, then armour", 10, 20, 0, 0, 25, DamageType::BULLET_DAMAGE, 0, 5, 100, 15},
    };
    for (const auto& hit : cases) {
        SCOPED_TRACE(hit.name);
        // The record is changed before the zombie is made, since armour is taken over at its
        // start.
        zombieData->maxArmor = static_cast<int>(hit.armor);
        zombieData->bulletResist = hit.resist;
        zombieData->armorBulletResist = hit.armorResist;
        const auto zombie = AddZombie({});
        Frames();
        // Given after the first frame, and left out for zero, so that the cases without a shield
        // never touch that code.
        if (hit.shield > 0) zombie->TryGiveShield(hit.shield);
        progress->pieces = 0;
        EXPECT_FALSE(Hit(zombie, hit.damage, hit.type));
        EXPECT_EQ(progress->pieces, hit.counted);
        EXPECT_FLOAT_EQ(zombie->shield, hit.shieldLeft);
        EXPECT_FLOAT_EQ(zombie->armor, hit.armorLeft);
        EXPECT_FLOAT_EQ(zombie->stamina, hit.staminaLeft);
        EXPECT_EQ(zombie->GetEnemyShieldController()->barRef->IsActive(), hit.shieldLeft > 0);
        // Once the armour is gone the bar goes back to measuring the 100 hit points.
        EXPECT_FLOAT_EQ(zombie->GetEnemyStaminaController()->maxValue, hit.armorLeft > 0 ? hit.armor : 100);
    }
}

TEST_F(Zombie, AHealNeverLowersHitPoints) {
    zombieData->maxArmor = 20;
    const auto zombie = AddZombie({});
    Frames();
    // With armour left, the controller's maxValue is 20. A heal capped at that value would cut the
    // 100 hit points down to 20.
    zombie->GetEnemyStaminaController()->IncreaseStamina(5);
    EXPECT_FLOAT_EQ(zombie->stamina, 100);
    zombie->stamina = 50;
    // The same cap would spoil this heal too: 50 lies above 20 already and must still rise to 55.
    zombie->GetEnemyStaminaController()->IncreaseStamina(5);
    EXPECT_FLOAT_EQ(zombie->stamina, 55);
}

TEST_F(Zombie, ShieldsAreGivenOnlyToThoseWithoutOne) {
    // All three zombies share this record, so this is also the size of the shield that they hand
    // out.
    zombieData->healUpSupport = 20;
    zombieData->enemyAttackType = ENEMY_ATTACK_TYPE::AOE;
    AddZombie({0, 0});
    const auto bare = AddZombie({0.5f, 0}), shielded = AddZombie({-0.5f, 0});
    Frames();
    shielded->TryGiveShield(5);
    ASSERT_TRUE(Within(3, [&] { return bare->shield > 0; }));
    EXPECT_FLOAT_EQ(bare->shield, 20);
    // The shield of 5 is neither filled up nor replaced by one of 20, although its bearer stands
    // as near as the bare one.
    EXPECT_FLOAT_EQ(shielded->shield, 5);
}

// ---- death

TEST_F(Zombie, DiesOnceAndItsSpiritIsCounted) {
    const int before = PlayerInventoryManager::SharedInstance->spiritAmount;
    zombieData->spiritIncomeValue = 10;
    const auto hero = AddHero({0, 0});
    const auto zombie = AddZombie({2, 0});
    Play(1);
    ASSERT_TRUE(hero->GetAttackerSlots()->AmIAttacker(zombie->object));
    EXPECT_TRUE(Hit(zombie, 150));
    Frames();
    EXPECT_FALSE(zombie);
    EXPECT_EQ(PlayerInventoryManager::SharedInstance->spiritAmount, before + 10);
    // A dead attacker must give its place back, or the hero would run out of places for the
    // living.
    EXPECT_EQ(hero->GetAttackerSlots()->GetAttackersCount(), 0);
    // A fifth of the 10 spirit goes to the vault.
    EXPECT_EQ(data->MissionResultData()->collectedCashForBankVault, 2);
    EXPECT_TRUE(EnemyController::SharedInstance->enemyList.empty());

    TeamController::SharedInstance->spiritIncomeMultiplicator = 2;
    const auto next = AddZombie({2, 0});
    Frames();
    // The first 80 leaves 20 and answers false, so the second is carried out and kills.
    EXPECT_TRUE(Hit(next, 80) || Hit(next, 80));
    EXPECT_TRUE(Hit(next, 80));  // in the same frame: dead already
    // The multiplier comes on top of the plain income: 10 + 10 x 2 = 30. The extra hit on the dead
    // zombie brings nothing more, and the vault again gets 2, untouched by the multiplier.
    EXPECT_EQ(PlayerInventoryManager::SharedInstance->spiritAmount, before + 10 + 30);
    EXPECT_EQ(data->MissionResultData()->collectedCashForBankVault, 4);
}

TEST_F(Zombie, BringsMoreSpiritNowAndThenToASquadWithTheRightSet) {
    const auto set = New<UpgradeItemSynergyTypeObject>();
    set->scoreBonus = 4;
    data->upgradeItemSynergyTypeListData->upgradeItemSynergyTypeList = {set};
    // Six items that belong to the hero complete the set, and the hero has to be in the squad for
    // it to count.
    for (int i = 0; i < 6; ++i) {
        const auto item = New<UpgradeItem>();
        item->changeables.ownerHeroName = heroData->name;
        data->upgradeItemsData->saveable.upgradeItems.push_back(item);
    }
    data->TeamData()->saveables.heroes = {heroData->name};
    AddHero({0, 0});
    zombieData->spiritIncomeValue = 10;
    const int before = PlayerInventoryManager::SharedInstance->spiritAmount;
    for (int i = 0; i < 40; ++i) Hit(AddZombie({9, 9}), 100);
    // Takes off the certain 40 x 10, so that just the bonus remains. Twelve lucky kills, for
    // instance, would leave 48.
    const int extra = PlayerInventoryManager::SharedInstance->spiritAmount - before - 40 * 10;
    // The bonus is a matter of chance, so the test sets limits: some kills bring it, not all 40,
    // and it comes in whole steps of 4.
    EXPECT_GT(extra, 0);
    EXPECT_LT(extra, 40 * 4);
    EXPECT_EQ(extra % 4, 0);
}

TEST_F(Zombie, ADeathBlastHitsTheHeroesAround) {
    ServeAchievements();
    const auto near = AddHero({0, 0}), far = AddHero({5, 0}, MakeHeroData("Harper"));
    const auto zombie = AddZombie({1, 0}, "zombies/ElectricGuy");
    Frames();
    EXPECT_TRUE(Hit(zombie, 1000));
    // No frame has passed since the kill, so the dead zombie's record can still be read through
    // its reference.
    EXPECT_FLOAT_EQ(near->stamina, near->staminaMax - static_cast<float>(zombie->enemyData->deathDamageValue));
    EXPECT_FLOAT_EQ(far->stamina, far->staminaMax);
    EXPECT_TRUE(IsAchieved("First Kill"));
    EXPECT_THAT(CountedAchievements(), testing::Contains("Varnik’s student"));
}

TEST_F(Zombie, ATransformationCutShortCanBeginAgain) {
    const int before = PlayerInventoryManager::SharedInstance->spiritAmount;
    zombieData->spiritIncomeValue = 10;
    zombieData->attackWithTransformEnemy = true;
    const auto hatchling = SceneObject::MakeTemplate("Hatchling");
    // The record holds a plain pointer to the template, which the local variable keeps at hand
    // until the test ends.
    zombieData->transformIntoThisEnemy = hatchling.get();
    AddHero({0, 0});
    const auto transforming = [](Ref<EnemyAIBehaviour> zombie) { return IsIn(zombie, "Attack"); };
    const auto make = [&] {
        const auto zombie = AddZombie({1, 0});
        // The graph is replaced before the first frame, so that the zombie starts in the one with
        // the transformation.
        zombie->GetAnimator()->graph = Content::Find<AnimationGraph>("units/TransformingZombie");
        return zombie;
    };

    const auto zombie = make();
    ASSERT_TRUE(Within(20, [&] { return transforming(zombie); }));
    // Cuts into the transformation. After 0.4 of 0.5 seconds the stun must still hold, and later
    // the zombie has to start over and complete the change.
    zombie->Stun(0.5f);
    Play(0.4f);
    EXPECT_TRUE(IsIn(zombie, "Stun"));
    EXPECT_TRUE(Within(20, [&] { return !zombie; }));
    EXPECT_TRUE(SceneObject::FindByName("Hatchling"));
    // A completed transformation pays the spirit like a death, and the interrupted attempt adds
    // nothing to it.
    EXPECT_EQ(PlayerInventoryManager::SharedInstance->spiritAmount, before + 10);

    // One that lost its last hit points meanwhile dies at once.
    const auto frozen = make();
    ASSERT_TRUE(Within(20, [&] { return transforming(frozen); }));
    // Enough to kill, and the answer says so, but the running transformation keeps the object
    // alive for now.
    EXPECT_TRUE(Hit(frozen, 200));
    EXPECT_TRUE(frozen);
    // Freezing interrupts the transformation. With no hit points left there is nothing to resume,
    // so the zombie dies and pays its 10, which makes 20 for both.
    Burn(frozen, DamageType::COLD_DAMAGE, 2, "shot");
    Frames();
    EXPECT_FALSE(frozen);
    EXPECT_EQ(PlayerInventoryManager::SharedInstance->spiritAmount, before + 20);
}

// ---- after-effects

TEST_F(Zombie, BurnsOncePerShotAndTheLongestBarStays) {
    const auto zombie = AddZombie({});
    Frames();
    Burn(zombie, DamageType::FIRE_DAMAGE, 1.9f, "first");
    // The same shot again is ignored, so after 1.1 seconds two steps of 5 have been taken and not
    // four.
    Burn(zombie, DamageType::FIRE_DAMAGE, 1.9f, "first");
    EXPECT_TRUE(zombie->burnSprite->IsActive());
    Play(1.1f);
    EXPECT_FLOAT_EQ(zombie->stamina, 90);
    // Starts at 1.1 seconds and lasts until 3.0, while the first shot ends at 1.9. Both share one
    // bar, which has to follow the later end.
    Burn(zombie, DamageType::FIRE_DAMAGE, 1.9f, "second");
    EXPECT_EQ(zombie->effectDurationControllerList.Count(), 1);
    // At 2.1 seconds the first effect is over. Its end must not take away the bar that the second
    // still needs.
    Play(1);
    EXPECT_EQ(zombie->effectDurationControllerList.Count(), 1);
    Play(1.1f);
    EXPECT_EQ(zombie->effectDurationControllerList.Count(), 0);
    EXPECT_FALSE(zombie->burnSprite->IsActive());
    // Two shots of three steps each. The list of shots is empty again as well, so the names do not
    // pile up.
    EXPECT_FLOAT_EQ(zombie->stamina, 100 - 6 * 5);
    EXPECT_TRUE(zombie->uniqueShotIdList.empty());
}

TEST_F(Zombie, ABarThatEndsInSlowMotionGoesAndTheNextIsShown) {
    const auto zombie = AddZombie({});
    Frames();
    Burn(zombie, DamageType::FIRE_DAMAGE, 1, "first");
    // The second effect begins while time runs at double speed and ends while it runs slowly. Its
    // bar must go away with it, whatever the speed did in between.
    Time::SetScale(2);
    Frames(5);
    Burn(zombie, DamageType::FIRE_DAMAGE, 1, "second");
    Time::SetScale(0.4f);
    Play(3);
    EXPECT_EQ(zombie->effectDurationControllerList.Count(), 0);
    Burn(zombie, DamageType::FIRE_DAMAGE, 1, "third");
    ASSERT_EQ(zombie->effectDurationControllerList.Count(), 1);
    // The third effect needs a bar that is really shown. One left over from before would be in the
    // list and yet hidden.
    EXPECT_TRUE(zombie->effectDurationControllerList[0]->IsActive());
}

TEST_F(Zombie, FreezesAndThaws) {
    AddHero({0, 0});
    const auto zombie = AddZombie({4, 0});
    Play(1);
    Burn(zombie, DamageType::COLD_DAMAGE, 1, "ice");
    const float x = zombie->object->Position().x;
    // A frozen zombie cannot be frozen again. If the name were kept although the shot did nothing,
    // it would stay in the list.
    Burn(zombie, DamageType::COLD_DAMAGE, 1, "more ice");  // refused, and forgotten
    EXPECT_EQ(zombie->uniqueShotIdList, std::vector<std::string>{"ice"});
    // Just short of the full second, so the ice must still hold, with the zombie on exactly the
    // same spot.
    Play(0.98f);
    EXPECT_TRUE(zombie->isFreezed);
    EXPECT_FLOAT_EQ(zombie->object->Position().x, x);
    Play(3);
    EXPECT_FALSE(zombie->isFreezed);
    EXPECT_LT(zombie->object->Position().x, x - 0.5f);
    EXPECT_TRUE(Within(6, [&] { return IsIn(zombie, "Attack"); }));

    // Full resistance refuses the ice altogether, and the name of a refused shot is not kept here
    // either.
    zombieData->coldResist = 1;
    Burn(zombie, DamageType::COLD_DAMAGE, 1, "no ice");
    EXPECT_FALSE(zombie->isFreezed);
    EXPECT_TRUE(zombie->uniqueShotIdList.empty());
}

}  // namespace
