#pragma once
#include "game/battle/units/targets/TargetChecker.h"

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// Ends a hero's walk: at a place, at a zombie in range, at a turret to sit in.
class HeroTargetChecker : public Tools::TargetChecker {
public:
    Ref<HeroAIBehaviour> ai;

    void OnFirstFrame() override;
    void CheckTargets() override;
    void TurretTartgetReached(Ref<SceneObject> turret);
    float GetDistanceFromTarget() const;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero
