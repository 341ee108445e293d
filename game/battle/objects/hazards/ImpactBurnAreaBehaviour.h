#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct UniquePowerUpParameters;
}

namespace GVLEngine {

// Burning ground. Whoever lays it tells how it burns.
class ImpactBurnAreaBehaviour : public Component {
public:
    float effectDuration = 0;  // seconds
    Data::DamageType damageType{};
    float damage = 0;
    float damageTime = 0;  // between two ticks
    float postDamageDuration = 0;

    void SetParameters(Ref<Data::EnemyData> enemyData);
    void SetParameters(Ref<Data::WeaponData> weaponData, int level);
    void SetParameters(const Data::UniquePowerUpParameters& powerUp);
    DESCRIBED
};

}  // namespace GVLEngine
