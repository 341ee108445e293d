/*
 * Plays through the guided steps of the map: hands that point at a button, coaches that talk,
 * hints in the menu, and signals. A test wins missions, arrives, and then either follows the hand
 * or tries to slip past it, checking in between whether the menu is blocked. Steps that are done
 * leave the scene and the save remembers them, so several checks are repeated after a restart. The
 * order of wins, arrivals and collected rewards is what sets off each step, and changing it
 * changes which pointer comes.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/meta/tutorials/Gates.h"
#include "game/startup/ui/tutorial/HandCursor.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using testing::ElementsAre;
namespace Tutorials = LocationStage::Tutorials;

namespace {

class MapTutorials : public Map {
protected:
    // Asks whether a tap would get through, without making it. A button that is visible but
    // covered counts as out of reach.
    static bool CanTap(const std::string& button) { return ReachFor(button).hindrance.empty(); }
    // One button stands for the whole menu, on the understanding that a pointer's cover blocks its
    // buttons together.
    static bool IsMenuFree() { return CanTap("TasksBtn"); }
    // Compares just the beginning of each text, so a hint may go on after the words that a test
    // names.
    static bool Shows(const std::string& step) {
        const Ref<SceneObject> left = Find("Screen/Menu/Left");
        for (const Ref<Text> text : left->GetAllInChildren<Text>(true))
            if (text->text.starts_with(step)) return true;
        return false;
    }

    // A finished step is destroyed, so the names that remain, in the order of the scene, are the
    // steps still to come.
    static std::vector<std::string> StepsLeft() {
        std::vector<std::string> names;
        for (const Ref<SceneObject> step : Find("Screen/Chain")->Children()) names.push_back(step->Name());
        return names;
    }

    // The coach has to be gone directly after the tap, with no time played in between.
    void DismissCoach() {
        Play(0.5f);
        EXPECT_TRUE(SceneObject::FindByName("Coach"));
        Picture("Coach");
        TapAnywhere();
        EXPECT_FALSE(SceneObject::FindByName("Coach"));
        Play(0.5f);
    }
    // Scrolls to the current rung without animation and taps Collect inside that rung alone, since
    // other rungs may have a button of the same name.
    void CollectNextRung() {
        Play(1.2f);
        const auto ladder = Shell().starRewardLayerGO->Get<LocationStage::StarRewardsGUIBehaviour>();
        ladder->ScrollToTargetObject(ladder->GetCurrentRewardsCollectButton()->object, 0);
        Frames(3);
        Tap("Collect", ladder->GetCurrentRewardsCollectButton()->object->Parent());
        WaitUntilUsable();
    }
    // From under the hand; it has to come back by itself.
    void FlingTheLadder() {
        // Drags in three steps with a frame before each, so that the ladder sees a moving finger
        // and not a single jump. The time at the end lets it return; the next FollowHand depends
        // on that.
        Play(4);
        Pointer::Press({1200, 360});
        for (const float x : {900.f, 500.f, 100.f}) {
            Frames();
            Pointer::Move({x, 360});
        }
        Pointer::Release({100, 360});
        Play(1.2f);
    }
    void StartAgain() {
        Restart();
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
    // Covers the first arrival with nothing won and the one after DayOne, up to the first
    // collected reward. The longer tests build on its end: menu free, 100 cash, Ziro and Harper
    // met.
    void FollowTheFirstVisit() {
        HaveWon({});
        Arrive();
        Play(1);
        EXPECT_FALSE(Shell().tutorialEventsGO->GetInChildren<Utils::HandCursor>(true)) << "nothing is earned yet";
        // Set before the win, so that the next arrival has a hero to present whom the player has
        // not seen.
        Save().survivorsData->GetSurvivorByHeroName("Ziro")->saveables.status = UnitStatus::UNLOCKED_NEW_UNSEEN;
        Win("campaign/DayOne");
        EXPECT_THAT(Arrive(), ElementsAre("Ziro", "Harper"));
        EXPECT_FALSE(IsMenuFree());
        FollowHand();
        Play(0.1f);
        TapAnywhere();  // an impatient finger must not send the coach away unheard
        DismissCoach();
        CloseLayer();
        EXPECT_FALSE(IsMenuFree());
        FollowHand();
        // The layer may not be left until the reward under the hand has been taken.
        EXPECT_FALSE(CanTap("CloseButton"));
        FlingTheLadder();
        FollowHand();
        EXPECT_EQ(Save().playerData->saveables.moneyNum, 100);
        CloseLayer();
        EXPECT_TRUE(IsMenuFree());
    }
};

TEST_F(MapTutorials, LeadFromTheFirstStarsToTheSecondStoryAndAreNotRepeated) {
    FollowTheFirstVisit();
    EXPECT_EQ(Progress("Ziro").status, UnitStatus::UNLOCKED);
    // A restart shows that the steps were saved as done and not just kept in memory.
    StartAgain();
    EXPECT_TRUE(IsMenuFree());
    EXPECT_FALSE(Shows("A star reward"));

    Win("campaign/CrazyWorld");
    Arrive();
    FollowHand();
    DismissCoach();
    CloseLayer();
    EXPECT_TRUE(Shows("A new hero"));
    Picture("Hints");
    Tap("StarPanel");
    for (int rung = 0; rung < 2; ++rung) CollectNextRung();
    CloseLayer();
    EXPECT_FALSE(Shows("A new hero") || Shows("A star reward"));
    EXPECT_THAT(Save().teamData->saveables.heroes, ElementsAre("Ziro", "Harper", "Vu. Radidi"));

    // This win brings no pointer; the next one does.
    Win("campaign/OnTheRoad");
    Arrive();
    EXPECT_TRUE(IsMenuFree());
    Win("campaign/DesertedStreets");
    EXPECT_THAT(Arrive(), ElementsAre("Medkit"));
    FollowHand();
    CloseLayer();  // the hand comes back
    FollowHand();
    for (int rung = 0; rung < 2; ++rung) CollectNextRung();
    EXPECT_FALSE(Shell().starRewardLayerGO) << "Aiden's window closes it";
    FollowHand();
    for (int rung = 0; rung < 2; ++rung) CollectNextRung();
    FollowHand();
    EXPECT_THAT(WaitUntilUsable(), ElementsAre("Out of Town"));
    CloseLayer();
    FollowHand();
    Play(0.5f);
    Picture("Stories");
    EXPECT_FALSE(CanTap("CloseButton"));
    FollowHand();
    Play(1.2f);
    WaitUntilUsable();
    Picture("Millbrook");

    // The same state is checked twice, before and after a restart. The 12 stars come from four
    // wins at three each, while Nightfall is unlocked but not yet won.
    for (int visit = 0; visit < 2; ++visit) {
        EXPECT_TRUE(IsMenuFree());
        EXPECT_EQ(LocationStage::Map::LocationManager::SharedInstance->locationData->locationName, "Millbrook");
        EXPECT_EQ(Record("campaign/Nightfall")->saveables.missionStatus, MapItemStatus::UNLOCKED);
        EXPECT_EQ(Save().playerData->GetStars(), 12);
        EXPECT_THAT(StepsLeft(), ElementsAre("TurretSignal", "GarageCoach", "GearCoach", "ScavengerCoach",
                                             "BackpackCoach", "GearHint", "BackpackHint"));
        if (visit == 0) StartAgain();
    }
}

TEST_F(MapTutorials, APointerWaitsForALayerThatWasOpenedAsTheMenuCameFree) {
    HaveWon({"campaign/DayOne"});
    Arrive();
    FollowHand();
    DismissCoach();
    // Closing the heroes is what would bring the next pointer, so the touch below has to slip in
    // before it.
    Tap("CloseButton", Shell().heroesLayerGO);
    Frames(2);
    const Vector2 place = Shell().FindMenuButton("AchievementsBtn")->Position();
    const Vector2 trophies = Camera::Main()->WorldToScreen(place);
    // Held down while the menu is still blocked and released in the first moment it is free, so
    // that the layer opens just as the pointer is due.
    Pointer::Press(trophies);
    while (!Shell().isReady) Frames();
    Pointer::Release(trophies);
    Play(1);
    ASSERT_TRUE(Shell().achievementsLayerGO);
    // The pointer must not lay its cover over a layer that the player has opened. It comes after
    // that layer has closed.
    EXPECT_FALSE(Shell().tutorialCoverGO);
    CloseLayer();
    EXPECT_FALSE(IsMenuFree());
    FollowHand();
    EXPECT_TRUE(Shell().starRewardLayerGO);
}

TEST_F(MapTutorials, APlayerWithoutTheTurretIsSentForIt) {
    FollowTheFirstVisit();
    // One star here and three from DayOne make the four of the message below.
    Win("campaign/CrazyWorld", 1);
    Arrive();
    EXPECT_TRUE(IsMenuFree()) << "four stars start no pointer";
    TapPin("OnTheRoad");
    Tap("Go");
    Play(1.5f);
    // Go must not start the mission while the reward is uncollected; a window explains it and the
    // signal then shows the way.
    EXPECT_EQ(Scenes::CurrentName(), "LocationStage");
    Picture("ClaimFirst");
    ExpectScreenFits(Shell().instantiatedTutorialWindow);
    Tap("Okay");
    Play(0.6f);
    EXPECT_TRUE(Find("Screen/Chain/TurretSignal/Signal")->Get<AnimationMachine>()->IsInState("DoSignal"));

    Tap("StarPanel");
    CollectNextRung();
    CloseLayer();
    // Collecting the rung removes the signal, and the same pin and button now lead into the
    // mission.
    EXPECT_FALSE(Find("Screen/Chain/TurretSignal"));
    TapPin("OnTheRoad");
    Tap("Go");
    PlayUntil([] { return Scenes::CurrentName() == "MAP_OnTheRoad"; }, "the mission starts");
}

TEST_F(MapTutorials, AGateHoldsUntilItsMilestoneIsLearnedOrForGood) {
    constexpr auto milestone = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_START_FIRST_ADVENTURE;
    HaveWon({"campaign/DayOne"});
    const Ref<SceneObject> prequel = SceneObject::Make("Prequel"), leave = SceneObject::Make("Leave");
    for (const Ref<SceneObject>& gate : {prequel, leave}) {
        // Kept inactive until the triggers have their status objects, so that they do not start
        // half connected.
        gate->SetActive(false);
        gate->Add<PausableObject>();
        gate->Add<Utils::GameEventStatus>();
    }
    prequel->Add<Tutorials::StartPrequelTutorialTrigger>()->completionRequirementLearningPhases = {milestone};
    leave->Add<Tutorials::LeaveHeroesMenuTutorialTrigger>();
    for (const Ref<SceneObject>& gate : {prequel, leave}) {
        // Asks for the base type, which finds either of the two different triggers.
        gate->Get<Utils::GameEventTrigger>()->eventStatus = gate->Get<Utils::GameEventStatus>();
        gate->SetActive(true);
    }
    Frames(5);
    // The first gate has to outlast these frames, as its milestone is still open, and go once it
    // is learned. The second is given no condition and has to stay, with its event inactive.
    EXPECT_TRUE(prequel);
    Save().globalLearningData->LearnOnce(milestone);
    Frames(5);
    EXPECT_FALSE(prequel);
    EXPECT_FALSE(leave->Get<Utils::GameEventStatus>()->isActive);
}

}  // namespace
