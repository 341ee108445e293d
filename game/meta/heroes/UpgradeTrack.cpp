/*
 * Runs the buying and giving back of levels for panels that supply level, prices and rows through
 * virtual methods. Both ways end in ChangeLevel, which stores the level, saves the player and
 * redraws. Money moves before that call, so that the same save covers it.
 */
#include "game/meta/heroes/UpgradeTrack.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/SaveManagerLink.h"
#include "game/meta/heroes/StatSheet.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::LocationStage {

FIELDS(UpgradeTrack, nameText, descriptionText, lvlValueText, sheet, upgradeBtn, upgradeInstructionTxt, upgradeCostText,
       resetBtnGO, levelUpEffectGO, levelUpTr, paperFlashGO)

void Refund(float paidCash, Ref<SceneObject> from) {
    // For 33 paid, the share is 26.4 and 26 is given back.
    const float share = paidCash * 0.8f;
    Wallet::PayOut(Data::CurrencyType::CASH, static_cast<int>(std::lrint(share)), from);
}

void UpgradeTrack::SetParameters() {
    const int level = Level();
    lvlValueText->text = std::to_string(level);
    sheet->Clear();
    AddRows();
    resetBtnGO->interactable = level > 1;
    upgradeBtn->SetActive(level < TopLevel());
    // On the top level there is no further step to price, so the instruction and cost are left
    // alone.
    if (level >= TopLevel()) return;
    upgradeInstructionTxt->text = "Upgrade to lvl" + std::to_string(level + 1) + ":";
    upgradeCostText->text = std::to_string(PriceOfStepFrom(level));
}

bool UpgradeTrack::TryUpgrade() {
    // The top level is not checked here; SetParameters hides the button there.
    if (!Wallet::Spend(Data::CurrencyType::CASH, PriceOfStepFrom(Level()))) return false;
    ChangeLevel(Level() + 1);
    Celebrate();
    return true;
}

void UpgradeTrack::ResetTrack() {
    float paid = 0;
    // On level 4 this adds up the steps from 1, 2 and 3. It has to happen before the level drops
    // to 1, or nothing would be left to count.
    for (int level = 1; level < Level(); ++level) paid += static_cast<float>(PriceOfStepFrom(level));
    Refund(paid, resetBtnGO->object);
    ChangeLevel(1);
}

void UpgradeTrack::ChangeLevel(int level) {
    SetLevel(level);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    SetParameters();
}

void UpgradeTrack::Celebrate() {
    SetActive(paperFlashGO, true);
    if (levelUpEffectGO) MakeCopy(levelUpEffectGO, levelUpTr);
    CameraShake::ShakeCanvas(0.1f, 10);
}

void UpgradeTrack::AddRow(const std::string& name, float current, std::optional<float> next) {
    sheet->Add({name, current, next});
}

}  // namespace GVLEngine::LocationStage
