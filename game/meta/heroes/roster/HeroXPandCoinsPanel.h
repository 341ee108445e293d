#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
}

namespace GVLEngine::LocationStage::Heroes {

// A hero's name and level, the way to the next level, and the coins that levels bring.
class HeroXPandCoinsPanel : public Component {
public:
    Ref<Text> nameText, levelText, coinText;
    Ref<SceneObject> xpBar;  // its x scale is the fill
    Ref<SceneObject> valueChangeTransform, valueChangeDisplayPref;

    Ref<Data::HeroData> heroData;

    void Refresh(Ref<Data::HeroData> hero);
    void RefreshCoinUIAndShowSpendedXPCoin(int coins) { ShowChange("-", coins); }
    void RefreshCoinUIAndShowAddedXPCoin(int coins) { ShowChange("+", coins); }
    void StartXPBarAnimation();
    void PlayUISound(const ClipEvent& animationEvent);
    DESCRIBED

private:
    Routine CountHeroXPValue();
    void ShowChange(const std::string& sign, int coins);
};

}  // namespace GVLEngine::LocationStage::Heroes
