/*
 * Lets the answer to a sign-in arrive at eleven different moments of a mission's start and checks
 * that the signed-in game and the guest's game both keep their own money. A round signs in while
 * the mission is on its way, waits for the title and the map, compares the money, then signs out
 * and compares the guest's. The guest's total runs on from round to round, while the signed-in
 * game stays at 100.
 */
#include "game/data/player/PlayerData.h"
#include "game/startup/platform/Auth.h"
#include "services/accounts/LocalAccounts.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using Utils::Auth;

namespace {

class AccountChange : public Map {
protected:
    static int& Money() { return Save().playerData->saveables.moneyNum; }
    static void Start(Routine (Auth::*change)()) {
        Auth::SharedInstance->StartRoutine((*Auth::SharedInstance.*change)());
    }
    void ReturnToTheMap() {
        PlayUntilScene("Intro");
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
};

// The answer comes in the half second after "Go", in the fade, on the loading screen or in the battle.
TEST_F(AccountChange, AMissionOnItsWayGivesWayAndBothGamesAreWhole) {
    HaveWon({"campaign/DayOne"});
    HaveLearnedEverything();
    Arrive();
    Money() = 100;
    Await(Save().SavePlayerDataToFirestore());
    Start(&Auth::SignOutFromGooglePlay);
    ReturnToTheMap();

    int guestsMoney = 100;
    for (const float seconds : {0.0f, 0.1f, 0.2f, 0.3f, 0.5f, 0.7f, 1.5f, 2.6f, 2.8f, 3.2f, 5.0f}) {
        SCOPED_TRACE(seconds);
        services::Local<services::LocalAccounts>().codeSignIn = {.seconds = seconds};
        TapPin("DayOne");
        Start(&Auth::ReTrySignInWithGooglePlay);
        Tap("Go");
        // Earns and saves once in seven calls, without waiting for the save, so that saves are
        // under way while the account changes.
        const auto earnUntilTheTitle = [&, frame = 0]() mutable {
            if (Scenes::CurrentName() == "Intro") return true;
            if (++frame % 7 != 0) return false;
            Money() = ++guestsMoney;
            Save().SavePlayerDataToFirestore();
            return false;
        };
        PlayUntil(earnUntilTheTitle, "the title is back", 20);
        ReturnToTheMap();
        EXPECT_EQ(Money(), 100);
        EXPECT_TRUE(Await(Save().SavePlayerDataToFirestore()));
        Start(&Auth::SignOutFromGooglePlay);
        ReturnToTheMap();
        EXPECT_EQ(Money(), guestsMoney);
    }
}

}  // namespace
