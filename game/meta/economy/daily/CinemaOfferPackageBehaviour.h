#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct CinemaOffer;
struct CinemaOfferPackage;
}  // namespace GVLEngine::Data

namespace GVLEngine::Cinema {

// One offer of the cinema. It pays by itself after its last video. The bonus offer has no videos of its own: it counts
// those of the others, and is claimed with a button.
class CinemaOfferPackageBehaviour : public Component {
public:
    Ref<SceneObject> volumenGO, howManyGO, howManyBarGO, rulesGO, contentPicGO, flashGO;
    Ref<Text> volumenTxt, howManyTxt;
    Ref<Image> contentPic;
    Ref<SceneObject> purchaseBtnGO, claimBtnGO, claimedGO;

    Shared<Data::CinemaOfferPackage> cinemaOfferPackage;
    Shared<Data::CinemaOffer> cinemaOffer;

    void OnFirstFrame() override;

    void Init(Shared<Data::CinemaOffer> offer, int index);
    bool IsBonus() const;
    void RefreshView();
    void TryRefreshHowManyBar();

    void OnWatch();
    void ShowAnAd(const std::string& placementID);
    void OnClaim() { TryDoClaim(); }
    void TryDoClaim();  // counts a video, and pays when there are enough
    DESCRIBED

private:
    bool IsClaimed() const;
    int MissingVideos() const;
    void CountVideo();
    void Pay();
};

}  // namespace GVLEngine::Cinema
