/*
 * Passes requests for rewarded videos to the advertisement service and calls back the screen that
 * asked. When a video finishes or closes, the service's events just set flags, and OnFrame acts on
 * them; a failure is dealt with at once. The closing call runs before the reward, and each is
 * dropped when its owner is gone.
 */
#include "game/startup/platform/AdsManager.h"

#include "engine/content/Content.h"
#include "engine/content/Setting.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "services/advertisements/Advertisements.h"

namespace GVLEngine::Utils {

using services::Advertisements;

FIELDS(AdsManager)

static const engine::Setting advertisingKey("advertisingKey", engine::Setting::Kind::Text);

Ref<AdsManager> AdsManager::SharedInstance;

namespace {

void Run(const AdsManager::OwnedCall& owned) {
    // An emptied call has no owner either, so running one that was already taken does nothing.
    if (owned.owner) owned.call();
}

}  // namespace

void AdsManager::OnWake() {
    if (!BecomeSharedForever(SharedInstance, this)) return;
    Advertisements& ads = Advertisements::Current();
    ads.onInitialized.Add(this, [this] { isInitializationFinished = true; });
    ads.onFailedToLoad.Add(this, &AdsManager::OnRewardedVideoFailed);
    ads.onShowFailed.Add(this, &AdsManager::OnRewardedVideoFailed);
    ads.onExpired.Add(this, &AdsManager::OnRewardedVideoFailed);
    ads.onClosed.Add(this, &AdsManager::OnRewardedVideoClosed);
    ads.onFinished.Add(this, [this] { videoFinished = true; });
}

void AdsManager::OnFrame() {
    // With both flags up, GiveTheReward has already run the closing call, and the next line finds
    // it emptied.
    if (std::exchange(videoFinished, false)) GiveTheReward();
    if (std::exchange(videoClosed, false)) CloseExternalLoader();
}

void AdsManager::StartInitialization() {
    Advertisements& ads = Advertisements::Current();
    // The service may be ready already; then the flag is set from its answer, without waiting for
    // onInitialized.
    isInitializationFinished = ads.IsInitialized();
    if (!isInitializationFinished) ads.Initialize(engine::Content::Settings()["advertisingKey"].Text());
}

void AdsManager::ShowRewardedVideo(const std::string& placementID, OwnedCall reward, OwnedCall closing) {
    // The new request's own closing call runs; those of the video on screen stay stored.
    if (isRewardedVideoShowing) return Run(closing);
    Advertisements& ads = Advertisements::Current();
    if (!ads.CanShow(placementID)) {
        // The load can help a later request; this one is refused all the same.
        if (!ads.LoadsByItself()) ads.Load();
        return Run(closing);
    }
    currentPlacement = placementID;
    currentReward = std::move(reward);
    currentClosing = std::move(closing);
    isRewardedVideoShowing = true;
    ads.Show(placementID);
}

void AdsManager::OnRewardedVideoFailed() {
    isRewardedVideoShowing = false;
    CloseExternalLoader();
}

void AdsManager::OnRewardedVideoClosed() {
    isRewardedVideoShowing = false;
    videoClosed = true;
}

void AdsManager::GiveTheReward() {
    // Both are taken out before anything is called. A second finish then pays nothing, and a
    // closing call that asks for another video does not have its new values wiped.
    const std::string placement = std::exchange(currentPlacement, "");
    const OwnedCall reward = std::exchange(currentReward, {});
    CloseExternalLoader();
    if (reward.call && !reward.owner)
        engine::Log::Error("The reward for \"" + placement + "\" was not paid: its screen is gone.");
    Run(reward);
}

void AdsManager::CloseExternalLoader() { Run(std::exchange(currentClosing, {})); }

}  // namespace GVLEngine::Utils
