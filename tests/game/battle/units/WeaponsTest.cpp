/*
 * Lets one hero use a weapon on zombies, objects and squad members standing at chosen distances
 * and measures what each of them loses or gains. A test usually calls Arm to put fresh weapon data
 * on the hero's data, adjusts it through Row, and calls Appear to bring in the hero. It then
 * places targets and calls Fire, which runs frames until the shooter is gone. Damage varies by a
 * tenth either way, so most losses are checked as ranges around 100 or a multiple of it. Tests of
 * reload and levels skip Fire and talk to the weapon objects directly.
 */
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/battle/units/weapons/shooters/HeroShooter.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Battle.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/physics/Collider.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Hero;
using namespace GVLEngine::Entity::Hero::Weapon;
using GVLEngine::Entity::Enemy::EnemyAIBehaviour;
using GVLEngine::PlayState::Events::ClickManager;
using GVLEngine::PlayState::Events::SpecialTutorialTrigger;

namespace {

// A hero with a special of 100 damage. Nobody acts by itself.
class Weapons : public Battle {
protected:
    static constexpr Vector2 aim{4.25f, 0.25f};  // the middle of a node
    Ref<HeroAIBehaviour> hero;
    // Belongs to the hero of the latest Appear; a second Appear in a test replaces both
    // references.
    Shared<WeaponObject> special;

    // With 1000 points a zombie outlives the hardest blow tested here, about 660, so its whole
    // loss can be read.
    Weapons() { zombieData->initialStamina = zombieData->maxStamina = 1000; }

    // Looks the weapon up at each call, so it follows Arm to the new data. It is the row for level
    // 1.
    WeaponParameter& Row() { return heroData->special1Weapon->parameters[0]; }
    // Makes a new weapon each time, so chances or durations set through Row for an earlier one do
    // not carry over.
    void Arm(const std::string& shooter, ImpactType impact) {
        heroData->special1Weapon = MakeWeaponData("weapons/" + shooter);
        heroData->special1Weapon->impactType = impact;
        Row().damageValue = 100;
        Row().aoe = 154;  // 2 units
    }
    // Afterwards its values stand.
    void Appear() {
        hero = AddPassiveHero({0, 0}, heroData);
        special = hero->GetHeroWeaponHandler()->GetSpecial1WeaponObject();
        // Fire passes only a direction, so shooters that work at a place take it from here. A test
        // that wants another place sets it after Appear.
        special->aimingPoint = aim;
    }
    // With the animator off no attack starts from an animation. The frame lets the hero start up
    // before its weapon objects are asked for.
    Ref<HeroAIBehaviour> AddPassiveHero(Vector2 position, Ref<HeroData> data) {
        const Ref<HeroAIBehaviour> ai = AddHero(position, data);
        ai->bodyAnimator->SetEnabled(false);
        Frames();
        return ai;
    }
    // With the middle of its hit box there.
    Ref<EnemyAIBehaviour> AddTarget(Vector2 position) {
        // The hit box sits half a unit above the zombie's own position: a target at (1, 0) needs
        // the zombie at (1, -0.5).
        const Ref<EnemyAIBehaviour> zombie = AddZombie(position - Vector2{0, 0.5f});
        zombie->bodyAnimator->SetEnabled(false);
        Frames();
        return zombie;
    }
    // A barrel or a destructible object with 1000 hit points.
    template <class T>
    Ref<T> AddThing(Vector2 position, WeaponTargetType type) {
        const Ref<SceneObject> object = SceneObject::Make("thing");
        object->SetTag("BulletCollider");
        object->SetPosition(position);
        object->layer = Layers::Find("Enemies");
        const Ref<T> thing = object->Add<T>();
        thing->hp = thing->maxHp = 1000;
        object->Add<BreakableBar>();
        object->Add<CircleCollider>()->radius = 0.3f;
        const Ref<BulletCollider> hitBox = object->Add<BulletCollider>();
        // This tells a barrel from a destructible object when a shot arrives, and unitRef leads
        // from the hit box back to the object that has the hit points.
        hitBox->entityType = type;
        hitBox->unitRef = object;
        return thing;
    }
    // Until the shooter is gone.
    float Fire() {
        // Ends any reload first, so a test can fire the same weapon twice in a row.
        special->SetReadyToAttack();
        special->TryShotDirection(hero, {1, 0});
        // The limit of 500 frames ends the wait if the shooter never goes.
        int frames = 0;
        while (hero->GetInChildren<HeroShooter>() && frames < 500) Frames(), ++frames;
        // Counts frames and not game time, so the result is real seconds even at time scale zero.
        return static_cast<float>(frames) * Time::fixedStep;
    }
    static float LossOf(Ref<EnemyAIBehaviour> zombie) { return zombie->maxStamina - zombie->stamina; }
};

TEST_F(Weapons, EachAttackReachesAsFarAndHitsAsHardAsItsKindSays) {
    struct Case {
        const char* shooter;
        ImpactType impact;
        Vector2 centre;
        float shares[4];  // of the damage, at 0.3, 0.6, 0.9 and 1.6 of the radius
    };
    // A single blow takes only the nearest zombie, and healing hurts none. Some area attacks hit
    // evenly up to the edge, while others fall by thirds: full damage at 0.3 of the radius, 0.66
    // at 0.6 and 0.33 at 0.9.
    const Case cases[] = {
        {"MeleeShooter", ImpactType::SINGLE_DAMAGE, {0, 0}, {1, 0, 0, 0}},
        {"MeleeShooter", ImpactType::AREA_DAMAGE, {0, 0}, {1, 1, 1, 0}},
        {"MeleeShooter", ImpactType::SINGLE_HEAL, {0, 0}, {0, 0, 0, 0}},
        {"RangeAOEShooter", ImpactType::AREA_DAMAGE, aim, {1, 0.66f, 0.33f, 0}},
        {"RangedProjectileArcingSelfShooter", ImpactType::AREA_DAMAGE, aim, {1, 1, 1, 0}},
        {"RangedProjectileLinearSelfShooter", ImpactType::AREA_DAMAGE, aim, {1, 0.66f, 0.33f, 0}},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(std::string(it.shooter) + " " + std::to_string(static_cast<int>(it.impact)));
        Arm(it.shooter, it.impact);
        Appear();
        std::vector<Ref<EnemyAIBehaviour>> zombies;
        // The radius is 2 units, so the zombies stand 0.6, 1.2, 1.8 and 3.2 units above the
        // centre, the last one outside.
        for (const float share : {0.3f, 0.6f, 0.9f, 1.6f})
            zombies.push_back(AddTarget(it.centre + Vector2{0, 2 * share}));
        Fire();
        EXPECT_FALSE(hero->GetInChildren<HeroShooter>());
        // The first zombie's loss serves as the measure for the others, because the random spread
        // is the same for all in one attack. Where nobody is to be hurt, 100 keeps the range
        // checks below true.
        const float damage = it.shares[0] > 0 ? LossOf(zombies[0]) : 100;
        EXPECT_GE(damage, 90);
        EXPECT_LE(damage, 110);
        // The tolerance leaves room for rounding to a whole point.
        for (int i = 0; i < 4; ++i) EXPECT_NEAR(LossOf(zombies[i]), damage * it.shares[i], 0.51f) << i;
        // The next case uses the same spots, so zombies left over would take its blows.
        for (const auto& zombie : zombies) Destroy(Ref<SceneObject>(zombie->object));
        Destroy(Ref<SceneObject>(hero->object));
        Frames();
    }
}

TEST_F(Weapons, CriticalHitsAndMisses) {
    struct Case {
        ImpactType impact;
        float critChance, missChance;
        float low, high;  // of the loss
    };
    // Chances of 0 and 1 leave nothing to luck but the spread. A critical hit doubles the damage,
    // and in the third row, where both are certain, it wins over the miss.
    const Case cases[] = {
        {ImpactType::SINGLE_DAMAGE, 1, 0, 180, 220},
        {ImpactType::SINGLE_DAMAGE, 0, 1, 90, 110},  // a single blow never misses
        {ImpactType::AREA_DAMAGE, 1, 1, 180, 220},
        {ImpactType::AREA_DAMAGE, 0, 1, 0, 0},
    };
    for (const Case& it : cases) {
        Arm("MeleeShooter", it.impact);
        Row().critChance = it.critChance;
        Row().missChance = it.missChance;
        Appear();
        const auto zombie = AddTarget({1, 0});
        Fire();
        EXPECT_GE(LossOf(zombie), it.low);
        EXPECT_LE(LossOf(zombie), it.high);
        Destroy(Ref<SceneObject>(zombie->object));
        Destroy(Ref<SceneObject>(hero->object));
        Frames();
    }
}

// A brilliance of 50 gives a factor of 1.5. Of the two modifiers, 4 is taken back and 2 remains,
// so 100 * 1.5 * 2 makes 300, or 270 to 330 with the spread.
TEST_F(Weapons, MoraleAndModifiersRaiseAllDamage) {
    data->TeamMoraleData()->parameters[0].brilliance = 50;
    Arm("MeleeShooter", ImpactType::SINGLE_DAMAGE);
    Appear();
    special->SetDamageMod(4);
    special->SetDamageMod(2);
    special->ResetDamageMod(4);
    const auto zombie = AddTarget({1, 0});
    Fire();
    EXPECT_GE(LossOf(zombie), 270);
    EXPECT_LE(LossOf(zombie), 330);
}

TEST_F(Weapons, WhatTheHeroWearsCountsInTheFight) {
    const auto item = New<UpgradeItem>();
    // The name ties the item to its hero. The item is in the data before Appear, as its bonuses
    // are expected from the first moment.
    item->changeables.ownerHeroName = heroData->name;
    item->flatHpMod = 40;
    item->bulletResistMod = 0.5f;
    item->percentageBulletDmgMod = 1;
    item->percentageCritChanceMod = 1;
    item->percentageCritDmgMod = 1;
    item->percentageCooldownMod = 0.25f;
    data->upgradeItemsData->saveable.upgradeItems = {item};
    Arm("MeleeShooter", ImpactType::SINGLE_DAMAGE);
    Row().coolDown = 4;
    Appear();
    // The hero's own 100 and the item's flat 40.
    EXPECT_EQ(hero->staminaMax, 140);
    hero->GetHeroStaminaController()->TakeDamage(10, DamageType::BULLET_DAMAGE);
    // Half of the 10 points is resisted, which takes 5 from the full 140.
    EXPECT_EQ(hero->stamina, 135);
    const auto zombie = AddTarget({1, 0});
    special->TryShotDirection(hero, {});
    // The damage mod doubles the 100. The crit chance mod makes a critical hit certain, and the
    // crit damage mod lifts its factor from 2 to 3. The margin of 60 is the usual tenth.
    EXPECT_NEAR(LossOf(zombie), 100 * 2 * 3, 60);
    // A quarter less than the 4 seconds of reload makes 3: not ready at 2.9, ready at 3.1.
    Play(2.9f);
    EXPECT_FALSE(special->IsReady());
    Play(0.2f);
    EXPECT_TRUE(special->IsReady());
}

TEST_F(Weapons, BarrelsAndDestructibleObjectsAreHitWhereTheyMayBe) {
    Arm("RangedProjectileLinearSelfShooter", ImpactType::AREA_DAMAGE);
    Appear();
    // Above the aim at 0.9 and 0.6 of the radius, where this shooter deals 0.33 and 0.66 of its
    // damage. That leaves about 967 and 934 of 1000 points.
    const auto thing = AddThing<DestructibleBehaviour>(aim + Vector2{0, 1.8f}, WeaponTargetType::DESTROYABLE_OBJECT);
    const auto barrel = AddThing<ExplosiveBarrelBehaviour>(aim + Vector2{0, 1.2f}, WeaponTargetType::EXPLOSIVE_BARREL);
    Fire();
    EXPECT_NEAR(barrel->hp, 934, 7);  // the value for its own distance, whatever stands before it
    // The object is in reach, but the hero may not damage such objects until the flag below is
    // set. The barrel needs no flag.
    EXPECT_EQ(thing->hp, 1000);

    hero->isInDestroyingForAllArea = true;
    Fire();
    EXPECT_NEAR(thing->hp, 967, 4);

    Arm("MeleeShooter", ImpactType::SINGLE_DAMAGE);
    heroData->special1Weapon->parameters[0].critChance = 1;
    Appear();
    hero->isInDestroyingForAllArea = true;
    // The object is far outside melee reach and the zombie is close, yet the blow must go to the
    // object chosen here.
    hero->targetedDestructibleObjectGO = thing->object;
    thing->hp = 1000;
    const auto zombie = AddTarget({1, 0});
    Fire();
    // The critical chance is 1, so a critical hit would have left about 800.
    EXPECT_NEAR(thing->hp, 900, 10);  // never critical
    EXPECT_EQ(LossOf(zombie), 0);
}

TEST_F(Weapons, ALeapTakesGameTimeAndADashRealTime) {
    Arm("RangedProjectileArcingSelfShooter", ImpactType::SINGLE_DAMAGE);
    Appear();
    EXPECT_NEAR(Fire(), 0.5f, 0.041f);  // a reach of 5 units
    EXPECT_EQ(Vector2(hero->object->Position()), aim);
    // The leap enlarges nothing for good: the scale must be back at 1 after landing.
    EXPECT_EQ(hero->object->LocalScale(), Vector3(1, 1, 1));

    Arm("RangedProjectileLinearSelfShooter", ImpactType::SINGLE_DAMAGE);
    Appear();
    // Game time stands, so only a dash running on real time can end at all. It takes its full
    // second.
    Time::SetScale(0);
    EXPECT_NEAR(Fire(), 1, 0.041f);
    EXPECT_EQ(Vector2(hero->object->Position()), aim);
}

TEST_F(Weapons, NobodyLandsBehindAWallThatHeCannotWalkRound) {
    // The wall covers x from 3 to 5 and is too tall to walk round. The aim at 4.9 lies inside it,
    // much closer to the far side, but the hero has to land on the near side, on the last node
    // before x 3.
    AddObstacle({4, 0}, {2, 100});
    Arm("RangedProjectileLinearSelfShooter", ImpactType::SINGLE_DAMAGE);
    Appear();
    special->aimingPoint = {4.9f, 0.25f};
    Fire();
    EXPECT_EQ(Vector2(hero->object->Position()), Vector2(2.75f, 0.25f));
}

TEST_F(Weapons, ADashGoesThroughTheAnimationAndEndsInIdle) {
    Arm("RangedProjectileLinearSelfShooter", ImpactType::AREA_DAMAGE);
    Appear();
    const auto zombie = AddTarget(aim);
    // Here the animation itself must set off the attack, so the animator that Appear switched off
    // is needed again.
    hero->bodyAnimator->SetEnabled(true);
    special->SwitchIdleAndPlayAttackAnimation(hero, {1, 0});
    Play(1.2f);
    EXPECT_TRUE(hero->bodyAnimator->IsInState("AttackSpecial1"));
    // After 1.2 seconds the attack animation still runs and nothing is hurt. Within the next 0.2
    // the hero lands, the damage falls and the animation state is left.
    EXPECT_EQ(LossOf(zombie), 0);
    Play(0.2f);
    EXPECT_EQ(Vector2(hero->object->Position()), aim);
    EXPECT_GE(LossOf(zombie), 90);
    EXPECT_FALSE(hero->bodyAnimator->IsInState("AttackSpecial1"));
}

TEST_F(Weapons, HelpReachesTheSquadAroundTheRightPlace) {
    const Ref<HeroData> mechanicData = MakeHeroData("Rira");
    mechanicData->heroType = HeroType::MECHANIC;
    // One unit from the aim and so within the radius of 2: if this hero gets nothing, it is for
    // being a mechanic and not for the distance.
    const auto mechanic = AddPassiveHero(aim + Vector2{0, 1}, mechanicData);
    const auto friendly = AddPassiveHero(aim, MakeHeroData("Alice"));
    const auto base = friendly->GetHeroWeaponHandler()->GetBaseWeaponObject();

    Arm("RangeAOEShooter", ImpactType::AREA_DAMAGE_MULTIPLIER);
    Row().temporaryDamageUpDuration = 1;
    Row().temporaryDamageUpMultiplier = 0.5f;
    Appear();
    Fire();
    // The multiplier is added to 1, giving 1.5, and is taken back once its second is over.
    EXPECT_FLOAT_EQ(base->damageMod, 1.5f);
    EXPECT_EQ(mechanic->GetHeroWeaponHandler()->GetBaseWeaponObject()->damageMod, 1);
    EXPECT_EQ(hero->GetHeroWeaponHandler()->GetBaseWeaponObject()->damageMod, 1);  // too far
    Play(1.1f);
    EXPECT_FLOAT_EQ(base->damageMod, 1);

    // A melee shooter works around the hero and not around the aim. So now the hero at the origin
    // is helped, and the friendly one, more than 4 units away, is not.
    Arm("MeleeShooter", ImpactType::AREA_MECHANIC_MULTIPLIER);
    Row().temporaryMechanicSupportDuration = 1;
    Row().temporaryMechanicSupportMultiplier = 0.5f;
    Appear();
    Fire();
    EXPECT_FLOAT_EQ(hero->mechanicSupportAddon, 0.5f);
    EXPECT_EQ(friendly->mechanicSupportAddon, 0);

    Arm("MeleeShooter", ImpactType::AREA_HEAL);
    Row().healValue = 30;
    Appear();
    // Both start low enough for healing to show. Healing has no random spread: 50 and 30 make
    // exactly 80.
    hero->stamina = friendly->stamina = 50;
    Fire();
    EXPECT_EQ(hero->stamina, 80);
    EXPECT_EQ(friendly->stamina, 50);
}

TEST_F(Weapons, StunnedZombiesAreUnhurt) {
    Arm("MeleeShooter", ImpactType::AREA_STUN);
    Row().stunValue = 3;
    Appear();
    // One zombie inside the radius of 2 units and one outside.
    const auto near = AddTarget({1, 0}), far = AddTarget({5, 0});
    Fire();
    EXPECT_EQ(near->GetStunDuration(), 3);
    EXPECT_EQ(far->GetStunDuration(), 0);
    // The row still holds 100 damage, which a stun must not deal.
    EXPECT_EQ(LossOf(near), 0);
}

// ---- reload

TEST_F(Weapons, AWeaponStartsLoadedAndReloadsInGameTime) {
    Arm("MeleeShooter", ImpactType::SINGLE_DAMAGE);
    Row().coolDown = 4;
    Appear();
    EXPECT_TRUE(special->IsReady());
    special->TryShotDirection(hero, {});
    // The fill runs backwards: 1 right after the shot, 0 when loaded.
    EXPECT_EQ(special->GetCooldownFillAmount(), 1);
    Play(1);
    EXPECT_NEAR(special->GetCooldownFillAmount(), 0.75f, 0.001f);
    // With the mod at 0.5 each second counts as two. The next one takes 2 of the 4 seconds off,
    // from 0.75 to 0.25.
    special->SetCoolDownMod(0.5f);
    Play(1);
    EXPECT_NEAR(special->GetCooldownFillAmount(), 0.25f, 0.001f);
    Time::SetScale(0);
    // One more second of game time would have finished the reload, so not being ready proves that
    // it stands.
    Play(1);
    EXPECT_FALSE(special->IsReady());
    special->SetReadyToAttack();
    EXPECT_TRUE(special->IsReady());

    struct Case {
        float left;
        int shown;
    };
    // The seconds left are rounded to a whole number, and halves go to the even one: 2.5 shows 2,
    // but 3.5 shows 4.
    for (const Case it : {Case{2.5f, 2}, {3.5f, 4}, {0.4f, 0}}) {
        // The weapon counts the time passed, so the time left is taken from the full 4 seconds.
        special->coolDownElapsed = 4 - it.left;
        EXPECT_EQ(special->GetCooldownStatus(), it.shown);
    }
}

TEST_F(Weapons, WhileASpecialIsTaughtItStaysReadyAndRangedHeroesHoldTheirFire) {
    Arm("MeleeShooter", ImpactType::SINGLE_DAMAGE);
    heroData->baseWeapon = heroData->special1Weapon;
    Appear();
    const auto zombie = AddTarget({1, 0});
    // A lesson entered in the shared ClickManager is what marks the special as being taught.
    ClickManager::SharedInstance->heroSpecialTutorialTrigger =
        SceneObject::Make("lesson")->Add<SpecialTutorialTrigger>();
    // The zombie is in reach, as the special's hit below shows, so the lesson alone holds this
    // shot back.
    hero->GetHeroWeaponHandler()->GetBaseWeaponObject()->TryShotTarget(hero, {1, 0}, zombie->object);
    EXPECT_EQ(LossOf(zombie), 0);
    special->TryShotDirection(hero, {1, 0});
    EXPECT_GT(LossOf(zombie), 0);
    // It has just fired and would normally be reloading.
    EXPECT_TRUE(special->IsReady());
}

// ---- the three weapons

TEST_F(Weapons, LevelsComeFromTheRoster) {
    AddHero({3, 3});  // joins the roster
    // A reference, so the levels written here reach the roster itself before Appear reads them.
    // The first special is left alone and stays at level 1.
    SurvivorSaveableMetaData& saved = data->SurvivorsData()->heroes[0]->saveables;
    saved.baseWeaponLvl = 3;
    saved.special2WeaponLvl = 2;
    Appear();
    const auto handler = hero->GetHeroWeaponHandler();
    EXPECT_EQ(handler->GetBaseWeaponObject()->weaponLvl, 3);
    EXPECT_EQ(handler->GetSpecial1WeaponObject()->weaponLvl, 1);
    EXPECT_EQ(handler->GetSpecial2WeaponObject()->weaponLvl, 2);

    // A hero who is not in the roster gets level 1, whatever the level was before.
    data->SurvivorsData()->heroes.clear();
    EXPECT_EQ(handler->GetWeaponObject(WeaponDefinition::BASE, hero->GetInstantiatedHeroData()->baseWeapon)->weaponLvl,
              1);
}

TEST_F(Weapons, OneSpecialIsAimedAtATime) {
    Appear();
    const auto handler = hero->GetHeroWeaponHandler();
    // Aiming a special selects the hero and slows the game to 0.4.
    handler->SwitchToSpecial1();
    EXPECT_TRUE(hero->IsSelected());
    EXPECT_FLOAT_EQ(Time::Scale(), 0.4f);
    // The second special is refused while the first is being aimed. Only going back to the base
    // weapon ends the aiming and restores the time scale.
    handler->SwitchToSpecial2();
    EXPECT_EQ(handler->selectedWeapon, handler->GetSpecial1WeaponObject());
    handler->SwitchToBaseParameterMethod();
    EXPECT_EQ(handler->selectedWeapon, handler->GetBaseWeaponObject());
    EXPECT_EQ(Time::Scale(), 1);
}

}  // namespace
