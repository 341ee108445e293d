#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
}

namespace GVLEngine::LocationStage::Heroes {

class HeroXPandCoinsPanel;
class SkillSelector;

// The selected hero's experience and skills; for one outside the squad, the offer to take it in instead.
class HeroInfoPaperBehaviour : public Component {
public:
    Ref<HeroXPandCoinsPanel> heroXPandCoinsPanel;
    Ref<SkillSelector> skillSelector;
    Ref<SceneObject> changeFlash, windowGO, outsiderWindowGO, outsiderTr;
    Ref<SceneObject> tapToUpgradeGO, chooseSkill1GO, chooseSkill2GO, chooseSkill3GO;  // hints for a new player

    Ref<Data::HeroData> heroData;
    Ref<SceneObject> instantiatedOutsiderGO;

    void Refresh(Ref<Data::HeroData> hero);
    void RefreshHints();

    void ShowOutsiderWindow();
    void HideOutsiderWindow();
    bool GetOutsiderWindowVisibility() const;
    void SelectHeroToTheTeam();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
