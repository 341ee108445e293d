/*
 * Answers a click on a special's button during its lesson: selects the hero, then fires at once or
 * starts the aiming if the special needs it.
 */
#include "game/battle/control/input/IE_DoSpecialTutorial.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/ShownSpecial.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_DoSpecialTutorial, InputEventHandler)

void IE_DoSpecialTutorial::OnClickSpecial(SpecialSlot slot) {
    Log::Message(slot.Of("Click Spec1", "Click Spec2"));
    const std::optional<ShownSpecial> special = ShownSpecial::In(slot);
    if (!special) return;
    CloseMenus();
    if (!special->IsHeroFree() || !special->IsSwitchedOn()) return;
    // Selected before the readiness check, so a click on a special that is not ready still selects
    // its hero.
    SelectIfNotYet(*special->hero);
    if (!special->IsReady()) return;
    if (!special->NeedsAim()) special->FireAtOnce();
    else if (special->MayHeroAim()) special->StartAiming();
}

}  // namespace GVLEngine::PlayState::Events
