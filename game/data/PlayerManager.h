#pragma once
#include "engine/core/Component.h"
#include "game/data/Common.h"

namespace GVLEngine::Data {
struct PlayerData;
}

// The player's record for the comic scenes and the earlier game flow.
class PlayerManager : public engine::Component {
public:
    static engine::Ref<PlayerManager> SharedInstance;
    engine::Ref<GVLEngine::Data::PlayerData> playerData;

    void OnWake() override;
    DESCRIBED
};
