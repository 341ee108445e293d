#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Tools {
struct Target;
}

namespace GVLEngine::PlayState::Management::Team {

struct TeamMemberObject {
    Ref<SceneObject> GO;    // the hero
    Ref<SceneObject> UIGO;  // its thumb
    Ref<Entity::Hero::HeroAIBehaviour> ai;
};

// The squad.
class TeamController : public Component {
public:
    static Ref<TeamController> SharedInstance;

    std::vector<TeamMemberObject> teamMemberObjectList;  // as they joined
    RefList<SceneObject> allies;            // heroes, helper and survivors
    RefList<SceneObject> attackableAllies;  // those that zombies go for
    float spiritIncomeMultiplicator = 1;

    void OnWake() override;
    void AddHeroToTheTeam(Ref<SceneObject> hero);
    void RefreshAllies();  // adds the scene's survivors
    Ref<SceneObject> GetHeroByName(const std::string& name) const;
    void SelectHero(Ref<SceneObject> hero);  // alone
    void MoveOneHeroToEntity(Ref<SceneObject> hero, Shared<Entity::Tools::Target> target);
    void TryRemoveAttacker(Ref<SceneObject> attacker);
    void KillHero(Ref<SceneObject> hero);
    void KillNPC(Ref<SceneObject> npc);
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::Team
