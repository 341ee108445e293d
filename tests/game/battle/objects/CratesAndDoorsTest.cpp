/*
 * Plays crates, doors, fences, obstacles and the drop place in small battle scenes and checks what
 * they give out and whether a path leads past them. Scenes are JSON snippets handed to Begin;
 * where a wall is added, the tested thing fills its gap, so the path graph tells whether it is
 * open. Heroes are put straight into a thing with Enter or steered through Player. The graph, the
 * mission data and the owned shields are reached through shared instances, so tests change them
 * after Begin and compare shield counts with one taken before.
 */
#include "engine/content/Content.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"
#include "game/battle/objects/field/DropPlaceBehaviour.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"
#include "game/battle/objects/supplies/ShieldCrateBehaviour.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/objects/workplaces/DoorUIController.h"
#include "game/battle/objects/workplaces/FenceBehaviour.h"
#include "game/battle/objects/workplaces/ObstacleRemover.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "tests/kit/Player.h"
#include "tests/kit/Worksite.h"

#include <fmt/format.h>

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

class CratesAndDoors : public Worksite {
protected:
    static PathGraph& Graph() { return *PathGraph::SharedInstance; }
    static PathNode NodeAt(Vector2 point) { return Graph().Nearest(point); }
    // Across the whole field at y = 4, with a gap of 2 in the middle.
    static std::string Wall() {
        // Doubled braces come out of the formatting as single ones, and {0} fills both the name
        // and the x position. Boxes 20 wide at -11 and 11 cover -21 to -1 and 1 to 21, which
        // leaves -1 to 1 open.
        const char* half = R"({{"name": "Wall{0}", "layer": "Obstacle", "position": [{0}, 4.2],
                               "components": [{{"BoxCollider": {{"size": [20, 0.6]}}}}, "PathObstacle"]}})";
        return fmt::format(fmt::runtime(half), -11) + ", " + fmt::format(fmt::runtime(half), 11);
    }
    // The two points lie on either side of the wall, which spans y 3.9 to 4.5, so a way between
    // them has to use the gap.
    static bool IsWayThrough() { return Graph().IsWay(NodeAt({0, 1}), NodeAt({0, 7})); }
    void Open(const std::string& crate) {
        // The time is cut before the hero enters, so the crate opens within the second played here
        // whatever its template asks for.
        Find<Crate>(crate)->timeNeedToOpen = 0;
        Enter(Hero(0), crate);
        Play(1);
    }
    static int ShieldsOwned() { return DataManager::SharedInstance->BusShieldStoreData()->shieldList.size(); }
    // Returns a reference, so what a test writes here reaches the mission the crates read.
    static Data::MissionData& TheMission() { return *MapDataManager::SharedInstance->missionData; }
};

TEST_F(CratesAndDoors, TheKeyFromTheCrateOpensTheLockedDoor) {
    Begin(Thing("Crate") + ", " + Thing("LockedDoor", "", "", R"("position": [0, 4])") + ", " + Wall());
    const Ref<DoorBehaviour> door = Find<DoorBehaviour>("LockedDoor");
    const Ref<CrateBehaviour> crate = Find<CrateBehaviour>("Crate");
    Player player;
    player.WaitForControl();
    // Work stops as soon as the door has been tried. Without the key the hero gets the denied
    // sound and sign, and the gap stays shut.
    player.WorkOn("Ziro", {0, 3.2f}, [&] { return door->isTriedToOpen; });
    EXPECT_TRUE(door->isAccesDeniedSoundPlayed);
    EXPECT_TRUE(door->doorUIController->accessDenied->IsActive());
    EXPECT_FALSE(IsWayThrough());

    player.WorkOn("Ziro", Find("Crate"), [] { return static_cast<bool>(SceneObject::FindByTag("Key1")); });
    // Once the hero has gone off to the crate the sound flag is cleared, so a later attempt can be
    // heard again.
    EXPECT_FALSE(door->isAccesDeniedSoundPlayed);
    const Ref<SceneObject> key = SceneObject::FindByTag("Key1");
    const PathNode node = NodeAt({0.347f, 1.97f});
    EXPECT_EQ(Vector2(key->Position()), node.position);
    // A node with a supply lying on it carries tag 3, which keeps other supplies off it. Taking
    // the key must set it back to 0, or the node would stay occupied.
    EXPECT_EQ(Graph().TagOf(node), 3);

    player.Tap(key);
    player.Wait(1);
    EXPECT_FALSE(key->IsActive());
    EXPECT_EQ(Graph().TagOf(node), 0);
    EXPECT_TRUE(crate->content.empty());

    player.Send("Ziro", {0, 3.2f});
    PlayUntil([&] { return door->doorStatus == DoorStatus::OPENED; }, "the door opens", 5);
    EXPECT_TRUE(IsWayThrough());
    player.Walk("Ziro", {0, 6});
    EXPECT_FALSE(door->doorUIController->accessDenied->IsActive());
}

TEST_F(CratesAndDoors, SuppliesLandOnNodesOfTheirOwnThatTheSquadCanReach) {
    // The four entries are repeated three times: 3 of Key1 and 9 of Key2. They are passed as an
    // argument, not as the format, so their braces stay single.
    const std::string twelve = fmt::format("{0}, {0}, {0}", R"({"supply": "objects/Key1"}, {"supply": "objects/Key2"},
        {"supply": "objects/Key2"}, {"supply": "objects/Key2"})");
    Begin(Thing("Crate", "CrateBehaviour", R"("content": [)" + twelve + "]", R"("position": [0, 3])") + ", " +
          Thing("Fence", "", "", R"("position": [0, 4])") + ", " + Wall());
    Open("Crate");
    std::set<int> nodes;
    for (const char* tag : {"Key1", "Key2"})
        for (const Ref<SceneObject> key : SceneObject::FindAllByTag(tag)) {
            // The closed fence fills the gap at y = 4, so a supply beyond it would be out of the
            // squad's reach.
            EXPECT_LT(key->Position().y, 4);
            nodes.insert(NodeAt(key->Position()).index);
        }
    // A set drops duplicates, so 12 indices prove that no two supplies share a node.
    EXPECT_EQ(nodes.size(), 12u);

    SceneObject::FindByTag("Key2")->Get<SupplyBehaviour>()->TakeUp();
    const auto& left = Find<CrateBehaviour>("Crate")->content;
    EXPECT_EQ(left.size(), 11u);
    // The content starts with a Key1. Taking a Key2 must remove an entry of its own kind and not
    // simply the first one.
    EXPECT_EQ(left[0].supply->Tag(), "Key1");
}

TEST_F(CratesAndDoors, WithoutAFreeNodeOrAPoolASupplyStillComesOut) {
    // The supply is an object of the scene itself, named by "#Key3", and carries the tag Ammo1 so
    // that the original and its copy can be counted together.
    Begin(Thing("Key3", "", "", R"("tag": "Ammo1", "position": [9, 9])") + ", " +
          Thing("Crate", "CrateBehaviour", R"("content": [{"supply": "#Key3"}])"));
    // Tag 3 on the whole block around the crate leaves no node free, so the copy has to come out
    // at the crate's own position, the origin.
    Graph().SetTag(Rect{-4, -4, 8, 8}, 3);
    Open("Crate");
    const RefList<SceneObject> supplies = SceneObject::FindAllByTag("Ammo1");
    ASSERT_EQ(supplies.Count(), 2);
    EXPECT_EQ(Vector2(supplies.Last()->Position()), Vector2{});
}

TEST_F(CratesAndDoors, AnAirDropBringsItsKeyAndThePlaceReloadsBeforeTheNext) {
    Begin(Thing("DropPlace", "DropPlaceBehaviour", R"("timeNeedToOpen": 1, "timeNeedToReload": 6)"));
    const auto place = Find<DropPlaceBehaviour>("DropPlace");
    Enter(Hero(0), "DropPlace");
    PlayUntil([&] { return !place->reloaded; }, "a request");
    // The hero stays on the place throughout. A reload takes 6 seconds and a request 1, so 5.8
    // seconds after the first request the place is still reloading and no opening time has built
    // up.
    Play(5.8f);
    EXPECT_EQ(SceneObject::FindAllByTag("Key1").Count(), 1);
    EXPECT_TRUE(place->reloadUI->IsActive() && !place->UI->IsActive());
    EXPECT_EQ(place->openTimeElapsed, 0);
    // Now 11.8 seconds after the first request. The second came at about 7, so its key has landed
    // and the place is reloading again until about 13.
    Play(6);
    ASSERT_EQ(SceneObject::FindAllByTag("Key1").Count(), 2);
    EXPECT_FALSE(place->reloaded);

    // The next one is a key that was taken before.
    const auto key = SceneObject::FindByTag("Key1")->Get<SupplyBehaviour>();
    key->TakeUp();
    // The third request falls at about 14 and this ends at 18.8. The key taken above must come
    // back both active and open to interaction.
    Play(7);
    EXPECT_TRUE(key->object->IsActive() && key->isInteractableInScene);
}

class ShieldCrates : public CratesAndDoors, public testing::WithParamInterface<int> {};

TEST_P(ShieldCrates, TheShieldIsFoundOnceAndInTheLastCrateAtTheLatest) {
    Begin(Thing("ShieldCrate") + ", " + Thing("ShieldCrate", "", "", R"("name": "Second", "position": [4, 0])"));
    const int before = ShieldsOwned();
    // A long opening time keeps the crate shut while the hero enters, so its draw can be set up
    // first.
    Find<Crate>("ShieldCrate")->timeNeedToOpen = 100;
    Enter(Hero(0), "ShieldCrate");
    Random::Seed(GetParam());
    const bool isLucky = Random::Share() > 0.5f;
    // Seeding again rewinds the generator, so the crate draws the same number as the line above.
    // OnFrame is called directly because a whole frame could let other objects draw first.
    Random::Seed(GetParam());
    Find<Crate>("ShieldCrate")->timeNeedToOpen = 0;
    Find<Crate>("ShieldCrate")->OnFrame();
    EXPECT_EQ(TheMission().busShieldHasJustFarmed, isLucky);
    Open("Second");
    EXPECT_TRUE(TheMission().busShieldHasJustFarmed);
    // One shield in either case: a lucky first crate leaves the second without one, and an unlucky
    // first makes the second give it.
    EXPECT_EQ(ShieldsOwned(), before + 1);
}

INSTANTIATE_TEST_SUITE_P(Seeds, ShieldCrates, testing::Values(1, 2, 3, 4));

TEST_F(CratesAndDoors, NoShieldWhereItWasFoundBeforeOrTheMissionHasNone) {
    Begin(Thing("ShieldCrate"));
    const int before = ShieldsOwned();
    TheMission().saveables.busShieldHasAlreadyFarmed = true;
    Open("ShieldCrate");
    EXPECT_EQ(ShieldsOwned(), before);

    Start();
    // Cleared so that the missing shield data is the only thing left to hold the shield back.
    TheMission().saveables.busShieldHasAlreadyFarmed = false;
    TheMission().busShieldData = nullptr;
    Open("ShieldCrate");
    EXPECT_FALSE(TheMission().busShieldHasJustFarmed);
}

struct Way {
    const char* thing;
    // A plain function pointer is enough, since the lambdas below capture nothing.
    void (*open)(SceneObject&);
};

class Ways : public CratesAndDoors, public testing::WithParamInterface<Way> {};

TEST_P(Ways, APathLeadsThroughInTheSameFrame) {
    Begin(Thing(GetParam().thing, "", "", R"("position": [0, 4])") + ", " + Wall());
    EXPECT_FALSE(IsWayThrough());
    // No frame is played between opening and checking, so the opening call itself has to update
    // the path graph.
    GetParam().open(*Find(GetParam().thing));
    EXPECT_TRUE(IsWayThrough());
}

INSTANTIATE_TEST_SUITE_P(Opened, Ways,
                         testing::Values(Way{"HackableDoor", [](SceneObject& it) { it.Get<Door>()->Open(); }},
                                         Way{"Fence", [](SceneObject& it) { it.Get<FenceBehaviour>()->OpenFence(); }},
                                         Way{"Obstacle", [](SceneObject& it) { it.Get<ObstacleRemover>()->Remove(); }}),
                         [](const auto& info) { return info.param.thing; });

TEST_F(CratesAndDoors, ADoorWithoutALockOpensForAnyoneAndAnObstacleCanBePutInItsPlace) {
    // The obstacle shares the door's place, but its collider starts disabled, so it blocks nothing
    // until Activate is called.
    Begin(Thing("Door", "", "", R"("position": [0, 4])") + ", " + Wall() + ", " +
          Thing("Obstacle", "BoxCollider", R"("$enabled": false)", R"("position": [0, 4])"));
    Enter(Hero(0), "Door");
    Frames();
    EXPECT_TRUE(IsWayThrough());
    Find<ObstacleRemover>("Obstacle")->Activate();
    EXPECT_FALSE(IsWayThrough());
}

}  // namespace
