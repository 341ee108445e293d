#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// The panels that explain a layer; its tutorial shows them one at a time.
class FunctionsTutorialCoatchBehaviour : public Component {
public:
    std::vector<Ref<SceneObject>> steps;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
