#pragma once
#include "services/LocalFile.h"
#include "services/Trouble.h"
#include "services/accounts/Accounts.h"

namespace services {

// Accounts in a file of the user's folder. Their ids are the keys to the saved games, so a damaged file is left
// untouched, and the dependencies are `Invalid`.
class LocalAccounts final : public Accounts {
public:
    DependencyStatus dependencies = DependencyStatus::Available;  // what the check finds
    Trouble dependencyCheck;                                      // a failed one finds `Other`
    Trouble codeSignIn, anonymousSignIn;

    engine::Task<DependencyStatus> CheckDependencies() override;
    Authentication& Instance(const std::string& name = "default") override;

private:
    class LocalInstance;

    DependencyStatus Open();
    void Change(const std::function<void(engine::Value&)>& change);

    LocalFile file{"accounts.json"};
    engine::Value stored;  // {"players": {name: id}, "signedIn": {instance: user}}; null until it is read
    std::map<std::string, std::unique_ptr<Authentication>> instances;
};

}  // namespace services
