#include "game/battle/control/squad/TeamController.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Findings.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/markers/WindowGuidePost.h"
#include "game/battle/objects/common/NPCController.h"
#include "game/battle/objects/vision/EntityVisibilityController.h"
#include "game/battle/objects/vision/Sight.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/battle/units/survivors/NPCFSM.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::PlayState::Management::Team {

using Data::HeroType;
using Entity::Hero::HeroAIBehaviour;
using Entity::Hero::UI::HeroUIControl;
using Events::ClickManager;
using Events::ControlMode;

FIELDS(TeamMember, heroData, startStamina, heroTr, meetLater, addLater)
FIELDS(TeamController, heroUIReference, emptyHeroUIReference, predefinedTeam, airdropRunHeroPositions, helper,
       hasMechanic, meetLater, addLater, mechanicData, mechanicPrefab, mechanicUIPrefab, mechanicStartPosition,
       spiritIncomeMultiplicator)

Ref<TeamController> TeamController::SharedInstance;

static const engine::ComponentCheck<TeamController> check([](const TeamController& squad, engine::Findings& findings) {
    for (const TeamMember& member : squad.predefinedTeam)
        if (!member.heroData) findings.Add(squad, "a member of predefinedTeam has no heroData");
    if (squad.hasMechanic && !(squad.mechanicData && squad.mechanicPrefab))
        findings.Add(squad, "hasMechanic needs mechanicData and mechanicPrefab");
});

Vector2 RingOffset(int index, int count, float radius) {
    const int step = count > 0 ? 360 / count : 0;
    return Rotated(Vector2{0, radius}, static_cast<float>(index * step));
}

bool TeamController::IsMechanic(HeroAIBehaviour& hero) {
    return hero.GetInstantiatedHeroData()->heroType == HeroType::MECHANIC;
}

void TeamController::OnWake() { BecomeShared(SharedInstance, this); }

std::vector<TeamMemberObject> TeamController::LiveMembers() const {
    std::vector<TeamMemberObject> members = teamMemberObjectList;
    std::erase_if(members, [](const TeamMemberObject& member) { return !member.GO; });
    return members;
}

const TeamMemberObject* TeamController::MemberOf(Ref<SceneObject> hero) const {
    for (const TeamMemberObject& member : teamMemberObjectList)
        if (hero && member.GO == hero) return &member;
    return nullptr;
}

// ---- allies

void TeamController::RefreshAllies() {
    const auto add = [this](Ref<SceneObject> ally, bool isAttackable) {
        if (!ally) return;
        allies.AddOnce(ally);
        if (!isAttackable || !attackableAllies.AddOnce(ally)) return;
        if (const auto npc = ally->Get<Entity::NPC::NPCAIBehaviour>()) Log::Message("npc added: " + npc->name);
        if (WindowGuidePost::SharedInstance) WindowGuidePost::SharedInstance->AddAllie(ally);
    };
    for (const TeamMemberObject& member : teamMemberObjectList) add(member.GO, true);
    add(helper, true);
    if (!NPCController::SharedInstance) return;
    for (const Ref<SceneObject> npc : NPCController::SharedInstance->npcList) {
        const auto survivor = npc->Get<Entity::NPC::RescuedSurvivor>();
        add(npc, survivor && survivor->isAttackable);
    }
}

void TeamController::AddMechanicToAttackableAllies() { attackableAllies.AddOnce(mechanic); }

void TeamController::TryRemoveAttacker(Ref<SceneObject> attacker) {
    for (const Ref<SceneObject> ally : attackableAllies) {
        if (ally->Tag() != "Hero") continue;
        if (const auto slots = ally->Get<Entity::Tools::AttackerSlotController>()) slots->TryRemoveAttacker(attacker);
    }
}

void TeamController::KillHero(Ref<SceneObject> hero) {
    UnSelectHero(hero);
    if (const TeamMemberObject* member = MemberOf(hero); member && member->UIGO)
        member->UIGO->Get<HeroUIControl>()->SetInactive();
    std::erase_if(teamMemberObjectList, [&](const TeamMemberObject& member) { return member.GO == hero; });
    KillNPC(hero);
}

void TeamController::KillHelper() {
    KillNPC(helper);
    helper = nullptr;
}

void TeamController::KillNPC(Ref<SceneObject> npc) {
    allies.Remove(npc);
    attackableAllies.Remove(npc);
    Destroy(npc);
}

static void PutSpecialAway(HeroAIBehaviour& hero) {
    const auto weapons = hero.GetHeroWeaponHandler();
    if (ClickManager::SharedInstance) ClickManager::SharedInstance->DeleteTargetingToolIfExist();
    if (!weapons) return;
    const Ref<engine::PathAgent> agent = hero.GetAIPath();
    const Ref<SceneObject> goal = agent ? agent->Target() : nullptr;
    weapons->SwitchToBase(ControlMode::ON_CINEMATIC, ClickManager::IsIn(ControlMode::DO_SPECIAL));
    // While a special is taught, the first switch only takes the lesson a step back, and leaves the mode.
    weapons->SwitchToBase(ControlMode::ON_CINEMATIC, false);
    if (agent) agent->SetTarget(goal);  // the walk goes on after the scene
}

// Those who wait to join fight too, and may join during the scene.
RefList<SceneObject> TeamController::Performers() const {
    RefList<SceneObject> performers = allies;
    for (const Ref<SceneObject> hero : joinWaitingMemberGOList) performers.AddOnce(hero);
    return performers;
}

void TeamController::SwitchAlliesToCinematicState() {
    for (const Ref<SceneObject> ally : Performers()) {
        if (ally->Tag() == "Hero") {
            const Ref<HeroAIBehaviour> hero = ally->Get<HeroAIBehaviour>();
            if (!IsMechanic(*hero)) PutSpecialAway(*hero);
            hero->TakePose();
        } else if (const Ref<NPCFSM> routine = ally->Get<NPCFSM>(); routine && ally->Tag() == "NPC") {
            // A conversation within a cinematic would save the pose as the state to return to.
            if (routine->states != NPC_STATE::CINEMATIC_IDLE) routine->SaveState();
            routine->states = NPC_STATE::CINEMATIC_IDLE;
        }
    }
}

void TeamController::AlliesLeaveTheCinematicState() {
    for (const Ref<SceneObject> ally : Performers()) {
        if (ally->Tag() == "Hero") {
            Log::Message("IDLE: HeroState");
            ally->Get<HeroAIBehaviour>()->LeavePose();
        } else if (const Ref<NPCFSM> routine = ally->Get<NPCFSM>(); routine && ally->Tag() == "NPC") {
            routine->ContinueFromSavedState();
        }
    }
}

bool TeamController::AreThereHeroSeenThisAllie(Ref<SceneObject> ally) const {
    return SeenBySquad(ally, unitSightMargin);
}

bool TeamController::AreThereStaticVisionSeenThisAllie(Ref<SceneObject> ally) const {
    return SeenByStaticVision(ally);
}

void TeamController::HideAllie(Ref<SceneObject> ally) {
    if (const auto visibility = ally->Get<Entity::EntityVisibilityController>()) visibility->Hide();
}

void TeamController::ShowAllie(Ref<SceneObject> ally) {
    if (const auto visibility = ally->Get<Entity::EntityVisibilityController>()) visibility->Show();
}

// ---- questions

bool TeamController::IsAllHeroAlive() const {
    const auto isAlive = [](const TeamMemberObject& member) {
        return member.GO && (member.ai->stamina > 0 || member.ai->IsInPanic());
    };
    return std::ranges::count_if(teamMemberObjectList, isAlive) == partyMemberCountActual;
}

float TeamController::GetSumMaxHealthOfTeam() const {
    float sum = 0;
    for (const TeamMemberObject& member : LiveMembers()) sum += member.ai->staminaMax;
    return sum;
}

float TeamController::GetSumHealthOfTeam() const {
    float sum = 0;
    for (const TeamMemberObject& member : LiveMembers()) sum += member.ai->stamina;
    return sum;
}

int TeamController::GetActionPointBonuses() const {
    int sum = 0;
    for (const TeamMemberObject& member : LiveMembers())
        sum += member.ai->GetInstantiatedHeroData()->GetActionPointWithUpgradeItemBonus();
    return sum;
}

Ref<SceneObject> TeamController::GetFirstHero() const {
    return teamMemberObjectList.empty() ? nullptr : teamMemberObjectList.front().GO;
}

Ref<SceneObject> TeamController::GetRandomHero() const {
    const std::vector<TeamMemberObject> members = LiveMembers();
    const int count = static_cast<int>(members.size());
    if (count == 0) return nullptr;
    int index = Random::Int(0, count);
    if (count > 1 && IsMechanic(*members[index].ai)) index += index == count - 1 ? -1 : 1;
    return members[index].GO;
}

static bool IsNamed(Ref<SceneObject> hero, const std::string& name) {
    const Ref<HeroAIBehaviour> ai = hero ? hero->Get<HeroAIBehaviour>() : nullptr;
    return ai && ai->GetInstantiatedHeroData() && ai->heroData->name == name;
}

Ref<SceneObject> TeamController::GetHeroByName(const std::string& name) const {
    for (const TeamMemberObject& member : teamMemberObjectList)
        if (IsNamed(member.GO, name)) return member.GO;
    return nullptr;
}

Ref<SceneObject> TeamController::GetJoinWaitingHeroByName(const std::string& name) const {
    for (const Ref<SceneObject> hero : joinWaitingMemberGOList)
        if (IsNamed(hero, name)) return hero;
    return nullptr;
}

Ref<SceneObject> TeamController::GetHeroUIByName(const std::string& name) const {
    const TeamMemberObject* member = MemberOf(GetHeroByName(name));
    return member ? member->UIGO : nullptr;
}

RefList<HeroUIControl> TeamController::GetAllHeroUIControls() const {
    RefList<HeroUIControl> controls;
    for (const TeamMemberObject& member : LiveMembers())
        if (member.UIGO) controls.Add(member.UIGO->Get<HeroUIControl>());
    return controls;
}

}  // namespace GVLEngine::PlayState::Management::Team
