#pragma once
#include "game/Common.h"

namespace engine {
class TextInput;
}
namespace GVLEngine::Data {
enum class CurrencyType;
}

namespace GVLEngine::LocationStage::GrimvaleNews {

enum class SocialType { DISCORD, REDDIT };

struct CommunityBonusReward {
    Data::CurrencyType currencyType{};  // only cash, diesel, gold keys and reroll points are paid
    int volumen = 0;
    DESCRIBED
};

// A panel of the news page: the code that is published in one of the game's communities brings a reward, once.
class CommunityBonus : public Component {
public:
    SocialType socialMedia = SocialType::DISCORD;
    std::string codeStr;
    std::vector<CommunityBonusReward> rewards;
    Ref<SceneObject> inputFieldGO;
    Ref<engine::TextInput> inputField;
    Ref<SceneObject> claimBtnGO, claimBtnInactiveGO;  // while the code is right, and while it is not
    Ref<SceneObject> claimedGO, reward1GO, reward2GO;

    void OnEnable() override { ShowOfferOrClaimed(); }

    void OnChangeValue();
    void OnEndEdit();
    void OnClaim();
    void OnClaimInactive();
    DESCRIBED

private:
    void ShowOfferOrClaimed();
    bool& IsClaimed() const;
    bool IsCodeRight() const;
};

}  // namespace GVLEngine::LocationStage::GrimvaleNews
