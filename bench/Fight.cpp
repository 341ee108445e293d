/*
 * Builds a repeatable battle for the benchmarks and keeps it going at full strength. The
 * constructor loads fresh content, seeds the chance, sets up mission, walls and zombies, and plays
 * until the crowd has gathered. From then on each Frame first heals and directs the heroes, then
 * replaces dead zombies, then runs the engine. The tally gathered on the way lets Check tell a
 * real fight from an idle scene.
 */
#include "bench/Fight.h"

#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"

#include <benchmark/benchmark.h>

using namespace engine;
using namespace GVLEngine::Data;
using namespace GVLEngine::PlayState;
using GVLEngine::Entity::Enemy::EnemyAIBehaviour;
using Management::Team::TeamController;

namespace {

constexpr float frameSeconds = 1.0f / 60;
constexpr float edge = 22;  // from the middle of the field
constexpr int roundsToPileUp = 2;
constexpr Vector2 stations[] = {{3, 1}, {-1, -2}, {-4, 1}, {0, 0}};  // all in the camera's view

void MakeMission() {
    const Ref<SceneObject> scene = SceneObject::Make("Scene");
    // The scene stays inactive until its graph, mission data, team and walls are all set, so that
    // nothing in it starts with half of them.
    scene->SetActive(false);
    const Ref<SceneObject> mission = MakeCopy(Content::Template("battle/Mission"), scene);
    mission->GetInChildren<PathGraph>()->area = {-25, -25, 50, 50};
    mission->GetInChildren<Management::MapDataManager>()->missionData =
        Content::Find<MissionData>("campaign/Nightfall");
    for (const char* name : {"heroes/Ziro", "heroes/Harper", "heroes/Mason"}) {
        // This is the loaded record itself, not a copy, so the damage set here holds until the
        // content is loaded again.
        const Ref<HeroData> hero = Content::Find<HeroData>(name);
        // Else the nurses in the pile would shield all faster than they are hit.
        for (WeaponParameter& level : hero->baseWeapon->parameters) level.damageValue = 1000;
        mission->GetInChildren<TeamController>()->predefinedTeam.push_back({hero});
    }
    for (int i = 0; i < 30; ++i) {
        const Ref<SceneObject> wall = SceneObject::Make("Wall", scene);
        wall->layer = Layers::Find("Obstacle");
        // The height is 4 to 20, above the middle for odd i and below it for even. This leaves a
        // band free of wall centres, and all stations, with heights from -2 to 1, lie in it.
        wall->SetPosition({Random::Float(-edge, edge), Random::Float(4, edge - 2) * (i % 2 ? 1.0f : -1.0f)});
        wall->Add<BoxCollider>()->size = {Random::Float(1, 4), 1};
        wall->Add<PathObstacle>();
    }
    scene->SetActive(true);
}

Ref<EnemyAIBehaviour> Spawn(std::size_t number, Vector2 place) {
    constexpr const char* kinds[] = {"zombies/Slowie",  "zombies/Slowie", "zombies/Sprinter",
                                     "zombies/Hardhat", "zombies/Nurse",  "zombies/Sleeper"};
    // The number picks the kind in turn: 7 % 6 is 1, a Slowie. A replacement gets the number of
    // the dead one, so the mix stays the same.
    const Ref<EnemyAIBehaviour> zombie = Events::MakeEnemy(Content::Template(kinds[number % std::size(kinds)]));
    zombie->autoTargetOnStart = true;
    Events::ReleaseEnemy(zombie, place, 1);
    return zombie;
}

}  // namespace

Fight::Fight(int zombieCount) {
    Content::Reload("content");
    Log::Clear();
    Time::SetFrameLength(frameSeconds);
    // Before MakeMission, which already draws the walls by chance.
    Random::Seed(1);
    MakeMission();
    runtime.Frame(frameSeconds);
    Management::GUI::GUIManager::SharedInstance->TryShowGUI();
    Events::ClickManager::SetControlMode(Events::ControlMode::MOVE_YOUR_SQUAD);
    while (std::ssize(zombies) < zombieCount)
        zombies.push_back(Spawn(zombies.size(), {Random::Float(-edge, edge), Random::Float(-edge, edge)}));
    while (frames < roundsToPileUp * round) Frame();
    // Forgets the 2400 frames of the pile-up, so that Check judges only what came after. The frame
    // count goes on; being whole rounds, it starts the measurement at the first station.
    tally = {};
}

void Fight::Frame() {
    TendHeroes();
    ReplaceTheDead();
    runtime.Frame(frameSeconds);
    ++frames;
}

void Fight::TendHeroes() {
    TeamController& team = *TeamController::SharedInstance;
    for (const auto& member : team.teamMemberObjectList) {
        // Counted before the refill in this method, or no wound would ever show. It adds one for
        // each hurt hero in each frame, not one for each hit.
        tally.wounds += member.ai->stamina < member.ai->staminaMax;
        tally.runningFrames += member.ai->isRunning;
        member.ai->stamina = member.ai->staminaMax;
    }
    // 1200 frames for 4 stations make 300 at each. In frame 600 the index is 600 / 300 = 2, so the
    // team is sent to {-4, 1}.
    constexpr int stay = round / std::size(stations);
    if (frames % stay != 0) return;
    team.SelectAll();
    team.MoveTheTeamToPosition(Vector3(stations[frames % round / stay]));
}

void Fight::ReplaceTheDead() {
    for (std::size_t i = 0; i < zombies.size(); ++i) {
        if (zombies[i]) continue;
        ++tally.deaths;
        zombies[i] = Spawn(i, Rotated({edge, 0}, Random::Float(0, 360)));
    }
}

void Fight::Check(benchmark::State& state) const {
    // Only the first fault that holds is reported, so a logged error goes before what may follow
    // from it.
    const std::pair<bool, const char*> faults[] = {
        {Log::HasErrors(), "an error was logged"},
        {Management::MapDataManager::IsDecided(), "the mission is over"},
        {tally.wounds == 0, "no zombie attacks"},
        {tally.deaths == 0, "no zombie dies"},
        {tally.runningFrames == 0, "no hero moves"}};
    for (const auto& [holds, fault] : faults)
        if (holds) return state.SkipWithError(fault);
}
