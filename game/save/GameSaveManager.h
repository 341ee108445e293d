#pragma once
#include "game/Common.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/PlayerDataFirestore.h"
#include "game/save/DataVersions.h"
#include "game/save/Kinds.h"
#include "game/save/SaveGate.h"

namespace GVLEngine::Data {
struct Achievement;
struct AdventureData;
struct HeroData;
struct MissionData;
struct MissionRewardData;
struct WeeklyEventData;
}  // namespace GVLEngine::Data

namespace GVLEngine::SaveGame {

struct StoredRecord;

enum class HandOver { DONE, HAS_A_SAVE, FAILED };

// The owner of all that the player has, for the whole run of the program. Whoever changes a record has it saved here,
// usually without waiting. All saves that are asked for within one frame are stored together, as the records are at its
// end; while others are being stored, they wait. A save answers whether all went well. What could not be stored follows
// with the next save, and before a read. A save goes on when its caller no longer waits for it.
//
// The records belong to the player for whom `ResetSaveGame` ran last, or to whom they have been handed over since, and
// to nobody after a load that failed. They are never written into the save of anybody else.
class GameSaveManager : public Component, public Data::SaveManagerLink {
    using Saved = Task<bool>;

public:
    static Ref<GameSaveManager> SharedInstance;

    LatestVersionData latestVersionData;
    SaveSystemVersionData saveSystemVersionData;
    std::string userId;  // of the signed-in user that the guard found last
    Data::UserMetaFirestore userMetaFirestore;
    bool isSaveGameLoaded = false;
    bool isSavedGameInFirebaseExists = false;
    bool isSavingProcessAlreadyRunning = false;
    bool heroCheckNeeded = false;  // the map looks whether this hero's unlocking is still to be shown
    Ref<Data::HeroData> checkableHeroData;
    bool hiddenLoaderMode = false;  // saves leave the status overlay alone

    void OnWake() override;

    // The guard before all work with the database: whether somebody is signed in. Refreshes the two fields on the user.
    bool IsUserMeta4FirestoreReady();

    // ---- loading: `ResetSaveGame`, `PrepareLoading`, `LoadGame`. After a failure, all of it again. It fails too when
    // somebody else has signed in meanwhile, or when it is called off; `EndWith` calls it off.
    // To a new game, in memory only; refused while a load runs. Saves then wait for the end of the load, unless the
    // user was just found to have no save.
    void ResetSaveGame();
    Task<> PrepareLoading();
    Task<> LoadGame();
    void CallOffLoading() { gate.CallOffLoad(); }
    // Tells whether there is a save. Comes first for whoever signs in, and lets a load that still runs end.
    Task<> TrySyncronizeUserMetaDatasFromFirestore();
    Task<> TrySyncronizeLatestVersionDataFromFirestore();
    Task<> TrySyncronizeScavengerDataFromFirestore();
    Task<> TrySyncronizeNewsDatasFromFirestore();
    // Gives the progress in memory to the signed-in user, all of it stored anew. Unless it is done, nothing
    // changes. Throws when the store can't be read.
    Task<HandOver> HandRecordsOver();

    // ---- saving
    bool HasOpenSaves() const { return gate.HasOpenSaves(); }  // also those that wait for their turn
    // For closing: saves what the running battle has done for the day's tasks, lets the open saves end, and tries once
    // more what is owed.
    Task<> FinishSaves();
    Saved SaveUserMetaDataToFirestore();
    Saved SaveSystemVersionDataToFirestore();
    Saved SaveGlobalLearningDataToFirestore() override;
    Saved SaveWorldDatasToFirestore();
    Saved SaveAdventureDataToFirestore(Ref<Data::AdventureData> adventure);
    Saved SaveMissionDataToFirestore(Ref<Data::MissionData> mission);
    Saved SaveSupplyRunDataToFirestore(Ref<Data::MissionData> supplyRun);
    Saved SaveMissionRewardToFirestore(Ref<Data::MissionRewardData> reward);
    Saved SavePlayerDataToFirestore() override;
    Saved SaveSurvivorDataToFirestore();
    Saved SaveSurvivorToFirestore(Shared<Data::Survivor> survivor) override;
    Saved SaveStarRewardDataToFirestore();
    Saved SaveTeamDataToFirestore() override;
    Saved SaveDeployableDataToFirestore();
    Saved SaveDeployableToFirestore(Shared<Data::Deployable> deployable) override;
    Saved SaveSupportItemDataToFirestore() override;
    Saved SaveAchievementDataToFirestore();
    Saved SaveAchievementToFirestore(Shared<Data::Achievement> achievement) override;
    Saved SavePowerUpDataToFirestore() override;
    Saved SaveBusDataToFirestore();
    Saved SaveBusShieldStoreDataToFirestore();
    Saved SaveTeamMoraleDataToFirestore();
    Saved SaveMikesSkillDataToFirestore();
    Saved SaveEnemyCollectionDataToFirestore();
    Saved SaveEnemyEntryDataToFirestore(Shared<Data::EnemyEntryData> entry) override;
    Saved SaveScavengeDataToFirestore() override;
    Saved SaveShopDailyOffersToFirestore() override;
    Saved SaveCinemaOffersToFirestore() override;
    Saved SaveWastelandBankVaultDataToFirestore();
    Saved SaveTasksOfTodayToFirestore() override;
    Saved SavePvPDataForMatchmakingToFirestore();
    Saved SaveCurrentWeeklyEventPlayerToFirestore(Shared<Data::WeeklyEventData> event);
    Saved SaveWeeklyEventPlayerToFirestore(Ref<Data::WeeklyEventPlayerData> entry);
    // An item as a new one; its values; who wears it, its level and its marks.
    Saved SaveUpgradeItemDataToFirestore(Shared<Data::UpgradeItem> item) override;
    Saved SaveUpgradeItemWithoutDateDataToFirestore(Shared<Data::UpgradeItem> item) override;
    Saved SaveUpgradeItemChangeablesDataToFirestore(Shared<Data::UpgradeItem> item);
    Saved SaveUpgradeItemChangeablesDataToFirestore(std::vector<Shared<Data::UpgradeItem>> items);
    Saved DeleteUpgradeItemDataFromFirestore(Shared<Data::UpgradeItem> item);

    // ---- for the readers and writers of documents
    SaveGate gate;
    // The owner's "SaveGame", or a collection of a document in it: "SurvivorsData/Survivors".
    services::CollectionPath SaveGameCollection(const std::string& names = "") const;
    bool HasOwner() const { return gate.HasOwner(); }
    // Without waiting for a turn, for what loading has to write.
    Saved Write(std::function<DocumentWrites()> writes);
    DESCRIBED

private:
    using Reader = Task<> (*)(GameSaveManager&);

    bool Report(const std::string& problem);
    bool IsOwnerSignedIn();

    Task<> ReadInTurn(Reader read);
    Task<> LoadPart(Reader read);
    void ThrowUnlessLoadedWell();

    Task<HandOver> HandOverInTurn();
    DocumentWrites WritesForSignedInUser();

    Saved SaveInTurn(std::function<DocumentWrites()> writes);
    Task<> StoreAskedSaves();
    Saved Save(std::function<DocumentWrites()> writes);
    Saved Save(Kind kind);
    template <class Entry, class Of>
    Saved SaveEntry(Entry entry, StoredRecord (*document)(Of&));
    template <class Entry>
    Saved SaveCampaignEntry(Ref<Entry> entry, StoredRecord (*document)(Entry&));
};

}  // namespace GVLEngine::SaveGame
