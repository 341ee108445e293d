/*
 * Settles a press on a video button by testing in order: immediate payment, the warning after an
 * outage, advertising that is not ready or already showing, and last the video itself.
 */
#include "game/startup/platform/VideoOffer.h"

#include "engine/core/SceneObject.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/startup/platform/AdsManager.h"
#include "game/startup/platform/InternetConnectionChecker.h"
#include "game/startup/platform/InternetErrorUI.h"

namespace GVLEngine::Utils {

bool VideoOffer::PaysAtOnce() {
    const auto developer = DeveloperModeLayer::SharedInstance;
    return !developer || developer->adDesktopTesterMode;
}

void VideoOffer::Take() const {
    if (PaysAtOnce()) return pay();

    // The flag stays set after the connection returns, so the warning keeps coming.
    if (const auto watch = InternetConnectionChecker::SharedInstance; watch && watch->thereWasAnInternetError) {
        if (InternetErrorUI::SharedInstance) InternetErrorUI::SharedInstance->ShowInternetErrorWarning();
        return;
    }
    const auto ads = AdsManager::SharedInstance;
    if (!ads || !ads->isInitializationFinished || ads->isRewardedVideoShowing) return;

    // The overlay may outlive the screen, and must close then too.
    SetActive(waiter, true);
    // The lambda copies the waiter because the offer may be a temporary that is gone before the
    // video ends.
    ads->ShowRewardedVideo(placementID, {screen, pay}, {waiter, [overlay = waiter] { overlay->SetActive(false); }});
}

}  // namespace GVLEngine::Utils
