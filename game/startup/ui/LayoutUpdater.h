#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Has everything below it laid out in its first frame, before others read the places.
class LayoutUpdater : public Component {
public:
    void OnFirstFrame() override { RefreshLayoutGroupsImmediateAndRecursive(object); }

    static void RefreshLayoutGroupsImmediateAndRecursive(Ref<SceneObject> root);
    DESCRIBED
};

}  // namespace GVLEngine::Utils
