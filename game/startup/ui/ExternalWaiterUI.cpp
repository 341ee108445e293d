/*
 * Fades in a cover after an unseen delay and turns a loader circle on it. Disabling notes the
 * frame, so that enabling within the same frame carries the fade on.
 */
#include "game/startup/ui/ExternalWaiterUI.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/FadeGroup.h"

namespace GVLEngine {

FIELDS(ExternalWaiterUI, statusTextGO, loaderCircleGO)

static constexpr float unseenTime = 0.3f, fadeTime = 0.2f;

void ExternalWaiterUI::OnEnable() {
    ShowStatusInfo(true);
    const bool goesOn = lastFrame == Time::FrameCount();  // one wait often follows another
    // -0.3 / 0.2 = -1.5, so alpha needs 0.3 seconds to reach 0 and another 0.2 to reach 1.
    if (!goesOn) Get<engine::FadeGroup>()->alpha = -unseenTime / fadeTime;  // grows evenly, and is seen from 0 on
}

void ExternalWaiterUI::OnDisable() { lastFrame = Time::FrameCount(); }

void ExternalWaiterUI::OnFrame() {
    float& alpha = Get<engine::FadeGroup>()->alpha;
    // Runs on unscaled time, unlike the circle below.
    alpha = std::min(alpha + Time::UnscaledFrame() / fadeTime, 1.0f);
    if (!isStatusInfoVisible || !loaderCircleGO) return;
    loaderCircleGO->SetLocalRotation(loaderCircleGO->LocalRotation() - 360 * Time::Frame());
}

void ExternalWaiterUI::ShowStatusInfo(bool shown) {
    isStatusInfoVisible = shown;
    SetActive(statusTextGO, shown);
    SetActive(loaderCircleGO, shown);
}

}  // namespace GVLEngine
