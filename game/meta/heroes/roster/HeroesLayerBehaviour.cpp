/*
 * Runs the heroes screen: it makes a thumb for each survivor, keeps the info paper on the selected
 * hero, and opens the detail and reset windows. The selected hero is not stored here but found by
 * searching the thumbs for the one marked. The thumbs call back through SharedInstance when
 * tapped, and they take its presence as the sign that this screen is in use.
 */
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/heroes/ConfirmWindow.h"
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"
#include "game/meta/heroes/roster/HeroThumb.h"
#include "game/meta/heroes/roster/SkillSelector.h"
#include "game/meta/heroes/roster/UnlockedHeroDetailWindow.h"
#include "game/meta/map/LocationUILayerControl.h"

namespace GVLEngine::LocationStage::Heroes {

DERIVED_FIELDS(HeroesLayerBehaviour, CoachedLayer, contentTr, heroInfoPaperBehaviour, popupWindowTr,
               unlockedHeroDetailWindowPrefab, heroResetConfirmWindowPrefab, exitBtnEyeCathcer)

Ref<HeroesLayerBehaviour> HeroesLayerBehaviour::SharedInstance;

void HeroesLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void HeroesLayerBehaviour::OnFirstFrame() {
    // The squad is stored by hero name, and its first member starts out selected. With an empty
    // squad no thumb is marked.
    const std::vector<std::string>& squad = DataManager::SharedInstance->TeamData()->saveables.heroes;
    for (const Shared<Data::Survivor>& survivor : DataManager::SharedInstance->SurvivorsData()->heroes) {
        const Ref<HeroThumb> thumb = HeroThumb::Make(*survivor, contentTr);
        thumb->SetSelected(!squad.empty() && squad.front() == survivor->heroData->name);
        heroThumbs.Add(thumb);
    }
    // Has to follow the loop, as GetSelected searches the thumbs just made. If none is marked it
    // gives null, and the paper is hidden.
    RefreshHeroInfoPaper(GetSelected());
}

void HeroesLayerBehaviour::OnFrame() {
    using enum Data::GLOBAL_LEARNING_STATE;
    const Data::GlobalLearningData& learning = *DataManager::SharedInstance->GlobalLearningData();
    // The eye-catcher is on between two lessons: after the upgrade functions have been viewed and
    // before the first star reward is collected. It is tested on each frame, so it follows the
    // progress without being told.
    SetActive(exitBtnEyeCathcer, learning.HasLearned(LOCATIONS_WAIT_FOR_VIEW_HERO_UPGRADE_FUNCTIONS) &&
                                     !learning.HasLearned(LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD));
}

// Returns the first marked thumb's hero, so at most one may be marked at a time. Null means none
// is, as happens between SetAllThumbUnselected and the next SetSelected.
Ref<Data::HeroData> HeroesLayerBehaviour::GetSelected() const {
    for (const Ref<HeroThumb> thumb : heroThumbs)
        if (thumb->isSelected) return thumb->heroData;
    return nullptr;
}

Ref<HeroThumb> HeroesLayerBehaviour::GetHeroThumb(Ref<Data::HeroData> hero) const {
    for (const Ref<HeroThumb> thumb : heroThumbs)
        if (thumb->heroData == hero) return thumb;
    return nullptr;
}

void HeroesLayerBehaviour::RefreshHeroInfoPaper(Ref<Data::HeroData> hero) {
    heroInfoPaperBehaviour->object->SetActive(static_cast<bool>(hero));
    if (hero) heroInfoPaperBehaviour->Refresh(hero);
}

// Needed after the squad or a hero's status changes; the selection stays as it is.
void HeroesLayerBehaviour::Refresh() {
    for (const Ref<HeroThumb> thumb : heroThumbs) thumb->Redraw();
}

void HeroesLayerBehaviour::SetAllThumbUnselected() {
    for (const Ref<HeroThumb> thumb : heroThumbs) thumb->SetSelected(false);
}

void HeroesLayerBehaviour::SetThumbsUsable(bool usable) {
    // This blocks the buttons only. A direct call of OnClickWithoutRotate still selects a hero.
    for (const Ref<HeroThumb> thumb : heroThumbs) thumb->button->interactable = usable;
}

void HeroesLayerBehaviour::ShowUnlockedHeroDetailWindow(Ref<Data::HeroData> hero) {
    // With null no button is spared. CloseUnlockedHeroDetailWindow undoes this, so the window has
    // to be closed through it.
    Get<LocationUILayerControl>()->SetAllButtonsInactiveExceptForThis(nullptr);
    // Removes a window still open, so there is one at most and the reference to it is not lost.
    Destroy(unlockedHeroDetailWindowGO);
    unlockedHeroDetailWindowGO = MakeCopy(unlockedHeroDetailWindowPrefab, popupWindowTr);
    unlockedHeroDetailWindowGO->Get<UnlockedHeroDetailWindow>()->Init(hero);
}

void HeroesLayerBehaviour::CloseUnlockedHeroDetailWindow() {
    Destroy(unlockedHeroDetailWindowGO);
    Get<LocationUILayerControl>()->SetAllButtonsActive();
    // The lock gives it back as it was, and the carousel may have turned to another hero meanwhile.
    if (GetSelected()) heroInfoPaperBehaviour->skillSelector->RefreshHeroResetBtn();
}

void HeroesLayerBehaviour::ShowHeroResetConfirmationWindow() {
    Destroy(heroResetConfirmWindowGO);
    // The callback looks up the skill selector when it runs, not when the window opens, so the
    // info paper must still be there at that time.
    heroResetConfirmWindowGO = ConfirmWindow::Open(heroResetConfirmWindowPrefab, this,
                                                   [this] { heroInfoPaperBehaviour->skillSelector->ResetHero(); });
}

}  // namespace GVLEngine::LocationStage::Heroes
