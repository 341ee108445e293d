/*
 * Pins down the paths, field names and values under which a game is stored. The fixture writes a
 * table of documents into the store and loads them into the records. The main test then writes the
 * records into an empty store and compares the outcome with the same table, so reading and writing
 * are checked together. Times and the app version differ between runs, so placeholders stand for
 * them and are filled in before documents are compared.
 */
#include "engine/core/App.h"
#include "engine/data/Json.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "services/LocalFile.h"
#include "tests/kit/SavedGame.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

// Players' saves lie in this form. A change that needs a change here needs a new data version and a migration.
namespace {

// The item's identifier is just the last part of its path; none of the fields below repeats it.
const std::string game = "users/ana/SaveGame/", itemPath = game + "UpgradeItemsData/UpgradeItems/item";
// TIME is a placeholder that Settle turns into a fixed date.
const std::string date = R"({"myTimestamp": "TIME"})";

// Each modifier has a value of its own, from 1.0 and 2.5 up to 26.5, so two that were swapped in
// reading or writing would show. The text is kept apart from the rest of the item because one of
// the updates tested below writes just these fields and the points.
const std::string itemValues = R"("synergyType": 3, "itemType": 2, "tier": 4, "lvlCurrent": 5,
    "flatHpMod": 1.0, "percentageHpMod": 2.5, "percentageCooldownMod": 3.5, "percentageHitDmgMod": 4.5,
    "percentageBulletDmgMod": 5.5, "percentageFireDmgMod": 6.5, "percentageExplosionDmgMod": 7.5,
    "percentagePoisonDmgMod": 8.5, "percentageColdDmgMod": 9.5, "percentageElectricDmgMod": 10.5,
    "flatHitDmgMod": 11.5, "flatBulletDmgMod": 12.5, "flatFireDmgMod": 13.5, "flatExplosionDmgMod": 14.5,
    "flatPoisonDmgMod": 15.5, "flatColdDmgMod": 16.5, "flatElectricDmgMod": 17.5, "percentageCritChanceMod": 18.5,
    "percentageCritDmgMod": 19.5, "hitResistMod": 20.5, "bulletResistMod": 21.5, "fireResistMod": 22.5,
    "explosionResistMod": 23.5, "poisonResistMod": 24.5, "electricResistMod": 25.5, "coldResistMod": 26.5)";
// The pieces are joined as text. This one ends in a comma, so another field has to follow it and
// not the closing brace.
const std::string wholeItem = itemValues + R"(, "durabilityCurrent": 0, "durabilityMax": 0, "isNew": true, )";

// Each row has a path and the fields of its document, without the outer braces that Written adds.
// Numbers mostly differ within a document, such as the versions 1 to 21, so mixed-up fields show.
// Paths and names have to stay letter for letter, StarRwards, EnemyEntires and volumen too,
// because stored games are found and read by them. A new stored field needs an entry here, or the
// comparison of the whole document fails.
const struct {
    std::string path, fields;
} documents[] = {
    {"users/ana", R"("userID": "ana", "userEmail": "ana@example.org", "userName": "Player ana", "lastDate": )" + date},
    {game + "SaveSystemVersionData", R"("globalLearningDataVersion": "1", "worldDataVersion": "2",
        "playerDataVersion": "3", "survivorsDataVersion": "4", "starRewardDataVersion": "5", "teamDataVersion": "6",
        "deployablesDataVersion": "7", "supportItemsDataVersion": "8", "achievementsDataVersion": "9",
        "powerUpInventoryDataVersion": "10", "busDataVersion": "11", "busShieldStoreDataVersion": "12",
        "teamMoraleDataVersion": "13", "mikesSkillDataVersion": "14", "shopDataVersion": "15",
        "enemyCollectionDataVersion": "16", "pvpDataVersion": "17", "tasksDataVersion": "18",
        "upgradeItemsDataVersion": "19", "wastelandBankVaultDataVersion": "20", "cinemaDataVersion": "21")"},
    {game + "GlobalLearningData",
     R"("learningPhases": [{"learningState": 0, "hasLearned": false}, {"learningState": 1, "hasLearned": true}])"},
    {game + "Adventures/AdventureDatas/adventure", R"("isAdventureStarted": false, "isAdventureRewardClaimed": true)"},
    {game + "Adventures/MissionDatas/mission", R"("missionStatus": 0, "starsEarned": 2, "starsEarnedLatest": 3,
        "isCompleted": true, "completedAnimationHasPlayed": true, "busShieldHasAlreadyFarmed": true)"},
    {game + "Adventures/SupplyRunDatas/supply run", R"("missionStatus": 1)"},
    {game + "Adventures/MissionRewardDatas/mission reward", R"("status": 1, "completed": true)"},
    {game + "PlayerData", R"("rank": 2,
        "lootBoxes": [{"evaluationType": 1, "lootBoxClass": 5, "exactItemID": 3, "exactItemAmount": 4}],
        "moneyNum": 3, "dieselNum": 4, "aluKeyNum": 5, "hasAluKeyUIPanelUnlocked": true, "brassKeyNum": 6,
        "goldKeyNum": 7, "hasGoldKeyUIPanelUnlocked": true, "eventTicketNum": 8, "hasEventTicketUIPanelUnlocked": true,
        "rerollPointNum": 9, "hasRerollPointUIPanelUnlocked": true, "doubleRewardEventStartDayOfYear": 10,
        "availableRunsLeftToday": 11, "selectedAdventure": "other", "unlockedSupportItemSlotCount": 3,
        "newSupportItemSlotHasntSeenBefore": true, "reviewWindowCounter": 12, "isReviewGiven": true,
        "skillAimControl": 2, "currentVersion": "VERSION", "isCommunityBonusRedditClaimed": true,
        "isCommunityBonusDiscordClaimed": true, "latestNewsID": "news", "hasReadTheLatestNews": true,
        "aluKeyReloadStartDate": )" + date},
    {game + "SurvivorsData/Survivors/Rira", R"("heroName": "Rira", "status": 3, "heroLvl": 2, "baseWeaponLvl": 4,
        "special1WeaponLvl": 5, "special2WeaponLvl": 6, "xp": 7, "xpCoinNum": 8)"},
    {game + "TeamData", R"("heroes": ["Rira", "Ziro"])"},
    {game + "StarRewardData/StarRwards/star reward", R"("isCollected": true)"},
    {game + "AchievementData/Achievements/achievement",
     R"("pieces": 2, "isCompleted": true, "isHaveReachedPopupShowed": true, "isClaimed": true)"},
    {game + "EnemyCollectionData/EnemyEntires/enemy",
     R"("enemyName": "Spitter", "hasChecked": true, "hasDiscovered": true)"},
    {game + "DeployableData/Deployables/deployable", R"("status": 2, "lvl": 3)"},
    {game + "SupportItems", R"("usedSupportItems": ["Turret", "Barricade", ""])"},
    {game + "PowerUpData/PowerUps/power-up", R"("volumen": 3, "location": 1, "inventorySlotNum": 2)"},
    {game + "BusData", R"("busLvl": 2)"},
    {game + "BusShieldStoreData", R"("shieldList": [{"slotID": 1, "shieldID": 2}])"},
    {game + "TeamMoraleData", R"("lvl": 3)"},
    {game + "MikesSkillData", R"("lvl": 4)"},
    {game + "ScavengerData",
     R"("currentExplorationID": 2, "currentRewards": {"rewards": [{"type": 4, "volumen": 5}]}, "startDate": )" + date},
    {game + "TasksData", R"("currentTasksStartedAtDayOfYear": 200, "weeklyRewardProgress": 3)"},
    {game + "TasksData/TasksOfToday/Task_Nr1", R"("ID": 4, "pieces": 5, "isCompleted": true, "isClaimed": true)"},
    {game + "ShopData", R"("currentDailyOfferStartedAtDayOfYear": 201)"},
    {game + "ShopData/DailyOffersOfToday/DailyOffer_Nr1", R"("dailyOfferID": 1, "status": 1)"},
    {game + "ShopData/DailyOffersOfToday/DailyOffer_Nr1/UpgradeItem/UpgradeItem",
     wholeItem + R"("ownerHeroName": "", "currentPoints": 0, "isMarked": false, "createDate": null)"},
    {game + "ShopData/BankVault/CurrentStatus", R"("currentLvl": 4, "collectedCash": 1250)"},
    {game + "CinemaData", R"("currentCinemaOfferStartedAtDayOfYear": 202)"},
    {game + "CinemaData/CinemaOffersOfToday/CinemaOffer_Nr1",
     R"("cinemaOfferID": 2, "status": 1, "howManyAdsWatched": 3)"},
    {itemPath, wholeItem + R"("ownerHeroName": "Rira", "currentPoints": 6, "isMarked": true, "createDate": )" + date},
};

class StoredFormTest : public SavedGame {
protected:
    // The documents have to be in the store before the load, so that each test begins with records
    // that hold the table's values.
    StoredFormTest() {
        PublishVersions({});
        for (const auto& document : documents) Store(document.path, Written(document.fields));
        // Place 1 comes from the table. Empty documents at places 2 to 5 make the day's offers
        // complete, so the first one is kept as it was read.
        for (int place = 2; place <= 5; ++place)  // fewer would be drawn anew
            Store(game + "CinemaData/CinemaOffersOfToday/CinemaOffer_Nr" + std::to_string(place), Value::Map());
        Load();
    }

    // The documents put into the store and those expected from it both pass through here, so the
    // placeholders are filled in alike on both sides.
    static Value Written(const std::string& fields) {
        Value value = FromJson("{" + fields + "}");
        Settle(value);
        return value;
    }
    // Makes all times the same.
    static void Settle(Value& value) {
        // The placeholder and real dates become the same day, so it doesn't matter when a record
        // was written. A date that is missing, null or stored as plain text still fails, as only
        // real dates are changed.
        if (value == "TIME" || value.As<DateTime>()) value = DateTime::Of(2026, 5, 1);
        // Only the placeholder is replaced. A stored version is left as it is and has to equal
        // that of the running app.
        if (value == "VERSION") value = App::Version();
        // Goes down through nested maps but not into lists, so a placeholder has to stand outside
        // lists to be filled in.
        if (auto* map = value.As<Value::Map>())
            for (auto& [name, field] : *map) Settle(field);
    }
    // Compares whole documents as JSON text, so a field too many fails just as a missing one does.
    // Settling works on a copy and leaves the store unchanged.
    void ExpectStored(const std::string& path, const std::string& fields) {
        Value stored = Stored(path);
        Settle(stored);
        EXPECT_EQ(ToJson(stored), ToJson(Written(fields))) << path;
    }
};

TEST_F(StoredFormTest, ASaveIsReadAndWrittenInThisForm) {
    // The store is replaced by an empty one while the records stay in memory. What is found
    // afterwards can then only come from the writes below, not from the documents that the
    // constructor stored.
    OpenStore(folder.path + "/empty.db");
    // The table has two learning phases, so the record is brought to the same length before it is
    // written.
    save->globalLearningData->saveables.learningPhases.resize(2);
    // Runs the write of each kind by itself and waits for it; kinds without one are passed over. A
    // new kind is written here as well, but nothing checks its document until the table has a row
    // for it.
    for (const SaveGame::KindRow& kind : SaveGame::AllKinds())
        if (kind.write) Await(save->Write([&] { return kind.write(*save); }));
    for (const auto& document : documents) ExpectStored(document.path, document.fields);
}

// With another one, all that players have would count as damaged.
TEST_F(StoredFormTest, TheChecksumOfADocument) {
    // The digits are written out and not computed here. Otherwise a changed checksum would be
    // compared with itself and pass.
    EXPECT_EQ(services::Checksum({"things", "one", R"({"a":1})"}), "9069045065480016586");
}

// The document is emptied before each update, so that it shows exactly the fields the update
// writes. Over a full one the old values would hide a field that was left out.
TEST_F(StoredFormTest, TheTwoUpdatesOfAnItem) {
    const Shared<UpgradeItem> item = save->upgradeItemsData->saveable.upgradeItems.at(0);
    Store(itemPath, Value::Map());
    Await(save->SaveUpgradeItemWithoutDateDataToFirestore(item));
    // This update leaves out the owner, both marks, the durability and the dates.
    ExpectStored(itemPath, itemValues + R"(, "currentPoints": 6)");
    Store(itemPath, Value::Map());
    // This one writes five fields. The level and the points are in both updates, so a change to
    // either has to be made in both.
    Await(save->SaveUpgradeItemChangeablesDataToFirestore(item));
    ExpectStored(itemPath,
                 R"("ownerHeroName": "Rira", "lvlCurrent": 5, "isNew": true, "isMarked": true, "currentPoints": 6)");
}

TEST_F(StoredFormTest, WhatOtherPlayersRead) {
    WeeklyEventPlayerData& entry = *save->currentWeeklyEventPlayerData;
    PvPData& team = *save->pvpData;
    entry.weeklyEventUID = "spring";
    // Stored as the number 2, so changing the order of the enum would change what other players
    // read.
    entry.weeklyEventType = WeeklyEventType::FUEL_FRENZY;
    // Both entries get the same heroes, support items and power-ups, so one text can check them
    // both.
    entry.lastHeroes = team.pvpHeroes = {{"Rira", 1, 2, 3, 4}};
    entry.lastSupportItems = team.pvpSupportItems = {{"Turret", 5}};
    entry.lastPowerUps = team.pvpPowerUps = {{"Mine", 6}};
    Await(save->SaveWeeklyEventPlayerToFirestore(save->currentWeeklyEventPlayerData));
    Await(save->SavePvPDataForMatchmakingToFirestore());

    // Builds the part that both documents share. Only the prefix of the three lists differs, as in
    // lastHeroes and pvpHeroes. It ends in a comma, so more fields have to follow.
    const auto squad = [](const std::string& prefix) {
        return '"' + prefix + R"(Heroes": [{"heroName": "Rira", "heroLvl": 1, "baseWeaponLvl": 2,
                                            "special1WeaponLvl": 3, "special2WeaponLvl": 4}], ")" +
               prefix + R"(SupportItems": [{"supportItemName": "Turret", "supportItemLvl": 5}], ")" +
               prefix + R"(PowerUps": [{"powerUpName": "Mine", "volumen": 6}], )";
    };
    ExpectStored("weeklyEvents/spring/Players/ana", squad("last") + R"("weeklyEventUID": "spring", "userId": "ana",
        "userName": "Player ana", "weeklyEventType": 2, "isEventRewardClaimed": false, "isFreeTicketsClaimed": false,
        "highScore": 0, "runs": 0)");
    // The test sets no pvpTeamRank, so the 6 has to be worked out from the team and not copied
    // from a value given here.
    ExpectStored("pvpSurvivorTeams/ana", squad("pvp") + R"("userId": "ana", "pvpTeamRank": 6,
        "claimableRewardCash": 0, "claimableRewardLegendaryBoxes": 0)");
}

}  // namespace
