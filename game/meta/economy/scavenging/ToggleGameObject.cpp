/*
 * Keeps an object's visibility in step with a toggle.
 */
#include "game/meta/economy/scavenging/ToggleGameObject.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Toggle.h"

namespace GVLEngine::LocationStage::Scavenge {

FIELDS(ToggleGameObject, toggle, targetGO)

void ToggleGameObject::OnFirstFrame() {
    if (!toggle || !targetGO) return Log::Error("Toggle or target GameObject is not assigned!");
    // The object decides the toggle's first position; the listener is added afterwards, so this
    // first setting doesn't come back through it.
    toggle->Set(targetGO->IsActiveSelf());
    toggle->onChange.Add(this, [this](bool isOn) { SetActive(targetGO, isOn); });
}

}  // namespace GVLEngine::LocationStage::Scavenge
