#pragma once

namespace GVLEngine {

// Closes what pops up over the battlefield: the ring menu of an outpost and the fan of member buttons.
void CloseMenus();
void CloseOutpostMenu();
void CloseMemberButtons();

}  // namespace GVLEngine
