#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct PlayerData;
}

namespace GVLEngine {

// The player's record for the comic scenes and the earlier game flow.
class PlayerManager : public Component {
public:
    static Ref<PlayerManager> SharedInstance;

    Ref<Data::PlayerData> playerData;

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine
