/*
 * Ties the game's records to the documents that keep them. Each row builds a StoredRecord whose
 * functions hold references into the live record, so a row must not outlive the record it was made
 * from. Most rows rely on Stored, which copies the fields that the record and its Firestore class
 * share; learning phases and the scavenger bring their own functions. The list functions gather
 * rows for whole collections, and WriteRecords turns rows into writes by calling their functions
 * at that moment.
 */
#include "game/save/documents/RecordDocuments.h"

#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using engine::Value;

namespace {

// Skips empty entries, so make can take its argument by reference. It appends to what is already
// there, which lets WorldDocuments mix several kinds in one list.
template <class Entry, class Make>
void Append(StoredRecords& documents, const std::vector<Entry>& entries, Make make) {
    for (const Entry& entry : entries)
        if (entry) documents.push_back(make(*entry));
}

template <class Entry, class Make>
StoredRecords ForEach(const std::vector<Entry>& entries, Make make) {
    StoredRecords documents;
    Append(documents, entries, make);
    return documents;
}

// The entry's name, for those who look at the documents. It is never read.
StoredRecord WithName(StoredRecord document, const char* field, const std::string& name) {
    // The earlier function is moved into the new one, which calls it first and then sets the extra
    // field on its result. The name is copied when the row is made, while field stays a bare
    // pointer and so has to be a literal or something that lives as long.
    document.write = [write = std::move(document.write), field, name] {
        Value fields = write();
        fields.At(field) = name;
        return fields;
    };
    return document;
}

// Only the states that the game still knows are taken.
void ReadLearningPhases(GlobalLearningData& learning, const services::Document& document) {
    // Phases are matched by their state and changed in place. One that the document doesn't
    // mention keeps its hasLearned, and a stored null entry is passed over.
    for (const auto& stored : document.As<GlobalLearningDataFirestore>().learningPhases)
        if (const auto phase = stored ? learning.GetPhase(stored->learningState) : nullptr)
            phase->hasLearned = stored->hasLearned;
}

// The start is a parameter because the two callers differ in it: the normal write passes the
// server's time, the late one the date already known. It is nested under myTimestamp, the shape
// that ReadScavenger gets back through parseMyTimestamp.
Value WriteScavenger(const ScavengerSaveableMetaData& saveables, Value start) {
    Value fields = services::FieldsOf(saveables.currentRewards);
    return Value::Map{{"currentExplorationID", saveables.currentExplorationID},
                      {"startDate", Value::Map{{"myTimestamp", std::move(start)}}},
                      {"currentRewards", std::move(fields)}};
}

// An exploration ID of -1 means that none is under way. The stored start is then ignored and an
// empty DateTime set, because the document gets a start time with every write, even when no
// exploration runs.
void ReadScavenger(ScavengerSaveableMetaData& saveables, const services::Document& document) {
    const auto stored = document.As<ScavengerSaveableFirestore>();
    saveables.currentExplorationID = stored.currentExplorationID;
    const bool isUnderWay = stored.currentExplorationID != -1;
    saveables.SetStartDate(isUnderWay ? stored.startDate.parseMyTimestamp() : DateTime());
    // The raw fields are asked, since the typed object can't tell a missing list from an empty
    // one. Without a stored list the rewards in memory stay as they are.
    if (!document.fields["currentRewards"]["rewards"].IsNull()) saveables.currentRewards = stored.currentRewards;
}

}  // namespace

// Writing takes all fields of the saveables, but reading goes through ReadLearningPhases, so that
// the list of phases in memory is never replaced as a whole by the stored one. The record is
// dereferenced here and must be set.
StoredRecord GlobalLearningDocument(const Records& records) {
    GlobalLearningData& learning = *records.globalLearningData;
    return {"", "GlobalLearningData", [&learning] { return services::FieldsOf(learning.saveables); },
            [&learning](const services::Document& document) { ReadLearningPhases(learning, document); }};
}
StoredRecord TeamDocument(const Records& records) {
    return Stored<TeamDataFirestore>("", "TeamData", records.teamData->saveables);
}
StoredRecord SupportItemsDocument(const Records& records) {
    return Stored<SupportItemsFirestore>("", "SupportItems", records.supportItemsData->saveable);
}
StoredRecord BusDocument(const Records& records) {
    return Stored<BusDataFirestore>("", "BusData", records.busData->saveables);
}
// The record itself is the part here, not a saveables member, so a field added to it is stored as
// soon as the Firestore class has one of the same name and type.
StoredRecord BusShieldStoreDocument(const Records& records) {
    return Stored<BusShieldStoreDataFirestore>("", "BusShieldStoreData", *records.busShieldStoreData);
}
StoredRecord TeamMoraleDocument(const Records& records) {
    return Stored<TeamMoraleDataFirestore>("", "TeamMoraleData", records.teamMoraleData->saveables);
}
StoredRecord MikesSkillDocument(const Records& records) {
    return Stored<MikesSkillDataFirestore>("", "MikesSkillData", records.mikesSkillData->saveables);
}
// The start is the time of the write: only the database's clock counts. A late write keeps the start that is known.
StoredRecord ScavengerDocument(const Records& records) {
    // The late function returns a null Value when no start is known. MakeLate then leaves the
    // normal fields in place, and the write still carries the server's time.
    ScavengerSaveableMetaData& saveables = records.scavengerData->saveables;
    return {"", "ScavengerData", [&saveables] { return WriteScavenger(saveables, services::ServerTime()); },
            [&saveables](const services::Document& document) { ReadScavenger(saveables, document); },
            [&saveables] { return saveables.startDate ? WriteScavenger(saveables, saveables.startDate) : Value(); }};
}
StoredRecord WastelandBankVaultDocument(const Records& records) {
    return Stored<WastelandBankVaultDataFirestore>("ShopData/BankVault", "CurrentStatus",
                                                   *records.wastelandBankVaultData);
}

// The UID is the document's id, here and in the other rows that use it. Two entries with the same
// UID would share one document, and a changed UID leads to a different one.
StoredRecord AdventureDocument(AdventureData& adventure) {
    return Stored<AdventureDataFirestore>("Adventures/AdventureDatas", adventure.UID, adventure.saveables);
}
StoredRecord MissionDocument(MissionData& mission) {
    return Stored<MissionDataFirestore>("Adventures/MissionDatas", mission.UID, mission.saveables);
}
// A supply run is a MissionData like a mission, but has its own collection and its own Firestore
// class. Passing one to MissionDocument would compile and store it in the wrong place.
StoredRecord SupplyRunDocument(MissionData& supplyRun) {
    return Stored<SupplyRunDataFirestore>("Adventures/SupplyRunDatas", supplyRun.UID, supplyRun.saveables);
}
StoredRecord MissionRewardDocument(MissionRewardData& reward) {
    return Stored<MissionRewardDataFirestore>("Adventures/MissionRewardDatas", reward.UID, reward.saveables);
}
// The hero's name is both the document's id and the extra heroName field, so renaming a hero makes
// the survivor look for a different document.
StoredRecord SurvivorDocument(Survivor& survivor) {
    const std::string name = survivor.heroData ? survivor.heroData->name : "";
    return WithName(Stored<SurvivorDataFirestore>("SurvivorsData/Survivors", name, survivor.saveables), "heroName",
                    name);
}
// The spelling of the collection path is part of the stored address. Changing a letter here would
// point reads and writes at another collection.
StoredRecord StarRewardDocument(StarReward& reward) {
    return Stored<StarRewardDataFirestore>("StarRewardData/StarRwards", reward.UID, reward.saveables);
}
StoredRecord AchievementDocument(Achievement& achievement) {
    return Stored<AchievementDataFirestore>("AchievementData/Achievements", achievement.UID, achievement.saveables);
}
// The entry is its own part. Its enemyName is empty when no enemy data is linked, which does no
// harm to loading because the UID identifies the document.
StoredRecord EnemyEntryDocument(EnemyEntryData& entry) {
    return WithName(Stored<EnemyEntryDataFirebase>("EnemyCollectionData/EnemyEntires", entry.UID, entry), "enemyName",
                    entry.enemyData ? entry.enemyData->name : "");
}
StoredRecord DeployableDocument(Deployable& deployable) {
    return Stored<DeployableFirestore>("DeployableData/Deployables", deployable.UID, deployable.saveable);
}
StoredRecord PowerUpDocument(PowerUpInventoryItem& item) {
    return Stored<PowerUpDataFirestore>("PowerUpData/PowerUps", item.UID, item.saveables);
}

// Walks the campaign from the top: for each location its adventures, each followed by its missions
// and mission rewards, and then the location's supply runs. A location with one adventure, two
// missions, one reward and one supply run gives five documents in that order. An empty location or
// adventure is skipped with all that hangs below it.
StoredRecords WorldDocuments(const Records& records) {
    StoredRecords documents;
    for (const Ref<LocationData>& location : records.worldData->locationList) {
        if (!location) continue;
        for (const Ref<AdventureData>& adventure : location->adventureList) {
            if (!adventure) continue;
            documents.push_back(AdventureDocument(*adventure));
            Append(documents, adventure->missionDataList, MissionDocument);
            Append(documents, adventure->missionRewardDataList, MissionRewardDocument);
        }
        Append(documents, location->supplyRunList, SupplyRunDocument);
    }
    return documents;
}
StoredRecords SurvivorDocuments(const Records& records) {
    return ForEach(records.survivorsData->heroes, SurvivorDocument);
}
StoredRecords StarRewardDocuments(const Records& records) {
    return ForEach(records.starRewardData->starRewards, StarRewardDocument);
}
StoredRecords AchievementDocuments(const Records& records) {
    return ForEach(records.achievementsData->achievements, AchievementDocument);
}
StoredRecords EnemyEntryDocuments(const Records& records) {
    return ForEach(records.enemyCollectionData->saveables.enemyCollection, EnemyEntryDocument);
}
StoredRecords DeployableDocuments(const Records& records) {
    return ForEach(records.deployablesData->deployables, DeployableDocument);
}
StoredRecords PowerUpDocuments(const Records& records) {
    return ForEach(records.powerUpInventoryData->inventory, PowerUpDocument);
}

// Both functions of a row are called here, so a write holds the values of this moment and later
// changes to the record need a new write. Rows without a late function get a null Value, which
// makes MakeLate do nothing. The way stays at its default, SET.
DocumentWrites WriteRecords(const GameSaveManager& save, const StoredRecords& records) {
    DocumentWrites writes;
    for (const StoredRecord& record : records)
        writes.push_back({.collection = save.SaveGameCollection(record.collection),
                          .id = record.id,
                          .fields = record.write(),
                          .lateFields = record.writeLate ? record.writeLate() : Value()});
    return writes;
}

}  // namespace GVLEngine::SaveGame
