#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct Deployable;
struct SupportItemTable;
}  // namespace GVLEngine::Data

namespace GVLEngine::LocationStage::SupportItems {

// One slot of the ring. A tap selects its item or, while one is being equipped, puts that in its place.
class DeployableSlot : public Component {
public:
    Ref<SceneObject> locked, unlocked, noWaitingSlot, waitingSlot, flashGO, iconTr;

    Ref<Data::SupportItemTable> deployableData;

    void SetOpen(bool isOpen);
    void ShowWaiting(bool isWaiting);
    void AddDeployable(Shared<Data::Deployable> item);
    void ChangeDeployable(Ref<Data::SupportItemTable> item);
    void Click();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::SupportItems
