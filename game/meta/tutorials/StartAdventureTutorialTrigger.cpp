/*
 * Leads the player to start an adventure from the open adventures layer. Its routine waits for
 * that layer, takes the button and the hand's position from the tutorialized card, and taps until
 * the layer is gone. Meanwhile the completion check holds the step back as long as the layer is
 * open and the adventure has not started.
 */
#include "game/meta/tutorials/StartAdventureTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/campaign/AdventureData.h"
#include "game/meta/adventures/AdventureCardBehaviour.h"
#include "game/meta/adventures/AdventuresLayerBehaviour.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(StartAdventureTutorialTrigger, PointerStep, adventure)

void StartAdventureTutorialTrigger::CheckCompletion() {
    if (adventure->saveables.isAdventureStarted)
        Learn({Milestone::LOCATIONS_WAIT_FOR_START_FIRST_ADVENTURE, Milestone::LOCATIONS_WAIT_FOR_TAP_ADVENTURES_MENU});
    else if (Shell().adventuresLayerGO) return;  // the step before it has learned both as the layer opened
    PointerStep::CheckCompletion();
}

Routine StartAdventureTutorialTrigger::TryShowTapTheButton() {
    while (!Shell().adventuresLayerGO) co_await NextFrame();
    const auto layer = Shell().adventuresLayerGO->Get<Adventures::AdventuresLayerBehaviour>();
    // Button and position have to be filled in before PointAt, which locks and places the hand by
    // them.
    tutorializedButton = layer->tutorializedCardBehaviour->enterButton;
    handPositionTr = layer->tutorializedCardBehaviour->tutorialPosTr;
    layer->Get<LocationUILayerControl>()->SetAllButtonsInactiveExceptForThis(tutorializedButton);
    // Without sideways scrolling the card stays under the hole of the cover, which does not move
    // with it.
    layer->scrollRectRef->horizontal = false;
    PointAt(tutorializedButton->object);
    while (layer) co_await TapOnce();
}

}  // namespace GVLEngine::LocationStage::Tutorials
