#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// Finds zombies and team-mates around its object. Both ends of a range count.
class AllieRadar : public Component {
public:
    Ref<HeroAIBehaviour> hAI;

    void OnFirstFrame() override;
    Ref<SceneObject> FindClosestEnemy(float min, float max) const;
    Ref<SceneObject> FindClosestAndWeakestAllie(float min, float max) const;
    Ref<SceneObject> FindClosestAndLowestPoisionResistAllie(float min, float max) const;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero
