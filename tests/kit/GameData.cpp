#include "tests/kit/GameData.h"

#include "engine/data/Fields.h"
#include "game/data/AchievementsData.h"
#include "game/data/BusData.h"
#include "game/data/BusShieldStoreData.h"
#include "game/data/DeployablesData.h"
#include "game/data/EnemyCollectionData.h"
#include "game/data/GlobalLearningData.h"
#include "game/data/MikesSkillData.h"
#include "game/data/NewsData.h"
#include "game/data/PlayerData.h"
#include "game/data/PowerUpInventoryData.h"
#include "game/data/ScavengerData.h"
#include "game/data/StarRewardData.h"
#include "game/data/SupportItemsData.h"
#include "game/data/SurvivorsData.h"
#include "game/data/TeamData.h"
#include "game/data/TeamMoraleData.h"
#include "game/data/WastelandBankVaultData.h"
#include "game/data/WeeklyEventData.h"
#include "game/data/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/items/UpgradeItemsData.h"

using namespace engine;

FIELDS(SaveManagerStandIn, globalLearningData, worldData, playerData, survivorsData, starRewardData, teamData,
       deployablesData, supportItemsData, achievementsData, powerUpInventoryData, busData, busShieldStoreData,
       teamMoraleData, mikesSkillData, enemyCollectionData, upgradeItemsData, scavengerData,
       currentWeeklyEventPlayerData, wastelandBankVaultData, newsData, shopData, cinemaData, tasksData)

GameData::GameData() {
    const Ref<SceneObject> object = SceneObject::Make("DataManager");
    object->SetActive(false);
    data = object->Add<GVLEngine::Utils::DataManager>();
    GiveNewRecords(*data);
    object->SetActive(true);
}

Ref<SaveManagerStandIn> GameData::AddSaveManager() {
    const Ref<SaveManagerStandIn> manager = SceneObject::Make("GameSaveManager")->Add<SaveManagerStandIn>();
    for (const Field& field : manager->DescribedType()->fields)
        field.type->Copy(field.In(manager.Get()), data->DescribedType()->FindField(field.name)->In(data.Get()));
    return manager;
}

void GameData::GiveNewRecords(Component& component) {
    for (const Field& field : component.DescribedType()->fields) {
        const Type* type = field.type->ReferredType();
        if (!type || !type->make) continue;
        records.emplace_back(type->Make());
        field.type->SetReference(field.In(dynamic_cast<void*>(&component)), *records.back());
    }
}
