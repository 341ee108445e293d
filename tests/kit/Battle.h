#pragma once
#include "engine/core/SceneObject.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "tests/kit/GameData.h"
#include "tests/kit/Waiting.h"

// A small battle scene: the managers, ground from -20 to 20 both ways, and units made from the game's own templates and
// graphs. A test changes the records first and then makes the units:
//     heroData->baseWeapon->parameters[0].damageValue = 50;
//     auto hero = AddHero({0, 0});
//     auto zombie = AddZombie({2, 0});
class Battle : public GameData {
protected:
    engine::Ref<GVLEngine::Data::HeroData> heroData;    // "Ziro" with a gun that reaches 5 units, at level 1 of 3
    engine::Ref<GVLEngine::Data::EnemyData> zombieData;  // "Slowie": 100 hit points, sees 5 units far, strikes at 1
    engine::Ref<engine::SceneObject> managers;

    Battle();

    // Joins the squad and the roster.
    engine::Ref<GVLEngine::Entity::Hero::HeroAIBehaviour> AddHero(engine::Vector2 position);
    engine::Ref<GVLEngine::Entity::Hero::HeroAIBehaviour> AddHero(engine::Vector2 position,
                                                                 engine::Ref<GVLEngine::Data::HeroData> data,
                                                                 const std::string& templateName = "units/Hero");
    engine::Ref<GVLEngine::Entity::Enemy::EnemyAIBehaviour> AddZombie(engine::Vector2 position,
                                                                     const std::string& templateName = "units/Zombie");
    engine::Ref<engine::SceneObject> AddObstacle(engine::Vector2 position, engine::Vector2 size);

    engine::Ref<GVLEngine::Data::HeroData> MakeHeroData(const std::string& name);
    engine::Ref<GVLEngine::Data::WeaponData> MakeWeaponData(const std::string& shooter);
    template <class T>
    engine::Ref<T> MakeRecord() {
        T* record = static_cast<T*>(engine::DescriptionOf<T>().Make());
        records.emplace_back(record);
        return record;
    }
};
