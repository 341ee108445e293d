#pragma once
#include "game/battle/scripting/enemies/GroupListener.h"

namespace GVLEngine {

// Tells when all its zombies are gone.
class EnemyGroupBehaviour : public GroupListener {
public:
    bool isGroupEliminated = false;
    std::vector<Ref<SceneObject>> enemyList;
    DESCRIBED

private:
    bool IsEmpty() const override { return enemyList.empty(); }
    bool DoAllPass() const override;
    void Raise() override { isGroupEliminated = true; }
};

}  // namespace GVLEngine
