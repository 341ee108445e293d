/*
 * Shows one cinema offer, plays its videos and pays its reward. Init ties the stored offer to a
 * package, and the package's type picks the currency and video placement from a table. A watched
 * video and a click on the claim button both end in TryDoClaim, which counts, pays, starts the
 * break and saves, in that order. Each counted video also raises the bonus offer's counter, found
 * through CinemaManager. The counters and the status live in the shared CinemaOffer, so what is
 * changed here is what gets saved.
 */
#include "game/meta/economy/daily/CinemaOfferPackageBehaviour.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/meta/economy/daily/CinemaManager.h"
#include "game/meta/economy/daily/DuskreelTechnicalBreakManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/platform/VideoOffer.h"

namespace GVLEngine::Cinema {

using namespace Data;
using Break = Business::Marketing::DuskreelTechnicalBreakManager;

FIELDS(CinemaOfferPackageBehaviour, volumenGO, howManyGO, howManyBarGO, rulesGO, contentPicGO, flashGO, volumenTxt,
       howManyTxt, contentPic, purchaseBtnGO, claimBtnGO, claimedGO)
OPERATIONS(CinemaOfferPackageBehaviour, OnWatch, OnClaim)

namespace {

// In the order of `CinemaOfferType`.
constexpr struct OfferKind {
    // The type's numeric value is the index into this table, so a new or moved type needs its row
    // at the same position.
    CurrencyType pays;
    const char* placementID;  // none: a bonus
} kinds[] = {
    {CurrencyType::CASH, "Cinema_Cash"},
    {CurrencyType::ALU_KEY, "Cinema_AluKey"},
    {CurrencyType::POWERUP, "Cinema_PowerUp"},
    {CurrencyType::EVENT_TICKET, "Cinema_EventTicket"},
    {CurrencyType::DIESEL, nullptr},
    {CurrencyType::GOLD_KEY, nullptr},
    {CurrencyType::REROLL_POINT, nullptr},
    {CurrencyType::REROLL_POINT, "Cinema_RerollPoint"},
};

const OfferKind& KindOf(const CinemaOfferPackage& package) { return kinds[static_cast<int>(package.cinemaOfferType)]; }

// Cash stands in the first place, and only there. A stored offer that no longer fits is shown as one that does.
Shared<CinemaOfferPackage> PackageFor(const CinemaOffer& offer, int index) {
    const auto& packages = DataManager::SharedInstance->CinemaData()->cinemaOfferPackages;
    const auto fits = [&](const CinemaOfferPackage& it) {
        // Both sides must agree: cash at index 0 fits, and so does another type at index 2, but
        // cash at index 2 does not, nor does another type at index 0.
        return (it.cinemaOfferType == CinemaOfferType::CASH) == (index == 0);
    };
    const auto own =
        FindFirst(packages, [&](const CinemaOfferPackage& it) { return it.ID == offer.saveables.cinemaOfferID; });
    if (own && fits(*own)) return own;
    // Asking for a placement keeps a bonus from standing in for a lost offer. The pool must hold a
    // cash package and another one with videos, because Init uses the result without a null check.
    return FindFirst(packages, [&](const CinemaOfferPackage& it) { return fits(it) && KindOf(it).placementID; });
}

Ref<SceneObject> IconOf(const CinemaOfferPackage& package) {
    const CurrencyType pays = KindOf(package).pays;
    // A power-up brings its own icon; the other currencies take theirs from the wallet.
    return pays == CurrencyType::POWERUP ? package.powerUpData->flyingDeployableIconPrefab : Wallet::IconOf(pays);
}

bool IsInBreak() { return Break::SharedInstance && Break::SharedInstance->isInTechnicalBreak; }

}  // namespace

void CinemaOfferPackageBehaviour::OnFirstFrame() { flashGO->SetActive(false); }

// Runs again on the same component whenever the offers are reloaded, so it replaces both pointers
// before anything is drawn from them. An amount of 1 is not shown, and without an icon the former
// picture stays.
void CinemaOfferPackageBehaviour::Init(Shared<CinemaOffer> offer, int index) {
    cinemaOffer = offer;
    cinemaOfferPackage = PackageFor(*offer, index);
    volumenGO->SetActive(cinemaOfferPackage->volumen > 1);
    volumenTxt->text = std::to_string(cinemaOfferPackage->volumen);
    if (const Ref<SceneObject> icon = IconOf(*cinemaOfferPackage)) contentPic->picture = icon->Get<Image>()->picture;
    RefreshView();
}

bool CinemaOfferPackageBehaviour::IsBonus() const {
    return cinemaOfferPackage && !KindOf(*cinemaOfferPackage).placementID;
}

bool CinemaOfferPackageBehaviour::IsClaimed() const {
    return cinemaOffer->saveables.status == CinemaOfferStatus::CLAIMED_TODAY;
}

// 0 or less means that enough videos were watched. It can fall below 0, as when a full bonus
// counter is raised once more before its next redraw.
int CinemaOfferPackageBehaviour::MissingVideos() const {
    return cinemaOfferPackage->howManyAdsNeedToWatch - cinemaOffer->saveables.howManyAdsWatched;
}

void CinemaOfferPackageBehaviour::RefreshView() {
    purchaseBtnGO->SetActive(!IsClaimed() && !IsBonus());
    // A bonus waits here for its click. An offer with videos is normally paid within TryDoClaim,
    // before this button is needed.
    claimBtnGO->SetActive(!IsClaimed() && MissingVideos() <= 0);
    SetActive(rulesGO, !IsClaimed() && MissingVideos() > 0);
    claimedGO->SetActive(IsClaimed());
    TryRefreshHowManyBar();
}

void CinemaOfferPackageBehaviour::TryRefreshHowManyBar() {
    const int needed = cinemaOfferPackage->howManyAdsNeedToWatch;
    const bool isShown = needed > 1 && (IsBonus() || !IsClaimed());
    howManyGO->SetActive(isShown);
    if (!isShown) return;
    // A reference, so the cap is written into the stored offer as well: 6 watched of 5 needed
    // becomes 5.
    int& watched = cinemaOffer->saveables.howManyAdsWatched;
    watched = std::min(watched, needed);
    howManyTxt->text = fmt::format("{}/{}", watched, needed);
    // The casts keep the fraction: 2 of 4 gives a scale of 0.5, where whole numbers would give 0.
    howManyBarGO->SetLocalScale({static_cast<float>(watched) / static_cast<float>(needed), 1, 1});
}

// Needs an offer with a placement, since a string cannot be made from a null pointer. RefreshView
// hides the purchase button for a bonus.
void CinemaOfferPackageBehaviour::OnWatch() { ShowAnAd(KindOf(*cinemaOfferPackage).placementID); }

void CinemaOfferPackageBehaviour::ShowAnAd(const std::string& placementID) {
    if (IsInBreak()) return CinemaManager::SharedInstance->ShowTechnicalBreakWarning();
    if (IsClaimed()) return;
    Log::Message(placementID);
    Utils::VideoOffer{.placementID = placementID,
                      .waiter = LocationStage::Events::LocationUIManager::SharedInstance->externalWaiterUIGO,
                      .screen = this,
                      .pay = [this] { TryDoClaim(); }}
        .Take();
}

void CinemaOfferPackageBehaviour::TryDoClaim() {
    // A bonus plays no video, so it may be claimed during the break.
    if (IsInBreak() && !IsBonus()) return CinemaManager::SharedInstance->ShowTechnicalBreakWarning();
    if (IsClaimed()) return;
    // When midnight has passed in the video and it does not pay yet, it counts for the new day instead of for nothing.
    if (MissingVideos() > 1 && !DataManager::SharedInstance->CinemaData()->TryCheckIfNextDayCame())
        CinemaManager::SharedInstance->ResetCinemaOffers();
    // Both tests read the counter anew. With 2 of 3 watched, one is missing, CountVideo brings
    // that to 0 and Pay follows in the same call. A full bonus skips the count and goes straight
    // to Pay.
    if (MissingVideos() > 0) CountVideo();
    if (MissingVideos() <= 0) Pay();
    flashGO->SetActive(true);
    if (Break::SharedInstance) Break::SharedInstance->StartBreak();
    TrySave(&SaveManagerLink::SaveCinemaOffersToFirestore);
}

void CinemaOfferPackageBehaviour::CountVideo() {
    ++cinemaOffer->saveables.howManyAdsWatched;
    TryRefreshHowManyBar();
    // There may be no bonus among today's offers. Its RefreshView caps the raised counter and
    // brings up the claim button once the goal is reached.
    if (const Ref<CinemaOfferPackageBehaviour> bonus = CinemaManager::SharedInstance->GetBonusCinemaOffer()) {
        ++bonus->cinemaOffer->saveables.howManyAdsWatched;
        bonus->RefreshView();
    }
}

void CinemaOfferPackageBehaviour::Pay() {
    const CinemaOfferPackage& package = *cinemaOfferPackage;
    const CurrencyType pays = KindOf(package).pays;
    if (pays == CurrencyType::POWERUP) {
        DataManager::SharedInstance->PowerUpInventoryData()->PowerUpIncreaseVolumen(package.powerUpData,
                                                                                    package.volumen);
        Utils::ResourceIconMover::SharedInstance->DoCollectPowerUp(package.powerUpData, package.volumen, contentPicGO);
    } else {
        Wallet::PayOut(pays, package.volumen, contentPicGO);
        TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    }
    // Cash can be earned again and again.
    if (pays == CurrencyType::CASH) cinemaOffer->saveables.howManyAdsWatched = 0;
    else cinemaOffer->saveables.status = CinemaOfferStatus::CLAIMED_TODAY;
    RefreshView();
    if (IsClaimed()) howManyGO->SetActive(false);
}

}  // namespace GVLEngine::Cinema
