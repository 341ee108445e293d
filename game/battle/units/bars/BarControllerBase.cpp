/*
 * Draws a unit's bar: Init first puts both parts at phantomValue, so that Refresh can animate from
 * there to the value.
 */
#include "game/battle/units/bars/BarControllerBase.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Tools {

DERIVED_FIELDS(BarControllerBase, CatchingUpBar)

void BarControllerBase::Init() {
    ShowColours();
    ShowBoth(phantomValue);
    Refresh();
}

void BarControllerBase::Refresh() { CatchUp(); }

void BarControllerBase::ForcedRefresh() { ShowBoth(value); }

}  // namespace GVLEngine::Entity::Tools
