/*
 * Shows the selected hero's experience and skills, or, for a hero outside the squad, an offer to
 * take it in. Refresh stores the hero that the later steps work on, so it has to come before
 * ShowOutsiderWindow and SelectHeroToTheTeam. The ordinary window and the offer take turns:
 * showing one hides the other.
 */
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/roster/HeroManagerBody.h"
#include "game/meta/heroes/roster/HeroXPandCoinsPanel.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/SkillSelector.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/meta/map/LocationUIManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(HeroInfoPaperBehaviour, heroXPandCoinsPanel, skillSelector, changeFlash, windowGO, outsiderWindowGO, outsiderTr,
       tapToUpgradeGO, chooseSkill1GO, chooseSkill2GO, chooseSkill3GO)
OPERATIONS(HeroInfoPaperBehaviour, SelectHeroToTheTeam)

void HeroInfoPaperBehaviour::Refresh(Ref<Data::HeroData> hero) {
    heroData = hero;
    SetActive(changeFlash, true);
    heroXPandCoinsPanel->Refresh(hero);
    skillSelector->Refresh(hero);
    RefreshHints();
}

void HeroInfoPaperBehaviour::RefreshHints() {
    using enum Data::GLOBAL_LEARNING_STATE;
    const Data::GlobalLearningData& learning = *DataManager::SharedInstance->GlobalLearningData();
    // The upgrade hint needs two things: the lesson is not yet learned, and some hero can be
    // upgraded now. The skill hints below depend on their lesson alone.
    SetActive(tapToUpgradeGO, !learning.HasLearned(LOCATIONS_WAIT_FOR_UPGRADE_FIRST_HERO) &&
                                  DataManager::SharedInstance->SurvivorsData()->GetAvailableUpgradeCount() > 0);
    for (const Ref<SceneObject>& hint : {chooseSkill1GO, chooseSkill2GO, chooseSkill3GO})
        SetActive(hint, !learning.HasLearned(LOCATIONS_WAIT_FOR_CHOOSE_SKILL));
}

void HeroInfoPaperBehaviour::ShowOutsiderWindow() {
    // Calls may follow one another without a HideOutsiderWindow between them, so the previous
    // figure is removed here too.
    Destroy(instantiatedOutsiderGO);
    windowGO->SetActive(false);
    outsiderWindowGO->SetActive(true);
    instantiatedOutsiderGO = MakeCopy(Data::PlayersSurvivor(heroData)->heroManagerBodyPrefab, outsiderTr);
    // Comes after the copying, because the body clears this flag when it is enabled. Without it
    // the figure would be drawn as selected, since its hero is the one selected on the screen.
    instantiatedOutsiderGO->Get<HeroManagerBody>()->ForceDrawAsUnselected();
}

void HeroInfoPaperBehaviour::HideOutsiderWindow() {
    windowGO->SetActive(true);
    outsiderWindowGO->SetActive(false);
    Destroy(instantiatedOutsiderGO);
}

bool HeroInfoPaperBehaviour::GetOutsiderWindowVisibility() const { return outsiderWindowGO->IsActiveSelf(); }

// The offer stays while the turning carousel refuses.
void HeroInfoPaperBehaviour::SelectHeroToTheTeam() {
    if (!TeamManager::SharedInstance->TryTakeHeroToTheTeam(heroData)) return;
    // Brings the ordinary window back before the skills in it are refreshed.
    HideOutsiderWindow();
    skillSelector->RefreshSkill();  // cells that come into view drop the values with equipment
    // The hero now counts as a squad member, and its thumb changes to the "Used" look only when
    // redrawn.
    HeroesLayerBehaviour::SharedInstance->Refresh();
    Events::LocationUIManager::SharedInstance->ShowTapCover();
}

}  // namespace GVLEngine::LocationStage::Heroes
