/*
 * Holds a reference to one adventure card and adds no behaviour of its own.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Adventures {

class AdventureCardBehaviour;

class PrequelsLayerBehaviour : public Component {
public:
    Ref<AdventureCardBehaviour> tutorializedCardBehaviour;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Adventures
