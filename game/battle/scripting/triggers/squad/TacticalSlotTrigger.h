#pragma once
#include "game/battle/Common.h"

namespace engine {
class LineRenderer;
}

namespace GVLEngine::PlayState::Events {

// An area that offers the hero in it four options, and draws a line to the one that is left.
class TacticalSlotTrigger : public Component {
public:
    Ref<engine::LineRenderer> lineRenderer;
    Ref<SceneObject> uiGO, special1BtnGO, special2BtnGO, waitBtnGO, moveBtnGO;

    RefList<SceneObject> heroesStepin;

    void OnFirstFrame() override;
    void OnAreaEnter(Collider& other) override;
    void OnAreaStay(Collider& other) override;
    void OnAreaLeave(Collider& other) override;
    void OnFrame() override;

    void HideOtherTacticalOptions(Ref<SceneObject> selected);
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
