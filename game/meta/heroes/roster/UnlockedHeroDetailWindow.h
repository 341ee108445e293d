#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
struct Survivor;
}  // namespace GVLEngine::Data

namespace GVLEngine::LocationStage::Heroes {

// Introduces a hero who is still locked and tells how to get it. Elite heroes are bought here.
class UnlockedHeroDetailWindow : public Component {
public:
    Ref<Image> bg, special1Icon, special2Icon;
    Ref<Text> nameText, descText, special1TitleText, special1DescText, special2TitleText, special2DescText;
    Ref<Text> acquisitionTypeText, acquisitionRuleText, collectInfoText, elitePriceText;
    Ref<SceneObject> collectInfoGO;
    Ref<Button> collectBtn, elitePurchaseBtn;
    // Markers of what the hero deals and resists; a tap names one.
    Ref<Button> bulletDmgBtn, meleeDmgBtn, fireDmgBtn, explosionDmgBtn, posionDmgBtn, electricDmgBtn, coldDmgBtn;
    Ref<Button> bulletResistBtn, meleeResistBtn, fireResistBtn, explosionResistBtn, poisonResistBtn, electricResistBtn;
    Ref<SceneObject> abilityInfoGO;
    Ref<Text> abilityInfoTxt;

    Ref<Data::HeroData> heroData;

    void Init(Ref<Data::HeroData> hero);
    void Close();
    void Collect();
    void ElitePurchase();
    DESCRIBED

private:
    void ShowMarkers();
    void ShowMarker(Ref<Button> marker, bool isShown, const std::string& label);
    void ShowAcquisition(const Data::Survivor& survivor);
    void ShowStarReward();
    Routine ShowPurchasedHero();
};

}  // namespace GVLEngine::LocationStage::Heroes
