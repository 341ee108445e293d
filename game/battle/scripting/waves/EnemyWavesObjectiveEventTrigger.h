#pragma once
#include "game/battle/scripting/waves/EnemyWavesTrigger.h"

namespace GVLEngine::PlayState::Events {

struct WayPointMarker {
    Ref<SceneObject> wayPointGO;
    Vector2 nextTargetPoint;
    int currentWayPointID = 0;  // the point that it passed last
};

// Also shows the zombies' way from here to their target, by arrows that crawl along it.
class EnemyWavesObjectiveEventTrigger : public EnemyWavesTrigger {
public:
    Ref<SceneObject> target;
    Ref<SceneObject> wayPointPrefab;  // points to the left
    Ref<PathRequester> seeker;        // comes by itself in content

    void Init() override { DrawPath(); }
    void OnFrame() override;

    void DrawPath();
    void OnPathComplete(const Path& path);
    DESCRIBED

private:
    void Crawl(WayPointMarker& marker);

    std::vector<Vector2> road;
    std::vector<WayPointMarker> wayPoints;
};

}  // namespace GVLEngine::PlayState::Events
