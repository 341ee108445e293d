/*
 * Declares a card for one location, which redraws itself whenever it is enabled.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct LocationData;
}

namespace GVLEngine::LocationStage::Locations {

class LocationCardBehaviour : public Component {
public:
    Ref<Image> bgImage;
    Ref<Text> titleText, titleText2;
    Ref<SceneObject> lockedGO, unlockedGO;  // the button belongs on the second

    // Empty until Init, and compared by reference with the current location when the card is
    // clicked.
    Ref<Data::LocationData> locationData;

    void OnEnable() override { Redraw(); }

    void Init(Ref<Data::LocationData> location);
    void Redraw();
    void ClickEnter();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Locations
