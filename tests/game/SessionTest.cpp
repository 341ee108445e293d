/*
 * Plays two starts of the game within one program to check what survives between them. Start
 * builds the long-lived services, signs a user in and loads the save; Quit waits for the open
 * saves, destroys the objects and lets go of the document store. The test prepares a squad, fights
 * with the store out of reach for a while, quits, starts again and compares. Saving, loading and
 * the battle share their state through the save manager and the DataManager, so the order inside
 * Start and Quit matters.
 */
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/data/Json.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/data/units/WeaponData.h"
#include "game/meta/pages/AchievementsManager.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using AchievementsStage::Events::AchievementsManager;
using PlayState::Management::Team::TeamController;
using Utils::DataManager;

namespace {

// The game from one start to the next, with all that lives as long as the program.
class Session : public Game {
protected:
    // Kept in a list so that Quit can destroy them itself, ahead of the roots of the current
    // scene.
    std::vector<Ref<SceneObject>> services;
    Ref<SaveGame::GameSaveManager> save;

    // The content comes first because the managers are copied from its templates. The save manager
    // comes before the achievements, which borrow its data, and the user must be signed in before
    // the loading begins.
    void Start() {
        Content::Reload(Mission::WriteScene("campaign/DesertedStreets", Mission::Horde(4)));
        Content::ServeScenes();
        save = Serve<SaveGame::GameSaveManager>(MakeCopy(Content::Template("data/GameSaveManager")));
        MakeCopy(Content::Template("data/DataManager"));
        Serve<TaskSystem::TasksManager>();
        Serve<AchievementsManager>()->achievementsData = save->achievementsData;
        const auto auth = Serve<Utils::CloudAccount>();
        auth->isInitialized = true;
        // The same user on both starts, so the second finds what the first has saved.
        auth->currentUser = {"ana", "", "Ana"};
        // The reset stands before the load, so that the load has the last word.
        save->ResetSaveGame();
        Await(save->PrepareLoading());
        Await(save->LoadGame());
        Await(save->SaveUserMetaDataToFirestore());
        Await(save->SaveSystemVersionDataToFirestore());
    }
    void Quit() {
        // The saves must end while their manager still exists.
        Await(save->FinishSaves());
        for (Ref<SceneObject> service : services) Destroy(service);
        for (const Ref<SceneObject> root : runtime.CurrentScene().Roots()) Destroy(root);
        // Lets the destruction take effect before the store is withdrawn.
        Frames();
        services::DocumentStore::Use(nullptr);
    }
    template <class T>
    Ref<T> Serve(Ref<SceneObject> object = SceneObject::Make("Service")) {
        services.push_back(object);
        // An object copied from a template may already bring the component, which is then used as
        // it is. Otherwise a new one is added.
        return object->Get<T>() ? object->Get<T>() : object->Add<T>();
    }

    static void SetReachable(bool on) {
        // The cast is unchecked, so the store in use has to be the local one.
        static_cast<services::LocalDocumentStore&>(services::DocumentStore::Current()).SetReachable(on);
    }
    // Heroes and weapons, as all scenes share them.
    static std::string SharedRecords() {
        // Written out as text so that two moments can be compared whole. Any change that a battle
        // makes to the shared data shows up as a difference.
        std::string text;
        for (const auto& hero : DataManager::SharedInstance->SurvivorsData()->heroes) {
            text += ToJson(DescriptionOf<HeroData>().Write(hero->heroData.Get()));
            for (const auto& [weapon, lvl] : hero->GetWeapons())
                text += ToJson(DescriptionOf<WeaponData>().Write(weapon.Get()));
        }
        return text;
    }
    // Expects Ziro to be the first of the team, and reads the maximum, so wounds do not matter.
    static float ZirosHitPoints() { return TeamController::SharedInstance->teamMemberObjectList[0].ai->staminaMax; }
    // Holds the progress of the tasks as well as their choice, so two lists are equal just when
    // both agree, in the same order.
    static std::vector<std::string> Today() {
        std::vector<std::string> today;
        for (const auto& task : DataManager::SharedInstance->TasksData()->GetTasksOfToday())
            today.push_back(fmt::format("task {}: {}", task->ID, task->pieces));
        for (const auto& offer : DataManager::SharedInstance->CinemaData()->GetCinemaOffersOfToday())
            today.push_back(fmt::format("film {}", offer->saveables.cinemaOfferID));
        return today;
    }
};

TEST_F(Session, WhatABattleBringsIsThereOnTheNextStart) {
    // Set before the start, as the day decides the tasks and the films. The clock stays on this
    // day through the second start.
    Time::SetUtcNow(DateTime::Of(2026, 5, 1, 12));
    Start();
    const Ref<SurvivorsData> roster = save->survivorsData;
    for (const char* name : {"Mason", "Harper"}) {
        roster->SetSurvivorStatusByHeroData(roster->GetHeroDataByName(name), UnitStatus::UNLOCKED);
        // Two heroes join Ziro, which makes the team of three that is counted in the battle and
        // after the restart.
        save->teamData->AddTeamMember(roster->GetHeroDataByName(name));
    }
    const auto item = save->upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::EPIC, false);
    item->changeables.ownerHeroName = "Ziro";
    // Fixed values in place of the generated ones, because the hit points checked below depend on
    // them.
    item->flatHpMod = 40;
    item->percentageHpMod = 0;
    save->upgradeItemsData->AddToInventory(item);
    Today();

    // The saves still run when the scene changes, and then the store is out of reach for a while.
    Scenes::Load("Test");
    Frames(2);
    ASSERT_EQ(TeamController::SharedInstance->teamMemberObjectList.size(), 3u);
    EXPECT_EQ(ZirosHitPoints(), 170);
    MakeCopy(Content::Template("zombies/ElectricGuy"), Vector3(70, 0));
    const std::string before = SharedRecords();
    // Announced before the store goes away, so that the logged error does not count as a failure.
    Log::ExpectError("Firestore failed.");
    SetReachable(false);
    // The battle runs on while saves fail. What it brings must still be found after the restart,
    // so a failed save may not be lost.
    Play(40);
    SetReachable(true);
    // The fight must work on its own values and leave the shared records as they were.
    EXPECT_EQ(SharedRecords(), before);
    EXPECT_GT(DataManager::SharedInstance->MissionResultData()->collectedCashForBankVault, 0);
    // Taken after the battle, so that it includes the progress made in it.
    const std::vector<std::string> today = Today();
    EXPECT_GT(save->tasksData->tasksOfToday->front()->pieces, 0);
    Scenes::Load("Test");
    Frames();
    // Cash belongs to one mission, and loading the scene again starts from nothing.
    EXPECT_EQ(DataManager::SharedInstance->MissionResultData()->collectedCashForBankVault, 0);
    Quit();

    Start();
    EXPECT_EQ(save->teamData->saveables.heroes.size(), 3u);
    for (const char* name : {"First Kill", "Diriv'u Zadoza"})
        EXPECT_TRUE(AchievementsManager::SharedInstance->IsAchievementCompleted(name)) << name;
    EXPECT_TRUE(save->enemyCollectionData->GetEnemyEntryByName("Electric Guy")->hasDiscovered);
    EXPECT_EQ(Today(), today);
    Scenes::Load("Test");
    Frames(2);
    // Again 170 and not 210, so the item's 40 came back and was applied once.
    EXPECT_EQ(ZirosHitPoints(), 170);
    Time::SetUtcNow(DateTime::Of(2026, 5, 2, 12));
    // A day later the choice must differ, which shows that the equal lists above were not simply
    // fixed.
    EXPECT_NE(Today(), today);
    Quit();
}

}  // namespace
