#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::Data {
struct Deployable;
struct SupportItemTable;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Events::Deprecated {

// Gives the player a support item that is a mission's reward, and ends with the window that explains it. For any other
// item, and one that the player has, it ends at once.
class DeployableWindowOpenTrigger : public GameEventTrigger {
public:
    Ref<Data::SupportItemTable> deployableData;
    Ref<SceneObject> tutorialWindowPrefab;  // it has to destroy itself
    float waitBeforeStart = 0;              // game seconds

    bool isWaitingEnded = false;
    Ref<SceneObject> instantiatedWindow;

    void CheckCompletion() override;
    void Complete() override;
    void OpenWindow();
    DESCRIBED

private:
    void OnActivated() override;
    void Unlock(Data::Deployable& item);
    void PassOver();
    Routine WaitForClickManager();
};

}  // namespace GVLEngine::PlayState::Events::Deprecated
