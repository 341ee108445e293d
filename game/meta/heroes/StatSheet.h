#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// Two columns, of names and of values: what a skill or an item does now, and what its next level adds.
class StatSheet : public Component {
public:
    struct Row {
        std::string name;
        float current = 0;
        std::optional<float> next;  // none on the top level
        bool isPercent = false;     // the values are shares
        float withBonus = 0;        // of equipment; shown where it makes a difference
        float change = 0;           // since the sheet was last seen
        bool isGreaterBetter = true;
    };

    Ref<SceneObject> parameterNameTr, parameterValueTr, parameterNamePrefab, parameterValuePrefab;
    std::string topLevelText = "max";

    void Clear();
    void Add(const Row& row);
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
