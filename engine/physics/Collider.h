#pragma once
#include "engine/core/Component.h"
#include "engine/core/Vector.h"
#include "engine/physics/ColliderShape.h"

namespace engine {

// The place an object takes up, scaled and turned with it. A component on the same object hears of others that come,
// stay and go (`OnAreaEnter` ...) when at least one of both colliders is a trigger area. All fields may change at any
// time. When either side is switched off, deactivated or destroyed, both hear of the leave at once; when their scene
// ends, neither does.
class Collider : public Component {
public:
    bool trigger = false;

    // In the world, as it stands now; also while it is switched off.
    Rect Bounds() const;
    bool Contains(Vector2 point) const { return Place().Contains(point); }
    const ColliderShape& Place() const;

    void OnEnable() override;
    void BeforeDisable() override;
    void OnDisable() override;
    DESCRIBED

protected:
    // What the fields say, in the object's own measures: a circle, or the corners of a polygon.
    struct Outline {
        Vector2 centre;
        float radius = 0;
        std::vector<Vector2> corners;
    };
    // Brings `local` up to the fields; false when nothing had changed.
    virtual bool Reshape(Outline& local) const = 0;

private:
    friend class CollisionWorld;
    void Follow() const;  // the object and the fields

    mutable Outline local;
    mutable ColliderShape placed;
    mutable unsigned placedVersion = ~0u;  // of the object's placement
    mutable bool moved = false;            // since the collision world looked
    int slot = -1, leaf = -1;              // in the collision world, while it is active
    bool isAreaLeaf = false;               // which of its trees has the leaf
    bool hasMet = false;                   // it may have pairs there
};

class CircleCollider : public Collider {
public:
    Vector2 offset;
    float radius = 0.5f;
    DESCRIBED

protected:
    bool Reshape(Outline& local) const override;
};

class BoxCollider : public Collider {
public:
    Vector2 offset;
    Vector2 size{1, 1};
    DESCRIBED

protected:
    bool Reshape(Outline& local) const override;
};

// Need not be convex.
class PolygonCollider : public Collider {
public:
    std::vector<Vector2> points;
    DESCRIBED

protected:
    bool Reshape(Outline& local) const override;
};

}  // namespace engine
