#pragma once
#include "game/battle/Common.h"

#include <functional>

namespace GVLEngine {

// Draws by laying pooled dots. A drawing lasts until the next fixed step: whoever wants it draws it in each frame.
class LineRenderBasic : public Component {
public:
    std::vector<Ref<SceneObject>> dots;

    void OnFixedStep() override;
    void OnDisable() override;
    void DestroyAllDots();
    DESCRIBED

protected:
    Ref<SceneObject> LayDot(const std::string& tag, Vector2 position, float rotation = 0, float opacity = 1);
    // Dots that move on a little from drawing to drawing. `at` tells the place at a share of the way.
    void LayMarchingDots(const std::string& tag, float& phase, const std::function<Vector2(float)>& at);
};

}  // namespace GVLEngine
