/*
 * Makes the CameraFlash that woke in the scene reachable through SharedInstance, and accepts calls
 * to Flash without acting on them.
 */
#include "game/startup/audio/CameraFlash.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(CameraFlash)
FIELDS(CameraShake)

Ref<CameraFlash> CameraFlash::SharedInstance;

void CameraFlash::OnWake() { BecomeShared(SharedInstance, this); }
void CameraFlash::Flash(Ref<SceneObject>) {}

}  // namespace GVLEngine
