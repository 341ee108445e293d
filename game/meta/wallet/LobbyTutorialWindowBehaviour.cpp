/*
 * Keeps a popup's ways out together: ClickManager goes off when the popup is enabled, and each way
 * out ends in Close, which switches it on again and destroys the popup's object.
 */
#include "game/meta/wallet/LobbyTutorialWindowBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/GameTutorialEventTrigger.h"
#include "game/meta/economy/shop/ShopManager.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage {

FIELDS(LobbyTutorialWindowBehaviour)
OPERATIONS(LobbyTutorialWindowBehaviour, Close, CloseWithActivatingTutorial, OpenShopCASH, OpenShopDIESEL,
           OpenShopDEALER)

using Events::ClickManager;
using Events::LocationUIManager;
using Shop::ShopCategories;

void LobbyTutorialWindowBehaviour::OnEnable() { ClickManager::SwitchOff(); }

void LobbyTutorialWindowBehaviour::Close() {
    PlayUISound("Click3");
    ClickManager::SwitchOn();
    LocationUIManager::SharedInstance->ShowTapCover();
    Destroy(Ref<SceneObject>(object));
}

void LobbyTutorialWindowBehaviour::CloseWithActivatingTutorial() {
    // The tutorial step is optional. It is released before Close, and without one the popup just
    // closes.
    if (const auto step = LocationUIManager::SharedInstance->claimYourStarRewardPopupTutorialToActivate)
        step->canShow = true;
    Close();
}

void LobbyTutorialWindowBehaviour::OpenShopCASH() { OpenShop(ShopCategories::CASH); }

void LobbyTutorialWindowBehaviour::OpenShopDIESEL() { OpenShop(ShopCategories::DIESEL); }

void LobbyTutorialWindowBehaviour::OpenShopDEALER() { OpenShop(ShopCategories::DEALER); }

// The shop is asked for first, while the popup still exists; Close then gives the clicks back and
// removes it. A new shop button should go this way too.
void LobbyTutorialWindowBehaviour::OpenShop(ShopCategories category) {
    LocationUIManager::SharedInstance->ShowShop(false, category, true);
    Close();
}

}  // namespace GVLEngine::LocationStage
