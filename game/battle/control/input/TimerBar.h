#pragma once
#include "game/battle/Common.h"

#include <functional>

namespace GVLEngine {

// The time that is left to place something. It counts real seconds, but stands still in a pause.
class TimerBar : public Component {
public:
    using CallBack = std::function<void()>;

    Ref<Image> bar, shine;
    float maxTime = 10;

    CallBack callBack;  // when the time is up or the player cancels
    float timeLeft = 0;

    void OnFirstFrame() override { timeLeft = maxTime; }
    void OnFrame() override;

    void SetCallBackMethod(CallBack method) { callBack = std::move(method); }
    void CallBackMethod(const CallBack& method);
    void OnCancel();
    void Kill();
    DESCRIBED
};

}  // namespace GVLEngine
