/*
 * Registers the step objects as a described field; it holds no logic.
 */
#include "game/meta/map/FunctionsTutorialCoatchBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::LocationStage {

FIELDS(FunctionsTutorialCoatchBehaviour, steps)

}  // namespace GVLEngine::LocationStage
