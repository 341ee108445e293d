/*
 * Measures what the engine's objects cost by themselves: a frame with a thousand moving ones, and
 * the switching on and off of pooled ones. Both copy the same small template and fix the frame
 * length, so that each frame moves the objects by the same step.
 */
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

class Mover : public Component {
public:
    float speed = 1;
    Ref<SceneObject> shadow;
    void OnFrame() override { object->SetPosition(object->Position() + Vector3(speed * Time::Frame(), 0)); }
    DESCRIBED
};
FIELDS(Mover, speed, shadow)

std::unique_ptr<SceneObject> Bullet() {
    std::unique_ptr<SceneObject> bullet = SceneObject::MakeTemplate("Bullet");
    // The shadow is both a child and the target of a field, so a copy has to deal with a hierarchy
    // and a reference.
    bullet->Add<Mover>()->shadow = SceneObject::Make("Shadow", bullet.get());
    return bullet;
}

void Objects(benchmark::State& state) {
    Runtime runtime;
    Time::SetFrameLength(Time::fixedStep);
    const auto bullet = Bullet();
    for (int i = 0; i < 1000; ++i) MakeCopy(Ref<SceneObject>(bullet.get()));
    // The first frame after the copying stays out of the measurement.
    runtime.Frame(0);
    for (auto _ : state) runtime.Frame(0);
}
BENCHMARK(Objects)->Name("objects_1000")->Unit(benchmark::kMillisecond);

// Ten thousand activations and returns, a hundred of them between two frames.
void Pool(benchmark::State& state) {
    Runtime runtime;
    Time::SetFrameLength(Time::fixedStep);
    const auto bullet = Bullet();
    std::vector<Ref<SceneObject>> pool;
    for (int i = 0; i < 10000; ++i) {
        pool.push_back(MakeCopy(Ref<SceneObject>(bullet.get())));
        pool.back()->SetActive(false);
    }
    for (auto _ : state) {
        // One pass plays 100 frames for the 10000 objects. The pool's size must stay a multiple of
        // 100, or the inner loops would run past its end. Each pass leaves all objects inactive,
        // as it found them.
        for (std::size_t first = 0; first < pool.size(); first += 100) {
            for (std::size_t i = first; i < first + 100; ++i) pool[i]->SetActive(true);
            runtime.Frame(0);
            for (std::size_t i = first; i < first + 100; ++i) pool[i]->SetActive(false);
        }
    }
}
BENCHMARK(Pool)->Name("pool_10000")->Unit(benchmark::kMillisecond);

}  // namespace
