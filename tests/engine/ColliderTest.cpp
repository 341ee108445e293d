/*
 * Checks that overlapping colliders report to both sides when they meet, stay and part, and that
 * circle, point and ray queries see the present shapes. Make builds an object with a Listener and
 * a collider, by default a circle of radius 0.5, so two of them touch at a distance of 1. The
 * listeners write to one global list, "a+b" for enter, "a=b" for stay and "a-b" for leave, the one
 * that hears first. Step runs frames and takes the list; Reports takes it without a frame.
 */
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/ShapeRenderer.h"
#include "tests/kit/Game.h"

#include <limits>

using namespace engine;

namespace {

std::vector<std::string> reports;

// Writes down its reports, and can act on the first one.
class Listener : public Component {
public:
    std::function<void(Collider&)> atEnter, atLeave;
    void OnAreaEnter(Collider& other) override { Note("+", other, atEnter); }
    void OnAreaStay(Collider& other) override { reports.push_back(object->Name() + "=" + other.object->Name()); }
    void OnAreaLeave(Collider& other) override { Note("-", other, atLeave); }
    void Note(const char* what, Collider& other, std::function<void(Collider&)>& act) {
        EXPECT_TRUE(other.object->IsActive() || !atEnter) << "the other side must still be readable";
        reports.push_back(object->Name() + what + other.object->Name());
        // The action is taken out before it runs, so reports that it causes itself do not start it
        // again.
        if (act) std::exchange(act, nullptr)(other);
    }
    DESCRIBED
};
FIELDS(Listener)

class ColliderTest : public Game {
protected:
    ColliderTest() { reports.clear(); }

    template <class T = CircleCollider>
    static Ref<T> Make(const std::string& name, Vector2 position, bool trigger = false) {
        Ref<SceneObject> object = SceneObject::Make(name);
        object->SetPosition(position);
        object->Add<Listener>();
        Ref<T> collider = object->Add<T>();
        collider->trigger = trigger;
        return collider;
    }
    std::string Step(int count = 1) {
        Frames(count);
        return Reports();
    }
    static std::string Reports() {
        std::string all;
        for (const std::string& report : std::exchange(reports, {})) all += (all.empty() ? "" : " ") + report;
        return all;
    }
};

TEST_F(ColliderTest, BothSidesHearOfEnterStayAndLeave) {
    Ref<Collider> area = Make("a", {0, 0}, true), body = Make("b", {5, 0}), wall = Make("w", {5, 0});
    body->object->layer = 3;
    EXPECT_EQ(Step(2), "");  // a wall and a body are no pair
    body->object->SetPosition({0.5f, 0});
    EXPECT_EQ(Step(), "a+b b+a");
    EXPECT_EQ(Step(2), "a=b b=a a=b b=a");
    // While time stands still there are no stays, but the pair is kept: the leave comes once time
    // runs on.
    Time::SetScale(0);
    EXPECT_EQ(Step(), "");
    Time::SetScale(1);
    body->object->SetPosition({50, 0});
    EXPECT_EQ(Step(), "a-b b-a");
    // An area that closes on someone.
    area->object->SetPosition({50, 2});
    EXPECT_EQ(Step(), "");
    // The centres are 2 apart: 0.5 + 0.5 does not reach, 2 + 0.5 does.
    static_cast<CircleCollider&>(*area).radius = 2;
    EXPECT_EQ(Step(), "a+b b+a");
    // With no trigger left in it, the pair ends although both still overlap.
    area->trigger = false;
    EXPECT_EQ(Step(), "a-b b-a");
}

TEST_F(ColliderTest, AWalkerEntersAndLeavesWhereItTouches) {
    Make("a", {0, 0}, true);
    Ref<Collider> body = Make("b", {2, 0});
    // 9 stands for not heard and would miss both marks.
    float entered = 9, left = 9;
    for (float x = 2; x > -2; x -= 0.03f) {
        body->object->SetPosition({x, 0});
        const std::string heard = Step();
        if (heard == "a+b b+a") entered = x;
        if (heard == "a-b b-a") left = x;
    }
    // Steps of 0.03 from 2 go from 1.01 to 0.98, where the enter is heard. On the far side they
    // come to -1.00, and rounding decides whether the leave falls there or at -1.03.
    EXPECT_NEAR(entered, 1, 0.03f);
    EXPECT_NEAR(left, -1, 0.031f);
}

TEST_F(ColliderTest, ACrowdHearsWhatATestOfEveryPairWouldSay) {
    Random::Seed(1);
    const auto way = [](float most) { return Vector2{Random::Float(-most, most), Random::Float(-most, most)}; };
    std::vector<Ref<Collider>> crowd;
    for (int i = 0; i < 20; ++i) crowd.push_back(Make(std::to_string(i), way(2), i % 3 == 0));
    for (int step = 0; step < 100; ++step) {
        for (const Ref<Collider>& one : crowd) {
            const int chance = Random::Int(0, 30);
            if (chance == 0) one->trigger = !one->trigger;
            else if (chance == 1) one->SetEnabled(!one->IsEnabled());
            else if (chance == 2) one->object->SetPosition(way(2));
            else if (chance < 20) one->object->SetPosition(one->object->Position() + way(0.06f));
        }
        // This step takes up the changes, and its reports are dropped. In the frame after it
        // nothing has moved, so exactly the stays of the touching pairs must come, in the order
        // the colliders were made.
        Step();
        std::vector<std::string> stays;
        for (std::size_t i = 0; i < crowd.size(); ++i)
            for (std::size_t j = i + 1; j < crowd.size(); ++j) {
                const Collider &one = *crowd[i], &other = *crowd[j];
                if (!one.IsActive() || !other.IsActive() || !(one.trigger || other.trigger)) continue;
                if (Distance(one.object->Position(), other.object->Position()) > 1) continue;
                stays.push_back(one.object->Name() + "=" + other.object->Name());
                stays.push_back(other.object->Name() + "=" + one.object->Name());
            }
        Frames();
        ASSERT_EQ(std::exchange(reports, {}), stays) << "in step " << step;
    }
}

TEST_F(ColliderTest, LeavesComeAtOnceWhenOneSideEnds) {
    using End = void (*)(Ref<Collider>);
    const End ends[] = {
        [](Ref<Collider> one) { one->object->SetActive(false); },
        [](Ref<Collider> one) { one->SetEnabled(false); },
        [](Ref<Collider> one) { Destroy(Ref<SceneObject>(one->object)); },
        [](Ref<Collider> one) { Destroy(Ref<Component>(one)); },
    };
    for (const End end : ends) {
        for (const bool endArea : {true, false}) {
            Ref<Collider> area = Make("a", {0, 0}, true), body = Make("b", {0, 0});
            EXPECT_EQ(Step(), "a+b b+a");
            end(endArea ? area : body);
            // No frame has run since the end: the leaves come from within the call itself, and the
            // area hears first, whichever side ended.
            EXPECT_EQ(Reports(), "a-b b-a");
            EXPECT_EQ(Step(), "");
            // What stands in an area that becomes active again enters.
            if (endArea && area) {
                // Reached only after a switch-off, as a destroyed area counts as absent. One of
                // the two calls undoes the end, and the other finds its switch already on.
                area->object->SetActive(true);
                area->SetEnabled(true);
                EXPECT_EQ(Step(), "a+b b+a");
            }
            for (Ref<Collider> left : {area, body})
                if (left) Destroy(Ref<SceneObject>(left->object));
            // Clearing up can make leaves as well, which must not spill into the next round.
            Reports();
        }
    }
}

TEST_F(ColliderTest, AReportMayEndEitherSide) {
    struct Case {
        const char* what;
        bool areaActs, endsItself;
        const char* expected;
    };
    const Case cases[] = {
        // A used-up shot has still hit the other side.
        {"the first side ends itself", true, true, "a+b b+a a-b b-a"},
        {"the first side ends the second", true, false, "a+b b+a a-b b-a"},
        {"the second side ends itself", false, true, "a+b b+a a-b b-a"},
        {"the second side ends the first", false, false, "a+b b+a a-b b-a"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        Ref<Collider> area = Make("a", {0, 0}, true), body = Make("b", {0, 0});
        Ref<Collider> actor = one.areaActs ? area : body;
        // Runs inside the actor's enter report, when the other side may not have heard of the pair
        // yet.
        actor->Get<Listener>()->atEnter = [&](Collider& other) {
            Destroy(Ref<SceneObject>(one.endsItself ? actor->object : other.object));
        };
        // In the four cases both sides hear the enter before either hears the leave, even if the
        // first report ended one of them.
        EXPECT_EQ(Step(), one.expected);
        EXPECT_EQ(Step(), "");
        for (Ref<Collider> left : {area, body})
            if (left) Destroy(Ref<SceneObject>(left->object));
    }
}

TEST_F(ColliderTest, TenBodiesEnterInOneStep) {
    Ref<Collider> mine = Make("mine", {0, 0}, true);
    std::vector<Ref<Collider>> bodies;
    for (int i = 0; i < 10; ++i) bodies.push_back(Make(std::to_string(i), {0, 0.1f * static_cast<float>(i)}));
    // The first one kills the next and makes another, which waits for its first frame.
    mine->Get<Listener>()->atEnter = [&](Collider&) {
        // Body 1 overlaps as well but has not been reported yet, so it appears in no report.
        Destroy(Ref<SceneObject>(bodies[1]->object));
        Make("new", {0, 0});
    };
    EXPECT_EQ(Step(),
              "mine+0 0+mine mine+2 2+mine mine+3 3+mine mine+4 4+mine mine+5 5+mine mine+6 6+mine mine+7 7+mine "
              "mine+8 8+mine mine+9 9+mine");
    // One that leaves ends the area: the others hear of it once.
    bodies[0]->object->SetPosition({9, 0});
    for (std::size_t i = 3; i < 10; ++i) Destroy(Ref<SceneObject>(bodies[i]->object));
    Reports();
    mine->Get<Listener>()->atLeave = [&](Collider&) { mine->object->SetActive(false); };
    // 0 has moved off, and mine hears of it first. Its action makes mine inactive, which sends the
    // leaves of 2 from within that report; then 0 hears its own, and nothing is said twice.
    EXPECT_EQ(Step(), "mine-0 mine-2 2-mine 0-mine");
}

TEST_F(ColliderTest, ALeaveReportMayDestroyWhatIsAbove) {
    Ref<Collider> area = Make("a", {0, 0}, true), body = Make("b", {0, 0});
    Ref<SceneObject> parent = SceneObject::Make("parent");
    body->object->SetParent(parent);
    Step();
    area->Get<Listener>()->atLeave = [&](Collider&) { Destroy(parent); };
    body->object->SetActive(false);
    // The reference counts as absent after the destruction; Last still reaches the collider.
    EXPECT_FALSE(body.Last()->IsActive());
    EXPECT_EQ(Step(), "a-b");  // the other one was gone by then
}

TEST_F(ColliderTest, WhatALeaveReportPutsUnderADyingObjectLeavesToo) {
    Ref<Collider> area = Make("a", {0, 0}, true), body = Make("b", {0, 0}), rider = Make("r", {0, 0});
    Step();
    // The rider comes under an object that is already being destroyed and goes with it; the area
    // hears of that in the same call, before any frame.
    area->Get<Listener>()->atLeave = [&](Collider&) { rider->object->SetParent(body->object); };
    Destroy(Ref<SceneObject>(body->object));
    EXPECT_EQ(Reports(), "a-b b-a a-r");
    EXPECT_EQ(Step(), "");
}

TEST_F(ColliderTest, AFaultyPlaceSpoilsNothing) {
    Make("a", {0, 0}, true);
    // Zero times NaN is NaN, in both coordinates. It is neither less nor greater than any number,
    // so it could upset an ordering by place; a and b, made before and after it, must still find
    // each other.
    Make("faulty", Vector2{0, 0} * std::numeric_limits<float>::quiet_NaN(), true);
    Make("b", {-0.5f, 0});
    EXPECT_EQ(Step(), "a+b b+a");
}

TEST_F(ColliderTest, UnloadingASceneReportsNothing) {
    struct Source : SceneSource {
        bool Has(const std::string&) override { return true; }
        void Prepare(const std::string&) override {}
        void Build(const std::string&, Scene&) override {}
    };
    Scenes::SetSource(std::make_unique<Source>());
    Ref<Collider> area = Make("a", {0, 0}, true), body = Make("b", {0, 0});
    // The area goes on into the next scene while the body is unloaded with the old one. That gives
    // no leave, and the area must still meet c afterwards.
    area->object->KeepAcrossScenes();
    EXPECT_EQ(Step(), "a+b b+a");
    Scenes::Load("next");
    EXPECT_EQ(Step(), "");
    Make("c", {0, 0});
    EXPECT_EQ(Step(), "a+c c+a");
}

TEST_F(ColliderTest, QueriesSeeWhatStandsNow) {
    // No frame runs in this test, so the queries must see what was made, moved, switched off or
    // destroyed just before.
    Time::SetScale(0);
    Ref<Collider> a = Make("a", {0, 0}), b = Make("b", {1, 0}, true), c = Make("c", {2, 0});
    b->object->layer = 1;
    std::array<Ref<Collider>, 2> buffer;
    const auto near = [&](Vector2 centre, float radius, unsigned layers) {
        std::string names;
        const int count = Physics::OverlapCircle(centre, radius, layers, buffer);
        for (int i = 0; i < count; ++i) names += buffer[static_cast<std::size_t>(i)]->object->Name();
        return names;
    };
    EXPECT_EQ(near({0, 0}, 9, Layers::all), "ab");  // the buffer is full
    // The layers are a mask of bits: 1 << 0 takes layer 0 alone and skips b on layer 1.
    EXPECT_EQ(near({0, 0}, 9, 1u << 0), "ac");
    EXPECT_EQ(near({3, 0}, 0.6f, Layers::all), "c");
    c->object->SetPosition({-9, 0});
    b->SetEnabled(false);
    EXPECT_EQ(near({0, 0}, 9, Layers::all), "ac");
    Destroy(Ref<SceneObject>(a->object));
    EXPECT_EQ(near({0, 0}, 9, Layers::all), "c");

    // Drawn on top, then newest.
    Ref<Collider> old = Make("old", {5, 5}), middle = Make("middle", {5, 5}), young = Make("young", {5, 5});
    EXPECT_EQ(Physics::PointTop({5, 5}), young);
    // A shape on a child counts as the drawing of the collider above it, so the oldest of the
    // three moves to the top.
    SceneObject::Make("body", old->object)->Add<ShapeRenderer>()->sortingOrder = 1;
    middle->object->Add<ShapeRenderer>()->sortingOrder = 0;
    const RefList<Collider> all = Physics::PointAll({5, 5});
    ASSERT_EQ(all.Count(), 3);
    EXPECT_EQ(all[0], old);
    EXPECT_EQ(all[1], middle);  // the youngest is not drawn at all
    EXPECT_EQ(Physics::PointTop({5, 7}), nullptr);
}

TEST_F(ColliderTest, RaysHitByDistance) {
    Ref<Collider> far = Make<BoxCollider>("far", {5, 0}), near = Make("near", {2, 0}), inside = Make("inside", {0, 0});
    constexpr float unlimited = std::numeric_limits<float>::infinity();
    // The direction has length 3, but distances count in world units: the box begins at 4.5, which
    // is 4.4 from the start. A circle around the start is hit at distance 0.
    const std::vector<RayHit> hits = Physics::RayAll({0.1f, 0}, {3, 0}, unlimited);
    ASSERT_EQ(hits.size(), 3u);
    EXPECT_EQ(hits[0].collider, inside);
    EXPECT_EQ(hits[0].distance, 0);
    EXPECT_EQ(hits[1].collider, near);
    EXPECT_EQ(hits[1].point, (Vector2{1.5f, 0}));
    EXPECT_EQ(hits[2].collider, far);
    EXPECT_FLOAT_EQ(hits[2].distance, 4.4f);
    EXPECT_EQ(Physics::RayFirst({9, 0}, {-1, 0}, 3).collider, nullptr);  // too short
    // Without a direction, the ray finds what lies at its start.
    EXPECT_EQ(Physics::RayFirst({2, 0}, {0, 0}, unlimited).collider, near);
    EXPECT_EQ(Physics::RayFirst({2, -9}, {0, 1}, unlimited).point, (Vector2{2, -0.5f}));
    EXPECT_EQ(Physics::RayFirst({1e9f, 0}, {0, 1}, unlimited).collider, nullptr);  // too far away for a step of 1
}

TEST_F(ColliderTest, ShapesFollowTheirObject) {
    Ref<BoxCollider> box = Make<BoxCollider>("box", {10, 0});
    box->size = {4, 2};
    box->offset = {1, 0};
    box->object->SetLocalScale({2, 1, 1});
    // The scale doubles the width to 8 and the offset to 2: the middle is at 12, and the box goes
    // from 8 to 16.
    EXPECT_EQ(box->Bounds(), (Rect{8, -1, 8, 2}));
    box->object->SetRotation(90);
    // Turned by 90 degrees, the middle lies at (10, 2), and the long side runs from y -2 to 6.
    EXPECT_TRUE(box->Contains({10, 5.9f}));
    EXPECT_FALSE(box->Contains({12, 0}));
    box->SetEnabled(false);
    box->object->SetPosition({20, 0});
    // Asked directly, a disabled box still follows its object.
    EXPECT_TRUE(box->Contains({20, 5.9f}));

    // One that turns over by its scale stays in an area.
    box->SetEnabled(true);
    Ref<Collider> area = Make("area", {20, 0}, true);
    EXPECT_EQ(Step(), "box+area area+box");
    // At scale 0 the box has no width, but the flat line that is left still lies in the area, so
    // no leave may come between the signs.
    for (const float scale : {0.5f, 0.0f, -0.5f}) {
        box->object->SetLocalScale({scale, 1, 1});
        EXPECT_EQ(Step(), "box=area area=box");
    }
    Destroy(Ref<SceneObject>(area->object));
    Reports();

    // An L: its notch is free.
    Ref<PolygonCollider> corner = Make<PolygonCollider>("corner", {0, 0}, true);
    corner->points = {{0, 0}, {4, 0}, {4, 1}, {1, 1}, {1, 4}, {0, 4}};
    EXPECT_TRUE(corner->Contains({0.5f, 3}));
    EXPECT_FALSE(corner->Contains({2, 2}));

    struct Case {
        Vector2 position, size;
        bool meets;
    };
    // The first box lies in the notch, within the bounds of the L but touching nothing. The second
    // cuts the upright arm from x 0.5 on. The third is wholly inside an arm and the fourth around
    // the whole L, so that no edges cross. The last is below it.
    const Case cases[] = {
        {{2.5f, 2.5f}, {1, 1}, false}, {{2.5f, 2.5f}, {4, 1}, true}, {{0.5f, 0.5f}, {0.1f, 0.1f}, true},
        {{2, 2}, {20, 20}, true},      {{2, -3}, {4, 1}, false},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(testing::Message() << one.position.x << " " << one.position.y << " " << one.size.x);
        Ref<BoxCollider> other = Make<BoxCollider>("other", one.position);
        other->size = one.size;
        EXPECT_EQ(Step() == "corner+other other+corner", one.meets);
        // Takes the box away and drops its leaves, so the next step speaks for the circle alone.
        other->object->SetActive(false);
        Reports();
        // A circle of the box's width.
        Ref<CircleCollider> circle = Make("circle", one.position);
        // In the second case the radius of 2 reaches the arm 1.5 away; in the last, 2 falls short
        // of 3.
        circle->radius = one.size.x / 2;
        EXPECT_EQ(Step() == "corner+circle circle+corner", one.meets);
        circle->object->SetActive(false);
        Reports();
    }
}

}  // namespace
