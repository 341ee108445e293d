#pragma once
#include "engine/core/Component.h"

#include <string>
#include <vector>

namespace engine {

// References to components that belong beside the one that has them, and that no author should have to write:
//     COMPANIONS(Door, status, pauseFlag)     after its FIELDS; holds for derived classes too
// Content points each to the component of its class on the same object, and adds one where there is none.
struct Companions {
    Companions(const Type& type, std::vector<std::string> fields);
    static void GiveTo(SceneObject& object);
};

}  // namespace engine

#define ENGINE_ADD_COMPANION(Class, field) #field,
#define COMPANIONS(Class, ...)                                             \
    static const engine::Companions ENGINE_JOIN(companions, __COUNTER__)( \
        Class::Description(), {ENGINE_EACH(ENGINE_ADD_COMPANION, Class, __VA_ARGS__)});
