#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tacticals {

class TacticalDisplayUI;

// Marks a planned step on the map.
class TacticalFlag : public Component {
public:
    Ref<SceneObject> displayUIGO;
    Ref<TacticalDisplayUI> displayUI;
    Ref<SceneObject> controlUITr;

    void OnFirstFrame() override;
    void OnTap();
    void OnDrag(engine::PointerEvent&) override { FollowPointer(); }
    void FollowPointer();  // one frame of a drag
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tacticals
