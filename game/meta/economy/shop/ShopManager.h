#pragma once
#include "game/Common.h"
#include "game/meta/economy/daily/DayWatch.h"

namespace engine {
class ScrollView;
}

namespace GVLEngine::Shop {

class ShopDailyOfferPackageBehaviour;

enum class ShopCategories {
    BOXES = 2, CASH = 3, DIESEL = 4, NONE = 12, KEYS = 13, DAILY_OFFERS = 14, EVENT_TICKETS = 15, DEALER = 16,
};

// The shop screen: one long list of sections, which scrolls to the one that it was opened for.
class ShopManager : public Component {
public:
    static Ref<ShopManager> SharedInstance;

    Ref<SceneObject> startPos, dailyOffersGO, boxesGO, keysGO, cashPackagesGO, dieselGO;
    Ref<SceneObject> eventTicketsHeadGO, eventTicketsGO, dealerHeadGO, dealerGO;
    Ref<Text> dailyOffersRemainingTimeTxt;
    std::vector<Ref<ShopDailyOfferPackageBehaviour>> shopDailyOfferPackageBehaviourList;
    Ref<engine::ScrollView> scrollRect;
    Ref<SceneObject> enoughAluKeysWarningPrefab, enoughAluKeysWarningGO;

    // The shell writes these before each opening.
    bool isCheckIfFirstlyOpenNeeded = false, isForcedToJumpCategory = false;
    ShopCategories currentShopCategory = ShopCategories::NONE;

    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override;

    void Signal();  // it is asked for while it is open
    Routine ScrollToTargetObject(ShopCategories category);
    void ShowEnoughAluKeysWarning();
    DESCRIBED

private:
    void ResetSections();
    void LoadDailyOffers();
    Routine ScrollToCurrentCategory();
    Routine ShowFirstOpenHint();
    Ref<SceneObject> SectionOf(ShopCategories category) const;

    DayWatch day;
};

}  // namespace GVLEngine::Shop
