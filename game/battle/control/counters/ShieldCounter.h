#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

// Whether the mission's bus shield was found.
class ShieldCounter : public Component {
public:
    Ref<Text> valueText;
    Ref<SceneObject> currencyIconTr;  // shields fly to it

    void OnEnable() override { Refresh(); }

    void Refresh();
    Vector3 GetCurrencyIconPosition() const;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
