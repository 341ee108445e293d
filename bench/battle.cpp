#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/core/Random.h"
#include "engine/core/Runtime.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/HeroData.h"

#include <benchmark/benchmark.h>

#include <ctime>

using namespace engine;
using GVLEngine::Data::HeroData;
using GVLEngine::Entity::Enemy::EnemyAIBehaviour;
using GVLEngine::Entity::Hero::HeroAIBehaviour;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

void MakeGround() {
    const Ref<SceneObject> scene = SceneObject::Make("Scene");
    scene->SetActive(false);
    MakeCopy(Content::Template("battle/Mission"), scene)->GetInChildren<PathGraph>()->area = {-25, -25, 50, 50};
    scene->SetActive(true);
    for (int i = 0; i < 30; ++i) {
        const Ref<SceneObject> wall = SceneObject::Make("Wall");
        wall->layer = Layers::Find("Obstacle");
        wall->SetPosition({Random::Float(-22, 22), Random::Float(4, 22) * (i % 2 ? 1.0f : -1.0f)});
        wall->Add<BoxCollider>()->size = {Random::Float(1, 4), 1};
        wall->Add<PathObstacle>();
    }
}

Vector3 RandomPlace() { return {Random::Float(-22, 22), Random::Float(-22, 22)}; }

// Three heroes in the middle of zombies that can't die.
struct Battle {
    Runtime runtime;
    std::vector<Ref<HeroAIBehaviour>> heroes;
    std::vector<Ref<SceneObject>> zombies;

    explicit Battle(int count) {
        static const bool isLoaded = (Content::Load("content"), true);
        benchmark::DoNotOptimize(isLoaded);
        Time::SetFrameLength(1.0f / 60);
        Random::Seed(1);
        MakeGround();

        for (const char* name : {"heroes/Ziro", "heroes/Harper", "heroes/Mason"}) {
            const float x = static_cast<float>(heroes.size()) * 1.5f - 1.5f;
            const Ref<SceneObject> object = MakeCopy(Content::Template("units/Hero"), Vector3(x, 0));
            heroes.push_back(object->Get<HeroAIBehaviour>());
            heroes.back()->InitHeroParameters(Content::Find<HeroData>(name));
            heroes.back()->SetUnitVision();
            TeamController::SharedInstance->AddHeroToTheTeam(object);
        }
        constexpr const char* kinds[] = {"zombies/Slowie",  "zombies/Slowie", "zombies/Sprinter",
                                         "zombies/Hardhat", "zombies/Nurse",  "zombies/Sleeper"};
        for (int i = 0; i < count; ++i) {
            zombies.push_back(MakeCopy(Content::Template(kinds[i % std::size(kinds)]), RandomPlace()));
            const auto zombie = zombies.back()->Get<EnemyAIBehaviour>();
            zombie->autoTargetOnStart = true;
            zombie->hpMultiplicator = 1e6f;
        }
    }
};

// Each zombie starts again from somewhere every 1000 frames.
void Fight(benchmark::State& state, int count) {
    Battle battle(count);
    auto& [runtime, heroes, zombies] = battle;
    std::size_t number = 0;
    const auto frame = [&] {
        for (const Ref<HeroAIBehaviour>& hero : heroes) hero->stamina = hero->staminaMax;
        if (++number % 1000 < zombies.size()) zombies[number % 1000]->SetPosition(RandomPlace());
        runtime.Frame(1.0f / 60);
    };
    for (int i = 0; i < 1000; ++i) frame();
    for (auto _ : state) frame();
}
BENCHMARK_CAPTURE(Fight, 150, 150)->Name("battle_150")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Fight, 1000, 1000)->Name("battle_1000")->Unit(benchmark::kMillisecond);

double ThreadSeconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

// The longest of the six frames of a pass, with all else switched off. The heroes look elsewhere in each pass.
void Fog(benchmark::State& state) {
    Battle battle(150);
    for (int i = 0; i < 20; ++i) MakeCopy(Content::Template("vision/Lookout"), RandomPlace());
    for (int i = 0; i < 10; ++i) battle.runtime.Frame(1.0f / 60);
    for (const Ref<SceneObject> root : battle.runtime.CurrentScene().Roots())
        for (const Ref<Component> component : root->GetAllInChildren<Component>())
            if (component->object->Name() != "Fog") component->SetEnabled(false);

    for (auto _ : state) {
        for (const Ref<HeroAIBehaviour>& hero : battle.heroes) hero->unitVision.position = RandomPlace();
        double worst = 0;
        for (int i = 0; i < 6; ++i) {
            const double start = ThreadSeconds();
            battle.runtime.Frame(1.0f / 60);
            worst = std::max(worst, ThreadSeconds() - start);
        }
        state.SetIterationTime(worst);
    }
}
BENCHMARK(Fog)->Name("fog_worst_frame")->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
