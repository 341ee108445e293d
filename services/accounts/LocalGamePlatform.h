#pragma once
#include "services/Trouble.h"
#include "services/accounts/GamePlatform.h"

#include <map>

namespace services {

// The player is whoever is logged in to this machine.
class LocalGamePlatform final : public GamePlatform {
public:
    std::string playerName;              // another name is another player
    Trouble authentication, serverCode;  // a failed authentication is a refusal

    LocalGamePlatform();

    engine::Task<bool> Authenticate() override;
    engine::Task<std::string> RequestServerCode() override;
    // The name of the player who was given this code. Throws for a code that is unknown or used.
    std::string Redeem(const std::string& code);

private:
    bool isAuthenticated = false;
    std::map<std::string, std::string> playersByCode;
};

}  // namespace services
