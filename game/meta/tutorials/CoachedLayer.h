#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// The base of the layers that are explained on the first visit, by a coach that their template carries hidden.
class CoachedLayer : public Component {
public:
    Ref<SceneObject> functionsTutorialCoatchGO;

    virtual bool ShowsWhatTheCoachExplains() const { return true; }
    // What the coach's labels point at, in their order, where that is made at run time.
    virtual std::vector<Ref<SceneObject>> CoachTargets() const { return {}; }
    DESCRIBED
};

// What the lesson on dragging a power-up needs to know of the shelf.
class CoachedShelf : public CoachedLayer {
public:
    virtual Ref<Button> GetFirstCard() const = 0;  // absent while the shelf is empty
    virtual Ref<SceneObject> GetFirstBackpackSlot() const = 0;
    virtual bool IsBusy() const = 0;  // a card is dragged, or its details are open
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
