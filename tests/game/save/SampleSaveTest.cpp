/*
 * Plays a guest through the authored content, hands the guest's progress over to a signed-in
 * account and checks that missions, heroes and upgrade items come back the same. One save manager
 * serves both users, so the second load works on records that still hold the guest's values. Each
 * load runs reset, PrepareLoading and LoadGame in that order.
 */
#include "engine/content/Content.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

// With the authored records, the published versions and the store that the game itself opens.
TEST_F(Game, TheSampleGameIsKept) {
    Content::Load("content");
    MakeCopy(Content::Template("data/DataManager"));
    const auto save = MakeCopy(Content::Template("data/GameSaveManager"))->Get<SaveGame::GameSaveManager>();
    const auto auth = SceneObject::Make("Auth")->Add<Utils::CloudAccount>();
    auth->isInitialized = true;
    const auto load = [&] {
        save->ResetSaveGame();
        Await(save->PrepareLoading());
        Await(save->LoadGame());
    };

    auth->currentUser = {"guest", "", ""};
    load();
    EXPECT_EQ(save->shopData->dailyOffersOfToday->size(), 4u);
    int missionCount = 0;
    // Visits the missions in list order, so a counter gives each one the same number in both
    // passes.
    const auto forEachMission = [&](const auto& work) {
        for (const auto& location : save->worldData->locationList)
            for (const auto& adventure : location->adventureList)
                for (const auto& mission : adventure->missionDataList) work(mission->saveables);
    };
    // Each mission gets a number of its own, 1, 2, 3 and so on, so one that came back with
    // another's values would show.
    forEachMission([&](MissionSaveableMetaData& mission) { mission.starsEarned = ++missionCount; });
    save->upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::EPIC, true);
    // Copies the list, because the second load fills the manager's own again.
    const ItemList items = save->upgradeItemsData->saveable.upgradeItems;
    for (const auto& hero : save->survivorsData->heroes) hero->saveables.xp = 70;

    auth->currentUser = {"player", "", "Player"};
    // No save is called for the stars and xp set above, so the hand-over has to write them from
    // memory.
    ASSERT_EQ(Await(save->HandRecordsOver()), SaveGame::HandOver::DONE);
    load();
    int number = 0;
    forEachMission([&](MissionSaveableMetaData& mission) { EXPECT_EQ(mission.starsEarned, ++number); });
    EXPECT_EQ(number, missionCount);
    for (const auto& hero : save->survivorsData->heroes) EXPECT_EQ(hero->saveables.xp, 70);
    ASSERT_EQ(save->upgradeItemsData->saveable.upgradeItems.size(), 1u);
    EXPECT_EQ(save->upgradeItemsData->saveable.upgradeItems[0]->GetTotalValue(), items[0]->GetTotalValue());
}

}  // namespace
