/*
 * Asks for a path to the target once, at Init, and lays an arrow on each of its points except the
 * last. From then on each frame moves each arrow a fixed step towards its next point, and an arrow
 * that reaches the end starts again at the beginning.
 */
#include "game/battle/scripting/waves/EnemyWavesObjectiveEventTrigger.h"

#include "engine/content/Companions.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathRequester.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(EnemyWavesObjectiveEventTrigger, EnemyWavesTrigger, target, wayPointPrefab, seeker)
COMPANIONS(EnemyWavesObjectiveEventTrigger, seeker)

constexpr float stepPerFrame = 0.01f, nearEnough = 0.1f;

void EnemyWavesObjectiveEventTrigger::OnFrame() {
    EnemyWavesTrigger::OnFrame();
    for (WayPointMarker& marker : wayPoints) Crawl(marker);
}

void EnemyWavesObjectiveEventTrigger::DrawPath() {
    if (!seeker || !target || !wayPointPrefab) return;
    seeker->Request(object->Position(), target->Position(), [this](const Path& path) { OnPathComplete(path); });
}

void EnemyWavesObjectiveEventTrigger::OnPathComplete(const Path& path) {
    road = path.Smoothed();
    // Four points give three arrows, with the ids 0 to 2; a road of one point or none gives no
    // arrow.
    for (int id = 0; id + 1 < std::ssize(road); ++id) {
        const Ref<SceneObject> arrow = MakeCopy(wayPointPrefab, road[id]);
        // The angle looks backwards, from the next point to this one, because the picture of the
        // arrow points to the left.
        arrow->SetRotation(AngleOf(road[id] - road[id + 1]));
        wayPoints.push_back({arrow, road[id + 1], id});
    }
}

void EnemyWavesObjectiveEventTrigger::Crawl(WayPointMarker& marker) {
    const Ref<SceneObject> arrow = marker.wayPointGO;
    const Vector2 behind = Vector2(arrow->Position()) - marker.nextTargetPoint;
    if (behind.Length() < nearEnough) {
        // There is one arrow fewer than points, so the index after this id is always on the road.
        // With three arrows, the one that arrives at road[3] goes from id 2 to 0, jumps to road[0]
        // and heads for road[1].
        marker.currentWayPointID = (marker.currentWayPointID + 1) % static_cast<int>(wayPoints.size());
        if (marker.currentWayPointID == 0) arrow->SetPosition(road[0]);
        marker.nextTargetPoint = road[marker.currentWayPointID + 1];
    }
    arrow->SetPosition(engine::MoveTowards(arrow->Position(), marker.nextTargetPoint, stepPerFrame));
    arrow->SetRotation(AngleOf(behind));
}

}  // namespace GVLEngine::PlayState::Events
