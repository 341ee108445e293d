#pragma once
#include "game/battle/objects/common/LoopSound.h"
#include "game/legacy/units/OldUnit.h"

namespace GVLEngine {
class PausableObject;
class UsageSensorBehaviour;
class UsageTimerUIController;
}  // namespace GVLEngine

namespace GVLEngine::Entity::Deprecated {

enum class BARRICADE_STATE { BLUEPRINT, ON_CONSTRUCT, CONSTRUCTED };

// A blueprint that heroes build up, which blocks the way until it is knocked down and is a blueprint again.
class BarricadeBehaviour : public Component {
public:
    Ref<PausableObject> pausableObject;
    Ref<SceneObject> UI;  // holds the ring
    Ref<UsageTimerUIController> UIController;
    Ref<AnimationMachine> animator;
    Ref<SceneObject> obstacle;
    Ref<UsageSensorBehaviour> usageSensor;
    BARRICADE_STATE states{};
    float timeNeedToOpen = 0, openTimeElapsed = 0;  // seconds of one hero's work
    float stamina = 50, maxStamina = 50;
    Ref<StaminaController> staminaController;
    Ref<Sound> buildHammer, buildComplete;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override { hammering.Stop(); }

    void OnTryBuild(float elapsed);
    void Build();
    bool TakeDamage(int damage);  // true when it collapsed
    void Collapse();
    void Shake();
    DESCRIBED

private:
    LoopSound hammering;
};

}  // namespace GVLEngine::Entity::Deprecated
