/*
 * Measures the user interface with five hundred widgets, once as the work of a frame and once as
 * painting alone. Both benchmarks start from the same Windows, built and played for a few frames
 * before the timing begins.
 */
#include "engine/core/Runtime.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/ScreenPainter.h"
#include "engine/render/output/SoftwareOutput.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/LayoutGroup.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Ten windows in the common look with fifty widgets each, while a finger moves over them.
struct Windows {
    Runtime runtime;
    Windows() {
        SceneObject::Make("Camera")->Add<Camera>();
        const Ref<Canvas> canvas = SceneObject::Make("Canvas")->Add<Canvas>();
        for (int i = 0; i < 10; ++i) {
            const Ref<SceneObject> window = SceneObject::Make("Window", canvas->object);
            window->Add<Panel>();
            window->Add<GridLayout>()->cellSize = {140, 50};
            for (int j = 0; j < 50; ++j) {
                const Ref<SceneObject> child = SceneObject::Make("Widget", window);
                // Of the fifty in each window, 10 are buttons, 10 are images and 30 are texts.
                if (j % 5 == 0) child->Add<Button>()->label = "Upgrade";
                else if (j % 5 == 1) child->Add<Image>();
                else child->Add<Text>()->text = "Level 12";
            }
        }
        // Lets the layout settle, so that the loops measure a standing interface and not its first
        // arrangement.
        for (int i = 0; i < 3; ++i) runtime.Frame(0.02f);
    }
};

void Widgets(benchmark::State& state) {
    Windows windows;
    float x = 0;
    for (auto _ : state) {
        // The finger moves in each frame, if only by a tenth of a pixel, so the search for what
        // lies under it is part of the cost.
        Pointer::Move({x += 0.1f, 300});
        windows.runtime.Frame(0.02f);
    }
}
BENCHMARK(Widgets)->Name("widgets_500")->Unit(benchmark::kMillisecond);

// On a tiny picture, so that filling pixels, which is the screen's own work, counts for little.
void PaintedWidgets(benchmark::State& state) {
    Windows windows;
    SoftwareOutput output({32, 18});
    ScreenPainter painter(output);
    // No frame runs in between, so the same unchanged picture is painted each time and no layout
    // or input is counted.
    for (auto _ : state) Renderer::Current().Draw(painter);
}
BENCHMARK(PaintedWidgets)->Name("painted_widgets_500")->Unit(benchmark::kMillisecond);

}  // namespace
