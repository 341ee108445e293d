/*
 * Checks the fog over the battlefield: which ground is clear, discovered or dark, and which
 * objects the camera may draw. Tests place heroes, lookouts or known ground, add the fog, let it
 * work with Pass and then read a cell with GroundAt or an object with Shows. Without a full pass
 * after a change, they would read the state before it. The last test does the same in a whole
 * mission, where seeing a zombie puts it on the encyclopedia's list.
 */
#include "engine/content/Content.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/core/Layers.h"
#include "engine/paths/PathGraph.h"
#include "engine/render/Camera.h"
#include "engine/render/PaintedTexture.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/common/UsageTimerUIController.h"
#include "game/battle/objects/vision/CalculateVision.h"
#include "game/battle/objects/vision/CalculateVisionStandardRender.h"
#include "game/battle/objects/vision/StaticVision.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/data/gear/BusData.h"
#include "tests/kit/Battle.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::Team::TeamController;

namespace {

class Vision : public Battle {
protected:
    // About 7.6 units.
    static constexpr float heroSight = (384 + 200) / 76.8f;
    // Null until AddFog is called, which has to come before GroundAt.
    Ref<CalculateVision> fog;

    // Nobody shoots or chases, so the distances that a test sets up stay as they are.
    Vision() {
        heroData->baseWeapon->parameters[0].range = 0;
        zombieData->chaseRange = 0;
    }
    void AddFog() { fog = MakeCopy(Content::Template("battle/Fog"))->Get<CalculateVision>(); }
    // The fog spreads its work over several frames, so a change made in the middle of a pass is
    // fully seen only by the next one.
    void Pass() { Frames(14); }  // the running one, and a whole one
    static Ref<SceneObject> Add(const std::string& name, Vector2 place) {
        return MakeCopy(Content::Template(name), place);
    }

    // Turns the place into a fraction of the plane and that into a cell: on a plane from -6 to 6
    // with 12 columns, x = 0 is column 6. The place must lie on the plane, and any colour but the
    // two known ones is called dark.
    std::string GroundAt(Vector2 place) const {
        const Rect plane = fog->visionPlane->Bounds();
        const auto column = static_cast<int>((place.x - plane.x) / plane.width * static_cast<float>(fog->gridWidth));
        const auto row = static_cast<int>((place.y - plane.y) / plane.height * static_cast<float>(fog->gridHeight));
        const Colour colour = fog->colors.at(fog->visionGrid.Index(column, row));
        return colour == fog->visionColor ? "clear" : colour == fog->discoveredColor ? "discovered" : "dark";
    }
    // Whether the camera would draw anything of it.
    static bool Shows(Ref<SceneObject> object) {
        // Hidden objects stay active and are moved to a layer that the camera leaves out, so the
        // layers are compared. One part with a width on a visible layer is enough to count as
        // shown.
        for (const Ref<Drawable> part : object->GetAllInChildren<Drawable>(true)) {
            const std::string& layer = Layers::Names()[part->object->layer];
            if (part->Bounds().width > 0 && !std::ranges::count(Camera::Main()->hiddenLayers, layer)) return true;
        }
        return false;
    }
};

TEST_F(Vision, AHeroWalksPastAZombieAndLeavesTheGroundDiscovered) {
    const auto hero = AddHero({-15, 0});
    const Ref<SceneObject> zombie = AddZombie({0, 6})->object;
    AddFog();
    Pass();
    EXPECT_FALSE(Shows(zombie));
    EXPECT_EQ(GroundAt({0, 6}), "dark");

    hero->MoveToPosition({15, 0});
    // Halfway, the hero is at x = 0 and the zombie 6 units away, within the sight of 7.6. The
    // ground at (0, 10) is out of reach on the whole walk and so stays dark.
    Play(7.5f);
    EXPECT_TRUE(Shows(zombie));
    EXPECT_EQ(GroundAt({0, 6}), "clear");

    Play(7.5f);
    EXPECT_FALSE(Shows(zombie));
    EXPECT_EQ(GroundAt({0, 6}), "discovered");
    EXPECT_EQ(GroundAt({0, 10}), "dark");
}

TEST_F(Vision, EveryKindOfZombieIsHiddenWholeAlsoInAPause) {
    AddFog();
    Time::SetScale(0);
    for (const char* kind : {"ElectricGuy", "Gasbag", "Hardhat", "Nurse", "Ovum", "Sleeper", "Slowie", "Sprinter"}) {
        const auto zombie = AddZombie({0, 0}, std::string("zombies/") + kind);
        Frames();
        zombie->TryGiveShield(10);
        zombie->burnSprite->SetActive(true);
        zombie->freezeSprite->SetActive(true);
        zombie->InitPostAttack(Data::DamageType::FIRE_DAMAGE, 1, 1, 5, nullptr, nullptr, "fire");
        Pass();
        // Started after the pass on a zombie already hidden: the new effect must be hidden from
        // the start, with no further pass to do it.
        zombie->InitPostAttack(Data::DamageType::POISON_DAMAGE, 1, 1, 5, nullptr, nullptr, "poison");
        EXPECT_FALSE(Shows(zombie->object)) << kind;
    }
}

TEST_F(Vision, EachKindShowsUpToItsOwnDistance) {
    AddHero({-10, 0});
    Add("vision/Lookout", {12, 0});
    const Ref<SceneObject> waiting = Add("units/Hero", {});
    waiting->Get<Entity::Hero::HeroAIBehaviour>()->InitHeroParameters(heroData);
    // A hero who waits to join is entered by hand, since it does not belong to the squad.
    TeamController::SharedInstance->joinWaitingMemberGOList.Add(waiting);
    const struct {
        Ref<SceneObject> object;
        float beyondSight;
        bool byLookout;
    } kinds[] = {{AddZombie({})->object, 1.5f, true},       {waiting, 1.5f, true},
                 {Add("objects/Crate", {}), 2, false},      {Add("objects/ShieldCrate", {}), 2, false},
                 {Add("objects/Repairable", {}), 2, true},  {Add("objects/RepairPart", {}), 2, true}};
    AddFog();
    for (const auto& kind : kinds) {
        SCOPED_TRACE(kind.object->Name());
        // For things with a ring, the ring is what must appear and vanish.
        const auto ring = kind.object->GetInChildren<UsageTimerUIController>();
        const auto showsAt = [&](Vector2 place) {
            kind.object->SetPosition(place);
            Pass();
            return Shows(ring ? ring->object : kind.object);
        };
        // With 1.5 beyond sight the limit is about 9.10 units from the hero, and 0.01 to either
        // side must decide.
        EXPECT_TRUE(showsAt({-10, heroSight + kind.beyondSight - 0.01f}));
        EXPECT_FALSE(showsAt({-10, heroSight + kind.beyondSight + 0.01f}));
        // A lookout sees 6 units and shows things up to 1.5 further, whatever their distance for
        // heroes is; the crates it does not show at all.
        EXPECT_EQ(showsAt({12, 6 + 1.49f}), kind.byLookout);
        EXPECT_FALSE(showsAt({12, 6 + 1.5f}));
    }
}

TEST_F(Vision, TheRegistriesShowOnTheBusPanelWhetherSomebodyWorks) {
    const Ref<SceneObject> machine = Add("objects/Repairable", {0, 0});
    Add("objects/Blockade", {10, 0});
    Frames(3);
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    // Switches on each sign with all its parents up to the root, because a sign under an inactive
    // parent would not run.
    for (const Ref<AnimationMachine> sign : {panel->repairAnimator, panel->destroyAnimator})
        for (Ref<SceneObject> part = sign->object; part; part = part->Parent()) part->SetActive(true);
    AddHero({0, -0.8f});
    Play(0.5f);
    EXPECT_EQ(panel->repairAnimator->StateName(), "OnRepair");
    EXPECT_EQ(panel->destroyAnimator->StateName(), "OnWaitingDestroy");
    Destroy(machine);
    Frames(2);
    EXPECT_EQ(panel->repairAnimator->StateName(), "OnWaitingRepair");
}

TEST_F(Vision, KnownGroundStartsDiscoveredAndRevealsNothingWhileALookoutKeepsItsGroundClear) {
    Add("vision/KnownGround", {-10, 0});
    const Ref<SceneObject> zombie = AddZombie({-10, 0})->object;
    AddFog();
    Pass();
    EXPECT_EQ(GroundAt({-10, 0}), "discovered");
    // Discovered ground shows its shape but not who stands on it.
    EXPECT_FALSE(Shows(zombie));

    const Ref<SceneObject> lookout = Add("vision/Lookout", {10, 0});
    Pass();
    EXPECT_EQ(GroundAt({15, 0}), "clear");
    Destroy(lookout);
    Pass();
    // It falls back to discovered, not to dark.
    EXPECT_EQ(GroundAt({15, 0}), "discovered");
}

TEST_F(Vision, TheBusTakesItsSightAlong) {
    data->busData->parameters = {{.durability = 100}};
    const Ref<SceneObject> bus = Add("base/Bus", {-15, 0});
    AddFog();
    Pass();
    EXPECT_EQ(GroundAt({-15, 0}), "clear");
    bus->Get<Entity::BaseCamp::BaseCampBehaviour>()->GoAway();
    Play(2.2f);
    EXPECT_EQ(GroundAt({-15, 0}), "discovered");
    // The Body is what drives, so its position is asked for.
    EXPECT_EQ(GroundAt(bus->FindChild("Body")->Position()), "clear");
}

TEST_F(Vision, OnALongGroundAwayFromTheOriginSightIsRoundUpToItsCorners) {
    AddFog();
    fog->ground = SceneObject::Make("Ground")->Add<PathGraph>();
    // Disabled, the graph serves just as a holder of the area. That spans x from 30 to 150 and y
    // from 10 to 26, so the corner below is its upper right one.
    fog->ground->SetEnabled(false);
    fog->ground->area = {30, 10, 120, 16};
    const Vector2 corner{150, 26};
    Add("vision/Lookout", corner);
    Pass();
    for (const Vector2 way : {Vector2(1, 0), Vector2(-1, 0), Vector2(0, 1), Vector2(0, -1)}) {
        // A fifth less and a fifth more than the lookout's 6 units, in all four directions: cells
        // stretched by the long area would turn the disc into an oval and fail on one axis.
        EXPECT_EQ(GroundAt(corner + way * 4.8f), "clear");
        EXPECT_EQ(GroundAt(corner + way * 7.2f), "dark");
    }
}

TEST_F(Vision, ADiscIsMadeOfRowsAndOneThatLeavesTheGridIsLeftOut) {
    AddFog();
    // In this mode the fog paints on request, so the grid holds just the two discs drawn here. The
    // size is set before Init, which must take it up.
    fog->isLocationMapMode = true;
    fog->gridWidth = 12;
    fog->gridHeight = 7;
    fog->Init();
    fog->DrawCircle(2, 3, 3);
    fog->DrawCircle(8, 3, 2);
    std::string rows;
    for (int j = 6; j >= 0; --j, rows += '|')
        for (int i = 0; i < 12; ++i) rows += fog->visionGrid.IsVisible(i, j) ? '#' : '.';
    // The first disc's three middle rows would begin at column -1 and are missing whole, not cut
    // off; its outer rows fit and are drawn.
    EXPECT_EQ(rows, ".##.........|"
                    "####........|"
                    ".......##...|"
                    "......####..|"
                    ".......##...|"
                    "####........|"
                    ".##.........|");
}

TEST_F(Vision, TheMapIsPaintedAtOnceAndOnlyOnRequest) {
    Add("vision/KnownGround", {-10, 0});
    AddHero({0, 20});
    AddFog();
    fog->isLocationMapMode = true;
    Frames();
    fog->Init();
    EXPECT_EQ(GroundAt({-10, 0}), "discovered");

    Add("vision/Lookout", {10, 0});
    // Even a full pass leaves the map alone until it is asked to paint. The hero's own ground
    // stays dark on it.
    Pass();
    EXPECT_EQ(GroundAt({10, 0}), "dark");
    fog->ForceRenderVision();
    EXPECT_EQ(GroundAt({10, 0}), "clear");
    EXPECT_EQ(GroundAt({0, 20}), "dark");
}

TEST_F(Vision, TheRefresherWithoutAPictureKnowsOnlyTheSquad) {
    AddHero({-10, 0});
    Add("vision/Lookout", {10, 0});
    const Ref<SceneObject> near = AddZombie({-10, 5})->object, far = AddZombie({10, 0})->object;
    SceneObject::Make("Refresher")->Add<CalculateVisionStandardRender>();
    Play(1.5f);
    EXPECT_TRUE(Shows(near));
    // A lookout stands right beside this zombie, but without the fog only the squad's sight
    // counts.
    EXPECT_FALSE(Shows(far));
}

class MissionVision : public Mission {};

TEST_F(MissionVision, APlacedZombieGetsIntoTheEncyclopediaWhenItIsFirstSeen) {
    Start(R"({"template": "zombies/Hardhat", "position": [18, 0]})");
    // A reference, so that the later check reads the list as it is then. From x = 12 the zombie is
    // 6 units away and in sight.
    const auto& news = PlayState::Management::EnemyController::SharedInstance->enemiesWaitingForCheck;
    Frames(14);
    EXPECT_TRUE(news.empty());
    Team().GetFirstHero()->SetPosition({12, 0});
    Frames(14);
    EXPECT_EQ(news.size(), 1u);
}

}  // namespace
