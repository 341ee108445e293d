/*
 * Links the support items screen to the details panel that is open at the moment. The panel is
 * looked up anew for each use, because selecting a thumb destroys the old one and makes another.
 */
#include "game/meta/heroes/support/SupportItemsLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/meta/heroes/ConfirmWindow.h"
#include "game/meta/heroes/support/DeployableDetailsPanel.h"
#include "game/meta/heroes/support/DeployablesManager.h"

namespace GVLEngine::LocationStage::SupportItems {

DERIVED_FIELDS(SupportItemsLayerBehaviour, CoachedLayer, deployableResetConfirmWindowPrefab)

Ref<SupportItemsLayerBehaviour> SupportItemsLayerBehaviour::SharedInstance;

static Ref<DeployableDetailsPanel> OpenPanel() {
    const Ref<SceneObject> panel = DeployablesManager::SharedInstance->currentDetailsPanelGO;
    return panel ? panel->Get<DeployableDetailsPanel>() : nullptr;
}

void SupportItemsLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void SupportItemsLayerBehaviour::ShowDeployableResetConfirmationWindow() {
    const Ref<DeployableDetailsPanel> panel = OpenPanel();
    // Removes the window of an earlier tap, so that repeated taps don't pile up windows.
    Destroy(deployableResetConfirmWindowGO);
    // The callback holds the panel found above, so it resets the item that was shown when the
    // window opened.
    deployableResetConfirmWindowGO =
        ConfirmWindow::Open(deployableResetConfirmWindowPrefab, panel, [panel] { panel->ResetDeployable(); });
}

std::vector<Ref<SceneObject>> SupportItemsLayerBehaviour::CoachTargets() const {
    const Ref<DeployableDetailsPanel> panel = OpenPanel();
    // There is nothing to point at until the manager has selected its first item.
    if (!panel) return {};
    return {panel->upgradeTutorialPosGO, panel->equipTutorialPosGO};
}

}  // namespace GVLEngine::LocationStage::SupportItems
