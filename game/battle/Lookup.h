#pragma once
#include "engine/core/SceneObject.h"

namespace GVLEngine {

// Components that a unit looks up when they are first needed, and keeps.

template <class T>
Ref<T> OnSameObject(const Component& unit, Ref<T>& kept) {
    if (!kept) kept = unit.Get<T>();
    return kept;
}
template <class T>
Ref<T> AmongChildren(const Component& unit, Ref<T>& kept) {
    if (!kept) kept = unit.GetInChildren<T>();
    return kept;
}
template <class T>
Ref<T> AmongParents(const Component& unit, Ref<T>& kept) {
    if (!kept) kept = unit.GetInParents<T>();
    return kept;
}

// What a reference led to, as it was last, also after its destruction. Null for one that never led anywhere.
template <class T>
T* LastKnown(const Ref<T>& reference) {
    return reference.Identity() == Ref<T>().Identity() ? nullptr : reference.Last();
}

}  // namespace GVLEngine
