#include "game/save/account/ExternalLoader.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

ENUM(ExternalSystemStatus, ON_SYNCRONIZING, SUCCESS, FAILED, INTERNET_ERROR)
FIELDS(ExternalLoader)

Ref<ExternalLoader> ExternalLoader::SharedInstance;

void ExternalLoader::OnWake() { BecomeSharedForever(SharedInstance, this); }

void ExternalLoader::SetStatusText(ExternalSystemStatus newStatus, std::string message) {
    status = newStatus;
    statusText = std::move(message);
}

}  // namespace GVLEngine::Utils
