#include "game/startup/ui/ExternalWaiterUI.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(ExternalWaiterUI, statusTextGO, loaderCircleGO)

void ExternalWaiterUI::OnFrame() {
    if (!isStatusInfoVisible || !loaderCircleGO) return;
    loaderCircleGO->SetLocalRotation(loaderCircleGO->LocalRotation() - 360 * Time::Frame());
}

void ExternalWaiterUI::ShowStatusInfo(bool shown) {
    isStatusInfoVisible = shown;
    SetActive(statusTextGO, shown);
    SetActive(loaderCircleGO, shown);
}

}  // namespace GVLEngine
