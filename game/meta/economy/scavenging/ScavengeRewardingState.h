#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct ScavengerCurrentReward;
}

namespace GVLEngine::LocationStage::Scavenge {

// The scavenger's return: the finds are shown one by one. A claim pays all of them at once; then they fly one by one.
class ScavengeRewardingState : public Component {
public:
    Ref<SceneObject> paffPrefab;
    Ref<SceneObject> aluKeyGO, goldKeyGO, cashGO, dieselGO;
    Ref<Text> aluKeyVolumenTxt, goldKeyVolumenTxt, cashVolumenTxt, dieselVolumenTxt;
    Ref<SceneObject> aluKeyTr, goldKeyTr, cashTr, dieselTr;
    Ref<SceneObject> brassKeyGO, rareBoxGO, epicBoxGO, legendaryBoxGO;  // no expedition finds these
    Ref<SceneObject> rewardingTxtGO, claimBtnGO;

    void OnEnable() override;
    void OnDisable() override;

    void Draw();
    void Claim();
    DESCRIBED

private:
    struct Row {
        Ref<SceneObject> object;
        Ref<Text> amount;
        Ref<SceneObject> place;
    };

    Row RowOf(const Data::ScavengerCurrentReward& reward) const;
    Routine DoDraw();
    Routine DoClaim();

    std::vector<Shared<Data::ScavengerCurrentReward>> toFly;  // paid already
};

// The returning vehicle; its clip says when it has arrived.
class Dodge : public Component {
public:
    Ref<ScavengeRewardingState> rewardingState;

    void Arrive() { rewardingState->Draw(); }
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Scavenge
