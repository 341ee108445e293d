/*
 * Checks how the save manager gathers, orders and reports saves, whose records it lets through,
 * and how it handles news and entries in shared collections. Saves of one frame are written with
 * the values the records have when it ends, and later ones wait for their turn. What an outage
 * keeps back goes along with the next save. A save is refused while the records in memory belong
 * to someone other than the signed-in user.
 */
#include "engine/render/Picture.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/NewsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/data/units/TeamSnapshot.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "tests/kit/SavedGame.h"

#include <filesystem>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using Utils::ExternalSystemStatus;

namespace {

// The constructor only resets the records and writes no user document, so a test that needs one in
// the store has to save it first.
class SaveManagerTest : public SavedGame {
protected:
    int& money = save->playerData->saveables.moneyNum;

    SaveManagerTest() { save->ResetSaveGame(); }
};

// Money is 1 when the save is asked for, 2 when the frame ends and 3 while the write is under way.
// The 2 has to be stored: neither the value at the call nor one set during the write.
TEST_F(SaveManagerTest, SavesOfOneFrameAreStoredAsTheRecordsAreAtItsEnd) {
    money = 1;
    const Task<bool> first = save->SavePlayerDataToFirestore();
    EXPECT_TRUE(save->isSavingProcessAlreadyRunning);
    EXPECT_TRUE(overlay->isShown);
    EXPECT_EQ(overlay->status, ExternalSystemStatus::ON_SYNCRONIZING);
    const Task<bool> second = save->SaveTeamDataToFirestore();
    money = 2;
    Frames();
    money = 3;
    EXPECT_TRUE(Await(second));
    EXPECT_TRUE(Await(first));
    EXPECT_EQ(Stored("users/ana/SaveGame/PlayerData")["moneyNum"], 2);
    // This save gets a frame of its own, so the next one is asked for while it runs and has to
    // queue.
    save->SaveTeamDataToFirestore();
    Frames();
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore())) << "it waits for its turn";
    EXPECT_EQ(Stored("users/ana/SaveGame/PlayerData")["moneyNum"], 3);
    EXPECT_EQ(overlay->status, ExternalSystemStatus::SUCCESS);
    EXPECT_FALSE(save->isSavingProcessAlreadyRunning);
}

TEST_F(SaveManagerTest, ASaveFinishesWhileTheGameStandsStill) {
    // With a scale of 0 the game's time stands still, so a save that waited in game time would
    // never end.
    Time::SetScale(0);
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
}

// The mode counts as it is when the save is asked for. It is switched off again before the save
// has finished, and the overlay still has to stay untouched. FAILED is set first as a mark that a
// report of this save would overwrite.
TEST_F(SaveManagerTest, InTheHiddenModeTheOverlayIsLeftAlone) {
    save->hiddenLoaderMode = true;
    overlay->status = ExternalSystemStatus::FAILED;
    const Task<bool> task = save->SavePlayerDataToFirestore();
    save->hiddenLoaderMode = false;
    Await(task);
    EXPECT_FALSE(overlay->isShown);
    EXPECT_EQ(overlay->status, ExternalSystemStatus::FAILED);
}

TEST_F(SaveManagerTest, AFailedSaveIsLoggedAndTheNextOneRuns) {
    Log::ExpectError("Firestore failed. users/ana/SaveGame/PlayerData");
    store->SetReachable(false);
    EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));
    EXPECT_EQ(overlay->status, ExternalSystemStatus::FAILED) << "all since then would be gone at the next start";
    EXPECT_THAT(overlay->statusText, testing::HasSubstr("can't be reached"));
    store->SetReachable(true);
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
    EXPECT_EQ(overlay->status, ExternalSystemStatus::SUCCESS);

    Log::ExpectError("A save failed");
    // A missing record is another failure than an outage. The task answers false and the error is
    // logged, but the overlay doesn't end on FAILED.
    save->teamData = nullptr;
    EXPECT_FALSE(Await(save->SaveTeamDataToFirestore()));
    EXPECT_EQ(overlay->status, ExternalSystemStatus::SUCCESS);

    // One entry without an identifier keeps none of the others back.
    Log::ExpectError("Firestore failed. users/ana/SaveGame/AchievementData/Achievements/:");
    // The entry goes to the front, so a write that stopped at it would never reach the good one
    // behind.
    save->achievementsData->achievements.insert(save->achievementsData->achievements.begin(), New<Achievement>());
    EXPECT_FALSE(Await(save->SaveAchievementDataToFirestore()));
    EXPECT_EQ(StoredIds("users/ana/SaveGame/AchievementData/Achievements"), "achievement");
}

// Else the next start would begin a new game over all that is saved later, and miss what was bought meanwhile.
TEST_F(SaveManagerTest, WhatCouldNotBeStoredFollowsWithTheNextSave) {
    Load();
    const auto kept = New<UpgradeItem>(), sold = New<UpgradeItem>();
    kept->UID = "kept";
    sold->UID = "sold";
    Log::ExpectError("Firestore failed.");
    store->SetReachable(false);
    EXPECT_FALSE(Await(save->SaveUserMetaDataToFirestore()));
    EXPECT_FALSE(Await(save->SaveSystemVersionDataToFirestore()));
    // The order of the owed writes counts. The sold item is stored and then deleted, the kept one
    // stored and then raised to level 4. Made up in another order, the sold item could return or
    // the kept one lose its level.
    EXPECT_FALSE(Await(save->SaveUpgradeItemDataToFirestore(sold)));
    EXPECT_FALSE(Await(save->SaveUpgradeItemDataToFirestore(kept)));
    kept->changeables.lvlCurrent = 4;
    EXPECT_FALSE(Await(save->SaveUpgradeItemChangeablesDataToFirestore(kept)));
    EXPECT_FALSE(Await(save->DeleteUpgradeItemDataFromFirestore(sold)));
    store->SetReachable(true);
    // A single save of other data has to bring all six owed writes along.
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
    EXPECT_EQ(Stored("users/ana")["userID"], "ana");
    Load();
    ASSERT_EQ(save->upgradeItemsData->saveable.upgradeItems.size(), 1u);
    EXPECT_EQ(save->upgradeItemsData->saveable.upgradeItems[0]->changeables.lvlCurrent, 4);
}

TEST_F(SaveManagerTest, TheGuardKnowsWhoIsSignedIn) {
    EXPECT_TRUE(save->IsUserMeta4FirestoreReady());
    EXPECT_EQ(save->userMetaFirestore.userEmail, "ana@example.org");

    const auto developer = SceneObject::Make("DeveloperModeLayer")->Add<Utils::DeveloperModeLayer>();
    // A refusal has to give its reason, make saves answer false and leave userId as the last
    // successful check set it.
    const auto refuses = [&](const char* reason) {
        EXPECT_FALSE(save->IsUserMeta4FirestoreReady()) << reason;
        EXPECT_EQ(developer->debugMsg, std::string("Firebase Syncronization Failed: Firebase Auth ") + reason);
        EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));
        EXPECT_EQ(save->userId, "ana");
    };
    // The states pile up: first an empty identifier, then no user, then no initialization. The
    // last message shows that initialization is checked before the user, who is missing by then
    // too.
    auth->currentUser->id = "";
    refuses("CurrentUser's UserId is an empty string!");
    auth->currentUser.reset();
    refuses("CurrentUser is null!");
    auth->isInitialized = false;
    refuses("instance is not initialized!");

    // In developer mode the user comes from testUserID and not from the sign-in, which is unusable
    // at this point. Without an identifier there the guard still refuses.
    developer->developerMode = true;
    EXPECT_FALSE(save->IsUserMeta4FirestoreReady());
    developer->testUserID = "tester";
    EXPECT_TRUE(save->IsUserMeta4FirestoreReady());
    EXPECT_EQ(save->userId, "tester");
    Destroy(Ref<SceneObject>(auth->object));
    developer->developerMode = false;
    EXPECT_FALSE(save->IsUserMeta4FirestoreReady());
    EXPECT_EQ(developer->debugMsg, "Firebase Syncronization Failed: Firebase Auth instance is not exists!");
}

TEST_F(SaveManagerTest, NothingOfOnePlayerReachesTheSaveOfAnother) {
    money = 5;
    Await(save->SavePlayerDataToFirestore());
    // Set by hand, so that the refused save below can be seen to clear it.
    save->isSaveGameLoaded = true;
    Store("users/ben", Value::Map{{"userID", "ben"}});
    Store("users/ben/SaveGame/PlayerData", Value::Map{{"moneyNum", 700}});

    SignIn("ben");
    // The records in memory are still Ana's, and her 5 mustn't replace Ben's 700. The refusal also
    // marks the game as not loaded.
    EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));
    EXPECT_FALSE(save->isSaveGameLoaded);
    EXPECT_TRUE(Log::Contains("does not belong to the signed-in user"));
    EXPECT_EQ(Await(save->HandRecordsOver()), SaveGame::HandOver::HAS_A_SAVE);

    // A save that waited through the change of players is void.
    SignIn("ana");
    const auto item = New<UpgradeItem>();
    item->UID = "Ana's";
    // Both saves are asked for as Ana, and Ben signs in before a frame has passed. The waiting one
    // has to answer false and write to neither account.
    const Task<bool> first = save->SaveUpgradeItemDataToFirestore(item), waiting = save->SavePlayerDataToFirestore();
    SignIn("ben");
    save->ResetSaveGame();
    EXPECT_FALSE(Await(waiting));
    EXPECT_EQ(Stored("users/ben/SaveGame/PlayerData")["moneyNum"], 700);

    Load();
    EXPECT_EQ(money, 700);
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
    // Ben's own save would bring along whatever was still owed, so this is where Ana's item would
    // turn up under his account.
    EXPECT_EQ(StoredIds("users/ben/SaveGame/UpgradeItemsData/UpgradeItems"), "");
    EXPECT_EQ(Stored("users/ana/SaveGame/PlayerData")["moneyNum"], 5);
}

// The store ends at each moment of a purchase, which is made while others are being saved.
TEST_F(SaveManagerTest, AfterAKillThePlayerHasThePriceOrTheGoods) {
    const auto& heroes = save->survivorsData->heroes;
    money = 100;
    Await(save->SaveUserMetaDataToFirestore());
    Await(save->SavePlayerDataToFirestore());
    // A save already under way makes those of the purchase queue behind it.
    save->SaveWorldDatasToFirestore();
    Frames();
    // The price is saved before the goods, in the same frame. If the two reached the disk one
    // after the other, a kill in between would take the money and give nothing.
    money = 0;
    save->SavePlayerDataToFirestore();
    heroes[0]->saveables.xp = heroes[1]->saveables.xp = 100;
    const Task<bool> task = save->SaveSurvivorDataToFirestore();
    std::vector<std::string> moments;
    // Copies the database file once a frame until the purchase is stored. Each copy is what a game
    // killed at that moment would leave behind.
    do {
        OpenStore(folder.path + "/documents.db");  // lets the write on its way reach the disk
        moments.push_back(folder.path + "/killed" + std::to_string(moments.size()) + ".db");
        std::filesystem::copy_file(folder.path + "/documents.db", moments.back());
        Frames();
    } while (!task.IsFinished());

    for (const std::string& moment : moments) {
        OpenStore(moment);
        Load();
        EXPECT_EQ(heroes[0]->saveables.xp, 100 - money);
        EXPECT_EQ(heroes[1]->saveables.xp, 100 - money);
    }
    EXPECT_EQ(money, 0) << "once it was stored";
}

TEST_F(SaveManagerTest, EntriesInSharedCollections) {
    WeeklyEventPlayerData& entry = *save->currentWeeklyEventPlayerData;
    EXPECT_EQ(entry.userName, "Player ana");
    Await(save->TrySyncronizeUserMetaDatasFromFirestore());
    entry.weeklyEventUID = "spring";
    // A wrong name is set on purpose: on writing, the signed-in user's name has to take its place.
    entry.userName = "somebody";
    entry.highScore = 12;
    entry.lastHeroes = {{.HeroName = "Ziro", .HeroLvl = 3}};
    const auto event = New<WeeklyEventData>();
    event->weeklyEventUID = "summer";
    // A given event decides the path, here summer, while the entry keeps its own weeklyEventUID,
    // spring. Without an event the path comes from the entry.
    EXPECT_TRUE(Await(save->SaveCurrentWeeklyEventPlayerToFirestore(event)));
    EXPECT_TRUE(Await(save->SaveWeeklyEventPlayerToFirestore(save->currentWeeklyEventPlayerData)));
    for (const char* path : {"weeklyEvents/summer/Players/ana", "weeklyEvents/spring/Players/ana"}) {
        const Value stored = Stored(path);
        EXPECT_EQ(stored["weeklyEventUID"], "spring");
        EXPECT_EQ(stored["userName"], "Player ana");
        EXPECT_EQ(stored["highScore"], 12);
        EXPECT_EQ((*stored["lastHeroes"].As<Value::List>())[0]["heroName"], "Ziro");
    }

    const auto developer = SceneObject::Make("DeveloperModeLayer")->Add<Utils::DeveloperModeLayer>();
    developer->testDbMode = true;
    // The references to the collections have to be made anew before the test prefix shows in them.
    auth->RefreshDatabaseReferences();
    EXPECT_TRUE(Await(save->SavePvPDataForMatchmakingToFirestore()));
    EXPECT_EQ(Stored("test_pvpSurvivorTeams/ana")["pvpTeamRank"], 3);  // two heroes and a support item
    EXPECT_EQ(auth->latestVersionDocRef.Text(), "test_latestVersion/latestVersion");
}

TEST_F(SaveManagerTest, TheNewestNewsAreReadAndNoted) {
    // Of twelve news the nine newest stay, from 12 down to 4. As text n12 sorts before n2, so the
    // order has to come from the publish date and not from the key.
    Value::Map news;
    for (int day = 1; day <= 12; ++day)
        news["n" + std::to_string(day)] =
            Value::Map{{"headline", std::to_string(day)}, {"publishDate", DateTime::Of(2026, 1, day)}};
    store->Publish(Value::Map{{"news", news}});
    save->SaveWorldDatasToFirestore();  // the reader's save has to wait for its turn
    PlayerSaveableMetaData& player = save->playerData->saveables;
    player.hasReadTheLatestNews = true;
    const Ref<Picture> picture = MakeRecord<Picture>();
    // The first reading finds n12 new, clears the read mark and stores that. The second finds the
    // same identifier, so mark and picture stay. The stored mark is false both times, because the
    // true set at the end of a round is never saved.
    for (int reading = 1; reading <= 2; ++reading) {
        Await(save->TrySyncronizeNewsDatasFromFirestore());
        EXPECT_FALSE(save->HasOpenSaves());
        ASSERT_EQ(save->newsData->newsList.size(), 9u);
        EXPECT_EQ(save->newsData->newsList.front()->headline, "12");
        EXPECT_EQ(save->newsData->newsList.back()->headline, "4");
        EXPECT_EQ(save->newsData->newsList.front()->texture == picture, reading == 2) << "downloaded again";
        save->newsData->newsList.front()->texture = picture;
        EXPECT_EQ(player.latestNewsID, "n12");
        EXPECT_EQ(player.hasReadTheLatestNews, reading == 2);  // only new ones are unread
        EXPECT_EQ(Stored("users/ana/SaveGame/PlayerData")["hasReadTheLatestNews"], false);
        player.hasReadTheLatestNews = true;
    }
}

// Adding a second manager gives an empty reference, and both shared instances go on pointing to
// the first.
TEST_F(SaveManagerTest, TheFirstSaveManagerStays) {
    const auto second = SceneObject::Make("GameSaveManager")->Add<SaveGame::GameSaveManager>();
    EXPECT_FALSE(second);
    EXPECT_TRUE(SaveGame::GameSaveManager::SharedInstance == save);
    EXPECT_TRUE(SaveManagerLink::SharedInstance == save);
}

}  // namespace
