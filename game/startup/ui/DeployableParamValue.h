#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The right part of a row in a sheet of values. A row may lack all but its current value.
class DeployableParamValue : public Component {
public:
    Ref<Text> currentValue, withBonusValue, nextValue, changeUpValue, changeDownValue;
    Ref<SceneObject> nextBg, withBonusValueGO, changeUpGO, changeDownGO;

    void OnEnable() override;

    void SetCurrent(const std::string& text);
    void SetWithBonus(const std::string& text);  // the current value pales beside it
    void ShowChangeUp(const std::string& text);
    void ShowChangeDown(const std::string& text);
    void SetNext(const std::string& text);
    void HideNext();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
