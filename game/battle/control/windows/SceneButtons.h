#pragma once

namespace GVLEngine {

// So that nothing is pressed while the scene fades. The services that outlive it keep their buttons.
void LockSceneButtons();

}  // namespace GVLEngine
