/*
 * Declares the list entry, which holds an ID and looks up the matching expedition whenever it is
 * enabled.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct ExplorationOption;
}

namespace GVLEngine::LocationStage::Scavenge {

// An expedition in the list.
class ExplorationInfo : public Component {
public:
    // Must match an expedition on offer.
    int explorationID = 0;
    Ref<Text> durationTxt, timeUnitTxt;

    Shared<Data::ExplorationOption> explorationOption;

    void OnEnable() override;

    void OnClicked();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Scavenge
