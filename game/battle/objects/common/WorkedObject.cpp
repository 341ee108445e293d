/*
 * Runs a task that advances while heroes stand in its area. In each frame `OnFrame` asks the
 * derived class for its `Work` and then either hands over to `TryWork`, which completes the task
 * or adds time at the rate of the chosen rule, or takes the idle path, which silences the sound
 * and resets the ring. `Complete` has to make `isOver` true or set `elapsed` back; otherwise the
 * same work can complete again in the next frame.
 */
#include "game/battle/objects/common/WorkedObject.h"

#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/MikesSkillData.h"

namespace GVLEngine {

using Entity::Hero::HeroAIBehaviour;

FIELDS(WorkedObject, usageSensor, pausableObject)
COMPANIONS(WorkedObject, pausableObject)

static float SumOfRates(const UsageSensorBehaviour& area, bool HeroAIBehaviour::*flag) {
    // Heroes inside without the flag add nothing, so the sum can be 0 in an occupied area.
    float sum = 0;
    for (const Ref<HeroAIBehaviour> hero : area.Heroes())
        if ((*hero).*flag) sum += HeroWorkRate(*hero);
    return sum;
}

// In percent.
static float Engineering() {
    const auto skill = DataManager::SharedInstance ? DataManager::SharedInstance->MikesSkillData() : nullptr;
    return skill ? skill->parameters.At(skill->saveables.lvl).engineering : 0;
}

void WorkedObject::OnFirstFrame() {
    if (const Work work = GetWork(); !work.isOver) ShowRing(work, false);
}

void WorkedObject::OnFrame() {
    const Work work = GetWork();
    if (work.isOver || (work.heedsPause && IsPaused())) return;
    // This comes before the look at the area, so that such work completes with nobody inside, and
    // also when the sensor is gone.
    if (work.completesUnattended && work.elapsed >= work.duration) return Finish();
    if (!usageSensor) return workSound.Stop();
    if (usageSensor->IsOccupied()) {
        workSound.Play(work.sound, object->Position());
        TryWork(Time::Frame());
    } else {
        workSound.Stop();
        ShowRing(work, false);
        OnIdle();
    }
}

bool WorkedObject::isUnderUsing() const { return !IsPaused() && usageSensor && usageSensor->IsOccupied(); }

float WorkedObject::Share() {
    const Work work = GetWork();
    // Work without a duration counts as done, which also keeps the division from meeting a zero.
    return work.duration > 0 ? work.elapsed / work.duration : 1;
}

void WorkedObject::TryWork(float seconds) {
    const Work work = GetWork();
    ShowRing(work, true);
    // The check precedes the progress: work of 10 seconds that reaches 10.1 in this frame
    // completes in the next one with a hero inside.
    if (work.elapsed >= work.duration) return Finish();
    // `elapsed` is a reference to the derived class's field, so the progress is stored there and
    // the fresh `Work` in `ShowShare` already includes it.
    work.elapsed += seconds * Rate(work.progressRule);
    ShowShare();
    OnProgress();
}

bool WorkedObject::IsPaused() const { return pausableObject && pausableObject->isPaused; }

void WorkedObject::ShowShare() {
    // Half done gives 180 degrees under `Full`, and 120 + 240 * 0.5 = 240 under `From120`.
    if (const Work work = GetWork(); work.ring) work.ring->SetEndAngle(RingAngle(work.ringRule, Share()));
}

void WorkedObject::Finish() {
    // The sound stops first, because `Complete` may already start the next round.
    workSound.Stop();
    Complete();
}

void WorkedObject::ShowRing(const Work& work, bool isWorkedOn) {
    if (!work.ring) return;
    // While nobody works, only `Always` keeps the ring beside the icon. During work
    // `InPlaceOfIcon` swaps the icon for the ring, and the other views show both.
    if (!isWorkedOn && work.ringView != RingView::Always) work.ring->ShowIconOnly();
    else if (work.ringView == RingView::InPlaceOfIcon) work.ring->ShowBarOnly();
    else work.ring->ShowIconAndBar();
}

float WorkedObject::Rate(ProgressRule rule) const {
    if (!usageSensor) return 0;
    // Counts everyone listed, flagged or not.
    const float heads = usageSensor->heroesStepin.Count();
    switch (rule) {
        case ProgressRule::WorkRate: return SumOfRates(*usageSensor, &HeroAIBehaviour::isInWorkingForAllArea);
        case ProgressRule::CollectingRate: return SumOfRates(*usageSensor, &HeroAIBehaviour::isInCollectingForAllArea);
        case ProgressRule::HeadCount: return heads;
        case ProgressRule::Mechanic: break;
    }
    const Ref<HeroAIBehaviour> mechanic = usageSensor->GetRiraIfItsHere();
    // The bonuses count for every head: three heroes, an addon of 0.2 and 30 percent of
    // engineering give 3 * (0.2 + 0.3 + 1) = 4.5 seconds of work in a second.
    return mechanic ? heads * (mechanic->mechanicSupportAddon + Engineering() / 100 + 1) : 0;
}

}  // namespace GVLEngine
