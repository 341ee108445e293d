/*
 * Fills in the reward texts of a choice card and switches between its selected and unselected
 * look.
 */
#include "game/battle/control/windows/IngameOptionCard.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/windows/RescueSelectionUIBehaviour.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(IngameOptionCard, uiRef, on, off, rewardText, addRewardText)

void IngameOptionCard::OnFirstFrame() {
    if (rewardText) rewardText->text = std::to_string(uiRef->reward);
    // An initialReward of 50 reads "Get +50!".
    if (addRewardText) addRewardText->text = fmt::format("Get +{}!", uiRef->initialReward);
    Unselect();
}

void IngameOptionCard::Select() {
    // The reset comes first, so this card ends up marked whatever the reset does to it.
    uiRef->ResetOptionCards();
    Mark(true);
}

void IngameOptionCard::Mark(bool selected) {
    isSelect = selected;
    SetActive(on, selected);
    SetActive(off, !selected);
}

}  // namespace GVLEngine::PlayState::Management::GUI
