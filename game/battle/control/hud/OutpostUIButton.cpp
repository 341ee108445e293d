/*
 * Leads from the part of a button that was touched to the OutpostFunctionBehaviour above it, which
 * AmongParents looks for among the parents.
 */
#include "game/battle/control/hud/OutpostUIButton.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"

namespace GVLEngine::PlayState::Management::GUI::Outpost {

FIELDS(OutpostUIButton)

Ref<OutpostFunctionBehaviour> OutpostUIButton::GetOutpostFunctionBehaviour() {
    return AmongParents(*this, outpostFunctionBehaviour);
}

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
