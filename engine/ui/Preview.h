#pragma once
#include "engine/core/SceneObject.h"

namespace engine {

// Shows an author a copy of a template in the current scene, switched on: an interface on a canvas of its own, anything
// else in the middle of the view. A scene without a camera gets one that holds all of it. Absent, with an error in the
// log, when there is no such template.
Ref<SceneObject> Preview(const std::string& templateName);

}  // namespace engine
