/*
 * Tells whether a point, or an object's position in the plane, lies strictly closer than a
 * distance.
 */
#pragma once
#include "engine/core/SceneObject.h"

inline bool IsNear(engine::Vector2 place, engine::Vector2 wanted, float within) {
    return Distance(place, wanted) < within;
}
inline bool IsNear(engine::Ref<engine::SceneObject> object, engine::Vector2 wanted, float within) {
    return IsNear(engine::Vector2(object->Position()), wanted, within);
}
