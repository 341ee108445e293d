/*
 * Times a patch of harmful ground and sets up the sensor that does the hurting. One of the
 * SetParameters overloads copies duration and harm from a zombie, weapon or power-up record;
 * SetHarm passes the harm on to the DeathAreaSensorBehaviour. OnFrame counts up to effectDuration
 * and then sets off the cooling animation, and Kill clears the ground away.
 */
#include "game/battle/objects/hazards/ImpactBurnAreaBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/objects/hazards/DeathAreaSensorBehaviour.h"
#include "game/data/gear/PowerUpData.h"

namespace GVLEngine {

FIELDS(ImpactBurnAreaBehaviour, animator, deathAreaSensorBehaviour, effectDuration)
COMPANIONS(ImpactBurnAreaBehaviour, deathAreaSensorBehaviour)
EVENTS(ImpactBurnAreaBehaviour, Kill)

static const engine::GraphCheck<ImpactBurnAreaBehaviour> groundGraph({.triggers = {"CoolOut"}, .events = {"Kill"}},
                                                                     &ImpactBurnAreaBehaviour::animator);

// Pooled ground is switched on again after earlier use, so its clock, the sensor's beat and the
// list of units inside must start afresh. The duration and harm are not reset here and last until
// the next SetParameters.
void ImpactBurnAreaBehaviour::OnEnable() {
    elapsedTime = 0;
    deathAreaSensorBehaviour->elapsedTime = 0;
    deathAreaSensorBehaviour->entityStepin.Clear();
}

void ImpactBurnAreaBehaviour::OnFrame() {
    elapsedTime += Time::fixedStep;
    // elapsedTime is not reset here, so the trigger is set again in each frame until the ground is
    // gone or enabled anew.
    if (effectDuration < elapsedTime && animator) animator->SetTrigger("CoolOut");
}

void ImpactBurnAreaBehaviour::SetParameters(Ref<Data::EnemyData> enemyData) {
    // A zombie's record has one duration for both: the ground lasts that long, and so does the
    // after-effect on whoever it catches.
    effectDuration = enemyData->afterDeathEffectDuration;
    SetHarm(enemyData->afterDeathDamageType, enemyData->afterDeathDamageValue, enemyData->afterDeathAttackDelay,
            effectDuration);
}

void ImpactBurnAreaBehaviour::SetParameters(Ref<Data::WeaponData> weaponData, int level) {
    const Data::WeaponParameter& row = weaponData->parameters.At(level);
    effectDuration = row.postAttackDuration;
    // The damage comes from lastParameter, while the type, interval and duration come from the row
    // of the given level.
    SetHarm(row.postAttackDamageType, weaponData->lastParameter.postAttack, row.postAttackReloadTime, effectDuration);
}

void ImpactBurnAreaBehaviour::SetParameters(const Data::UniquePowerUpParameters& powerUp) {
    effectDuration = powerUp.effectDuration;
    // Here the ground's life and the after-effect have separate durations, unlike in the other two
    // overloads.
    SetHarm(powerUp.postAttackDamageType, powerUp.postAttack, powerUp.postAttackReloadTime, powerUp.postAttackDuration);
}

// What a bullet has left is the pool's; a zombie's or a power-up's is a copy of its own.
void ImpactBurnAreaBehaviour::Kill() {
    // Without a pool, or when the pool does not list this object, it is destroyed; a listed one is
    // only switched off, ready for the next use.
    const Ref<ObjectPooler> pool = ObjectPooler::SharedInstance;
    if (pool && std::ranges::count(pool->pooledObjects, Ref<SceneObject>(object))) object->SetActive(false);
    else Destroy(object);
}

void ImpactBurnAreaBehaviour::SetHarm(Data::DamageType type, int damage, float interval, float duration) {
    deathAreaSensorBehaviour->damageType = type;
    deathAreaSensorBehaviour->damage = static_cast<float>(damage);
    // The sensor uses this interval both between its strikes and between the ticks of the
    // after-effect.
    deathAreaSensorBehaviour->damageTime = interval;
    deathAreaSensorBehaviour->postDamageDuration = duration;
}

}  // namespace GVLEngine
