#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The survivors that a mission starts with.
class NPCController : public Component {
public:
    static Ref<NPCController> SharedInstance;
    static constexpr int order = -50;  // filled before others ask

    RefList<SceneObject> npcList;

    void OnWake() override;
    void OnFirstFrame() override;

    Ref<SceneObject> GetNPCByName(const std::string& name) const;
    DESCRIBED
};

}  // namespace GVLEngine
