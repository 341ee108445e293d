#pragma once
#include "game/battle/control/input/TouchHandler.h"

namespace GVLEngine::PlayState::Events {

// What the two styles of moving the squad have in common.
class SquadTouchHandler : public TouchHandler {
public:
    DESCRIBED

protected:
    void Pan();
    void ReleaseInBothStyles();  // on a hero, an event object or an achievement, after a pan or a double tap

private:
    void TapHero(Ref<SceneObject> hero);
    void SendSquadTo(Ref<SceneObject> eventObject);
    void SelectAround();
};

}  // namespace GVLEngine::PlayState::Events
