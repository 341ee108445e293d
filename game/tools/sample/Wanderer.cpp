/*
 * Moves its object along the points in a routine that starts on enabling, turning the body by its
 * horizontal scale.
 */
#include "game/tools/sample/Wanderer.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Sample {

FIELDS(Wanderer, points, speed, rest, body)

void Wanderer::OnEnable() { StartRoutine(Wander()); }

Routine Wanderer::Wander() {
    // With three points, `next` runs 0, 1, 2, 0; without points the routine ends at once.
    for (std::size_t next = 0; !points.empty(); next = (next + 1) % points.size()) {
        const Vector2 goal = points[next];
        if (body) body->SetLocalScale({goal.x < object->Position().x ? -1.0f : 1.0f, 1, 1});
        // Only a distance of exactly 0 ends the walk, so the last step must land on the goal.
        while (Distance(Vector2(object->Position()), goal) > 0) {
            object->SetPosition(MoveTowards(object->Position(), goal, speed * Time::Frame()));
            co_await NextFrame();
        }
        co_await Seconds(rest);
    }
}

}  // namespace GVLEngine::Sample
