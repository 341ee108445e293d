/*
 * Counts timeLeft down in unscaled time, so slow motion does not stretch it, and shrinks the bar
 * to match. The frame after the time has run out calls the callback and then destroys the object.
 */
#include "game/battle/control/input/TimerBar.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine {

FIELDS(TimerBar, bar, shine, maxTime)
OPERATIONS(TimerBar, OnCancel)

void TimerBar::OnFrame() {
    if (Time::Scale() <= 0) return;
    if (timeLeft <= 0) {
        CallBackMethod(callBack);
        Kill();
        return;
    }
    timeLeft -= Time::UnscaledFrame();
    // With a maxTime of 10 and 2.5 left the bar is a quarter wide; the last step may take timeLeft
    // below 0, which would mirror the bar.
    bar->object->SetLocalScale({std::max(timeLeft, 0.f) / maxTime, 1, 1});
}

void TimerBar::CallBackMethod(const CallBack& method) {
    if (method) method();
}

void TimerBar::OnCancel() {
    PlayUISound("TapOutpostMenu");
    CallBackMethod(callBack);
}

void TimerBar::Kill() { Destroy(object); }

}  // namespace GVLEngine
