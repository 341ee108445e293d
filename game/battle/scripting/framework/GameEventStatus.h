#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {

// How far a step of a mission has come. Any object can carry one, and so be waited for.
class GameEventStatus : public Component {
public:
    bool isActive = false;
    bool waitForComplete = false;  // held: only something outside its trigger can complete it
    bool isComplete = false;
    DESCRIBED
};

// As dependencies count: a node that is gone has completed.
inline bool IsCompleteOrGone(Ref<GameEventStatus> status) { return !status || status->isComplete; }

// By its last value, also after its node has destroyed itself. One that was never authored is not complete.
bool WasCompleted(Ref<GameEventStatus> status);

}  // namespace GVLEngine::Utils
