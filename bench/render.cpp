/*
 * Measures sprites in three separate ways: frames of a runtime without a painter, drawing alone
 * into an output in memory, and turning one picture into pixels. The first two share Crowd, which
 * sets up a camera and a grid of sprites that all show the same picture.
 */
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "engine/render/Picture.h"
#include "engine/render/Renderer.h"
#include "engine/render/ScreenPainter.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/output/SoftwareOutput.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

Picture MakePicture() {
    Picture picture;
    PictureShape body, eye;
    body.curve = {{-40, 0}, {0, -40}, {40, 0}, {0, 40}};
    eye.circle = {10, 10, 8};
    picture.shapes = {body, eye};
    return picture;
}

struct Crowd {
    Runtime runtime;
    Picture picture = MakePicture();
    explicit Crowd(int count) {
        SceneObject::Make("camera")->Add<Camera>();
        for (int i = 0; i < count; ++i) {
            Ref<SceneObject> object = SceneObject::Make("sprite");
            // Thirty to a row: sprite 31 is in column 1 of row 1, at (-14, -7). The 500 sprites
            // fill 16 rows and 20 places of the next.
            object->SetPosition({static_cast<float>(i % 30) - 15, static_cast<float>(i / 30) - 8});
            Ref<SpriteRenderer> sprite = object->Add<SpriteRenderer>();
            sprite->picture = &picture;
            sprite->sortByY = true;
        }
        runtime.Frame(0.02f);
    }
};

// What sprites cost a headless frame.
void FrameWithoutPicture(benchmark::State& state) {
    Crowd crowd(static_cast<int>(state.range(0)));
    for (auto _ : state) crowd.runtime.Frame(0.02f);
}
BENCHMARK(FrameWithoutPicture)->Name("headless_sprites")->Arg(500)->Unit(benchmark::kMillisecond);

void FrameInMemory(benchmark::State& state) {
    Crowd crowd(static_cast<int>(state.range(0)));
    SoftwareOutput output({1280, 720});
    ScreenPainter painter(output);
    // No frame runs between the draws, so the figure holds no stepping of the runtime.
    for (auto _ : state) Renderer::Current().Draw(painter);
}
BENCHMARK(FrameInMemory)->Name("drawn_sprites")->Arg(500)->Unit(benchmark::kMillisecond);

void RasteriseAPicture(benchmark::State& state) {
    const Picture picture = MakePicture();
    // Benchmark arguments are whole numbers, so this one is in hundredths: 75 gives 0.75.
    // DoNotOptimize keeps the compiler from dropping the unused result.
    for (auto _ : state) benchmark::DoNotOptimize(picture.Rasterise(static_cast<float>(state.range(0)) / 100));
}
BENCHMARK(RasteriseAPicture)->Name("picture_pixels")->Arg(75)->Arg(300)->Unit(benchmark::kMillisecond);

}  // namespace
