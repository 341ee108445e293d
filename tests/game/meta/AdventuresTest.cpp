/*
 * Drives the adventure and location screens through taps on the running map and compares what the
 * cards show with the saved state behind them. The tests mix two routes: some steps go through
 * buttons, others write a flag straight into the saved data and then ask for a redraw. Restarts at
 * the end of the longer tests show that payments and journeys were really stored. The card helpers
 * look inside the layer that is open at that moment, so a test has to open it before it asks for a
 * card.
 */
#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/adventures/AdventureCardBehaviour.h"
#include "game/meta/adventures/AdventuresLayerBehaviour.h"
#include "game/meta/adventures/LocationCardBehaviour.h"
#include "game/meta/missions/LocationManager.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::Adventures::AdventureCardBehaviour;
using LocationStage::Adventures::AdventuresLayerBehaviour;
using LocationStage::Locations::LocationCardBehaviour;

namespace {

class Adventures : public Map {
protected:
    // Needs no later correction of the stars: the second test claims LastStop right after this, so
    // these four wins must already add up to the 12 that its card asks for.
    void ArriveWithTwelveStars() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        HaveLearnedEverything();
        Arrive();
    }
    // The pause lets the layer finish opening before a test reads it or taps inside it.
    void Open(const std::string& button = "AdventuresBtn") {
        Tap(button);
        Play(0.4f);
    }
    // Dereferences the layer at once, so it may be called only while the adventures layer exists.
    // After a journey has closed it, Open has to come first.
    static AdventuresLayerBehaviour& Layer() { return *Shell().adventuresLayerGO->Get<AdventuresLayerBehaviour>(); }
    static AdventureCardBehaviour& Card(const std::string& name) {
        return *Layer().object->FindChild("Row/Content/" + name)->Get<AdventureCardBehaviour>();
    }
    // Returns a reference into the loaded data, so a test can write through it. A card that is
    // already drawn need not follow until it is redrawn.
    static AdventureSaveableMetaData& State(const std::string& name) {
        return Content::Find<AdventureData>("campaign/" + name)->saveables;
    }
    // Sets the flag only. It bypasses the star reward layer, so nothing is stored by this step
    // itself.
    static void CollectOutOfTown() {
        Save().starRewardData->GetStarRewardForThisItem(Content::Find<AdventureData>("campaign/OutOfTown"))
            ->saveables.isCollected = true;
    }
    // All faces and states that it shows when it is drawn anew.
    static std::string Offer(const std::string& name) {
        // Joins the names of all active faces instead of stopping at the first. A card that showed
        // both Start and Locked would give "LockedStart" or similar and fail the comparison, and a
        // card without a face gives an empty string.
        AdventureCardBehaviour& card = Card(name);
        card.Redraw();
        std::string shown;
        for (const Ref<SceneObject>& part : {card.lockedGO, card.collectableGO, card.startedGO, card.inProgressGO,
                                             card.claimableGO, card.completedGO})
            if (part->IsActive()) shown += part->Name();
        return shown;
    }
    // Compares in screen coordinates, so the result depends on the camera as well as on the pin.
    // Less than 50 from the centre counts as the middle.
    static bool IsInTheMiddle(const std::string& pin) {
        const Vector2 place = Shell().mapGO->FindChild("Pins/" + pin)->Position();
        return Distance(Camera::Main()->WorldToScreen(place), Screen::Size() / 2) < 50;
    }
    static std::string Place() {
        return LocationStage::Map::LocationManager::SharedInstance->locationData->locationName;
    }
};

TEST_F(Adventures, ACardOffersTheOneThingThatItsStateAllows) {
    ArriveWithTwelveStars();
    Open();
    // The rows sit on both sides of each limit: OutOfTown is locked at 9 and can be collected at
    // 10, LastStop changes only at 12. The row with 11 stars sets the claimed flag too early and
    // still expects GoOn, so the flag must not count before the stars are complete.
    const struct {
        int stars;
        bool isClaimed;
        const char *lastStop, *outOfTown;
    } cases[] = {{0, false, "Start", "Locked"}, {9, false, "GoOn", "Locked"},       {10, false, "GoOn", "Collect"},
                 {11, true, "GoOn", "Collect"}, {12, true, "Completed", "Collect"}, {12, false, "Claim", "Collect"}};
    for (const auto& [stars, isClaimed, lastStop, outOfTown] : cases) {
        HaveStars(stars);
        State("LastStop").isAdventureRewardClaimed = isClaimed;
        EXPECT_EQ(Offer("LastStop"), lastStop) << stars;
        EXPECT_EQ(Card("LastStop").collectedStarsText->text, std::to_string(stars) + "/12");
        EXPECT_EQ(Offer("OutOfTown"), outOfTown) << stars;
    }
    EXPECT_EQ(Card("OutOfTown").requiredStarsText->text, "10");
    // From here the same card walks on through its states: collected gives Start, started gives
    // GoOn. With only the flag set the button says Go, while after a real journey, in the last
    // test, it says Continue.
    CollectOutOfTown();
    EXPECT_EQ(Offer("OutOfTown"), "Start");
    State("OutOfTown").isAdventureStarted = true;
    EXPECT_EQ(Offer("OutOfTown"), "GoOn");
    EXPECT_EQ(Card("OutOfTown").inProgressBtnText->text, "Go");
    Picture("Campaigns");
    ExpectScreenFits(Layer().object);

    Tap("Backstories");
    // LastStop belongs to the other tab and must add an empty string, so the sum is the single
    // "Locked" of AidensStory.
    EXPECT_EQ(Offer("LastStop") + Offer("AidensStory"), "Locked");
    HaveClaimed("Aiden");
    EXPECT_EQ(Offer("AidensStory"), "Start");
    State("AidensStory").isAdventureStarted = true;
    EXPECT_EQ(Offer("AidensStory"), "GoOn");
    Record("campaign/NightClass")->saveables.isCompleted = true;
    EXPECT_EQ(Offer("AidensStory"), "Claim");
    Frames();
    Picture("Backstories");
    ExpectScreenFits(Layer().object);
    Play(1);
    ScrollAndTap(Card("MartysStory").object->FindChild("Details"));
    EXPECT_TRUE(Card("MartysStory").instantiatedDetailsWindowGO) << "the last one can be reached";
}

TEST_F(Adventures, AFinishedOnePaysItsKeyOnceAndTheTabsTellWhatWaits) {
    constexpr auto firstClaim = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_CLAIM_FIRST_ADVENTURE_COMPLETION_REWARD;
    ArriveWithTwelveStars();
    // Must follow the arrival helper, which marks everything as learned. With this phase open
    // again the bubble for the first claim can appear.
    Save().globalLearningData->GetPhase(firstClaim)->hasLearned = false;
    // A copy, so the payments below do not change the numbers they are compared with.
    const PlayerSaveableMetaData before = Save().playerData->saveables;
    HaveClaimed("Aiden");
    State("AidensStory").isAdventureStarted = true;
    // Assigning the whole struct also resets every field that is not named here to its default.
    Record("campaign/NightClass")->saveables = {.missionStatus = MapItemStatus::UNLOCKED, .isCompleted = true};
    Open();
    Picture("First claim");
    EXPECT_TRUE(Card("LastStop").tutorialBubbleGO->IsActive());
    EXPECT_TRUE(Layer().champaignsRewardTimeLabelGO->IsActive() && Layer().prequelsRewardTimeLabelGO->IsActive());
    // LastStop is still unclaimed, yet the adventure that can now be started takes over the label
    // of its tab.
    CollectOutOfTown();
    Frames();
    EXPECT_TRUE(Layer().champaignsNewItemLabelGO->IsActive());
    EXPECT_FALSE(Layer().champaignsRewardTimeLabelGO->IsActive());
    EXPECT_EQ(Layer().champaignsAlertText->text, "1");

    Tap("LastStop/Claim");
    EXPECT_FALSE(Card("LastStop").claimableGO->IsActive());
    Tap("Backstories");
    // The first claim has ended that lesson, so the second claimable card shows no bubble.
    EXPECT_FALSE(Card("AidensStory").tutorialBubbleGO->IsActive());
    Tap("AidensStory/Claim");
    Play(1);
    EXPECT_FALSE(Layer().prequelsAlertGO->IsActive());
    Tap("Campaigns");
    EXPECT_TRUE(Card("LastStop").object->IsActive());

    // Everything after this comes from the store. The two claims together bring one gold and one
    // aluminium key, so a claim paid twice would show as one too many.
    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Save().playerData->saveables.goldKeyNum, before.goldKeyNum + 1);
    EXPECT_EQ(Save().playerData->saveables.aluKeyNum, before.aluKeyNum + 1);
    EXPECT_TRUE(State("LastStop").isAdventureRewardClaimed && State("AidensStory").isAdventureRewardClaimed);
    EXPECT_TRUE(Save().globalLearningData->HasLearned(firstClaim));
}

TEST_F(Adventures, StartingOneLeadsToItsLocationAndOpensItForTravel) {
    ArriveWithTwelveStars();
    Open("LocationsBtn");
    Picture("Locations");
    ExpectScreenFits(Shell().locationsLayerGO);
    Tap("Enter");  // only Harbourside's is there
    WaitUntilUsable();
    EXPECT_FALSE(Shell().locationsLayerGO);

    Open();
    Tap("OutOfTown/Details");
    Play(0.4f);
    Picture("Details");
    // Kept before the window closes, because the reference turns false once its object is gone.
    const Ref<SceneObject> details = Card("OutOfTown").instantiatedDetailsWindowGO;
    ExpectScreenFits(details);
    Tap("CloseButton", details);
    Play(0.4f);
    EXPECT_FALSE(details);
    Tap("OutOfTown/Collect");
    EXPECT_TRUE(Shell().starRewardLayerGO && !Shell().adventuresLayerGO);
    CollectOutOfTown();
    CloseLayer();
    // The flag was set directly, so it is stored here. The check after Start then concerns what
    // Start itself changed.
    StoreEverything();

    Open();
    Tap("OutOfTown/Start");
    EXPECT_EQ(Place(), "Millbrook");
    EXPECT_TRUE(State("OutOfTown").isAdventureStarted);
    ExpectAllIsStored();  // or who closes the game now would come back to a map without a pin
    EXPECT_NE(ReachFor("CloseButton").hindrance, "");
    Play(1.1f);
    EXPECT_NE(ReachFor("LocationsBtn").hindrance, "") << "so that nobody leaves while the pins appear";
    WaitUntilUsable();
    EXPECT_FALSE(Shell().adventuresLayerGO);
    EXPECT_EQ(Shell().locationMapContainerTr->Children().Count(), 1) << "the other map has gone";
    EXPECT_EQ(Record("campaign/Nightfall")->saveables.missionStatus, MapItemStatus::UNLOCKED);
    ExpectAllIsStored();

    Open("LocationsBtn");
    for (const auto card : Shell().locationsLayerGO->GetAllInChildren<LocationCardBehaviour>()) {
        // Presses every Enter button without a frame in between, so the taps arrive before the
        // game can react to the first. The journey must still end in one place.
        const Vector2 enter = ReachFor("Enter", card->object).point;
        Pointer::Press(enter);
        Pointer::Release(enter);
    }
    Frames();
    WaitUntilUsable();
    EXPECT_EQ(Place(), "Harbourside");
    Open();
    EXPECT_EQ(Card("OutOfTown").inProgressBtnText->text, "Continue");
    // Moves the camera away first, otherwise the pin could be in the middle without GoOn having
    // done anything.
    Camera::Main()->object->SetPosition({0, 0, -10});
    Tap("OutOfTown/GoOn");
    WaitUntilUsable();
    EXPECT_FALSE(Shell().adventuresLayerGO);
    EXPECT_TRUE(IsInTheMiddle("Nightfall"));
    ExpectAllIsStored();

    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Place(), "Millbrook");
    EXPECT_TRUE(State("OutOfTown").isAdventureStarted);
}

}  // namespace
