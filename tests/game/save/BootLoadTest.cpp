/*
 * Checks how a saved game is read from its documents at the start, repaired where needed and
 * written back. A test stores documents for the user ana, runs Load() or its parts, and compares
 * the game's records and the store afterwards. The parts have a fixed order: ResetSaveGame,
 * PrepareLoading, then LoadGame, and nothing may be saved before the last one has succeeded.
 * Documents stay in the store between loads within a test, so a second Load() shows what the first
 * one left behind.
 */
#include "engine/core/App.h"
#include "engine/data/Fields.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/DailyCycle.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/save/IntroLink.h"
#include "tests/kit/SavedGame.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using testing::ElementsAre;

namespace {

// Takes the place of the intro in a scene and only counts how often the update window is asked
// for. OnWake makes it the shared instance, so it has to be added before the loading begins.
class IntroStandIn : public Component, public SaveGame::IntroLink {
public:
    int calls = 0;
    void OnWake() override { SharedInstance = Ref<IntroStandIn>(this); }
    void TryShowNewUpdateWindow() override { ++calls; }
    DESCRIBED
};
FIELDS(IntroStandIn)

const std::string root = "users/ana", player = root + "/SaveGame/PlayerData",
                  versions = root + "/SaveGame/SaveSystemVersionData",
                  items = root + "/SaveGame/UpgradeItemsData/UpgradeItems";

class BootLoadTest : public SavedGame {
protected:
    // Both references are bound once and read again after further loads, so loading has to fill
    // these objects in place and not replace them.
    CompensationRewardData& compensation = *save->compensationRewardData;
    PlayerSaveableMetaData& profile = save->playerData->saveables;

    // Without the account's own document there would be no saved game to find, so each test starts
    // with one.
    BootLoadTest() { Store(root, Value::Map{{"userID", "ana"}}); }
    void StoreVersions(Value::Map fields) { Store(versions, std::move(fields)); }
    bool HasLearned(GLOBAL_LEARNING_STATE state) { return save->globalLearningData->GetPhase(state)->hasLearned; }
};

TEST_F(BootLoadTest, APlayerWithNothingButAnAccountStartsANewGame) {
    const auto intro = SceneObject::Make("IntroControl")->Add<IntroStandIn>();
    save->ResetSaveGame();
    Await(save->PrepareLoading());
    EXPECT_TRUE(save->isSavedGameInFirebaseExists);
    EXPECT_EQ(intro->calls, 1);
    // No latest version has been published here, so the running version is taken for the latest.
    EXPECT_EQ(save->latestVersionData.latestVersion, App::Version());

    std::vector<std::pair<std::string, float>> shown;
    const Task<> load = save->LoadGame();
    while (!load.IsFinished()) {
        // Adds an entry only when the text changes, so each one holds the value shown when its
        // text was first seen. Later values under the same text are left out.
        if (shown.empty() || shown.back().first != overlay->statusText)
            shown.emplace_back(overlay->statusText, overlay->statusValue);
        Frames();
    }
    EXPECT_THAT(
        shown,
        ElementsAre(std::pair("Loading System Version Datas...", 0.07f), std::pair("Loading Player...", 0.09f),
                    std::pair("Loading Global Learning Datas...", 0.1f), std::pair("Loading Adventures...", 0.1f),
                    std::pair("Loading Missions...", 0.1f), std::pair("Loading Mission Rewards...", 0.1f),
                    std::pair("Loading Supply Runs...", 0.1f), std::pair("Loading Survivors...", 0.5f),
                    std::pair("Loading Star Rewards...", 0.6f), std::pair("Loading Team...", 0.7f),
                    std::pair("Loading Support Items...", 0.7f), std::pair("Loading Stuffs...", 0.8f),
                    std::pair("Loading Achievements...", 0.8f), std::pair("Loading Powerups...", 0.85f),
                    std::pair("Loading Bus...", 0.91f), std::pair("Loading Bus Shields...", 0.92f),
                    std::pair("Loading Morale...", 0.93f), std::pair("Loading Rira's skills...", 0.94f),
                    std::pair("Loading The Deads...", 0.95f), std::pair("Loading Scavenger...", 0.96f),
                    std::pair("Loading Upgrade Items...", 0.96f), std::pair("Loading Shop...", 0.98f),
                    std::pair("Loading Wasteland Bank Vault...", 0.98f), std::pair("Loading Cinema...", 0.98f),
                    std::pair("Loading Tasks...", 0.98f), std::pair("Loading Grimvale News...", 1.0f)));
    EXPECT_TRUE(save->isSaveGameLoaded);
    // Loading a new game also starts writes of its defaults. They have to be finished before the
    // store is read below.
    AwaitSaves();

    const AdventureData& adventure = *save->worldData->locationList[0]->adventureList[0];
    EXPECT_TRUE(adventure.saveables.isAdventureStarted);
    // A new game opens its first mission by itself, without a stored record for it.
    EXPECT_EQ(adventure.missionDataList[0]->saveables.missionStatus, MapItemStatus::UNLOCKED);
    EXPECT_EQ(profile.selectedAdventure, "adventure");
    EXPECT_EQ(profile.rank, 1);
    EXPECT_EQ(profile.unlockedSupportItemSlotCount, 1);
    EXPECT_EQ(profile.skillAimControl, SKILL_AIM_CONTROL::DRAG_TO_AIM);
    EXPECT_EQ(save->survivorsData->heroes[0]->saveables.status, UnitStatus::UNLOCKED_NEW_UNSEEN);
    EXPECT_EQ(save->survivorsData->GetUnlockedHeroesCount(), 1);
    EXPECT_THAT(save->teamData->saveables.heroes, ElementsAre("Ziro"));
    // The list has three places even though only one slot is unlocked. The others are empty texts.
    EXPECT_THAT(save->supportItemsData->saveable.usedSupportItems, ElementsAre("Barricade", "", ""));
    EXPECT_EQ(save->powerUpInventoryData->inventory[0]->saveables.volumen, 5);
    EXPECT_EQ(save->powerUpInventoryData->inventory[1]->saveables.volumen, 1);
    // One learning phase for each state, although no document for them exists.
    EXPECT_EQ(save->globalLearningData->saveables.learningPhases.size(), static_cast<std::size_t>(learningStateCount));

    // The items' version is missing as well, which counts as old, so a new player gets the same
    // compensation as the owner of old items.
    EXPECT_EQ(compensation.moneyNum, 500);
    EXPECT_EQ(compensation.rerollPointNum, 12);
    EXPECT_EQ(compensation.dieselNum, 0);
    EXPECT_EQ(save->shopData->dailyOffersOfToday->size(), 4u);
    EXPECT_EQ(save->shopData->currentDailyOfferStartedAtDayOfYear, DailyCycle::Today());
    EXPECT_EQ(save->cinemaData->cinemaOffersOfToday->size(), 5u);
    // The offers drawn at the first start are stored at once, one document for each place.
    EXPECT_EQ(StoredIds(root + "/SaveGame/ShopData/DailyOffersOfToday"),
              "DailyOffer_Nr1 DailyOffer_Nr2 DailyOffer_Nr3 DailyOffer_Nr4");
}

TEST_F(BootLoadTest, AFailedLoadIsReportedAndSavesNothingUntilItSucceeds) {
    Store(player, Value::Map{{"moneyNum", 40}, {"lootBoxes", Value::List{Value::Map{{"lootBoxClass", 2}}}}});
    // A text where a number is expected makes the load fail. The bus is read after the player, so
    // the player's data is already in memory by then.
    Store(root + "/SaveGame/BusData", Value::Map{{"busLvl", "three"}});
    save->ResetSaveGame();
    Await(save->PrepareLoading());
    EXPECT_THROW(Await(save->LoadGame()), services::DocumentError);
    EXPECT_FALSE(save->isSaveGameLoaded);
    // The game holds only part of the data, and saving it could overwrite good documents.
    EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));
    store->SetReachable(false);
    save->ResetSaveGame();
    EXPECT_THROW(Await(save->PrepareLoading()), services::DocumentError);
    store->SetReachable(true);
    // The store answers again, but no load has succeeded since, so the save is still refused.
    EXPECT_FALSE(Await(save->SavePlayerDataToFirestore()));

    Store(root + "/SaveGame/BusData", Value::Map{{"busLvl", 3}});
    Load();
    // The amount stored at the beginning has survived both failures.
    EXPECT_EQ(profile.moneyNum, 40);
    EXPECT_EQ(profile.lootBoxes.size(), 1u);
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
}

TEST_F(BootLoadTest, NoDefaultsAreSavedWhileTheGameIsBeingLoaded) {
    Store(player, Value::Map{{"moneyNum", 40}});
    save->ResetSaveGame();
    Await(save->PrepareLoading());
    // Not awaited here: the save itself waits for the load, and waiting for it before LoadGame()
    // would not end.
    const Task<bool> early = save->SavePlayerDataToFirestore();
    Frames(3);
    // Three frames later the document still has the player's 40 and not the default of a fresh
    // record.
    EXPECT_EQ(Stored(player)["moneyNum"], 40);
    Await(save->LoadGame());
    // Once the load is through, the early save goes ahead and writes the loaded values.
    EXPECT_TRUE(Await(early));
    EXPECT_EQ(Stored(player)["moneyNum"], 40);
    AwaitSaves();
}

TEST_F(BootLoadTest, WhoSignsInDuringALoadWaitsForItsEnd) {
    // Ana gets one box and Ben two, so the size of the list tells whose data was loaded.
    Store(player, Value::Map{{"lootBoxes", Value::List{Value::Map()}}});
    Store("users/ben", Value::Map());
    Store("users/ben/SaveGame/PlayerData", Value::Map{{"lootBoxes", Value::List{Value::Map(), Value::Map()}}});
    save->ResetSaveGame();
    // Started but not awaited, so that the sign-in below falls in the middle of it.
    const Task<> anasLoad = save->LoadGame();
    Frames(2);
    SignIn("ben");
    // The records must not be emptied while a load is still writing to them.
    EXPECT_THROW(save->ResetSaveGame(), std::logic_error);
    Log::ExpectError("somebody else has signed in while the game was being loaded");
    // Waits until Ana's load has ended. That load must fail, since its documents no longer belong
    // to the user who is signed in.
    Await(save->TrySyncronizeUserMetaDatasFromFirestore());
    EXPECT_TRUE(anasLoad.HasFailed());
    EXPECT_FALSE(save->isSaveGameLoaded);

    save->ResetSaveGame();
    // The second call comes while the first is still running. Ben's two boxes must not turn into
    // four.
    const Task<> load = save->LoadGame(), again = save->LoadGame();
    Await(load);
    Await(again);
    EXPECT_EQ(profile.lootBoxes.size(), 2u);
    AwaitSaves();
}

TEST_F(BootLoadTest, ThePlayersFirstVersionIsCompensatedOnce) {
    const auto box = [](LOOTBOX_CLASS lootBoxClass) {
        return Value::Map{{"lootBoxClass", static_cast<int>(lootBoxClass)}};
    };
    Store(player,
          Value::Map{{"lootBoxes", Value::List{box(LOOTBOX_CLASS::COMMON_BOX), box(LOOTBOX_CLASS::LEGENDARY_BOX),
                                               box(LOOTBOX_CLASS::LEGENDARY_BOX)}},
                     {"brassKeyNum", 4}});
    // The player's own version counts as 0.0.1, so of the three latest versions only 0.0.2 is
    // newer and brings a compensation.
    for (const char* latest : {"", "0.0.1", "0.0.2"}) {
        SCOPED_TRACE(latest);
        PublishVersions(*latest ? Value::Map{{"playerDataVersion", latest}} : Value::Map{});
        StoreVersions({{"playerDataVersion", ""}});  // counts as the first one
        Load();
        if (!*latest) EXPECT_EQ(save->latestVersionData.latestVersion, App::Version()) << "no update is asked for";
        const bool isNew = std::string(latest) == "0.0.2";
        EXPECT_EQ(compensation.dieselNum, isNew ? 78 : 0);
        EXPECT_EQ(compensation.aluKeyNum, isNew ? 3 : 0);
        EXPECT_EQ(compensation.moneyNum, 0) << "the items' latest version is unknown";
        // Boxes and keys stay with the player: the compensation comes on top and replaces nothing.
        EXPECT_EQ(profile.lootBoxes.size(), 3u);
        EXPECT_EQ(profile.brassKeyNum, 4);
        // The player's document gets a currentVersion only in the round that compensated him. In
        // the others the field stays missing.
        EXPECT_EQ(Stored(player)["currentVersion"].IsNull(), !isNew) << "written back";
        // Stores the versions reached. Each round sets the player's back to empty, and only the
        // last result is still there for the load after the loop.
        Await(save->SaveSystemVersionDataToFirestore());
    }
    // The stored version is now 0.0.2, so the same boxes bring nothing a second time.
    Load();
    EXPECT_EQ(compensation.dieselNum, 0);
    EXPECT_EQ(Stored(versions)["playerDataVersion"], "0.0.2");
    // The items' version was never published, yet a first version is recorded for it.
    EXPECT_EQ(Stored(versions)["upgradeItemsDataVersion"], "0.0.1");
}

// The player's other device may have a newer version of the game.
TEST_F(BootLoadTest, ABoxOfAClassThatOnlyOthersKnowIsKept) {
    const Value boxes =
        Value::List{Value::Map{{"evaluationType", 1}, {"lootBoxClass", 7}, {"exactItemID", 0}, {"exactItemAmount", 0}}};
    Store(player, Value::Map{{"lootBoxes", boxes}});
    Load();
    EXPECT_TRUE(Await(save->SavePlayerDataToFirestore()));
    // Compares the whole list, so each field has to come back as it was, the class with the
    // unknown number 7 included.
    EXPECT_EQ(Stored(player)["lootBoxes"], boxes);
}

TEST_F(BootLoadTest, AHeroWhomOnlyOthersKnowTakesNoPlaceInTheSquad) {
    const Value squad = Value::Map{{"heroes", Value::List{"Otto", "Ziro"}}};
    Store(root + "/SaveGame/TeamData", squad);
    Load();
    // Otto is not among the heroes of this game. He is left out of the squad in memory, and Ziro
    // moves up to the first place.
    EXPECT_THAT(save->teamData->saveables.heroes, ElementsAre("Ziro"));
    AwaitSaves();
    EXPECT_EQ(Stored(root + "/SaveGame/TeamData"), squad) << "until the player changes it";
}

TEST_F(BootLoadTest, ThePlayersKeysArePutRight) {
    StoreVersions({{"playerDataVersion", "0.0.2"}});
    const DateTime start = DateTime::Of(2026, 5, 1, 12);
    // Each case gives the stored keys, the loaded keys and the reload date expected. Below 8 the
    // date is kept, from 8 on it is dropped, as nothing is left to reload, and 150 is cut down to
    // 99.
    const struct {
        int stored, loaded;
        DateTime reload;
    } cases[] = {{0, 0, start}, {7, 7, start}, {8, 8, {}}, {150, 99, {}}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.stored);
        Store(player,
              Value::Map{{"aluKeyNum", one.stored}, {"aluKeyReloadStartDate", Value::Map{{"myTimestamp", start}}}});
        Load();
        EXPECT_EQ(profile.aluKeyNum, one.loaded);
        EXPECT_EQ(profile.aluKeyReloadStartDate, one.reload);
        // Having any keys is enough to unlock their panel, though the document says nothing about
        // it.
        EXPECT_EQ(profile.hasAluKeyUIPanelUnlocked, one.stored > 0);
        // The corrected amount is stored too: after 150 the document says 99.
        EXPECT_EQ(Stored(player)["aluKeyNum"], one.loaded);
    }
    for (const auto& [amount, panel] : {std::pair{"goldKeyNum", "hasGoldKeyUIPanelUnlocked"},
                                        {"eventTicketNum", "hasEventTicketUIPanelUnlocked"},
                                        {"rerollPointNum", "hasRerollPointUIPanelUnlocked"}}) {
        Store(player, Value::Map{{amount, 2}});
        Load();
        // The document has no reload date, and none may be made up for it.
        EXPECT_FALSE(profile.aluKeyReloadStartDate);
        EXPECT_EQ(Stored(player)[panel], true);
    }
}

TEST_F(BootLoadTest, ItemsComeInTheOrderTheyWereMadeAndAreWrittenInThreeWidths) {
    // An older version would have the items renewed at the load and their values lost.
    StoreVersions({{"upgradeItemsDataVersion", "0.0.4"}});
    Load();
    const auto item = [](const char* UID) {
        const auto made = New<UpgradeItem>();
        made->UID = UID;
        made->flatHpMod = 5;
        return made;
    };
    // The names are chosen so that the order of creation, z, a, m, differs from the order of the
    // alphabet.
    const auto first = item("z"), second = item("a"), third = item("m");
    for (const auto& one : {first, second, third}) Await(save->SaveUpgradeItemDataToFirestore(one));
    first->flatHpMod = 7.5f;
    first->changeables.ownerHeroName = "Rira";
    // This write covers the item's own values but not its changeable ones: the hp of 7.5 arrives,
    // while the owner Rira stays unsaved.
    EXPECT_TRUE(Await(save->SaveUpgradeItemWithoutDateDataToFirestore(first)));
    EXPECT_EQ(Stored(items + "/z")["flatHpMod"], 7.5);
    EXPECT_EQ(Stored(items + "/z")["ownerHeroName"], "");
    first->flatHpMod = 9;
    // The reverse of the write before it: the owner is stored and the hp of 9 is not. It takes
    // several items at once.
    EXPECT_TRUE(Await(save->SaveUpgradeItemChangeablesDataToFirestore({first, second})));
    EXPECT_EQ(Stored(items + "/z")["flatHpMod"], 7.5);
    EXPECT_EQ(Stored(items + "/z")["ownerHeroName"], "Rira");
    EXPECT_TRUE(Await(save->DeleteUpgradeItemDataFromFirestore(second)));
    Log::ExpectError("there is no such document to update");
    // The write only updates, so a deleted item must not come back through it.
    EXPECT_FALSE(Await(save->SaveUpgradeItemWithoutDateDataToFirestore(second)));

    Load();
    const ItemList& loaded = save->upgradeItemsData->saveable.upgradeItems;
    ASSERT_EQ(loaded.size(), 2u);
    // With "a" deleted, the order of creation gives "zm". Sorted by name it would be "mz".
    EXPECT_EQ(loaded[0]->UID + loaded[1]->UID, "zm");
    EXPECT_EQ(loaded[0]->changeables.ownerHeroName, "Rira");
    // The version was up to date, so nothing was renewed and nothing has to be compensated.
    EXPECT_EQ(compensation.moneyNum, 0);
}

TEST_F(BootLoadTest, OldItemsAreRenewedOnce) {
    for (const char* version : {"0.0.1", "0.0.2", "0.0.3"}) {
        SCOPED_TRACE(version);
        StoreVersions({{"upgradeItemsDataVersion", version}});
        // The dates run against the names: item1 is made on the 2nd of January and item2 on the
        // 1st, so item2 has to come first in the list.
        for (const int day : {1, 2})
            Store(items + "/item" + std::to_string(day),
                  Value::Map{{"tier", 2},
                             {"itemType", 1},
                             {"lvlCurrent", 6},
                             {"ownerHeroName", "Ziro"},
                             {"isMarked", true},
                             {"createDate", Value::Map{{"myTimestamp", DateTime::Of(2025, 1, 3 - day)}}}});
        // A second document below item2 that disagrees with the item's own about the owner. Which
        // of them counts depends on the version.
        const std::string changeables = items + "/item2/ChangeablesData/Changeables";
        Store(changeables, Value::Map{{"ownerHeroName", "Rira"}, {"isNew", false}});
        Load();
        EXPECT_EQ(compensation.moneyNum, 500);
        EXPECT_EQ(compensation.rerollPointNum, 12);
        const ItemList& loaded = save->upgradeItemsData->saveable.upgradeItems;
        ASSERT_EQ(loaded.size(), 2u);
        EXPECT_EQ(loaded[0]->UID, "item2");
        const bool isFirst = std::string(version) == "0.0.1";
        // From 0.0.1 the document below the item decides: Rira is the owner, the missing mark is
        // read as not marked, and the document is removed. In later versions the item's own fields
        // count, Ziro and marked, and the other document is left alone.
        EXPECT_EQ(loaded[0]->changeables.ownerHeroName, isFirst ? "Rira" : "Ziro");
        EXPECT_EQ(loaded[0]->changeables.isMarked, !isFirst);
        EXPECT_EQ(Stored(changeables).IsNull(), isFirst);
        // This item has no document below it, so its own owner is kept in each version.
        EXPECT_EQ(loaded[1]->changeables.ownerHeroName, "Ziro");
        for (const auto& item : loaded) {
            // Renewing sets the level from 6 back to 0 and keeps the tier, both in memory and in
            // the store.
            EXPECT_EQ(item->changeables.lvlCurrent, 0);
            EXPECT_EQ(item->tier, 2);
            EXPECT_EQ(Stored(items + "/" + item->UID)["lvlCurrent"], 0);
        }

        // Adding up the three values gives one number to recognise the renewed item by, whichever
        // of them it was given.
        const float hp = loaded[0]->flatHpMod + loaded[0]->percentageHpMod + loaded[0]->percentageCooldownMod;
        // The new version has to be stored, or the next load would renew and compensate once more.
        Await(save->SaveSystemVersionDataToFirestore());
        Load();
        EXPECT_EQ(compensation.moneyNum, 0);
        EXPECT_EQ(loaded[0]->UID, "item2");
        // The same sum as before means that the item was read back and not drawn again.
        EXPECT_EQ(loaded[0]->flatHpMod + loaded[0]->percentageHpMod + loaded[0]->percentageCooldownMod, hp);
    }
}

// Else the next start would bring the old items back, in a version that no longer renews them.
TEST_F(BootLoadTest, RenewedItemsThatCouldNotBeStoredFollowWithTheNextSave) {
    StoreVersions({{"upgradeItemsDataVersion", "0.0.3"}});
    Store(items + "/item", Value::Map{{"tier", 2},
                                      {"lvlCurrent", 6},
                                      {"createDate", Value::Map{{"myTimestamp", DateTime::Of(2025, 1, 1)}}}});
    save->ResetSaveGame();
    Await(save->PrepareLoading());
    Log::ExpectError("Firestore failed. " + items + "/item");
    // Run frame by frame instead of awaited, so that the connection can be cut between the reading
    // of the items and their writing back.
    const Task<> load = save->LoadGame();
    while (overlay->statusText != "Loading Upgrade Items...") Frames();
    store->SetReachable(false);  // the items have been asked for already
    while (!Log::Contains("Firestore failed.")) Frames();
    // Only after the failure has been logged, otherwise the write might still get through.
    store->SetReachable(true);
    Await(load);
    // Must store the renewed items along with the version that marks them as renewed.
    EXPECT_TRUE(Await(save->SaveSystemVersionDataToFirestore()));
    Load();
    ASSERT_EQ(save->upgradeItemsData->saveable.upgradeItems.size(), 1u);
    // By now the stored version no longer calls for a renewal, so a level of 0 can only come from
    // the stored item. The old document had 6.
    EXPECT_EQ(save->upgradeItemsData->saveable.upgradeItems[0]->changeables.lvlCurrent, 0);
}

TEST_F(BootLoadTest, OffersOfTheShop) {
    StoreVersions({{"upgradeItemsDataVersion", "0.0.4"}});
    Load();
    // Appends an offer to today's list and returns it, so that the caller can still change it.
    const auto offer = [&](int package) {
        save->shopData->dailyOffersOfToday->push_back(New<DailyOffer>());
        save->shopData->dailyOffersOfToday->back()->saveables.dailyOfferID = package;
        return save->shopData->dailyOffersOfToday->back();
    };
    const auto item = New<UpgradeItem>();
    item->UID = "on sale";
    item->flatHpMod = 5;
    offer(1);
    // Of three offers of the same package only the middle one has an item. This shows what becomes
    // of an offer that has lost its own.
    offer(1)->saveables.upgradeItem = item;
    offer(1);
    Await(save->SaveShopDailyOffersToFirestore());
    const std::string stored = root + "/SaveGame/ShopData/DailyOffersOfToday/DailyOffer_Nr2/UpgradeItem/UpgradeItem";
    // An item on sale has not been acquired yet, so it is stored without a date.
    EXPECT_TRUE(Stored(stored)["createDate"].IsNull());

    Load();
    const auto& offers = *save->shopData->dailyOffersOfToday;
    ASSERT_EQ(offers.size(), 3u);
    // An offer without its item falls back to a package that depends on its place: 0 in the first
    // place and 1 in the third.
    EXPECT_EQ(offers[0]->saveables.dailyOfferID, 0) << "without its item: the first free package";
    EXPECT_EQ(offers[2]->saveables.dailyOfferID, 1) << "the first priced package";
    ASSERT_TRUE(offers[1]->saveables.upgradeItem);
    EXPECT_EQ(offers[1]->saveables.upgradeItem->flatHpMod, 5);
    // The item does not come back as "on sale": it is given a new identifier of 36 characters.
    EXPECT_EQ(offers[1]->saveables.upgradeItem->UID.size(), 36u);

    // The next day brings the same package to this place: yesterday's item is not on sale again.
    offers[1]->saveables.upgradeItem = nullptr;
    Await(save->SaveShopDailyOffersToFirestore());
    // Saving an offer without an item has to delete the item's document as well, because it lies
    // below the offer and would otherwise be found by the next load.
    EXPECT_TRUE(Stored(stored).IsNull());
    Load();
    EXPECT_FALSE(offers[1]->saveables.upgradeItem);

    // New items: the offers of today are drawn anew, though it is the same day.
    save->shopData->currentDailyOfferStartedAtDayOfYear = DailyCycle::Today();
    Await(save->SaveShopDailyOffersToFirestore());
    // 0.0.5 is newer than the player's 0.0.4. The four offers after the load, instead of three,
    // show that the list was replaced.
    PublishVersions({{"upgradeItemsDataVersion", "0.0.5"}});
    Load();
    EXPECT_EQ(offers.size(), 4u);
    EXPECT_FALSE(offers[1]->saveables.upgradeItem);
}

TEST_F(BootLoadTest, DaysAndPlacesInTheListsOfToday) {
    const std::string tasks = root + "/SaveGame/TasksData", cinema = root + "/SaveGame/CinemaData";
    Store(tasks, Value::Map{{"currentTasksStartedAtDayOfYear", 200.0}, {"weeklyRewardProgress", 7}});
    // The places 1, 2 and 10 are chosen because they sort differently as text than as numbers.
    for (const int place : {1, 2, 10})
        Store(tasks + "/TasksOfToday/Task_Nr" + std::to_string(place), Value::Map{{"ID", place}, {"pieces", 9}});
    save->tasksData->tasks = {New<GVLTask>()};
    // Only the task with the ID 10 is known to the game. It now asks for 5 pieces, while 9 are
    // stored.
    save->tasksData->tasks.front()->saveables.ID = 10;
    save->tasksData->tasks.front()->maxPieces = 5;
    Store(cinema, Value::Map{{"currentCinemaOfferStartedAtDayOfYear", DailyCycle::Today()}});
    for (int place = 1; place <= 4; ++place)
        Store(cinema + "/CinemaOffersOfToday/CinemaOffer_Nr" + std::to_string(place),
              Value::Map{{"howManyAdsWatched", 1}});
    Load();
    EXPECT_EQ(save->tasksData->currentTasksStartedAtDayOfYear, 0) << "no whole number";
    EXPECT_EQ(save->tasksData->weeklyRewardProgress, 7);
    std::vector<int> order;
    for (const auto& task : *save->tasksData->tasksOfToday) order.push_back(task->ID);
    // The documents come in the order of their names, where Task_Nr10 stands before Task_Nr2. Code
    // that goes by the place in this list must not take it for the number in the name.
    EXPECT_THAT(order, ElementsAre(1, 10, 2));
    // The stored 9 are cut down to the 5 that the task asks for today.
    EXPECT_EQ(save->tasksData->tasksOfToday->at(1)->pieces, 5) << "the task asked for more when it was begun";

    EXPECT_EQ(save->cinemaData->cinemaOffersOfToday->size(), 5u);
    // The stored offers are from today, but there are only four of them. They are drawn anew as
    // five, and the count of watched ads starts again at 0.
    EXPECT_EQ(Stored(cinema + "/CinemaOffersOfToday/CinemaOffer_Nr1")["howManyAdsWatched"], 0);
    save->cinemaData->cinemaOffersOfToday->front()->saveables.howManyAdsWatched = 2;
    Await(save->SaveCinemaOffersToFirestore());
    Load();
    // With all five stored for today, the list is kept and the count survives the load.
    EXPECT_EQ(save->cinemaData->cinemaOffersOfToday->front()->saveables.howManyAdsWatched, 2);
}

TEST_F(BootLoadTest, AnExpeditionStartsAtTheTimeOfItsWrite) {
    Load();
    // Sets the clock to noon UTC with a local time two hours ahead.
    Time::SetUtcNow(DateTime::Of(2026, 5, 1, 12), 2);
    ScavengerSaveableMetaData& expedition = save->scavengerData->saveables;
    expedition.currentExplorationID = 3;
    Await(save->SaveScavengeDataToFirestore());
    // The start date is not set by the test: it is filled in by the write and known only after
    // reading back.
    Await(save->TrySyncronizeScavengerDataFromFirestore());
    EXPECT_LT(expedition.startDate.SecondsSince(DateTime::Of(2026, 5, 1, 12)), 1);
    // The text shows local time, so noon UTC becomes 14:00, while startDate itself stays in UTC.
    EXPECT_EQ(expedition.startDateStr, "2026-05-01 14:00:00");
    // -1 means that no expedition is under way. Saving it has to clear the date and the text of
    // the last one.
    expedition.currentExplorationID = -1;
    Await(save->SaveScavengeDataToFirestore());
    Await(save->TrySyncronizeScavengerDataFromFirestore());
    EXPECT_FALSE(expedition.startDate);
    EXPECT_EQ(expedition.startDateStr, "");
}

TEST_F(BootLoadTest, RecordsThatDisagreeAreSettled) {
    using State = GLOBAL_LEARNING_STATE;
    const auto harper = AddHero("Harper");
    AdventureData& adventure = *save->worldData->locationList[0]->adventureList[0];
    // The mission's stars are stored, but there is no record for Harper, its reward. The load has
    // to make up for that.
    adventure.missionDataList[0]->heroDataReward = harper->heroData;
    Store(root + "/SaveGame/Adventures/MissionDatas/mission", Value::Map{{"starsEarnedLatest", 2}});

    const auto& item = save->deployablesData->deployables[0]->saveable;
    const auto& hero = save->survivorsData->heroes[1];
    save->starRewardData->starRewards[0]->supportItemName = "Barricade";
    save->starRewardData->starRewards[0]->heroData = hero->heroData;
    // The star reward decides over the stored status. Not collected, an unlocked entry is locked
    // again. Collected, a locked one becomes UNLOCKED_NEW, and one that is already unlocked stays
    // as it is.
    const struct {
        bool isCollected;
        UnitStatus stored, loaded;
        int lvl;
        bool hasLearned;
    } cases[] = {{false, UnitStatus::UNLOCKED, UnitStatus::LOCKED, 5, false},
                 {true, UnitStatus::LOCKED, UnitStatus::UNLOCKED_NEW, 1, false},
                 {true, UnitStatus::UNLOCKED, UnitStatus::UNLOCKED, 2, true}};
    for (const auto& one : cases) {
        // The distance from the start of the array, so a failure names its case as 0, 1 or 2.
        SCOPED_TRACE(&one - cases);
        Store(root + "/SaveGame/StarRewardData/StarRwards/star reward", Value::Map{{"isCollected", one.isCollected}});
        Store(root + "/SaveGame/DeployableData/Deployables/deployable",
              Value::Map{{"status", static_cast<int>(one.stored)}, {"lvl", one.lvl}});
        Store(root + "/SaveGame/SurvivorsData/Survivors/Rira", Value::Map{{"status", static_cast<int>(one.stored)}});
        Load();
        EXPECT_EQ(item.status, one.loaded);
        EXPECT_EQ(hero->saveables.status, one.loaded);
        // The lesson counts as learned when the deployable is unlocked and above level 1. Level 5
        // does not help in the first case, because it is locked there.
        EXPECT_EQ(HasLearned(State::LOCATIONS_WAIT_FOR_UPGRADE_FIRST_DEPLOYABLE), one.hasLearned);
        // The learning document is written only when a load has added something to it.
        EXPECT_EQ(Stored(root + "/SaveGame/GlobalLearningData").IsNull(), !one.hasLearned);
    }
    EXPECT_EQ(harper->saveables.status, UnitStatus::UNLOCKED_NEW_UNSEEN);
    // The reward is not just shown: the hero's record is stored as well.
    EXPECT_EQ(Stored(root + "/SaveGame/SurvivorsData/Survivors/Harper")["status"], 1);
    EXPECT_TRUE(save->heroCheckNeeded);
    EXPECT_TRUE(save->checkableHeroData == harper->heroData);

    Store(root + "/SaveGame/SurvivorsData/Survivors/Ziro", Value::Map{{"status", 3}, {"baseWeaponLvl", 2}});
    Load();
    // A weapon of level 2 proves that the player has upgraded a hero before, so that lesson is not
    // given again. It says nothing about choosing a skill.
    EXPECT_TRUE(HasLearned(State::LOCATIONS_WAIT_FOR_UPGRADE_FIRST_HERO));
    EXPECT_FALSE(HasLearned(State::LOCATIONS_WAIT_FOR_CHOOSE_SKILL));
}

TEST_F(BootLoadTest, WhatADocumentLacks) {
    // These documents exist but have no fields, which is a different case from documents that are
    // missing.
    for (const char* document :
         {"/TeamData", "/GlobalLearningData", "/ScavengerData", "/UpgradeItemsData/UpgradeItems/undated"})
        Store(root + "/SaveGame" + document, Value::Map());
    Store(root + "/SaveGame/ShopData/BankVault/CurrentStatus", Value::Map{{"collectedCash", 5}});
    Load();
    EXPECT_THAT(save->teamData->saveables.heroes, ElementsAre("Ziro"));
    // The level is missing and becomes 0, while the cash next to it is still read.
    EXPECT_EQ(save->wastelandBankVaultData->currentLvl, 0);
    EXPECT_EQ(save->wastelandBankVaultData->collectedCash, 5);
    EXPECT_FALSE(save->scavengerData->saveables.startDate);
    // An item without a date has no place in the order of creation and is left out.
    EXPECT_TRUE(save->upgradeItemsData->saveable.upgradeItems.empty());
}

TEST_F(BootLoadTest, ANullInPlaceOfAMapOrListIsMissing) {
    Store(root, Value::Map{{"lastDate", nullptr}});
    Store(root + "/SaveGame/TeamData", Value::Map{{"heroes", nullptr}});
    Store(root + "/SaveGame/ScavengerData",
          Value::Map{{"startDate", nullptr}, {"currentRewards", Value::Map{{"rewards", nullptr}}}});
    Store(player, Value::Map{{"moneyNum", 40},
                             {"aluKeyReloadStartDate", nullptr},
                             {"lootBoxes", Value::List{nullptr, Value::Map()}}});
    Load();
    EXPECT_THAT(save->teamData->saveables.heroes, ElementsAre("Ziro"));
    EXPECT_EQ(profile.moneyNum, 40);
    // The null in the list is skipped, while the empty map still makes a box with default values.
    EXPECT_EQ(profile.lootBoxes.size(), 1u);
}

TEST_F(BootLoadTest, EntriesOfTheCampaignWithTheSameIdentifierAreOne) {
    AdventureData& adventure = *save->worldData->locationList[0]->adventureList[0];
    const auto first = adventure.missionDataList[0], second = MakeRecord<MissionData>();
    // Two separate objects with one identifier, so both stand for the same document.
    second->UID = first->UID;
    adventure.missionDataList.push_back(second);
    Store(root + "/SaveGame/Adventures/MissionDatas/mission", Value::Map{{"starsEarned", 2}});
    Load();
    EXPECT_EQ(first->saveables.starsEarned, 2);
    EXPECT_EQ(second->saveables.starsEarned, 2);
    second->saveables.starsEarned = 3;
    Await(save->SaveMissionDataToFirestore(second));
    // Saving one of them brings the other up to date, otherwise a later save of the first would
    // put the old 2 back.
    EXPECT_EQ(first->saveables.starsEarned, 3);
}

// The slots that were equipped are kept only when there is more than the first one.
TEST_F(BootLoadTest, EquippedSupportItems) {
    Store(root + "/SaveGame/SupportItems", Value::Map{{"usedSupportItems", Value::List{"Turret", "Barricade", ""}}});
    // With one slot the stored "Turret" gives way to the default "Barricade". With two the stored
    // order is kept.
    for (const int slots : {1, 2}) {
        Store(player, Value::Map{{"unlockedSupportItemSlotCount", slots}});
        Load();
        EXPECT_EQ(save->supportItemsData->saveable.usedSupportItems[0], slots == 1 ? "Barricade" : "Turret");
    }
}

}  // namespace
