#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct UpgradeItemSynergyTypeObject;
}

namespace GVLEngine::LocationStage::Heroes {

// One collection: its six items, and what wearing all of them gives.
class SynergyInfoCardBehaviour : public Component {
public:
    Ref<Text> titleText, descText;
    Ref<Image> hygienicImg, foodImg, lightWeaponImg, heavyWeaponImg, shieldImg, relicImg;

    void Init(Shared<Data::UpgradeItemSynergyTypeObject> synergy);
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
