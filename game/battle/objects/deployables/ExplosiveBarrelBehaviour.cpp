/*
 * Makes a barrel end in an explosion that hurts zombies and heroes alike. Explode() can be called
 * directly or reached through Die(), which replaces the ending in DeployedItem, so it has to call
 * Remove() itself.
 */
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/DamageType.h"
#include "game/startup/ui/CameraShake.h"

#include <cmath>

namespace GVLEngine {

using Data::DamageType;

DERIVED_FIELDS(ExplosiveBarrelBehaviour, DeployedItem, originalExpBarrelData, hitMultiplier, hitEffect, explosionSound)

void ExplosiveBarrelBehaviour::OnFirstFrame() {
    // Without a table, the reach and damage from the header stay in force.
    if (originalExpBarrelData) {
        const Data::ExpBarrelParameter& level = RowAtPlayersLevel(originalExpBarrelData);
        maxHp = hp = level.hp;
        aoe = level.aoe / pixelsPerUnit;
        damageOnMonster = level.damageOnMonster;
        damageOnHeroes = level.damageOnHeroes;
    }
    Register(DeployableType::BARREL);
}

void ExplosiveBarrelBehaviour::Explode() {
    const Vector3 here = object->Position();
    CameraShake::Shake(0.1f, 0.05f);
    PlaySound(explosionSound, here);
    for (const AreaHit& hit : HitsAround(here, aoe, damageOnMonster, here))
        DamageZombie(hit.zombie, hit.damage, DamageType::EXPLOSION_DAMAGE);
    HurtHeroes();
    ShowPooled("BulletLight", here);
    ShowPooledLike(hitEffect, here);
    ShowPooled("ExplosionCrater", here);
    // Has to come last, since HurtHeroes() still reads the position of the object that this
    // destroys.
    Remove();
}

// Heroes are hurt in the order HeroesAround() gives them, each by a smaller rounded amount. With
// 10 damage and a multiplier of 0.5 they take 10, 5, 2, 1 and then 0, as 2.5 and 0.5 round to the
// even number by default.
void ExplosiveBarrelBehaviour::HurtHeroes() {
    float amount = damageOnHeroes;
    for (const Ref<Entity::Hero::HeroAIBehaviour> hero : HeroesAround(object->Position(), aoe)) {
        if (const auto bar = hero->GetHeroStaminaController()) bar->TakeDamage(amount, DamageType::EXPLOSION_DAMAGE);
        amount = std::nearbyint(hitMultiplier * amount);
    }
}

}  // namespace GVLEngine
