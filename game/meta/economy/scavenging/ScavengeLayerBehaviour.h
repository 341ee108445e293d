#pragma once
#include "game/meta/tutorials/CoachedLayer.h"

namespace GVLEngine::LocationStage::Scavenge {

enum class ScavengerState { SELECTION, EXECUTION, EVALUATION };

// The scavenger screen. It shows one of three states: the expeditions to choose from, the one under way, or its finds.
// Until the first finds are claimed, it opens with a short expedition under way.
class ScavengeLayerBehaviour : public CoachedLayer {
public:
    static Ref<ScavengeLayerBehaviour> SharedInstance;

    Ref<SceneObject> selectionStateGO, executionStateGO, evaluationStateGO, flashGO;
    Ref<SceneObject> infoTr, infoBgPrefab;

    Ref<SceneObject> infoBgGO;
    ScavengerState currentScavengerState = ScavengerState::EXECUTION;
    bool tutorialStared = false;

    void OnFirstFrame() override;

    void RefreshScavengerState();
    void Flash();
    void Redraw();
    void ShowChange();  // those three
    void ShowExplorationInfoWindow(int explorationID);
    void DoSendTutorialScavenge();
    bool ShowsWhatTheCoachExplains() const override { return currentScavengerState == ScavengerState::SELECTION; }
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Scavenge
