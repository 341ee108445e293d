#pragma once
#include "engine/core/waiting/Task.h"
#include "services/Service.h"

#include <optional>

namespace services {

enum class DependencyStatus { Available, Disabled, Invalid, Missing, NoPermission, UpdateRequired, Updating, Other };

struct User {
    std::string id;
    std::string email, displayName;  // may be empty
    bool isAnonymous = false;
};

// One place where a user can be signed in. The user stays until signed out, also across runs of the program.
// A sign-in that fails throws `Cancelled` or another `ServiceError` and leaves the current user as it was.
class Authentication {
public:
    virtual ~Authentication() = default;

    virtual std::optional<User> CurrentUser() const = 0;
    // With a code of the `GamePlatform`: the same player is always the same user.
    virtual engine::Task<> SignInWithServerCode(std::string code) = 0;
    // A new user, unless an anonymous one is signed in here.
    virtual engine::Task<> SignInAnonymously() = 0;
    virtual void SignOut() = 0;
};

// The users of the cloud.
//     if (co_await Accounts::Current().CheckDependencies() != DependencyStatus::Available) co_return;
//     co_await Accounts::Current().Instance("Guest").SignInAnonymously();
class Accounts : public Service<Accounts> {
public:
    static std::unique_ptr<Accounts> MakeLocal();

    // Comes first: before it has answered `Available` nobody is signed in, and nobody can. It never throws.
    virtual engine::Task<DependencyStatus> CheckDependencies() = 0;
    // Each name has a current user of its own. An instance lives as long as the service.
    virtual Authentication& Instance(const std::string& name = "default") = 0;
};

}  // namespace services
