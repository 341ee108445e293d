/*
 * Ties the cards' life to the component's visibility: enabling it makes them and disabling it
 * removes them.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Heroes {

// A card for each collection.
class UpgradeItemSynergyInfoLayerBehaviour : public Component {
public:
    Ref<SceneObject> synergyInfoCardPrefab, synergyInfoCardLayer;

    void OnEnable() override { LoadSynergyInfoCards(); }
    void OnDisable() override;

    void LoadSynergyInfoCards();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
