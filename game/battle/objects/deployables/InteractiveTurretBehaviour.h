#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A turret that a hero can sit in.
class InteractiveTurretBehaviour : public Component {
public:
    Ref<SceneObject> user;

    bool CheckIfEmpty() const { return !user; }
    void TryUse(Ref<SceneObject> newUser);
    DESCRIBED
};

}  // namespace GVLEngine
