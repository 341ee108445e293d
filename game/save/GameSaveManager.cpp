/*
 * Keeps one player's progress in memory and moves it to and from the Firestore documents, with
 * `gate` deciding who may work at a time and whose records these are. A save is a function that
 * makes document writes; it is asked for at the gate, run at the end of a frame and answered
 * together with the others. Loads and hand-overs take a turn at the same gate, so they don't mix
 * with a store in progress. The guard `IsUserMeta4FirestoreReady` refreshes `userId`, which is
 * compared with `gate.Owner()` before saves are written. `ResetSaveGame`, `PrepareLoading` and
 * `LoadGame` run in that order.
 */
#include "game/save/GameSaveManager.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/ServiceLinks.h"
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
#include "game/save/account/CloudAccount.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/save/account/ExternalLoader.h"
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

// Only the instance that becomes the shared one is also published through `SaveManagerLink`, so
// code that knows just the link reaches the same object.
void GameSaveManager::OnWake() {
    if (BecomeSharedForever(SharedInstance, this)) SaveManagerLink::SharedInstance = SharedInstance;
    latestVersionData.latestVersion = engine::App::Version();
}

namespace {

// Tells the player, for as long as it exists, that the game is being saved.
class SavingSign {
public:
    // The overlay is chosen once, here. If `hiddenLoaderMode` changes while the save runs, the
    // destructor still finishes the overlay that was shown, or still leaves it alone.
    explicit SavingSign(GameSaveManager& save)
        : save(save), overlay(save.hiddenLoaderMode ? nullptr : ExternalLoader::SharedInstance) {
        if (overlay) {
            overlay->Show();
            overlay->status = ExternalSystemStatus::ON_SYNCRONIZING;
        }
        save.isSavingProcessAlreadyRunning = true;
    }
    // Runs however the enclosing coroutine ends, also by an exception, so the running flag can't
    // stay set.
    ~SavingSign() {
        save.isSavingProcessAlreadyRunning = false;
        if (!overlay) return;
        // FAILED needs both: writes that are still owed and a problem text to show with them.
        if (!save.gate.Owes() || save.gate.Problem().empty()) overlay->status = ExternalSystemStatus::SUCCESS;
        else overlay->SetStatusText(ExternalSystemStatus::FAILED, "Progress can't be saved: " + save.gate.Problem());
    }
    SavingSign(const SavingSign&) = delete;

private:
    GameSaveManager& save;
    const Ref<ExternalLoader> overlay;
};

// What the caller gets of work that has the gate's turn: `EndWith` ends the waiting for it, never the work half done.
template <class T>
Task<T> Shielded(Task<T> work) {
    co_return co_await work;
}

}  // namespace

// ---- the guard

bool GameSaveManager::IsUserMeta4FirestoreReady() {
    // The user is gathered in a local `meta` and reaches the fields only after the checks. A
    // `Report` on the way leaves `userId` and `userMetaFirestore` as the last successful look left
    // them.
    const Ref<CloudAccount> auth = CloudAccount::SharedInstance;
    if (!auth) return Report("Firebase Syncronization Failed: Firebase Auth instance is not exists!");

    UserMetaFirestore meta;
    const Ref<DeveloperModeLayer> developer = DeveloperModeLayer::SharedInstance;
    // In developer mode the test user stands in for the signed-in one, and the login need not be
    // initialized; only the `CloudAccount` instance must exist.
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
    // Has to come before `meta` is moved from.
    userId = meta.userID;
    userMetaFirestore = std::move(meta);
    // Progress loaded for one account doesn't count as loaded for another. After a change of user,
    // `LoadGame` therefore doesn't return early on the old flag.
    if (userId != gate.Owner()) isSaveGameLoaded = false;
    // A signed-in account without an id was turned away above, so this catches a developer's empty
    // test id. The fields have been replaced by then.
    if (userId.empty()) {
        Log::Warning("Firebase Syncronization Failed: UserId is an empty string!");
        return false;
    }
    Log::Message("UserMeta for Firestore is ready.");
    return true;
}

// The result is false in every case, so that a guard can report and give up in one `return`.
bool GameSaveManager::Report(const std::string& problem) {
    if (const auto developer = DeveloperModeLayer::SharedInstance) developer->SetDebugMsg(problem);
    Log::Warning(problem);
    return false;
}

// The guard must come first: it refreshes `userId`, which the last comparison relies on.
bool GameSaveManager::IsOwnerSignedIn() { return IsUserMeta4FirestoreReady() && HasOwner() && userId == gate.Owner(); }

// ---- loading

void GameSaveManager::ResetSaveGame() {
    // The gate gets its new owner before any record is touched, so if it throws, the records stay
    // as they were. Kinds without a `reset`, such as the news, keep their contents.
    gate.Reset(IsUserMeta4FirestoreReady() ? userId : "");
    for (const KindRow& kind : AllKinds())
        if (kind.reset) kind.reset(*this);
}

// Ends only a part of the load; `EndAll` is left to `LoadGame`, and `isSaveGameLoaded` is not set
// here. If the part fails, the exception leaves before `EndPart` is reached.
Task<> GameSaveManager::PrepareLoading() {
    SaveGate::Load load(gate);
    co_await LoadPart(PrepareBootLoad);
    ThrowUnlessLoadedWell();
    load.EndPart();
}

Task<> GameSaveManager::LoadGame() {
    if (gate.IsLoadRunning()) {  // for two sign-ins in a row: the records are filled once
        while (gate.IsLoadRunning()) co_await NextFrame();
        // If the load that was waited for failed, the flag is not set and this caller goes on to
        // load by itself.
        if (isSaveGameLoaded) co_return;
    }
    {
        // The inner block destroys this guard before the flag is set and the extra frame passes.
        SaveGate::Load load(gate);
        co_await LoadPart(BootLoad);
        ThrowUnlessLoadedWell();
        load.EndAll();
    }
    isSaveGameLoaded = true;
    co_await NextFrame();
}

// With a guard of its own: it outlives a caller that is ended, and until it stops nobody may reset the records.
Task<> GameSaveManager::LoadPart(Reader read) {
    SaveGate::Load load(gate);
    // A load that was called off reads nothing more. The part still ends normally, and
    // `ThrowUnlessLoadedWell` in the caller turns the spoiled gate into an exception.
    if (!gate.IsSpoiled()) co_await ReadInTurn(read);
    load.EndPart();
}

// The first error needs another user to be found. When the guard finds nobody, only a spoiled gate
// makes this throw.
void GameSaveManager::ThrowUnlessLoadedWell() {
    if (IsUserMeta4FirestoreReady() && userId != gate.Owner())
        throw std::runtime_error("somebody else has signed in while the game was being loaded");
    if (gate.IsSpoiled()) throw std::runtime_error("the loading of the game was called off");
}

// What is stored must not replace in memory what is newer and still owed, also to a player who has left.
Task<> GameSaveManager::ReadInTurn(Reader read) {
    while (gate.IsTaken()) co_await NextFrame();
    // Nothing is awaited between the last look at `IsTaken` and this line, so no other task of the
    // same thread can take the turn in between.
    const SaveGate::Turn turn(gate);
    if (gate.Owes()) {
        // The empty list adds no writes of its own; the call is there to try the owed ones again.
        // If some remain, the exception comes before `read`, and the records in memory are not
        // overwritten.
        co_await gate.Store({});
        if (gate.Owes()) throw services::DocumentError("earlier progress could not be stored yet");
    }
    co_await read(*this);
}

// Without a loaded game this goes through `ReadInTurn`, and so it throws when earlier progress
// can't be stored first.
Task<> GameSaveManager::TrySyncronizeUserMetaDatasFromFirestore() {
    while (gate.IsLoadRunning()) co_await NextFrame();
    // A game in play goes on whatever the answer is, so what it owes need not hold the answer up.
    co_await (isSaveGameLoaded ? ReadUserMeta(*this) : ReadInTurn(ReadUserMeta));
}

// Lets the open saves end first, since reading would replace a change in memory that is not stored
// yet. It stops waiting once a load is due, because saves then wait for that load themselves.
Task<> GameSaveManager::TrySyncronizeScavengerDataFromFirestore() {
    while (gate.HasOpenSaves() && !gate.AwaitsLoad()) co_await NextFrame();
    // Both conditions are looked at after the waiting, as the user or the state of the gate may
    // have changed meanwhile. If either fails, the records stay as they are and one frame passes.
    if (IsOwnerSignedIn() && !gate.AwaitsLoad()) co_await ReadInTurn(RowOf(Kind::Scavenger).read);
    else co_await NextFrame();
}

// Goes straight to its reader, without a turn, so it doesn't wait for saves or loads.
Task<> GameSaveManager::TrySyncronizeLatestVersionDataFromFirestore() { return ReadLatestVersions(*this); }
Task<> GameSaveManager::TrySyncronizeNewsDatasFromFirestore() { return ReadNews(*this); }

// ---- handing over

Task<HandOver> GameSaveManager::HandRecordsOver() { return Shielded(HandOverInTurn()); }

// Say the records belong to A, and B signs in without a root document. What A is still owed is
// stored, copies of all records are written for B as one, and only then do the gate and the
// records in memory change to B. If B has a root document, the answer is HAS_A_SAVE and nothing is
// written.
Task<HandOver> GameSaveManager::HandOverInTurn() {
    using enum HandOver;
    // Answers at once instead of waiting: records that still await a load are not whole enough to
    // be given away.
    if (gate.AwaitsLoad()) co_return FAILED;
    const SaveGate::Ticket ticket(gate);
    while (ticket.MustWait()) co_await NextFrame();
    // The guard stands last so that `userId` is fresh for the comparison with the owner below.
    if (!ticket.IsValid() || !HasOwner() || !IsUserMeta4FirestoreReady()) co_return FAILED;
    if (userId == gate.Owner()) co_return DONE;

    const SaveGate::Turn turn(gate);
    const UserMetaFirestore account = userMetaFirestore;  // another one may sign in meanwhile
    // Runs the guard again at each call, so it sees a change of user that happened during a
    // `co_await`. Each longer wait below is followed by such a check or by one of the ticket.
    const auto isStillSignedIn = [&] { return IsUserMeta4FirestoreReady() && userId == account.userID; };
    const services::Document root = co_await ReadDocument(CloudAccount::SharedInstance->usersRef.Document(userId));
    if (!ticket.IsValid() || !isStillSignedIn()) co_return FAILED;
    if (root.exists) co_return HAS_A_SAVE;

    // Shown only from here on, so a hand-over that is refused above doesn't disturb the overlay.
    const SavingSign sign(*this);
    // The owed writes belong to the former owner and must be stored before the gate changes hands.
    co_await gate.Store({});
    if (gate.Owes()) co_return FAILED;
    DocumentWrites all = co_await CopyWeeklyEntries(gate.Owner(), account);
    if (!ticket.IsValid() || !isStillSignedIn()) co_return FAILED;
    // `WritesForSignedInUser` aims at `userId`, which the check just above has confirmed to be
    // `account.userID`. Nothing may be awaited between the two.
    std::ranges::move(WritesForSignedInUser(), std::back_inserter(all));
    // Nothing in memory has changed owner up to here, so a failure leaves the former owner in
    // place.
    if (!co_await PerformAsOne(all) || !ticket.IsValid()) co_return FAILED;
    gate.HandOver(account.userID);
    TakeIntoProfile(*this, account);
    // These two records carry the owner's id themselves and would otherwise still name the former
    // one.
    pvpData->userId = currentWeeklyEventPlayerData->userId = account.userID;
    currentWeeklyEventPlayerData->userName = account.userName;
    isSaveGameLoaded = isSavedGameInFirebaseExists = true;
    co_return DONE;
}

DocumentWrites GameSaveManager::WritesForSignedInUser() {
    // `SaveGameCollection` builds its paths from `gate.Owner()`. While this object exists the new
    // user takes that place, so the writers need not know about the hand-over.
    const SaveGate::AsIfOwnedBy user(gate, userId);
    DocumentWrites all;
    // Kinds without a `write` add nothing; the weekly entries come from `CopyWeeklyEntries` in the
    // caller.
    for (const KindRow& kind : AllKinds())
        if (kind.write) std::ranges::move(kind.write(*this), std::back_inserter(all));
    for (DocumentWrite& write : all) write.MakeLate();
    return all;
}

// ---- saving

Task<bool> GameSaveManager::Save(std::function<DocumentWrites()> writes) {
    return Shielded(SaveInTurn(std::move(writes)));
}

// Whichever caller need not wait stores for all. If three saves are asked for in one frame, the
// first runs `StoreAskedSaves`, which answers all three; the other two find their answer in the
// loop condition and never store anything.
Task<bool> GameSaveManager::SaveInTurn(std::function<DocumentWrites()> writes) {
    const SaveGate::Ticket ticket(gate);
    const auto save = gate.Ask(std::move(writes));
    while (ticket.IsValid() && !save->answer) {
        if (ticket.MustWait()) co_await NextFrame();
        else co_await StoreAskedSaves();
    }
    // Without an answer, because the ticket lost its validity first, the save counts as failed.
    co_return save->answer.value_or(false);
}

// A price and what was paid for it change within one frame, and each has its save asked for. So a frame's saves are
// stored together, at its end.
Task<> GameSaveManager::StoreAskedSaves() {
    // Taken before the wait for the end of the frame, so a read that waits for its turn can't
    // start in between.
    const SaveGate::Turn turn(gate);
    const SavingSign sign(*this);
    co_await engine::EndOfFrame();
    // A reset may have come during the wait. The saves are then not taken, and the loop in
    // `SaveInTurn` looks at its ticket again.
    if (gate.AwaitsLoad()) co_return;
    // Comes after the wait, so saves asked for later in the same frame are included. What is asked
    // for during the store below is left for another round.
    const auto saves = gate.TakeAsked();
    const bool areStored = co_await Write([saves] { return SaveGate::WritesOf(saves); });
    // An answer that a save already has is kept. One that was already answered false stays false
    // even when `areStored` is true.
    for (const auto& save : saves) save->answer = save->answer.value_or(areStored);
}

Task<bool> GameSaveManager::Write(std::function<DocumentWrites()> writes) {
    // `writes` is called only once the owner is known to be signed in; otherwise no documents are
    // made at all.
    if (IsOwnerSignedIn()) co_return co_await gate.Store(writes());
    // Covers a user who is not the owner. When the guard fails, it has logged its own reason.
    if (userId != gate.Owner())
        Log::Warning("Nothing is saved: the progress in memory does not belong to the signed-in user.");
    co_return false;
}

// What is owed was written while its records were whole. So it is stored whatever has become of them since: a load may
// have failed, or somebody else signed in.
Task<> GameSaveManager::FinishSaves() {
    // Comes first, so that the save it asks for is among the open ones waited for below.
    if (TasksLink::SharedInstance) TasksLink::SharedInstance->TrySaveToFirestore();
    while (gate.HasOpenSaves() && !gate.AwaitsLoad()) co_await NextFrame();
    while (gate.IsStoring() || (gate.Owes() && gate.IsTaken())) co_await NextFrame();
    if (!gate.Owes()) co_return;
    const SaveGate::Ticket ticket(gate);
    const SaveGate::Turn turn(gate);
    const SavingSign sign(*this);
    // Goes straight to the gate, because `Write` would turn it down when somebody else is signed
    // in.
    co_await gate.Store({});
}

// For "SurvivorsData/Survivors" the slash is at 13, which gives the document "SurvivorsData" and
// its collection "Survivors". Without a slash, `npos + 1` wraps to 0 and the whole text names
// both. The path follows the owner of the records, not `userId`.
services::CollectionPath GameSaveManager::SaveGameCollection(const std::string& names) const {
    const auto saveGame = CloudAccount::SharedInstance->usersRef.Document(gate.Owner()).Collection("SaveGame");
    const std::size_t slash = names.find('/');
    return names.empty() ? saveGame : saveGame.Document(names.substr(0, slash)).Collection(names.substr(slash + 1));
}

// ---- the saves

Task<bool> GameSaveManager::Save(Kind kind) {
    // The row must have a `write`. PvP and WeeklyEntry have none and are saved by functions of
    // their own below.
    return Save([this, kind] { return RowOf(kind).write(*this); });
}

template <class Entry, class Of>
Task<bool> GameSaveManager::SaveEntry(Entry entry, StoredRecord (*document)(Of&)) {
    // The entry is captured by value, so the handle is kept until the write is made, and its
    // contents are read only then.
    return Save([this, entry, document] { return WriteRecords(*this, {document(*entry)}); });
}

// Entries of the campaign that share an identifier are one to the player.
template <class Entry>
Task<bool> GameSaveManager::SaveCampaignEntry(Ref<Entry> entry, StoredRecord (*document)(Entry&)) {
    return Save([this, entry, document] {
        const StoredRecord changed = document(*entry);
        // One record goes in, and `front` relies on getting a write for it.
        const DocumentWrite write = WriteRecords(*this, {changed}).front();
        // Dresses the new fields up as a document that was just read, so the ordinary readers can
        // copy them. If two missions share an id and a collection, changing one updates the other
        // in memory without a read from the database, and before the store has succeeded.
        const services::Document state{write.collection.Document(write.id), true, write.fields};
        for (const StoredRecord& other : WorldDocuments(*this))
            if (other.id == changed.id && other.collection == changed.collection) other.read(state);
        return DocumentWrites{write};
    });
}

Task<bool> GameSaveManager::SaveUserMetaDataToFirestore() { return Save(Kind::UserMeta); }
Task<bool> GameSaveManager::SaveSystemVersionDataToFirestore() { return Save(Kind::SystemVersions); }
Task<bool> GameSaveManager::SaveGlobalLearningDataToFirestore() { return Save(Kind::GlobalLearning); }
Task<bool> GameSaveManager::SaveWorldDatasToFirestore() { return Save(Kind::World); }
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
Task<bool> GameSaveManager::SavePlayerDataToFirestore() { return Save(Kind::Player); }
Task<bool> GameSaveManager::SaveSurvivorDataToFirestore() { return Save(Kind::Survivors); }
Task<bool> GameSaveManager::SaveSurvivorToFirestore(Shared<Survivor> survivor) {
    return SaveEntry(survivor, SurvivorDocument);
}
Task<bool> GameSaveManager::SaveStarRewardDataToFirestore() { return Save(Kind::StarRewards); }
Task<bool> GameSaveManager::SaveTeamDataToFirestore() { return Save(Kind::Team); }
Task<bool> GameSaveManager::SaveDeployableDataToFirestore() { return Save(Kind::Deployables); }
Task<bool> GameSaveManager::SaveDeployableToFirestore(Shared<Deployable> deployable) {
    return SaveEntry(deployable, DeployableDocument);
}
Task<bool> GameSaveManager::SaveSupportItemDataToFirestore() { return Save(Kind::SupportItems); }
Task<bool> GameSaveManager::SaveAchievementDataToFirestore() { return Save(Kind::Achievements); }
Task<bool> GameSaveManager::SaveAchievementToFirestore(Shared<Achievement> achievement) {
    return SaveEntry(achievement, AchievementDocument);
}
Task<bool> GameSaveManager::SavePowerUpDataToFirestore() { return Save(Kind::PowerUps); }
Task<bool> GameSaveManager::SaveBusDataToFirestore() { return Save(Kind::Bus); }
Task<bool> GameSaveManager::SaveBusShieldStoreDataToFirestore() { return Save(Kind::BusShields); }
Task<bool> GameSaveManager::SaveTeamMoraleDataToFirestore() { return Save(Kind::TeamMorale); }
Task<bool> GameSaveManager::SaveMikesSkillDataToFirestore() { return Save(Kind::MikesSkill); }
Task<bool> GameSaveManager::SaveEnemyCollectionDataToFirestore() { return Save(Kind::EnemyCollection); }
Task<bool> GameSaveManager::SaveEnemyEntryDataToFirestore(Shared<EnemyEntryData> entry) {
    return SaveEntry(entry, EnemyEntryDocument);
}
Task<bool> GameSaveManager::SaveScavengeDataToFirestore() { return Save(Kind::Scavenger); }
Task<bool> GameSaveManager::SaveShopDailyOffersToFirestore() { return Save(Kind::Shop); }
Task<bool> GameSaveManager::SaveCinemaOffersToFirestore() { return Save(Kind::Cinema); }
Task<bool> GameSaveManager::SaveWastelandBankVaultDataToFirestore() { return Save(Kind::BankVault); }
Task<bool> GameSaveManager::SaveTasksOfTodayToFirestore() { return Save(Kind::Tasks); }
Task<bool> GameSaveManager::SavePvPDataForMatchmakingToFirestore() {
    return Save([this] { return WritePvPData(*this); });
}
Task<bool> GameSaveManager::SaveCurrentWeeklyEventPlayerToFirestore(Shared<WeeklyEventData> event) {
    Log::Message("Start SyncronizeCurrentWeeklyEventPlayerToFirestore");
    // The event is held until the write is made, and its identifier is read then.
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
// All items form one save with one answer, instead of a save for each.
Task<bool> GameSaveManager::SaveUpgradeItemChangeablesDataToFirestore(std::vector<Shared<UpgradeItem>> items) {
    return Save([this, items] {
        DocumentWrites writes;
        for (const Shared<UpgradeItem>& item : items) writes.push_back(UpdateItemChangeables(*this, *item));
        return writes;
    });
}
// The captured handle keeps the item alive until its delete is made, even if the inventory has let
// go of it by then.
Task<bool> GameSaveManager::DeleteUpgradeItemDataFromFirestore(Shared<UpgradeItem> item) {
    return Save([this, item] { return DocumentWrites{DeleteItem(*this, *item)}; });
}

}  // namespace GVLEngine::SaveGame
