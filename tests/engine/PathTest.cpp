/*
 * Runs path requests, changes of the ground and walking agents in a game that is stepped by hand.
 * The fixture lays one graph over a field; the tests add units, goals and obstacles, step on with
 * Frames() or Play() and look at answers, velocities and places. Two delays matter throughout: a
 * request is answered during the next Frames(), and a change to an area of the ground counts only
 * after Frames() or Flush(). Rivers are strips tagged as water, which the units' requesters keep
 * closed.
 */
#include "engine/core/Layers.h"
#include "engine/core/SceneObject.h"
#include "engine/paths/DestinationSetter.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathObstacle.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

constexpr int water = 5;

// A field of 20 x 20 with nodes of 0.5. The units here don't swim.
class PathTest : public Game {
protected:
    Ref<PathGraph> graph;

    PathTest() {
        // The graph and the obstacles look up "Obstacle" by its name, so the names are set first.
        Layers::SetNames({"Default", "Obstacle"});
        graph = MakeGraph();
    }

    static Ref<PathGraph> MakeGraph() {
        Ref<SceneObject> object = SceneObject::Make("graph");
        // Kept off until area and layers are set, so the graph is switched on with its final
        // values.
        object->SetActive(false);
        Ref<PathGraph> graph = object->Add<PathGraph>();
        graph->area = {0, 0, 20, 20};
        graph->obstacleLayers = {"Obstacle"};
        object->SetActive(true);
        return graph;
    }
    static Ref<BoxCollider> MakeObstacle(Vector2 position, Vector2 size) {
        Ref<SceneObject> object = SceneObject::Make("obstacle");
        object->SetActive(false);
        object->layer = Layers::Find("Obstacle");
        object->SetPosition(position);
        Ref<BoxCollider> box = object->Add<BoxCollider>();
        box->size = size;
        object->Add<PathObstacle>();
        object->SetActive(true);
        return box;
    }
    static Ref<PathAgent> MakeUnit(Vector2 position) {
        Ref<SceneObject> unit = SceneObject::Make("unit");
        unit->SetPosition(position);
        unit->Add<PathRequester>()->closedTags = {water};
        unit->Add<DestinationSetter>();
        Ref<PathAgent> agent = unit->Add<PathAgent>();
        agent->maxSpeed = 2;
        return agent;
    }
    static Ref<SceneObject> MakePlace(Vector2 position) {
        Ref<SceneObject> place = SceneObject::Make("place");
        place->SetPosition(position);
        return place;
    }
};

TEST_F(PathTest, AnswersComeBeforeTheNextFrameAndOnlyToTheLiving) {
    Ref<PathAgent> unit = MakeUnit({2, 2});
    const Ref<PathRequester> requester = unit->Get<PathRequester>();
    std::vector<Path> answers;
    const auto ask = [&](Vector2 from, Vector2 to) {
        requester->Request(from, to, [&](const Path& path) { answers.push_back(path); });
    };

    ask({2, 2}, {8, 10});
    EXPECT_TRUE(answers.empty());
    Frames();
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_EQ(answers[0].points, (std::vector<Vector2>{{2, 2}, {8, 10}}));
    // 6 across and 8 up make 10.
    EXPECT_FLOAT_EQ(answers[0].length, 10);

    // Round the end of a river, without a staircase.
    graph->SetTag({9, 0, 1, 15}, water);
    ask({5, 5}, {15, 5});
    Frames();
    // Start, two corners at the river's end and goal. Past (9, 15) and (10, 15) the way is about
    // 10.8 + 1 + 11.2 = 23, so the limit of 24 leaves little room for detours.
    EXPECT_EQ(answers[1].points.size(), 4u);
    EXPECT_LT(answers[1].length, 24);
    EXPECT_FALSE(answers[1].failed);
    EXPECT_EQ(answers[0].Smoothed().size(), 6u);

    // To the bank nearest to what can't be reached.
    graph->SetTag({9, 0, 1, 20}, water);
    ask({5, 5}, {15, 5.3f});
    Frames();
    // Nodes are 0.5 wide with their middles at 0.25 and 0.75. The last column before the river at
    // x = 9 is 8.75, and the row nearest to 5.3 is 5.25.
    EXPECT_EQ(answers[2].points.back(), (Vector2{8.75f, 5.25f}));

    ask({5, 5}, {6, 6});
    // The request is still open when its unit goes, and the answer must not be delivered any more.
    Destroy(Ref<SceneObject>(unit->object));
    Frames();
    EXPECT_EQ(answers.size(), 3u);
}

TEST_F(PathTest, APlaceThatIsNoNumberIsNoGoal) {
    // Zero times NaN is NaN, so both coordinates are undefined.
    const Vector2 nowhere = Vector2{0, 0} * std::numeric_limits<float>::quiet_NaN();
    Ref<PathAgent> agent = MakeUnit({5, 5}), lost = MakeUnit(nowhere);
    agent->SetTarget(lost->object);
    lost->SetTarget(agent->object);
    // An area without a valid place must be harmless too.
    graph->Update({nowhere.x, 0, 1, 1});
    Frames(30);
    EXPECT_EQ(Vector2(agent->object->Position()), (Vector2{5, 5}));
}

TEST_F(PathTest, WithoutAnyGroundARequestFails) {
    Ref<PathAgent> unit = MakeUnit({2, 2});
    graph->SetTag({0, 0, 20, 20}, water);
    std::string text;
    const auto ask = [&] {
        // A failed request is answered as well, with the reason in errorText.
        const auto answer = [&](const Path& path) { text = path.failed ? path.errorText : "a path"; };
        unit->Get<PathRequester>()->Request({2, 2}, {4, 4}, answer);
    };
    ask();
    Frames();
    EXPECT_EQ(text, "nothing is walkable here");
    Destroy(Ref<SceneObject>(graph->object));
    ask();
    Frames();
    EXPECT_EQ(text, "the scene has no path graph");
}

TEST_F(PathTest, AnAgentWalksAtFullSpeedAndStopsAtItsGoal) {
    Ref<PathAgent> unit = MakeUnit({2, 2});
    unit->Get<DestinationSetter>()->SetTarget(MakePlace({8, 2}));
    // 6 units at speed 2 take 3 seconds. The velocity has to be full from the very first frame,
    // with no wait for the path and no slowing down before the goal.
    for (int frame = 0; frame < 145; ++frame) {
        Frames();
        ASSERT_EQ(unit->DesiredVelocity(), (Vector2{2, 0})) << frame;
        ASSERT_FALSE(unit->ReachedEnd());
    }
    Frames(10);
    EXPECT_EQ(unit->DesiredVelocity(), Vector2{});
    EXPECT_TRUE(unit->ReachedEnd());
    EXPECT_LT(Distance(unit->object->Position(), {8, 2}), 0.1f);
    unit->SetTarget(nullptr);
    // Without a target the agent still counts as arrived; a new target ends that at once, before a
    // frame has passed.
    EXPECT_TRUE(unit->ReachedEnd());
    unit->SetTarget(MakePlace({8, 8}));
    EXPECT_FALSE(unit->ReachedEnd());
}

TEST_F(PathTest, ThreeSwitchesAndTheTimeScaleStandApart) {
    Ref<PathAgent> unit = MakeUnit({2, 2});
    unit->SetTarget(MakePlace({8, 2}));
    Frames(5);
    const Vector2 wanted = unit->DesiredVelocity(), place = unit->object->Position();
    EXPECT_EQ(wanted, (Vector2{2, 0}));

    Time::SetScale(0);
    Frames(50);
    // Neither a halted time nor mayMove changes the velocity the agent would like to have; only
    // isStopped makes it zero, and at once.
    EXPECT_EQ(unit->DesiredVelocity(), wanted);
    Time::SetScale(1);
    unit->mayMove = false;
    Frames(50);
    EXPECT_EQ(unit->DesiredVelocity(), wanted);
    unit->mayMove = true;
    unit->isStopped = true;
    EXPECT_EQ(unit->DesiredVelocity(), Vector2{});
    Frames(50);
    // Compared with the place before all three switches, so none of them let the unit move.
    EXPECT_EQ(Vector2(unit->object->Position()), place);
    unit->isStopped = false;
    EXPECT_EQ(unit->DesiredVelocity(), wanted);

    // An order in the pause shows at once, too.
    Time::SetScale(0);
    unit->SetTarget(MakePlace({2, 8}));
    Frames();
    // The unit has hardly left (2, 2), so the way to (2, 8) leads almost straight up.
    EXPECT_GT(unit->DesiredVelocity().y, 1.9f);
}

TEST_F(PathTest, AChaseNeverPauses) {
    graph->SetTag({9, 0, 1, 15}, water);
    Ref<PathAgent> unit = MakeUnit({2, 2});
    Ref<SceneObject> prey = MakePlace({6, 2});
    unit->SetTarget(prey);
    // Round the river, faster than the hunter at first.
    const Vector2 course[] = {{8, 14}, {8.5f, 17}, {12, 17}, {12, 3}, {18, 3}};
    // Faster than the agent's 2 on the first stretch, so the prey gets away; from then on 1.8, so
    // it can be caught.
    float speed = 2.5f;
    for (const Vector2 corner : course) {
        while (Vector2(prey->Position()) != corner) {
            prey->SetPosition(MoveTowards(prey->Position(), corner, speed * Time::fixedStep));
            Frames();
            // Close to the prey the agent may have arrived and stand still.
            if (Distance(unit->object->Position(), prey->Position()) < 0.1f) continue;
            // The target moves in every frame, but the agent must keep its full speed while new
            // ways are found.
            ASSERT_NEAR(unit->DesiredVelocity().Length(), 2, 1e-4f) << prey->Position().x << " " << prey->Position().y;
        }
        speed = 1.8f;
    }
    Play(6);
    EXPECT_TRUE(unit->ReachedEnd());
    Destroy(prey);
    Frames();
    // The destroyed prey is no longer given as the target.
    EXPECT_EQ(unit->Target(), nullptr);
}

TEST_F(PathTest, WhateverMovesTheUnitItGoesOnFromThere) {
    graph->SetTag({9, 5, 1, 15}, water);
    Ref<PathAgent> unit = MakeUnit({5, 10});
    unit->SetTarget(MakePlace({15, 10}));
    Frames(5);
    // The river ends at y = 5, so this is already on the goal's side; the agent must go on to the
    // right and not return to the part it skipped.
    unit->object->SetPosition({11, 4});  // a leap past the corner
    Frames();
    EXPECT_GT(unit->DesiredVelocity().x, 0);
    EXPECT_LT(Distance(unit->object->Position(), {11, 4}), 0.05f);
    unit->object->SetPosition({2, 18});  // far away
    Play(30);
    EXPECT_TRUE(unit->ReachedEnd());

    unit->Teleport({5, 10});
    // A teleport drops the path, so the unit stands until it gets a new one.
    EXPECT_EQ(unit->DesiredVelocity(), Vector2{});
    // The path starts a little to the left of the unit, which must head down along it without
    // first walking to that start.
    unit->SetPath(unit->Get<PathRequester>()->Find({4.75f, 10}, {5, 3}));
    EXPECT_LT(unit->DesiredVelocity().y, -1.9f);  // at once, and not back to the path's start
    Frames(5);
    unit->object->SetPosition({15, 15});  // over the river, out of sight of its path
    Play(15);
    EXPECT_LT(Distance(unit->object->Position(), {5, 3}), 0.1f);

    // Thrown into the river and told to stay, it stays.
    unit->object->SetPosition({9.5f, 12});
    // Its own place is the goal. The river is closed to it, but it must not walk to the bank.
    unit->SetTarget(unit->object);
    Play(1);
    EXPECT_EQ(Vector2(unit->object->Position()), (Vector2{9.5f, 12}));
}

TEST_F(PathTest, AWayThroughGroundFreedInTheSameFrame) {
    // The fence reaches from 9.975 to 10.025 and so touches no middle of a node, as those are at
    // 9.75 and 10.25. It must block the way all the same.
    Ref<BoxCollider> fence = MakeObstacle({10, 10}, {0.05f, 30});
    Ref<PathObstacle> obstacle = fence->Get<PathObstacle>();
    Frames();
    const PathNode left = graph->Nearest({5, 10}), right = graph->Nearest({15, 10});
    const auto isWay = [&] { return graph->IsWay(left, right); };
    EXPECT_FALSE(isWay());
    // Nearest() may give a blocked node unless walkableOnly is set.
    EXPECT_FALSE(graph->IsWalkable(graph->Nearest({10, 5})));
    EXPECT_TRUE(graph->IsWalkable(graph->Nearest({10, 5}, {.walkableOnly = true})));

    // Opened within a frame; the answer of that frame leads through.
    Ref<PathAgent> unit = MakeUnit({5, 10});
    Path answer;
    unit->Get<PathRequester>()->Request({5, 10}, {15, 10}, [&](const Path& path) { answer = path; });
    fence->SetEnabled(false);
    // This only queues the change: the way opens with Flush(), or with the next Frames(). The
    // request was made before, yet its answer already leads straight through.
    obstacle->UpdateGraph();
    EXPECT_FALSE(isWay());
    graph->Flush();
    EXPECT_TRUE(isWay());
    Frames();
    EXPECT_EQ(answer.points, (std::vector<Vector2>{{5, 10}, {15, 10}}));

    // The ground it covered is free again after a move.
    fence->SetEnabled(true);
    obstacle->UpdateGraph();
    Frames();
    EXPECT_FALSE(isWay());
    fence->object->SetPosition({18, 10});
    // One call after the move both frees the old ground and blocks the new.
    obstacle->UpdateGraph();
    graph->Flush();
    EXPECT_TRUE(isWay());
    EXPECT_FALSE(graph->IsWalkable(graph->Nearest({18, 10})));

    // By itself, when it comes and goes.
    Ref<BoxCollider> barricade = MakeObstacle({10, 10}, {1, 30});
    Frames();
    EXPECT_FALSE(isWay());
    barricade->object->SetActive(false);
    Frames();
    EXPECT_TRUE(isWay());
    barricade->object->SetActive(true);
    Frames();
    EXPECT_FALSE(isWay());
    Destroy(Ref<SceneObject>(barricade->object));
    Frames();
    EXPECT_TRUE(isWay());
}

TEST_F(PathTest, AnAgentTurnsBeforeAWallThatRisesOnItsWay) {
    Ref<PathAgent> unit = MakeUnit({2, 10});
    unit->SetTarget(MakePlace({16, 10}));
    Play(2);
    // The wall's near side is half a unit ahead, and it reaches 3 up and 3 down from the unit's
    // way.
    MakeObstacle({unit->object->Position().x + 1, 10}, {1, 6});
    Frames(2);
    // Two frames later more than half of the speed of 2 already goes sideways.
    EXPECT_GT(std::abs(unit->DesiredVelocity().y), 1);
    Play(9);
    EXPECT_TRUE(unit->ReachedEnd());
}

TEST_F(PathTest, NodesAreFoundByTheirTags) {
    Frames();
    graph->SetTag({5, 5, 2, 2}, 3);
    EXPECT_EQ(graph->TagOf(graph->Nearest({6, 6})), 0);  // queued
    graph->Flush();
    const PathNode tagged = graph->Nearest({6.1f, 6.1f});
    EXPECT_EQ(tagged.position, (Vector2{6.25f, 6.25f}));
    EXPECT_EQ(graph->TagOf(tagged), 3);
    // The tags are a mask with one bit for each tag. The tagged square ends at 7, so the nearest
    // untagged node is to the right, 0.95 away; the one below, at y = 4.75, is 1.05 away.
    EXPECT_EQ(graph->Nearest({6.3f, 5.8f}, {.tags = 1u << 0}).position, (Vector2{7.25f, 5.75f}));
    EXPECT_EQ(graph->Nearest({0, 0}, {.tags = 1u << 3}).position, (Vector2{5.25f, 5.25f}));
    // No node has tag 4, and the node that comes back tests as false.
    EXPECT_FALSE(graph->Nearest({0, 0}, {.tags = 1u << 4}));
    // From outside the field the nearest node is on its edge. The 7 lies between two rows, and the
    // upper one is taken.
    EXPECT_EQ(graph->Nearest({-50, 7}).position, (Vector2{0.25f, 7.25f}));
    // For a single node the tag counts at once, without a Flush().
    graph->SetTag(tagged, 0);
    EXPECT_EQ(graph->TagOf(tagged), 0);
}

TEST_F(PathTest, ATagUnderAColliderFollowsItsShapeAsItWas) {
    const Ref<CircleCollider> light = MakePlace({10, 10})->Add<CircleCollider>();
    light->radius = 3;
    graph->SetTag(*light, 3);
    // The shape is taken when SetTag is called, so the tag still arrives after the collider has
    // gone.
    Destroy(light->object);
    Frames();
    EXPECT_EQ(graph->TagOf(graph->Nearest({12.7f, 10.2f})), 3);
    // The node's middle is about 3.9 from the centre, outside the radius of 3, though inside the
    // square around the circle.
    EXPECT_EQ(graph->TagOf(graph->Nearest({12.7f, 12.7f})), 0);
}

}  // namespace
