#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The left part of a row in a sheet of values.
class DeployableParamName : public Component {
public:
    Ref<Text> name;
    Ref<SceneObject> primaryBG, newBG;

    void SetName(const std::string& text);
    void SetPrimaryBG();
    void SetNewBG();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
