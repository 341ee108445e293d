/*
 * Names the collections the game works with for this sign-in and keeps one shared account object.
 */
#include "game/save/account/CloudAccount.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/save/account/DeveloperModeLayer.h"

namespace GVLEngine::Utils {

FIELDS(CloudAccount)

Ref<CloudAccount> CloudAccount::SharedInstance;

void CloudAccount::OnWake() { BecomeSharedForever(SharedInstance, this); }

void CloudAccount::RefreshDatabaseReferences() {
    const auto developer = DeveloperModeLayer::SharedInstance;
    // With the test database on, "users" becomes "test_users". Without a developer layer the plain
    // names hold. The version document differs in its own name too.
    const bool isTest = developer && developer->testDbMode;
    const auto collection = [&](const std::string& name) {
        return services::CollectionPath((isTest ? "test_" : "") + name);
    };
    usersRef = collection("users");
    currentWeeklyEventPlayersRef = collection("currentWeeklyEventPlayers");
    weeklyEventsRef = collection("weeklyEvents");
    pvpSurvivorTeamsRef = collection("pvpSurvivorTeams");
    newsRef = collection("news");
    latestVersionRef = collection("latestVersion");
    latestVersionDocRef = latestVersionRef.Document(isTest ? "latestVersion" : "latestVersion2");
}

}  // namespace GVLEngine::Utils
