#include "game/tools/sample/Wanderer.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Sample {

FIELDS(Wanderer, points, speed, rest, body)

void Wanderer::OnEnable() { StartRoutine(Wander()); }

engine::Routine Wanderer::Wander() {
    for (std::size_t next = 0; !points.empty(); next = (next + 1) % points.size()) {
        const Vector2 goal = points[next];
        if (body) body->SetLocalScale({goal.x < object->Position().x ? -1.0f : 1.0f, 1, 1});
        while (engine::Distance(Vector2(object->Position()), goal) > 0) {
            object->SetPosition(engine::MoveTowards(object->Position(), goal, speed * engine::Time::Frame()));
            co_await engine::NextFrame();
        }
        co_await engine::Seconds(rest);
    }
}

}  // namespace GVLEngine::Sample
