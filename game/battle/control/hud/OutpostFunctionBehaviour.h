#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}
namespace GVLEngine::Entity::Buildables::Outpost {
class OutpostBehaviour;
class OutpostRangeCircleBehaviour;
}

namespace GVLEngine::PlayState::Management::GUI::Outpost {

using Entity::Buildables::Outpost::OutpostBehaviour;
using Entity::Buildables::Outpost::OutpostRangeCircleBehaviour;

// A support item in an outpost's ring. One tap selects it, the second starts placing it, the third calls that off.
class OutpostFunctionBehaviour : public Component {
public:
    Ref<Data::SupportItemTable> deployableData;
    Ref<SceneObject> deployableObjectHologram, deployableObjectPrefab;
    Ref<SceneObject> off, onSelect, on;  // idle, selected, placing: one of them is active
    Ref<SceneObject> offEyeCather;
    Ref<SceneObject> priceGO;
    Ref<Text> priceTxt;

    int price = 0;  // spirit
    Ref<OutpostBehaviour> outpostBehaviour;

    void OnEnable() override;
    void OnPointerDown(engine::PointerEvent&) override { PointerDown(); }
    void OnClick(engine::PointerEvent&) override { PointerClick(); }

    void PointerDown();
    void PointerClick();
    void PlayClickSound() const;

    void SetOff();
    void StartInfo();
    void StartPlacementMethod();
    void StopPlacementMethod();
    DESCRIBED

private:
    void ShowPrice();
    void ShowOnly(Ref<SceneObject> state);
    Ref<OutpostRangeCircleBehaviour> RangeCircle() const;
};

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
