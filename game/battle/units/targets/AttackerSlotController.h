#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

struct AttackerSlotType {
    Ref<SceneObject> slotGO;  // a child of the unit
    Ref<SceneObject> linkedAttackerGO;
};

// The places around a unit where its melee attackers stand.
class AttackerSlotController : public Component {
public:
    float meleeRange = 0.5f;
    int maxAttacker = 4;
    std::vector<AttackerSlotType> slotList;
    bool isUnusable = false;  // nobody can be added

    void OnFirstFrame() override;
    void Init();

    bool TryAddAttacker(Ref<SceneObject> attacker);
    void TryRemoveAttacker(Ref<SceneObject> attacker);
    void ClearAll();
    bool AmIAttacker(Ref<SceneObject> possibleAttacker) const;
    Ref<SceneObject> GetMySlot(Ref<SceneObject> possibleAttacker) const;
    Ref<SceneObject> GetNextFree() const;
    int GetAttackersCount() const;
    void SetUnusableOn() { isUnusable = true; }
    void SetUnusableOff() { isUnusable = false; }
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
