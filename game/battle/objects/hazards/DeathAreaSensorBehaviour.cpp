/*
 * Keeps a list of the units inside a trigger area and strikes them at an interval while the sensor
 * is on. The area callbacks maintain entityStepin, with UnitAt choosing by side and VictimAt also
 * by hero type. OnFrame runs the beat and passes the listed units to Hurt, which treats heroes and
 * zombies differently.
 */
#include "game/battle/objects/hazards/DeathAreaSensorBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine {

using Entity::Enemy::EnemyAIBehaviour;
using Entity::Hero::HeroAIBehaviour;

FIELDS(DeathAreaSensorBehaviour, isSensorActive, hasEffectOnAllies, hasEffectOnEnemies, onlySpecificTypeOfHeroes,
       allowableHeroType, damageType, damage, damageTime, postDamageDuration)

void DeathAreaSensorBehaviour::OnAreaEnter(Collider& other) {
    if (!isSensorActive) return;
    Log::Message("TAG: " + other.object->Tag());
    entityStepin.Add(VictimAt(other));
}

void DeathAreaSensorBehaviour::OnAreaStay(Collider& other) {
    // Picks up units that were already inside when the sensor was switched on, since their entry
    // was ignored; AddOnce keeps repeated calls from listing them again.
    if (isSensorActive) entityStepin.AddOnce(VictimAt(other));
}

// Also while it is off: else a unit that has left meanwhile would be hurt wherever it goes.
void DeathAreaSensorBehaviour::OnAreaLeave(Collider& other) { entityStepin.Remove(UnitAt(other)); }

void DeathAreaSensorBehaviour::OnFrame() {
    if (!isSensorActive) return;
    // With nobody inside the beat stays due, so that whoever comes next is struck at once.
    if (elapsedTime > damageTime && !entityStepin.IsEmpty()) {
        for (const Ref<SceneObject> unit : entityStepin) Hurt(*unit);
        elapsedTime = 0;
    }
    // Time is added after the test, and the test is strict. With damageTime 1 and frames of 0.25
    // s, the sum reaches 1.25 in the fifth frame and the strike falls in the sixth; what is over
    // the beat is dropped.
    elapsedTime += Time::Frame();
}

Ref<SceneObject> DeathAreaSensorBehaviour::UnitAt(const Collider& collider) const {
    const std::string& tag = collider.object->Tag();
    if (tag == "Hero" && hasEffectOnAllies) return collider.object;
    return hasEffectOnEnemies ? Entity::Hero::Weapon::EnemyOf(collider) : nullptr;
}

// The type filter concerns only units with a HeroAIBehaviour, so others pass it unchanged.
// OnAreaLeave goes by UnitAt instead, so a unit can be removed whatever its hero type.
Ref<SceneObject> DeathAreaSensorBehaviour::VictimAt(const Collider& collider) const {
    const Ref<SceneObject> unit = UnitAt(collider);
    const Ref<HeroAIBehaviour> hero = unit && onlySpecificTypeOfHeroes ? unit->Get<HeroAIBehaviour>() : nullptr;
    return hero && hero->GetInstantiatedHeroData()->heroType != allowableHeroType ? nullptr : unit;
}

void DeathAreaSensorBehaviour::Hurt(SceneObject& unit) const {
    const Ref<HeroAIBehaviour> hero = unit.Get<HeroAIBehaviour>();
    if (hasEffectOnAllies && hero && hero->GetHeroStaminaController())
        hero->GetHeroStaminaController()->TakeDamage(damage, damageType);

    const Ref<EnemyAIBehaviour> zombie = unit.Get<EnemyAIBehaviour>();
    // A zombie whose burn sprite is showing is passed over, so this area does not start another
    // after-effect on it until the sprite is off.
    if (!hasEffectOnEnemies || !zombie || (zombie->burnSprite && zombie->burnSprite->IsActiveSelf())) return;
    // damageTime serves twice, as the beat of the area and as the tick of the after-effect. Each
    // call makes a new shot identity.
    zombie->InitPostAttack(damageType, damage, damageTime, postDamageDuration, nullptr, nullptr, Random::NewGuid());
}

}  // namespace GVLEngine
