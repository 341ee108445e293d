#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct UniquePowerUpParameters;
}

namespace GVLEngine {

class DeathAreaSensorBehaviour;

// Burning or poisoned ground that cools out after a while. Whoever lays it tells how it hurts.
class ImpactBurnAreaBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;
    Ref<DeathAreaSensorBehaviour> deathAreaSensorBehaviour;
    float effectDuration = 10;
    float elapsedTime = 0;  // one fixed step for each frame: it runs on in a pause

    void OnEnable() override;
    void OnFrame() override;

    void SetParameters(Ref<Data::EnemyData> enemyData);
    void SetParameters(Ref<Data::WeaponData> weaponData, int level);
    void SetParameters(const Data::UniquePowerUpParameters& powerUp);
    void Kill();
    DESCRIBED

private:
    void SetHarm(Data::DamageType type, int damage, float interval, float duration);
};

}  // namespace GVLEngine
