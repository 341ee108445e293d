#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
struct HeroUpgradeCostData;
}  // namespace GVLEngine::Data
namespace GVLEngine::LocationStage {
class StatSheet;
}

namespace GVLEngine::LocationStage::Heroes {

// The selected hero's three skills. A level of one costs a coin and cash; a reset gives back all coins and most of the
// cash. Levels are stored from 1, and shown from 0.
class SkillSelector : public Component {
public:
    Ref<Data::HeroUpgradeCostData> upgradeCostData;
    Ref<Toggle> baseToggle, special1Toggle, special2Toggle;
    Ref<Text> baseSkillLvlText, special1SkillLvlText, special2SkillLvlText;
    Ref<Text> skillNameText, skillDescText, upgradePriceTxt;
    Ref<StatSheet> sheet;
    Ref<SceneObject> upgradePriceGO, upgradeBtn, heroUpgradeRulesLabelGO;
    Ref<Button> resetHeroBtnGO;

    void OnWake() override;

    void Refresh(Ref<Data::HeroData> hero);  // with the basic skill chosen
    void RefreshSkill();                     // the chosen one
    void RefreshHeroResetBtn();

    void SkillChooseAction();  // a tap on a toggle, the chosen one too
    void UpgradeSkill();
    void NotEnoughCoin();
    void ClickResetHeroBtn();
    void ResetHero();
    DESCRIBED

private:
    int ChosenSkill() const;  // 0 is the basic one
};

}  // namespace GVLEngine::LocationStage::Heroes
