/*
 * Plays small missions written as JSON and watches how their script nodes wait, act and complete,
 * and what they do meanwhile to the control mode, the HUD, the camera, the squad and the game
 * speed. Most tests follow one path: Begin starts a scene, Go completes the event its nodes wait
 * for, and TimeUntilGone or PlayUntil runs the game until a node has left the scene, which is how
 * completion is seen. Objects can be looked up only after the scene has begun, and tests that loop
 * begin a new one for each case. A second fixture adds a conversation that breaks into whatever
 * the player is doing and checks that he gets everything back.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/paths/PathGraph.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/SpecialSkillsUI.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/TeamSelectButtonControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/battle/control/input/IE_OnPowerUpUsage.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/windows/RescueSelectionUIBehaviour.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/objects/field/ElectricSwitchBehaviour.h"
#include "game/battle/objects/workplaces/Collectible.h"
#include "game/battle/objects/workplaces/RepairableItemBehaviour.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/battle/scripting/cinematics/DialogueTrigger.h"
#include "game/battle/scripting/enemies/EnemySpawnerTriggers.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/framework/MissionDisplayManager.h"
#include "game/battle/scripting/triggers/logic/CheckpointTrigger.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/data/campaign/DialogueData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/units/DamageType.h"
#include "game/startup/ui/DialogueSpeechBubble.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Places.h"
#include "tests/kit/Player.h"
#include "tests/kit/RunningEvent.h"

#include <fmt/format.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::PlayState::Events;
using GVLEngine::Entity::BaseCamp::BaseCampBehaviour;
using GVLEngine::Entity::Hero::HeroAIBehaviour;
using GVLEngine::PlayState::Management::EnemyController;
using GVLEngine::PlayState::Management::MapDataManager;
using GVLEngine::PlayState::Management::GUI::GUIManager;
using GVLEngine::PlayState::Management::GUI::RescueSelectionUIBehaviour;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

// A node that depends on one other.
std::string Node(const std::string& name, const std::string& type, const std::string& fields = "",
                 const std::string& after = "Go") {
    // Doubled braces come out as single ones. Without fields the separating comma is left out too,
    // so Node("AllOfNone", "ANDTrigger") holds just `"dependencies": ["#Go"]`. The object ends in
    // a comma and needs another one behind it.
    return fmt::format(R"({{"name": "{}", "components": [{{"{}": {{"dependencies": ["#{}"]{}{}}}}}]}},)", name, type,
                       after, fields.empty() ? "" : ", ", fields);
}

// The squad of a scene unless a test passes its own changes to Begin. Such changes replace this
// text entirely, so a test that passes some without naming a squad does not get these two.
const std::string pair =
    Mission::Squad(R"("predefinedTeam": [{"heroData": "heroes/Ziro"}, {"heroData": "heroes/Harper"}])");

class StoryNodes : public Mission {
protected:
    // The player has control, and nodes wait for `Go`.
    void Begin(const std::string& objects, const std::string& changes = pair) {
        // The two last objects are appended here, so `objects` has to be empty or end in a comma.
        // Control has no dependencies and therefore does not wait for Go.
        Prepare(objects + R"({"name": "Go", "components": ["GameEventStatus"]},
                             {"name": "Control", "components": ["StartUIAndControlTrigger"]})", changes);
        // Done between Prepare and Start, so that the mission finds the Dynamite in the team's
        // backpack when it starts. The tests that choose this power-up rely on it.
        for (const auto& item : Content::Find<Data::PowerUpInventoryData>("player/PowerUps")->inventory)
            if (item->powerUpData->name == "Dynamite") item->saveables = {1, Data::PowerUpLocation::TEAM_BACKPACK, 0};
        Start();
        Play(1);
    }
    // Sets the flag and plays no frame, so a test has to run the game afterwards before it can see
    // a node react.
    static void Go() { Find<GameEventStatus>("Go")->isComplete = true; }
    // In real seconds.
    float TimeUntilGone(const std::string& node) {
        // Counted from this call and not from Go, so calls in a row give the time between two
        // completions. The real clock keeps the result independent of the game speed the test has
        // set.
        const double start = Time::RealClock();
        // A node leaves the scene when it completes. A name that was never in the scene also
        // counts as gone at once, so a misspelt one shows up as a time of about zero.
        PlayUntil([&] { return !Find(node); }, node + " completes");
        return static_cast<float>(Time::RealClock() - start);
    }
    Ref<Data::DialogueData> Conversation(std::vector<Data::Sentence> sentences) {
        // The fixture holds one conversation and hands out a reference to it. A second call
        // replaces the sentences for everyone who got the first reference.
        conversation.sentences = std::move(sentences);
        return &conversation;
    }

    Player player;
    Data::DialogueData conversation;
};

TEST_F(StoryNodes, GatesCountNodesThatAreGoneAndEmptyLists) {
    const std::string both = R"("gameEventList": ["#Soon", "#Late"])";
    // Soon leaves after one second and Late after three. Any therefore completes at 1, and All at
    // 3, which is 2 seconds after Any. Both gates have to count a node that no longer exists as
    // complete.
    Begin(Node("Soon", "WaitingTrigger", R"("waitBeforeStart": 1)") +
          Node("Late", "WaitingTrigger", R"("waitBeforeStart": 3)") + Node("All", "ANDTrigger", both) +
          Node("Any", "ORTrigger", both) + Node("AllOfNone", "ANDTrigger") + Node("AnyOfNone", "ORTrigger"));
    Go();
    EXPECT_LT(TimeUntilGone("AllOfNone"), 0.1f);
    EXPECT_NEAR(TimeUntilGone("Any"), 1, 0.1f);
    EXPECT_NEAR(TimeUntilGone("All"), 2, 0.1f);
    // An AND over an empty list is met at once, but an OR has nothing that could meet it, so this
    // node is still waiting after three seconds.
    EXPECT_TRUE(Find("AnyOfNone"));
}

TEST_F(StoryNodes, ACountdownIsAnObjectiveOnTheHudAndFollowsTheGameSpeed) {
    Begin(Node("Hold", "CountdownTrigger", R"("initialSurvivalTimeRemaining": 65, "taskDescription": "Hold out",
                                              "objectsToDestroyAtComplete": ["#Siege"])") + R"({"name": "Siege"},)");
    const auto clock = [] { return Hud().countdownUI->GetInChildren<Text>()->text; };
    Go();
    Play(0.5f);
    // Of 65 seconds 64.5 are left, and the clock rounds down to whole seconds.
    EXPECT_EQ(clock(), "01:04");
    const Ref<SceneObject> row = Hud().missionDisplayManager->objectiveList.First();
    EXPECT_EQ(row->GetInChildren<Text>()->text, "Hold out");
    ExpectScreenFits();

    // The HUD is told to hide the countdown while the game stands still. Two seconds later it has
    // to be visible again, with its time unchanged, because the countdown still runs.
    Time::SetScale(0);
    Hud().HideCountdownUI();
    Play(2);
    EXPECT_EQ(clock(), "01:04");
    EXPECT_TRUE(Hud().countdownUI->IsActive());
    Time::SetScale(2);
    // The remaining 64.5 game seconds pass in 32.25 real ones at double speed.
    EXPECT_NEAR(TimeUntilGone("Hold"), 32.25f, 0.1f);
    EXPECT_EQ(clock(), "00:00");
    EXPECT_FALSE(Hud().countdownUI->IsActive() || Find("Siege"));
    // The row of the objective outlives its node for a moment. After that it has to be off the
    // list and destroyed as well, which is why the reference itself is tested.
    Play(2);
    EXPECT_TRUE(Hud().missionDisplayManager->objectiveList.IsEmpty());
    EXPECT_FALSE(row);
}

TEST_F(StoryNodes, TheObjectivesBelowATickedOneMoveUpWithoutAJump) {
    // Soon completes first and its row is ticked, while Late holds its own row for nine seconds,
    // long enough to watch it move up.
    Begin(Node("Soon", "WaitingTrigger", R"("taskDescription": "Wait")") +
          Node("Late", "WaitingTrigger", R"("taskDescription": "Wait on", "waitBeforeStart": 9)"));
    Go();
    PlayUntil([] { return Hud().missionDisplayManager->objectiveList.Count() == 2; }, "both objectives");
    Frames();
    const Ref<SceneObject> ticked = Hud().missionDisplayManager->objectiveList[0];
    const Ref<SceneObject> next = Hud().missionDisplayManager->objectiveList[1];
    const float before = next->LocalPosition().y;
    float longestStep = 0;
    // The reference turns empty when the ticked row is destroyed, so the loop measures every frame
    // up to that moment and keeps the largest upward step.
    while (ticked) {
        const float last = next->LocalPosition().y;
        Frames();
        longestStep = std::max(longestStep, next->LocalPosition().y - last);
    }
    const float there = next->LocalPosition().y;
    // The lower row must have arrived by the time the ticked one is destroyed. If the removal
    // itself closed the gap, the row would still move in these two frames.
    Frames(2);
    EXPECT_NEAR(next->LocalPosition().y, there, 0.1f);
    // The whole way is 62 units and no single frame may cover 10 of them, so the row has to glide
    // and cannot snap into place.
    EXPECT_NEAR(there - before, 62, 0.1f);
    EXPECT_LT(longestStep, 10);
}

TEST_F(StoryNodes, EachKindOfCheckpointWaitsForItsHeroes) {
    // All four checkpoints lie on the same spot and wait for Go. Only their completion rules
    // differ, so one walk tests them all at once.
    const auto checkpoint = [](const std::string& name, const std::string& fields) {
        return R"({"name": ")" + name + R"(", "template": "script/Checkpoint", "position": [6, 0], "components": [
            {"CheckpointTrigger": {"dependencies": ["#Go"], )" + fields + "}}]},";
    };
    Begin(
        checkpoint("All", R"("objectsToActivateOnComplete": ["#Prize"], "objectsToDeleteOnStart": ["#Wall"])") +
        checkpoint("Selected", R"("isSelectionOfUnitsNeeded": true)") +
        checkpoint("Harper", R"("completionMethod": "ONE_HERO", "executorHeroName": "Harper")") +
        checkpoint("Stranger", R"("completionMethod": "ONE_HERO", "executorHeroName": "Mason")") +
        R"({"name": "Prize", "active": false}, {"name": "Wall", "template": "objects/Obstacle", "position": [0, 5]},
            {"name": "Post", "position": [6.8, 0]},)",
        Squad(R"("hasMechanic": false, "predefinedTeam": [{"heroData": "heroes/Ziro"}, {"heroData": "heroes/Harper"},
                 {"heroData": "heroes/Roger", "meetLater": true, "heroTr": "#Post"}])"));
    // Joins the names of the checkpoints still in the scene in a fixed order, so that a single
    // comparison shows both who is left and who has gone.
    const auto open = [] {
        std::string names;
        for (const char* name : {"All", "Selected", "Harper", "Stranger"}) names += Find(name) ? name : "";
        return names;
    };
    // Ziro is on the spot before the checkpoints open. Until Go their pins stay on the hidden
    // layer, and opening moves them to the layer of the triggers.
    player.Walk("Ziro", {6, 0.4f});
    EXPECT_EQ(Find("All/Pin")->layer, Layers::Find(hiddenLayer));
    Go();
    Play(1);
    // Stranger waits for Mason, who is not in the squad, so it lets the mission go on. Harper has
    // not arrived, which holds up the other three. Roger stands close by but is still to be met,
    // and must not be waited for.
    EXPECT_EQ(open(), "AllSelectedHarper");
    EXPECT_EQ(Find("All/Pin")->layer, Layers::Find("Triggers"));
    EXPECT_FALSE(Find("Wall"));
    // Ziro leaves before Harper arrives, so she is there alone. That is enough for the checkpoint
    // with her name, but All wants both heroes present together.
    player.Walk("Ziro", {1, 3});
    player.Walk("Harper", {6, -0.6f});
    Play(1);
    EXPECT_EQ(open(), "AllSelected");
    player.Walk("Ziro", {6, 0.4f});
    Play(1);
    // With both heroes there All completes and activates its prize. Selected has the same heroes
    // on its spot and still waits, because they also have to be selected.
    EXPECT_EQ(open(), "Selected");
    EXPECT_TRUE(Find("Prize")->IsActive());
    player.SelectAll();
    Play(1);
    EXPECT_EQ(open(), "");
}

TEST_F(StoryNodes, ASquadDoesNotArriveByDyingButAWeeklyRunGoesOnWithTheSurvivors) {
    // The end lies far ahead, so the weekly event is still running whenever the test is run.
    RunWeeklyEventUntil(DateTime::Of(2100, 1, 1));
    for (const bool isWeekly : {false, true}) {
        // Has to be set before Begin, which prepares the mission from it.
        missionData = isWeekly ? "campaign/LongNight" : "campaign/DesertedStreets";
        Begin(R"({"name": "Exit", "template": "script/Checkpoint", "position": [6, 0]},
                 {"name": "Far", "template": "script/Checkpoint", "position": [12, 0]},)");
        player.Walk("Ziro", {6, 0});
        // Everybody except Ziro dies while he stands at the exit. Counting only the living, the
        // squad has now arrived, which is right for a weekly run but would let an ordinary mission
        // be completed by losing heroes.
        for (const auto& member : Team().LiveMembers())
            if (member.GO != Player::Hero("Ziro")) member.ai->Die();
        Play(0.2f);
        EXPECT_EQ(Find<CheckpointTrigger>("Exit")->completionStarted, isWeekly);
        // With the last hero dead, "all who live have arrived" is true of every checkpoint. Far
        // lies where nobody has been, so it shows that an empty squad does not count as an arrival
        // in either kind of mission.
        Player::Hero("Ziro")->Get<HeroAIBehaviour>()->Die();
        Play(0.2f);
        EXPECT_FALSE(Find<CheckpointTrigger>("Far")->completionStarted) << "nobody is left to arrive";
    }
}

TEST_F(StoryNodes, AConversationFreezesTheBattleGoesByTapsAndIsEndedByTheNextNode) {
    Begin(R"({"name": "Talk", "template": "script/TalkCheckpoint", "components": [
                {"CheckpointTrigger": {"dependencies": ["#Go"], "completionMethod": "ANYONE"}}]},
             {"name": "Zombie", "template": "zombies/Slowie", "position": [15, 15]},
             {"name": "Ann", "template": "survivors/Grandma", "position": [5, 2]},)" +
          Node("End", "EndCinematicTrigger", "", "Talk"));
    // The sentences are put in after Begin, once the node exists, and before Go, which lets it
    // start talking.
    Find<CheckpointTrigger>("Talk")->dialogueData =
        Conversation({{"Harper", "Is anybody out there, anybody at all?"}, {"Grandma", "Here!"}});
    const DialogueSpeechBubble& bubble = *Hud().GetDialogueSpeechBubble();
    // Taps the middle of the view wherever the camera has gone, since a conversation moves it from
    // speaker to speaker.
    const auto tap = [&] {
        player.Press(Vector2(Camera::Main()->object->Position()));
        player.Release();
    };
    // Double speed is switched on first, so that the test can see the conversation drop to normal
    // speed and the next node bring the player's choice back.
    player.TapButton(Hud().doubleSpeedToggle->object);
    Go();
    PlayUntil([] { return Mode() == ControlMode::ON_DIALOGUE; }, "they talk");
    // No bubble is showing yet, and the tap must not be saved up: the first sentence still has to
    // appear and belong to Harper.
    tap();  // too early
    PlayUntil([&] { return bubble.object->IsActive(); }, "the first sentence");
    EXPECT_EQ(bubble.tr, Player::Hero("Harper"));
    EXPECT_TRUE(Find<PausableObject>("Zombie")->isPaused);
    EXPECT_EQ(Time::Scale(), 1);
    // A tap on a sentence that is still being typed only shows the rest of it. A second tap is
    // needed to go on to the next one.
    tap();
    EXPECT_EQ(bubble.text->text, "Is anybody out there, anybody at all?");
    tap();
    Play(1);
    EXPECT_EQ(bubble.text->text, "Here!");
    // The camera has moved on to the second speaker. Ann stands at (5, 2), and the view is centred
    // 1.5 above her.
    EXPECT_TRUE(IsNear(Camera::Main()->object, {5, 3.5f}, 0.6f));
    EXPECT_LT(Player::Hero("Harper")->Get<HeroAIBehaviour>()->bodyGFX->LocalScale().x, 0) << "faces her, to the right";
    EXPECT_GT(Find<Entity::NPC::RescuedSurvivor>("Ann")->helperGFX->LocalScale().x, 0);
    EXPECT_TRUE(Find("Talk"));
    // The last tap completes Talk and removes the bubbles, but the control stays with the script.
    // Otherwise the battle would start up for a moment between two nodes of the same scene.
    tap();
    EXPECT_FALSE(Find("Talk") || bubble.object->IsActive() || Hud().cinematicContinueBubbleGO->IsActive());
    EXPECT_EQ(Mode(), ControlMode::ON_DIALOGUE);

    TimeUntilGone("End");
    Frames();
    EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD);
    EXPECT_FALSE(Find<PausableObject>("Zombie")->isPaused);
    EXPECT_EQ(Time::Scale(), 2);
    // The mode alone does not show that the heroes obey again, so one of them is made to walk.
    player.Walk("Ziro", {-4, 0});
}

TEST_F(StoryNodes, AConversationThatTheDefeatCutsOffSaysNothingMore) {
    Begin(R"({"name": "Talk", "template": "script/Dialogue", "components": [
                {"DialogueTrigger": {"dependencies": ["#Go"]}}]},)");
    Find<DialogueTrigger>("Talk")->dialogueData = Conversation({{"Harper", "We made it!"}});
    Go();
    // The bars are in, so the conversation has begun, but the mission fails before its sentence
    // can be read. Neither the bubble nor the hint to continue may turn up in the two seconds that
    // follow.
    PlayUntil([] { return Hud().AreBarsIn(); }, "it begins");
    MapDataManager::SharedInstance->ForceFail();
    Play(2);
    EXPECT_FALSE(Hud().dialogueBubble->IsActive() || Hud().cinematicContinueBubbleGO->IsActive());
}

TEST_F(StoryNodes, ThePauseWindowMayOpenJustAsACinematicEnds) {
    // Each pass opens the pause window one frame later, so that the passes cover the moment at
    // which control returns. A single wait could miss the one frame in which the two meet.
    for (int frames = 11; frames < 15; ++frames) {  // control comes back after a quarter of a second
        Begin(Node("Start", "StartCinematicTrigger") + Node("End", "EndCinematicTrigger", "", "Start"));
        Go();
        PlayUntil([] { return Hud().AreBarsIn(); }, "it begins");
        PlayUntil([] { return !Hud().AreBarsIn(); }, "the pause button is back");
        Frames(frames);
        Tap("PauseButton");
        Play(0.3f);
        // The control that comes back from the cinematic must not overwrite the mode of the
        // window. Closing the window then has to lead to the player's control and not back into
        // the cinematic.
        EXPECT_EQ(Mode(), ControlMode::ON_PAUSE_GAME) << frames;
        Tap("Resume");
        Play(0.5f);
        EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD) << frames;
    }
}

TEST_F(StoryNodes, ThePauseWindowMayOpenJustAsALessonEnds) {
    // The same sweep frame by frame as for the cinematic, here around the end of a lesson, which
    // the tap on the team button fulfils.
    for (int frames = 40; frames < 45; ++frames) {
        Begin(R"({"name": "Lesson", "template": "lessons/SelectAll",
                  "components": [{"UIButtonTutorialTrigger": {"dependencies": ["#Go"]}}]},)");
        Go();
        Play(2);
        player.TapButton(TeamSelectButtonControl::SharedInstance->object);
        Frames(frames);
        Tap("PauseButton");
        Play(0.3f);
        EXPECT_EQ(Mode(), ControlMode::ON_PAUSE_GAME) << frames;
        Tap("Resume");
        Play(2);
        EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD) << frames;
    }
}

TEST_F(StoryNodes, NobodyStaysInThePoseOfACinematicThatHasEnded) {
    const std::string lesson = R"({"name": "Lesson", "template": "lessons/)";
    // The node that starts the cinematic also completes the lesson, so the lesson's ending and the
    // scene's beginning fall together.
    const std::string endsLesson = Node("Scene", "StartCinematicTrigger", R"("triggersToComplete": ["#Lesson"])");
    const std::string opensFence = Node("Scene", "FenceOpenTrigger", R"("fences": ["#Fence"], "isCinematic": true)") +
                                   R"({"name": "Fence", "template": "objects/Fence", "position": [0, 6]},)";
    // Each case pairs a way into a cinematic with the node that ends it: a fence that opens as a
    // scene, with both nodes that can give the control back, and two lessons that are cut off.
    const std::pair<std::string, const char*> cases[] = {
        {opensFence, "EndCinematicTrigger"},
        {opensFence, "StartUIAndControlTrigger"},
        {endsLesson + lesson + R"(SelectAll"},)", "EndCinematicTrigger"},
        {endsLesson + lesson + R"(Special", "components": [
             {"SpecialTutorialTrigger": {"enemyGroupBehaviour": "#Zombie"}}]},)", "EndCinematicTrigger"}};
    for (const auto& [scene, end] : cases) {
        SCOPED_TRACE(scene + end);
        Begin(scene + Node("End", end, "", "Scene") +
              R"({"name": "Zombie", "template": "zombies/Slowie", "position": [15, 15],
                  "components": [{"EnemyGroupBehaviour": {"enemyList": ["#Zombie"]}}]},)");
        Go();
        TimeUntilGone("Scene");
        EXPECT_EQ(Mode(), ControlMode::ON_CINEMATIC) << "in the player's, his pause would stop the next node";
        TimeUntilGone("End");
        EXPECT_FALSE(Find<PausableObject>("Zombie")->isPaused);
        // Gives the order and then allows three seconds for the walk. A hero who was left posing
        // would still be standing where the scene put him.
        player.Send("Ziro", {-4, 0});
        Play(3);
        EXPECT_TRUE(IsNear(Player::Hero("Ziro"), {-4, 0}, 0.6f));
    }
}

TEST_F(StoryNodes, ALessonThatEndsAsACinematicBeginsLeavesItToTheScript) {
    Begin(R"({"name": "Lesson", "template": "lessons/SelectAll"},)" + Node("Scene", "StartCinematicTrigger"));
    Play(2);
    player.TapButton(TeamSelectButtonControl::SharedInstance->object);
    Play(0.5f);  // the coach is about to leave
    // The tactical pause makes a wrong hand-over visible. If the leaving lesson gave the control
    // to the player, his pause would stop the game, and the scene would not complete.
    player.TapButton(Hud().pauseSpeedToggle->object);
    Go();
    TimeUntilGone("Scene");  // with the player in control, his pause would stop it
    EXPECT_FALSE(Find("Lesson"));
    EXPECT_EQ(Mode(), ControlMode::ON_CINEMATIC);
}

TEST_F(StoryNodes, ACinematicThatBeginsJustAsAnotherEndsKeepsTheControlAndTheBars) {
    // The second cinematic cuts in at two moments: while the bars of the first are still sliding
    // out, and after they have left but before the HUD is fully back. Each has something under way
    // that could undo the new scene.
    for (const bool areBarsGone : {false, true}) {
        SCOPED_TRACE(areBarsGone ? "as the HUD comes back" : "as the bars leave");
        // Next waits for Cue and not for End, so the test can choose the moment at which it
        // begins. Look then keeps the second scene going for a second before NextEnd closes it.
        Begin(Node("Start", "StartCinematicTrigger") + Node("End", "EndCinematicTrigger", "", "Start") +
              R"({"name": "Cue", "components": ["GameEventStatus"]},)" +
              Node("Next", "StartCinematicTrigger", "", "Cue") +
              Node("Look", "WaitingTrigger", R"("waitBeforeStart": 1)", "Next") +
              Node("NextEnd", "EndCinematicTrigger", "", "Look"));
        player.TapButton(Hud().pauseSpeedToggle->object);
        Go();
        TimeUntilGone("Start");
        if (areBarsGone) PlayUntil([] { return !Hud().AreBarsIn(); }, "they have left");
        Play(0.1f);
        Find<GameEventStatus>("Cue")->isComplete = true;
        const Ref<RectPlace> bar = Hud().cinematicTopBarGO->Get<RectPlace>();
        float place = bar->AnchoredPosition().y, longestStep = 0;
        // PlayUntil asks this as the game runs, so it doubles as a measurement: it swaps the new
        // place of the bar for the previous one and keeps the largest distance between the two.
        const auto isOver = [&] {
            const float last = std::exchange(place, bar->AnchoredPosition().y);
            longestStep = std::max(longestStep, std::abs(place - last));
            return !Find("Look");
        };
        PlayUntil(isOver, "they have looked");  // with the player in control, his pause would stop it for good
        EXPECT_EQ(Mode(), ControlMode::ON_CINEMATIC);
        // Zero is the place of a bar that is fully in. It has to get there from wherever the first
        // scene left it, without a jump of 15 or more.
        EXPECT_EQ(place, 0);
        EXPECT_LT(longestStep, 15) << "they glide";
        EXPECT_FALSE(Find("Mission/Hud/Screen/Pause/PauseButton")->IsActive());
        TimeUntilGone("NextEnd");
        EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD);
    }
}

TEST_F(StoryNodes, ABlastOrTheBusThatCutsInAsTheBarsLeaveFindsTheSquadFree) {
    // Both nodes take over the screen by themselves, without a StartCinematicTrigger in front of
    // them.
    const std::pair<std::string, std::string> scenes[] = {
        {"ExplosionTrigger", R"("explosives": ["#Tank"], "cinematicDetonation": true)"},
        {"BusCompleteCinematicTrigger", R"("bus": "#Bus")"}};
    for (const auto& [type, fields] : scenes) {
        SCOPED_TRACE(type);
        Begin(Node("Start", "StartCinematicTrigger") + Node("End", "EndCinematicTrigger", "", "Start") +
              R"({"name": "Cue", "components": ["GameEventStatus"]},)" + Node("Next", type, fields, "Cue") +
              R"({"name": "Tank", "template": "hazards/Explosive", "position": [9, 0]},
                 {"name": "Bus", "template": "base/Bus", "position": [0, 4]},)");
        // Marks the bus as repaired without any work, since it leaves only once that is done. The
        // scene with the tank has a bus too, so the line holds for both cases.
        BaseCampBehaviour::SharedInstance->isRepaired = true;
        Go();
        TimeUntilGone("Start");
        Play(0.1f);
        Find<GameEventStatus>("Cue")->isComplete = true;
        Play(0.5f);
        // The first scene made the heroes pose and is just letting them go as the second one cuts
        // in. Half a second later Ziro has to be free, for the bus can only leave with heroes who
        // are able to walk to it.
        EXPECT_FALSE(Player::Hero("Ziro")->Get<HeroAIBehaviour>()->isPosing);
        TimeUntilGone("Next");
    }
}

// A spawner's node without spawners talks as soon as it is active.
class Interruptions : public StoryNodes {
protected:
    void Stage(const std::string& objects = "") {
        Begin(Node("Talk", "EnemySpawnerTrigger") + Node("End", "EndCinematicTrigger", "", "Talk") + objects);
        // Talk speaks as soon as Go lets it start, so its sentences have to be in place before
        // that. With two sentences there is also a change of speaker to get through.
        Find<EnemySpawnerTrigger>("Talk")->dialogueData = Conversation({{"Harper", "Wait."}, {"Ziro", "What now?"}});
    }
    void ReadAndPlayOn() {
        player.ReadConversation();
        TimeUntilGone("End");
        Play(0.5f);
        EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD);
        // The conversation may change the zoom. Comparing exactly means that the camera has to be
        // all the way back at its usual size, and not just on its way.
        EXPECT_EQ(Camera::Main()->orthographicSize, 5.6f);
    }
};

TEST_F(Interruptions, AConversationCallsOffAnAim) {
    Stage();
    player.Select("Ziro");
    const auto specials = Entity::Hero::UI::SpecialSkillsUIControl::SharedInstance;
    const Ref<Toggle> button = specials->specialsSkillsUI->special1;
    player.WaitUntil([&] { return button->interactable; }, "the special is ready");
    // The button is pressed and the finger dragged to (3, 1) without being lifted, so the hero is
    // still aiming when the conversation begins.
    player.PressButton(button->object);
    player.MoveTo({3, 1});
    Play(0.5f);
    ASSERT_EQ(Mode(), ControlMode::DO_SPECIAL);
    Go();
    Play(1);
    EXPECT_TRUE(Hud().AreBarsIn());
    EXPECT_FALSE(Entity::Hero::Weapon::TargetingToolBehaviour::SharedInstance || specials->joystickGO->IsActive());
    // The finger comes up only after the aim has been called off, and must neither fire nor
    // disturb the conversation. The special is fired at the end to show that it still works.
    player.Release();
    ReadAndPlayOn();
    player.FireByJoystick("Ziro", 1, {3, 1});
}

TEST_F(Interruptions, AConversationHoldsAWalkUpButDoesNotEndIt) {
    Stage(R"({"name": "Turret", "template": "base/MountableTurret", "position": [6, -3]},)");
    player.Send("Ziro", {7, 0});
    player.ManTurret("Harper", Find("Turret"));
    // Long enough for both heroes to be on their way, and too short for either to arrive.
    Play(0.8f);
    Go();
    Play(1);
    // Ziro is still well short of his goal at 7 after a second of conversation. Neither hero gets
    // a new order later, so their arrival shows that the old ones were kept.
    EXPECT_LT(Player::Hero("Ziro")->Position().x, 5);
    ReadAndPlayOn();
    Play(4);
    EXPECT_TRUE(IsNear(Player::Hero("Ziro"), {7, 0}, 0.6f));
    EXPECT_TRUE(Player::Hero("Harper")->Get<HeroAIBehaviour>()->IsSittingInTurret());
}

TEST_F(Interruptions, AConversationCallsOffAPlacementAndGivesTheTacticalPauseBack) {
    for (const bool isSupportItem : {false, true}) {
        SCOPED_TRACE(isSupportItem);
        Stage(R"({"name": "Outpost", "template": "base/Outpost", "position": [2, -2],
                  "components": [{"OutpostBehaviour": {"states": "CONSTRUCTED"}}]},)");
        // The tactical pause is on before the placement starts. The conversation has to run in
        // spite of it, and the pause has to be there again afterwards.
        player.TapButton(Hud().pauseSpeedToggle->object);
        if (isSupportItem) player.ChooseSupportItem(Find("Outpost"), "Barricade");
        else player.ChoosePowerUp("Dynamite");
        player.Press({3, 1});
        // Support items and power-ups are placed by two different handlers, each with a hologram
        // of its own, so both have to be seen to let go.
        const Ref<SceneObject> ghost = isSupportItem ? Input().inputEventsOnOutpostUsage->deployableHologram
                                                     : Input().inputEventsOnPowerUpUsage->deployableHologram;
        ASSERT_TRUE(ghost);
        Go();
        Play(1);
        EXPECT_TRUE(Hud().AreBarsIn());
        EXPECT_FALSE(ghost);
        // The finger was down when its hologram went. Lifting it now must not place anything or
        // count as an order.
        player.Release();
        ReadAndPlayOn();
        EXPECT_EQ(Time::Scale(), 0);
        // The game stands still again but belongs to the player: he can pick a hero while it is
        // paused.
        player.TapButton(Player::Hero("Harper")->Get<HeroAIBehaviour>()->heroUI);
        EXPECT_TRUE(Team().IsOnlyThatHeroSelected(Player::Hero("Harper")));
    }
}

TEST_F(Interruptions, ARewardThatIsTakenCallsOffAPlacementAndARefusedOneDoesNot) {
    for (const bool isTaken : {true, false}) {
        SCOPED_TRACE(isTaken);
        Begin(R"({"name": "Truck", "template": "objects/CashTruck", "position": [6, 4]},)");
        player.ChoosePowerUp("Dynamite");
        player.Press({3, 1});
        const Ref<SceneObject> ghost = Input().inputEventsOnPowerUpUsage->deployableHologram;
        // The window is opened by hand, so that it comes up while the finger is still holding the
        // hologram.
        MakeCopy(Content::Template("hud/RescueWindow"), Hud().windows)
            ->Get<RescueSelectionUIBehaviour>()
            ->Init(Find("Truck"), 75);
        Play(0.5f);
        // Lifting the finger under the open window places nothing. If it did, the hologram would
        // be gone in the refused case as well.
        player.Release();
        player.TapButton(isTaken ? "Take" : "Raise");
        player.TapButton("Go");
        Play(0.3f);
        // Taking the reward ends the placement along with its time bar. Refusing leaves both and
        // returns to the mode of the power-up, so the player can go on where he was.
        EXPECT_EQ(static_cast<bool>(ghost), !isTaken);
        EXPECT_EQ(static_cast<bool>(Input().specialTimeBar), !isTaken);
        EXPECT_EQ(Mode(), isTaken ? ControlMode::ON_WINDOW_OPENED : ControlMode::ON_POWERUP_USAGE);
    }
}

TEST_F(Interruptions, TheSceneOfTheWaterWorksCallsOffAPlacement) {
    Begin(R"({"name": "Switch", "template": "objects/ElectricSwitch", "position": [-5, 3]},
             {"name": "Works", "template": "objects/WaterWorks", "position": [0, 6], "components": [
                 {"WaterWorksBehaviour": {"electricSwitchBehaviourRef": "#Switch", "generatorRef": "#Switch"}}]},)");
    player.ChoosePowerUp("Dynamite");
    player.Press({3, 1});
    const Ref<SceneObject> ghost = Input().inputEventsOnPowerUpUsage->deployableHologram;
    // One switch serves as both the switch and the generator of the water works, so turning it on
    // is enough to begin the scene.
    Find<ElectricSwitchBehaviour>("Switch")->isOn = true;
    Play(1);
    EXPECT_TRUE(Hud().AreBarsIn());
    EXPECT_FALSE(ghost || Input().specialTimeBar);
}

TEST_F(Interruptions, AnOpenRingOffersNothingOnceASceneBeginsOrTheMissionIsDecided) {
    for (const bool isDecided : {false, true}) {
        SCOPED_TRACE(isDecided);
        Begin(Node("Scene", "StartCinematicTrigger") + R"({"name": "Outpost", "template": "base/Outpost",
            "position": [2, -2], "components": [{"OutpostBehaviour": {"states": "CONSTRUCTED"}}]},)");
        player.Tap(Find("Outpost"));
        const Ref<SceneObject> ring = Find("Mission/OutpostRing/Ring");
        ASSERT_TRUE(ring->IsActive());
        // A scene and a decided mission are two separate ways of losing the control. In both the
        // ring has to close within two frames, before the player could choose anything from it.
        if (isDecided) MapDataManager::SharedInstance->ForceSuccess();
        else Go();
        Frames(2);
        EXPECT_FALSE(ring->IsActive());
    }
}

TEST_F(Interruptions, AGlideOfTheCameraWaitsForAPlacement) {
    Begin(Node("Look", "CameraFocusTrigger", R"("focusObject": "#Far", "focusTime": 0.5)") +
          R"({"name": "Far", "position": [9, 0]},)");
    player.ChoosePowerUp("Dynamite");
    player.Press({3, 1});
    // The finger stays down while this view is compared. The glide would take half a second, so
    // after two seconds without the slightest movement it is waiting and not merely slow.
    const Vector3 view = Camera::Main()->object->Position();
    Go();
    Play(2);
    EXPECT_EQ(Camera::Main()->object->Position(), view);
    player.Release();
    TimeUntilGone("Look");
    EXPECT_NEAR(Camera::Main()->object->Position().x, 9, 0.5f);
}

TEST_F(Interruptions, AConversationWaitsForAWindowAndCutsARemarkShort) {
    Stage();
    player.TapButton("PauseButton");
    Go();
    Play(1);
    // Talk has been told to start, but the window still holds the game at a standstill. The
    // conversation has to wait its turn and must not be lost.
    EXPECT_EQ(Time::Scale(), 0);
    // The remark is given the bubble while the window is open. Once it closes, the first sentence
    // of the conversation has to take the bubble over, half-typed remark or not.
    Hud().Talk(Player::Hero("Ziro"), "A remark that is still being typed as the window closes.", 2);
    player.TapButton("Resume");
    Play(1);
    EXPECT_EQ(Hud().GetDialogueSpeechBubble()->text->text, "Wait.");
    ReadAndPlayOn();
}

TEST_F(Interruptions, AConversationKeepsItsTapsAndItsListenersWhenAnotherCinematicEnds) {
    // Boom and Talk both wait for Go, so the scene of the explosion and the conversation run at
    // the same time, and the explosion is over first.
    Stage(Node("Boom", "ExplosionTrigger", R"("explosives": ["#Tank"], "cinematicDetonation": true)") +
          R"({"name": "Tank", "template": "hazards/Explosive", "position": [9, 0]},)");
    Go();
    TimeUntilGone("Boom");
    Play(0.5f);
    // The end of an explosion normally frees the squad. Here the conversation is still going on,
    // so the heroes have to keep listening until it has been read, and taps still have to turn its
    // sentences.
    EXPECT_TRUE(Player::Hero("Ziro")->Get<HeroAIBehaviour>()->isPosing);
    ReadAndPlayOn();
    EXPECT_FALSE(Player::Hero("Ziro")->Get<HeroAIBehaviour>()->isPosing);
}

TEST_F(Interruptions, AHeroInATurretCanBeLedAfterAConversation) {
    Stage(R"({"name": "Turret", "template": "base/MountableTurret", "position": [3, -2]},)");
    player.ManTurret("Harper", Find("Turret"));
    Play(4);
    // Harper has to be in her seat before the conversation begins. Otherwise the walk at the end
    // would not show that she can leave the turret after it.
    ASSERT_TRUE(Player::Hero("Harper")->Get<HeroAIBehaviour>()->IsSittingInTurret());
    Go();
    ReadAndPlayOn();
    player.Tap(Find("Turret"));
    player.Walk("Harper", {-3, 0});
}

TEST_F(StoryNodes, AnEmptyConversationCompletesItsStarter) {
    Begin(Node("Talk", "WaitingTrigger"));
    // Go is never given, so Talk cannot complete by itself. The manager has to complete it inside
    // this call, because no frame is played before the checks.
    DialogueManager::SharedInstance->StartDialogue(Conversation({}), Find<GameEventTrigger>("Talk"));
    EXPECT_FALSE(Find("Talk"));
    EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD);
}

TEST_F(StoryNodes, TwoConversationsThatBeginAtOnceCanBeReadToTheirEnd) {
    Begin(Node("One", "WaitingTrigger") + Node("Other", "WaitingTrigger"));
    // Both are started before any frame is played, and they share the fixture's one conversation.
    // Reading to the end once has to complete both nodes, so the second must not push the first
    // one out.
    for (const char* starter : {"One", "Other"})
        DialogueManager::SharedInstance->StartDialogue(Conversation({{"Ziro", "Now!"}}),
                                                       Find<GameEventTrigger>(starter));
    Play(2);
    player.ReadConversation();
    EXPECT_FALSE(Find("One") || Find("Other"));
}

TEST_F(StoryNodes, ACinematicMovesTheSquadBehindABlackPicture) {
    // The nodes form one chain: Start, Dark, Jump, Edge, Look, Light, End. Start also completes
    // Endless, a countdown of 99 seconds that could not run out here. Nobody comes first in the
    // list of heroes to check that an unknown name is passed over and Ziro is still moved.
    Begin(Node("Start", "StartCinematicTrigger", R"("triggersToComplete": ["#Endless"])") +
          Node("Endless", "CountdownTrigger", R"("initialSurvivalTimeRemaining": 99)") +
          Node("Dark", "CameraFadeOutTrigger", "", "Start") +
          Node("Jump", "TeleportTrigger", R"("teleportableHeroes": [{"heroName": "Nobody", "tr": "#Far"},
                                                                    {"heroName": "Ziro", "tr": "#Far"}])", "Dark") +
          Node("Edge", "ChangeCameraEdgeTrigger", R"("newCameraEdge": "#Frame")", "Jump") +
          Node("Look", "CameraFocusTrigger", R"("focusObject": "#Far", "focusTime": 0.5)", "Edge") +
          Node("Light", "CameraFadeInTrigger", "", "Look") + Node("End", "EndCinematicTrigger", "", "Light") +
          R"({"name": "Far", "position": [12, 8]},
             {"name": "Frame", "components": [{"BoxCollider": {"size": [60, 20], "trigger": true}}]},)");
    // Ziro is on his way to the left when the scene begins. Two seconds after its end he has to be
    // at the new place still, so the old order must not draw him back.
    player.Send("Ziro", {-6, 0});
    Go();
    EXPECT_NEAR(TimeUntilGone("Start"), 1, 0.15f);
    EXPECT_EQ(Mode(), ControlMode::ON_CINEMATIC);
    EXPECT_FALSE(Find("Endless") || Hud().countdownUI->IsActiveSelf());
    TimeUntilGone("End");
    Play(2);
    EXPECT_TRUE(IsNear(Player::Hero("Ziro"), {12, 8}, 0.6f));
    // The frame is 20 high around the origin, so its upper edge is at 10. Half the view is 5.6
    // high, which stops the camera at 4.4 although its target is at 8. The width of 60 leaves room
    // for 12.
    EXPECT_TRUE(IsNear(Camera::Main()->object, {12, 10 - 5.6f}, 0.6f));
    player.Walk("Ziro", {9, 6});
}

TEST_F(StoryNodes, TheBusBringsEverybodyAndTakesThemAwayOnceRepaired) {
    // Uses Start and not Begin, because this mission has to open by itself: Arrival has no
    // dependencies, and each later node follows from it. There is no Go, and no Control node gives
    // the player the control early.
    Start(
        R"({"name": "Bus", "template": "base/Bus", "components": [{"BaseCampBehaviour": {
               "startAnimation": "COME_IN_SIMPLE", "repairTime": 3, "eventStatus": "#Roger"}}]},
             {"name": "Front", "position": [3, -4]}, {"name": "Back", "position": [-3, -4]},
             {"name": "Arrival", "components": [{"BusComeInCinematicTrigger": {"bus": "#Bus"}}]},)" +
            Node("Brake", "BusBrakeTrigger", R"("bus": "#Bus", "positionWhereRiraIsRunningTr": "#Front")", "Arrival") +
            Node("Roger", "GetOutAUnitFromBusTrigger", R"("bus": "#Bus", "heroName": "Roger",
                   "positionWhereHeroIsRunningTr": "#Back", "tryRestoreGUIOnEnd": true)",
                 "Brake") +
            Node("AtWork", "IsRiraInBusRepairAreaCheckerTrigger", R"("usageSensorBehaviour": "#Bus/RepairArea")",
                 "Roger") +
            Node("Repaired", "CarRepairTrigger", R"("baseCampRef": "#Bus")", "AtWork") +
            Node("Away", "BusCompleteCinematicTrigger", R"("bus": "#Bus")", "Roger") +
            R"({"name": "Spot", "position": [0, -3]})",
        Squad(
            R"("hasMechanic": true, "addLater": true, "predefinedTeam": [{"heroData": "heroes/Ziro", "heroTr": "#Spot"},
                   {"heroData": "heroes/Roger", "addLater": true, "heroTr": "#Bus/DoorStep"}])") +
            R"(, {"name": "Outcome", "components": [{"MapDataManager": {"successCondition": "#Away"}}]})");
    // Ziro is to be added later, so he exists but stays inactive until the bus has brought him.
    EXPECT_FALSE(Player::Hero("Ziro")->IsActive());
    TimeUntilGone("Arrival");
    EXPECT_TRUE(IsNear(Player::Hero("Ziro"), {0, -3}, 0.6f));
    TimeUntilGone("Roger");
    Play(4);
    EXPECT_TRUE(IsNear(Player::Hero("Rira"), {3, -4}, 0.6f));
    EXPECT_TRUE(IsNear(Player::Hero("Roger"), {-3, -4}, 0.6f));
    // Roger is out, which lets AtWork start, but Rira is waiting at Front and not in the repair
    // area.
    EXPECT_TRUE(Find("AtWork"));

    // Sends Ziro far off first, so that the departure has to fetch him back and cannot just pick
    // up heroes who are near.
    player.Walk("Ziro", {-15, -4});
    player.WorkOn("Rira", Find("Bus/RepairArea"), [] { return !Find("Repaired"); });
    // The repair alone sets this, before the wait for Away below.
    EXPECT_TRUE(MapDataManager::SharedInstance->missionHasEnded);
    TimeUntilGone("Away");
    for (const char* name : {"Ziro", "Roger", "Rira"}) {
        EXPECT_FALSE(Player::Hero(name)->IsActive()) << name;
        // Heroes are switched off as they board, so their last position is where they got in. The
        // bus stands at the origin, with its door near (0.85, -1.1).
        EXPECT_TRUE(IsNear(Player::Hero(name), {0.85f, -1.1f}, 1.5f)) << name;
    }
    Frames(2);
    EXPECT_TRUE(MapDataManager::SharedInstance->isRewardCreated);
    EXPECT_FALSE(MapDataManager::SharedInstance->failedMission);
}

TEST_F(StoryNodes, TheBusTakesHeroesWhoSitInATurretOrAreDownOrShutOut) {
    // The changes name only the outcome, so this scene has the mission's own squad and not the
    // pair. The wall is stretched to a great height to cut off everything to the right of it.
    Begin(R"({"name": "Bus", "template": "base/Bus", "position": [0, 4]},
             {"name": "Turret", "template": "base/MountableTurret", "position": [-6, -2]},
             {"name": "Wall", "template": "objects/Obstacle", "position": [9, -12], "scale": [1, 60]},)" +
              Node("Away", "BusCompleteCinematicTrigger", R"("bus": "#Bus")"),
          R"({"name": "Outcome", "components": [{"MapDataManager": {"successCondition": "#Away"}}]})");
    const Ref<SceneObject> ziro = Player::Hero("Ziro"), harper = Player::Hero("Harper");
    player.ManTurret("Harper", Find("Turret"));
    Play(5);
    ASSERT_TRUE(harper->Get<HeroAIBehaviour>()->IsSittingInTurret());
    // Puts him straight behind the wall, as he could not get there on foot, nor get back to the
    // bus.
    Player::Hero("Vu. Radidi")->SetPosition({15, 0});
    ziro->GetInChildren<Entity::Hero::HeroStaminaController>()->TakeDamage(10000, Data::DamageType::ULTIMATE);
    // The damage has brought Ziro down, and all but one second of his panic time is played away.
    // He has to be on board before it runs out, or he would die while the bus is leaving.
    Play(ziro->GetInChildren<Entity::Hero::PanicController>()->panicTime - 1);  // his last moment
    BaseCampBehaviour::SharedInstance->isRepaired = true;
    Go();
    PlayUntil([&] { return !ziro->IsActive(); }, "he is on board");
    EXPECT_TRUE(Team().IsAllHeroAlive());
    // One hero cannot reach the bus, so it may wait for him only for a limited time.
    EXPECT_LT(TimeUntilGone("Away"), 6);
    // The same door as in the test above, for a bus that stands 4 higher: -1.1 + 4 = 2.9. Harper
    // had to leave her turret to get there.
    EXPECT_TRUE(IsNear(harper, {0.85f, 2.9f}, 1.5f));
    EXPECT_FALSE(IsNear(Player::Hero("Vu. Radidi"), {0.85f, 2.9f}, 5));
    EXPECT_FALSE(Find("Mission/Hud/Screen/Pause/PauseButton")->IsActive());
    Play(1);
    // The hero who stayed behind is alive but not on board, and the mission still has to count as
    // won.
    EXPECT_TRUE(MapDataManager::IsDecided() && !MapDataManager::SharedInstance->failedMission);
}

TEST_F(StoryNodes, ATacticalSlotOffersItsOptionsAndDrawsALineToTheChosenOne) {
    Begin(R"({"name": "Slot", "position": [5, 0], "components": [{"CircleCollider": {"radius": 1, "trigger": true}},
               "LineRenderer", {"TacticalSlotTrigger": {"lineRenderer": "#Slot", "uiGO": "#Slot/Options",
                 "special1BtnGO": "#Slot/Options/Shoot", "moveBtnGO": "#Slot/Options/Move"}}],
              "children": [{"name": "Options", "children": [
                {"name": "Shoot", "position": [0, 2], "components": ["Button"]},
                {"name": "Move", "position": [2, 0]}]}]},)");
    // The first point of the line is its start, so the second one tells which option it leads to.
    const auto lineEnd = [] { return Vector2(Find<LineRenderer>("Slot")->points.at(1)); };
    EXPECT_FALSE(Find("Slot/Options")->IsActive());
    player.Walk("Ziro", {5, 0});
    // The options are placed relative to the slot at (5, 0): Move at (2, 0) comes out at (7, 0),
    // Shoot at (0, 2) at (5, 2). Until something is chosen the line leads to Move.
    EXPECT_EQ(lineEnd(), Vector2(7, 0));
    Find<Button>("Slot/Options/Shoot")->onClick.Raise();
    Frames();
    EXPECT_EQ(lineEnd(), Vector2(5, 2));
    player.Walk("Ziro", {0, 0});
    EXPECT_FALSE(Find("Slot/Options")->IsActive());
}

TEST_F(StoryNodes, HeroesJoinAndArrive) {
    Begin(Node("Join", "TeamJoinTrigger", R"("heroNamesWaiting": ["Nobody", "Roger"])") +
              Node("Arrive", "NewHeroArrivesTrigger", R"("positionWhereHeroIsRunningTr": "#Here")", "Join") +
              Node("Mechanic", "GetMechanicTrigger", "", "Arrive") +
              R"({"name": "Here", "position": [4, 3]}, {"name": "There", "position": [9, 3]},)",
          Squad(R"("hasMechanic": true, "meetLater": true, "predefinedTeam": [{"heroData": "heroes/Ziro"},
                   {"heroData": "heroes/Roger", "meetLater": true},
                   {"heroData": "heroes/Harper", "addLater": true, "heroTr": "#There"}])"));
    // Only Ziro is there at first. Roger and the mechanic are to be met and Harper is to be added,
    // one by each node of the chain, which makes four. Nobody is listed before Roger to show that
    // an unknown name does not keep him out.
    EXPECT_EQ(Team().teamMemberObjectList.size(), 1u);
    Go();
    Play(4);
    EXPECT_EQ(Team().teamMemberObjectList.size(), 4u);
    // The list that enemies choose from has to grow along with the squad, or the newcomers could
    // not be attacked.
    EXPECT_EQ(Team().attackableAllies.Count(), 4);
    EXPECT_TRUE(IsNear(Player::Hero("Harper"), {4, 3}, 0.6f));
}

TEST_F(StoryNodes, AnEscortEndsWhenAllHaveReachedItsGoal) {
    Begin(R"({"name": "Ann", "template": "survivors/Grandma", "position": [-5, 4]},
             {"name": "Bob", "template": "survivors/Postman", "position": [-5, -4]}, {"name": "Detour", "position": [-9, -4]},
             {"name": "Goal", "template": "script/EscortGoal", "position": [5, 0], "components": [
               {"NPCEscortMissionTrigger": {"dependencies": ["#Go"], "npcScriptedEvents": [{"npcRef": "#Ann"},
                 {"npcRef": "#Bob", "wayPoints": [{"action": "GO_NEXT", "targetObject": "#Detour"}]}]}}]},)");
    // A second has passed since the start, and Ann has not moved, since the escort waits for Go.
    EXPECT_TRUE(IsNear(Find("Ann"), {-5, 4}, 0.6f));
    Go();
    // The detour leads Bob away from the goal, so he passes here only if his waypoints are
    // followed. Ann has none and can go straight there, and the node has to wait for both.
    PlayUntil([] { return IsNear(Find("Bob"), {-9, -4}, 0.6f); }, "the detour");
    TimeUntilGone("Goal");
    EXPECT_TRUE(IsNear(Find("Ann"), {5, 0}, 3) && IsNear(Find("Bob"), {5, 0}, 3));
}

TEST_F(StoryNodes, NodesThatClearTheWayDoSoInTheirTime) {
    const struct {
        std::string type, fields, object;
        float seconds;
    } cases[] = {
        {"ObjectDeletionTrigger", R"("eventObjectsToDelete": ["#{}"])", "objects/Obstacle", 0},
        {"OpenADoorTrigger", R"("door": "#{}")", "objects/HackableDoor", 0},
        {"FenceOpenTrigger", R"("fences": ["#{}"])", "objects/Fence", 1},
    };
    for (const auto& [type, fields, object, seconds] : cases) {
        SCOPED_TRACE(type);
        // The name goes into the empty braces of `fields`. They are known only at run time, so fmt
        // has to be told to skip its check at compile time.
        Begin(Node("Open", type, fmt::format(fmt::runtime(fields), "Way")) +
              R"({"name": "Way", "position": [6, 0], "template": ")" + object + R"("},)");
        // Looks up the path node nearest to the middle of the obstacle. It is asked before the
        // opening too, since a place that was free all along would prove nothing.
        const auto isFree = [] {
            return PathGraph::SharedInstance->IsWalkable(PathGraph::SharedInstance->Nearest({6, 0.2f}));
        };
        EXPECT_FALSE(isFree());
        Go();
        EXPECT_NEAR(TimeUntilGone("Open"), seconds, 0.1f);
        EXPECT_TRUE(isFree());
    }
}

TEST_F(StoryNodes, ACinematicExplosionGivesBackTheControlAndTheZombiesTheirTeeth) {
    Begin(Node("Boom", "ExplosionTrigger", R"("explosives": ["#Tank"], "destroyableObjects": ["#Wall"],
                                              "cinematicDetonation": true)") +
          R"({"name": "Tank", "template": "hazards/Explosive", "position": [6, 0]}, {"name": "Wall"},)");
    Go();
    // The wall goes while Boom is still running, so the scene can be examined in the middle: the
    // script has the control, and the zombies are harmless.
    EXPECT_NEAR(TimeUntilGone("Wall"), 1.5f, 0.15f);
    EXPECT_EQ(Mode(), ControlMode::ON_CINEMATIC);
    EXPECT_TRUE(EnemyController::SharedInstance->cutieMode);
    TimeUntilGone("Boom");
    EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD);
    EXPECT_FALSE(EnemyController::SharedInstance->cutieMode);
    Play(1);
    // Hiding succeeds only if the HUD is there to be hidden, so this checks that it is back
    // without looking at its parts.
    EXPECT_TRUE(Hud().TryHideGUI()) << "it has not come back";
}

TEST_F(StoryNodes, CheckersCompleteWhenAHeroHasDoneTheirJob) {
    const struct {
        std::string type, fields, object;
    } cases[] = {
        {"FirstAidBoxCheckerTrigger", R"("firstAidBoxList": ["#Job"])", "objects/FirstAidBox"},
        {"FoodItemCheckerTrigger", R"("foodItemList": ["#Job"])", "objects/FoodItem"},
        {"HackableDoorCheckerTrigger", R"("hackableDoorUIList": ["#Job"])", "objects/DoorPanel"},
        {"RepairableItemCheckerTrigger", R"("repairableItemList": ["#Job"])", "objects/Repairable"},
        {"RepairPartsCheckerTrigger", R"("repairableItemList": ["#Job"])", "objects/RepairPart"},
        {"MechanicHasCollectedThePartsTrigger", "", "objects/RepairPart"},
        {"WorkingAreaCheckerTrigger", R"("usageSensorBehaviour": "#Job/WorkArea")", "objects/Repairable"},
        {"HealNPCCheckerTrigger", R"("healNPCList": ["#Job"])", "objects/WoundedSurvivor"},
        {"OutpostCompletionTrigger", R"("outpostList": ["#Job"])", "base/Outpost"},
        {"DynamitCompletionTrigger", R"("dynamitList": ["#Job"])", "objects/Dynamite"},
        {"ExplosiveCheckerTrigger", R"("explosiveListForDestructibles": ["#Job"])", "objects/Destructible"},
    };
    for (const auto& [type, fields, object] : cases) {
        SCOPED_TRACE(type);
        Begin(Node("Check", type, fields) + R"({"name": "Job", "position": [6, 1], "template": ")" + object + R"("},)");
        Go();
        // A second without anybody at work. A checker that completed by itself would pass the loop
        // below without testing anything.
        Play(1);
        ASSERT_TRUE(Find("Check"));
        // Found by its component and not by its name, so that the same loop works for every
        // template.
        const Ref<SceneObject> area = Find("Job")->GetInChildren<UsageSensorBehaviour>()->object;
        player.WorkOn("Ziro", area, [] { return !Find("Check"); });
    }
}

TEST_F(StoryNodes, MostCheckersWantAllJobsAtTheirLimitButOneWantsAnyPastIt) {
    Begin(Node("AllFood", "FoodItemCheckerTrigger", R"("limitPercent": 0.5, "foodItemList": ["#Bread", "#Beans"])") +
          Node("AnyPart", "RepairPartsCheckerTrigger",
               R"("limitPercent": 0.5, "repairableItemList": ["#Cog", "#Tyre"])") +
          R"({"name": "Bread", "template": "objects/FoodItem", "position": [5, 3]},
             {"name": "Beans", "template": "objects/FoodItem", "position": [5, -3]},
             {"name": "Cog", "template": "objects/RepairPart", "position": [-5, 3]},
             {"name": "Tyre", "template": "objects/RepairPart", "position": [-5, -3]},)");
    Go();
    // Worked on until it is used up and gone. AllFood still waits for the beans, and later has to
    // count the vanished bread as done.
    player.WorkOn("Ziro", Find("Bread/WorkArea"), [] { return !Find("Bread"); });
    EXPECT_TRUE(Find("AllFood"));
    player.WorkOn("Ziro", Find("Beans/WorkArea"), [] { return !Find("AllFood"); });
    EXPECT_NEAR(Find<WorkedObject>("Beans")->Share(), 0.5f, 0.05f);
    // Nobody has touched the cog, and the tyre alone completes the node at about half of its work.
    player.WorkOn("Ziro", Find("Tyre/WorkArea"), [] { return !Find("AnyPart"); });
    EXPECT_NEAR(Find<WorkedObject>("Tyre")->Share(), 0.5f, 0.05f);
}

TEST_F(StoryNodes, WorkThatIsLeftAsItsRingFillsIsNotDoneYet) {
    Begin(Node("Repair", "RepairableItemCheckerTrigger", R"("repairableItemList": ["#Switch"])") +
          Node("Fetch", "FoodItemCheckerTrigger", R"("foodItemList": ["#Bread"])") +
          R"({"name": "Switch", "template": "objects/ElectricSwitch", "position": [5, 3]},
             {"name": "Bread", "template": "objects/FoodItem", "position": [5, -3]},)");
    // The elapsed times are put in by hand with no hero near, so the work looks far along but
    // nobody has finished it. The checkers must wait for the job itself, as the switch shows,
    // which has to be on once its checker completes.
    Find<RepairableItemBehaviour>("Switch")->openTimeElapsed = 15;
    Find<Collectible>("Bread")->elapsedTime = 6;
    Go();
    Play(1);
    ASSERT_TRUE(Find("Repair") && Find("Fetch"));
    player.WorkOn("Ziro", Find("Switch/WorkArea"), [] { return !Find("Repair"); });
    EXPECT_TRUE(Find<ElectricSwitchBehaviour>("Switch")->isOn);
    player.WorkOn("Ziro", Find("Bread/WorkArea"), [] { return !Find("Fetch"); });
}

TEST_F(StoryNodes, NodesThatChangeTheSceneryWaitUntilItHasBeenSeen) {
    Begin(Node("Swing", "PlayAnimationTrigger", R"("animator": "#Gate", "animationTriggerName": "Open")") +
          Node("Cut", "DeathAreaZoneStatusControlTrigger", R"("areaToSetOff": "#Floor")", "Swing") +
          R"({"name": "Gate", "template": "objects/Fence", "position": [0, 6]},
             {"name": "Floor", "template": "hazards/ElectricFloor", "position": [8, 0]},)");
    Go();
    const float swing = TimeUntilGone("Swing");
    // The node stays for the whole animation and one second more, so the next node cannot start
    // before the gate has been seen to open.
    EXPECT_NEAR(swing, Find<AnimationMachine>("Gate")->StateLength() + 1, 0.1f);
    EXPECT_NEAR(TimeUntilGone("Cut"), 2, 0.1f);
    EXPECT_FALSE(Find("Floor/Live")->IsActive());
}

TEST_F(StoryNodes, NightFallsAfterItsEventAndItsDelay) {
    Begin(R"({"name": "Day", "components": ["SpriteRenderer"]}, {"name": "Night", "components": ["SpriteRenderer"]},
             {"name": "Dusk", "components": [{"DayAndNightBehaviour": {"startEvent": "#Go", "day": "#Day",
                "night": "#Night", "waitBeforeNightfalls": 1, "initialDayTimeRemaining": 4}}]},)");
    Go();
    Play(2);
    // Of the two seconds played one is the delay, and one is a quarter of the 4 seconds of dusk.
    // Day has lost 0.25 of its opacity, and night has gained as much.
    EXPECT_NEAR(Find<SpriteRenderer>("Day")->colour.a, 0.75f, 0.02f);
    EXPECT_NEAR(Find<SpriteRenderer>("Night")->colour.a, 0.25f, 0.02f);
    Play(4);
    // Six seconds have been played and the change needs five. The exact value shows that it stops
    // at full night and does not run past it.
    EXPECT_EQ(Find<SpriteRenderer>("Night")->colour.a, 1);
}

}  // namespace
