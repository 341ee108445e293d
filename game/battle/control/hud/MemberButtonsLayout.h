#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

// The buttons that ask which hero is to go to a place.
class MemberButtonsLayout : public Component {
public:
    static Ref<MemberButtonsLayout> SharedInstance;

    void OnWake() override;
    void Hide();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
