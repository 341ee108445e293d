#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::Tactical {

enum class TacticalOptionType { NONE, WAIT, ATTACK_SPECIAL1, ATTACK_SPECIAL2 };

// A planned step of a hero: where it walks first, and what it does there.
struct TacticalOptionObject {
    Ref<SceneObject> hero;
    int heroStepID = 0;  // from 0
    TacticalOptionType tacticalOptionType{};
    Vector2 position;
    Vector2 shotPosition;  // of a special
    float waitTime = 0;
};

// The plans made in the tactical pause.
class TacticalController : public Component {
public:
    static Ref<TacticalController> SharedInstance;

    std::vector<Shared<TacticalOptionObject>> tacticalSteps;  // as they were added

    void OnWake() override;
    Shared<TacticalOptionObject> GetOptionOfHero(Ref<SceneObject> hero, int stepID) const;
    int GetStepCountOfHero(Ref<SceneObject> hero) const;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::Tactical
