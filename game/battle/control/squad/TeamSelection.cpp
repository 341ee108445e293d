// Who of the squad is selected, and what shows it: thumbs and range circles. The specials' buttons look for themselves.
#include "engine/core/SceneObject.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/startup/ui/ToggleGroupExtended.h"

namespace GVLEngine::PlayState::Management::Team {

using Entity::Hero::HeroAIBehaviour;
using Entity::Hero::UI::HeroUIControl;
using Events::ClickManager;
using Events::ControlMode;
using GUI::GUIManager;

// Null when the HUD or its squad panel is absent. Callers then skip the thumbs, and selecting
// still works.
Ref<Utils::ToggleGroupExtended> TeamController::HeroToggles() {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    return hud && hud->teamControlUIBehaviour ? hud->teamControlUIBehaviour->heroUIToggleGroup : nullptr;
}

void TeamController::SetToggle(const TeamMemberObject& member, bool on) {
    const auto toggles = HeroToggles();
    // Members who joined in tactical mode have no thumb, so a missing UIGO is normal.
    if (!toggles || !member.UIGO) return;
    const Ref<Toggle> thumb = member.UIGO->Get<HeroUIControl>()->thumb;
    if (on) toggles->SetAToggleOn(thumb);
    else toggles->SetAToggleOff(thumb);
}

static void HideRange(HeroAIBehaviour& hero) {
    if (const auto circle = hero.GetHeroRangeCircleBehaviour()) circle->Hide();
}

// ---- one hero

// False when it cannot be selected.
bool TeamController::SelectAlone(Ref<SceneObject> hero) {
    const TeamMemberObject* chosen = MemberOf(hero);
    // Refusing comes before anything is changed, so a failed call leaves the old selection as it
    // was.
    if (!chosen || chosen->ai->IsSittingInTurret()) return false;
    // Everybody is unselected first, the chosen hero included, so that exactly one is selected
    // afterwards. The chosen hero's range circle is left alone.
    for (const TeamMemberObject& member : LiveMembers()) member.ai->Unselect();
    HideAllHeroRangesExceptThis(hero);
    chosen->ai->Select();
    return true;
}

void TeamController::SelectHero(Ref<SceneObject> hero) {
    if (!SelectAlone(hero)) return;
    // Sets every thumb, on or off, so that the bar matches the selection whatever it showed
    // before.
    for (const TeamMemberObject& member : LiveMembers()) SetToggle(member, member.GO == hero);
}

// Leaves the thumbs as they are, unlike SelectHero.
void TeamController::SelectHeroWithTacticalMode(Ref<SceneObject> hero) { SelectAlone(hero); }

void TeamController::UnSelectHero(Ref<SceneObject> hero) {
    const Ref<HeroAIBehaviour> ai = hero ? hero->Get<HeroAIBehaviour>() : nullptr;
    if (!ai || !ai->IsSelected()) return;
    // The switch gives the player the squad, which must not end a conversation, a window's hold or a placement.
    const bool isSquadPlayed =
        ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD) || ClickManager::IsIn(ControlMode::DO_SPECIAL);
    if (const auto weapons = ai->GetHeroWeaponHandler(); weapons && isSquadPlayed)
        weapons->SwitchToBase(ControlMode::MOVE_YOUR_SQUAD, true);
    // Only the hero and the circle change; the thumb's toggle is not touched here.
    ai->Unselect();
    HideRange(*ai);
}

// ---- several

void TeamController::AddToSelection(const TeamMemberObject& member) {
    member.ai->Select();
    HideRange(*member.ai);
    SetToggle(member, true);
}

void TeamController::SelectAll() {
    // The mechanic is left out, but stays selected if that was so before, because nothing is
    // cleared here.
    for (const TeamMemberObject& member : LiveMembers())
        if (!IsMechanic(*member.ai) && !member.ai->IsSittingInTurret()) AddToSelection(member);
}

void TeamController::SelectInRangeOfPosition(Vector2 position, float range) {
    // Works on a list of its own, so dropping the distant ones does not touch the squad.
    std::vector<TeamMemberObject> near = LiveMembers();
    std::erase_if(near, [&](const TeamMemberObject& member) {
        return member.ai->IsSittingInTurret() || Distance(position, Vector2(member.GO->Position())) > range;
    });
    // A single hero goes through SelectHero, which replaces the selection. With nobody in range
    // the old selection stays, and the menus stay open.
    if (near.size() == 1) SelectHero(near[0].GO);
    if (near.size() <= 1) return;
    CloseMenus();
    // At least two members are near at this point, so the exception for a squad of one in this
    // call cannot apply.
    UnselectAllTeamMember();
    for (const TeamMemberObject& member : near) AddToSelection(member);
}

void TeamController::UnselectAllTeamMember() {
    // A squad of one is left selected, along with its circle and its thumb.
    if (teamMemberObjectList.size() == 1) return;
    for (const TeamMemberObject& member : LiveMembers()) member.ai->Unselect();
    HideAllHeroRanges();
    if (const auto toggles = HeroToggles()) toggles->SetAllTogglesOff();
}

// ---- questions

std::vector<TeamMemberObject> TeamController::SelectedMembers() const {
    // The caller gets its own list and may reorder it, as the squad's move with a leader does.
    std::vector<TeamMemberObject> members = LiveMembers();
    std::erase_if(members, [](const TeamMemberObject& member) { return !member.ai->IsSelected(); });
    return members;
}

bool TeamController::IsOnlyThatHeroSelected(Ref<SceneObject> hero) const {
    // Without the test for null, a null hero would equal the null that is returned when nobody is
    // selected, and the answer would be yes.
    return hero && GetFirstSelectedHero() == hero;
}

int TeamController::GetSelectedHeroesCount() const { return static_cast<int>(SelectedMembers().size()); }

// Answers only when exactly one hero is selected; with two or more it gives null, not the first of
// them.
Ref<SceneObject> TeamController::GetFirstSelectedHero() const {
    const std::vector<TeamMemberObject> selected = SelectedMembers();
    return selected.size() == 1 ? selected[0].GO : nullptr;
}

// ---- camera and range circles

void TeamController::Follow(Ref<SceneObject> hero) {
    if (ClickManager::SharedInstance) ClickManager::SharedInstance->cameraFollowTarget = hero;
}

void TeamController::HideAllHeroRanges() {
    for (const TeamMemberObject& member : LiveMembers()) HideRange(*member.ai);
}

void TeamController::HideAllHeroRangesExceptThis(Ref<SceneObject> hero) {
    // Null means that nothing is hidden, not that every circle is.
    if (!hero) return;
    for (const TeamMemberObject& member : LiveMembers())
        if (member.GO != hero) HideRange(*member.ai);
}

}  // namespace GVLEngine::PlayState::Management::Team
