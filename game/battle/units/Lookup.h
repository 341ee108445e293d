#pragma once
#include "engine/core/SceneObject.h"

namespace GVLEngine::Entity::Tools {

// Components that a unit looks up when they are first needed, and keeps.

template <class T>
engine::Ref<T> OnSameObject(const engine::Component& unit, engine::Ref<T>& kept) {
    if (!kept) kept = unit.Get<T>();
    return kept;
}
template <class T>
engine::Ref<T> AmongChildren(const engine::Component& unit, engine::Ref<T>& kept) {
    if (!kept) kept = unit.GetInChildren<T>();
    return kept;
}
template <class T>
engine::Ref<T> AmongParents(const engine::Component& unit, engine::Ref<T>& kept) {
    if (!kept) kept = unit.GetInParents<T>();
    return kept;
}

}  // namespace GVLEngine::Entity::Tools
