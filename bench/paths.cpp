/*
 * Measures path finding for a crowd: three hundred hunters follow slowly drifting targets through
 * random walls. The map comes from a fixed seed, so that runs can be compared. Everything is built
 * and one frame played before the timing starts.
 */
#include "engine/core/Layers.h"
#include "engine/core/Random.h"
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Covers the same square as the graph's area below. In braces x is drawn before y, so a seed gives
// the same places with any compiler.
Vector2 RandomPlace() { return {Random::Float(0, 100), Random::Float(0, 100)}; }

// 300 hunters after 10 moving targets on 200 x 200 nodes, a fifth of which is blocked. The hunters are slow, so that
// their ways stay long: about 50 units.
void Agents(benchmark::State& state) {
    Runtime runtime;
    Time::SetFrameLength(Time::fixedStep);
    Random::Seed(1);
    Layers::SetNames({"Default", "Obstacle"});
    Ref<SceneObject> ground = SceneObject::Make("ground");
    // Switched off while the graph gets its area and obstacle layers, so that it doesn't start
    // without them.
    ground->SetActive(false);
    Ref<PathGraph> graph = ground->Add<PathGraph>();
    graph->area = {0, 0, 100, 100};
    graph->obstacleLayers = {"Obstacle"};
    ground->SetActive(true);
    for (int i = 0; i < 300; ++i) {
        Ref<SceneObject> wall = SceneObject::Make("wall");
        // The place of Obstacle in the names set above, which the graph looks for.
        wall->layer = 1;
        wall->SetPosition(RandomPlace());
        wall->Add<BoxCollider>()->size = {Random::Float(0, 8), Random::Float(0, 3)};
    }

    std::vector<Ref<SceneObject>> targets;
    for (int i = 0; i < 10; ++i) {
        targets.push_back(SceneObject::Make("target"));
        targets.back()->SetPosition(RandomPlace());
    }
    for (int i = 0; i < 300; ++i) {
        Ref<SceneObject> hunter = SceneObject::Make("hunter");
        hunter->SetPosition(RandomPlace());
        hunter->Add<PathRequester>();
        Ref<PathAgent> agent = hunter->Add<PathAgent>();
        agent->maxSpeed = 0.1f;
        // Thirty hunters share each target: 0, 10, 20 and so on go after the first.
        agent->SetTarget(targets[i % targets.size()]);
    }
    runtime.Frame(0);
    for (auto _ : state) {
        // A thousand frames move a target by one unit each way, so the targets never rest, yet the
        // ways keep about the same length.
        for (Ref<SceneObject> target : targets) target->SetPosition(target->Position() + Vector3(0.001f, 0.001f));
        runtime.Frame(0);
    }
}
BENCHMARK(Agents)->Name("agents_300")->Unit(benchmark::kMillisecond);

}  // namespace
