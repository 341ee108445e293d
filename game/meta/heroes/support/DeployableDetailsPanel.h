#pragma once
#include "game/meta/heroes/UpgradeTrack.h"

namespace GVLEngine::Data {
struct Deployable;
}

namespace GVLEngine::LocationStage::SupportItems {

// The selected support item: how to get it or, once it is owned, its track and the button that equips it.
class DeployableDetailsPanel : public UpgradeTrack {
public:
    Ref<SceneObject> iconTr, lockedFreeGO, lockedEliteGO, unlockedGO;
    Ref<Text> unitAcquisitionTypeText, unlocksAtText, buyCostText;
    Ref<SceneObject> equipBtn, equippedInfoGO;
    Ref<SceneObject> upgradeTutorialPosGO, equipTutorialPosGO, tapToUpgradeGO;

    Shared<Data::Deployable> item;

    void OnFrame() override;

    void Init(Shared<Data::Deployable> shown);
    void Buy();
    void Upgrade();
    void Equip();
    void ClickResetDeployableBtn();
    void ResetDeployable();
    DESCRIBED

private:
    int Level() const override;
    int TopLevel() const override;
    int PriceOfStepFrom(int level) const override;
    void SetLevel(int level) override;
    void AddRows() override;
    void ShowLock();
};

}  // namespace GVLEngine::LocationStage::SupportItems
