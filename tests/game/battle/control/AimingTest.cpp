/*
 * Checks how a drag becomes an aim and an aim becomes a hit. The fixture puts a still hero at the
 * origin, and Aim readies the special weapon and its targeting tool; Drag and Release then move
 * the pointer as a player would. The tests read the result from the tool's end point, its
 * crosshairs, the weapon's aiming point and the tint of the targets. Changes to the weapon data
 * must come before Aim, which builds the hero from them. Two ways of aiming are covered: the
 * joystick, where the pull is scaled, and the tactical pause, where the drag points directly.
 */
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/player/PlayerData.h"
#include "tests/kit/Battle.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/input/Pointer.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/SpriteRenderer.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Enemy;
using namespace GVLEngine::Entity::Hero;
using namespace GVLEngine::Entity::Hero::Weapon;
using GVLEngine::Entity::Hero::UI::SpecialSkillsUIControl;
using GVLEngine::PlayState::Events::ClickManager;
using GVLEngine::PlayState::Events::ControlMode;
using GVLEngine::PlayState::Management::EnemyController;
using GVLEngine::PlayState::Management::GUI::GUIManager;

namespace {

class Aiming : public Battle {
protected:
    // Where the joystick lies in the world. Drags are given relative to it, and a pull of 1 moves
    // the aim by 3.
    static constexpr Vector2 joystick{-3, -2};
    Ref<WeaponData> weaponData = heroData->special1Weapon;  // to be changed before `Aim`; reaches 5
    // A reference into the weapon's data, so writing to it changes the weapon itself.
    WeaponParameter& row = weaponData->parameters[0];
    Ref<HeroAIBehaviour> hero;
    Ref<HeroWeaponHandler> weapons;
    Ref<TargetingToolBehaviour> tool;

    Aiming() {
        // Without any range the hero neither chases nor shoots by himself, so damage comes from
        // the aimed weapon. The zombies are held still for the same reason.
        heroData->characterParameters[0].chaseRange = heroData->baseWeapon->parameters[0].range = 0;
        zombieData->speed = 0;
        zombieData->chaseRange = 0;
        const Ref<SpecialSkillsUIControl> control = SpecialSkillsUIControl::SharedInstance;
        control->joystickGO = SceneObject::Make("Joystick");
        control->joystickGO->SetPosition(joystick);
        control->joystickPanGO = SceneObject::Make("Knob");
    }
    void Aim(const std::string& toolName) {
        weaponData->targetingTool = Content::Template(toolName);
        hero = AddHero({0, 0});
        Frames();
        weapons = hero->GetHeroWeaponHandler();
        // The switch must come before the tool is made, because the tool belongs to the weapon in
        // hand.
        weapons->SwitchToSpecial1();
        tool = weapons->CreateTargetingTool()->Get<TargetingToolBehaviour>();
        // Drag turns world points into screen points, and a camera still in motion would shift
        // them.
        Play(0.5f);  // the camera zooms out
    }
    void Drag(Vector2 point) {
        const Vector2 onScreen = Camera::Main()->WorldToScreen(point);
        // The first call of a drag presses and the later ones move, so a test can call Drag
        // repeatedly until Release.
        if (Pointer::IsHeld()) Pointer::Move(onScreen);
        else Pointer::Press(onScreen);
        Frames();
    }
    void Release() {
        Pointer::Release(Pointer::ScreenPosition());
        Frames();
    }
    static bool IsTinted(Ref<SpriteFlash> flash) { return flash->Get<SpriteRenderer>()->flashAmount > 0; }
    // Gives the horizontal places alone, which is enough for lines that run along the x axis.
    std::vector<float> Crosshairs() const {
        std::vector<float> places;
        for (const Ref<SceneObject>& dot : tool->dots) places.push_back(dot->Position().x);
        return places;
    }
    static void ExpectNear(Vector2 point, Vector2 expected) {
        EXPECT_NEAR(point.x, expected.x, 0.02f);
        EXPECT_NEAR(point.y, expected.y, 0.02f);
    }
};

TEST_F(Aiming, ThePullOfTheJoystickAimsAThrowAndItsReleaseThrows) {
    weaponData->projectileType = ProjectileType::ARCING;
    weaponData->impactType = ImpactType::AREA_DAMAGE;
    weaponData->shooterPrefab = Content::Template("weapons/RangeProjectileArcingShooter");
    weaponData->bulletPrefab = Content::Template("weapons/Bomb");
    row.aoe = 154;
    const auto zombie = AddZombie({3, 1});
    Aim("weapons/AimThrow");
    EXPECT_FLOAT_EQ(Time::Scale(), 0.4f);
    EXPECT_NEAR(tool->targetAreaReference->Scale().x, 4, 0.02f);

    Drag(joystick + Vector2(1, 0));
    ExpectNear(tool->end, {3, 0});
    // A pull of 6 would reach 18, but the aim ends at the weapon's 5. The knob has a limit of its
    // own and stops 4.557 from the middle.
    Drag(joystick + Vector2(6, 0));
    ExpectNear(tool->end, {5, 0});
    ExpectNear(SpecialSkillsUIControl::SharedInstance->joystickPanGO->Position(), joystick + Vector2(4.557f, 0));
    // The tool, its marked area and the weapon must agree on one point, or the throw would land
    // beside the marker.
    Drag(joystick + Vector2(1, 0.2f));
    ExpectNear(tool->end, {3, 0.6f});
    ExpectNear(tool->targetAreaReference->Position(), {3, 0.6f});
    ExpectNear(weapons->GetSpecial1WeaponObject()->aimingPoint, {3, 0.6f});

    // The release throws and also undoes the aiming: the tool goes, time runs at full speed, and
    // the base weapon and squad control return.
    Release();
    EXPECT_FALSE(tool);
    EXPECT_FLOAT_EQ(Time::Scale(), 1);
    EXPECT_EQ(weapons->selectedWeapon, weapons->GetBaseWeaponObject());
    EXPECT_EQ(ClickManager::SharedInstance->controlMode, ControlMode::MOVE_YOUR_SQUAD);
    // The throw needs time to land. The zombie at (3, 1) stands 0.4 from the aimed point.
    Play(1);
    EXPECT_LT(zombie->stamina, 100);
}

TEST_F(Aiming, ASlingshotIsPulledAwayFromTheTarget) {
    data->PlayerData()->saveables.skillAimControl = SKILL_AIM_CONTROL::SLINGSHOT;
    weaponData->projectileType = ProjectileType::ARCING;
    Aim("weapons/AimThrow");
    // The same point as in the throw above, with the pull turned round: (-1, -0.2) times -3 is (3,
    // 0.6). The knob still goes with the finger.
    Drag(joystick + Vector2(-1, -0.2f));
    ExpectNear(tool->end, {3, 0.6f});
    ExpectNear(SpecialSkillsUIControl::SharedInstance->joystickPanGO->Position(), joystick + Vector2(-1, -0.2f));

    tool->SetTacticalModeOn(nullptr);  // there the drag ends on the target
    Drag({2, 1});
    ExpectNear(tool->end, {2, 1});
}

TEST_F(Aiming, ASilhouetteEndsAtAWallAndFollowsAPathToWalkedGround) {
    // The wall covers x from 2.5 to 3.5. The pull of 1.5 aims at 4.5, so the silhouette stops at
    // the near face, 2.5.
    AddObstacle({3, 0}, {1, 2});
    Aim("weapons/AimDash");
    const Shared<WeaponObject> weapon = weapons->GetSpecial1WeaponObject();
    Drag(joystick + Vector2(1.5f, 0));
    ExpectNear(weapon->aimingPoint, {2.5f, 0});
    Drag(joystick + Vector2(0, 1));
    ExpectNear(weapon->aimingPoint, {0, 3});

    // Marks the ground from x 4 to 6 as walked. The same pull now gets to 4.5, as a path leads
    // there around the wall.
    PathGraph::SharedInstance->SetTag(Rect{4, -1, 2, 2}, 2);
    Drag(joystick + Vector2(1.5f, 0));
    Frames(2);
    ExpectNear(weapon->aimingPoint, {4.5f, 0});  // behind the wall
}

TEST_F(Aiming, ALineMarksAllThatItCrosses) {
    row.range = 768;
    AddZombie({3, 0});
    AddZombie({8, 0});
    AddZombie({-3, 0});
    Aim("weapons/AimLine");
    // The slightest pull shows the whole line, up to 10 at a range of 768. Here the pull gives the
    // direction and not the distance.
    Drag(joystick + Vector2(0.1f, 0));
    // The marks sit 0.22 before the zombies at 3 and 8. The one at -3 stands behind the hero and
    // gets none.
    EXPECT_THAT(Crosshairs(), testing::ElementsAre(testing::FloatNear(2.78f, 0.05f), testing::FloatNear(7.78f, 0.05f)));
    ExpectNear(tool->end, {10, 0});
    Release();
    EXPECT_FALSE(SceneObject::FindByTag("Crosshair"));
}

TEST_F(Aiming, AStraightShotHitsWhatItsCrosshairsMark) {
    // Plenty of stamina, so a zombie outlives the shot and any loss can be seen.
    zombieData->initialStamina = 10000;
    for (const bool isPlanned : {false, true}) {
        SCOPED_TRACE(isPlanned ? "planned" : "by the joystick");
        GUIManager::SharedInstance->tacticalModeOn = isPlanned;
        hero = AddHero({0, 0}, Content::Find<HeroData>("heroes/Harper"), "units/heroes/Harper");
        // Keeps the animation from moving the body between the shots.
        hero->bodyAnimator->SetEnabled(false);
        weapons = hero->GetHeroWeaponHandler();
        const Shared<WeaponObject> weapon = hero->weaponLinkedToDraggableAim = weapons->GetSpecial1WeaponObject();
        weapons->SwitchToSpecial1();
        tool = weapons->CreateTargetingTool()->Get<TargetingToolBehaviour>();
        if (isPlanned) tool->SetTacticalModeOn(nullptr);
        int marked = 0;
        // Twelve heights from -1.3 to 0.9, with one zombie at a time, so a hit cannot be mistaken
        // for that of another.
        for (float y = -1.3f; y < 1; y += 0.2f) {
            const auto zombie = AddZombie({4, y});
            Frames();
            // Calls the tool directly and not through the pointer. The planned aim takes a point
            // in the world, the joystick a point beside its middle, and both mean straight to the
            // right.
            tool->DoTargeting({}, (isPlanned ? Vector2() : joystick) + Vector2(1, 0));
            // Needed before each shot, so that the wait after the previous one does not hold it
            // back.
            weapon->SetReadyToAttack();
            weapon->TryShotDirection(hero, tool->dir);
            // Holds both ways: a marked zombie must be hurt, and an unmarked one must not be.
            EXPECT_EQ(zombie->stamina < 10000, !Crosshairs().empty()) << y;
            marked += static_cast<int>(Crosshairs().size());
            Destroy(zombie->object);
        }
        // Without this count the comparison above would also pass if nothing were marked or hit.
        EXPECT_EQ(marked, 5);
        Destroy(hero->object);
    }
}

TEST_F(Aiming, CrosshairsGoWithTheirHero) {
    AddZombie({3, -0.4f});
    Aim("weapons/AimLine");
    Drag(joystick + Vector2(1, 0));
    // Makes sure that there is a crosshair to lose. The pointer stays held, so its end comes from
    // the hero's and not from a release.
    ASSERT_TRUE(SceneObject::FindByTag("Crosshair"));
    Destroy(hero->object);
    Frames(5);
    EXPECT_FALSE(SceneObject::FindByTag("Crosshair"));
}

TEST_F(Aiming, InThePauseTheToolIsThatOfTheWeaponInHandNotOfThePlannedOne) {
    heroData->special2Weapon->targetingTool = Content::Template("weapons/AimThrow");
    Aim("weapons/AimLine");
    weapons->SwitchToBaseParameterMethod();
    GUIManager::SharedInstance->tacticalModeOn = true;
    // The plan holds the first special weapon while the second is taken in hand below. Both ways
    // of making a tool must follow the hand.
    hero->weaponLinkedToDraggableAim = weapons->GetSpecial1WeaponObject();
    hero->displayDraggableAttackAimIconGO->SetActive(true);
    weapons->SwitchToSpecial2();
    for (const auto& made :
         {weapons->CreateTargetingTool(), weapons->CreateTargetingTool(hero->tacticalDisplayUI, hero->object)})
        EXPECT_EQ(made->Get<TargetingToolBehaviour>()->weaponData, hero->heroData->special2Weapon);
}

TEST_F(Aiming, ASectorTintsWhatItHoldsUntilTheAimEnds) {
    weaponData->rangeType = RangeType::SECTOR;
    // Half of the 60 degrees lies on either side of the aim. The zombie at (3, 1) and the barrel
    // at (3, -1) are 18 degrees off and 3.2 away, within the reach of 5.
    row.sectorDegree = 60;
    const auto inside = AddZombie({3, 1}), outside = AddZombie({-3, 0});
    for (const auto& zombie : {inside, outside}) EnemyController::SharedInstance->AddEnemyToScene(zombie->object);
    // A barrel put together by hand: the tag, layer and collider let it be found, the hit box
    // names its kind and leads back to the object, and the flash carries the tint.
    const Ref<SceneObject> object = SceneObject::Make("barrel");
    object->SetPosition({3, -1});
    object->SetTag("BulletCollider");
    object->layer = Layers::Find("Enemies");
    object->Add<CircleCollider>();
    object->Add<SpriteRenderer>();
    const Ref<SpriteFlash> barrel = object->Add<SpriteFlash>();
    object->Add<ExplosiveBarrelBehaviour>();
    const Ref<BulletCollider> hitBox = object->Add<BulletCollider>();
    hitBox->entityType = WeaponTargetType::EXPLOSIVE_BARREL;
    hitBox->unitRef = object;
    DeployablesController::SharedInstance->deployableBarrelList.Add(object);
    const auto tints = [&] {
        // In the order zombie inside, barrel, zombie outside, as in the expected arrays.
        return std::array{IsTinted(inside->GetBodyFlash()), IsTinted(barrel), IsTinted(outside->GetBodyFlash())};
    };

    Aim("weapons/AimSector60");
    Drag(joystick + Vector2(2, 0));
    EXPECT_EQ(tints(), (std::array{true, true, false}));
    // Turning round must also take the tint off the targets that are left behind.
    Drag(joystick + Vector2(-2, 0));
    EXPECT_EQ(tints(), (std::array{false, false, true}));
    Release();
    EXPECT_EQ(tints(), (std::array{false, false, false}));
    EXPECT_FALSE(tool);

    // In the tactical pause the drag itself points, and its end only ends the aiming.
    GUIManager::SharedInstance->tacticalModeOn = true;
    hero->weaponLinkedToDraggableAim = weapons->GetSpecial1WeaponObject();
    weapons->SwitchToSpecial1();
    tool = weapons->CreateTargetingTool()->Get<TargetingToolBehaviour>();
    tool->SetTacticalModeOn(nullptr);
    Frames();
    Drag({1, 0});
    EXPECT_EQ(tints(), (std::array{true, true, false}));
    // The drag to (1, 0) gives the direction, and the sector still extends to its full 5.
    ExpectNear(tool->end, {5, 0});
    Release();
    EXPECT_EQ(tints(), (std::array{false, false, false}));
    // Unlike the aim by joystick, the tool remains after the release, while the tints go in both
    // cases.
    EXPECT_TRUE(tool);
}

}  // namespace
