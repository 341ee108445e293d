/*
 * Checks the markers that WindowGuidePost keeps for allies, waves, goals, outposts and repair
 * parts: where they stand, when they show and what they keep clear of. One fixture adds units and
 * markers by hand in a bare battle, the other starts a small mission from JSON and reads the
 * markers it made from the post's lists. A test changes the world or moves the camera, lets frames
 * pass and only then looks, since markers are brought up to date as frames run. The post is one
 * shared instance, and switching its object off and on hides the markers or makes them appear
 * anew.
 */
#include "engine/content/Content.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/markers/SimpleArrowedGuideBehaviour.h"
#include "game/battle/control/markers/WaveGuideBehaviour.h"
#include "game/battle/control/markers/WindowGuidePost.h"
#include "game/battle/objects/base/BuildableBehaviour.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/objects/workplaces/Collectible.h"
#include "game/battle/scripting/waves/WaveTrigger.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/data/gear/BusData.h"
#include "tests/kit/Battle.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;

namespace {

// The screen is 1280 x 720 and shows 11.2 units of height.
constexpr float edge = 76;  // from the screen's edge to the middle of a marker

Ref<WindowGuidePost> Posts() { return WindowGuidePost::SharedInstance; }

// Markers live in world units, so the main camera turns the place into pixels, counted upwards
// from the lower edge. At 720 / 11.2 = 64.3 pixels a unit, the tolerance of one pixel is about
// 0.016 units.
void ExpectAt(Ref<SceneObject> marker, Vector2 pixels) {
    EXPECT_TRUE(marker->IsActive());
    const Vector2 place = Camera::Main()->WorldToScreen(marker->Position());
    EXPECT_NEAR(place.x, pixels.x, 1);
    EXPECT_NEAR(place.y, pixels.y, 1);
}

class Marker : public Battle {
protected:
    // Runs before a test adds its units, so these values are in place by then. The zero ranges
    // keep heroes from shooting and zombies from giving chase, so that distances set by a test
    // hold. The portrait gives the marker a picture to compare with.
    Marker() {
        heroData->baseWeapon->parameters[0].range = 0;
        heroData->markerPortrait = Content::Find<Picture>("portraits/Ziro");
        zombieData->chaseRange = 0;
    }
    // Takes the last entry right after adding the ally, so it relies on AddAllie appending to the
    // list.
    Ref<SimpleArrowedGuideBehaviour> GuideOf(Ref<SceneObject> ally) {
        Posts()->AddAllie(ally);
        return Posts()->battleWarningMarkerList.back().object->Get<SimpleArrowedGuideBehaviour>();
    }
};

TEST_F(Marker, AHeroOffTheScreenGetsOneThatKeepsUpWithTheCamera) {
    const auto hero = AddHero({0, 0});
    const auto guide = GuideOf(hero->object);
    Frames();
    EXPECT_FALSE(guide->object->IsActive());
    EXPECT_EQ(guide->allieFacePeaceSprite->picture, heroData->markerPortrait);

    // Half the screen is 640 / 64.3 = 9.96 units wide, so he is still 0.46 units inside the view
    // and gets no marker.
    Camera::Main()->object->SetPosition({9.5f, 0});  // he stands at the edge, but is seen
    Frames();
    EXPECT_FALSE(guide->object->IsActive());

    // The marker lies on the line from the middle of the view to its ally. From a camera at (3,
    // 12) he is at (-3, -12), and the marker is at 568 - 640 = -72 and 73 - 360 = -287 pixels, in
    // the same ratio of 1 to 4. The arrow is at 0 when it points up and turns counterclockwise:
    // 180 - atan(3 / 12) = 166.
    const struct {
        Vector2 camera, pixels;
        float arrow;
    } views[] = {{{-15, 0}, {1280 - edge, 360}, -90}, {{0, -15}, {640, 720 - edge}, 0}, {{3, 12}, {568, 73}, 166}};
    for (const auto& view : views) {
        Camera::Main()->object->SetPosition(view.camera);
        Frames();
        ExpectAt(guide->object, view.pixels);
        // The remainder folds the difference into -180 to 180, so that 166 and -194 count as the
        // same direction.
        EXPECT_NEAR(std::remainder(guide->arrow->Rotation() - view.arrow, 360), 0, 0.1);
    }
    // The gun is 15 units straight above the camera, which still is at (3, 12). The marker moves
    // to the top, so a hero in a turret is looked for where the turret is. It hides when the gun
    // comes into view and returns when he gets out, since his own place is out of view.
    const Ref<SceneObject> gun = MakeCopy(Content::Template("base/MountableTurret"), Vector3(3, 27));
    hero->SitInTurret(gun->Get<InteractiveTurretBehaviour>());
    Frames();
    ExpectAt(guide->object, {640, 720 - edge});
    gun->SetPosition({3, 12});
    Frames();
    EXPECT_FALSE(guide->object->IsActive());
    hero->SitOutTurret();
    Frames();
    EXPECT_TRUE(guide->object->IsActive());
    Destroy(hero->object);
    Frames();
    EXPECT_FALSE(guide->object->IsActive());
}

// At 2.3 units a zombie alarms Grandma but not the hero, whom it alarms at 1.8. Looks are about a
// second apart: one has passed after 1.1 seconds, none follows until 1.6, and the next has come by
// 2.2, so the hero's marker changes with a delay.
TEST_F(Marker, AlliesAreAlarmedByZombiesNearThemAsOftenAsTheyLook) {
    const auto hero = GuideOf(AddHero({15, 0})->object);
    const auto grandma = GuideOf(MakeCopy(Content::Template("survivors/Grandma"), Vector3(-15, 0)));
    const auto zombie = AddZombie({15, 2.3f});
    AddZombie({-15, 2.3f});
    Play(1.1f);
    EXPECT_TRUE(hero->peaceUIGO->IsActive());
    EXPECT_TRUE(grandma->warningUIGO->IsActive());
    EXPECT_FALSE(grandma->peaceUIGO->IsActive());

    zombie->object->SetPosition({15, 1.8f});
    Play(0.5f);
    EXPECT_FALSE(hero->warningUIGO->IsActive());
    Play(0.6f);
    EXPECT_TRUE(hero->warningUIGO->IsActive());
}

TEST_F(Marker, AHeroWhoIsDownAndABusUnderAttackAreAlarmed) {
    data->busData->parameters = {{.durability = 1000}};
    const auto hero = AddHero({15, 0});
    const auto heroGuide = GuideOf(hero->object);
    MakeCopy(Content::Template("base/Bus"), Vector3(-15, 0));
    Frames(3);
    // Nothing here adds the bus to the list. It gets there by itself during the frames above,
    // after the hero, and so is the last entry.
    const auto busGuide = Posts()->battleWarningMarkerList.back().object->Get<SimpleArrowedGuideBehaviour>();
    EXPECT_TRUE(busGuide->peaceUIGO->IsActive());

    hero->GetHeroStaminaController()->TakeDamage(1000, Data::DamageType::HIT_DAMAGE);
    AddZombie({-13, -1})->strategy = Entity::Enemy::EnemyStrategy::DESTROY_PLAYER_BASE;
    Frames(3);
    EXPECT_TRUE(heroGuide->warningUIGO->IsActive());
    EXPECT_TRUE(busGuide->warningUIGO->IsActive());
}

TEST_F(Marker, AWavesMarkerCountsDownWhileTheHudIsHiddenTooAndStaysPutOnceItsWaveTakesItOffTheList) {
    const auto makeWaves = [] {
        // The node is switched off before the trigger is added and stays off, so the test
        // announces and removes the markers itself.
        const Ref<SceneObject> node = SceneObject::Make("Waves");
        node->SetActive(false);
        const auto waves = node->Add<PlayState::Events::WaveTrigger>();
        waves->pausableObject = node->Add<PausableObject>();
        return waves;
    };
    const auto waves = makeWaves(), others = makeWaves();
    const Ref<SceneObject> upper = SceneObject::Make("Spawner"), lower = SceneObject::Make("Spawner");
    upper->SetPosition({3, 2});
    lower->SetPosition({3, -2});
    Frames();
    const auto announce = [&](Ref<PlayState::Events::WaveTrigger> by) {
        Posts()->AddNewWaveCountdownMarker(by, {upper, lower}, 4, nullptr);
        return Posts()->waveCountdownMarkerList.back().object;
    };
    // Both markers stand for the same two spawners, whose middle is (3, 0), and both count down
    // from 4 seconds.
    const Ref<SceneObject> second = announce(others), first = announce(waves);
    Play(1);
    Posts()->object->SetActive(false);
    Play(1);
    Posts()->object->SetActive(true);
    Frames();
    // One second with the HUD and one without it make 2 of 4, so the bar stands at half of 359
    // degrees. A second lost while hidden would shift it by 90 degrees, far beyond the tolerance
    // of 4.
    EXPECT_NEAR(first->Get<WaveGuideBehaviour>()->bar->startAngle, 359 * 0.5f, 4);

    // Once off the list, the marker keeps its place on the screen instead of following the door:
    // the camera moves by 10 units, and in the world so does the marker.
    Posts()->RemoveWaveCountdownMarker(waves, waves->currentWaveID);
    const Vector2 place = first->Position();
    Camera::Main()->object->SetPosition({10, 0});
    Frames();
    EXPECT_EQ(Vector2(first->Position()), place + Vector2(10, 0));
    // The place at the left edge is 10 - 564 / 64.3 = 1.2 in the world, which is beyond the door
    // at 3. The arrow therefore has to point right, at -90.
    ExpectAt(second, {edge, 360});
    EXPECT_NEAR(std::remainder(second->Get<WaveGuideBehaviour>()->arrow->Rotation() + 90, 360), 0, 0.1) << "looks back";
    // Now the place at the edge is 11.5 - 8.8 = 2.7, only 0.3 units from the door, so the marker
    // has to give way.
    Camera::Main()->object->SetPosition({11.5f, 0});  // the door lies where the marker would
    Play(0.5f);
    EXPECT_GT(Distance(Vector2(second->Position()), {3, 0}), 1);
    // The removed marker is no longer on the list and outlives this call. It ends by itself: after
    // 2.1 more seconds, over 4 have passed since it was announced.
    Posts()->DeleteAll();
    EXPECT_FALSE(second);
    EXPECT_TRUE(first);
    Play(2.1f);
    EXPECT_FALSE(first);
}

class MissionMarkers : public Mission {};

TEST_F(MissionMarkers, ShowWhileTheirThingsAreOfInterest) {
    Start(R"({"template": "base/Bus", "position": [-15, 0]},
             {"template": "base/Outpost", "position": [15, 0]},
             {"name": "RepairPart", "template": "objects/RepairPart", "position": [0, -15],
              "components": [{"CollectibleRepairPartsBehaviour": {"status": "HIDE"}}]},
             {"name": "Goal", "tag": "Checkpoint", "position": [0, 15], "components": ["GameEventStatus"]})");
    const Ref<SceneObject> goal = Posts()->guidePostList.at(0).object, part = Posts()->partsMarkerList.at(0).object,
                           outpost = Posts()->outpostMarkerList.at(0).object;
    // The list is shared by all kinds of allies, so the bus is searched for by its target. The
    // assertion has to stop the test if there is none, as the end iterator must not be
    // dereferenced.
    const auto& allies = Posts()->battleWarningMarkerList;
    const auto bus = std::ranges::find(allies, Find("Bus"), &WindowGuidePost::Marker::target);
    ASSERT_NE(bus, allies.end());
    ExpectAt(bus->object, {edge, 360});
    EXPECT_FALSE(goal->IsActive());
    EXPECT_FALSE(part->IsActive());

    Find<Utils::GameEventStatus>("Goal")->isActive = true;
    Find<Collectible>("RepairPart")->Show();
    Frames(2);
    EXPECT_TRUE(goal->IsActive());
    // This marker turns as a whole and counts from the right, so a goal straight above gives 90,
    // where an ally's arrow would be at 0.
    EXPECT_NEAR(goal->Rotation(), 90, 0.1);
    ExpectAt(part, {640, edge});
    ExpectAt(outpost, {1280 - edge, 360});

    Find<Utils::GameEventStatus>("Goal")->isComplete = true;
    Destroy(Find("RepairPart"));
    Find<Entity::Buildables::BuildableBehaviour>("Outpost")->Build();
    Frames();
    for (const Ref<SceneObject> marker : {goal, part, outpost}) EXPECT_FALSE(marker->IsActive());
}

// The bus marker would stand at x = (76 - 640) / 64.3 = -8.8, about 0.4 units from the goal, which
// is in view. It has to move aside by more than a unit to leave the goal free.
TEST_F(MissionMarkers, LeaveAGoalInViewFree) {
    Start(R"({"template": "base/Bus", "position": [-15, 0]},
             {"name": "Goal", "tag": "Checkpoint", "position": [-8.6, 0.4], "components": [
               {"GameEventStatus": {"isActive": true}}]})");
    const Ref<SceneObject> bus = Posts()->battleWarningMarkerList.back().object;
    ASSERT_TRUE(bus->IsActive());
    EXPECT_GT(Distance(Vector2(bus->Position()), {-8.6f, 0.4f}), 1.5f);
}

// A marker puts up with a hero on top of it for 0.9 seconds, then leaves in steps below 0.7 units
// instead of jumping. The second round runs at a time scale of 0, so the waiting and the gliding
// must not depend on game time.
TEST_F(MissionMarkers, LetAHeroPassAndGlideAwayFromOneWhoStaysAlsoInThePause) {
    Start(R"({"template": "base/Bus", "position": [-15, 0]})");
    const Ref<SceneObject> bus = Posts()->battleWarningMarkerList.back().object;
    for (const float speed : {1.0f, 0.0f}) {
        Time::SetScale(speed);
        const Vector2 place = bus->Position();
        SceneObject::FindByTag("Hero")->SetPosition(place);
        Play(0.9f);
        EXPECT_LT(Distance(place, Vector2(bus->Position())), 0.01f);
        for (int frame = 0; frame < 60; ++frame) {
            const Vector2 before = bus->Position();
            Frames();
            EXPECT_LT(Distance(before, Vector2(bus->Position())), 0.7f);
        }
        EXPECT_GT(Distance(place, Vector2(bus->Position())), 0.9f);
    }
    SceneObject::FindByTag("Hero")->SetPosition({});
    Posts()->object->SetActive(false);  // as in a scene
    Frames();
    Posts()->object->SetActive(true);
    // Appearing anew skips the glide: the marker is back at its usual place at once, though the
    // time scale is still 0 from the last round.
    Frames();
    ExpectAt(bus, {edge, 360});
}

// All three things lie 25 units away in the same direction, out of view, so their markers compete
// for one place, and the hero stands in view on the same line. This is tried for 72 directions on
// each of 3 screens.
TEST_F(MissionMarkers, CoverNeitherTheHudNorAHeroInViewNorEachOther) {
    Start(R"({"name": "Goal", "tag": "Checkpoint", "components": [{"GameEventStatus": {"isActive": true}}]},
             {"template": "base/Outpost"}, {"template": "objects/RepairPart"})");
    const auto hud = PlayState::Management::GUI::GUIManager::SharedInstance;
    hud->TryShowGUI();
    hud->ShowCountdownUI();
    hud->baseCampUI->SetActive(true);
    hud->fightBtnGO->SetActive(true);
    Play(1);
    const Ref<SceneObject> hero = SceneObject::FindByTag("Hero");
    const Ref<Collider> body = hero->GetInChildren<ClickableUnit>()->Get<Collider>();
    const Ref<SceneObject> markers[] = {Posts()->guidePostList.at(0).object, Posts()->outpostMarkerList.at(0).object,
                                        Posts()->partsMarkerList.at(0).object};
    constexpr float radius = 0.45f;
    for (const Vector2 screen : {Vector2(1280, 720), Vector2(1024, 768), Vector2(1920, 864)}) {
        Screen::SetSize(screen);
        for (float angle = 0; angle < 360; angle += 5) {
            SCOPED_TRACE(fmt::format("at {} on {} x {}", angle, screen.x, screen.y));
            for (const char* thing : {"Goal", "Outpost", "RepairPart"})
                Find(thing)->SetPosition(Rotated(Vector2(25, 0), angle));
            hero->SetPosition(Rotated(Vector2(5, 0), angle));
            Posts()->object->SetActive(false);  // they appear anew, each at its best place
            Frames();
            Posts()->object->SetActive(true);
            Frames();
            for (const Ref<SceneObject>& marker : markers) {
                ASSERT_TRUE(marker->IsActive());
                const Vector2 place = marker->Position();
                for (const Ref<SceneObject>& other : markers)
                    EXPECT_TRUE(marker == other || Distance(place, Vector2(other->Position())) > 2 * radius);
                // The second circle lies half a unit lower, which amounts to keeping clear of the
                // half unit above the hero's body as well.
                for (const float head : {0.0f, 0.5f})
                    EXPECT_FALSE(body->Place().Overlaps({place - Vector2{0, head}, radius}));
                // Against the HUD only the marker's centre counts, and pieces with an alpha of up
                // to 0.3 may lie beneath it.
                for (const Ref<Image> piece : Find("Mission/Hud/Screen/Controls")->GetAllInChildren<Image>(true))
                    EXPECT_FALSE(piece->Alpha() > 0.3f && piece->Place()->Contains(place)) << piece->object->Name();
            }
        }
    }
}

}  // namespace
