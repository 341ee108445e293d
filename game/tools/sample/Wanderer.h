#pragma once
#include "engine/core/SceneObject.h"
#include "game/Common.h"

namespace GVLEngine::Sample {

// Walks from point to point and rests at each, round and round.
class Wanderer : public Component {
public:
    std::vector<Vector2> points;
    float speed = 1;  // units a second
    float rest = 1;   // seconds
    Ref<SceneObject> body;  // looks where it goes

    void OnEnable() override;
    DESCRIBED

private:
    Routine Wander();
};

}  // namespace GVLEngine::Sample
