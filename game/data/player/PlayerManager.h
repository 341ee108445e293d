#pragma once
#include "engine/core/Component.h"
#include "game/data/Common.h"

namespace GVLEngine::Data {
struct PlayerData;
}

namespace GVLEngine {

// The player's record for the comic scenes and the earlier game flow.
class PlayerManager : public engine::Component {
public:
    static Ref<PlayerManager> SharedInstance;

    Ref<Data::PlayerData> playerData;

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine
