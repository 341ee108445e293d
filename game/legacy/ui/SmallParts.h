/*
 * Declares small components that mostly hold references for other code to read. Three of them
 * offer a static SharedInstance, filled in OnWake, while two have an event that sets off an
 * effect.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine {
class SpriteFlash;
}
namespace GVLEngine::Data {
struct PowerUpData;
struct UserNavigationData;
}  // namespace GVLEngine::Data

// Parts of the earlier interface that only hold something, or do one thing for a clip.
namespace GVLEngine::Deprecated {

class StarPanelBehaviour;

void FlashCard(Ref<SpriteFlash> background);  // with a shake and sounds

class CompletedSign : public Component {
public:
    Ref<SpriteFlash> bgFlash;

    // The member hides the free function of the same name, so the namespace must be spelled out
    // for the call to find the one that takes a background.
    void FlashCard() { Deprecated::FlashCard(bgFlash); }
    DESCRIBED
};

class GasPanelManager : public Component {
public:
    static Ref<GasPanelManager> SharedInstance;
    Ref<StarPanelBehaviour> gasPanelBehaviour;

    void OnWake() override;
    DESCRIBED
};

class UserNavigationManager : public Component {
public:
    static Ref<UserNavigationManager> SharedInstance;
    Ref<Data::UserNavigationData> userNavigationData;

    void OnWake() override;
    DESCRIBED
};

class PromotionManager : public Component {
public:
    static Ref<PromotionManager> SharedInstance;

    void OnWake() override;
    // Answers no in every case, so a caller goes on as if no promotion were waiting.
    bool TryShowNextPromotion() { return false; }
    DESCRIBED
};

class ShopMenuBtnBehaviour : public Component {
public:
    Ref<SceneObject> on, off;
    DESCRIBED
};

class PowerUpCardBehaviour : public Component {
public:
    Ref<Data::PowerUpData> powerUpData;
    Ref<Image> pic;
    Ref<Text> volumenText;

    void Shake();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
