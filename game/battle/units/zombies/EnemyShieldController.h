#pragma once
#include "game/battle/units/zombies/EnemyStaminaController.h"

namespace GVLEngine::Entity::Enemy {

// The shield that another zombie gave.
class EnemyShieldController : public EnemyBarController {
public:
    void Init() override;
    void Refresh() override;
    bool TakeDamage(float damage, DamageType damageType, Ref<HeroData> attackerHero);  // true when it is used up
    void IncreaseShield(float shield);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Enemy
