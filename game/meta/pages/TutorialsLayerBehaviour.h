#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// Pages through the windows that teach the battle, round and round.
class TutorialsLayerBehaviour : public Component {
public:
    Ref<SceneObject> contentTr;
    Ref<Text> pageCounterText;
    int currentID = 0;

    Ref<SceneObject> currentGO;

    void OnFirstFrame() override { FlipBy(0); }

    void FlipLeft() { FlipBy(-1); }
    void FlipRight() { FlipBy(1); }
    void OpenSettings();
    DESCRIBED

private:
    void FlipBy(int pages);
};

}  // namespace GVLEngine::LocationStage
