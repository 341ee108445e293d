#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// Pays what a new version of the game owes the player as it opens, and lets it fly into the wallet as it closes.
class CompensationWindowBehaviour : public Component {
public:
    Ref<SceneObject> cashValueRowRef, dieselValueRowRef, aluKeyValueRowRef, goldKeyValueRowRef, rerollPointValueRowRef,
        eventTicketValueRowRef;
    Ref<Text> cashValueText, dieselValueText, aluKeyValueText, goldKeyValueText, rerollPointValueText,
        eventTicketValueText;

    void OnEnable() override;

    void Close();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
