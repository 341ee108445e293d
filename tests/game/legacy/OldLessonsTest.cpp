/*
 * Plays through tutorial steps in small scenes written as JSON. Begin starts the mission with the
 * given objects, and Teach completes "Start", on which steps can depend. A step that is done
 * removes its object, so Find tells how far a lesson has come. In between, the tests act through
 * the player, the records or the control mode.
 */
#include "engine/content/Content.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/data/SceneRecords.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/tutorials/DeployableWindowOpenTrigger.h"
#include "game/legacy/tutorials/MoveTutorialTrigger.h"
#include "game/legacy/units/BarricadeBehaviour.h"
#include "tests/kit/GameData.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::PlayState::Events;
using PlayState::Events::Deprecated::DeployableWindowOpenTrigger;
using PlayState::Events::Deprecated::MoveTutorialTrigger;
using testing::ElementsAre;

namespace {

// Ziro at (-2, 0) and Harper behind him. Steps that wait for "Start" begin with `Teach`.
class OldLessons : public Mission {
protected:
    Player player;

    // `objects` must hold at least one object and no comma at its end, as the text added here
    // starts with one.
    void Begin(const std::string& objects) {
        Start(objects + R"(, {"name": "Start", "components": ["GameEventStatus"]},
                {"name": "A", "position": [-2, 0]}, {"name": "B", "position": [-4, 1]})",
              Squad(R"("predefinedTeam": [{"heroData": "heroes/Ziro", "heroTr": "#A"},
                                          {"heroData": "heroes/Harper", "heroTr": "#B"}])"));
        Hud().TryShowGUI();
        Play(1);
    }
    void Teach() {
        // The status is set by hand, and two frames then let the waiting steps notice it and act.
        Find<GameEventStatus>("Start")->isComplete = true;
        Frames(2);
    }
    // Doubled braces are literal ones for fmt. The name serves both as the object's name and as
    // the support item's, and `start` names the object that must be done first.
    static std::string ItemStep(const std::string& name, const std::string& start) {
        return fmt::format(R"({{"name": "{0}", "components": [{{"DeployableWindowOpenTrigger": {{"waitBeforeStart": 1,
            "deployableData": "support/{0}", "tutorialWindowPrefab": "lessons/BuildingPage",
            "dependencies": ["#{1}"]}}}}]}})", name, start);
    }
    static auto& Slots() { return Records().SupportItemsData()->saveable.usedSupportItems; }
    static auto& StatusOf(const char* item) {
        return Records().DeployablesData()->GetDeployableByName(item)->saveable.status;
    }
};

TEST_F(OldLessons, StepsWaitForAllTheirBarricadesAndForTheirCrate) {
    Begin(R"({"name": "Near", "template": "legacy/units/Barricade", "position": [3, 3]},
             {"name": "Far", "template": "legacy/units/Barricade", "position": [6, 3]}, {"name": "Wave"},
             {"name": "Build", "components": [{"BarricadeCompletionTrigger": {
               "barricadeList": ["#Near", "#Far"], "waveToDeleteOnCompletion": "#Wave"}}]},
             {"template": "objects/Crate", "position": [1, -1]},
             {"name": "Open", "children": [{"name": "Area"}], "components": [{"CrateOpenTutorialTrigger": {
               "crateBehaviour": "#Crate", "sensorArea": "#Open/Area", "dependencies": ["#Build"]}}]})");
    Find<Entity::Deprecated::BarricadeBehaviour>("Near")->Build();
    Frames(2);
    EXPECT_TRUE(Find("Build") && Find("Wave"));
    Find<Entity::Deprecated::BarricadeBehaviour>("Far")->Build();
    Frames(4);
    EXPECT_FALSE(Find("Build") || Find("Wave"));
    // The end of Build only lets this step begin; the crate has still to be opened.
    ASSERT_TRUE(Find("Open"));
    player.WorkOn("Ziro", Find("Crate"), [] { return !Find("Open"); }, 20);
}

TEST_F(OldLessons, ARewardIsEquippedAtOnceAndExplainedWhenThePlayerIsFree) {
    // Beartrap depends on the Medkit step and not on Start, so it begins when that step has ended.
    Begin(ItemStep("Medkit", "Start") + "," + ItemStep("Beartrap", "Medkit"));
    // Two slots are open and both are taken, so the reward has to open the third.
    Records().PlayerData()->saveables.unlockedSupportItemSlotCount = 2;
    Slots() = {"Barricade", "Turret", ""};
    const Ref<SaveManagerStandIn> manager = SceneObject::Make("Saves")->Add<SaveManagerStandIn>();
    // A save manager's records go before those of the scene, so it is given the same ones;
    // otherwise the step would change records that the checks below do not read.
    manager->deployablesData = Records().deployablesData, manager->supportItemsData = Records().supportItemsData;
    manager->playerData = Records().playerData, manager->teamMoraleData = Records().teamMoraleData;
    Teach();
    // All of this is saved within the two frames of Teach, before the explaining window opens.
    EXPECT_THAT(manager->saves, ElementsAre("Deployable", "PlayerData", "SupportItemData"));
    Destroy(Ref<SceneObject>(manager->object));
    const auto step = Find<DeployableWindowOpenTrigger>("Medkit");
    EXPECT_EQ(StatusOf("Medkit"), Data::UnitStatus::UNLOCKED_NEW);
    using PlayState::Management::GUI::Outpost::OutpostUIBehaviour;
    EXPECT_TRUE(OutpostUIBehaviour::SharedInstance->CheckIfDeployableIsHere(step->deployableData));
    // Two seconds are more than the step's wait of one, so it is the cinematic that holds the
    // window back.
    Mode() = ControlMode::ON_CINEMATIC;
    Play(2);
    EXPECT_FALSE(step->instantiatedWindow);
    Mode() = ControlMode::MOVE_YOUR_SQUAD;
    Play(1);
    ASSERT_TRUE(step && step->instantiatedWindow);
    EXPECT_FALSE(Hud().TryHideGUI());
    player.TapButton("GotIt");
    PlayUntil([&] { return !step; }, "the step's end", 2);
    EXPECT_FALSE(Hud().TryShowGUI());

    Frames(2);  // the next reward finds all three slots taken
    EXPECT_EQ(StatusOf("Beartrap"), Data::UnitStatus::UNLOCKED_NEW);
    // Beartrap is unlocked but not equipped, and nothing is pushed out of its slot for it.
    EXPECT_THAT(Slots(), ElementsAre("Barricade", "Turret", "Medkit"));
}

TEST_F(OldLessons, AnItemThatIsOwnedOrNoRewardIsPassedOver) {
    Begin(ItemStep("Medkit", "Start") + "," + ItemStep("Turret", "Start"));
    StatusOf("Medkit") = Data::UnitStatus::UNLOCKED;
    // Given a value so that the check at the end proves it was cleared along the way.
    Input().inputEventsOnOutpostUsage->deployPoint = Find("A");
    Teach();
    // Both steps end within two frames, without their wait of one second.
    EXPECT_FALSE(Find("Medkit") || Find("Turret"));
    EXPECT_EQ(StatusOf("Medkit"), Data::UnitStatus::UNLOCKED);
    EXPECT_EQ(StatusOf("Turret"), Data::UnitStatus::LOCKED);
    EXPECT_FALSE(Input().inputEventsOnOutpostUsage->deployPoint);
}

TEST_F(OldLessons, TheHandShowsTheDragInRealTimeUntilItsHeroHasArrived) {
    Begin(R"({"template": "legacy/tutorials/Move", "position": [3, 0], "components": [
               {"MoveTutorialTrigger": {"dependencies": ["#Start"], "dialogueData": "dialogues/DayOne/Note"}}]})");
    const Ref<SceneObject> hand = Find("Move/Hand"), ziro = Player::Hero("Ziro");
    const auto handIsAt = [&](Vector3 at) { return hand->IsActiveSelf() && Distance(hand->Position(), at) < 0.1f; };
    EXPECT_FALSE(hand->IsActiveSelf());
    Teach();
    // With the time scale at 0 the hand has to go by real time to move at all.
    Time::SetScale(0);
    Play(0.9f);
    EXPECT_TRUE(handIsAt(ziro->Position()));
    Play(3.2f);
    // About four seconds after the start the hand has gone from Ziro to the place where he should
    // be.
    EXPECT_TRUE(handIsAt(Find("Move")->Position()));
    Time::SetScale(1);

    player.Press(Player::Hero("Harper"));
    player.MoveTo({0, 1});
    player.MoveTo({3, 0});
    Frames();
    EXPECT_FALSE(hand->IsActiveSelf());
    player.Release();
    Frames(2);
    // Once the drag is over the hand is back at Ziro, who has not moved.
    EXPECT_TRUE(handIsAt(ziro->Position()));
    Play(5);
    // Harper stands in the area, but the step waits for Ziro, so no conversation begins.
    EXPECT_TRUE(Find<MoveTutorialTrigger>("Move")->CheckIfHeroIsIn(Player::Hero("Harper")));
    EXPECT_FALSE(DialogueManager::SharedInstance->hasConversationStarted);

    player.Send("Ziro", {3, 0});
    PlayUntil([] { return DialogueManager::SharedInstance->hasConversationStarted; }, "the conversation", 10);
    EXPECT_FALSE(hand->IsActiveSelf());
    player.ReadConversation();
    EXPECT_FALSE(Find("Move"));
}

TEST_F(OldLessons, AButtonOpensThePageOnSelectingHeroesAgain) {
    Begin(R"({"name": "Learned", "components": [
               {"LearnedTutorials": {"heroSelectTutorialWindowPrefab": "lessons/SquadPage"}}]},
             {"template": "ui/Screen", "children": [{"name": "Again", "template": "ui/Button", "components": [
               {"Button": {"onClick": [{"target": "#Learned", "call": "OpenHeroSelectTutorialWindow"}]}}]}]})");
    // The button's onClick names the object Learned and the method to call there; no step has to
    // run for the page to open.
    Tap("Again");
    Play(0.5f);
    EXPECT_TRUE(Hud().windows->FindChild("SquadPage"));
    player.TapButton("SquadPage/CloseButton");
    Play(0.5f);
    player.Select("Harper");
}

}  // namespace
