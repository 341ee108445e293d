/*
 * Times the simulation of a battle, without drawing it: the mean frame for three sizes of crowd,
 * the longest frame of a round, and the fog alone. Each benchmark builds its Fight before the
 * timed loop, so setting up and piling up cost nothing. The longest frames are measured by the
 * thread's own clock and handed over as manual time.
 */
#include "bench/Fight.h"
#include "bench/ThreadSeconds.h"
#include "engine/content/Content.h"
#include "engine/core/Random.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

#include <benchmark/benchmark.h>

using namespace engine;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

void MeanFrame(benchmark::State& state, int zombies) {
    Fight fight(zombies);
    for (auto _ : state) fight.Frame();
    fight.Check(state);
}
// The number of iterations is fixed to one round, so that each size is measured over the same walk
// through all stations.
BENCHMARK_CAPTURE(MeanFrame, 150, 150)->Name("battle_150")->Iterations(Fight::round)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MeanFrame, 1000, 1000)->Name("battle_1000")->Iterations(Fight::round)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MeanFrame, 5000, 5000)->Name("battle_5000")->Iterations(Fight::round)->Unit(benchmark::kMillisecond);

double LongestOf(int count, const std::function<void()>& frame) {
    double longest = 0;
    for (int i = 0; i < count; ++i) longest = std::max(longest, ThreadSeconds(frame));
    return longest;
}

void WorstFrame(benchmark::State& state) {
    Fight fight(1000);
    // One iteration is a whole round, and its time is that of the single longest frame, in seconds
    // as SetIterationTime wants.
    for (auto _ : state) state.SetIterationTime(LongestOf(Fight::round, [&] { fight.Frame(); }));
    fight.Check(state);
}
BENCHMARK(WorstFrame)->Name("worst_frame_1000")->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

Vector3 RandomPlace() { return {Random::Float(-22, 22), Random::Float(-22, 22)}; }

// The longest of the six frames of a pass, with all else switched off. The heroes look elsewhere in each pass.
void Fog(benchmark::State& state) {
    Fight fight(150);
    for (int i = 0; i < 20; ++i) MakeCopy(Content::Template("vision/Lookout"), RandomPlace());
    for (int i = 0; i < 10; ++i) fight.Frame();
    // This also stops the parts that move the heroes, so the loop below places their sight by
    // hand.
    for (const Ref<SceneObject> root : fight.runtime.CurrentScene().Roots())
        for (const Ref<Component> component : root->GetAllInChildren<Component>())
            if (component->object->Name() != "Fog") component->SetEnabled(false);

    for (auto _ : state) {
        for (const auto& member : TeamController::SharedInstance->teamMemberObjectList)
            member.ai->unitVision.position = RandomPlace();
        // Runs the runtime directly, not fight.Frame, which would send the heroes about and spawn
        // new zombies.
        state.SetIterationTime(LongestOf(6, [&] { fight.runtime.Frame(1.0f / 60); }));
    }
}
BENCHMARK(Fog)->Name("fog_worst_frame")->Iterations(1000)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
