#include "game/battle/control/squad/TeamController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::PlayState::Management::Team {

using Entity::Hero::HeroAIBehaviour;

FIELDS(TeamController)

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

}  // namespace GVLEngine::PlayState::Management::Team
