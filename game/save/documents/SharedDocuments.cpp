/*
 * Builds writes for the player's entries in shared collections and reads the news from one. The
 * write functions send nothing themselves: they return writes for the caller to perform, though
 * WritePvPData also refreshes the rank in memory. Collections come from the shared CloudAccount,
 * which must exist before a call that uses it. ReadNews fills the list in the save and stores the
 * profile when the newest entry has changed.
 */
#include "game/save/documents/SharedDocuments.h"

#include "engine/core/Log.h"
#include "game/data/Find.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/player/NewsData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "game/save/documents/StoredRecord.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using services::Document;
using Utils::CloudAccount;

namespace {

constexpr int mostNews = 9;

}  // namespace

// The user name is taken from the player's profile and set over the entry's fields, so the entry
// shows the current name. The document's id is the save's userId, which gives a player one entry
// in each event.
DocumentWrites WriteWeeklyEventPlayer(const GameSaveManager& save, const std::string& weeklyEventUID,
                                      const WeeklyEventPlayerData& entry) {
    engine::Value fields = services::FieldsOf<WeeklyEventPlayerDataFirestore>(entry);
    fields.At("userName") = save.playerData->userMeta.userName;
    const auto event = CloudAccount::SharedInstance->weeklyEventsRef.Document(weeklyEventUID);
    return {{event.Collection("Players"), save.userId, std::move(fields)}};
}

DocumentWrites WriteCurrentWeeklyEventPlayer(const GameSaveManager& save, const std::string& weeklyEventUID) {
    const std::string start = "Start SyncronizeCurrentWeeklyEventPlayerToFirestore - ";
    // The current entry is dereferenced straight away, so it has to be set before this is called.
    const WeeklyEventPlayerData& entry = *save.currentWeeklyEventPlayerData;
    Log::Message(start + "User Ready");
    Log::Message("currentWeeklyEventPlayerData.weeklyEventUID: " + entry.weeklyEventUID);
    Log::Message("currentWeeklyEventPlayerData.userId: " + entry.userId);
    Log::Message("Auth.SharedInstance.GetCurrentUser().DisplayName: " + save.playerData->userMeta.userName);
    Log::Message("currentWeeklyEventPlayerData.weeklyEventType: " +
                 engine::EnumNames::NameOf(typeid(WeeklyEventType), static_cast<int>(entry.weeklyEventType)));
    DocumentWrites writes = WriteWeeklyEventPlayer(save, weeklyEventUID, entry);
    Log::Message(start + "Player Okay");
    return writes;
}

// Takes its arguments by value because it is suspended between reads, when a caller's temporaries
// may be gone. The owner's entries are left untouched; only copies are returned.
Task<DocumentWrites> CopyWeeklyEntries(std::string owner, UserMetaFirestore user) {
    DocumentWrites copies;
    for (const Document& event : co_await ReadDocuments({CloudAccount::SharedInstance->weeklyEventsRef})) {
        const services::CollectionPath players = event.path.Collection("Players");
        Document entry = co_await ReadDocument(players.Document(owner));
        if (!entry.exists) continue;
        // The copy keeps the raw fields as they were read and changes just the two that name the
        // player, so nothing is lost that a typed class would not know.
        entry.fields.At("userId") = user.userID;
        entry.fields.At("userName") = user.userName;
        copies.push_back({players, user.userID, std::move(entry.fields)});
    }
    co_return copies;
}

DocumentWrites WritePvPData(GameSaveManager& save) {
    // The rank is brought up to date in the record first, because the fields are taken from it
    // right after.
    save.pvpData->pvpTeamRank = save.playerData->GetRank();
    return {{CloudAccount::SharedInstance->pvpSurvivorTeamsRef, save.pvpData->userId,
             services::FieldsOf<PvPDataFirestore>(*save.pvpData)}};
}

Task<> ReadNews(GameSaveManager& save) {
    // The old list is taken out first, so the news is empty while the read runs and stays empty
    // when the user isn't ready. It is kept here for its textures.
    const std::vector<Shared<GVLNews>> earlier = std::exchange(save.newsData->newsList, {});
    if (save.IsUserMeta4FirestoreReady()) {
        const std::vector<Document> documents =
            co_await ReadDocuments({.collection = CloudAccount::SharedInstance->newsRef,
                                    .orderField = "publishDate",
                                    .descending = true,
                                    .limit = mostNews});
        save.newsData->newsList.clear();  // another reading may have been faster
        for (const Document& document : documents) {
            const auto news = New<GVLNews>();
            CopyFields(document.As<GVLNewsFirestore>(), *news);
            // News with the same image takes over the texture that is already there, which spares
            // loading it again.
            if (const auto known = FindFirst(earlier, [&](const GVLNews& it) { return it.image == news->image; }))
                news->texture = known->texture;
            save.newsData->newsList.push_back(news);
        }
        PlayerSaveableMetaData& player = save.playerData->saveables;
        // The order is descending by publishDate, so the front document is the newest. With no
        // documents the noted ID stays as it is.
        if (!documents.empty() && player.latestNewsID != documents.front().Id()) {
            player.latestNewsID = documents.front().Id();
            player.hasReadTheLatestNews = false;
            const Task<bool> saved = save.SavePlayerDataToFirestore();
            if (!save.gate.AwaitsLoad()) co_await saved;  // else it waits for the load, and the load for this
        }
    }
    co_await NextFrame();
}

}  // namespace GVLEngine::SaveGame
