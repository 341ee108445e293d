/*
 * Registers the coach field of the layers' base and derives the shelf from it.
 */
#include "game/meta/tutorials/CoachedLayer.h"

#include "engine/data/Fields.h"

namespace GVLEngine::LocationStage {

FIELDS(CoachedLayer, functionsTutorialCoatchGO)
DERIVED_FIELDS(CoachedShelf, CoachedLayer)

}  // namespace GVLEngine::LocationStage
