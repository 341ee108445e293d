/*
 * Measures how long whole frames take with 1000 or 3000 moving trigger circles. Areas fills a
 * fresh runtime from a fixed seed, so its runs begin with the same crowd. From then on the
 * Wanderers move themselves in OnFrame, and the area callbacks keep their counts of neighbours.
 */
#include "engine/core/Random.h"
#include "engine/core/Runtime.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr float field = 40;

// Walks about the field and knows whom it touches.
class Wanderer : public Component {
public:
    Vector2 velocity;
    int neighbours = 0;
    void OnFrame() override {
        Vector2 position = object->Position();
        // The sign is set by the side it is on, not flipped, so one still outside in the next
        // frame keeps heading back: at x = 21 a velocity of 2 becomes -2 and stays -2.
        if (std::abs(position.x) > field / 2)
            velocity.x = position.x > 0 ? -std::abs(velocity.x) : std::abs(velocity.x);
        if (std::abs(position.y) > field / 2)
            velocity.y = position.y > 0 ? -std::abs(velocity.y) : std::abs(velocity.y);
        object->SetPosition(position + velocity * Time::Frame());
    }
    void OnAreaEnter(Collider&) override { ++neighbours; }
    void OnAreaLeave(Collider&) override { --neighbours; }
    DESCRIBED
};
FIELDS(Wanderer)

// Whole frames with one fixed step each.
void Areas(benchmark::State& state, int count) {
    Random::Seed(1);
    Runtime runtime;
    Time::SetFrameLength(Time::fixedStep);
    for (int i = 0; i < count; ++i) {
        Ref<SceneObject> object = SceneObject::Make("area");
        object->SetPosition(Vector2{Random::Float(-field, field), Random::Float(-field, field)} / 2);
        object->Add<CircleCollider>()->trigger = true;
        object->Add<Wanderer>()->velocity = {Random::Float(-2, 2), Random::Float(-2, 2)};
    }
    // One frame ahead of the timing, so that the frame which meets all objects new isn't measured.
    runtime.Frame(Time::fixedStep);
    for (auto _ : state) runtime.Frame(Time::fixedStep);
}
BENCHMARK_CAPTURE(Areas, 1000, 1000)->Name("areas_1000")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Areas, 3000, 3000)->Name("areas_3000")->Unit(benchmark::kMillisecond);

}  // namespace
