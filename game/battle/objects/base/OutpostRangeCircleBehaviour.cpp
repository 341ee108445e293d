/*
 * Scales a circle to the range of the outpost above it and switches it on and off. `Show` records
 * the wish before it activates the object, so that a first frame that comes later does not hide it
 * again.
 */
#include "game/battle/objects/base/OutpostRangeCircleBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/base/OutpostBehaviour.h"

namespace GVLEngine::Entity::Buildables::Outpost {

FIELDS(OutpostRangeCircleBehaviour)

void OutpostRangeCircleBehaviour::OnFirstFrame() {
    if (!isWanted) Hide();
}

void OutpostRangeCircleBehaviour::Show() {
    isWanted = true;
    object->SetActive(true);
    // The range is a radius, so a range of 5 gives a scale of 10. With no outpost above, the scale
    // stays as it was.
    if (const Ref<OutpostBehaviour> outpost = GetInParents<OutpostBehaviour>())
        object->SetLocalScale({2 * outpost->range, 2 * outpost->range, 1});
}

void OutpostRangeCircleBehaviour::Hide() { object->SetActive(false); }

}  // namespace GVLEngine::Entity::Buildables::Outpost
