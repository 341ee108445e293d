#pragma once
#include "game/battle/scripting/tutorials/outposts/OutpostLesson.h"

namespace GVLEngine::PlayState::Events {

// The coach explains the item in the open ring. For a player with one slot it lasts until another node completes it;
// for all others, and where it starts with the ring closed, it ends at once.
class TurretNDeployablesCheckerTrigger : public OutpostLesson {
public:
    void CheckCompletion() override;
    DESCRIBED

private:
    void OnActivated() override;
};

}  // namespace GVLEngine::PlayState::Events
