#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}

namespace GVLEngine::LocationStage::SupportItems {

class DeployableThumb;
class DeployableUIBehaviour;

// Lists the support items, of which one is selected and has its panel, and puts that one into a slot of the ring.
class DeployablesManager : public Component {
public:
    static Ref<DeployablesManager> SharedInstance;

    Ref<SceneObject> deployableListTr, detailsTr;
    Ref<DeployableUIBehaviour> deployablesRing;

    RefList<DeployableThumb> thumbList;
    Ref<SceneObject> currentDetailsPanelGO;
    bool onEquipMode = false;  // nothing but the slots can be tapped

    void OnWake() override;
    void OnFirstFrame() override;

    Ref<DeployableThumb> GetSelectedDeployableThumb() const;
    Ref<Data::SupportItemTable> GetSelectedDeployable() const;
    Ref<DeployableThumb> GetDeployableThumb(Ref<Data::SupportItemTable> item) const;
    void UnSelectAllDeployable();
    void SetEquipMode(bool on);
    void SwitchToMissionMapStage();  // of the earlier game flow
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::SupportItems
