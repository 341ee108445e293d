/*
 * Plays the phone's account with the login name of this machine. `Authenticate` must have been
 * accepted before `RequestServerCode` hands out a code, which `Redeem` then turns back into the
 * player's name.
 */
#include "services/accounts/LocalGamePlatform.h"

#include "services/LocalFile.h"

#include <pwd.h>
#include <unistd.h>

namespace services {

std::unique_ptr<GamePlatform> GamePlatform::MakeLocal() { return std::make_unique<LocalGamePlatform>(); }

LocalGamePlatform::LocalGamePlatform() {
    const passwd* user = getpwuid(getuid());
    // `getpwuid` gives null when it finds no entry for the user.
    playerName = user ? user->pw_name : "Player";
}

engine::Task<bool> LocalGamePlatform::Authenticate() {
    const bool accepts = !authentication.Fails();
    // A refusal also clears an earlier acceptance, so new codes are refused from then on.
    return Answer<bool>(authentication.OnlySlow(), [this, accepts] { return isAuthenticated = accepts; });
}

engine::Task<std::string> LocalGamePlatform::RequestServerCode() {
    return Answer<std::string>(serverCode, [this] {
        if (!isAuthenticated) throw ServiceError("the player is not authenticated");
        // The name is stored with the code, so a later change of `playerName` doesn't affect it.
        return playersByCode.emplace(UniqueText(), playerName).first->first;
    });
}

std::string LocalGamePlatform::Redeem(const std::string& code) {
    // Extracting removes the code, so a second use finds nothing and throws.
    const auto issued = playersByCode.extract(code);
    if (!issued) throw ServiceError("the server code is not valid");
    return issued.mapped();
}

}  // namespace services
