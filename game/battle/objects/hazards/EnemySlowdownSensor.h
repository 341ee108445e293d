#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::PowerUps {

// Slows the zombies in the trigger area of a dropped power-up. They leave it also when it disappears.
class EnemySlowdownSensor : public Component {
public:
    bool isSensorActive = true;

    RefList<SceneObject> entityStepin;  // once for each hit box, as often as it was slowed

    void OnFirstFrame() override;
    void OnAreaEnter(Collider& other) override;
    void OnAreaLeave(Collider& other) override;
    DESCRIBED

private:
    float speedMul = 1;
};

}  // namespace GVLEngine::PlayState::PowerUps
