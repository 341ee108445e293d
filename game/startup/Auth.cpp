/*
 * Builds the paths of the cloud collections, which get the prefix test_ while a developer layer is
 * present and in test mode. The mode is looked up when the paths are built, so a change of it
 * takes effect at the next RefreshDatabaseReferences.
 */
#include "game/startup/Auth.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/startup/DeveloperModeLayer.h"

namespace GVLEngine::Utils {

FIELDS(Auth)

Ref<Auth> Auth::SharedInstance;

void Auth::OnWake() { BecomeSharedForever(SharedInstance, this); }

void Auth::RefreshDatabaseReferences() {
    const auto developer = DeveloperModeLayer::SharedInstance;
    const bool isTest = developer && developer->testDbMode;
    const auto collection = [&](const std::string& name) {
        return services::CollectionPath((isTest ? "test_" : "") + name);
    };
    usersRef = collection("users");
    weeklyEventsRef = collection("weeklyEvents");
    pvpSurvivorTeamsRef = collection("pvpSurvivorTeams");
    newsRef = collection("news");
    latestVersionRef = collection("latestVersion");
    // The number is on the live side: test_latestVersion holds "latestVersion", and latestVersion
    // holds "latestVersion2".
    latestVersionDocRef = latestVersionRef.Document(isTest ? "latestVersion" : "latestVersion2");
}

}  // namespace GVLEngine::Utils
