/*
 * A press looks for window objects alone, and the release selects the option card if the press was
 * classified as one.
 */
#include "game/battle/control/input/IE_OnWindowOpened.h"

#include "engine/data/Fields.h"
#include "game/battle/control/windows/IngameOptionCard.h"
#include "game/battle/objects/common/ClickableUIElement.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnWindowOpened, TouchHandler)

static constexpr TagRule rules[] = {{TagRule::Hit, "InGameOptionCard", TapStatus::TAP_INGAME_OPTION_CARD}};

void IE_OnWindowOpened::OnMouseJustPressed() {
    ClickManager& hub = Hub();
    hub.tapStatus = TapStatus::TAP;
    hub.RayCastWindowObjectOnly();
    Classify(hub.clickedGameObject, rules);
}

void IE_OnWindowOpened::OnMouseJustReleased() {
    // The touched object is only the clickable; the card sits on the element it refers to. Where
    // the finger is lifted does not matter.
    const Ref<SceneObject> card = Hub().clickedGameObject;
    if (card && Hub().tapStatus == TapStatus::TAP_INGAME_OPTION_CARD)
        card->Get<ClickableUIElement>()->elementRef->Get<Management::GUI::IngameOptionCard>()->Select();
    LetGo();
}

}  // namespace GVLEngine::PlayState::Events
