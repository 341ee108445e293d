/*
 * Computes curved ways between two points, draws them as dots and moves bullets along them. OnWake
 * must run first, as it sets the angle in radians and the gravity that each way is built from.
 * Drawings replace the earlier dots, while each throw is a routine of its own that rebuilds its
 * way every frame.
 */
#include "game/battle/control/tactical/Arc.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/physics/Physics.h"
#include "game/battle/units/weapons/BulletBehaviour.h"

namespace GVLEngine {

using Entity::Hero::Weapon::BulletBehaviour;

DERIVED_FIELDS(Arc, LineRenderBasic, angle, resolution)

Ref<Arc> Arc::SharedInstance;

// ---- the way

float ArcPath::HeightAt(float share) const {
    // The usual throwing parabola, zero at both ends. With 45 degrees, velocity 10 and gravity 10,
    // the range is 10; at share 0.5, x is 5 and the height 5 - 250 / 100 = 2.5. Velocity 0 would
    // divide by zero.
    const float squared = velocity * velocity;
    const float cosine = std::cos(angle), divisor = 2 * squared * cosine * cosine;
    if (divisor == 0) return 0;
    const float x = squared * std::sin(2 * angle) / gravity * share;
    return x * std::tan(angle) - gravity * x * x / divisor;
}

Vector2 ArcPath::At(float share) const { return start + direction * (distance * share) + Vector2{0, HeightAt(share)}; }

ArcPath Arc::PathOf(Vector2 start, Vector2 end, float launchAngle, float launchVelocity) const {
    const float distance = Distance(start, end);
    // Points that almost coincide get no direction, which avoids dividing by their distance.
    return {start, distance > 0.00001f ? (end - start) / distance : Vector2(), distance, launchAngle, launchVelocity,
            g};
}

ArcPath Arc::ThrownPath(float maxDist, Vector2 start, Vector2 end) const {
    // At full range the angle is the set one, and at half of it 45 degrees are added. maxDist must
    // not be 0.
    return PathOf(start, end, radianAngle + (1 - Distance(start, end) / maxDist) * engine::pi / 2, maxDist);
}

void Arc::OnWake() {
    BecomeShared(SharedInstance, this);
    radianAngle = angle * engine::degreesToRadians;
    g = std::abs(engine::Physics::gravityY);
}

// ---- drawings

void Arc::DrawPointedProjectile(Vector2 start, Vector2 end, const std::string& tag) {
    DestroyAllDots();
    velocity = Distance(start, end);
    const ArcPath way = PathOf(start, end, radianAngle, velocity);
    // The end gets no dot: a resolution of 10 stops at share 0.9.
    for (int i = 0; static_cast<float>(i) < resolution; ++i) LayDot(tag, way.At(static_cast<float>(i) / resolution));
}

void Arc::DrawSilhouetteProjectile(Vector2 start, Vector2 end, const std::string& tag) {
    DestroyAllDots();
    velocity = Distance(start, end);
    const ArcPath way = PathOf(start, end, radianAngle, velocity);
    for (int i = 0; i < 5; ++i) LayDot(tag, way.At(0.2f * static_cast<float>(i)));
}

void Arc::DrawPointedMarchingAntProjectile(float maxDist, Vector2 start, Vector2 end, const std::string& tag) {
    DestroyAllDots();
    velocity = maxDist;
    const ArcPath way = ThrownPath(maxDist, start, end);
    LayMarchingDots(tag, timeOffset, [&](float share) { return way.At(share); });
}

// ---- throws

void Arc::StartThrow(float maxDist, Ref<SceneObject> bullet, Vector2 start, Vector2 end) {
    StartRoutine(Throw(maxDist, bullet, start, end, nullptr));
}

void Arc::StartThrowToMovingTarget(float maxDist, Ref<SceneObject> bullet, Vector2 start, Ref<SceneObject> target) {
    if (target) StartRoutine(Throw(maxDist, bullet, start, target->Position(), target));
}

Routine Arc::Throw(float maxDist, Ref<SceneObject> bullet, Vector2 start, Vector2 end, Ref<SceneObject> target) {
    const Ref<BulletBehaviour> behaviour = bullet ? bullet->Get<BulletBehaviour>() : nullptr;
    if (!behaviour) co_return;
    const int flight = behaviour->flight;
    // A bullet that went back to its pool on the way may already fly for somebody else.
    const auto isUnderWay = [&] { return behaviour && bullet->IsActive() && behaviour->flight == flight; };

    Vector2 last = start;
    velocity = maxDist;
    // Flight time depends on maxDist and not on the real distance: 20 takes two seconds.
    for (float share = 0; share <= 1; share += 10 / maxDist * Time::Frame()) {
        if (!isUnderWay()) co_return;
        // If the target vanishes, the bullet flies on to its last known position.
        if (target) end = target->Position();
        const ArcPath way = ThrownPath(maxDist, start, end);
        const float size = 1 + 0.35f * way.HeightAt(share);
        bullet->SetPosition(way.At(share));
        bullet->SetLocalScale({size, size, 0});
        if (behaviour->allowRotate) bullet->SetRotation(90 + AngleOf(way.At(share) - last));
        last = way.At(share);
        co_await NextFrame();
    }
    if (!isUnderWay()) co_return;
    if (target) end = target->Position();
    // The last step rarely lands on share 1 exactly, so the bullet is put on the end before it
    // explodes.
    bullet->SetPosition(end);
    if (target) behaviour->Explode(target);
    else behaviour->Explode();
}

}  // namespace GVLEngine
