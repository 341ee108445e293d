#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Moves a picture in front of others, or behind them, when a clip says so.
class ChangeSortingLayerOrder : public Component {
public:
    Ref<SceneObject> target;
    int orderInLayer = 0;

    void ChangeOrderInLayer();
    DESCRIBED
};

}  // namespace GVLEngine
