#pragma once
#include "engine/core/Runtime.h"
#include "engine/core/SceneObject.h"

#include <vector>

namespace benchmark {
class State;
}
namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

// A battle at its worst, of the real templates, with fog and HUD: three heroes who are sent about and never fall, in a
// pile of zombies. For each zombie that dies another comes from the edge. It is the same fight every time.
//     Fight fight(1000);
//     for (auto _ : state) fight.Frame();
//     fight.Check(state);
class Fight {
public:
    static constexpr int round = 1200;  // frames in which the heroes have been everywhere: measure whole rounds

    explicit Fight(int zombieCount);  // plays until they have piled up
    void Frame();                     // a sixtieth of a second
    // Fails the benchmark unless the frames since the pile-up were a fight.
    void Check(benchmark::State& state) const;

    engine::Runtime runtime;

private:
    using Zombie = engine::Ref<GVLEngine::Entity::Enemy::EnemyAIBehaviour>;

    void TendHeroes();
    void ReplaceTheDead();

    std::vector<Zombie> zombies;
    int frames = 0;
    struct {
        int deaths = 0, wounds = 0, runningFrames = 0;
    } tally;
};
