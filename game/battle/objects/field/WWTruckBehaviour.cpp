/*
 * Opens and closes a door as the usage sensor reports, and grants an achievement when the closing
 * node of the conversation is completed. The achievement outlasts the battle's own state: if it is
 * already there on the first frame, the dialogue area is switched off.
 */
#include "game/battle/objects/field/WWTruckBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine {

using Data::AchievementsLink;

FIELDS(WWTruckBehaviour, animator, pausableObject, usageSensor, endCinematicTrigger, dialogueTriggerAreaGO)
COMPANIONS(WWTruckBehaviour, pausableObject)

static const engine::GraphCheck<WWTruckBehaviour> truckGraph({.triggers = {"OnOpen", "OnClose"}},
                                                             &WWTruckBehaviour::animator);
static const char* const achievement = "Where is WW";

void WWTruckBehaviour::OnFirstFrame() {
    const Ref<AchievementsLink> achievements = AchievementsLink::SharedInstance;
    if (!achievements || !achievements->IsAchievementCompleted(achievement)) return;
    isComplete = true;
    SetActive(dialogueTriggerAreaGO, false);
}

void WWTruckBehaviour::OnFrame() {
    if (pausableObject && pausableObject->isPaused) return;
    // `isOpen` remembers the last state sent to the animator, so a trigger goes out only when
    // someone arrives or leaves, not on each frame.
    if (usageSensor && usageSensor->IsOccupied() != isOpen) {
        isOpen = !isOpen;
        Animate(animator, isOpen ? "OnOpen" : "OnClose");
    }
    // Passed on each unpaused frame while the node counts as completed, hence the call that shows
    // the achievement once.
    if (!Utils::WasCompleted(endCinematicTrigger)) return;
    isComplete = true;
    if (AchievementsLink::SharedInstance) Data::ShowAchievementOnce(achievement);
}

}  // namespace GVLEngine
