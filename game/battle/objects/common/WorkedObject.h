#pragma once
#include "game/battle/objects/common/LoopSound.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/objects/common/UsageTimerUIController.h"

namespace GVLEngine {

class PausableObject;

// How many seconds of work are done in a second.
enum class ProgressRule {
    WorkRate,        // the rates of the heroes inside who are flagged as working for all
    CollectingRate,  // ... as collecting for all
    HeadCount,       // one for each hero inside
    Mechanic,        // the same with the mechanic's bonuses, and none without him
};

enum class RingView { InPlaceOfIcon, WithIcon, Always };

// Something whose progress grows while heroes stand in its work area. In each frame with a hero inside it either
// completes, when the work was done before, or makes progress. A class says what its work is and what comes of it.
class WorkedObject : public Component {
public:
    Ref<UsageSensorBehaviour> usageSensor;  // nobody can work once it is gone
    Ref<PausableObject> pausableObject;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override { workSound.Stop(); }

    bool isUnderUsing() const;
    float Share();  // of the work that is done; the last frame's progress can take it past 1
    float Percent() { return 100 * Share(); }
    DESCRIBED

protected:
    // The class's own fields, as they are now, and its rules.
    struct Work {
        float& elapsed;
        float duration;
        Ref<UsageTimerUIController> ring;
        Ref<Sound> sound;
        bool isOver = false;  // complete, or not to be worked on yet
        ProgressRule progressRule = ProgressRule::WorkRate;
        RingRule ringRule = RingRule::Full;
        RingView ringView = RingView::InPlaceOfIcon;
        bool heedsPause = true;
        bool completesUnattended = false;
    };
    virtual Work GetWork() = 0;

    virtual void Complete() = 0;  // ends the work, or starts the next round
    virtual void OnProgress() {}  // after each frame's progress
    virtual void OnIdle() {}      // in each frame with nobody inside, until it is over

    virtual void TryWork(float seconds);
    bool IsPaused() const;
    void ShowShare();  // on the ring

    LoopSound workSound;

private:
    void Finish();
    void ShowRing(const Work& work, bool isWorkedOn);
    float Rate(ProgressRule rule) const;
};

}  // namespace GVLEngine
