#pragma once
#include "engine/core/Component.h"
#include "engine/data/Event.h"
#include "engine/data/Type.h"
#include "engine/input/PointerEvent.h"

namespace engine {

// Binds what the pointer does to an interface object to operations, in content or code. Events without a binding pass
// on to the objects around it, so that a scroll view still gets its drag.
class PointerBindings : public Component, public PointerChooser {
public:
    Event down, up, enter, leave, click, beginDrag, drag, endDrag, drop;

    void OnPointerDown(PointerEvent&) override { down.Raise(); }
    void OnPointerUp(PointerEvent&) override { up.Raise(); }
    void OnPointerEnter(PointerEvent&) override { enter.Raise(); }
    void OnPointerLeave(PointerEvent&) override { leave.Raise(); }
    void OnClick(PointerEvent&) override { click.Raise(); }
    void OnBeginDrag(PointerEvent&) override { beginDrag.Raise(); }
    void OnDrag(PointerEvent&) override { drag.Raise(); }
    void OnEndDrag(PointerEvent&) override { endDrag.Raise(); }
    void OnDrop(PointerEvent&) override { drop.Raise(); }

    bool TakesNow(Callback callback) const override;

    DESCRIBED
};

}  // namespace engine
