#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct ExplorationOption;
}

namespace GVLEngine::LocationStage::Scavenge {

// The base of the views that list what an expedition may find: how much of it, and how likely that is.
class RewardChances : public Component {
public:
    Ref<SceneObject> aluKeyGO, goldKeyGO, cashGO, dieselGO;
    Ref<Text> aluKeyVolumenTxt, goldKeyVolumenTxt, cashVolumenTxt, dieselVolumenTxt;
    Ref<Text> aluKeyPercentageTxt, goldKeyPercentageTxt, cashPercentageTxt, dieselPercentageTxt;
    Ref<SceneObject> brassKeyGO, boxGO;  // no expedition finds these
    DESCRIBED

protected:
    void ShowChances(Shared<Data::ExplorationOption> option);  // none without one
};

}  // namespace GVLEngine::LocationStage::Scavenge
