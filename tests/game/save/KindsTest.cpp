/*
 * Checks that what the game saves comes back on loading, and that a reset game carries none of it.
 * The test first notes the documents of a reset game, then writes unusual values into the loaded
 * records through their described fields and takes a snapshot of them. It runs the save calls,
 * resets and compares with the first documents, then loads and compares with the snapshot. Records
 * refer to each other by their index in the shared list, so both comparisons work on plain JSON
 * text.
 */
#include "engine/core/App.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/SavedGame.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

// Names the test's records by their number.
class NumberedRecords : public ReferenceSource {
public:
    explicit NumberedRecords(std::vector<std::unique_ptr<Object>>& records) : records(records) {}
    // The name is a decimal index, so "3" gives records[3]. The function passed in is not
    // consulted; the number alone picks the record.
    Object* Find(std::string_view name, bool (*)(Object&)) override {
        return records[std::stoul(std::string(name))].get();
    }
    std::string NameOf(Object& object) override {
        // Compares addresses, not contents, so two equal records still get different numbers. The
        // object must be one of the records, as finding it is what ends the search.
        std::size_t number = 0;
        while (records[number].get() != &object) ++number;
        return std::to_string(number);
    }

private:
    // A reference, not a copy, so records added after construction are found too.
    std::vector<std::unique_ptr<Object>>& records;
};

class KindsTest : public SavedGame {
protected:
    NumberedRecords references{records};
    // Shared by all calls of Vary and never set back, so numbers and texts stay distinct across
    // records.
    int next = 8;
    // Fields that get a fixed number from Vary instead of the next free one, looked up by field
    // name alone.
    const std::map<std::string_view, int> enumerations{
        {"status", 1},      {"missionStatus", 1}, {"location", 1}, {"skillAimControl", 0}, {"type", 2},
        {"itemType", 2},    {"synergyType", 2},   {"tier", 2},     {"lootBoxClass", 2},    {"evaluationType", 1}};

    Value Fields(const Object& record) {
        // The cast to void pointer yields the start of the complete object, whichever base the
        // reference goes through.
        return record.DescribedType()->Write(dynamic_cast<const void*>(&record), &references);
    }
    // Takes only kinds that have both a reset and a write. The order of the result counts, since
    // the test compares whole vectors.
    std::vector<std::string> ResetDocuments() {
        std::vector<std::string> all;
        for (const SaveGame::KindRow& kind : SaveGame::AllKinds())
            if (kind.reset && kind.write)
                for (const auto& write : kind.write(*save)) all.push_back(write.id + ": " + ToJson(write.fields));
        return all;
    }

    // Gives everything that is the player's another value, each its own.
    void Vary(Value& value, std::string_view name, bool isStored) {
        // The flag is passed by value and inherited downwards: everything below a field such as
        // "saveables" counts as stored, while sibling fields are unaffected. List entries have no
        // name and rely on what they inherit.
        isStored |= name.starts_with("saveable") || name.ends_with("OfToday") || name.ends_with("AtDayOfYear") ||
                    name == "shieldList" || name == "hasChecked" || name == "hasDiscovered" || name == "currentLvl" ||
                    name == "collectedCash" || name == "weeklyRewardProgress";
        // Must follow the name check above, to undo what an enclosing "saveables" passed down.
        // Further down, hasChecked and hasDiscovered switch the flag on again for themselves.
        if (name == "enemyCollection") isStored = false;  // authored, but for two flags
        if (name == "learningState") return;
        // Maps and lists are walked even when not stored, because a stored field may lie deeper.
        // Among single values, null stays null and a bool becomes true. With next at 8, an
        // integer, a double and a text in turn become 8, 9.5 and "text 10".
        if (auto* map = value.As<Value::Map>())
            for (auto& [key, entry] : *map) Vary(entry, key, isStored);
        else if (auto* list = value.As<Value::List>())
            for (Value& entry : *list) Vary(entry, "", isStored);
        else if (!isStored || value.IsNull()) return;
        else if (value.As<bool>()) value = true;
        else if (value.As<std::int64_t>()) value = enumerations.contains(name) ? enumerations.at(name) : next++;
        else if (value.As<double>()) value = next++ + 0.5;
        else if (value.As<std::string>()) value = "text " + std::to_string(next++);
    }
    void VaryAllRecords() {
        for (const auto& record : records) {
            Value fields = Fields(*record);
            Vary(fields, "", false);
            Reading reading("record", &references);
            // Writes the varied fields back into the same record, so the live game holds them. Any
            // reading error means a varied value did not fit its field.
            record->DescribedType()->Read(dynamic_cast<void*>(record.get()), fields, reading);
            ASSERT_THAT(reading.errors, testing::IsEmpty());
        }
    }
};

TEST_F(KindsTest, EachKindComesBackAsItWasSavedAndNothingOfItIsInANewGame) {
    save->ResetSaveGame();
    const std::vector<std::string> newGame = ResetDocuments();
    Load();
    // An empty list would give Vary nothing to change, so these lists get two entries each before
    // the records are varied. Two entries also show whether one is mistaken for the other.
    save->upgradeItemsData->saveable.upgradeItems = {New<UpgradeItem>(), New<UpgradeItem>()};
    save->busShieldStoreData->shieldList = {New<BusSlotItem>(), New<BusSlotItem>()};
    save->scavengerData->saveables.currentRewards.rewards = {New<ScavengerCurrentReward>(),
                                                             New<ScavengerCurrentReward>()};
    save->playerData->saveables.lootBoxes = {New<LootContent>(), New<LootContent>()};
    save->tasksData->tasksOfToday = TaskList{New<TaskSaveableMetaData>(), New<TaskSaveableMetaData>()};
    VaryAllRecords();
    save->teamData->saveables.heroes = {"Rira"};  // only whom the game knows is in the squad

    // What is not stored as it is.
    save->playerData->saveables.gasolineNum = 0;
    // These assignments have to follow VaryAllRecords, which would overwrite them, and precede the
    // snapshot, which must hold what loading is expected to give.
    save->playerData->saveables.aluKeyReloadStartDateStr = "";
    save->playerData->saveables.currentVersion = App::Version();
    save->scavengerData->saveables.currentExplorationID = -1;
    save->scavengerData->saveables.startDateStr = "";
    save->compensationRewardData->moneyNum = save->compensationRewardData->rerollPointNum = 0;

    std::vector<Value> before;
    // Index i here belongs to records[i], which the last loop relies on.
    for (const auto& record : records) before.push_back(Fields(*record));

    const auto& location = *save->worldData->locationList[0];
    const Ref<AdventureData> adventure = location.adventureList[0];
    const ItemList items = save->upgradeItemsData->saveable.upgradeItems;
    // The calls run from top to bottom, and all of them are made before the first result is
    // awaited.
    const Task<bool> saves[] = {
        save->SaveSystemVersionDataToFirestore(),
        save->SaveGlobalLearningDataToFirestore(),
        save->SaveAdventureDataToFirestore(adventure),
        save->SaveMissionDataToFirestore(adventure->missionDataList[0]),
        save->SaveSupplyRunDataToFirestore(location.supplyRunList[0]),
        save->SaveMissionRewardToFirestore(adventure->missionRewardDataList[0]),
        save->SavePlayerDataToFirestore(),
        save->SaveSurvivorToFirestore(save->survivorsData->heroes[0]),
        save->SaveSurvivorToFirestore(save->survivorsData->heroes[1]),
        save->SaveStarRewardDataToFirestore(),
        save->SaveTeamDataToFirestore(),
        save->SaveDeployableToFirestore(save->deployablesData->deployables[0]),
        save->SaveSupportItemDataToFirestore(),
        save->SaveAchievementToFirestore(save->achievementsData->achievements[0]),
        save->SavePowerUpDataToFirestore(),
        save->SaveBusDataToFirestore(),
        save->SaveBusShieldStoreDataToFirestore(),
        save->SaveTeamMoraleDataToFirestore(),
        save->SaveMikesSkillDataToFirestore(),
        save->SaveEnemyEntryDataToFirestore(save->enemyCollectionData->saveables.enemyCollection[0]),
        save->SaveScavengeDataToFirestore(),
        save->SaveShopDailyOffersToFirestore(),
        save->SaveCinemaOffersToFirestore(),
        save->SaveWastelandBankVaultDataToFirestore(),
        save->SaveTasksOfTodayToFirestore(),
        save->SaveUpgradeItemDataToFirestore(items[0]),
        save->SaveUpgradeItemDataToFirestore(items[1]),
        save->SaveUserMetaDataToFirestore(),
    };
    // The loop variable refers into the array, so the subtraction gives the position of a failed
    // save: 2 means SaveAdventureDataToFirestore.
    for (const Task<bool>& task : saves) EXPECT_TRUE(Await(task)) << &task - saves;

    save->ResetSaveGame();
    // A varied value that survived the reset would show up here as a differing document.
    EXPECT_EQ(ResetDocuments(), newGame);
    Load();
    // Loading must yield a date that the snapshot does not expect, so it is checked by itself and
    // then emptied before the comparison.
    EXPECT_TRUE(save->playerData->userMeta.lastDate);
    save->playerData->userMeta.lastDate = {};
    // Bounded by the snapshot, so records added since then are not compared. A reference that now
    // leads to another record shows as a different number, and the type name tells which record
    // differs.
    for (std::size_t i = 0; i < before.size(); ++i)
        EXPECT_EQ(ToJson(Fields(*records[i])), ToJson(before[i])) << records[i]->DescribedType()->name;
}

}  // namespace
