/*
 * Fills the value cells of a row. Enabling hides the bonus and both change marks, and the calls
 * that fill them show them again, so these must come after the row is enabled.
 */
#include "game/startup/ui/DeployableParamValue.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Utils {

FIELDS(DeployableParamValue, currentValue, withBonusValue, nextValue, changeUpValue, changeDownValue, nextBg,
       withBonusValueGO, changeUpGO, changeDownGO)

void DeployableParamValue::OnEnable() {
    for (const Ref<SceneObject>& part : {changeUpGO, changeDownGO, withBonusValueGO}) SetActive(part, false);
}

void DeployableParamValue::SetCurrent(const std::string& text) { currentValue->text = text; }

void DeployableParamValue::SetWithBonus(const std::string& text) {
    SetActive(withBonusValueGO, true);
    if (withBonusValue) withBonusValue->text = text;
    // Pales only when there is a bonus text to stand beside it; otherwise it goes back to full
    // strength.
    currentValue->SetAlpha(withBonusValue ? 0.5f : 1);
}

void DeployableParamValue::ShowChangeUp(const std::string& text) {
    // Up and down exclude each other, so a later call can reverse an earlier one.
    SetActive(changeDownGO, false);
    SetActive(changeUpGO, true);
    if (changeUpValue) changeUpValue->text = text;
}

void DeployableParamValue::ShowChangeDown(const std::string& text) {
    SetActive(changeUpGO, false);
    SetActive(changeDownGO, true);
    if (changeDownValue) changeDownValue->text = text;
}

void DeployableParamValue::SetNext(const std::string& text) {
    if (nextValue) nextValue->text = text;
}

// Neither SetNext nor enabling the row brings this background back.
void DeployableParamValue::HideNext() { SetActive(nextBg, false); }

}  // namespace GVLEngine::Utils
