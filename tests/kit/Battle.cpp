/*
 * Builds a small battle from the game's templates and fills fresh records with plain round values.
 * The constructor loads the content, wakes the managers and prepares one hero and one zombie
 * record. AddHero and AddZombie later copy a unit template and give it such a record, while
 * AddObstacle builds its object from bare components.
 */
#include "tests/kit/Battle.h"

#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/SurvivorsData.h"

using namespace engine;
using namespace GVLEngine::Data;
using GVLEngine::Entity::Enemy::EnemyAIBehaviour;
using GVLEngine::Entity::Hero::HeroAIBehaviour;
using GVLEngine::PlayState::Management::MapDataManager;
using GVLEngine::PlayState::Management::Team::TeamController;

Battle::Battle() {
    // Must come first, as the templates below are looked up in the loaded content.
    Content::Reload("content");
    data->TeamMoraleData()->parameters.resize(1);
    data->MikesSkillData()->parameters.resize(1);

    const Ref<SceneObject> scene = SceneObject::Make("Scene");
    // Kept inactive while the managers are copied, so that the two parts destroyed below are gone
    // before the scene wakes.
    scene->SetActive(false);
    managers = MakeCopy(Content::Template("battle/Mission"), scene);
    for (const char* part : {"DataManager", "Fog"}) Destroy(managers->FindChild(part));
    scene->SetActive(true);
    MapDataManager::SharedInstance->missionResultDataObject = data->MissionResultData();

    heroData = MakeHeroData("Ziro");
    zombieData = MakeRecord<EnemyData>();
    zombieData->name = "Slowie";
    zombieData->initialStamina = zombieData->maxStamina = 100;
    zombieData->speed = 1;
    zombieData->damageValue = 10;
    // Ranges are not in scene units: 384 stands for 5 of them, so 76.8 make one and the 77 below
    // is just over 1.
    zombieData->chaseRange = 384;
    zombieData->attackRange = 77;
    zombieData->attackDelay = 1;
}

Ref<HeroData> Battle::MakeHeroData(const std::string& name) {
    const Ref<HeroData> hero = MakeRecord<HeroData>();
    hero->name = name;
    hero->speed = 2;
    CharacterParameter row;
    row.stamina = 100;
    row.chaseRange = 384;
    row.damageReductionMultiplier = 1;
    // Three equal copies, one for each level. A test that changes parameters of one row leaves the
    // other levels as they were.
    hero->characterParameters.assign(3, row);
    // Each weapon is a record of its own, so changing the base weapon does not change the
    // specials.
    hero->baseWeapon = MakeWeaponData("weapons/RangedProjectileLinearShooter");
    hero->special1Weapon = MakeWeaponData("weapons/RangedProjectileLinearShooter");
    hero->special2Weapon = MakeWeaponData("weapons/RangedProjectileLinearShooter");
    return hero;
}

Ref<WeaponData> Battle::MakeWeaponData(const std::string& shooter) {
    const Ref<WeaponData> weapon = MakeRecord<WeaponData>();
    weapon->weaponType = WeaponType::RANGED;
    weapon->shooterPrefab = weapon->meleePrefab = Content::Template(shooter);
    WeaponParameter row;
    row.range = 384;
    row.coolDown = 1;
    row.damageValue = 10;
    row.critDamageModifier = 2;
    weapon->parameters.assign(3, row);
    return weapon;
}

Ref<HeroAIBehaviour> Battle::AddHero(Vector2 position) { return AddHero(position, heroData); }

Ref<HeroAIBehaviour> Battle::AddHero(Vector2 position, Ref<HeroData> hero, const std::string& templateName) {
    const Ref<SurvivorsData> roster = data->SurvivorsData();
    // The roster is searched by record, so a second unit made from the same record shares the
    // first one's survivor entry.
    if (!roster->GetSurvivorByHeroData(hero)) {
        roster->heroes.push_back(New<Survivor>());
        roster->heroes.back()->heroData = hero;
    }
    // Runs after the roster may have grown and before the new unit takes its parameters from the
    // record.
    roster->InitLastParameters();

    const Ref<SceneObject> object = MakeCopy(Content::Template(templateName), position);
    object->SetName(hero->name);
    const Ref<HeroAIBehaviour> ai = object->Get<HeroAIBehaviour>();
    ai->InitHeroParameters(hero);
    ai->SetUnitVision();
    TeamController::SharedInstance->AddHeroToTheTeam(object);
    return ai;
}

Ref<EnemyAIBehaviour> Battle::AddZombie(Vector2 position, const std::string& templateName) {
    const Ref<SceneObject> object = MakeCopy(Content::Template(templateName), position);
    const Ref<EnemyAIBehaviour> ai = object->Get<EnemyAIBehaviour>();
    // A template that brings its own record keeps it; changes to zombieData reach only those that
    // come without one.
    if (!ai->enemyData) ai->enemyData = zombieData;
    return ai;
}

Ref<SceneObject> Battle::AddObstacle(Vector2 position, Vector2 size) {
    const Ref<SceneObject> object = SceneObject::Make("Obstacle");
    // Inactive until layer, position and size are set, so the path obstacle wakes with its final
    // shape and place.
    object->SetActive(false);
    object->layer = Layers::Find("Obstacle");
    object->SetPosition(position);
    object->Add<BoxCollider>()->size = size;
    object->Add<PathObstacle>();
    object->SetActive(true);
    return object;
}
