/*
 * Checks what becomes of saves when loads, resets, sign-ins and hand-overs overlap with them or
 * the store is out of reach. A save that fails stays owed to the player it was made for, and is
 * written before that player's records are read back. The tests break off the store, a caller or a
 * sign-in at a chosen moment, then compare the documents in the store with the records in memory.
 */
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/SavedGame.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using SaveGame::HandOver;

namespace {

const std::string anasPlayer = "users/ana/SaveGame/PlayerData";
const DateTime noon = DateTime::Of(2026, 5, 1, 12);

// Saves, loads and hand-overs that get in each other's way, in a game that Ana has begun.
class SaveGateTest : public SavedGame {
protected:
    // These references are bound once and read after resets and loads, so both have to refill the
    // same record objects and not replace them.
    int& money = save->playerData->saveables.moneyNum;
    ScavengerSaveableMetaData& expedition = save->scavengerData->saveables;

    // Ana's user document is written here because it is what makes an account count as having a
    // save.
    SaveGateTest() {
        save->ResetSaveGame();
        Await(save->SaveUserMetaDataToFirestore());
    }
    // A save during an outage has to answer false and not throw. Nothing is repeated once the
    // store is back, so the write is still owed when this returns.
    void WhileUnreachable(const std::function<Task<bool>()>& saving) {
        Log::ExpectError("Firestore failed.");
        store->SetReachable(false);
        EXPECT_FALSE(Await(saving()));
        store->SetReachable(true);
    }
    // Afterwards the amount is in memory and among the owed writes, but not yet in Ana's stored
    // document.
    void OweMoney(int amount) {
        money = amount;
        WhileUnreachable([&] { return save->SavePlayerDataToFirestore(); });
    }
    // Signing in alone leaves the previous player's records in memory, so the user data is
    // synchronized before the load.
    void SignInAndLoad(const std::string& id) {
        SignIn(id);
        Await(save->TrySyncronizeUserMetaDatasFromFirestore());
        Load();
    }
};

// EndWith ties both tasks to the window, and destroying it ends them for their caller. The writes
// have to go on by themselves, so frames are run here instead of awaiting a task. At the end
// neither an open save nor the running flag may be left behind.
TEST_F(SaveGateTest, SavesAreStoredThoughTheirCallerIsGone) {
    const Ref<SceneObject> window = SceneObject::Make("Window");
    money = 5;
    save->SaveWorldDatasToFirestore().EndWith(window);
    save->SavePlayerDataToFirestore().EndWith(window);
    Destroy(window);
    Frames(20);
    EXPECT_FALSE(save->HasOpenSaves());
    EXPECT_FALSE(save->isSavingProcessAlreadyRunning);
    EXPECT_EQ(Stored(anasPlayer)["moneyNum"], 5);
}

// Each round breaks off one of the two stages of a load. Until a whole load has run, a save is
// refused, as the records may still hold defaults. The stored 40 therefore survives, and after a
// full load saving works again.
TEST_F(SaveGateTest, ALoadWhoseCallerIsGoneEndsAndCanBeDoneAgain) {
    Store(anasPlayer, Value::Map{{"moneyNum", 40}, {"lootBoxes", Value::List{Value::Map()}}});
    for (const auto part : {&SaveGame::GameSaveManager::PrepareLoading, &SaveGame::GameSaveManager::LoadGame}) {
        const Ref<SceneObject> intro = SceneObject::Make("Intro");
        save->isSaveGameLoaded = false;
        save->ResetSaveGame();
        ((*save).*part)().EndWith(intro);
        Destroy(intro);
        EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));
        EXPECT_FALSE(save->isSaveGameLoaded);
        SignInAndLoad("ana");
        EXPECT_EQ(money, 40);
        // A second load that added to what the broken one had read would give two loot boxes.
        EXPECT_EQ(save->playerData->saveables.lootBoxes.size(), 1u);
        EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
    }
}

// The save asked for after the reset waits for the load and doesn't write the defaults. Once
// LoadGame has brought the 40 back, the same task ends with true and stores 40 again.
TEST_F(SaveGateTest, AResetAloneWritesNoDefaultsOverASave) {
    money = 40;
    Await(save->SavePlayerDataToFirestore());
    save->ResetSaveGame();
    const Task<bool> early = save->SavePlayerDataToFirestore();
    Frames(3);
    EXPECT_EQ(Stored(anasPlayer)["moneyNum"], 40);
    Await(save->LoadGame());
    AwaitSaves();
    EXPECT_TRUE(Await(early));
    EXPECT_EQ(Stored(anasPlayer)["moneyNum"], 40);
}

// In the first round a team save is asked for before the load, so the owed writes may already be
// under way when it begins. In the second the load itself has to see to them. Reading before they
// are stored would bring back the old money.
TEST_F(SaveGateTest, ALoadComesAfterAllThatIsOwed) {
    for (const bool isBeingMadeUp : {true, false}) {
        for (int i = 0; i < 20; ++i) AddHero("Hero " + std::to_string(i));
        WhileUnreachable([&] { return save->SaveSurvivorDataToFirestore(); });
        // The flag counts as 1, so the rounds use 41 and then 40, and the second can't pass on
        // what the first one stored.
        OweMoney(40 + isBeingMadeUp);
        if (isBeingMadeUp) save->SaveTeamDataToFirestore();
        Load();
        EXPECT_EQ(money, 40 + isBeingMadeUp);
        EXPECT_EQ(Stored(anasPlayer)["moneyNum"], money);
    }
}

// An earlier save may be on its way then, and an outage may come before the load.
TEST_F(SaveGateTest, WhatWasAskedForBeforeAResetIsLoadedAgain) {
    Log::ExpectError("Firestore failed.");
    int& xp = save->survivorsData->heroes[0]->saveables.xp;
    for (const bool isReachable : {true, false}) {
        // With 0 there is no earlier save; 1 to 3 let one run for that many frames, so the reset
        // falls on another step of it each time.
        for (int framesOfEarlierSave = 0; framesOfEarlierSave < 4; ++framesOfEarlierSave) {
            SCOPED_TRACE(framesOfEarlierSave);
            if (framesOfEarlierSave > 0) save->SaveWorldDatasToFirestore();
            Frames(framesOfEarlierSave);
            // Money and xp get the same new number, 40 higher each round. One value then checks
            // two documents, and what an earlier round stored can't pass.
            const int won = money = xp = money + 40;
            save->SavePlayerDataToFirestore();
            save->SaveSurvivorDataToFirestore();
            save->ResetSaveGame();
            save->SavePlayerDataToFirestore();  // of the defaults
            if (isReachable) {
                Frames(4);
                // A save that the reset holds back is only waiting, so the overlay mustn't report
                // a failure.
                EXPECT_NE(overlay->status, Utils::ExternalSystemStatus::FAILED);
            } else {
                store->SetReachable(false);
                // The load breaks off during the outage, but the owed writes have to outlast it
                // for the next one.
                EXPECT_THROW(Await(save->PrepareLoading()), services::DocumentError);
                store->SetReachable(true);
            }
            Load();
            EXPECT_EQ(std::pair(money, xp), std::pair(won, won));
        }
    }
}

// The first attempt to read Ben's data fails and mustn't drop what Ana is owed. The second reaches
// the store, and her 40 arrives in her own document although Ben is signed in.
TEST_F(SaveGateTest, AnotherPlayersLoadForgetsNothingThatIsOwed) {
    OweMoney(40);
    store->SetReachable(false);
    SignIn("ben");
    EXPECT_THROW(Await(save->TrySyncronizeUserMetaDatasFromFirestore()), services::DocumentError);
    store->SetReachable(true);
    SignInAndLoad("ben");
    EXPECT_EQ(Stored(anasPlayer)["moneyNum"], 40);
}

TEST_F(SaveGateTest, ClosingTriesWhatIsOwed) {
    Log::ExpectError("earlier progress could not be stored yet");
    const std::pair<const char*, std::function<void()>> closings[] = {
        {"in play", [] {}},
        {"after a load that failed",
         [&] {
             store->SetReachable(false);
             save->ResetSaveGame();
             EXPECT_THROW(Await(save->PrepareLoading()), services::DocumentError);
             store->SetReachable(true);
         }},
        {"when another player has signed in", [&] { SignIn("ben"); }},
        {"while a load makes it up",
         [&] {
             store->SetReachable(false);
             save->ResetSaveGame();
             // It isn't awaited, so FinishSaves meets a load that is still under way.
             save->PrepareLoading();
             store->SetReachable(true);
         }},
    };
    // Each closing gets its own amount, from 41 to 44, so one stored by an earlier case can't
    // pass. Loading Ana's game at the end gives the next case a clean start.
    for (int owed = 40; const auto& [when, happens] : closings) {
        OweMoney(++owed);
        happens();
        Await(save->FinishSaves());
        EXPECT_EQ(Stored(anasPlayer)["moneyNum"], owed) << when;
        SignInAndLoad("ana");
    }
}

// ---- the expedition

TEST_F(SaveGateTest, AnExpeditionIsReadBackOnlyAfterItsOwedWriteAndOnlyForItsOwner) {
    Await(save->SaveScavengeDataToFirestore());
    expedition.currentExplorationID = 3;
    // The store still has the earlier expedition while the 3 is only owed. Reading before writing
    // would bring the earlier one back.
    WhileUnreachable([&] { return save->SaveScavengeDataToFirestore(); });
    Await(save->TrySyncronizeScavengerDataFromFirestore());
    EXPECT_EQ(expedition.currentExplorationID, 3);
    EXPECT_TRUE(expedition.startDate);

    // The 4 is in memory only, while Ana's document says 3. With Ben or nobody signed in, the
    // synchronization must leave the record as it is.
    expedition.currentExplorationID = 4;
    SignIn("ben");
    Await(save->TrySyncronizeScavengerDataFromFirestore());
    auth->currentUser.reset();
    Await(save->TrySyncronizeScavengerDataFromFirestore());
    EXPECT_EQ(expedition.currentExplorationID, 4);
}

// The clock stands 3600 seconds after the start, so a write that took the current time would store
// 13:00 and not 12:00. The owed write is made up by a save of other data, then the record goes to
// another account.
TEST_F(SaveGateTest, AnExpeditionKeepsItsStartWhenItsWriteIsMadeUpOrHandedOver) {
    Time::SetUtcNow(noon.PlusSeconds(3600));
    expedition.currentExplorationID = 3;
    expedition.startDate = noon;
    WhileUnreachable([&] { return save->SaveScavengeDataToFirestore(); });
    Await(save->SavePlayerDataToFirestore());
    EXPECT_EQ(Stored("users/ana/SaveGame/ScavengerData")["startDate"]["myTimestamp"], noon);
    SignIn("cleo");
    EXPECT_EQ(Await(save->HandRecordsOver()), HandOver::DONE);
    EXPECT_EQ(Stored("users/cleo/SaveGame/ScavengerData")["startDate"]["myTimestamp"], noon);
}

// ---- handing over

TEST_F(SaveGateTest, AnAccountWithoutASaveTakesTheProgressOver) {
    money = 5;
    save->survivorsData->heroes[0]->saveables.xp = 40;
    SignIn("cleo");
    const Task<HandOver> first = save->HandRecordsOver();
    Frames(3);
    EXPECT_EQ(Await(save->HandRecordsOver()), HandOver::DONE);
    EXPECT_EQ(Stored("users/cleo")["userID"], "cleo") << "the second call answers when it is so";
    EXPECT_EQ(Await(first), HandOver::DONE);
    // The records in memory are Cleo's from here on, without a load in between.
    EXPECT_TRUE(save->isSaveGameLoaded);
    EXPECT_EQ(save->playerData->userMeta.userName, "Player cleo");

    Await(save->SavePvPDataForMatchmakingToFirestore());
    EXPECT_EQ(StoredIds("pvpSurvivorTeams"), "cleo");
    Load();
    EXPECT_EQ(money, 5);
    EXPECT_EQ(save->survivorsData->heroes[0]->saveables.xp, 40);
}

// Nothing of them is in memory before the weekly screen opens.
TEST_F(SaveGateTest, WeeklyScoresAndPrizesThatWaitAreHandedOverToo) {
    for (const std::string event : {"ended", "running"}) {
        Store("weeklyEvents/" + event, Value::Map{{"weeklyEventType", 1}});
        Store("weeklyEvents/" + event + "/Players/ana", Value::Map{{"userId", "ana"}, {"highScore", 12}});
    }
    // The claim is only an owed write, while the stored entry doesn't have it. Copying just the
    // stored one would let Cleo claim the prize a second time.
    WhileUnreachable([&] {
        const auto claimed = MakeRecord<WeeklyEventPlayerData>();
        claimed->weeklyEventUID = "ended";
        claimed->isEventRewardClaimed = true;
        return save->SaveWeeklyEventPlayerToFirestore(claimed);
    });
    SignIn("cleo");
    EXPECT_EQ(Await(save->HandRecordsOver()), HandOver::DONE);
    EXPECT_EQ(Stored("weeklyEvents/ended/Players/cleo")["isEventRewardClaimed"], true);
    // The score of 12 is kept, while the identifier and name become those of the new owner.
    EXPECT_EQ(Stored("weeklyEvents/running/Players/cleo"),
              (Value::Map{{"userId", "cleo"}, {"userName", "Player cleo"}, {"highScore", 12}}));
}

// Three attempts fail for different reasons: the account has a save, the store is away, or a
// record can't be written. Each time the records have to stay Ana's.
TEST_F(SaveGateTest, AHandOverThatFailsChangesNothing) {
    OweMoney(40);
    Store("users/ben", Value::Map{{"userID", "ben"}});
    SignIn("ben");
    EXPECT_EQ(Await(save->HandRecordsOver()), HandOver::HAS_A_SAVE);
    EXPECT_EQ(save->playerData->userMeta.userID, "ana");

    SignIn("cleo");
    store->SetReachable(false);
    EXPECT_THROW(Await(save->HandRecordsOver()), services::DocumentError);
    store->SetReachable(true);
    save->achievementsData->achievements.push_back(New<Achievement>());  // without an identifier it can't be stored
    EXPECT_EQ(Await(save->HandRecordsOver()), HandOver::FAILED);
    save->achievementsData->achievements.pop_back();
    EXPECT_EQ(StoredIds("users"), "ana ben");
    EXPECT_EQ(StoredIds("users/cleo/SaveGame"), "");
    // Cleo is signed in but the records are still Ana's, so the save is refused.
    EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));

    SignInAndLoad("ana");
    // The 40 was owed before the first attempt and has outlasted all three.
    EXPECT_EQ(money, 40);
}

TEST_F(SaveGateTest, AHandOverThatIsBrokenOffStoresAllOrNothing) {
    Log::ExpectError("Firestore failed.");
    // An outage may end the hand-over with an exception or with another result; both count as not
    // done.
    const auto isDone = [&](const Task<HandOver>& handOver) {
        try {
            return Await(handOver) == HandOver::DONE;
        } catch (const services::DocumentError&) {
            return false;
        }
    };
    // The store goes away after 0 to 9 frames, so the break falls on a different step each time.
    // Each round needs a fresh account, because one that has taken the progress over has a save
    // and would be refused.
    for (int frames = 0; frames < 10; ++frames) {
        const std::string account = "account" + std::to_string(frames);
        SignIn(account);
        const Task<HandOver> handOver = save->HandRecordsOver();
        Frames(frames);
        store->SetReachable(false);
        // Awaited while the store is still away, so the hand-over can't finish later and blur the
        // result.
        const bool isHandedOver = isDone(handOver);
        store->SetReachable(true);
        // The user document and the records have to appear together or not at all. A user document
        // alone would make the account count as having a save with nothing in it.
        EXPECT_EQ(!Stored("users/" + account).IsNull(), isHandedOver) << frames;
        EXPECT_EQ(!StoredIds("users/" + account + "/SaveGame").empty(), isHandedOver) << frames;
    }
}

}  // namespace
