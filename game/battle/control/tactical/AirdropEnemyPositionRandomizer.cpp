/*
 * On the first frame, moves each child of its object to a random point inside the polygon
 * collider, by drawing from the bounding box until a point falls inside.
 */
#include "game/battle/control/tactical/AirdropEnemyPositionRandomizer.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"

namespace GVLEngine {

FIELDS(AirdropEnemyPositionRandomizer, polygonCollider)

static constexpr int mostDraws = 1000;  // a polygon may enclose nothing

void AirdropEnemyPositionRandomizer::OnFirstFrame() {
    if (!polygonCollider) return Log::Error("No PolygonCollider2D attached to the enemy group.");
    for (const Ref<SceneObject> enemy : object->Children()) Scatter(*enemy);
}

bool AirdropEnemyPositionRandomizer::IsPointInPolygon(Vector2 point) const { return polygonCollider->Contains(point); }

// Draws outside the polygon are thrown away. After a thousand misses the enemy stays where it was;
// otherwise only x and y change.
void AirdropEnemyPositionRandomizer::Scatter(SceneObject& enemy) const {
    const engine::Rect box = polygonCollider->Bounds();
    for (int draw = 0; draw < mostDraws; ++draw) {
        const Vector2 point{Random::Float(box.x, box.x + box.width), Random::Float(box.y, box.y + box.height)};
        if (IsPointInPolygon(point)) return enemy.SetPosition({point, enemy.Position().z});
    }
}

}  // namespace GVLEngine
