/*
 * Checks a typed code and pays its rewards. Each change of the text switches between the active
 * and the inactive claim button, and OnClaim pays, sets the claimed flag for this social medium,
 * redraws and saves. The warnings are shown by the news page.
 */
#include "game/meta/pages/CommunityBonus.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/TextInput.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/meta/pages/GrimvaleNewsLayerBehaviour.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::LocationStage::GrimvaleNews {

ENUM(SocialType, DISCORD, REDDIT)
FIELDS(CommunityBonusReward, currencyType, volumen)
FIELDS(CommunityBonus, socialMedia, codeStr, rewards, inputFieldGO, inputField, claimBtnGO, claimBtnInactiveGO,
       claimedGO, reward1GO, reward2GO)
OPERATIONS(CommunityBonus, OnChangeValue, OnEndEdit, OnClaim, OnClaimInactive)

static bool IsPaid(Data::CurrencyType kind) {
    using enum Data::CurrencyType;
    // OnClaim skips rewards of other currencies.
    return kind == CASH || kind == DIESEL || kind == GOLD_KEY || kind == REROLL_POINT;
}

void CommunityBonus::OnChangeValue() {
    claimBtnGO->SetActive(IsCodeRight());
    claimBtnInactiveGO->SetActive(!IsCodeRight());
    if (IsCodeRight()) Destroy(GrimvaleNewsLayerBehaviour::SharedInstance->wrongCodeWarningGO);
}

void CommunityBonus::OnEndEdit() {
    // Brings the buttons in line with the final text before the warning is decided.
    OnChangeValue();
    if (!IsCodeRight()) GrimvaleNewsLayerBehaviour::SharedInstance->ShowWrongCodeWarning();
}

void CommunityBonus::OnClaim() {
    for (const CommunityBonusReward& reward : rewards)
        if (IsPaid(reward.currencyType)) Wallet::PayOut(reward.currencyType, reward.volumen, claimBtnGO);
    // Writes through the returned reference into the player's save. It has to precede the redraw,
    // which reads the flag, and the save, which stores it.
    IsClaimed() = true;
    ShowOfferOrClaimed();
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

void CommunityBonus::OnClaimInactive() {
    GrimvaleNewsLayerBehaviour& page = *GrimvaleNewsLayerBehaviour::SharedInstance;
    // An empty field gets a request to type the code, not the message that it is wrong.
    if (inputField->Text().empty()) page.ShowTypeTheCodeWarning();
    else page.ShowWrongCodeWarning();
}

void CommunityBonus::ShowOfferOrClaimed() {
    claimedGO->SetActive(IsClaimed());
    for (const Ref<SceneObject>& part : {reward1GO, reward2GO, inputFieldGO, claimBtnInactiveGO})
        SetActive(part, !IsClaimed());
    // Hidden in both cases: after a claim it has no use, and before one OnChangeValue shows it
    // once the code matches.
    claimBtnGO->SetActive(false);
}

bool& CommunityBonus::IsClaimed() const {
    Data::PlayerSaveableMetaData& player = DataManager::SharedInstance->PlayerData()->saveables;
    return socialMedia == SocialType::DISCORD ? player.isCommunityBonusDiscordClaimed
                                              : player.isCommunityBonusRedditClaimed;
}

bool CommunityBonus::IsCodeRight() const {
    // Ignores case but not length: abc matches ABC, while abcd or a trailing space doesn't. The
    // characters are taken as unsigned because std::tolower is undefined for negative values other
    // than EOF.
    return std::ranges::equal(inputField->Text(), codeStr, [](unsigned char typed, unsigned char wanted) {
        return std::tolower(typed) == std::tolower(wanted);
    });
}

}  // namespace GVLEngine::LocationStage::GrimvaleNews
