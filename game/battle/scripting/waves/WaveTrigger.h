#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// A node that sends zombies in waves and announces them at the screen's edge. It goes when the mission ends.
class WaveTrigger : public GameEventTrigger {
public:
    int currentWaveID = 1;

    void Refresh() override;

    // Where a countdown marker points.
    static Vector3 GetSpawnerGroupAvrgLocation(const std::vector<Ref<SceneObject>>& spawnerList);
    DESCRIBED

protected:
    static constexpr int pointsPerMarker = 3;

    // The markers show the face of `enemyType` when there is one.
    void AnnounceGroup(const std::vector<Ref<SceneObject>>& spawnPoints, float seconds, Ref<SceneObject> enemyType);
    void RemoveCountdownMarker();
};

}  // namespace GVLEngine::PlayState::Events
