#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

// The pages of the tutorials menu.
struct TutorialListData : Record {
    std::vector<Ref<SceneObject>> tutorialWindows;
    DESCRIBED
};

}  // namespace GVLEngine::Data
