/*
 * Shows the amount of one offer and passes the click on to the end screen. Init has to come first,
 * since it supplies the placement and the screen.
 */
#include "game/battle/scripting/outcome/AdwertPanel.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/scripting/outcome/RegularMissionEndBehaviour.h"

namespace GVLEngine::Business::Marketing {

FIELDS(AdwertPanel, volumenText, paffTransform, rewardGO, getBtn)
OPERATIONS(AdwertPanel, ShowAnAd)

static const engine::GraphCheck<AdwertPanel> graph({.triggers = {"MoveOut"}});

void AdwertPanel::Init(int value, std::string placement, Ref<Screen> screen) {
    rewardValue = value;
    placementID = std::move(placement);
    missionEndUIBehaviour = screen;
    volumenText->text = "+" + std::to_string(value);
}

void AdwertPanel::ShowAnAd() {
    // The button is out of use before the screen is asked, so a second click cannot request the
    // same placement.
    getBtn->interactable = false;
    getBtn->object->SetActive(false);
    if (missionEndUIBehaviour) missionEndUIBehaviour->ShowAnAd(placementID);
}

}  // namespace GVLEngine::Business::Marketing
