#include "game/battle/control/camera/CameraFlash.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(CameraFlash)

Ref<CameraFlash> CameraFlash::SharedInstance;

void CameraFlash::OnWake() { BecomeShared(SharedInstance, this); }
void CameraFlash::Flash(Ref<SceneObject>) {}

}  // namespace GVLEngine
