#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {

// On the coach's template: she shows one face at a time.
class JanaFaces : public Component {
public:
    Ref<SceneObject> smilingGO, waitingGO, watchingGO;

    void SetSmiling() { ShowOnly(smilingGO); }
    void SetWaiting() { ShowOnly(waitingGO); }
    void SetWatching() { ShowOnly(watchingGO); }
    DESCRIBED

private:
    void ShowOnly(Ref<SceneObject> face);
};

}  // namespace GVLEngine::PlayState::Events
