#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// The player's stars on the way to the next reward, and how many rewards wait.
class StarRewardUIPanel : public Component {
public:
    static Ref<StarRewardUIPanel> SharedInstance;

    Ref<Text> progressTxt, alertText;
    Ref<SceneObject> rectTr;  // the bar; its x scale is the fill
    Ref<SceneObject> starIconTr, nextRewardTr, alertGO, eyeCatcherGO, rayLightGO;
    Ref<SceneObject> allClaimedGO;  // takes the place of the next reward

    int starStart = 0, starEnd = 1;
    bool isCurrentlyMaximized = false;  // past the last rung
    Ref<SceneObject> nextRewardGO;

    void OnWake() override;
    void OnFirstFrame() override { RefreshPanel(); }

    void RefreshPanel();
    void TryRefreshRewardIcon();
    // ---- while new stars are counted up
    void FakeRefreshPanelTxt(int fakeStarValue);
    void FakeRefreshPanelBar(float value);
    DESCRIBED

private:
    void FindInterval(float stars);
    void ShowText(int stars, int goal);
    void ShowBar(float fill);
};

}  // namespace GVLEngine::LocationStage
