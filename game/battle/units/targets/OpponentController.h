#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

enum class OpponentState { ATTACKED, CHASED };

struct OpponentType {
    Ref<SceneObject> GO;
    OpponentState state{};
};

// The one opponent of a unit.
class OpponentController : public Component {
public:
    Shared<OpponentType> opponent;

    void SetOpponentToAttack(Ref<SceneObject> newOpponent);
    bool TrySetOpponentToChase(Ref<SceneObject> newOpponent);  // an attacked one is not replaced
    void ClearOpponent();
    Shared<OpponentType> GetOpponent() const { return opponent; }
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
