#pragma once
#include "services/LocalFile.h"
#include "services/Trouble.h"
#include "services/accounts/Accounts.h"

namespace services {

// Accounts in a file of the user's folder, which is closed to others: their ids are the keys to the saved games. When
// the file is damaged, or missing beside the games, it is left untouched, and the dependencies are `Invalid`.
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
    engine::Value Read() const;
    void Write(engine::Value accounts);
    void Change(const std::function<void(engine::Value&)>& change);

    LocalFile file{"accounts.json"};
    // {"players": {name: id}, "signedIn": {instance: user}, "checksum": text}; null until it is read
    engine::Value stored;
    std::map<std::string, std::unique_ptr<Authentication>> instances;
};

}  // namespace services
