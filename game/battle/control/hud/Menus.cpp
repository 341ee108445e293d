/*
 * Hides the outpost's ring and the fan of member buttons through their shared instances, together
 * or one by one. Where an instance does not exist, its call does nothing.
 */
#include "game/battle/control/hud/Menus.h"

#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"

namespace GVLEngine {

using PlayState::Management::GUI::MemberSelection::MemberButtonsLayout;
using PlayState::Management::GUI::Outpost::OutpostUIBehaviour;

void CloseMenus() {
    CloseOutpostMenu();
    CloseMemberButtons();
}

void CloseOutpostMenu() {
    if (OutpostUIBehaviour::SharedInstance) OutpostUIBehaviour::SharedInstance->Hide();
}

void CloseMemberButtons() {
    if (MemberButtonsLayout::SharedInstance) MemberButtonsLayout::SharedInstance->Hide();
}

}  // namespace GVLEngine
