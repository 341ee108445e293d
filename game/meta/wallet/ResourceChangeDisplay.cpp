/*
 * Registers valueText in the field description of this otherwise passive component.
 */
#include "game/meta/wallet/ResourceChangeDisplay.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::LocationStage {

FIELDS(ResourceChangeDisplay, valueText)

}  // namespace GVLEngine::LocationStage
