#include "game/save/GameSaveManager.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/NewsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/data/units/TeamSnapshot.h"
#include "game/save/BootLoad.h"
#include "game/save/NewGame.h"
#include "game/save/account/CloudAccount.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/save/account/ExternalLoader.h"
#include "game/save/documents/DailyDocuments.h"
#include "game/save/documents/RecordDocuments.h"
#include "game/save/documents/SharedDocuments.h"
#include "game/save/documents/UpgradeItemDocuments.h"
#include "game/save/documents/UserDocuments.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using Utils::CloudAccount;
using Utils::DeveloperModeLayer;
using Utils::ExternalLoader;
using Utils::ExternalSystemStatus;

FIELDS(GameSaveManager, latestVersionData, saveSystemVersionData, globalLearningData, worldData, playerData,
       survivorsData, starRewardData, teamData, deployablesData, supportItemsData, achievementsData,
       powerUpInventoryData, busData, busShieldStoreData, teamMoraleData, mikesSkillData, shopData, enemyCollectionData,
       upgradeItemsData, scavengerData, currentWeeklyEventPlayerData, pvpData, tasksData, wastelandBankVaultData,
       cinemaData, newsData, compensationRewardData, hiddenLoaderMode)

Ref<GameSaveManager> GameSaveManager::SharedInstance;

void GameSaveManager::OnWake() {
    if (BecomeSharedForever(SharedInstance, this)) SaveManagerLink::SharedInstance = SharedInstance;
    latestVersionData.latestVersion = engine::App::Version();
}

namespace {

DocumentWrite WriteOf(const GameSaveManager& save, const StoredRecord& record) {
    return {save.SaveGameCollection(record.collection), record.id, record.write()};
}

DocumentWrites WritesOf(const GameSaveManager& save, const StoredRecords& records) {
    DocumentWrites writes;
    for (const StoredRecord& record : records) writes.push_back(WriteOf(save, record));
    return writes;
}

}  // namespace

// ---- the guard

bool GameSaveManager::IsUserMeta4FirestoreReady() {
    const Ref<CloudAccount> auth = CloudAccount::SharedInstance;
    if (!auth) return Report("Firebase Syncronization Failed: Firebase Auth instance is not exists!");

    UserMetaFirestore meta;
    const Ref<DeveloperModeLayer> developer = DeveloperModeLayer::SharedInstance;
    if (developer && developer->developerMode) {
        meta = {developer->testUserID, developer->testUserEmail, developer->testUserName, {}};
    } else {
        if (!auth->isInitialized)
            return Report("Firebase Syncronization Failed: Firebase Auth instance is not initialized!");
        const auto user = auth->GetCurrentUser();
        if (!user) return Report("Firebase Syncronization Failed: Firebase Auth CurrentUser is null!");
        if (user->id.empty())
            return Report("Firebase Syncronization Failed: Firebase Auth CurrentUser's UserId is an empty string!");
        meta = {user->id, user->email, user->displayName, {}};
    }
    meta.lastDate.myTimestamp = services::ServerTime();
    userId = meta.userID;
    userMetaFirestore = std::move(meta);
    if (userId != owner) isSaveGameLoaded = false;
    if (userId.empty()) {
        Log::Warning("Firebase Syncronization Failed: UserId is an empty string!");
        return false;
    }
    Log::Message("UserMeta for Firestore is ready.");
    return true;
}

bool GameSaveManager::Report(const std::string& problem) {
    if (const auto developer = DeveloperModeLayer::SharedInstance) developer->SetDebugMsg(problem);
    Log::Warning(problem);
    return false;
}

// ---- loading

void GameSaveManager::ResetSaveGame() {
    if (loading == Loading::RUNNING) throw std::logic_error("the save game can't be reset while it is being loaded");
    loading = Loading::NONE;
    owner = IsUserMeta4FirestoreReady() ? userId : "";
    ++resetCount;
    owed.clear();
    StartNewGame(*this);
}

Task<> GameSaveManager::PrepareLoading() { return Load(PrepareBootLoad, Loading::PREPARED); }

Task<> GameSaveManager::LoadGame() {
    if (loading == Loading::RUNNING) {  // for two sign-ins in a row: the records are filled once
        co_await EndOfLoading();
        if (isSaveGameLoaded) co_return;
    }
    co_await Load(BootLoad, Loading::NONE);
}

// What was loaded in part must not be saved.
Task<> GameSaveManager::Load(Task<> (*part)(GameSaveManager&), Loading next) {
    loading = Loading::RUNNING;
    try {
        co_await part(*this);
        if (IsUserMeta4FirestoreReady() && userId != owner)
            throw std::runtime_error("somebody else has signed in while the game was being loaded");
    } catch (...) {
        loading = Loading::NONE;
        owner.clear();
        throw;
    }
    loading = next;
}

Task<> GameSaveManager::EndOfLoading() {
    while (loading == Loading::RUNNING) co_await NextFrame();
}

Task<> GameSaveManager::TrySyncronizeUserMetaDatasFromFirestore() {
    co_await EndOfLoading();
    co_await ReadUserMeta(*this);
}
Task<> GameSaveManager::TrySyncronizeLatestVersionDataFromFirestore() { return ReadLatestVersions(*this); }
Task<> GameSaveManager::TrySyncronizeScavengerDataFromFirestore() { return ReadRecord(*this, ScavengerDocument); }
Task<> GameSaveManager::TrySyncronizeNewsDatasFromFirestore() { return ReadNews(*this); }

namespace {

DocumentWrites WriteEverything(GameSaveManager& save) {
    DocumentWrites all;
    const auto add = [&all](DocumentWrites writes) {
        std::move(writes.begin(), writes.end(), std::back_inserter(all));
    };
    for (const auto document :
         {GlobalLearningDocument, TeamDocument, SupportItemsDocument, BusDocument, BusShieldStoreDocument,
          TeamMoraleDocument, MikesSkillDocument, ScavengerDocument, WastelandBankVaultDocument})
        all.push_back(WriteOf(save, document(save)));
    for (const auto documents : {WorldDocuments, SurvivorDocuments, StarRewardDocuments, AchievementDocuments,
                                 EnemyEntryDocuments, DeployableDocuments, PowerUpDocuments})
        add(WritesOf(save, documents(save)));
    for (const Shared<UpgradeItem>& item : save.upgradeItemsData->saveable.upgradeItems)
        all.push_back(WriteItem(save, *item));
    for (const auto write :
         {WritePlayer, WriteTasksOfToday, WriteShopDailyOffers, WriteCinemaOffers, WriteSystemVersions})
        add(write(save));
    return all;
}

}  // namespace

Task<bool> GameSaveManager::HandRecordsOver() {
    if (!HasOwner() || !IsUserMeta4FirestoreReady()) co_return false;
    if (userId == owner) co_return true;
    const std::string account = userId;  // another one may sign in meanwhile
    const int begunAt = resetCount;
    co_await TrySyncronizeUserMetaDatasFromFirestore();
    const bool isWhole = HasOwner() && begunAt == resetCount && loading == Loading::NONE;
    if (isSavedGameInFirebaseExists || !isWhole) co_return false;
    const std::string before = std::exchange(owner, account);
    owed.clear();
    // The user's own document comes last: without it there is no save.
    const bool isStored = co_await Save(WriteEverything) && begunAt == resetCount && co_await Save(WriteUserMeta);
    if (begunAt != resetCount) co_return false;  // the records are somebody else's by now
    isSaveGameLoaded = isStored;
    if (isStored) {
        pvpData->userId = currentWeeklyEventPlayerData->userId = account;
        currentWeeklyEventPlayerData->userName = playerData->userMeta.userName;
    } else {
        owner = before;
        owed.clear();
    }
    co_return isStored;
}

// ---- the gate

Task<bool> GameSaveManager::Save(std::function<DocumentWrites()> writes) {
    const int askedAt = resetCount;
    ++openSaves;
    while (isSavingProcessAlreadyRunning || loading != Loading::NONE) co_await NextFrame();

    const Ref<ExternalLoader> overlay = hiddenLoaderMode ? nullptr : ExternalLoader::SharedInstance;
    if (overlay) {
        overlay->Show();
        overlay->status = ExternalSystemStatus::ON_SYNCRONIZING;
    }
    isSavingProcessAlreadyRunning = true;
    bool succeeded = false;
    try {
        // What was to be saved may have been reset since.
        if (askedAt == resetCount && MayWrite()) {
            WriteResult result = co_await Perform(WithOwed(writes()));
            succeeded = result.succeeded;
            if (askedAt == resetCount) owed = std::move(result.left);
        }
    } catch (const std::exception& error) {
        Log::Error(std::string("A save failed: ") + error.what());
    }
    isSavingProcessAlreadyRunning = false;
    --openSaves;
    if (overlay) overlay->status = ExternalSystemStatus::SUCCESS;
    co_return succeeded;
}

// What could not be stored comes first, unless it is replaced now.
DocumentWrites GameSaveManager::WithOwed(DocumentWrites writes) {
    DocumentWrites all = std::exchange(owed, {});
    for (DocumentWrite& write : writes) {
        if (write.way != DocumentWrite::UPDATE)
            std::erase_if(all, [&](const DocumentWrite& earlier) {
                return earlier.id == write.id && earlier.collection == write.collection;
            });
        all.push_back(std::move(write));
    }
    return all;
}

Task<bool> GameSaveManager::Write(std::function<DocumentWrites()> writes) {
    if (!MayWrite()) co_return false;
    WriteResult result = co_await Perform(writes());
    std::move(result.left.begin(), result.left.end(), std::back_inserter(owed));
    co_return result.succeeded;
}

bool GameSaveManager::MayWrite() {
    if (!IsUserMeta4FirestoreReady()) return false;
    if (userId == owner) return true;
    Log::Warning("Nothing is saved: the progress in memory does not belong to the signed-in user.");
    return false;
}

services::CollectionPath GameSaveManager::SaveGameCollection(const std::string& names) const {
    const services::CollectionPath saveGame = CloudAccount::SharedInstance->usersRef.Document(owner).Collection("SaveGame");
    const std::size_t slash = names.find('/');
    return names.empty() ? saveGame : saveGame.Document(names.substr(0, slash)).Collection(names.substr(slash + 1));
}

// ---- the saves

Task<bool> GameSaveManager::Save(Writer writes) {
    return Save([this, writes] { return writes(*this); });
}

Task<bool> GameSaveManager::Save(StoredRecord (*document)(const SaveManagerLink&)) {
    return Save([this, document] { return DocumentWrites{WriteOf(*this, document(*this))}; });
}

Task<bool> GameSaveManager::Save(std::vector<StoredRecord> (*documents)(const SaveManagerLink&)) {
    return Save([this, documents] { return WritesOf(*this, documents(*this)); });
}

template <class Entry, class Of>
Task<bool> GameSaveManager::SaveEntry(Entry entry, StoredRecord (*document)(Of&)) {
    return Save([this, entry, document] { return DocumentWrites{WriteOf(*this, document(*entry))}; });
}

// Entries of the campaign that share an identifier are one to the player.
template <class Entry>
Task<bool> GameSaveManager::SaveCampaignEntry(Ref<Entry> entry, StoredRecord (*document)(Entry&)) {
    return Save([this, entry, document] {
        const StoredRecord changed = document(*entry);
        const DocumentWrite write = WriteOf(*this, changed);
        const services::Document state{write.collection.Document(write.id), true, write.fields};
        for (const StoredRecord& other : WorldDocuments(*this))
            if (other.id == changed.id && other.collection == changed.collection) other.read(state);
        return DocumentWrites{write};
    });
}

Task<bool> GameSaveManager::SaveUserMetaDataToFirestore() { return Save(WriteUserMeta); }
Task<bool> GameSaveManager::SaveSystemVersionDataToFirestore() { return Save(WriteSystemVersions); }
Task<bool> GameSaveManager::SaveGlobalLearningDataToFirestore() { return Save(GlobalLearningDocument); }
Task<bool> GameSaveManager::SaveWorldDatasToFirestore() { return Save(WorldDocuments); }
Task<bool> GameSaveManager::SaveAdventureDataToFirestore(Ref<AdventureData> adventure) {
    return SaveCampaignEntry(adventure, AdventureDocument);
}
Task<bool> GameSaveManager::SaveMissionDataToFirestore(Ref<MissionData> mission) {
    return SaveCampaignEntry(mission, MissionDocument);
}
Task<bool> GameSaveManager::SaveSupplyRunDataToFirestore(Ref<MissionData> supplyRun) {
    return SaveCampaignEntry(supplyRun, SupplyRunDocument);
}
Task<bool> GameSaveManager::SaveMissionRewardToFirestore(Ref<MissionRewardData> reward) {
    return SaveCampaignEntry(reward, MissionRewardDocument);
}
Task<bool> GameSaveManager::SavePlayerDataToFirestore() { return Save(WritePlayer); }
Task<bool> GameSaveManager::SaveSurvivorDataToFirestore() { return Save(SurvivorDocuments); }
Task<bool> GameSaveManager::SaveSurvivorToFirestore(Shared<Survivor> survivor) {
    return SaveEntry(survivor, SurvivorDocument);
}
Task<bool> GameSaveManager::SaveStarRewardDataToFirestore() { return Save(StarRewardDocuments); }
Task<bool> GameSaveManager::SaveTeamDataToFirestore() { return Save(TeamDocument); }
Task<bool> GameSaveManager::SaveDeployableDataToFirestore() { return Save(DeployableDocuments); }
Task<bool> GameSaveManager::SaveDeployableToFirestore(Shared<Deployable> deployable) {
    return SaveEntry(deployable, DeployableDocument);
}
Task<bool> GameSaveManager::SaveSupportItemDataToFirestore() { return Save(SupportItemsDocument); }
Task<bool> GameSaveManager::SaveAchievementDataToFirestore() { return Save(AchievementDocuments); }
Task<bool> GameSaveManager::SaveAchievementToFirestore(Shared<Achievement> achievement) {
    return SaveEntry(achievement, AchievementDocument);
}
Task<bool> GameSaveManager::SavePowerUpDataToFirestore() { return Save(PowerUpDocuments); }
Task<bool> GameSaveManager::SaveBusDataToFirestore() { return Save(BusDocument); }
Task<bool> GameSaveManager::SaveBusShieldStoreDataToFirestore() { return Save(BusShieldStoreDocument); }
Task<bool> GameSaveManager::SaveTeamMoraleDataToFirestore() { return Save(TeamMoraleDocument); }
Task<bool> GameSaveManager::SaveMikesSkillDataToFirestore() { return Save(MikesSkillDocument); }
Task<bool> GameSaveManager::SaveEnemyCollectionDataToFirestore() { return Save(EnemyEntryDocuments); }
Task<bool> GameSaveManager::SaveEnemyEntryDataToFirestore(Shared<EnemyEntryData> entry) {
    return SaveEntry(entry, EnemyEntryDocument);
}
Task<bool> GameSaveManager::SaveScavengeDataToFirestore() { return Save(ScavengerDocument); }
Task<bool> GameSaveManager::SaveShopDailyOffersToFirestore() { return Save(WriteShopDailyOffers); }
Task<bool> GameSaveManager::SaveCinemaOffersToFirestore() { return Save(WriteCinemaOffers); }
Task<bool> GameSaveManager::SaveWastelandBankVaultDataToFirestore() { return Save(WastelandBankVaultDocument); }
Task<bool> GameSaveManager::SaveTasksOfTodayToFirestore() { return Save(WriteTasksOfToday); }
Task<bool> GameSaveManager::SavePvPDataForMatchmakingToFirestore() { return Save(WritePvPData); }
Task<bool> GameSaveManager::SaveCurrentWeeklyEventPlayerToFirestore(Shared<WeeklyEventData> event) {
    Log::Message("Start SyncronizeCurrentWeeklyEventPlayerToFirestore");
    return Save([this, event] { return WriteCurrentWeeklyEventPlayer(*this, event->weeklyEventUID); });
}
Task<bool> GameSaveManager::SaveWeeklyEventPlayerToFirestore(Ref<WeeklyEventPlayerData> entry) {
    return Save([this, entry] { return WriteWeeklyEventPlayer(*this, entry->weeklyEventUID, *entry); });
}
Task<bool> GameSaveManager::SaveUpgradeItemDataToFirestore(Shared<UpgradeItem> item) {
    return Save([this, item] { return DocumentWrites{WriteItem(*this, *item)}; });
}
Task<bool> GameSaveManager::SaveUpgradeItemWithoutDateDataToFirestore(Shared<UpgradeItem> item) {
    return Save([this, item] { return DocumentWrites{UpdateItemValues(*this, *item)}; });
}
Task<bool> GameSaveManager::SaveUpgradeItemChangeablesDataToFirestore(Shared<UpgradeItem> item) {
    return Save([this, item] {
        Log::Message("Saveback prepared");
        return DocumentWrites{UpdateItemChangeables(*this, *item)};
    });
}
Task<bool> GameSaveManager::SaveUpgradeItemChangeablesDataToFirestore(std::vector<Shared<UpgradeItem>> items) {
    return Save([this, items] {
        DocumentWrites writes;
        for (const Shared<UpgradeItem>& item : items) writes.push_back(UpdateItemChangeables(*this, *item));
        return writes;
    });
}
Task<bool> GameSaveManager::DeleteUpgradeItemDataFromFirestore(Shared<UpgradeItem> item) {
    return Save([this, item] { return DocumentWrites{DeleteItem(*this, *item)}; });
}

}  // namespace GVLEngine::SaveGame
