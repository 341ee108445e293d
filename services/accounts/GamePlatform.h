#pragma once
#include "engine/core/waiting/Task.h"
#include "services/Service.h"

namespace services {

// The phone's own player account.
class GamePlatform : public Service<GamePlatform> {
public:
    static std::unique_ptr<GamePlatform> MakeLocal();

    // False when the platform or the player refuses; it never throws.
    virtual engine::Task<bool> Authenticate() = 0;
    // A fresh code for `Authentication::SignInWithServerCode`, good for one sign-in. A secret: never log it.
    virtual engine::Task<std::string> RequestServerCode() = 0;
};

}  // namespace services
