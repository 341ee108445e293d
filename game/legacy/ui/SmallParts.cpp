/*
 * Gives three managers their shared instance on waking, and plays the effects of a card that
 * appears. CompletedSign passes its own background on to the free FlashCard, which does the work.
 */
#include "game/legacy/ui/SmallParts.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::Deprecated {

FIELDS(CompletedSign, bgFlash)
EVENTS(CompletedSign, FlashCard)
FIELDS(GasPanelManager, gasPanelBehaviour)
FIELDS(UserNavigationManager, userNavigationData)
FIELDS(PromotionManager)
FIELDS(ShopMenuBtnBehaviour, on, off)
FIELDS(PowerUpCardBehaviour, powerUpData, pic, volumenText)
EVENTS(PowerUpCardBehaviour, Shake)

Ref<GasPanelManager> GasPanelManager::SharedInstance;
Ref<UserNavigationManager> UserNavigationManager::SharedInstance;
Ref<PromotionManager> PromotionManager::SharedInstance;

// Without a background only the flash is left out; the shake and both sounds still come.
void FlashCard(Ref<SpriteFlash> background) {
    if (background) background->Flash({1, 1, 1, 1});
    CameraShake::ShakeCanvas(0.2f, 7);
    PlayUISound("OpenWindow1");
    PlayUISound("OpenWindow2");
}

// SharedInstance is empty until its owner wakes, so read it no earlier than that.
void GasPanelManager::OnWake() { BecomeShared(SharedInstance, this); }
void UserNavigationManager::OnWake() { BecomeShared(SharedInstance, this); }
void PromotionManager::OnWake() { BecomeShared(SharedInstance, this); }
void PowerUpCardBehaviour::Shake() { CameraShake::Shake(0.1f, 5); }

}  // namespace GVLEngine::Deprecated
