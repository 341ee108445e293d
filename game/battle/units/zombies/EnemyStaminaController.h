#pragma once
#include "game/battle/units/bars/BarControllerBase.h"

namespace GVLEngine::Entity::Enemy {

class EnemyAIBehaviour;
class EnemyDeathBehaviour;

// What the two bars of a zombie share.
class EnemyBarController : public Tools::BarControllerBase {
public:
    Ref<EnemyAIBehaviour> ai;
    Ref<EnemyDeathBehaviour> deathBehaviour;
    Ref<Sound> takeDamageSound;
    bool isTakeDamageSoundPlaying = false;
    Ref<SoundSource> takeDamageSoundSource;

    Ref<EnemyAIBehaviour> GetAI();
    Ref<EnemyDeathBehaviour> GetEnemyDeathBehaviour();
    void TryPlaySound(Ref<Sound> sound);  // one at a time
    DESCRIBED

protected:
    void FlashBody(DamageType damageType, bool isShield);
};

// A zombie's armour and then its hit points: the bar, and every hit on the zombie.
class EnemyStaminaController : public EnemyBarController {
public:
    void Init() override;
    void Refresh() override;
    // True when this hit took the last hit points. Attacker and weapon may be none; they only reach the kill tasks.
    bool TakeDamage(float damage, DamageType damageType, Ref<HeroData> attackerHero, Ref<WeaponData> weaponData);
    void IncreaseStamina(float stamina);
    void TryCalculateDamageBasedDailyTasks(float damage, DamageType damageType);
    DESCRIBED

private:
    void HitArmor(float damage, DamageType damageType);
};

}  // namespace GVLEngine::Entity::Enemy
