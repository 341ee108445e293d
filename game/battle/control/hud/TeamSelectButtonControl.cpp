#include "game/battle/control/hud/TeamSelectButtonControl.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

Ref<TeamSelectButtonControl> TeamSelectButtonControl::SharedInstance;
void TeamSelectButtonControl::OnWake() { BecomeShared(SharedInstance, this); }
void TeamSelectButtonControl::OnFrame() {}
void TeamSelectButtonControl::SetActive() {}
void TeamSelectButtonControl::SetInactive() {}
void TeamSelectButtonControl::PointerDown() {}
void TeamSelectButtonControl::PointerClick() {}
FIELDS(TeamSelectButtonControl)
void TeamSelectButtonControl::ShowFace(bool) {}
FIELDS(TeamSelectUIButton)

}  // namespace GVLEngine
