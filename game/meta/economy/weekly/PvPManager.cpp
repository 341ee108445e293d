/*
 * Looks up stored teams of one fixed rank and writes their user IDs to the log. The manager
 * registers itself as the shared instance that outlives scenes, and the search hands nothing back
 * to its caller.
 */
#include "game/meta/economy/weekly/PvPManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/units/TeamSnapshot.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"

namespace GVLEngine::Multiplayer {

FIELDS(PvPManager)

Ref<PvPManager> PvPManager::SharedInstance;

void PvPManager::OnWake() { BecomeSharedForever(SharedInstance, this); }

Task<> PvPManager::GetUserWithSameRank() {
    constexpr int soughtRank = 25;
    const auto save = SaveGame::GameSaveManager::SharedInstance;
    // Without a save manager whose user data is ready, the search ends quietly before the store is
    // asked.
    if (!save || !save->IsUserMeta4FirestoreReady()) co_return;
    const std::vector<services::Document> teams = co_await services::DocumentStore::Current().Find(
        {Utils::CloudAccount::SharedInstance->pvpSurvivorTeamsRef, "pvpTeamRank", services::Comparison::Equal,
         soughtRank});
    for (const services::Document& team : teams)
        Log::Message("Possible opponent: " + team.As<Data::PvPDataFirestore>().userId);
}

}  // namespace GVLEngine::Multiplayer
