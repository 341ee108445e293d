/*
 * Tells whether one of a list of workplaces is in use, and shows or hides the ring of a single
 * item by sight. The subclass supplies the list through List; the ring operations work on the item
 * they are given and don't consult it.
 */
#include "game/battle/objects/vision/WorkRegistry.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/common/UsageTimerUIController.h"
#include "game/battle/objects/vision/Sight.h"
#include "game/battle/objects/workplaces/Workplace.h"

namespace GVLEngine {

FIELDS(WorkRegistry)

static Ref<UsageTimerUIController> RingOf(Ref<SceneObject> item) {
    // Ends in null at the first missing link, so Show and Hide do nothing for an item that is gone
    // or has no ring.
    const Ref<Workplace> workplace = item ? item->GetInChildren<Workplace>() : nullptr;
    return workplace ? workplace->usageUIController : nullptr;
}

bool WorkRegistry::GetUnderUsingStatus() const {
    return std::ranges::any_of(List(), [](Ref<SceneObject> item) {
        const Ref<Workplace> workplace = item ? item->Get<Workplace>() : nullptr;
        return workplace && workplace->isUnderUsing();
    });
}

bool WorkRegistry::AreThereHeroSeenThis(Ref<SceneObject> item) const { return SeenBySquad(item, objectSightMargin); }
bool WorkRegistry::AreThereStaticVisionSeenThis(Ref<SceneObject> item) const { return SeenByStaticVision(item); }

void WorkRegistry::ShowIfSeen(Ref<SceneObject> item) {
    // The static sources are measured only when no hero is near enough.
    AreThereHeroSeenThis(item) || AreThereStaticVisionSeenThis(item) ? Show(item) : Hide(item);
}

void WorkRegistry::Show(Ref<SceneObject> item) {
    if (const Ref<UsageTimerUIController> ring = RingOf(item)) ring->SetVisibleOn();
}

void WorkRegistry::Hide(Ref<SceneObject> item) {
    if (const Ref<UsageTimerUIController> ring = RingOf(item)) ring->SetVisibleOff();
}

}  // namespace GVLEngine
