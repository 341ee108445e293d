#include "game/battle/control/squad/TeamController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::PlayState::Management::Team {

using Entity::Hero::HeroAIBehaviour;

FIELDS(TeamMember, heroData, startStamina, heroTr, meetLater, addLater)
FIELDS(TeamController, heroUIReference, emptyHeroUIReference, predefinedTeam, airdropRunHeroPositions, helper,
       hasMechanic, meetLater, addLater, mechanicData, mechanicPrefab, mechanicUIPrefab, mechanicStartPosition,
       spiritIncomeMultiplicator)

Ref<TeamController> TeamController::SharedInstance;

void TeamController::OnWake() { BecomeShared(SharedInstance, this); }

void TeamController::AddHeroToTheTeam(Ref<SceneObject> hero) {
    teamMemberObjectList.push_back({hero, nullptr, hero->Get<HeroAIBehaviour>()});
    allies.Add(hero);
    attackableAllies.Add(hero);
}

void TeamController::RefreshAllies() {
    for (Ref<SceneObject> npc : SceneObject::FindAllByTag("NPC")) {
        const auto survivor = npc->Get<Entity::NPC::RescuedSurvivor>();
        if (!allies.Contains(npc)) allies.Add(npc);
        if (survivor && survivor->isAttackable && !attackableAllies.Contains(npc)) attackableAllies.Add(npc);
    }
}

Ref<SceneObject> TeamController::GetHeroByName(const std::string& name) const {
    for (const TeamMemberObject& member : teamMemberObjectList)
        if (member.ai && member.ai->heroData && member.ai->heroData->name == name) return member.GO;
    return nullptr;
}

void TeamController::SelectHero(Ref<SceneObject> hero) {
    for (const TeamMemberObject& member : teamMemberObjectList) {
        if (!member.ai) continue;
        if (member.GO == hero && !member.ai->IsSittingInTurret()) member.ai->Select();
        else member.ai->Unselect();
    }
}

void TeamController::MoveOneHeroToEntity(Ref<SceneObject> hero, Shared<Entity::Tools::Target> target) {
    const Ref<HeroAIBehaviour> ai = hero ? hero->Get<HeroAIBehaviour>() : nullptr;
    if (ai && !ai->IsSittingInTurret()) ai->MoveToTarget(target);
}

void TeamController::TryRemoveAttacker(Ref<SceneObject> attacker) {
    for (Ref<SceneObject> ally : attackableAllies) {
        if (ally->Tag() != "Hero") continue;
        if (const auto slots = ally->Get<Entity::Tools::AttackerSlotController>()) slots->TryRemoveAttacker(attacker);
    }
}

void TeamController::KillHero(Ref<SceneObject> hero) {
    std::erase_if(teamMemberObjectList, [&](const TeamMemberObject& member) { return member.GO == hero; });
    KillNPC(hero);
}

void TeamController::KillNPC(Ref<SceneObject> npc) {
    allies.Remove(npc);
    attackableAllies.Remove(npc);
    Destroy(npc);
}

void TeamController::OnFirstFrame() {}
std::vector<TeamMemberObject> TeamController::LiveMembers() const { return {}; }
void TeamController::AddHeroToTheTeamTactical(Ref<SceneObject>) {}
void TeamController::AddMechanicToTheTeam() {}
void TeamController::LateInitializeTeam() {}
void TeamController::LateInitializeAHero(const std::string&) {}
void TeamController::LateInitializeRira() {}
Routine TeamController::StepOutFromBus(bool) { co_return; }
Routine TeamController::StepIntoBus() { co_return; }
void TeamController::AddMechanicToAttackableAllies() {}
void TeamController::KillHelper() {}
void TeamController::SwitchAlliesToCinematicState() {}
void TeamController::AlliesLeaveTheCinematicState() {}
bool TeamController::AreThereHeroSeenThisAllie(Ref<SceneObject>) const { return {}; }
bool TeamController::AreThereStaticVisionSeenThisAllie(Ref<SceneObject>) const { return {}; }
void TeamController::HideAllie(Ref<SceneObject>) {}
void TeamController::ShowAllie(Ref<SceneObject>) {}
bool TeamController::IsAllHeroAlive() const { return true; }
float TeamController::GetSumMaxHealthOfTeam() const { return {}; }
float TeamController::GetSumHealthOfTeam() const { return {}; }
int TeamController::GetActionPointBonuses() const { return {}; }
Ref<SceneObject> TeamController::GetFirstHero() const { return {}; }
Ref<SceneObject> TeamController::GetRandomHero() const { return {}; }
Ref<SceneObject> TeamController::GetJoinWaitingHeroByName(const std::string&) const { return {}; }
Ref<SceneObject> TeamController::GetHeroUIByName(const std::string&) const { return {}; }
RefList<Entity::Hero::UI::HeroUIControl> TeamController::GetAllHeroUIControls() const { return {}; }
void TeamController::SelectHeroWithTacticalMode(Ref<SceneObject>) {}
void TeamController::SelectAll() {}
void TeamController::SelectInRangeOfPosition(Vector2, float) {}
void TeamController::UnselectAllTeamMember() {}
void TeamController::UnSelectHero(Ref<SceneObject>) {}
bool TeamController::IsOnlyThatHeroSelected(Ref<SceneObject>) const { return {}; }
int TeamController::GetSelectedHeroesCount() const { return {}; }
Ref<SceneObject> TeamController::GetFirstSelectedHero() const { return {}; }
void TeamController::Follow(Ref<SceneObject>) {}
void TeamController::HideAllHeroRanges() {}
void TeamController::HideAllHeroRangesExceptThis(Ref<SceneObject>) {}
void TeamController::MoveTheSelectedHero(Ref<SceneObject>, Shared<Entity::Tools::Target>) {}
void TeamController::MoveTheSelectedHero(Ref<SceneObject>, Vector2) {}
void TeamController::MoveTheTeamToPosition() {}
void TeamController::MoveTheTeamToPosition(Ref<SceneObject>) {}
void TeamController::MoveTheTeamToPosition(Vector2) {}
void TeamController::MoveTheTeamToPosition(Vector3, bool) {}
void TeamController::MoveTheTeamToEntity(Shared<Entity::Tools::Target>) {}
void TeamController::OrderTeamToExecuteTacticalOrders() {}
void TeamController::ClearTacticalsOfTeam() {}
void TeamController::ClearTacticalsOfTeamMember(Ref<HeroAIBehaviour>) {}
bool TeamController::IsPositionReachable(Vector2) const { return {}; }
bool TeamController::IsNotTargetedByAnotherHero(const PathNode*) const { return {}; }

}  // namespace GVLEngine::PlayState::Management::Team
