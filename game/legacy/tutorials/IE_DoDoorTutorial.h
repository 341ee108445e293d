#pragma once
#include "game/battle/control/input/InputEventHandler.h"

namespace GVLEngine::Deprecated {

// On a battle's hub: it takes only a tap on one door, which asks who is to go there.
class IE_DoDoorTutorial : public GVLEngine::PlayState::Events::InputEventHandler {
public:
    Ref<SceneObject> tutorializedDoorRef;

    void OnMouseJustPressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
