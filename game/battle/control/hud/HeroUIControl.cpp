#include "game/battle/control/hud/HeroUIControl.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Hero::UI {

void HeroUIControl::OnFirstFrame() {}
void HeroUIControl::OnFrame() {}
void HeroUIControl::SetActive() {}
void HeroUIControl::SetInactive() {}
void HeroUIControl::OnValueChange() {}
void HeroUIControl::PointerDown() {}
void HeroUIControl::PointerUp() {}
void HeroUIControl::PointerClick() {}
void HeroUIControl::BeginDrag() {}
void HeroUIControl::PointerExit() {}
void HeroUIControl::Drag() {}
void HeroUIControl::EndDrag() {}
FIELDS(HeroUIControl)
FIELDS(EmptyHeroUIControl)

}  // namespace GVLEngine::Entity::Hero::UI
