/*
 * Checks what a hero's shots do to whatever they meet: how many hit points are lost, which
 * after-effects and messages follow, and when the shooter object goes away. Tests share one
 * fixture: they edit the weapon's record, call `Arm`, place targets, fire, let time pass with
 * `Play` or `Frames`, and read the damage with `Loss`, which also refills the zombie for the next
 * shot. `Attacks` extends the fixture and runs one common test over a table of attack kinds. The
 * last two tests take their weapons from the game's content instead of arming the fixture's own.
 */
#include "game/battle/Effects.h"
#include "game/battle/control/tactical/UIMessageSetter.h"
#include "game/battle/objects/common/BreakableBar.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/BulletBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/SectorObjects.h"
#include "game/battle/units/weapons/shooters/HeroShooter.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/DamageType.h"
#include "tests/kit/Battle.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/render/TextRenderer.h"

#include <set>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Enemy;
using namespace GVLEngine::Entity::Hero;
using namespace GVLEngine::Entity::Hero::Weapon;
using namespace GVLEngine::Entity::Tools;

namespace {

// Far above the largest blow expected here, a critical one of about 4000, so that a target
// outlives each shot and the loss can be read from what is left.
constexpr float fullHitPoints = 10000;

// Shots of a hero's first special; nobody else attacks, and zombies stand still.
class Shots : public Battle {
protected:
    Ref<WeaponData> weaponData = heroData->special1Weapon;  // to be changed before `Arm`
    WeaponParameter& row = weaponData->parameters[0];
    // Empty until `Arm` has run, as is `weapon`; `Fire`, `Throw` and `AddBullet` need both.
    Ref<HeroAIBehaviour> hero;
    Shared<WeaponObject> weapon;

    Shots() {
        // With both ranges at zero the hero neither walks up to zombies nor strikes them with the
        // base weapon, so a loss can only come from the weapon under test.
        heroData->characterParameters[0].chaseRange = heroData->baseWeapon->parameters[0].range = 0;
        zombieData->initialStamina = zombieData->maxStamina = static_cast<int>(fullHitPoints);
        zombieData->speed = 0;
        zombieData->chaseRange = 0;
        row.damageValue = 1000;
    }

    // The prefabs and the impact type have to be in the record before the hero is added, because
    // the weapon object is taken from that hero. Later changes go through `weapon->weaponData`,
    // not through `row`.
    void Arm(const std::string& shooter, ImpactType impact = ImpactType::SINGLE_DAMAGE) {
        weaponData->shooterPrefab = Content::Template(shooter);
        weaponData->bulletPrefab = Content::Template("weapons/Bomb");
        weaponData->impactType = impact;
        hero = AddHero({0, 0});
        weapon = hero->GetHeroWeaponHandler()->GetSpecial1WeaponObject();
        Frames();
    }
    // Making the weapon ready first skips its cooldown, so a test can fire several times without
    // waiting.
    void Fire(Vector2 direction) {
        weapon->SetReadyToAttack();
        weapon->TryShotDirection(hero, direction);
    }
    // The goal travels in `aimingPoint`; the direction stays zero because an arcing shot is aimed
    // at a point.
    void Throw(Vector2 goal) {
        weapon->aimingPoint = goal;
        Fire({});
    }
    // A bullet in the air that goes nowhere by itself. Unlike the game's own it has an area, and hits what it meets.
    Ref<BulletBehaviour> AddBullet(Vector2 position) {
        // Bullets come from a pool, so this one may have been here before and already own the
        // collider; a second one must not be added.
        const auto bullet = ShowPooled("Bomb", position)->Get<BulletBehaviour>();
        if (!bullet->Get<CircleCollider>()) {
            const Ref<CircleCollider> area = bullet->object->Add<CircleCollider>();
            area->radius = 0.15f;
            area->trigger = true;
        }
        // The damage is worked out from the current hero and weapon, so changes to the weapon's
        // parameters must come before this call.
        bullet->SetBulletData(ShotResolver(hero, weapon));
        return bullet;
    }
    // Replaces the whole world with one location, one adventure and one mission, so the stars of
    // that mission are all the stars there are.
    void SetStars(int stars) {
        const Ref<MissionData> mission = MakeRecord<MissionData>();
        mission->saveables.starsEarned = stars;
        data->WorldData()->locationList = {MakeRecord<LocationData>()};
        data->WorldData()->locationList[0]->adventureList = {MakeRecord<AdventureData>()};
        data->WorldData()->locationList[0]->adventureList[0]->missionDataList = {mission};
    }
    // Gives the hit points lost since the last call and refills the zombie in the same step. Each
    // call therefore measures one shot alone, and a call whose result is dropped serves as a
    // reset.
    static float Loss(Ref<EnemyAIBehaviour> zombie) {
        return fullHitPoints - std::exchange(zombie->stamina, fullHitPoints);
    }
    // Builds a target from the parts set below: a tagged hit box on the enemies' layer that points
    // back to its own object, a circle to be hit, and the behaviour that holds the hit points.
    // Barrels and destructibles differ only in `Thing` and `type`. `Loss` does not work on them,
    // so tests read and refill `hp` themselves.
    template <class Thing>
    static Ref<Thing> AddThing(Vector2 position, WeaponTargetType type) {
        const Ref<SceneObject> object = SceneObject::Make("thing");
        object->SetPosition(position);
        object->SetTag("BulletCollider");
        object->layer = Layers::Find("Enemies");
        const Ref<BulletCollider> hitBox = object->Add<BulletCollider>();
        hitBox->entityType = type;
        hitBox->unitRef = object;
        object->Add<CircleCollider>();
        const Ref<Thing> thing = object->Add<Thing>();
        thing->hp = thing->maxHp = fullHitPoints;
        SceneObject::Make("bar", object)->Add<BreakableBar>();
        return thing;
    }
    static Ref<ExplosiveBarrelBehaviour> AddBarrel(Vector2 position) {
        return AddThing<ExplosiveBarrelBehaviour>(position, WeaponTargetType::EXPLOSIVE_BARREL);
    }
    static Ref<DestructibleBehaviour> AddDestructible(Vector2 position) {
        return AddThing<DestructibleBehaviour>(position, WeaponTargetType::DESTROYABLE_OBJECT);
    }
    // Relies on the search passing over inactive objects: a bomb that has landed is switched off
    // and kept in its pool, not destroyed.
    static bool IsSeen(const std::string& tag) { return static_cast<bool>(SceneObject::FindByTag(tag)); }
};

// ---- straight shots

TEST_F(Shots, AStraightShotLosesForceWithEachObjectThatItGoesThrough) {
    Arm("weapons/RangedProjectileLinearShooter");
    const Ref<EnemyAIBehaviour> row[] = {AddZombie({1, 0}), AddZombie({2.5f, 0}), AddZombie({4, 0}), AddZombie({6, 0})};
    Frames();
    // With n collisions allowed, each object takes half of what the one before it took, and the
    // shares are scaled so that all n add up to 1. For n = 2 that is 2/3 and 1/3; for n = 9 it
    // starts with 256/511, 128/511 and 64/511. Zero counts as one. The fourth zombie, at 6, is out
    // of reach even when collisions are left over.
    const struct {
        int amountOfCollisions;
        std::vector<float> shares;
    } cases[] = {{0, {1, 0, 0, 0}}, {2, {2 / 3.0f, 1 / 3.0f, 0, 0}}, {9, {256 / 511.0f, 128 / 511.0f, 64 / 511.0f, 0}}};
    for (const auto& [amount, shares] : cases) {
        weapon->weaponData->parameters[0].amountOfCollisions = amount;
        Fire({1, 0});
        // The tolerance of about ten percent covers the random spread of ordinary hits. It shrinks
        // with the share, so a share of 0 demands a loss of exactly 0.
        for (int i = 0; i < 4; ++i) EXPECT_NEAR(Loss(row[i]), shares[i] * 1000, shares[i] * 101) << amount << ": " << i;
    }
}

// The miss chance is certain, yet it only begins to count at seven stars; with six the shot still
// hits.
TEST_F(Shots, BeginnersNeverMissWithStraightShots) {
    row.missChance = 1;
    Arm("weapons/RangedProjectileLinearShooter");
    const auto zombie = AddZombie({2, 0});
    Frames();
    for (const auto& [stars, hits] : {std::pair(6, true), {7, false}}) {
        SetStars(stars);
        Fire({1, 0});
        EXPECT_EQ(Loss(zombie) > 0, hits) << stars;
    }
}

// A critical hit's shout replaces the speech that was forced before it. The second critical shot,
// fired while the shout is still there, must leave the same sound source in place and not start
// another.
TEST_F(Shots, TheCriticalHitsOfABurstAreOneShout) {
    row.critChance = 1;
    const Ref<Sound> shout = heroData->surpriseSound = MakeRecord<Sound>(), other = MakeRecord<Sound>();
    shout->clip = "Click3";
    other->clip = "Click";
    Arm("weapons/RangedProjectileLinearShooter");
    AddZombie({2, 0});
    Frames();
    hero->ForceSpeechVoice(other);
    Fire({1, 0});
    const Ref<SoundSource> heard = hero->speechVoiceSound;
    ASSERT_TRUE(heard);
    EXPECT_EQ(heard->clip, shout->clip);
    Fire({1, 0});
    EXPECT_EQ(hero->speechVoiceSound, heard);
}

// A critical hit takes exactly 2 * 1000, and the distance from the explosion scales that: 2000
// close by, 0.66 of it (1320) at 3 or 4 units, 0.33 of it (660) further out. The shot at a target
// and the shot in a direction must both explode at the first zombie, and so give the same losses.
TEST_F(Shots, AStraightAreaShotExplodesAroundItsTargetOrWhatItMeetsOrAtItsEnd) {
    row.aoe = 384;
    row.critChance = 1;  // then nothing is rolled
    Arm("weapons/RangedProjectileLinearShooter", ImpactType::AREA_DAMAGE);
    const auto zombie = AddZombie({3, 0}), beside = AddZombie({3, 3}), farOff = AddZombie({3, -4});
    const auto barrel = AddBarrel({6, 0});
    const auto destructible = AddDestructible({4, 0});
    Frames();

    const auto explodesThere = [&] {
        EXPECT_FLOAT_EQ(Loss(zombie), 2000);
        EXPECT_FLOAT_EQ(Loss(beside), 1320);
        EXPECT_FLOAT_EQ(Loss(farOff), 1320);
        EXPECT_FLOAT_EQ(fullHitPoints - std::exchange(barrel->hp, fullHitPoints), 1320);
        EXPECT_FLOAT_EQ(destructible->hp, fullHitPoints);  // the hero is not there to destroy things
    };
    weapon->TryShotTarget(hero, {}, zombie->object);
    explodesThere();
    Fire({1, 0});
    explodesThere();
    // Nothing stands in this direction, so the shot explodes at the end of its reach. From there
    // `beside` is about 3.6 away and takes 1320, `zombie` about 5.8 and takes 660, and `farOff`
    // more than 9 and takes nothing.
    Fire({0, 1});  // ends at (0, 5)
    EXPECT_FLOAT_EQ(Loss(farOff), 0);
    EXPECT_FLOAT_EQ(Loss(zombie), 660);
    EXPECT_FLOAT_EQ(Loss(beside), 1320);
}

// ---- bullets

TEST_F(Shots, AThrownBulletDoesWhatItsWeaponDoesWhereItLands) {
    row.aoe = 154;
    row.healValue = 30;
    row.temporaryPoisonResistDuration = 5;
    Arm("weapons/RangeProjectileArcingShooter");
    const auto zombie = AddZombie({4, -1});
    // The same bullet is thrown with each impact type. A single-damage throw at bare ground hurts
    // nobody, though a zombie stands near, but still leaves a crater. Healing lifts the hero from
    // 50 to 80 by the 30 set above.
    const struct {
        ImpactType impact;
        Vector2 goal;
        bool hurts, heals, resists, leavesCrater;
    } cases[] = {{ImpactType::SINGLE_DAMAGE, {3, 0.5f}, false, false, false, true},
                 {ImpactType::AREA_DAMAGE, {3, 0.5f}, true, false, false, true},
                 {ImpactType::AREA_DAMAGE, {-3, 0.5f}, false, false, false, true},
                 {ImpactType::AREA_HEAL, {-1, 0}, false, true, false, false},
                 {ImpactType::AREA_POISON_RESIST, {-1, 0}, false, false, true, false},
                 {ImpactType::AREA_STUN, {3, 0.5f}, false, false, false, false}};
    for (const auto& [impact, goal, hurts, heals, resists, leavesCrater] : cases) {
        const std::string name = fmt::format("impact {} at {}", static_cast<int>(impact), goal.x);
        weapon->weaponData->impactType = impact;
        hero->stamina = 50;
        Throw(goal);
        EXPECT_TRUE(IsSeen("Bomb")) << name;
        // The flight takes the same half second for a goal 1 or 3 units away: the bomb must still
        // be there after 0.48 seconds and gone after 0.54.
        Play(0.48f);
        EXPECT_TRUE(IsSeen("Bomb")) << name;
        Play(0.06f);  // half a second for a reach of 5
        EXPECT_FALSE(IsSeen("Bomb")) << name;
        EXPECT_EQ(Loss(zombie) > 0, hurts) << name;
        EXPECT_FLOAT_EQ(hero->stamina, heals ? 80 : 50) << name;
        EXPECT_EQ(hero->GetEffectDurationController()->object->IsActive(), resists) << name;
        EXPECT_EQ(IsSeen("ExplosionCrater"), leavesCrater) << name;
        // Longer than the resistance of 5 seconds and than the crater lasts, so that neither is
        // still there when the next case looks for it.
        Play(7);
    }
}

TEST_F(Shots, AnExplosionIsWeakerFurtherOff) {
    row.aoe = 384;
    row.critChance = 1;
    Arm("weapons/RangeProjectileArcingShooter", ImpactType::AREA_DAMAGE);
    const auto near = AddZombie({2, -0.45f});
    const auto barrel = AddBarrel({3.5f, 0});
    const auto destructible = AddDestructible({4.5f, 0});
    const auto farOff = AddZombie({-4.5f, -0.45f});
    Frames();
    for (const bool destroys : {false, true}) {
        hero->isInDestroyingForAllArea = destroys;
        const auto bullet = AddBullet({});
        const float damage = 2 * bullet->calculatedDamage;
        bullet->Explode();
        EXPECT_FLOAT_EQ(Loss(near), damage);
        EXPECT_FLOAT_EQ(fullHitPoints - std::exchange(barrel->hp, fullHitPoints), damage * 0.66f);
        // The destructible is never refilled. That works because only the second round, with
        // `isInDestroyingForAllArea` set, takes anything from it.
        EXPECT_NEAR(fullHitPoints - destructible->hp, destroys ? damage * 0.33f : 0, 0.01f);
        EXPECT_NEAR(Loss(farOff), damage * 0.33f, 0.01f);
    }
}

TEST_F(Shots, ABulletHitsWhatItMeetsAndCountsWhatItCrosses) {
    Arm("weapons/RangeProjectileArcingShooter");
    const Ref<EnemyAIBehaviour> zombies[] = {AddZombie({10, 0}), AddZombie({12, 0}), AddZombie({14, 0})};
    const Ref<SceneObject> area = SceneObject::Make("area");
    area->SetPosition({8, 0.45f});
    area->Add<CircleCollider>()->trigger = true;
    Frames();
    // The bullet is set down at each x of `way` in turn. The bare trigger at 8 is no target but
    // uses up a collision: with three allowed, crossing it first costs the share of 8/14 and
    // leaves 4/14 and 2/14 for the zombies at 10 and 12. With two allowed, a zombie and then the
    // trigger use them up, and the zombie at 12 gets nothing.
    const struct {
        int amountOfCollisions;
        std::vector<float> way, shares;
        bool isGone;
    } cases[] = {{3, {10, 12, 14}, {8 / 14.0f, 4 / 14.0f, 2 / 14.0f}, true},
                 {3, {8, 10, 12}, {4 / 14.0f, 2 / 14.0f, 0}, true},
                 {0, {10}, {1, 0, 0}, true},
                 {2, {10, 8, 12}, {2 / 3.0f, 0, 0}, true},
                 {1, {8, 10}, {0, 0, 0}, false},  // flies on
                 {1, {0, 10}, {1, 0, 0}, true}};  // its own hero does not count
    for (const auto& [amount, way, shares, isGone] : cases) {
        weapon->weaponData->parameters[0].amountOfCollisions = amount;
        // Starts away from the zombies, the hero and the trigger, so that the first contact is the
        // first stop of `way`.
        const auto bullet = AddBullet({0, 9});
        const std::string name = fmt::format("{} from {}", amount, way[0]);
        for (const float x : way) {
            bullet->object->SetPosition({x, 0.45f});
            Frames(2);
        }
        for (int i = 0; i < 3; ++i)
            EXPECT_NEAR(Loss(zombies[i]), shares[i] * bullet->calculatedDamage, 0.01f) << name << ", zombie " << i;
        EXPECT_EQ(bullet->object->IsActive(), !isGone) << name;
        // Puts away the bullet that is still flying as well, so that it cannot meet anything in
        // the next case.
        bullet->Kill();
    }
}

// One pooled bullet makes three flights, and timers of the first two must not touch the third. The
// last throw starts after 0.1 + 0.2 + 4.4 = 4.7 seconds and lands at about 5.2, while the 5
// seconds from the wall run out shortly after 5.0, in the middle of that flight.
TEST_F(Shots, ABulletOnItsWayKnowsNothingOfItsEarlierFlights) {
    row.aoe = 154;
    Arm("weapons/RangeProjectileArcingShooter", ImpactType::AREA_DAMAGE);
    const auto zombie = AddZombie({4, 0});
    AddObstacle({0, 12}, {1, 1});
    const auto bullet = AddBullet({0, 12});
    Play(0.1f);  // it has met a wall: 5 seconds left
    bullet->Kill();

    Throw({-4, 0});
    Play(0.2f);
    bullet->Kill();
    Play(4.4f);
    Throw({3.5f, 0});  // the 5 seconds end on the way, as the throw before would have done
    // Proves that the pool handed out the same bullet again; with another one the test would show
    // nothing.
    EXPECT_TRUE(bullet->object->IsActive());
    // Moved away and then destroyed in mid-flight, so the landing can depend neither on the
    // thrower's place nor on the thrower being there.
    hero->object->SetPosition({-9, 0});
    Destroy(Ref<SceneObject>(hero->object));
    Play(0.4f);
    EXPECT_FLOAT_EQ(Loss(zombie), 0);
    Play(0.2f);
    EXPECT_GT(Loss(zombie), 0);  // also when the thrower is dead by then
}

// The witness is 3 units from where the zombie stood at the throw, but only 0.6 from where it
// vanished. Being hurt shows that the bullet went on to the last known place.
TEST_F(Shots, AThrowFollowsAZombieAndEndsWhereThatVanished) {
    row.aoe = 80;
    Arm("weapons/RangeProjectileArcingShooter", ImpactType::AREA_DAMAGE);
    const auto zombie = AddZombie({-4, 0}), witness = AddZombie({-4, 3});
    Frames();
    weapon->TryShotTarget(hero, {}, zombie->object);
    Play(0.1f);
    zombie->object->SetPosition({-4, 2.4f});
    // Gives the bullet a frame to notice the new place before the zombie is destroyed.
    Frames();
    Destroy(Ref<SceneObject>(zombie->object));
    Play(0.5f);
    EXPECT_GT(Loss(witness), 0);
}

// ---- sectors

TEST_F(Shots, ASectorIsSearchedByOneRayForEachDegree) {
    const auto isFoundAt = [](float angle, float degrees) {
        const Ref<SceneObject> thing = AddBarrel(Rotated({4, 0}, angle))->object;
        // At a distance of 4 one degree is about 0.07 wide and the circle only 0.02, so a barrel
        // that lies between two rays would be missed.
        thing->Get<CircleCollider>()->radius = 0.01f;  // less than a degree
        const bool isFound = !SectorObjects({}, {1, 0}, 5, degrees).empty();
        Destroy(thing);
        return isFound;
    };
    // Half the sector is cut down to whole degrees, and the upper edge itself gets no ray: 60
    // degrees cover -30 to 29, and 45 cover -22 to 21. For a sector of 0 the lowest angle is above
    // the highest, which means that nothing may be found.
    const struct {
        float degrees, lowest, highest;
    } cases[] = {{60, -30, 29}, {45, -22, 21}, {0, 1, 0}};
    for (const auto& [degrees, lowest, highest] : cases)
        for (float angle = -32; angle <= 32; ++angle)
            EXPECT_EQ(isFoundAt(angle, degrees), angle >= lowest && angle <= highest) << degrees << ": " << angle;
}

TEST_F(Shots, ABurstServesTheObjectsOfTheSectorInTurn) {
    row.sectorDegree = 60;
    row.damageValue = 100;
    Arm("weapons/RangedSectorShooter");
    const Ref<EnemyAIBehaviour> zombies[] = {AddZombie({3, -1.5f}), AddZombie({3, 0}), AddZombie({3, 1.5f})};
    const auto outside = AddZombie({-3, 0});
    Frames();
    // Each of the three zombies has a part of 33 in the damage of 100, divided by the bullets per
    // zombie. The number of bullets is rounded, with halves going to the even number, but the
    // divisor is not: 2.5 fires two bullets of 33 / (2.5 / 3) = 39.6, and 3.5 fires four of about
    // 28.3. Bullets left over go to the first zombies, so seven become 3, 2 and 2. An ice breaker
    // does full damage to the frozen and 0.33 of it to others.
    const struct {
        float firedBullets;
        bool breaksIce, isFrozen;
        std::vector<float> hits;
        float damage;
    } cases[] = {{7, false, false, {3, 2, 2}, 33 / (7 / 3.0f)},
                 {2.5f, false, false, {1, 1, 0}, 33 / (2.5f / 3)},
                 {3.5f, false, false, {2, 1, 1}, 33 / (3.5f / 3)},
                 {3, true, true, {1, 1, 1}, 33},
                 {3, true, false, {1, 1, 1}, 33 * 0.33f},
                 {0, false, false, {0, 0, 0}, 0}};
    for (const auto& [firedBullets, breaksIce, isFrozen, hits, damage] : cases) {
        weapon->weaponData->parameters[0].firedBullets = firedBullets;
        weapon->weaponData->iceBreaker = breaksIce;
        for (const auto& zombie : zombies) zombie->isFreezed = isFrozen;
        Fire({1, 0});
        Play(0.2f);
        for (int i = 0; i < 3; ++i)
            EXPECT_NEAR(Loss(zombies[i]), hits[i] * damage, hits[i] * damage * 0.101f) << firedBullets << ", " << i;
        EXPECT_FLOAT_EQ(Loss(outside), 0);
        EXPECT_EQ(hero->GetInChildren<HeroShooter>(), nullptr) << firedBullets;
    }
}

// The sweep must last about a second: the shooter is still there after 0.7 seconds and gone after
// 1.1, with the body idle again.
TEST_F(Shots, ASweepLastsAsLongAsTheAttackAndHoldsTheBaseWeapon) {
    row.sectorDegree = 60;
    row.hasShotDuration = true;
    row.firedBullets = 20;
    row.postAttack = 100;
    row.postAttackReloadTime = 0.5f;
    row.postAttackDuration = 5;
    weaponData->hasPostAttackEffect = true;
    Arm("weapons/RangedSectorShooter");
    const auto zombie = AddZombie({3, 0});
    // Time for the base weapon to cool down, so that the low value read during the sweep can only
    // come from the sweep.
    Play(1.5f);
    const Shared<WeaponObject> base = hero->GetHeroWeaponHandler()->GetBaseWeaponObject();
    ASSERT_TRUE(base->IsReady());
    weapon->PlayAttackAnimation(hero, {1, 0, 0});
    Play(0.7f);
    EXPECT_TRUE(hero->GetInChildren<HeroShooter>());
    EXPECT_LT(base->coolDownElapsed, 0.05f);
    Play(0.4f);
    EXPECT_FALSE(hero->GetInChildren<HeroShooter>());
    EXPECT_TRUE(hero->bodyAnimator->IsInState("Idle"));
    const float loss = Loss(zombie);
    EXPECT_GE(loss, 1000);  // 20 bullets that share the damage, and the after-effect
    EXPECT_LE(loss, 1000 + 2 * 100);
    // All 20 bullets carry one shot id, so the after-effect is laid on the zombie once and not
    // once for each bullet.
    EXPECT_EQ(zombie->uniqueShotIdList.size(), 1u);
}

// The zombie loses two ticks of 100, at 0.5 and 1 second, and nothing of the 1000 in
// `damageValue`. Full brilliance would double the ticks to 400 in all if morale counted here.
TEST_F(Shots, ASprayLeavesItsEffectWithoutTheTeamsMorale) {
    data->TeamMoraleData()->parameters[0].brilliance = 100;
    row.sectorDegree = 60;
    row.postAttackDamageType = DamageType::FIRE_DAMAGE;
    row.postAttack = 100;
    row.postAttackReloadTime = 0.5f;
    row.postAttackDuration = 5;
    Arm("weapons/RangedSectorEmitterShooter");
    const auto zombie = AddZombie({3, 0}), outside = AddZombie({-3, 0});
    Frames();
    Fire({1, 0});
    Play(0.9f);
    EXPECT_TRUE(hero->GetInChildren<HeroShooter>());
    Play(0.2f);
    EXPECT_FALSE(hero->GetInChildren<HeroShooter>());
    EXPECT_FLOAT_EQ(Loss(zombie), 2 * 100);
    EXPECT_EQ(zombie->uniqueShotIdList.size(), 1u);
    EXPECT_TRUE(outside->uniqueShotIdList.empty());
}

// ---- what tells the attacks apart

enum class Launch { AIMED, SWEPT, AT_THE_ZOMBIE, BY_CONTACT };
// Says which parameter makes an attack miss: the first row of the weapon, its `lastParameter`, or
// neither.
enum class MissChance { NONE, OF_THE_LEVEL, WITH_EQUIPMENT };

// One row of the table of attacks: how to launch it and what must then be seen.
struct Attack {
    const char* name;
    const char* shooter;
    ImpactType impact;
    Launch launch;
    MissChance missChance;
    // `OF_HITS` leaves the effect only if the attack hits, `ALWAYS` also if it misses.
    AfterEffect afterEffect;
    // Whether its texts come from the set of bullet noises in the test below; either all of them
    // do or none.
    bool soundsLikeABullet;
    // Depends on how the zombie is hit, not only on the shooter: a single-damage throw that lands
    // says "Critical hit!", while the same bullet says "Headshot!" when it meets the zombie in the
    // air.
    const char* criticalText;
    bool hitsTheBarrel;  // which stands between hero and zombie
};
// GoogleTest finds this by its name and signature. The text also becomes part of the test's name
// through `PrintToStringParamName`, so names in the table must be unique and made of letters,
// digits or underscores.
void PrintTo(const Attack& attack, std::ostream* out) { *out << attack.name; }

std::vector<Attack> AllAttacks() {
    using enum Launch;
    constexpr auto single = ImpactType::SINGLE_DAMAGE, area = ImpactType::AREA_DAMAGE;
    constexpr auto never = MissChance::NONE, level = MissChance::OF_THE_LEVEL, equipped = MissChance::WITH_EQUIPMENT;
    constexpr auto none = AfterEffect::NONE, ofHits = AfterEffect::OF_HITS, always = AfterEffect::ALWAYS;
    const char *straight = "RangedProjectileLinearShooter", *thrown = "RangeProjectileArcingShooter";
    const char *critical = "Critical hit!", *headshot = "Headshot!";
    return {
        {"Blow", "MeleeShooter", single, AIMED, never, none, false, critical, false},
        {"BlowAround", "MeleeShooter", area, AIMED, level, none, false, critical, false},
        {"Storm", "RangeAOEShooter", area, AIMED, level, none, false, critical, false},
        {"Leap", "RangedProjectileArcingSelfShooter", area, AIMED, level, none, false, critical, true},
        {"Dash", "RangedProjectileLinearSelfShooter", area, AIMED, level, none, false, critical, true},
        {"StraightShot", straight, single, AIMED, level, ofHits, true, headshot, true},
        {"StraightBlast", straight, area, AT_THE_ZOMBIE, level, ofHits, true, critical, true},
        {"Throw", thrown, single, AT_THE_ZOMBIE, equipped, always, true, critical, false},
        {"ThrownBlast", thrown, area, AIMED, equipped, ofHits, true, critical, true},
        {"Contact", thrown, single, BY_CONTACT, equipped, always, true, headshot, false},
        {"ContactBlast", thrown, area, BY_CONTACT, equipped, ofHits, true, critical, false},
        {"Burst", "RangedSectorShooter", single, AIMED, level, none, true, headshot, true},
        {"Sweep", "RangedSectorShooter", single, SWEPT, level, ofHits, true, headshot, true},
    };
}

class Attacks : public Shots, public testing::WithParamInterface<Attack> {
protected:
    Ref<EnemyAIBehaviour> zombie;
    std::set<std::string> texts;

    // The weapon is made here, so everything in `row` has to be set before the call of `Arm` at
    // the end. Seven stars are needed for miss chances to count.
    Attacks() {
        SetStars(7);
        data->TeamMoraleData()->parameters[0].brilliance = 100;
        // Full resistance to bullets must not weaken these attacks, since their damage type is an
        // explosion.
        zombieData->bulletResist = 1;
        row.damageType = DamageType::EXPLOSION_DAMAGE;
        weaponData->hasPostAttackEffect = true;
        row.aoe = 384;
        row.sectorDegree = 10;
        row.firedBullets = 2;
        row.hasShotDuration = GetParam().launch == Launch::SWEPT;
        row.postAttackDamageType = DamageType::FIRE_DAMAGE;
        row.postAttack = 7;
        row.postAttackReloadTime = 2;  // one tick, after the attack
        row.postAttackDuration = 3;
        Arm(std::string("weapons/") + GetParam().shooter, GetParam().impact);
    }

    // On a new zombie, to the attack's end.
    void Strike() {
        // A new zombie carries no shot ids or ticking effects from the strike before.
        if (zombie) Destroy(zombie->object);
        // Messages of the last strike would otherwise be collected again as texts of this one.
        for (const Ref<SceneObject> old : SceneObject::FindAllByTag("UIMessage")) old->SetActive(false);
        texts.clear();
        zombie = AddZombie({2, -0.3f});
        // Some attacks carry the hero along, so the start has to be restored each time.
        hero->object->SetPosition({});
        Frames();
        weapon->SetReadyToAttack();
        weapon->aimingPoint = {2, 0};
        if (GetParam().launch == Launch::AT_THE_ZOMBIE) weapon->TryShotTarget(hero, {}, zombie->object);
        else if (GetParam().launch == Launch::BY_CONTACT) AddBullet({2, 0});
        else weapon->PlayAttackAnimation(hero, {1, 0, 0});
        // Messages are gathered after each frame, because one may come and go before the attack is
        // over.
        for (int frame = 0; frame < 75; ++frame, Frames())
            for (const Ref<SceneObject> message : SceneObject::FindAllByTag("UIMessage"))
                texts.insert(message->Get<UIMessageSetter>()->text->text);
    }
};

TEST_P(Attacks, DifferAsTheirKindsSay) {
    const Attack& attack = GetParam();
    WeaponParameter &level = weapon->weaponData->parameters[0], &equipped = weapon->weaponData->lastParameter;

    Strike();
    EXPECT_NEAR(Loss(zombie), 2000, 200) << "morale doubles the damage";
    // The tick comes 2 seconds after the hit, and a second one would fall beyond the duration of
    // 3. So there is exactly one, of 7 doubled by morale to 14.
    Play(1.9f);
    EXPECT_FLOAT_EQ(Loss(zombie), attack.afterEffect == AfterEffect::NONE ? 0 : 14) << "and the after-effect";

    // Not every strike brings up a text, so strikes are repeated until one does, 30 times at most.
    for (int i = 0; i < 30 && texts.empty(); ++i) Strike();
    ASSERT_FALSE(texts.empty());
    const std::set<std::string> ofBullets{"Bang!", "Pow!", "Zap!", "Pew!"};
    for (const std::string& text : texts) EXPECT_EQ(ofBullets.contains(text), attack.soundsLikeABullet) << text;

    // One miss chance is certain and the other zero, then the reverse. The attack must miss in
    // just the round that matches its own source; an attack with `NONE` hits in both.
    for (const MissChance source : {MissChance::OF_THE_LEVEL, MissChance::WITH_EQUIPMENT}) {
        SCOPED_TRACE(source == MissChance::OF_THE_LEVEL ? "the level's miss chance" : "the miss chance with equipment");
        level.missChance = source == MissChance::OF_THE_LEVEL ? 1 : 0;
        equipped.missChance = 1 - level.missChance;
        Strike();
        const bool misses = source == attack.missChance;
        EXPECT_EQ(Loss(zombie) == 0, misses);
        EXPECT_EQ(texts.contains("Missed!"), misses);
        if (misses) EXPECT_EQ(!zombie->uniqueShotIdList.empty(), attack.afterEffect == AfterEffect::ALWAYS);
    }

    // Doubled by morale and again by the critical hit: 1000 * 2 * 2. The miss chance with
    // equipment is still 1 from the loop, so for thrown bullets this also shows that a critical
    // hit goes before a miss.
    equipped.critChance = 1;
    Strike();
    EXPECT_NEAR(Loss(zombie), 4000, 400);
    EXPECT_TRUE(texts.contains(attack.criticalText));

    const auto barrel = AddBarrel({1, 0});
    Strike();
    EXPECT_EQ(barrel->hp < fullHitPoints, attack.hitsTheBarrel);
}
INSTANTIATE_TEST_SUITE_P(Shots, Attacks, testing::ValuesIn(AllAttacks()), testing::PrintToStringParamName());

// ---- the game's own weapons

TEST_F(Shots, AFireBombFliesOverZombiesAndSetsTheGroundAlight) {
    // `Arm` is not used, so the record keeps its own shooter and bullet; `hero` and `weapon` are
    // set by hand for `Throw`.
    hero = AddHero({0, 0}, Content::Find<HeroData>("heroes/Mortar"), "units/heroes/Mortar");
    hero->bodyAnimator->SetEnabled(false);
    weapon = hero->GetHeroWeaponHandler()->GetSpecial2WeaponObject();
    for (const float x : {1.0f, 2.5f, 4.0f}) AddZombie({x, 0});
    Frames();
    Throw({4, 0.4f});
    Play(1);
    const Ref<SceneObject> ground = SceneObject::FindByTag("BurningGround");
    ASSERT_TRUE(ground);
    // Landing exactly on the goal shows that the zombies under the path did not stop the bomb.
    EXPECT_EQ(Vector2(ground->Position()), Vector2(4, 0.4f));

    // Added after the explosion, so only the burning ground can hurt it.
    const auto late = AddZombie({4, 0});
    Play(3);
    EXPECT_GT(Loss(late), 0);
}

TEST_F(Shots, EveryWeaponOfTheGameDoesItsWorkAndLetsItsHeroGoOn) {
    const auto zombie = AddZombie({0.5f, 0});
    // Chooses the proof by impact type: a shown effect with exactly the duration from the weapon's
    // row, a changed number, or lost hit points. Impact types without a case of their own must do
    // damage. The healing case counts on the hero having been set to 1 hit point before the shot.
    const auto hasWorked = [&](const WeaponObject& special) {
        const WeaponParameter& row = special.Row();
        const Ref<EffectDurationController> effect = hero->GetEffectDurationController();
        const auto isUnder = [&](EffectType type, float duration) {
            return effect->ShownEffect() == type && effect->effectDuration == duration;
        };
        switch (special.GetImpactType()) {
            case ImpactType::SINGLE_SHIELD:
            case ImpactType::AREA_SHIELD: return isUnder(EffectType::DEFENSE, row.temporaryShieldDuration);
            case ImpactType::AREA_POISON_RESIST:
                return isUnder(EffectType::POISON_RESIST, row.temporaryPoisonResistDuration);
            case ImpactType::AREA_DAMAGE_MULTIPLIER:
                return isUnder(EffectType::DAMAGE_BOOSTER, row.temporaryDamageUpDuration) &&
                       special.damageMod == 1 + row.temporaryDamageUpMultiplier;
            case ImpactType::AREA_MECHANIC_MULTIPLIER:
                return isUnder(EffectType::MECHANIC_SUPPORT, row.temporaryMechanicSupportDuration) &&
                       hero->mechanicSupportAddon == row.temporaryMechanicSupportMultiplier;
            case ImpactType::AREA_HEAL: return hero->stamina == 1 + static_cast<float>(row.healValue);
            case ImpactType::AREA_STUN: return zombie->GetStunDuration() == static_cast<float>(row.stunValue);
            default: return Loss(zombie) > 0;
        }
    };
    for (const Ref<HeroData>& data : Content::All<HeroData>()) {
        hero = AddHero({0, 0}, data);
        const Ref<HeroWeaponHandler> weapons = hero->GetHeroWeaponHandler();
        const Shared<WeaponObject> base = weapons->GetBaseWeaponObject(), special1 = weapons->GetSpecial1WeaponObject(),
                                   special2 = weapons->GetSpecial2WeaponObject();
        // Both sources of misses are closed, or the result would depend on chance.
        for (const auto& weapon : {base, special1, special2})
            weapon->weaponData->parameters[0].missChance = weapon->weaponData->lastParameter.missChance = 0;
        Frames();
        for (const auto& special : {special1, special2}) {
            const std::string name = special->weaponData->recordName;
            const bool isAimed = special->weaponData->weaponType == WeaponType::RANGED;
            EXPECT_EQ(static_cast<bool>(special->GetTargetingTool()), isAimed) << name;
            hero->stamina = 1;
            // Called only to refill the zombie, so that damage from the weapon before is not
            // counted for this one.
            Loss(zombie);
            // Both a point and a direction are given, because the loop does not know which of them
            // the weapon's shooter goes by.
            special->aimingPoint = {1, 0};
            special->TryShotDirection(hero, {1, 0});
            Play(1.1f);
            EXPECT_TRUE(hasWorked(*special)) << name;
            EXPECT_FALSE(hero->GetInChildren<HeroShooter>()) << name;
        }
        Loss(zombie);
        base->SetReadyToAttack();
        // The base weapon has to do its damage within this call, as no time passes before the
        // check.
        base->TryShotTarget(hero, {}, zombie->object);
        EXPECT_GT(Loss(zombie), 0) << data->name;
        // The next hero stands at the same place, so this one has to be gone first.
        Destroy(Ref<SceneObject>(hero->object));
        Frames();
    }
}

}  // namespace
