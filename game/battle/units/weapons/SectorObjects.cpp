/*
 * Finds what rays meet on the "Enemies" layer. Hit boxes are gathered along a ray and reduced to
 * the units that can be shot, and a sector repeats this for a fan of rays around its middle
 * direction. Obstacles are not in the mask, so they hide nothing here.
 */
#include "game/battle/units/weapons/SectorObjects.h"

#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/battle/units/targets/BulletCollider.h"

namespace GVLEngine::Entity::Hero::Weapon {

std::vector<Ref<BulletCollider>> HitBoxesOnRay(Vector2 origin, Vector2 direction, float range) {
    std::vector<Ref<BulletCollider>> hitBoxes;
    for (const engine::RayHit& hit :
         engine::Physics::RayAll(origin, direction, range, engine::Layers::Mask({"Enemies"})))
        if (const Ref<BulletCollider> hitBox = HitBoxOf(*hit.collider)) hitBoxes.push_back(hitBox);
    return hitBoxes;
}

// A unit with two hit boxes on the ray is listed twice; `SectorObjects` drops such repeats.
static std::vector<Ref<SceneObject>> ObjectsOnRay(Vector2 apex, Vector2 direction, float range, int degrees) {
    std::vector<Ref<SceneObject>> objects;
    direction = Rotated(direction, static_cast<float>(degrees));
    for (const Ref<BulletCollider>& hitBox : HitBoxesOnRay(apex, direction, range))
        if (const Ref<SceneObject> unit = hitBox->ShootableUnit()) objects.push_back(unit);
    return objects;
}

Ref<SceneObject> ObjectOnRay(Vector2 apex, Vector2 direction, float range, int degrees) {
    const std::vector<Ref<SceneObject>> objects = ObjectsOnRay(apex, direction, range, degrees);
    return objects.empty() ? nullptr : objects.front();
}

std::vector<Ref<SceneObject>> SectorObjects(Vector2 apex, Vector2 direction, float range, float degrees) {
    std::vector<Ref<SceneObject>> objects;
    // For 90 degrees the rays run from -45 to 44; for 45 degrees half is 22, so they run from -22
    // to 21. At 1 degree half becomes 0 and no ray is cast.
    const int half = static_cast<int>(std::nearbyint(degrees / 2));  // a half goes to the even neighbour
    for (int i = -half; i < half; ++i)
        for (const Ref<SceneObject>& object : ObjectsOnRay(apex, direction, range, i))
            if (std::ranges::find(objects, object) == objects.end()) objects.push_back(object);
    return objects;
}

}  // namespace GVLEngine::Entity::Hero::Weapon
