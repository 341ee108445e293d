#pragma once
#include "engine/core/SceneObject.h"
#include "game/legacy/ui/TouchHub.h"

namespace engine {
class RectPlace;
class Scrollbar;
}  // namespace engine
namespace GVLEngine {
class CameraEdgeSmooth;
}

namespace GVLEngine::Deprecated::Shop {

// The earlier shop, which only scrolls between its sections. The scene's own hub is off while it is shown.
class ShopBehaviour : public Component {
public:
    Ref<SceneObject> clickManagerRef;
    Ref<Button> cashButton, dieselButton, packagesButton, powersButton;  // siblings, in this order
    Ref<Button> currentButton;                                           // whose section it opens at

    void OnEnable() override { SetActive(clickManagerRef, false); }
    void OnDisable() override { SetActive(clickManagerRef, true); }

    void Show() { object->SetActive(true); }
    void Hide() { object->SetActive(false); }
    DESCRIBED
};

// Eases the list to the section of a pressed button, for a second.
class swipe : public Component {
public:
    Ref<engine::Scrollbar> scrollbar;
    Ref<engine::RectPlace> contentRT, cashRT, dieselRT, packagesRT, powersRT;
    Ref<ShopBehaviour> shopBehaviourRef;

    bool runIt = false, firstScroll = false;
    float time = 0;
    int btnNumber = 0;

    void OnEnable() override { firstScroll = false; }
    void OnFrame() override;
    void OnLateFrame() override;

    void WhichBtnClicked(int number);  // the button's place among its siblings
    DESCRIBED
};

enum class TapStatusShop { NONE, TAP, TAP_MENU, TAP_AND_HOLD, DRAG_LIST };

// Tells the shop's touches apart; the list scrolls by itself.
class ShopClickManager : public TouchHub {
public:
    Ref<CameraEdgeSmooth> categoryListCES;

    TapStatusShop tapStatus{};

    void OnMouseJustPressed() override;
    void OnMousePressed() override;

    TapStatusShop GetTapStatus() const { return tapStatus; }
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override { return this; }
};

}  // namespace GVLEngine::Deprecated::Shop
