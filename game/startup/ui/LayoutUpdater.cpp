/*
 * Has the canvas arrange everything under a given root, and does nothing for an empty one.
 */
#include "game/startup/ui/LayoutUpdater.h"

#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"

namespace GVLEngine::Utils {

FIELDS(LayoutUpdater)

void LayoutUpdater::RefreshLayoutGroupsImmediateAndRecursive(Ref<SceneObject> root) {
    if (root) engine::Canvas::Arrange(*root);
}

}  // namespace GVLEngine::Utils
