/*
 * Builds the data facade for a test out of empty records and, on request, a save manager that
 * refers to the same ones. Both steps walk the described fields of a component, so a record joins
 * in by being a described reference, without a line of its own here. The fixture's records list
 * owns what is made, while the components merely refer to it.
 */
#include "tests/kit/GameData.h"

#include "engine/data/Fields.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/NewsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"

using namespace engine;

FIELDS(SaveManagerStandIn, globalLearningData, worldData, playerData, survivorsData, starRewardData, teamData,
       deployablesData, supportItemsData, achievementsData, powerUpInventoryData, busData, busShieldStoreData,
       teamMoraleData, mikesSkillData, enemyCollectionData, upgradeItemsData, scavengerData,
       currentWeeklyEventPlayerData, wastelandBankVaultData, newsData, shopData, cinemaData, tasksData)

GameData::GameData() {
    const Ref<SceneObject> object = SceneObject::Make("DataManager");
    // Switched off while the component is added and filled, so that the object becomes active only
    // once its references are set.
    object->SetActive(false);
    data = object->Add<GVLEngine::Utils::DataManager>();
    GiveNewRecords(*data);
    data->PlayerData()->saveables.skillAimControl = GVLEngine::Data::SKILL_AIM_CONTROL::DRAG_TO_AIM;  // a new game's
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
        // Plain values, and references to types that can't be made, keep what they have.
        if (!type || !type->make) continue;
        records.emplace_back(type->Make());
        // The cast to void* gives the start of the complete object, which need not be where its
        // Component base lies.
        field.type->SetReference(field.In(dynamic_cast<void*>(&component)), *records.back());
    }
}
