#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

namespace GVLEngine {

class FreezingArea;
class PausableObject;

// A support item that hits the zombies around it when it lands, and for a while catches each one that comes, once.
class LingeringHazard : public Component {
public:
    Ref<PausableObject> pausableObject;

    bool effectStarted = false;
    float elapsedLifeTime = 0, elapsedShotTime = 0;
    Ref<FreezingArea> area;
    RefList<Entity::Enemy::EnemyAIBehaviour> caughtEnemies;

    void OnFrame() override;
    void Kill();  // the area fades out, and then takes this object along
    DESCRIBED

protected:
    struct Effect {
        float range = 0;  // pixels
        float lifeTime = 0;
        int impactDamage = 0;
        float scanInterval = 0;
        // Of the after-effect. A scan deals one tick of it at once.
        Data::DamageType type{};
        int tickDamage = 0;
        float tickInterval = 0, duration = 0;
    };
    void Land(const Effect& newEffect, Ref<SceneObject> areaTemplate);  // whose radius is 1

private:
    void Scan();
    void Catch(Ref<Entity::Enemy::EnemyAIBehaviour> zombie, float damage, Data::DamageType damageType);
    float Radius() const { return effect.range / pixelsPerUnit; }

    Effect effect;
};

}  // namespace GVLEngine
