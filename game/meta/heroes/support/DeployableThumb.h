#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct Deployable;
}

namespace GVLEngine::LocationStage::SupportItems {

// A support item in the list. Being selected takes its badge of a new one away.
class DeployableThumb : public Component {
public:
    Ref<SceneObject> iconTr, bgOnGO, bgOffGO, bgOffNewGO, lockedIcon, eliteIcon, lvlGO, paff;
    Ref<Text> lvlValueText;

    Shared<Data::Deployable> item;
    bool isSelected = false;

    void OnFirstFrame() override { OnFrame(); }
    void OnFrame() override;

    void Init(Shared<Data::Deployable> shown);
    void Click();
    void Select();
    void DoUnlock();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::SupportItems
