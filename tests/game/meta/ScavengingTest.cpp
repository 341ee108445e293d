/*
 * Plays scavenger expeditions from sending to claiming and checks timers, prices and finds against
 * the save. Time is steered in two ways: Play lets the game run, while Skip and StartAgain move
 * the UTC clock that expeditions are measured by. The helpers read texts and visibility by path
 * below the scavenger layer, so that layer has to be open first.
 */
#include "engine/ui/Text.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/scavenging/ScavengeLayerBehaviour.h"
#include "game/meta/economy/scavenging/ScavengeParallax.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/ui/DialogueSpeechBubble.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::LocationStage::Scavenge;
using Wallet::Balance;
using enum CurrencyType;

namespace {

class Scavenging : public Map {
protected:
    // A fixed clock gives each test the same starting time, whatever the real date.
    Scavenging() {
        Time::SetUtcNow(DateTime::Of(2026, 5, 4, 9));
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveLearnedEverything();
    }
    static Ref<SceneObject> Layer() { return Shell().scavengerLayerGO; }
    static std::string TextOf(const std::string& path) { return Layer()->FindChild(path)->Get<Text>()->text; }
    static bool IsShown(const std::string& path) { return Layer()->FindChild(path)->IsActive(); }
    static PlayerSaveableMetaData& Purse() { return Save().playerData->saveables; }

    void Open() {
        Tap("ScavengerBtn");
        Play(0.5f);
    }
    void Look(const std::string& picture) {
        ExpectScreenFits(Layer());
        Picture(picture);
    }
    // Returns once the trip's window is gone, so a test can go on with the running expedition.
    void Send(const std::string& trip) {
        Tap(trip);
        Play(0.3f);
        Tap("Send");
        PlayUntil([] { return !ScavengeLayerBehaviour::SharedInstance->infoBgGO; }, "the window closes");
    }
    // Moves the clock without playing the time in between; a negative number sets it back. The
    // frames let the game notice.
    void Skip(double seconds) {
        Time::SetUtcNow(Time::UtcNow().PlusSeconds(seconds));
        Frames(2);
    }
    void WaitForClaim() {
        PlayUntil([] { return IsShown("Evaluation/Claim"); }, "the finds are shown", 5);
    }
    void StartAgain(double secondsLater = 0) {
        Play(1);
        // Read before the restart and set again after it, so the time away is exactly
        // secondsLater, however long the restart takes.
        const DateTime now = Time::UtcNow();
        Restart();
        Time::SetUtcNow(now.PlusSeconds(secondsLater));
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
};

TEST_F(Scavenging, TheFirstExpeditionStartsByItselfAndTheCoachFollowsItsClaim) {
    using enum GLOBAL_LEARNING_STATE;
    // Only these two lessons are reopened; the rest stay learned and keep quiet.
    for (const auto phase : {LOCATIONS_WAIT_FOR_TAP_SCAVENGER_MENU, LOCATIONS_WAIT_FOR_VIEW_SCAVENGER_MENU_FUNCTIONS})
        Save().globalLearningData->GetPhase(phase)->hasLearned = false;
    Arrive();
    const int cash = Balance(CASH);
    Open();
    // The first trip lasts 30 seconds, and half a second after opening 29 whole ones are left.
    EXPECT_EQ(TextOf("Execution/Timer/Seconds/Number"), "29");
    EXPECT_FALSE(IsShown("Execution/SpeedUp") || IsShown("Execution/Timer/Hours") || IsShown("Coach"));

    CloseLayer();
    Skip(30);
    Open();  // its finds have waited
    WaitForClaim();
    Tap("Claim");
    CloseLayer();  // before the coach can speak
    Open();
    PlayUntil([] { return IsShown("Coach"); }, "the coach speaks", 2);
    EXPECT_EQ(Balance(CASH), cash + 50);
    Play(2);
    Picture("Scavenger coach");
    TapAnywhere();
    Play(0.5f);
    CloseLayer();
    Open();
    EXPECT_TRUE(IsShown("Selection"));
}

TEST_F(Scavenging, AnExpeditionLastsItsTimeWhileTheGameIsClosed) {
    Arrive();
    Open();
    Look("Scavenger selection");
    Tap("Trip4");
    Play(0.3f);
    EXPECT_EQ(TextOf("Info/ExplorationWindow/Finds/Cash/Amount"), "100-170");
    EXPECT_EQ(TextOf("Info/ExplorationWindow/Finds/GoldKey/Amount"), "1");
    EXPECT_EQ(TextOf("Info/ExplorationWindow/Finds/GoldKey/Chance"), "15%");
    Look("Scavenger window");
    Tap("ExplorationWindow/CloseButton");
    Send("Trip4");
    Play(2);
    Look("Scavenger under way");
    const auto timeLeft = [] {
        return TextOf("Execution/Timer/Hours/Number") + TextOf("Execution/Timer/Minutes/Number");
    };
    EXPECT_EQ(timeLeft(), "0759");
    CloseLayer();
    // The clock goes back 29 days, so the start now lies in the future. The time left must not
    // grow beyond the trip's eight hours.
    Skip(-29 * 86400);
    Open();
    EXPECT_EQ(timeLeft(), "0759") << "the clock had run ahead";

    // Returns 120 seconds before the end as counted from the set-back clock. A little of that has
    // passed by now, so the minutes read 01.
    StartAgain(8 * 3600 - 120);
    Open();
    EXPECT_EQ(TextOf("Execution/Timer/Minutes/Number"), "01");
    // Makes each find certain, as the gold key would otherwise turn up in 15% of the trips. This
    // has to happen before the skip that ends the trip.
    for (ScavengerReward& reward : FindExploration(4)->scavengerRewards) reward.percentage = 1;
    const int cash = Balance(CASH);
    Skip(120);
    WaitForClaim();
    Play(0.5f);
    Look("Scavenger finds");
    // The amount is drawn between 100 and 170, so it is read from the screen and later compared
    // with the purse.
    const int found = std::stoi(TextOf("Evaluation/Finds/Cash/Amount"));
    Tap("Claim");
    PlayUntil([] { return IsShown("Selection"); }, "the next one can be chosen", 1);

    StartAgain();
    EXPECT_EQ(Purse().moneyNum, cash + found);
    EXPECT_EQ(Save().scavengerData->GetState(), "!");
}

TEST_F(Scavenging, ASpeedUpCostsTheShareThatIsLeftAndAnInterruptedClaimLosesNothing) {
    Arrive();
    *FindExploration(1) = {1, 240, 10,
                           {{ScavengerRewardType::CASH, 7, 7, 1}, {ScavengerRewardType::GOLD_KEY, 2, 2, 1}}};
    Purse().dieselNum = 1;
    Wallet::Earn(GOLD_KEY, 3);
    Play(1);
    const int cash = Balance(CASH), keys = Balance(GOLD_KEY);
    Open();
    Send("Trip1");
    Tap("SpeedUp");
    Play(0.6f);
    Tap("Okay");  // not enough diesel
    Play(0.6f);
    // The price is the remaining share of 10 diesel, rounded up: 61 of 240 minutes give 2.54, so
    // 3; 30 give 1.25, so 2; a single second still costs 1. The last entry leaves 20 minutes at a
    // price the one diesel can pay.
    for (const auto& [secondsLeft, price] : {std::pair{61 * 60, "3"}, {30 * 60, "2"}, {1, "1"}, {20 * 60, "1"}}) {
        Time::SetUtcNow(Expedition().startDate.PlusSeconds(240 * 60 - secondsLeft));
        Frames();
        EXPECT_EQ(TextOf("Execution/SpeedUp/Price"), price);
    }
    Tap("SpeedUp");
    // Restarting right after the payment must keep both the spent diesel and the finished trip.
    StartAgain();
    EXPECT_EQ(Purse().dieselNum, 0);

    Open();
    WaitForClaim();
    Tap("Claim");
    // Closing at once cuts off the flying icons, yet the panel has to show the new total.
    Tap("CloseButton", Layer());
    Play(3);
    EXPECT_EQ(Wallet::PanelOf(GOLD_KEY)->valueText->text, std::to_string(keys + 2)) << "its icons never flew";
    StartAgain();
    EXPECT_EQ(Purse().moneyNum, cash + 7);
    EXPECT_EQ(Purse().goldKeyNum, keys + 2);
    EXPECT_TRUE(Expedition().currentRewards.rewards.empty());
}

TEST_F(Scavenging, WithoutTheStoreItStartsByTheDevicesClock) {
    Arrive();
    Open();
    static_cast<services::LocalDocumentStore&>(services::DocumentStore::Current()).SetReachable(false);
    // Announced beforehand, because the failure is part of this test.
    Log::ExpectError("Firestore failed");
    const DateTime sent = Time::UtcNow();
    Send("Trip2");
    Play(1);
    EXPECT_TRUE(IsShown("Execution"));
    EXPECT_EQ(Expedition().currentExplorationID, 2);
    // Allows a start between 0 and 1 second after the moment noted before sending.
    EXPECT_NEAR(Expedition().startDate.SecondsSince(sent), 0.5, 0.5);
}

TEST_F(Scavenging, ListsRoundToEvenHoursTheScavengerNeverRepeatsHimselfAndTheCountryComesRound) {
    Arrive();
    int id = 0;
    // 90 and 150 minutes are 1.5 and 2.5 hours. Both are listed as 2, because halves go to the
    // even number; 45 minutes stay minutes.
    for (const float minutes : {45, 60, 90, 150}) FindExploration(++id)->durationInMinute = minutes;
    Open();
    id = 0;
    for (const char* listed : {"45 min", "1 hour", "2 hour", "2 hour"}) {
        const std::string trip = fmt::format("Selection/Trip{}/", ++id);
        EXPECT_EQ(TextOf(trip + "Duration") + " " + TextOf(trip + "Unit"), listed);
    }

    Send("Trip5");
    const auto bubble = Layer()->GetInChildren<DialogueSpeechBubble>();
    // The first tap completes the sentence being typed, the second brings a new one. Thirty rounds
    // make it unlikely that a random choice avoids a repeat by luck.
    for (int sentence = 0; sentence < 30; ++sentence) {
        const std::string typed = bubble->sentence;
        TapAnywhere();
        EXPECT_EQ(bubble->text->text, typed);
        TapAnywhere();
        EXPECT_NE(bubble->sentence, typed);
    }

    const Ref<SceneObject> bush = Layer()->GetInChildren<ScavengeParallax>()->parallaxLayers.back();
    // The layer drifts to the left and must reappear on the right, which shows that the scenery
    // wraps around.
    PlayUntil([&] { return bush->LocalPosition().x < -500; }, "it has passed", 5);
    PlayUntil([&] { return bush->LocalPosition().x > 500; }, "it comes again", 5);
    Tap("ShowFinds");
    EXPECT_FALSE(IsShown("Execution/Finds"));
}

}  // namespace
