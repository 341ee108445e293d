/*
 * Plays twenty games in which callbacks, routines and tasks change the game at random, and checks
 * that the callbacks still come in their proper order. The test builds a template, and Scene fills
 * the game with copies of it. Their Restless components run Act from nearly everything they hear,
 * and Act picks one of the actions for a random object. The objects, the template and the budget
 * of actions are shared by all of this.
 */
#include "engine/animation/AnimationGraph.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

Ref<SceneObject> original;
RefList<SceneObject> all;
// Actions cause callbacks, which may act again at once. This budget ends such chains within a
// frame.
int actionsLeft = 0;  // in this frame

// The upper bound is exclusive, so the count gives a valid index.
Ref<SceneObject> Any() { return all[Random::Int(0, all.Count())]; }

// Changes the game at random in each of its callbacks, and knows which of these may come when.
class Restless : public Component {
public:
    RoutineHandle routine;
    // A new task may be put here while the one before it still runs.
    Task<> task;
    bool isOn = false, hasStarted = false, isDestroyed = false;

    void OnWake() override { Act(); }
    void OnEnable() override {
        // exchange gives the old value, so this fails if the component was on already. The checks
        // below work in the same way.
        EXPECT_FALSE(std::exchange(isOn, true) || isDestroyed);
        Act();
    }
    void OnFirstFrame() override {
        // The first frame comes once in a component's life, however often it is switched off and
        // on.
        EXPECT_TRUE(isOn && !std::exchange(hasStarted, true));
        Act();
    }
    void OnFixedStep() override { ActWhileOn(); }
    void OnFrame() override { ActWhileOn(); }
    void OnLateFrame() override { ActWhileOn(); }
    void OnAreaEnter(Collider& other) override { Hear(other); }
    void OnAreaStay(Collider& other) override { Hear(other); }
    void OnAreaLeave(Collider& other) override { Hear(other); }
    void OnDisable() override {
        EXPECT_TRUE(std::exchange(isOn, false));
        Act();
    }
    void OnDestroy() override {
        // A component that is on has to hear OnDisable before OnDestroy.
        EXPECT_FALSE(isOn || std::exchange(isDestroyed, true));
        Act();
    }
    void OnClip() { Act(); }

    void Act();
    void ActWhileOn() {
        EXPECT_TRUE(isOn && hasStarted && !isDestroyed);
        Act();
    }
    void Hear(Collider& other) {
        // Areas are heard of only while the component is on and after its first frame.
        ActWhileOn();
        other.object->Position();  // still readable
    }
    Routine Wander(int depth) {
        Act();
        co_await NextFrame();
        // Wander(2) nests three deep, so stopping has to work with inner routines that are
        // waiting.
        if (depth > 0) co_await Wander(depth - 1);
        Act();
        co_await Seconds(0.05);
        // routine is the one started last by this component, so it may be another than the one
        // that waits here.
        if (routine.IsRunning()) co_await routine;
        Act();
    }
    Task<> Work(int depth) {
        co_await NextFrame();
        Act();
        if (depth > 0) co_await Work(depth - 1);
        co_await RealSeconds(0.05);
        Act();
    }
    DESCRIBED
};
FIELDS(Restless)
EVENTS(Restless, OnClip)

using Action = void (*)(Restless& self, SceneObject& other);
// other may be the object whose callback is running, so an action can destroy or switch off the
// very component that called it.
const Action actions[] = {
    [](Restless&, SceneObject& other) { Destroy(Ref<SceneObject>(&other)); },
    [](Restless&, SceneObject& other) { other.SetActive(false); },
    [](Restless&, SceneObject& other) { other.SetActive(true); },
    [](Restless&, SceneObject& other) { other.SetParent(Any()); },
    [](Restless&, SceneObject& other) { other.SetParent(nullptr); },
    [](Restless&, SceneObject& other) { all.Add(MakeCopy(Ref<SceneObject>(&other))); },
    [](Restless&, SceneObject&) { all.Add(MakeCopy(original, Any())); },
    [](Restless&, SceneObject& other) { other.SetPosition({Random::Float(0, 5), Random::Float(0, 5)}); },
    [](Restless&, SceneObject& other) { other.Add<CircleCollider>(); },
    [](Restless&, SceneObject& other) { Destroy(Ref<Component>(other.Get<Collider>())); },
    [](Restless&, SceneObject& other) { Destroy(Ref<Component>(other.Get<Restless>())); },
    [](Restless&, SceneObject& other) { other.Get<Collider>()->SetEnabled(false); },
    [](Restless&, SceneObject& other) { other.Get<Collider>()->SetEnabled(true); },
    [](Restless&, SceneObject& other) { other.Get<Restless>()->SetEnabled(!other.Get<Restless>()->IsEnabled()); },
    [](Restless&, SceneObject& other) { other.Get<AnimationMachine>()->SetTrigger("Once"); },
    [](Restless&, SceneObject& other) { other.Get<PathAgent>()->SetTarget(Any()); },
    [](Restless& self, SceneObject&) { self.routine = self.StartRoutine(self.Wander(2)); },
    [](Restless& self, SceneObject&) { self.StopAllRoutines(); },
    [](Restless& self, SceneObject& other) { (self.task = self.Work(1)).EndWith(Ref<Object>(&other)); },
    [](Restless& self, SceneObject&) { self.CallAfter(0.03, [&self] { self.Act(); }); },
    [](Restless&, SceneObject&) { if (Random::Int(0, 30) == 0) Scenes::Load("next"); },
};

void Restless::Act() {
    constexpr int most = 100;
    // One call in five goes on, and only while the budget lasts.
    if (Random::Int(0, 5) > 0 || actionsLeft <= 0) return;
    --actionsLeft;
    // Copying is among the actions, so without this limit the game could grow with every frame.
    if (all.Count() > most) Destroy(Any());
    const Ref<SceneObject> other = Random::Int(0, 3) > 0 ? Any() : nullptr;
    const int action = Random::Int(0, std::size(actions));
    try {
        // In one case of three, or if the chosen reference is empty, the action falls on the
        // component's own object.
        actions[action](*this, other ? *other : *object);
    } catch (const std::exception&) {
        // It has no such component, or can't be put there.
    }
}

// Hides the engine's class of the same name, which is why that one is spelled engine::Scene below.
class Scene : public SceneSource {
public:
    bool Has(const std::string&) override { return true; }
    void Prepare(const std::string&) override {}
    void Build(const std::string&, engine::Scene&) override {
        // The same 5 by 5 square in which the actions place objects.
        SceneObject::Make("graph")->Add<PathGraph>()->area = {0, 0, 5, 5};
        for (int i = 0; i < 20; ++i) all.Add(MakeCopy(original));
        // One object is to stay through later loads, so that old and new objects meet.
        Any()->KeepAcrossScenes();
    }
};

// Whatever is done inside whichever callback: they come in their order, and under the sanitizers nothing dangles.
TEST(RestlessTest, AnythingMayHappenInAnyCallback) {
    constexpr int games = 20;
    // The first failing game ends the test. Its seed is in the trace, and the same seed gives the
    // same random choices.
    for (int seed = 1; seed <= games && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        // The order of these locals matters: they are destroyed from the last to the first, so the
        // runtime ends while the template and the graph still exist.
        const std::unique_ptr<Object> made(AnimationGraph::Description().Make());
        auto* graph = static_cast<AnimationGraph*>(made.get());
        // One event comes in the middle of a loop, the other at the very end of a state, just
        // where it passes on to the next.
        graph->states = {
            {.name = "Idle", .length = 0.1f, .loops = true, .events = {{.at = 0.05f, .call = "OnClip"}}},
            {.name = "Once", .length = 0.06f, .events = {{.at = 0.06f, .call = "OnClip"}}, .next = "Idle"}};
        const std::unique_ptr<SceneObject> root = SceneObject::MakeTemplate("root");
        root->Add<Restless>();
        // The root's collider is an area and the child's is a plain one.
        root->Add<CircleCollider>()->trigger = true;
        root->Add<AnimationMachine>()->graph = graph;
        root->Add<PathAgent>();
        const Ref<SceneObject> child = SceneObject::Make("child", root.get());
        child->Add<Restless>();
        child->Add<CircleCollider>();
        child->Add<PathObstacle>();
        original = root.get();

        Runtime runtime;
        Random::Seed(static_cast<std::uint64_t>(seed));
        // With a set length, Frame(0) still moves the game on by one fixed step.
        Time::SetFrameLength(Time::fixedStep);
        Scenes::SetSource(std::make_unique<Scene>());
        for (int frame = 0; frame < 100; ++frame) {
            // Fills the game at the start and again when chance has destroyed nearly everything.
            if (all.Count() < 5) Scenes::Load("next");
            actionsLeft = 50;
            runtime.Frame(0);
        }
    }
}

}  // namespace
