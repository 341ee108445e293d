/*
 * Measures drawing in two ways: a Fight sent through SDL to a hidden OpenGL window, and the
 * shipped missions painted in software. DrawFight times simulation and drawing together but leaves
 * presenting out, and also gives the number of draw calls. WorstMission plays each mission's scene
 * from freshly loaded content and reports the slowest, by whatever measure it is handed. Fights
 * and missions that log errors or don't get going fail the benchmark instead of giving a figure.
 */
#include "bench/Fight.h"
#include "bench/ThreadSeconds.h"
#include "engine/content/Content.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/ScreenPainter.h"
#include "engine/render/output/CardOutput.h"
#include "engine/render/output/SoftwareOutput.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/RunningEvent.h"

#include <SDL2/SDL.h>
#include <benchmark/benchmark.h>

#include <set>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::PlayState::Events;

namespace {

// OpenGL without a display. SDL gathers what it is given, and calls the driver only when a frame is presented.
class HiddenCard {
public:
    HiddenCard() {
        // The hints must be set before the video starts. The override priority wins over a driver
        // named in the environment.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        SDL_setenv("GALLIUM_NOOP", "1", false);  // an imitated card would do its work between the frames
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_OPENGL);
        SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        // output stays empty then, which is how DrawFight learns that there is no card.
        if (!renderer) return;
        const SDL_Rect dot{0, 0, 1, 1};
        SDL_RenderSetViewport(renderer, &dot);  // spares an imitated card the pixels
        output.emplace(*renderer);
    }
    ~HiddenCard() {
        // The output refers to the renderer, so it has to go before the window and the video
        // system.
        output.reset();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    std::optional<CardOutput> output;

private:
    SDL_Window* window;
};

// Times whole frames up to the driver, and gives the most draw calls of any.
int DrawFight(benchmark::State& state, int zombies) {
    HiddenCard card;
    if (!card.output) {
        state.SkipWithError(SDL_GetError());
        return 0;
    }
    Fight fight(zombies);
    ScreenPainter painter(*card.output, true);
    int mostCalls = 0;
    for (auto _ : state) {
        fight.Frame();
        Renderer::Current().Draw(painter);
        // Presenting hands the gathered calls to the driver, whose work is not to be timed. It
        // must still happen in each frame, or the calls would pile up.
        state.PauseTiming();
        mostCalls = std::max(mostCalls, card.output->DrawCalls());
        card.output->Present(false);
        state.ResumeTiming();
    }
    fight.Check(state);
    const auto isOnScreen = [](Ref<SceneObject> zombie) { return Camera::Main()->View().Contains(zombie->Position()); };
    int shown = 0;
    for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy")) shown += isOnScreen(zombie);
    // Zombies out of view would make the drawing look cheap. Of 1000 at least 750 must be in view
    // after the last frame, of 150 at least 112.
    if (shown < zombies * 3 / 4) state.SkipWithError("too few zombies are on the screen");
    return mostCalls;
}

void OneRound(benchmark::internal::Benchmark* figure) {
    figure->Iterations(Fight::round)->Unit(benchmark::kMillisecond);
}

void DrawnBattle(benchmark::State& state, int zombies) { DrawFight(state, zombies); }
BENCHMARK_CAPTURE(DrawnBattle, 150, 150)->Name("drawn_battle_150")->Apply(OneRound);
BENCHMARK_CAPTURE(DrawnBattle, 1000, 1000)->Name("drawn_battle_1000")->Apply(OneRound);

void DrawCalls(benchmark::State& state) { state.SetLabel(std::to_string(DrawFight(state, 1000)) + " calls"); }
BENCHMARK(DrawCalls)->Name("draw_calls_1000")->Apply(OneRound);

// A shipped mission, drawn without a graphics card. No picture is ready beforehand.
class Mission {
public:
    explicit Mission(const std::string& scene) {
        Log::Clear();
        Random::Seed(1);
        Time::SetFrameLength(frameSeconds);
        // Roster and team are records of the content and are changed in place. WorstMission
        // therefore loads the content anew before each mission.
        const auto roster = Content::All<Data::SurvivorsData>().at(0);
        for (const char* name : {"Ziro", "Harper", "Mason"}) {  // for the missions that bring no squad
            roster->SetSurvivorStatusByHeroData(roster->GetHeroDataByName(name), Data::UnitStatus::UNLOCKED);
            Content::All<Data::TeamData>().at(0)->AddTeamMember(roster->GetHeroDataByName(name));
        }
        RunWeeklyEventUntil(DateTime::Of(2100, 1, 1));
        Content::ServeScenes();
        // Only asks for the scene. No frame may run in this constructor, since LoadMission times
        // the first one, in which the loading happens.
        Scenes::Load(scene);
    }

    void DrawnFrame() {
        Frame();
        Renderer::Current().Draw(painter);
    }

    // Taps through the opening, and sets more zombies on the squad than any mission does at once.
    bool GetBusy() {
        for (int frame = 0; !IsPlayable(); ++frame) {
            // Gives up after 7200 frames, two minutes of game time, so that an opening that never
            // ends can't hang the benchmark.
            if (frame > 120 * 60) return false;
            // A tap every ten frames: pressed in frame 20, say, and released in 21. Pressing is
            // limited to dialogues, so that no tap orders the squad about.
            if (frame % 10 == 0 && ClickManager::IsIn(ControlMode::ON_DIALOGUE)) Pointer::Press(Screen::Size() / 2);
            if (frame % 10 == 1) Pointer::Release(Screen::Size() / 2);
            Frame();
        }
        const Rect view = Camera::Main()->View();
        for (int i = 0; i < 40; ++i) {
            // Every fourth is a Hardhat, which makes 10 of them and 30 Slowies.
            const auto zombie = MakeEnemy(Content::Template(i % 4 ? "zombies/Slowie" : "zombies/Hardhat"));
            zombie->autoTargetOnStart = true;
            ReleaseEnemy(zombie, view.Centre() + Vector2{Random::Float(-5, 5), Random::Float(-3, 2)}, 1);
        }
        // A second and a half for the zombies to close in before anything is timed.
        for (int frame = 0; frame < 90; ++frame) Frame();
        return true;
    }

private:
    static constexpr float frameSeconds = 1.0f / 60;

    // The three seconds keep the first moments, before a script has taken control, from passing as
    // playable.
    static bool IsPlayable() { return Time::RealClock() > 3 && !ClickManager::IsScripted(); }
    void Frame() {
        // There is no team before the scene is loaded, so the first frame skips this. Later the
        // refill keeps the squad alive through the measurement.
        if (const auto team = PlayState::Management::Team::TeamController::SharedInstance)
            for (const auto& member : team->LiveMembers()) member.ai->stamina = member.ai->staminaMax;
        runtime.Frame(frameSeconds);
    }

    Runtime runtime;
    // Must be declared before the painter, which is built on it.
    SoftwareOutput output{Screen::Size()};
    ScreenPainter painter{output, true};
};

// Reports the mission for which `seconds` gives the most.
void WorstMission(benchmark::State& state, const std::function<double(Mission&)>& seconds) {
    Content::Reload("content");
    // Keeps copies of the names, since the records are reloaded in the loop below; a scene shared
    // by several missions is played once.
    std::set<std::string> scenes;
    for (const auto& record : Content::All<Data::MissionData>())
        if (!record->sceneName.empty()) scenes.insert(record->sceneName);
    for (auto _ : state) {
        double worst = 0;
        for (const std::string& scene : scenes) {
            Content::Reload("content");
            Mission mission(scene);
            worst = std::max(worst, seconds(mission));
            if (Log::HasErrors()) state.SkipWithError((scene + " logged an error").c_str());
        }
        state.SetIterationTime(worst);
    }
}

void Once(benchmark::internal::Benchmark* figure) {
    figure->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);
}

// The mean frame of a second's fight, with all pixels filled.
void SoftwareMission(benchmark::State& state) {
    WorstMission(state, [&](Mission& mission) {
        if (!mission.GetBusy()) state.SkipWithError("a mission's opening does not end");
        // One frame outside the timing, so that pictures drawn for the first time don't weigh on
        // the mean.
        mission.DrawnFrame();
        return ThreadSeconds([&] { for (int frame = 0; frame < 60; ++frame) mission.DrawnFrame(); }) / 60;
    });
}
BENCHMARK(SoftwareMission)->Name("software_mission")->Apply(Once);

// From asking for the scene to its first finished picture.
void LoadMission(benchmark::State& state) {
    WorstMission(state, [](Mission& mission) { return ThreadSeconds([&] { mission.DrawnFrame(); }); });
}
BENCHMARK(LoadMission)->Name("load_mission")->Apply(Once);

}  // namespace
