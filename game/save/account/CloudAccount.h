#pragma once
#include "game/Common.h"
#include "services/accounts/Accounts.h"
#include "services/documents/DocumentStore.h"

#include <optional>

namespace GVLEngine::Utils {

// Who is signed in, and the collections that this sign-in works with.
class CloudAccount : public Component {
public:
    static Ref<CloudAccount> SharedInstance;

    bool isInitialized = false;
    std::optional<services::User> currentUser;

    services::CollectionPath usersRef{"users"}, currentWeeklyEventPlayersRef{"currentWeeklyEventPlayers"},
        weeklyEventsRef{"weeklyEvents"}, pvpSurvivorTeamsRef{"pvpSurvivorTeams"}, newsRef{"news"},
        latestVersionRef{"latestVersion"};
    services::DocumentPath latestVersionDocRef = latestVersionRef.Document("latestVersion2");

    void OnWake() override;

    std::optional<services::User> GetCurrentUser() const { return currentUser; }
    // Comes after each sign-in: the test database has collections of its own.
    void RefreshDatabaseReferences();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
