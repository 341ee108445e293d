/*
 * Shows one of the selected hero's three skills, sells its next level and takes all levels back in
 * a reset. The toggles hold the choice of skill, and ChosenSkill() turns them into the index that
 * picks the weapon, its level and the matching upgrade. An upgrade and a reset both change the
 * survivor's levels first, then redraw through RefreshSkill() and save. The hero is asked from the
 * heroes screen each time, so drawing and upgrading need that screen to be open.
 */
#include "game/meta/heroes/roster/SkillSelector.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/HeroUpgradeCostData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"
#include "game/meta/heroes/StatSheet.h"
#include "game/meta/heroes/UpgradeTrack.h"
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"
#include "game/meta/heroes/roster/HeroXPandCoinsPanel.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/SkillSheet.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(SkillSelector, upgradeCostData, baseToggle, special1Toggle, special2Toggle, baseSkillLvlText,
       special1SkillLvlText, special2SkillLvlText, skillNameText, skillDescText, upgradePriceTxt, sheet, upgradePriceGO,
       upgradeBtn, heroUpgradeRulesLabelGO, resetHeroBtnGO)
OPERATIONS(SkillSelector, SkillChooseAction, UpgradeSkill, ClickResetHeroBtn)

namespace {

using Data::SurvivorsData;
using enum Data::GLOBAL_LEARNING_STATE;

// Indexed by ChosenSkill(), so the order has to be that of GetWeapons(): base, first special,
// second special.
constexpr void (SurvivorsData::*upgrades[])(Ref<Data::HeroData>) = {&SurvivorsData::UpgradeBaseWeaponLvl,
                                                                    &SurvivorsData::UpgradeSpecial1WeaponLvl,
                                                                    &SurvivorsData::UpgradeSpecial2WeaponLvl};

Ref<Data::HeroData> Hero() { return HeroesLayerBehaviour::SharedInstance->GetSelected(); }
Data::Survivor& Progress() { return *Data::PlayersSurvivor(Hero()); }
HeroInfoPaperBehaviour& Paper() { return *HeroesLayerBehaviour::SharedInstance->heroInfoPaperBehaviour; }

void Learn(Data::GLOBAL_LEARNING_STATE milestone) {
    if (DataManager::SharedInstance->GlobalLearningData()->LearnOnce(milestone)) Paper().RefreshHints();
}

void ShowIcons(Toggle& toggle, Ref<Picture> off, Ref<Picture> on) {
    toggle.background->picture = off;
    toggle.mark->picture = on;
}

}  // namespace

void SkillSelector::OnWake() {
    for (const Ref<Toggle>& toggle : {baseToggle, special1Toggle, special2Toggle})
        toggle->onChange.Add(this, [this](bool isOn) {
            if (isOn) RefreshSkill();
        });
}

// The icons come from `hero`, but RefreshSkill() asks the screen for its selected hero, so the two
// have to be the same by now.
void SkillSelector::Refresh(Ref<Data::HeroData> hero) {
    ShowIcons(*special1Toggle, hero->managerIconSpecial1Off, hero->managerIconSpecial1On);
    ShowIcons(*special2Toggle, hero->managerIconSpecial2Off, hero->managerIconSpecial2On);
    baseToggle->SetSilently(true);
    // Called directly, because the base toggle may have been on already and then has no change to
    // report.
    RefreshSkill();
}

// The basic skill is the hero's own stats together with the base weapon, whose table decides where it ends.
void SkillSelector::RefreshSkill() {
    // With an empty squad nobody is selected until a tap, and Progress() below can't do without a
    // hero.
    if (!Hero()) return;
    Data::HeroData& hero = *Hero();
    const bool isBasic = ChosenSkill() == 0;
    const auto [weapon, level] = Progress().GetWeapons()[ChosenSkill()];
    skillNameText->text = isBasic ? hero.enduranceSkillNameText : weapon->name;
    skillDescText->text = isBasic ? hero.enduranceSkillMainText : weapon->skillMainText;

    const Data::ItemList items = hero.GetUpgradeItems();
    // The drawing functions only add rows. The basic skill gets two groups of them, both for the
    // same level.
    sheet->Clear();
    if (isBasic) DrawCharacterParameters(*sheet, level, hero, items);
    DrawWeaponParameters(*sheet, level, *weapon, items);

    // The cost at a level is the price of leaving it: the entry at 2 pays for level 3.
    upgradePriceTxt->text = std::to_string(upgradeCostData->upgradeCost.At(level));
    // Levels count from 1, so a table of 5 rows offers an upgrade on levels 1 to 4 and hides
    // button and price on 5.
    for (const Ref<SceneObject>& offer : {upgradeBtn, upgradePriceGO})
        SetActive(offer, level < std::ssize(weapon->parameters));
    RefreshHeroResetBtn();
    SetActive(Paper().changeFlash, true);
    SetActive(heroUpgradeRulesLabelGO, false);  // it was about the skill before, and lies on the values
}

void SkillSelector::RefreshHeroResetBtn() {
    const Data::SurvivorSaveableMetaData& levels = Progress().saveables;
    baseSkillLvlText->text = std::to_string(levels.baseWeaponLvl - 1);
    special1SkillLvlText->text = std::to_string(levels.special1WeaponLvl - 1);
    special2SkillLvlText->text = std::to_string(levels.special2WeaponLvl - 1);
    resetHeroBtnGO->object->SetActive(levels.baseWeaponLvl <= std::ssize(Hero()->characterParameters));
    // Three untouched skills add up to 1 + 1 + 1 = 3, so the button can be used once a level was
    // bought: 2 + 1 + 1 = 4.
    resetHeroBtnGO->interactable = levels.baseWeaponLvl + levels.special1WeaponLvl + levels.special2WeaponLvl > 3;
}

// Without a special toggle on, the answer is 0; baseToggle itself isn't asked.
int SkillSelector::ChosenSkill() const { return special1Toggle->IsOn() ? 1 : special2Toggle->IsOn() ? 2 : 0; }

void SkillSelector::SkillChooseAction() {
    PlayUISound("Click3");
    Learn(LOCATIONS_WAIT_FOR_CHOOSE_SKILL);
}

void SkillSelector::UpgradeSkill() {
    PlayUISound("Click3");
    // The coin is checked before Spend(), so no cash is taken from a player who has no coin for
    // the level.
    if (Progress().saveables.xpCoinNum < 1) return NotEnoughCoin();
    const int level = Progress().GetWeapons()[ChosenSkill()].second;
    if (!Wallet::Spend(Data::CurrencyType::CASH, upgradeCostData->upgradeCost.At(level))) return;
    PlayUISound("UpgradeHero");
    (*DataManager::SharedInstance->SurvivorsData().*upgrades[ChosenSkill()])(Hero());
    Paper().heroXPandCoinsPanel->RefreshCoinUIAndShowSpendedXPCoin(1);
    RefreshSkill();
    Learn(LOCATIONS_WAIT_FOR_UPGRADE_FIRST_HERO);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

void SkillSelector::NotEnoughCoin() { SetActive(heroUpgradeRulesLabelGO, true); }

// A turning carousel is about to select another hero, who would be reset instead.
void SkillSelector::ClickResetHeroBtn() {
    PlayUISound("Click3");
    if (!resetHeroBtnGO->interactable || TeamManager::SharedInstance->isRotatingTheMembers) return;
    HeroesLayerBehaviour::SharedInstance->ShowHeroResetConfirmationWindow();
}

void SkillSelector::ResetHero() {
    float paid = 0;
    // Adds up what the levels cost, and has to run before the reset lowers them. A skill on level
    // 4 counts the prices at 1, 2 and 3; one on level 1 counts nothing.
    for (const auto& [weapon, top] : Progress().GetWeapons())
        for (int level = 1; level < top; ++level) paid += static_cast<float>(upgradeCostData->upgradeCost.At(level));
    Paper().heroXPandCoinsPanel->RefreshCoinUIAndShowAddedXPCoin(
        DataManager::SharedInstance->SurvivorsData()->ResetHero(Hero()));
    Refund(paid, resetHeroBtnGO->object);

    // The run-time copies of the last shown values are reset too, before RefreshSkill() compares
    // the new values with them.
    Hero()->lastCharacterParameter.Reset(Hero());
    for (const auto& [weapon, level] : Progress().GetWeapons()) weapon->lastParameter.Reset(Hero());
    RefreshSkill();
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

}  // namespace GVLEngine::LocationStage::Heroes
