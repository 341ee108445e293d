/*
 * Names the one field of the tip record, its texts.
 */
#include "game/data/player/TipData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(TipData, tipList)

}  // namespace GVLEngine::Data
