/*
 * Finds what a circle touches and applies damage or healing there. HitsAround and ZombiesAround
 * start from the colliders in the "Enemies" layer and go from each to its unit. HitsAround just
 * reports shares of damage, which the caller has to deal; DamageZombie and HealHeroesAround act at
 * once through the stamina controllers.
 */
#include "game/battle/Area.h"

#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/objects/hazards/Calculations.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyStaminaController.h"

namespace GVLEngine {

using Entity::Enemy::EnemyAIBehaviour;
using Entity::Hero::Weapon::UnitOf;

std::vector<AreaHit> HitsAround(Vector2 centre, float radius, float damage, std::optional<Vector2> falloffCentre) {
    std::vector<Ref<Collider>> colliders = CollidersAround(centre, radius, "Enemies");
    // Filtered before the shares are made, because the loop below pairs shares[i] with
    // colliders[i].
    std::erase_if(colliders, [](Ref<Collider> collider) { return !Calculations::IsDamageable(*collider); });
    const std::vector<float> shares = Calculations::MakeDamageList(damage, falloffCentre.value_or(centre), colliders,
                                                                   radius, falloffCentre.has_value());
    std::vector<AreaHit> hits;
    for (std::size_t i = 0; i < shares.size(); ++i) {
        // The unit is used unchecked, so a collider that passes IsDamageable must belong to one.
        const Ref<SceneObject> unit = UnitOf(*colliders[i]);
        hits.push_back({unit, unit->Get<EnemyAIBehaviour>(), shares[i]});
    }
    return hits;
}

RefList<EnemyAIBehaviour> ZombiesAround(Vector2 centre, float radius) {
    RefList<EnemyAIBehaviour> zombies;
    for (const Ref<Collider>& collider : CollidersAround(centre, radius, "Enemies"))
        if (const Ref<SceneObject> unit = UnitOf(*collider)) zombies.Add(unit->Get<EnemyAIBehaviour>());
    return zombies;
}

// A zombie without a stamina controller is passed over like one that is gone.
void DamageZombie(Ref<EnemyAIBehaviour> zombie, float damage, Data::DamageType type) {
    const auto bar = zombie ? zombie->GetEnemyStaminaController() : nullptr;
    if (bar) bar->TakeDamage(damage, type, nullptr, nullptr);
}

void HealHeroesAround(Vector3 centre, float radius, int hitPoints, Ref<Sound> sound) {
    // HeroesAround names a hero once even if several colliders touch the circle, so nobody is
    // healed twice by one call. Sound and effect also come for a hero without a stamina
    // controller.
    for (const Ref<Entity::Hero::HeroAIBehaviour> hero : HeroesAround(centre, radius)) {
        PlaySound(sound, centre);
        if (const auto bar = hero->GetHeroStaminaController()) bar->IncreaseStamina(hitPoints);
        ShowPooled("HealEffect", hero->object->Position());
    }
}

}  // namespace GVLEngine
