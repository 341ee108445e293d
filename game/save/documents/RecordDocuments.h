/*
 * Offers a StoredRecord for each kind of record and lists of them for whole collections, ready to
 * be read into or passed to WriteRecords. Single-document functions take the linked records and
 * pick theirs, while entry functions take the entry itself. The results refer to the records they
 * were made from, so make them when needed and drop them before the records go.
 */
#pragma once
#include "game/data/SaveManagerLink.h"
#include "game/save/documents/DocumentWrite.h"
#include "game/save/documents/StoredRecord.h"

// The documents of all records that are stored as they are: one row for each kind.
namespace GVLEngine::Data {
struct Achievement;
struct AdventureData;
struct MissionData;
struct MissionRewardData;
struct PowerUpInventoryItem;
struct StarReward;
}  // namespace GVLEngine::Data

namespace GVLEngine::SaveGame {

class GameSaveManager;
using Records = Data::SaveManagerLink;

// ---- one document for a record
StoredRecord GlobalLearningDocument(const Records& records);
StoredRecord TeamDocument(const Records& records);
StoredRecord SupportItemsDocument(const Records& records);
StoredRecord BusDocument(const Records& records);
StoredRecord BusShieldStoreDocument(const Records& records);
StoredRecord TeamMoraleDocument(const Records& records);
StoredRecord MikesSkillDocument(const Records& records);
// Unlike the other rows, this one has a late function too, so a write that was held back doesn't
// restart the exploration's clock.
StoredRecord ScavengerDocument(const Records& records);
StoredRecord WastelandBankVaultDocument(const Records& records);

// ---- one for each entry
StoredRecord AdventureDocument(Data::AdventureData& adventure);
StoredRecord MissionDocument(Data::MissionData& mission);
// Takes the same type as MissionDocument, so the compiler won't notice when the two are mixed up.
StoredRecord SupplyRunDocument(Data::MissionData& supplyRun);
StoredRecord MissionRewardDocument(Data::MissionRewardData& reward);
StoredRecord SurvivorDocument(Data::Survivor& survivor);
StoredRecord StarRewardDocument(Data::StarReward& reward);
StoredRecord AchievementDocument(Data::Achievement& achievement);
StoredRecord EnemyEntryDocument(Data::EnemyEntryData& entry);
StoredRecord DeployableDocument(Data::Deployable& deployable);
StoredRecord PowerUpDocument(Data::PowerUpInventoryItem& item);

using StoredRecords = std::vector<StoredRecord>;
StoredRecords WorldDocuments(const Records& records);  // of four collections, as they follow each other in the campaign
StoredRecords SurvivorDocuments(const Records& records);
StoredRecords StarRewardDocuments(const Records& records);
StoredRecords AchievementDocuments(const Records& records);
StoredRecords EnemyEntryDocuments(const Records& records);
StoredRecords DeployableDocuments(const Records& records);
StoredRecords PowerUpDocuments(const Records& records);

// Calls the write functions at once, and needs the save to turn each row's collection into a full
// path.
DocumentWrites WriteRecords(const GameSaveManager& save, const StoredRecords& records);

}  // namespace GVLEngine::SaveGame
