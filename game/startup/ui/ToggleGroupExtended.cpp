/*
 * Switches its added toggles singly, all together or as one choice among them, each time through
 * SetSilently.
 */
#include "game/startup/ui/ToggleGroupExtended.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Toggle.h"

namespace GVLEngine::Utils {

FIELDS(ToggleGroupExtended)

void ToggleGroupExtended::Add(Ref<Toggle> toggle) { toggles.AddOnce(toggle); }

void ToggleGroupExtended::NotifyToggleOn(Ref<Toggle> toggle) {
    // Without this check, a toggle from outside would switch every member off.
    if (!toggles.Contains(toggle)) return;
    for (const Ref<Toggle> each : toggles) each->SetSilently(each == toggle);
}

void ToggleGroupExtended::SetOne(Ref<Toggle> toggle, bool on) {
    if (toggles.Contains(toggle)) toggle->SetSilently(on);
}

void ToggleGroupExtended::SetAll(bool on) {
    for (const Ref<Toggle> toggle : toggles) toggle->SetSilently(on);
}

}  // namespace GVLEngine::Utils
