#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Shows rewarded videos, one at a time. Screens ask through `VideoOffer`.
class AdsManager : public Component {
public:
    // Something to be done later, unless its owner is gone by then.
    struct OwnedCall {
        Ref<engine::Object> owner;
        std::function<void()> call;
    };

    static Ref<AdsManager> SharedInstance;

    bool isInitializationFinished = false;
    bool isRewardedVideoShowing = false;
    std::string currentPlacement;  // of the latest video, until it is paid

    void OnWake() override;
    void OnFrame() override;

    void StartInitialization();
    // `closing` comes once for each request, however it ends, and at once when it is refused. `reward` follows it when
    // the video was watched to the end.
    void ShowRewardedVideo(const std::string& placementID, OwnedCall reward, OwnedCall closing);
    DESCRIBED

private:
    void OnRewardedVideoFailed();
    void OnRewardedVideoClosed();
    void GiveTheReward();
    void CloseExternalLoader();

    OwnedCall currentReward, currentClosing;
    bool videoFinished = false, videoClosed = false;
};

}  // namespace GVLEngine::Utils
