/*
 * Turns touches on a hero's thumb into orders for the TeamController. A tap goes through
 * PointerClick, which selects the hero or has the squad follow him. A drag runs from BeginDrag
 * through PointerExit to EndDrag: the first picks the hero, the second arms the drag, and the last
 * sends the selection off. In between, OnFrame and OnDrag both draw the line. MaySend is asked
 * again at each step, because the control mode or the hero's seat can change during the drag.
 */
#include "game/battle/control/hud/HeroUIControl.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/ServiceLinks.h"
#include "game/data/units/HeroData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/ToggleGroupExtended.h"

namespace GVLEngine::Entity::Hero::UI {

using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::Team::TeamController;

FIELDS(HeroUIControl, staminaBar, thumb)
OPERATIONS(HeroUIControl, OnValueChange, PointerDown, PointerUp, PointerClick, BeginDrag, PointerExit, EndDrag)
FIELDS(EmptyHeroUIControl, specialRadialLayout)

static bool IsSquadFree() { return ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD) && TeamController::SharedInstance; }

void HeroUIControl::OnFirstFrame() {
    if (heroData) {
        thumb->background->picture = heroData->heroUIThumbOffSprite;
        thumb->mark->picture = heroData->heroUIThumbOnSprite;
    }
    // Joins the shared group of hero toggles, the same one that OnValueChange notifies.
    if (const auto toggles = TeamController::HeroToggles()) toggles->Add(thumb);
    if (hero) heroAI = hero->Get<HeroAIBehaviour>();
    if (staminaBar) staminaBar->Init();
}

bool HeroUIControl::IsSeated() const { return heroAI && heroAI->IsSittingInTurret(); }

// He may sit down while his thumb is dragged.
bool HeroUIControl::MaySend() const { return isPointerExit && IsSquadFree() && !IsSeated(); }

void HeroUIControl::OnFrame() {
    // Repeated each frame, so a hero in a turret never keeps a lit thumb, whatever switched it on;
    // silently, so that this does not pass for a tap.
    if (IsSeated()) thumb->SetSilently(false);
    if (isDragged && MaySend()) DrawLine();  // also while the finger rests
}

void HeroUIControl::SetActive() { thumb->interactable = true; }
void HeroUIControl::SetInactive() { thumb->interactable = false; }

void HeroUIControl::OnValueChange() {
    Log::Message("OnValueChange()");
    const auto toggles = TeamController::HeroToggles();
    // Outside the squad's own control mode, or for a seated hero, the group is not told and the
    // other thumbs stay as they are.
    if (toggles && IsSquadFree() && !IsSeated()) toggles->NotifyToggleOn(thumb);
}

void HeroUIControl::PointerDown() {
    Log::Message("PointerDown()");
    ClickManager::ClaimTouch();
}

void HeroUIControl::PointerUp() { Log::Message("PointerUp()"); }

void HeroUIControl::PointerClick() {
    PlayUISound("TapOutpostMenu");
    Log::Message("PointerClick()");
    const Ref<TeamController> squad = TeamController::SharedInstance;
    if (!heroAI || !heroData || !squad) return;
    CloseMenus();
    // A seated hero can't be selected from here, so a tap only moves the view to him.
    if (heroAI->IsSittingInTurret()) return squad->Follow(hero);
    // The thumb is off after this tap, but a tap does not deselect: it takes its state from the
    // hero again, so it lights up once more if he is still selected.
    if (!thumb->IsOn()) return thumb->SetSilently(heroAI->IsSelected());
    // A tap on the only selected hero follows him. If he is one of several, the code below narrows
    // the selection to him and ends the following.
    if (heroAI->IsSelected() && squad->IsOnlyThatHeroSelected(hero)) return squad->Follow(hero);
    squad->SelectHero(hero);
    CountAchievement("Facehugger");
    squad->Follow(nullptr);
    heroAI->ForceSpeechVoice(heroData->chooseCharacterSound);
}

void HeroUIControl::BeginDrag() {
    PlayUISound("TapOutpostMenu");
    Log::Message("BeginDrag()");
    if (!IsSquadFree() || !heroAI || IsSeated()) return;
    isDragStartedInCorrectControlMode = isDragged = true;
    // The finger still rests on the thumb. Until PointerExit sets this flag, MaySend is false, so
    // a short slip draws no line and gives no order.
    isPointerExit = false;
    CloseMenus();
    // A hero who is already selected keeps the selection as it is, so dragging one of three
    // selected heroes sends all three.
    if (!heroAI->IsSelected()) TeamController::SharedInstance->SelectHero(hero);
}

void HeroUIControl::PointerExit() {
    Log::Message("PointerExit()");
    isPointerExit = true;
}

void HeroUIControl::DrawLine() {
    Log::Message("OnDrag()");
    // OnDrag also comes for drags that BeginDrag turned down, and isPointerExit may still be true
    // from an earlier one; the start flag keeps those out.
    if (!isDragStartedInCorrectControlMode || !MaySend()) return;
    TeamController::SharedInstance->HideAllHeroRanges();
    if (const Ref<Line> line = Line::SharedInstance)
        line->DrawDashedLine(object->Position(), ClickManager::SharedInstance->actualMousePosition, "TrajectoryDash");
}

void HeroUIControl::EndDrag() {
    Log::Message("EndDrag()");
    isDragged = false;
    // The exchange comes first, so the start flag is cleared even when the order is dropped, as
    // when the hero sat down on the way or the finger never left the thumb.
    if (!std::exchange(isDragStartedInCorrectControlMode, false) || !MaySend()) return;
    isPointerExit = false;
    if (GUIManager::IsTacticalModeOn() && Line::SharedInstance) Line::SharedInstance->Delete();
    CloseOutpostMenu();
    const Ref<TeamController> squad = TeamController::SharedInstance;
    squad->Follow(nullptr);
    // Decided by the selection and not by this thumb's hero: several move as a team, a single one
    // alone, and with none selected nothing is sent.
    if (squad->IsMoreThanOneHeroSelected()) squad->MoveTheTeamToPosition();
    else if (const Ref<SceneObject> selected = squad->GetFirstSelectedHero())
        squad->MoveTheSelectedHero(selected, Shared<Target>());
}

}  // namespace GVLEngine::Entity::Hero::UI
