/*
 * Answers who stands near a point. The circle searches ask the physics engine for colliders in one
 * layer, while NearestZombie goes through the controller's enemy list and needs no collider.
 */
#include "game/battle/Nearest.h"

#include "engine/core/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine {

std::vector<Ref<Collider>> CollidersAround(Vector2 centre, float radius, const char* layer) {
    // The list's length is the room OverlapCircle has for results. It is cut to the reported count
    // afterwards, so callers meet no empty entries at the end.
    std::vector<Ref<Collider>> found(50);
    const int count = engine::Physics::OverlapCircle(centre, radius, engine::Layers::Mask({layer}), found);
    found.resize(static_cast<std::size_t>(count));
    return found;
}

RefList<Entity::Hero::HeroAIBehaviour> HeroesAround(Vector2 centre, float radius) {
    RefList<Entity::Hero::HeroAIBehaviour> heroes;
    for (const Ref<Collider>& collider : CollidersAround(centre, radius, "Team"))
        if (const auto hero = collider->Get<Entity::Hero::HeroAIBehaviour>()) heroes.AddOnce(hero);
    return heroes;
}

Ref<SceneObject> NearestZombie(Vector3 from, float min, float max) {
    using PlayState::Management::ControlledEnemyObject;
    using PlayState::Management::EnemyController;
    if (!EnemyController::SharedInstance) return nullptr;
    const auto objectOf = [](const ControlledEnemyObject& zombie) {
        // Zombies that are gone or switched off give none, which Nearest skips.
        return zombie.GO && zombie.GO->IsActive() ? zombie.GO : nullptr;
    };
    return Nearest(EnemyController::SharedInstance->enemyList, from, min, max, objectOf).GO;
}

}  // namespace GVLEngine
