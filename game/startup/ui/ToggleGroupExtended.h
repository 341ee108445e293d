#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Mirrors a selection on toggles, without raising their change events. Toggles that were never added are left alone.
class ToggleGroupExtended : public Component {
public:
    RefList<Toggle> toggles;

    void Add(Ref<Toggle> toggle);
    void NotifyToggleOn(Ref<Toggle> toggle);  // and all others off
    void SetAToggleOn(Ref<Toggle> toggle) { SetOne(toggle, true); }
    void SetAToggleOff(Ref<Toggle> toggle) { SetOne(toggle, false); }
    void SetAllTogglesOn() { SetAll(true); }
    void SetAllTogglesOff() { SetAll(false); }
    DESCRIBED

private:
    void SetOne(Ref<Toggle> toggle, bool on);
    void SetAll(bool on);
};

}  // namespace GVLEngine::Utils
