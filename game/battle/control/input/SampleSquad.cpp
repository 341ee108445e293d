/*
 * Puts the saved team on the field once, at the first frame: for each hero's name a copy of its
 * prefab is set up from the roster and handed to the team controller. The formation stands around
 * this object's own position.
 */
#include "game/battle/control/input/SampleSquad.h"

#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"

namespace GVLEngine::PlayState::Events {

using engine::Pointer;
using Entity::Hero::HeroAIBehaviour;
using Management::Team::TeamController;
using Management::Team::TeamMemberObject;

FIELDS(SampleSquad)

static constexpr Vector2 formation[] = {{0, 0.9f}, {-1.2f, -0.5f}, {1.2f, -0.5f}};

void SampleSquad::OnFirstFrame() {
    const Ref<Data::SurvivorsData> roster = DataManager::SharedInstance->SurvivorsData();
    const Ref<TeamController> team = TeamController::SharedInstance;
    const Vector2 here = object->Position();
    const Vector2* place = formation;
    for (const std::string& name : DataManager::SharedInstance->TeamData()->saveables.heroes) {
        // The places go out in the order of the list: around (10, 5) the first hero stands at (10,
        // 5.9), the second at (8.8, 4.5).
        const Ref<SceneObject> hero = MakeCopy(roster->GetHeroObjectPrefabByName(name), here + *place++);
        const Ref<HeroAIBehaviour> ai = hero->Get<HeroAIBehaviour>();
        // Data and sight are set before the hero joins the team.
        ai->InitHeroParameters(roster->GetHeroDataByName(name));
        ai->SetUnitVision();
        team->AddHeroToTheTeam(hero);
    }
    // Runs after the loop, when the whole team has joined.
    team->RefreshAllies();
}

}  // namespace GVLEngine::PlayState::Events
