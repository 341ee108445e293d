/*
 * Keeps users in one JSON file and a copy of it in memory. `CheckDependencies` has to succeed
 * first, since it opens the file and fills `stored`; until then every change is refused. Each
 * named instance reads its user from `stored`, while sign-ins and sign-outs go through `Change`,
 * which reads the file afresh, checks it, alters it and writes it back.
 */
#include "services/accounts/LocalAccounts.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "services/accounts/LocalGamePlatform.h"
#include "services/documents/LocalDocumentStore.h"

#include <filesystem>

namespace services {

namespace files = std::filesystem;
using engine::Task;
using engine::Value;

namespace {

// The argument is a copy, so the removal leaves the caller's map alone. Leaving the checksum out
// gives the same result before and after it is stored.
std::string ChecksumOf(Value accounts) {
    accounts.Remove("checksum");
    return Checksum({engine::ToJson(accounts)});
}

}  // namespace

std::unique_ptr<Accounts> Accounts::MakeLocal() { return std::make_unique<LocalAccounts>(); }

class LocalAccounts::LocalInstance final : public Authentication {
public:
    LocalInstance(LocalAccounts& accounts, std::string name) : accounts(accounts), name(std::move(name)) {}

    std::optional<User> CurrentUser() const override {
        const Value& user = accounts.stored["signedIn"][name];
        if (user.IsNull()) return std::nullopt;
        const Value& player = user["player"];
        // Only a sign-in by code stores a player, so an entry without one is anonymous.
        return User{.id = user["id"].Text(), .displayName = player.Text(), .isAnonymous = player.IsNull()};
    }

    Task<> SignInWithServerCode(std::string code) override {
        return Answer(accounts.codeSignIn, [this, code] {
            // This uses the code up, even if the change below then fails. An invalid code throws
            // here, before the file is touched.
            const std::string player = Local<LocalGamePlatform>().Redeem(code);
            accounts.Change([&](Value& stored) {
                Value& id = stored.At("players").At(player);
                // The id is made at a player's first sign-in and reused afterwards, so the same
                // player has the same id in every instance.
                if (id.IsNull()) id = UniqueText();
                stored.At("signedIn").At(name) = Value::Map{{"id", id}, {"player", player}};
            });
        });
    }

    Task<> SignInAnonymously() override {
        return Answer(accounts.anonymousSignIn, [this] {
            // An anonymous user keeps the id. A user who came by code is replaced by a new
            // anonymous one.
            if (const auto user = CurrentUser(); user && user->isAnonymous) return;
            accounts.Change([&](Value& stored) { stored.At("signedIn").At(name) = Value::Map{{"id", UniqueText()}}; });
        });
    }

    void SignOut() override {
        // An anonymous id stands nowhere but in this entry, so signing out drops it for good; a
        // player's id stays under "players". With nobody signed in, nothing is written.
        if (CurrentUser()) accounts.Change([&](Value& stored) { stored.At("signedIn").Remove(name); });
    }

private:
    LocalAccounts& accounts;
    const std::string name;
};

Task<DependencyStatus> LocalAccounts::CheckDependencies() {
    // The outcome is chosen at the call, and `OnlySlow` passes on just the delay, so a failure
    // becomes the answer `Other` instead of an exception. The file is opened only for `Available`.
    const DependencyStatus found = dependencyCheck.Fails() ? DependencyStatus::Other : dependencies;
    return Answer<DependencyStatus>(dependencyCheck.OnlySlow(), [this, found] {
        return found == DependencyStatus::Available ? Open() : found;
    });
}

Authentication& LocalAccounts::Instance(const std::string& name) {
    // Each name gets one object at its first use, held by pointer, so references handed out stay
    // valid when other names are added.
    auto& instance = instances[name];
    if (!instance) instance = std::make_unique<LocalInstance>(*this, name);
    return *instance;
}

DependencyStatus LocalAccounts::Open() {
    try {
        const std::string folder = engine::App::UserFolder();
        std::error_code notOurs;
        files::create_directories(folder, notOurs);
        // This replaces the folder's permissions, so group and others lose theirs. The error code
        // keeps a refusal from throwing and ending the check.
        files::permissions(folder, files::perms::owner_all, notOurs);
        // Saved games without an accounts file are no first start: nothing is written then, and
        // `Read` throws, which ends in `Invalid`.
        const bool isFirstStart = !files::exists(file.Path()) && !files::exists(LocalDocumentStore::FileOfTheGame());
        if (isFirstStart) Write(Value::Map());
        stored = Read();
        return DependencyStatus::Available;
    } catch (const std::exception& error) {
        engine::Log::Error(error.what());
        // Null makes `Change` refuse, so the file can't be overwritten after a failed check.
        stored = {};
        return DependencyStatus::Invalid;
    }
}

// With a wrong id, or without any, the game behind it would seem not to exist, and a new one would begin.
Value LocalAccounts::Read() const {
    if (!files::exists(file.Path())) throw ServiceError(file.Path() + " is missing beside the saved games");
    const Value read = file.Read();
    const auto require = [&](bool holds, const std::string& field) {
        if (!holds) throw ServiceError(file.Path() + " is damaged at " + field);
    };
    for (const std::string section : {"players", "signedIn"}) {
        // A new file has neither section, and one appears with its first entry.
        if (read[section].IsNull()) continue;
        require(read[section].As<Value::Map>(), section);
        for (const auto& [name, entry] : *read[section].As<Value::Map>()) {
            const Value& id = section == "players" ? entry : entry["id"];
            const Value& player = entry["player"];
            // With "players" {"A": "7f"}, a signed-in entry {"id": "7f", "player": "A"} holds, but
            // the id "80" for that player is reported as damage. An anonymous entry needs only an
            // id that isn't empty.
            require(!id.Text().empty() && (player.IsNull() || read["players"][player.Text()] == id),
                    section + "." + name);
        }
    }
    require(read["checksum"].IsNull() || read["checksum"] == ChecksumOf(read), "checksum");
    return read;
}

void LocalAccounts::Write(Value accounts) {
    accounts.At("checksum") = ChecksumOf(accounts);
    // If this throws, `stored` keeps the old accounts and still matches what was last written.
    file.Write(accounts);
    stored = std::move(accounts);
}

// A change counts only when it is on disk: a user who is gone at the next start would lose the game.
void LocalAccounts::Change(const std::function<void(Value&)>& change) {
    if (stored.IsNull()) throw ServiceError("the accounts are not available");
    Value changed = Read();  // another copy of the game may have added a user
    change(changed);
    Write(std::move(changed));
}

}  // namespace services
