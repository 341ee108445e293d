/*
 * Runs the shop screen, from its opening to the scroll that brings the wanted section into view.
 * The opener sets the two flags and currentShopCategory beforehand, because OnEnable reads them at
 * once to choose between a forced jump, the first-visit hint and an ordinary scroll. Each opening
 * also decides which sections are visible and deals today's offers out to the cards. While the
 * shop is open, OnFrame watches for the next day and loads the offers again.
 */
#include "game/meta/economy/shop/ShopManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/ShopData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/ShopDailyOfferPackageBehaviour.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/LayoutUpdater.h"
#include "game/startup/ui/TimeSpanText.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::Shop {

FIELDS(ShopManager, startPos, dailyOffersGO, boxesGO, keysGO, cashPackagesGO, dieselGO, eventTicketsHeadGO,
       eventTicketsGO, dealerHeadGO, dealerGO, dailyOffersRemainingTimeTxt, shopDailyOfferPackageBehaviourList,
       scrollRect, enoughAluKeysWarningPrefab)

Ref<ShopManager> ShopManager::SharedInstance;

namespace {

using Shell = LocationStage::Events::LocationUIManager;
using enum Data::GLOBAL_LEARNING_STATE;

// The scroll takes this long whatever the distance, so a far section passes by faster.
constexpr float secondsToScroll = 2;

Data::GlobalLearningData& Learning() { return *DataManager::SharedInstance->GlobalLearningData(); }

Data::ShopData& Offers() { return *DataManager::SharedInstance->ShopData(); }

bool IsDealerOpen() { return Learning().HasLearned(LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES); }

}  // namespace

void ShopManager::OnWake() { BecomeShared(SharedInstance, this); }

void ShopManager::OnEnable() {
    PlayUISound("OpenWindow2");
    ResetSections();
    // A forced jump comes before both the first-visit hint and the detour to the dealer, and
    // leaves the category as the opener set it.
    if (isForcedToJumpCategory) return Signal();
    // In this mode the list scrolls only for the hint. Once that has been learned, the shop opens
    // without any scroll.
    if (isCheckIfFirstlyOpenNeeded) {
        if (!Learning().HasLearned(LOCATIONS_WAIT_FOR_TAP_SHOP)) StartRoutine(ShowFirstOpenHint());
        return;
    }
    // An open dealer that the player has not checked yet replaces the category that was asked for.
    if (IsDealerOpen() && !Learning().HasLearned(LOCATIONS_WAIT_FOR_CHECK_THE_DEALER))
        currentShopCategory = ShopCategories::DEALER;
    Signal();
}

void ShopManager::OnFrame() {
    day.Watch([] { return Offers().TryCheckIfNextDayCame(); },
              [this] {
                  LoadDailyOffers();
                  if (const Ref<Shell> shell = Shell::SharedInstance) shell->ShowTapCover();
              });
    dailyOffersRemainingTimeTxt->text = ClockText(day.remainingTime);
}

// The warning is a copy made under this screen, and would otherwise still be there at the next
// opening.
void ShopManager::OnDisable() { Destroy(enoughAluKeysWarningGO); }

void ShopManager::ResetSections() {
    for (const Ref<SceneObject>& part : {dealerHeadGO, dealerGO}) SetActive(part, IsDealerOpen());
    // Without a weekly manager the ticket sections stay hidden, just as they do when no event is
    // running.
    const auto weekly = Multiplayer::WeeklyChallengeManager::SharedInstance;
    for (const Ref<SceneObject>& part : {eventTicketsHeadGO, eventTicketsGO})
        SetActive(part, weekly && weekly->IsEventOngoing());
    LoadDailyOffers();
}

void ShopManager::LoadDailyOffers() {
    const auto& offers = Offers().GetDailyOffersOfToday();
    bool hasMadeAnItem = false;
    // The shorter list sets the limit: five offers and three cards fill slots 0 to 2, and three
    // offers leave further cards untouched.
    for (int slot = 0; slot < std::min(std::ssize(offers), std::ssize(shopDailyOfferPackageBehaviourList)); ++slot) {
        // This has to be read before Init, which may give the offer its item. Comparing before and
        // after shows whether there is something new to save.
        const bool hadItem = static_cast<bool>(offers[slot]->saveables.upgradeItem);
        shopDailyOfferPackageBehaviourList[slot]->Init(offers[slot], slot);
        hasMadeAnItem |= !hadItem && offers[slot]->saveables.upgradeItem;
    }
    // Or a restart would put another item on sale.
    if (hasMadeAnItem) TrySave(&Data::SaveManagerLink::SaveShopDailyOffersToFirestore);
}

void ShopManager::Signal() { StartRoutine(ScrollToCurrentCategory()); }

Routine ShopManager::ScrollToCurrentCategory() {
    co_await NextFrame();
    co_await ScrollToTargetObject(currentShopCategory);
}

// Shows how long the list is.
Routine ShopManager::ShowFirstOpenHint() {
    co_await NextFrame();
    scrollRect->SetNormalisedPosition({0, 0});
    co_await ScrollToTargetObject(ShopCategories::NONE);
    // Learned only after the scroll, so a hint that is cut short can be shown again.
    Learning().LearnOnce(LOCATIONS_WAIT_FOR_TAP_SHOP);
}

Routine ShopManager::ScrollToTargetObject(ShopCategories category) {
    const Ref<SceneObject> section = SectionOf(category);
    // A hidden section, such as the dealer before it opens, has no place to scroll to, so the list
    // stays where it is.
    if (!section || !section->IsActive()) co_return;
    // Sections may just have been shown or hidden, so the layout is rebuilt first. Otherwise the
    // target would be measured from old positions.
    Utils::LayoutUpdater::RefreshLayoutGroupsImmediateAndRecursive(object);
    const float to = scrollRect->PositionThatCentres(*section).y;
    co_await NextFrame();
    const float from = scrollRect->NormalisedPosition().y;
    if (std::abs(to - from) < 0.001f) co_return;  // it would only hold the list against the finger
    // Moves evenly from start to target: from 1 to 0.4, a share of 0.5 gives 0.7.
    co_await Tween(secondsToScroll, Clock::Game,
                   [=, this](float share) { scrollRect->Lead({0, from + (to - from) * share}); });
}

void ShopManager::ShowEnoughAluKeysWarning() {
    // Removes the earlier copy first, so that repeated warnings don't pile up.
    Destroy(enoughAluKeysWarningGO);
    enoughAluKeysWarningGO = MakeCopy(enoughAluKeysWarningPrefab, object);
}

Ref<SceneObject> ShopManager::SectionOf(ShopCategories category) const {
    switch (category) {
        case ShopCategories::BOXES: return boxesGO;
        case ShopCategories::CASH: return cashPackagesGO;
        case ShopCategories::DIESEL: return dieselGO;
        case ShopCategories::NONE: return startPos;
        case ShopCategories::KEYS: return keysGO;
        case ShopCategories::DAILY_OFFERS: return dailyOffersGO;
        case ShopCategories::EVENT_TICKETS: return eventTicketsGO;
        case ShopCategories::DEALER: return dealerGO;
    }
    // Reached only by a number that is none of the named categories. ScrollToTargetObject takes
    // the null as nothing to do.
    return nullptr;
}

}  // namespace GVLEngine::Shop
