#pragma once
#include "engine/core/waiting/Task.h"
#include "game/Common.h"

namespace GVLEngine::Multiplayer {

// Looks for opponents, and only logs them: no screen offers such a match. Lives as long as the program.
class PvPManager : public Component {
public:
    static Ref<PvPManager> SharedInstance;

    void OnWake() override;

    Task<> GetUserWithSameRank();
    DESCRIBED
};

}  // namespace GVLEngine::Multiplayer
