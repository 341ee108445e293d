#include "game/save/account/DeveloperModeLayer.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(DeveloperModeLayer, developerMode, testDbMode, testUserID, testUserName, testUserEmail)

Ref<DeveloperModeLayer> DeveloperModeLayer::SharedInstance;

void DeveloperModeLayer::OnWake() { BecomeSharedForever(SharedInstance, this); }

}  // namespace GVLEngine::Utils
