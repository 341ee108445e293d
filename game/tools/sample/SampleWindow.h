#pragma once
#include "engine/core/SceneObject.h"
#include "game/Common.h"

namespace engine {
class Text;
}

namespace GVLEngine::Sample {

// A window without any authored layout: its buttons and texts come by convention.
class SampleWindow : public Component {
public:
    Ref<Text> coinCount;
    Ref<SceneObject> coinTemplate;
    Ref<SceneObject> everyWidget;  // another window

    void OnFirstFrame() override;
    void ThrowCoins();
    void ShowEveryWidget(bool on);
    DESCRIBED

private:
    Routine Throw(Ref<SceneObject> coin);
    Ref<SceneObject> TakeFromPool();

    RefList<SceneObject> pool;
    int thrown = 0;
};

}  // namespace GVLEngine::Sample
