/*
 * Sets the screen's frame rate once, on the first frame, and leaves it alone when a fixed frame
 * length is set, since that clock already decides the pace.
 */
#include "game/startup/platform/ForceRenderRate.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"

namespace GVLEngine::Utils {

FIELDS(ForceRenderRate, Rate)

Ref<ForceRenderRate> ForceRenderRate::SharedInstance;

void ForceRenderRate::OnWake() { BecomeSharedForever(SharedInstance, this); }

void ForceRenderRate::OnFirstFrame() {
    if (!Time::HasSetFrameLength()) engine::Screen::SetFrameRate(Rate);
}

}  // namespace GVLEngine::Utils
