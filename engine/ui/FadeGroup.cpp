/*
 * Opacity limits alpha to 0..1, while Alpha returns it as set.
 */
#include "engine/ui/FadeGroup.h"

#include "engine/data/Fields.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(FadeGroup, Element, alpha)

float FadeGroup::Opacity() const { return std::clamp(alpha, 0.0f, 1.0f); }

}  // namespace engine
