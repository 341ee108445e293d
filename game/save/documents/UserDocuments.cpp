/*
 * Turns the user's own record, the version records and the player profile into cloud documents and
 * back. The writers return descriptions of what to store; the readers wait for a document, copy it
 * into the save manager and end by waiting a frame. A reader asks for nothing while no user or
 * owner is known. ReadPlayer compares saveSystemVersionData with latestVersionData, so both have
 * to be read before it.
 */
#include "game/save/documents/UserDocuments.h"

#include "engine/core/Log.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "game/save/account/ExternalLoader.h"
#include "game/save/documents/StoredRecord.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using services::Document;
using services::FieldsOf;
using Utils::CloudAccount;

// ---- the user's own document, which tells whether there is a save

DocumentWrites WriteUserMeta(GameSaveManager& save) {
    // The document goes under save.userId, while ReadUserMeta looks for it under
    // userMetaFirestore.userID. The two must agree for the save to be found again.
    return {{CloudAccount::SharedInstance->usersRef, save.userId, FieldsOf(save.userMetaFirestore)}};
}

Task<> ReadUserMeta(GameSaveManager& save) {
    if (save.IsUserMeta4FirestoreReady()) {
        const UserMetaFirestore user = save.userMetaFirestore;  // another one may sign in meanwhile
        const Document document = co_await ReadDocument(CloudAccount::SharedInstance->usersRef.Document(user.userID));
        // Without a stored document the profile is filled from the signed-in user's record
        // instead.
        TakeIntoProfile(save, document.exists ? document.As<UserMetaFirestore>() : user);
        Log::Message("playerData.userMeta.lastDate: " + save.playerData->userMeta.lastDate.ToText());
        save.isSavedGameInFirebaseExists = document.exists;
        // The gate gets the id that was asked about, from the copy above, because
        // save.userMetaFirestore may have changed during the wait.
        save.gate.FoundSave(user.userID, document.exists);
    }
    co_await NextFrame();
}

void TakeIntoProfile(GameSaveManager& save, const UserMetaFirestore& user) {
    UserMeta& profile = save.playerData->userMeta;
    profile.userID = user.userID;
    profile.userEmail = user.userEmail;
    profile.userName = user.userName;
    // The date is stored as a timestamp text and is parsed here, while the other three fields are
    // taken as they stand.
    profile.lastDate = user.lastDate.parseMyTimestamp();
}

// ---- versions

DocumentWrites WriteSystemVersions(GameSaveManager& save) {
    // An empty latestVersion means that ReadLatestVersions has brought nothing so far. This picks
    // the log text and nothing else; the stamp below is made either way.
    const bool isKnown = !save.latestVersionData.latestVersion.empty();
    Log::Message(isKnown ? "latestVersionData már létezik" : "latestVersionData még nem létezik");
    // The stamp goes onto the manager's own copy before the fields are taken from it, so the
    // document already carries it.
    save.saveSystemVersionData.Stamp(save.latestVersionData);
    return {{save.SaveGameCollection(), "SaveSystemVersionData", FieldsOf(save.saveSystemVersionData)}};
}

Task<> ReadSystemVersions(GameSaveManager& save) {
    if (save.HasOwner()) {
        const Document document = co_await ReadDocument(save.SaveGameCollection().Document("SaveSystemVersionData"));
        // A missing document gives a fresh record, not the one in memory, so the versions of an
        // earlier owner do not linger. FillGaps then runs on both kinds.
        save.saveSystemVersionData =
            document.exists ? document.As<SaveSystemVersionDataFirestore>() : SaveSystemVersionData();
        save.saveSystemVersionData.FillGaps();
    }
    co_await NextFrame();
}

Task<> ReadLatestVersions(GameSaveManager& save) {
    if (save.IsUserMeta4FirestoreReady()) {
        const Document document = co_await ReadDocument(CloudAccount::SharedInstance->latestVersionDocRef);
        // Here a missing document leaves the known versions untouched, unlike in
        // ReadSystemVersions.
        if (document.exists) save.latestVersionData = document.As<LatestVersionDataFirestore>();
    }
    co_await NextFrame();
}

// ---- the player's profile

namespace {

// PutRight cuts the keys down to this after a read: 120 stored keys become 99.
constexpr int mostAluKeys = 99;
constexpr int aluKeysThatReload = 7;  // no new ones come above

// The diesel paid for one box; a class that is not listed pays nothing.
int DieselFor(LOOTBOX_CLASS box) {
    switch (box) {
        case LOOTBOX_CLASS::COMMON_BOX: return 6;
        case LOOTBOX_CLASS::UNCOMMON_BOX: return 11;
        case LOOTBOX_CLASS::RARE_BOX: return 17;
        case LOOTBOX_CLASS::EPIC_BOX: return 23;
        case LOOTBOX_CLASS::LEGENDARY_BOX: return 30;
        default: return 0;
    }
}

// The first version's boxes and brass keys are worth less now.
void Compensate(const PlayerSaveableMetaData& player, CompensationRewardData& compensation) {
    // A rare box, an epic box and 4 brass keys give 17 + 23 + 3 * 4 = 52 diesel. A negative key
    // count is taken as 0, so it cannot lower the sum. The 3 alu keys come whatever the player
    // owned.
    for (const Shared<LootContent>& box : player.lootBoxes) compensation.dieselNum += DieselFor(box->lootBoxClass);
    compensation.dieselNum += 3 * std::max(player.brassKeyNum, 0);
    compensation.aluKeyNum += 3;
}

// The stored profile is taken by value because it is changed first: CopyFields then carries it
// over to the player, so what has to survive from memory must be put into it beforehand.
void TakePlayer(PlayerSaveableMetaData& player, PlayerDataFirestore stored) {
    stored.currentVersion = player.currentVersion;  // always this program's
    // Boxes in memory are put in front of the stored ones, not replaced: two in memory and three
    // stored make five. Reading into a profile that already holds the stored ones would add them
    // again.
    stored.lootBoxes.insert(stored.lootBoxes.begin(), player.lootBoxes.begin(), player.lootBoxes.end());
    CopyFields(stored, player);
}

DateTime AluKeyReloadStart(const PlayerDataFirestore& stored) {
    // With 8 keys the answer is an empty date, with 7 the stored one.
    if (stored.aluKeyNum > aluKeysThatReload) return {};
    Log::Message("Alu key betöltés kezdete");
    const DateTime start = stored.aluKeyReloadStartDate.parseMyTimestamp();
    Log::Message("Alu key betöltés VÉGE");
    return start;
}

// True when something changed.
bool PutRight(PlayerSaveableMetaData& player) {
    bool hasChanged = player.aluKeyNum > mostAluKeys;
    if (hasChanged) player.aluKeyNum = mostAluKeys;
    // An amount of at least 1 opens its panel for good: nothing here closes it when the amount
    // falls back to 0, and a panel that is already open does not count as a change.
    const auto showPanel = [&](int amount, bool& isUnlocked) {
        if (amount < 1 || isUnlocked) return;
        isUnlocked = hasChanged = true;
    };
    showPanel(player.aluKeyNum, player.hasAluKeyUIPanelUnlocked);
    showPanel(player.goldKeyNum, player.hasGoldKeyUIPanelUnlocked);
    showPanel(player.eventTicketNum, player.hasEventTicketUIPanelUnlocked);
    showPanel(player.rerollPointNum, player.hasRerollPointUIPanelUnlocked);
    return hasChanged;
}

}  // namespace

DocumentWrites WritePlayer(GameSaveManager& save) {
    PlayerDataFirestore stored;
    CopyFields(save.playerData->saveables, stored);
    // Set after CopyFields, or the copied date would take its place. AluKeyReloadStart reads it
    // back at the next load.
    stored.aluKeyReloadStartDate = save.userMetaFirestore.lastDate;  // the time of this write
    return {{save.SaveGameCollection(), "PlayerData", FieldsOf(stored)}};
}

Task<> ReadPlayer(GameSaveManager& save) {
    if (const auto overlay = Utils::ExternalLoader::SharedInstance)
        overlay->SetStatusText(Utils::ExternalSystemStatus::ON_SYNCRONIZING, "Loading Player...");
    if (save.HasOwner()) {
        const Document document = co_await ReadDocument(save.SaveGameCollection().Document("PlayerData"));
        PlayerSaveableMetaData& player = save.playerData->saveables;
        const std::string& version = save.saveSystemVersionData.playerDataVersion;
        // Both conditions are needed: a save stamped 0.0.1 is left alone as long as no newer
        // player data version has been read.
        const bool isFirstVersion =
            version == "0.0.1" && HasNewVersion(version, save.latestVersionData.playerDataVersion);
        bool needsUpdate = false;
        if (document.exists) {
            const auto stored = document.As<PlayerDataFirestore>();
            TakePlayer(player, stored);
            // The compensation is noted in its own record, not added to the player. A
            // first-version save gets it instead of a reload date, which is not parsed then.
            if (isFirstVersion) Compensate(player, *save.compensationRewardData);
            else player.aluKeyReloadStartDate = AluKeyReloadStart(stored);
            needsUpdate = isFirstVersion;
        }
        // PutRight stands first because || would skip it when needsUpdate is already true. It also
        // runs on a profile for which no document was found.
        if (PutRight(player) || needsUpdate) co_await save.Write([&save] { return WritePlayer(save); });
    }
    co_await NextFrame();
}

}  // namespace GVLEngine::SaveGame
