#pragma once
#include "game/battle/Common.h"

#include <functional>

namespace GVLEngine {
class PausableObject;
}

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// Counts, while its object is active, how long a hero that is down can still be revived. In real time.
class PanicController : public Component {
public:
    float panicTime = 0;
    Ref<SceneObject> panicBarDisplayRef;
    Ref<SceneObject> reviveSign;  // shown while the backpack holds what would help
    Ref<HeroAIBehaviour> ai;
    Ref<PausableObject> pausableObject;

    void OnEnable() override;
    void Bind(Ref<PausableObject> pause, std::function<void()> die);  // for a hero without a `HeroAIBehaviour`
    void StartPanic();
    void StopPanic();    // the hero dies
    void CancelPanic();  // the hero was revived
    Routine DoPanic();
    DESCRIBED

private:
    bool IsHeld() const;
    void ShowTimeLeft(float share);
    void ShowReviveSign();
    void ShowSynergyIcon(bool shown);

    std::function<void()> boundDeath;
};

}  // namespace GVLEngine::Entity::Hero
