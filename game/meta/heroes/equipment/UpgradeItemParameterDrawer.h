#pragma once
#include "game/Common.h"
#include "game/meta/heroes/equipment/LevelUpPlan.h"

namespace GVLEngine::Data {
struct UpgradeItem;
struct UpgradeItemModifier;
}  // namespace GVLEngine::Data
namespace GVLEngine::Utils {
class DeployableParamValue;
}

namespace GVLEngine::LocationStage::Heroes {

// Lists an item's modifiers in two or three columns; each view replaces the one before.
class UpgradeItemParameterDrawer : public Component {
public:
    Ref<SceneObject> parameterNamePrefab, parameterValuePrefab, rerollButtonPrefab, disabledRerollButtonPrefab;
    Ref<SceneObject> parameterNameTr, parameterValueTr;
    Ref<SceneObject> parameterRerollButtonTr;  // for the reroll view only

    LevelUpPlan plannedLevelUp;

    void DrawParameters(Shared<Data::UpgradeItem> item);
    void DrawParametersWithNextValue(Shared<Data::UpgradeItem> item, int additionalLvl);
    // The buttons reroll through the `RerollScreen` above this object.
    void DrawParametersWithRerollOption(Shared<Data::UpgradeItem> item);
    void Clear();

    // What this many levels above its own add to a modifier of the item.
    static int GetAdditionalValueFlat(Shared<Data::UpgradeItem> item, int additionalLvl);
    static float GetAdditionalValuePercent(Shared<Data::UpgradeItem> item, int additionalLvl);
    DESCRIBED

private:
    enum class Mark { None, Main, New };
    Ref<Utils::DeployableParamValue> AddRow(const std::string& name, const std::string& value, Mark mark);
    Ref<Utils::DeployableParamValue> AddRow(const Data::UpgradeItem& item, const Data::UpgradeItemModifier& modifier);
    void AddRerollButton(Shared<Data::UpgradeItem> item, const std::string& modifierName);
};

}  // namespace GVLEngine::LocationStage::Heroes
