/*
 * Builds a roster thumb, picks its look from the hero's status, squad membership and selection,
 * and handles taps. The heroes screen's presence decides what a tap means: there it selects the
 * hero, otherwise it equips the hero from the inventory. The selection lives in the thumbs' own
 * flags, so TrySelect clears all of them before it sets its own.
 */
#include "game/meta/heroes/roster/HeroThumb.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(HeroThumb, button, portrait, lockedGO, newGO, unlockedUnselectedUnusedGO, unlockedSelectedUnusedGO,
       unlockedUnselectedUsedGO, unlockedSelectedUsedGO)
OPERATIONS(HeroThumb, Click)

using Data::UnitStatus;

// The copy may be enabled, and so redrawn, before it has a hero; Redraw then returns at once,
// which is why it is called again here at the end.
Ref<HeroThumb> HeroThumb::Make(const Data::Survivor& survivor, Ref<SceneObject> parent) {
    const Ref<HeroThumb> thumb = MakeCopy(survivor.heroThumbPrefab, parent)->Get<HeroThumb>();
    thumb->object->SetName(survivor.heroData->name);
    thumb->heroData = survivor.heroData;
    thumb->portrait->picture = survivor.heroData->heroUIThumbOffSprite;
    thumb->Redraw();
    return thumb;
}

void HeroThumb::Redraw() {
    if (!heroData) return;
    const bool isKnown = Data::PlayersSurvivor(heroData)->saveables.status == UnitStatus::UNLOCKED;
    const bool isUsed = IsInSquad();
    // Exactly one of these six objects is on. A status that is neither LOCKED nor UNLOCKED is new;
    // an unlocked hero that is selected and in the squad shows unlockedSelectedUsedGO.
    SetActive(lockedGO, IsLocked());
    SetActive(newGO, !IsLocked() && !isKnown);
    SetActive(unlockedUnselectedUnusedGO, isKnown && !isSelected && !isUsed);
    SetActive(unlockedSelectedUnusedGO, isKnown && isSelected && !isUsed);
    SetActive(unlockedUnselectedUsedGO, isKnown && !isSelected && isUsed);
    SetActive(unlockedSelectedUsedGO, isKnown && isSelected && isUsed);
}

// Changes this thumb alone. The other thumbs and the info paper are left to the caller.
void HeroThumb::SetSelected(bool selected) {
    isSelected = selected;
    Redraw();
}

void HeroThumb::Click() {
    if (HeroesLayerBehaviour::SharedInstance) {
        // The carousel turns only if the selection has changed and the hero has a place in the
        // squad. A tap on the hero already selected leaves it still.
        if (TrySelect() && IsInSquad()) TeamManager::SharedInstance->RotateToHero(heroData);
        return;
    }
    PlayUISound("Click3");
    if (IsLocked()) Log::Warning("Itt jó volna egy popupot dobni arról, hogy ezt a hőst hogyan tudja megszerezni!");
    else if (UpgradeItemsLayerBehaviour::SharedInstance)
        UpgradeItemsLayerBehaviour::SharedInstance->DoEquip(heroData->name);
}

void HeroThumb::OnClickWithoutRotate() { TrySelect(); }

// Returns true only when this call made the hero the selected one; a locked hero gets its detail
// window and a false.
bool HeroThumb::TrySelect() {
    HeroesLayerBehaviour& screen = *HeroesLayerBehaviour::SharedInstance;
    PlayUISound("Click3");
    if (IsLocked()) {
        screen.ShowUnlockedHeroDetailWindow(heroData);
        return false;
    }
    // The first tap on a new hero marks it as seen. This stands before the test of isSelected, so
    // it also works for a thumb that is selected already.
    if (Data::PlayersSurvivor(heroData)->saveables.status != UnitStatus::UNLOCKED) {
        DataManager::SharedInstance->SurvivorsData()->SetSurvivorStatusByHeroData(heroData, UnitStatus::UNLOCKED);
        Redraw();
    }
    if (isSelected) return false;
    // Puts the ordinary window back, in case the hero selected before was an outsider.
    screen.heroInfoPaperBehaviour->HideOutsiderWindow();
    screen.SetAllThumbUnselected();
    SetSelected(true);
    // Hands the hero to the paper, whose outsider window below draws the hero it was last given.
    screen.RefreshHeroInfoPaper(heroData);
    if (!IsInSquad()) screen.heroInfoPaperBehaviour->ShowOutsiderWindow();
    return true;
}

bool HeroThumb::IsLocked() const { return Data::PlayersSurvivor(heroData)->saveables.status == UnitStatus::LOCKED; }

bool HeroThumb::IsInSquad() const { return DataManager::SharedInstance->TeamData()->CheckIfItIsATeamMember(heroData); }

}  // namespace GVLEngine::LocationStage::Heroes
