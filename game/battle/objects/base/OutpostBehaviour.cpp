/*
 * Extends a buildable with vision and with a flag that says when it may be used. Init() and
 * OnFrame() set the flag, depending on activateTrigger, and Build() registers the vision and
 * clears the obstacle.
 */
#include "game/battle/objects/base/OutpostBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/base/OutpostRangeCircleBehaviour.h"
#include "game/battle/objects/vision/StaticVisionController.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::Entity::Buildables::Outpost {

DERIVED_FIELDS(OutpostBehaviour, BuildableBehaviour, range, outpostRangeCircleBehaviour, staticVision, activateTrigger)

void OutpostBehaviour::Init() {
    // The base class has only applied the finished look; the vision and the obstacle's removal are
    // in Build().
    if (states == BUILDABLE_STATE::CONSTRUCTED) Build();
    if (!activateTrigger) isActivatedForWork = true;
}

void OutpostBehaviour::OnFrame() {
    BuildableBehaviour::OnFrame();
    // The vision object is already on for a blueprint, but it joins the StaticVisionController
    // only in Build().
    if (states == BUILDABLE_STATE::BLUEPRINT) SetActive(staticVision, true);
    // Nothing here resets the flag, so activation lasts.
    if (Utils::IsCompleteOrGone(activateTrigger)) isActivatedForWork = true;
}

void OutpostBehaviour::Build() {
    BuildableBehaviour::Build();
    SetActive(staticVision, true);
    if (staticVision && StaticVisionController::SharedInstance)
        StaticVisionController::SharedInstance->Add(staticVision);
    SetActive(obstacle, false);
    ShowAchievementOnce("More brain than brawn");
}

void OutpostBehaviour::SetClickableActive() { SetActive(clickable, true); }
void OutpostBehaviour::SetClickableInactive() { SetActive(clickable, false); }

Ref<OutpostRangeCircleBehaviour> OutpostBehaviour::GetOutpostRangeCircleBehaviour() {
    return AmongChildren(*this, outpostRangeCircleBehaviour);
}

}  // namespace GVLEngine::Entity::Buildables::Outpost
