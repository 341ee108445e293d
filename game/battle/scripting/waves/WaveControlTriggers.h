#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

class EnemyWavesObjective;

// Completes while that wave is announced or on its way; the number after the last stands for "all are out".
class WaveIDTrigger : public GameEventTrigger {
public:
    Ref<EnemyWavesObjective> enemyWavesObjectiveRef;
    int triggeredWaveID = -1;

    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events

namespace GVLEngine {

// Ends endless waves. The zombies that are out stay.
class WaveDeletionTrigger : public Utils::GameEventTrigger {
public:
    Ref<SceneObject> waveToDeleteOnCompletion;

    void CheckCompletion() override { Complete(); }
    void Complete() override;
    DESCRIBED
};

}  // namespace GVLEngine
