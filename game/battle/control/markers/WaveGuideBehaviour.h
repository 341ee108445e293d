#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class PausableObject;

// The marker of a coming wave: its ring runs down, and then it is gone.
class WaveGuideBehaviour : public Component {
public:
    Ref<Image> bar;  // a ring that ends at 0 degrees
    Ref<SceneObject> arrow;
    Ref<PausableObject> pausableObject;
    Ref<Image> enemyFaceSprite;

    float initialTimeRemaining = 0, timeRemaining = 0;

    void OnFrame() override;

    void Init(float seconds);
    void TrySetFace(Ref<Picture> face);
    DESCRIBED

private:
    float dueTime = 0;  // on the scene's clock, since the wave comes on while the HUD is hidden
};

}  // namespace GVLEngine
