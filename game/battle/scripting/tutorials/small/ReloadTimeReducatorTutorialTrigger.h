#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::Entity::Hero::Weapon {
struct WeaponObject;
}

namespace GVLEngine::PlayState::Events {

// While the player practises, a hero's specials are ready again almost at once.
class ReloadTimeReducatorTutorialTrigger : public GameEventTrigger {
public:
    std::string heroName;
    Ref<GameEventStatus> completionTrigger;
    float timeMod = 0.01f;  // the share of the reload time that is left

    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void OnActivated() override;

    std::vector<Shared<Entity::Hero::WeaponObject>> quickened;
};

}  // namespace GVLEngine::PlayState::Events
