#pragma once
#include "game/battle/control/tactical/LineRenderBasic.h"

namespace GVLEngine {

// A parabola from one point to another, as it is seen: height on top of the straight way.
struct ArcPath {
    Vector2 start, direction;
    float distance = 0;
    float angle = 0;     // of the launch, in radians
    float velocity = 0;
    float gravity = 0;

    float HeightAt(float share) const;  // of the way, from 0 to 1
    Vector2 At(float share) const;
};

// Draws the ways of thrown things, and throws them.
class Arc : public LineRenderBasic {
public:
    static Ref<Arc> SharedInstance;

    float angle = 45;        // degrees, at full reach
    float resolution = 10;   // dots of a pointed arc
    float radianAngle = 0, g = 0, velocity = 0;
    float timeOffset = 0;    // phase of marching dots, 0 to 29

    void OnWake() override;

    void DrawPointedProjectile(Vector2 start, Vector2 end, const std::string& tag);
    void DrawSilhouetteProjectile(Vector2 start, Vector2 end, const std::string& tag);
    void DrawPointedMarchingAntProjectile(float maxDist, Vector2 start, Vector2 end, const std::string& tag);
    void Delete() { DestroyAllDots(); }

    // Carries a bullet to a point, or after a target, and lets it explode there. The nearer the goal, the steeper.
    void StartThrow(float maxDist, Ref<SceneObject> bullet, Vector2 start, Vector2 end);
    void StartThrowToMovingTarget(float maxDist, Ref<SceneObject> bullet, Vector2 start, Ref<SceneObject> target);

    // The way of something thrown by a reach of `maxDist`.
    ArcPath ThrownPath(float maxDist, Vector2 start, Vector2 end) const;
    DESCRIBED

private:
    ArcPath PathOf(Vector2 start, Vector2 end, float launchAngle, float launchVelocity) const;
    Routine Throw(float maxDist, Ref<SceneObject> bullet, Vector2 start, Vector2 end, Ref<SceneObject> target);
};

}  // namespace GVLEngine
