/*
 * Runs the local versions of accounts, game platform, analytics, browser and file storage against
 * real files. Starting the accounts again stands for the next run of the game: what survives has
 * been read back from accounts.json in the user folder. Signing in passes from the platform, which
 * authenticates a player and hands out a server code, to an account instance that takes the code.
 * Much of the rest damages or blocks those files and expects a refusal rather than a new user or
 * an overwritten file.
 */
#include "engine/core/App.h"
#include "services/accounts/LocalAccounts.h"
#include "services/accounts/LocalGamePlatform.h"
#include "services/cloud/LocalAnalytics.h"
#include "services/cloud/LocalFileStorage.h"
#include "services/documents/DocumentStore.h"
#include "services/phone/LocalBrowser.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace services;
using testing::ElementsAre;

namespace {

class Services : public Game {
protected:
    // Replaces the accounts with new ones, so users carry over through the file alone. Call it
    // before Main or Guest.
    DependencyStatus StartAccounts() {
        Accounts::Use(Accounts::MakeLocal());
        return Await(Accounts::Current().CheckDependencies());
    }
    static Authentication& Main() { return Accounts::Current().Instance(); }
    static Authentication& Guest() { return Accounts::Current().Instance("Guest"); }
    std::string CodeFor(const std::string& player) {
        // The name has to be set first, since authenticating makes this the player the code is
        // for.
        Local<LocalGamePlatform>().playerName = player;
        EXPECT_TRUE(Await(GamePlatform::Current().Authenticate()));
        return Await(GamePlatform::Current().RequestServerCode());
    }
    // Asks for a new code each time, because a code is good for one sign-in.
    std::string SignIn(const std::string& player) {
        Await(Main().SignInWithServerCode(CodeFor(player)));
        return Main().CurrentUser()->id;
    }
    static std::string UserFile(const std::string& name) {
        std::ifstream file(App::UserFolder() + "/" + name);
        return {std::istreambuf_iterator<char>(file), {}};
    }
};

TEST_F(Services, EachInstanceKeepsItsUserAcrossRunsAndAPlayerKeepsTheirId) {
    StartAccounts();
    const std::string ana = SignIn("Ana");
    EXPECT_FALSE(Guest().CurrentUser());
    Await(Guest().SignInAnonymously());
    const std::string guest = Guest().CurrentUser()->id;
    // Signing in again as a guest keeps the user: the next run still expects the id noted before
    // this call.
    Await(Guest().SignInAnonymously());

    StartAccounts();
    EXPECT_THAT(*Main().CurrentUser(), testing::FieldsAre(ana, "", "Ana", false));
    EXPECT_THAT(*Guest().CurrentUser(), testing::FieldsAre(guest, "", "", true));
    // Signing out has to reach the file too, or the next start would bring Ana back.
    Main().SignOut();

    StartAccounts();
    EXPECT_FALSE(Main().CurrentUser());
    EXPECT_THAT(SignIn("Ben"), testing::Not(testing::AnyOf(ana, guest)));
    // The id belongs to the player, not to the session, so it outlasts the sign-out and Ben's
    // turn.
    EXPECT_EQ(SignIn("Ana"), ana);
}

TEST_F(Services, OnlyAFreshServerCodeSignsIn) {
    StartAccounts();
    // No player has been authenticated yet, so there is nobody to give a code for.
    EXPECT_THROW(Await(GamePlatform::Current().RequestServerCode()), ServiceError);
    const std::string code = CodeFor("Ana");
    Await(Main().SignInWithServerCode(code));
    Main().SignOut();
    // A used code and a bare player name are both refused.
    for (const std::string& bad : {code, std::string("Ana")})
        EXPECT_THROW(Await(Main().SignInWithServerCode(bad)), ServiceError);
    EXPECT_FALSE(Main().CurrentUser());
}

TEST_F(Services, DamagedAccountsAreNeverWrittenOver) {
    // From cut-off JSON to well-formed contents of the wrong shape. The last one is sound in form
    // but contradicts itself: Ana is a1 among the players and a3 where she is signed in.
    for (const char* damaged :
         {"{\"players\": {\"Ana\"", "[]", R"({"players": ["a1"]})", R"({"signedIn": {"Guest": {"id": 7}}})",
          R"({"players": {"Ana": "a1"}, "signedIn": {"default": {"id": "a3", "player": "Ana"}}})"}) {
        ReplaceFile(App::UserFolder() + "/accounts.json", damaged);
        Log::ExpectError("accounts.json");
        EXPECT_EQ(StartAccounts(), DependencyStatus::Invalid);
        // Signing in would save the accounts, so it must fail to leave the damaged file as it was,
        // byte for byte.
        EXPECT_THROW(Await(Guest().SignInAnonymously()), ServiceError);
        EXPECT_EQ(UserFile("accounts.json"), damaged);
    }
}

TEST_F(Services, NoFlippedBitInTheAccountsMakesAnotherUser) {
    StartAccounts();
    SignIn("Ana");
    Await(Guest().SignInAnonymously());
    const std::string ana = Main().CurrentUser()->id, guest = Guest().CurrentUser()->id;
    const std::string whole = UserFile("accounts.json");
    Log::ExpectError("accounts.json");
    // Steps of 3 hit two or three bits of each byte and, over eight bytes, all eight positions.
    // Bit 9, for example, is bit 1 of byte 1.
    for (std::size_t bit = 0; bit < whole.size() * 8; bit += 3) {
        std::string damaged = whole;
        damaged[bit / 8] ^= static_cast<char>(1 << bit % 8);
        ReplaceFile(App::UserFolder() + "/accounts.json", damaged);
        // Noticing the damage is a good outcome. If the file is accepted, both users must be there
        // with their old ids.
        if (StartAccounts() == DependencyStatus::Invalid) continue;
        ASSERT_TRUE(Main().CurrentUser() && Guest().CurrentUser()) << damaged;
        EXPECT_EQ(Main().CurrentUser()->id + Guest().CurrentUser()->id, ana + guest) << damaged;
    }
}

TEST_F(Services, AccountsThatAreMissingBesideTheSavedGamesAreNotMadeAnew) {
    StartAccounts();
    SignIn("Ana");
    // One stored document is enough to show that the game was played before. New accounts would
    // hand out new ids and cut players off from their saves.
    Await(DocumentStore::Current().Set(CollectionPath("users").Document("ana"), Value::Map()));
    std::filesystem::remove(App::UserFolder() + "/accounts.json");
    Log::ExpectError("accounts.json is missing");
    EXPECT_EQ(StartAccounts(), DependencyStatus::Invalid);
}

// The ids in it are the keys to the saved games.
TEST_F(Services, TheUserFolderIsClosedToOthers) {
    for (const bool isFirstStart : {true, false}) {
        // The second round opens an existing folder to everybody, so the start has to correct
        // permissions and not just set them on creation.
        if (!isFirstStart) std::filesystem::permissions(App::UserFolder(), std::filesystem::perms::all);
        StartAccounts();
        EXPECT_EQ(std::filesystem::status(App::UserFolder()).permissions(), std::filesystem::perms::owner_all);
    }
}

TEST_F(Services, AUserWhoCannotBeKeptIsNotSignedIn) {
    StartAccounts();
    // A directory in the place of the new file makes saving fail.
    std::filesystem::create_directories(App::UserFolder() + "/accounts.json.new");
    EXPECT_THROW(Await(Guest().SignInAnonymously()), ServiceError);
    // A user who could not be saved would be lost at the next start, so none may be left signed
    // in.
    EXPECT_FALSE(Guest().CurrentUser());
}

TEST_F(Services, AnalyticsAreAppendedToALogAndNeverFailTheirCaller) {
    Analytics::Current().LogEvent("First");
    // Makes the logging fail. The caller sees no exception, and the event is missing from the
    // file.
    Local<LocalAnalytics>().logging = {.error = "full"};
    Analytics::Current().LogEvent("Lost");
    // A new instance must append to the log; starting it over would lose "First".
    Analytics::Use(Analytics::MakeLocal());
    Analytics::Current().LogEvent("Second");
    EXPECT_THAT(UserFile("analytics.log"), testing::MatchesRegex("[^ ]+Z First\n[^ ]+Z Second\n"));
}

TEST_F(Services, TheBrowserGetsOnlyWebAddresses) {
    // Refused are other schemes, text that looks like a command-line option, and spaces in front
    // or within. The two accepted addresses arrive unchanged and in order.
    for (const char* address : {"", "file:///etc/passwd", "javascript:go()", "--help", " https://example.org",
                                "https://example.org/a b", "https://example.org/?a=1&b=2", "http://example.org"})
        Browser::Current().Open(address);
    EXPECT_THAT(Local<LocalBrowser>().Opened(), ElementsAre("https://example.org/?a=1&b=2", "http://example.org"));
}

TEST_F(Services, NoPathLeadsOutOfTheBucket) {
    const Folder files;
    files.Write("news/may/Bus.png", "pixels");
    // The folder's name starts with the bucket's name, so comparing paths as plain text would take
    // it for a part of the bucket.
    files.Write("news-drafts/Secret.png", "secret");
    const std::string secret = files.Path("news-drafts/Secret.png");
    // The link lies inside the bucket but leads out, so the path has to be judged by where it ends
    // up.
    std::filesystem::create_symlink(secret, files.Path("news/Link.png"));
    LocalFileStorage storage(files.Path("news"));

    // What DownloadAddress returns can be handed to Download as it is.
    EXPECT_EQ(Await(storage.Download(Await(storage.DownloadAddress("may/Bus.png")))), "pixels");
    // "may" exists but is a folder. Both calls refuse on their own, since Download can be reached
    // without asking for an address first.
    for (const char* path : {"", "may", "Missing.png", "../news-drafts/Secret.png", secret.c_str(), "Link.png"}) {
        EXPECT_THROW(Await(storage.DownloadAddress(path)), ServiceError) << path;
        EXPECT_THROW(Await(storage.Download(path)), ServiceError) << path;
    }
}

}  // namespace
