/*
 * Registers the fields of two touch targets, which hold a reference and have no behaviour of their
 * own.
 */
#include "game/battle/objects/common/ClickableUIElement.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(ClickableUIElement, elementRef)
FIELDS(ClickableAnimatedUIElement, buttonAnimator)

}  // namespace GVLEngine
