#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"

namespace GVLEngine::PlayState::Events {

// Shuts the battlefield and points at the first carried supply, until the squad carries none. No touch uses a supply
// up, so something else in the mission has to.
class SupplyUsageTutorialTrigger : public BattleLesson {
public:
    std::string tutorializedHeroName;

    Ref<SceneObject> tutorializedHero;
    Ref<SceneObject> nextSupply;  // its thumb

    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void OnActivated() override;
    void PointAt(Ref<SceneObject> thumb);
};

}  // namespace GVLEngine::PlayState::Events
