/*
 * Plays animation graphs written as JSON, frame by frame, and checks the running state, the clip's
 * time, the callbacks and what the tracks do to objects. Make reads a graph and hangs a machine on
 * an object named "unit", next to a Receiver for the clip's events. Noting and Receiver push texts
 * onto one global list; TakeEvents hands it over and empties it, so a check sees only what came
 * since. A machine enters its first state in the first frame, and a frame lasts 0.02 s, which the
 * expected numbers build on.
 */
#include "engine/animation/AnimationGraph.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "tests/kit/Game.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

std::vector<std::string> events;
std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

// Writes down its callbacks; on each update it can set a trigger.
class Noting : public StateBehaviour {
public:
    std::string label, sets;
    // Belongs to the behaviour, not to one visit: "enter idle2" shows that the same instance
    // serves when its state comes up again.
    int visits = 0;
    void OnEnter() override { events.push_back("enter " + label + std::to_string(++visits)); }
    void OnUpdate() override {
        events.push_back("update " + label);
        if (!sets.empty()) machine->SetTrigger(sets);
        // The label "bomb" makes it use an empty reference on purpose, for the test of faults in a
        // callback.
        if (label == "bomb") Ref<SceneObject>()->SetActive(false);
    }
    void OnExit() override { events.push_back("exit " + label); }
    DESCRIBED
};
FIELDS(Noting, label, sets)

class Receiver : public Component {
public:
    void Plain() { events.push_back("plain"); }
    void WithNumber(int number) { events.push_back("number " + std::to_string(number)); }
    void WithEvent(ClipEvent event) { events.push_back(event.text + " " + std::to_string(int(event.number))); }
    void Suicide() { Destroy(Ref<SceneObject>(object)); }
    void Restart() { Get<AnimationMachine>()->StartOver(); }
    DESCRIBED
};
FIELDS(Receiver)
EVENTS(Receiver, Plain, WithNumber, WithEvent, Suicide, Restart)

class AnimationTest : public Game {
protected:
    AnimationTest() { events.clear(); }

    // An error of the reading fails the test here; what Problems finds is left to the caller.
    static std::unique_ptr<AnimationGraph> Read(const std::string& json) {
        auto graph = std::make_unique<AnimationGraph>();
        Reading reading("graph", nullptr, true);
        AnimationGraph::Description().Read(graph.get(), FromJson(json), reading);
        EXPECT_THAT(reading.errors, IsEmpty());
        return graph;
    }
    Ref<AnimationMachine> Make(const std::string& json) {
        graphs.push_back(Read(json));
        Ref<SceneObject> object = SceneObject::Make("unit");
        object->Add<Receiver>();
        Ref<AnimationMachine> machine = object->Add<AnimationMachine>();
        machine->graph = graphs.back().get();
        return machine;
    }
    // A machine gets a plain pointer, so the graphs are owned here; they keep their addresses when
    // the vector grows.
    std::vector<std::unique_ptr<AnimationGraph>> graphs;
};

// Run* puts RunLeft and RunRight on one rank between Attack and Idle. Dance has no rank, and Mood
// is a parameter without a state. Attack ends by itself after 25 frames.
constexpr const char* unit = R"({
    "priorities": ["Attack", "Run*", "Idle"], "parameters": ["Mood"],
    "states": [
        {"name": "Idle", "loops": true, "behaviour": {"Noting": {"label": "idle"}}},
        {"name": "RunLeft", "loops": true}, {"name": "RunRight", "loops": true}, {"name": "Dance", "loops": true},
        {"name": "Attack", "length": 0.5, "next": "Idle", "behaviour": {"Noting": {"label": "attack"}},
         "events": [{"at": 0.4, "call": "Plain"}]}]})";

TEST_F(AnimationTest, OfSeveralTriggersTheHighestIsTakenAndTheOthersAreLost) {
    Ref<AnimationMachine> machine = Make(unit);
    const struct {
        std::vector<const char*> triggers;
        const char* state;
    } cases[] = {
        {{}, "Idle"},
        {{"Attack", "Idle"}, "Attack"},
        {{"Idle", "RunLeft", "RunRight"}, "RunRight"},  // equals: the one set last
        {{"RunRight", "RunLeft", "RunRight"}, "RunRight"},
        {{"Dance"}, "Dance"},
        {{"Idle", "Dance", "Mood"}, "Idle"},  // one without priority comes last
    };
    // One machine goes through the cases, so each begins in the state the last one left. The
    // second and third frame would show a lost trigger that comes back.
    for (const auto& [triggers, state] : cases) {
        for (const char* trigger : triggers) machine->SetTrigger(trigger);
        for (int frame = 0; frame < 3; ++frame) {
            Frames();
            EXPECT_EQ(machine->StateName(), state);
        }
    }
    machine->SetTrigger("RunLeft");
    // A trigger waits for the next frame, so until then it can be withdrawn.
    machine->ResetTrigger("RunLeft");
    machine->SetTrigger("Unheard");
    Frames();
    EXPECT_TRUE(machine->IsInState("Idle"));
    EXPECT_TRUE(Log::Contains("has no state \"Unheard\""));
}

TEST_F(AnimationTest, ATriggerOfTheRunningStateNeverRestartsIt) {
    Ref<AnimationMachine> machine = Make(unit);
    machine->SetTrigger("Attack");  // waits for the first frame
    Frames();
    // Entering the first state and taking the waiting trigger happen in one frame, without an
    // update of idle between them.
    EXPECT_THAT(TakeEvents(), ElementsAre("enter idle1", "exit idle", "enter attack1"));
    for (int frame = 0; frame < 24; ++frame) {
        machine->SetTrigger("Attack");
        Frames();
        // The 20th frame, index 19, reaches 0.4 s. If the repeated trigger restarted the clip, it
        // would stay near 0 and the event would not come.
        EXPECT_EQ(std::count(events.begin(), events.end(), "plain"), frame < 19 ? 0 : 1);
    }
    // 24 frames of 0.02 s are 0.48 of 0.5 s.
    EXPECT_FLOAT_EQ(machine->NormalisedTime(), 0.96f);
    EXPECT_EQ(machine->StateLength(), 0.5f);
    events.clear();
    Frames(2);
    // The 25th frame reaches 0.5 s and changes the state without updating attack; the 26th updates
    // idle.
    EXPECT_THAT(TakeEvents(), ElementsAre("exit attack", "enter idle2", "update idle"));
}

TEST_F(AnimationTest, AtSpeed0OnlyTheClipStandsStill) {
    Ref<AnimationMachine> machine = Make(
        R"({"states": [{"name": "Idle", "length": 0.02, "loops": true, "behaviour": {"Noting": {"label": "idle"}},
                        "events": [{"at": 0, "call": "WithNumber", "number": 7},
                                   {"at": 0.01, "call": "WithEvent", "text": "hit", "number": 3}]},
                       {"name": "Run", "loops": true}]})");
    machine->speed = 0;
    Frames(2);
    EXPECT_THAT(TakeEvents(), ElementsAre("enter idle1", "update idle"));
    machine->speed = 1.5;
    Frames();
    // One frame moves the clip by 1.5 * 0.02 = 0.03 s, one and a half rounds: it calls both
    // events, wraps, and calls both again before the update. The normalised time counts on over
    // the rounds, so it is 1.5, not 0.5.
    EXPECT_THAT(TakeEvents(), ElementsAre("number 7", "hit 3", "number 7", "hit 3", "update idle"));
    EXPECT_FLOAT_EQ(machine->NormalisedTime(), 1.5);
    Time::SetScale(0);
    Frames();
    EXPECT_THAT(TakeEvents(), ElementsAre("update idle"));
    machine->SetTrigger("Run");
    Frames();
    EXPECT_TRUE(machine->IsInState("Run"));
}

TEST_F(AnimationTest, SwitchedOffItKeepsItsStateDeactivatedItStartsOver) {
    Ref<AnimationMachine> machine = Make(unit);
    SceneObject& object = *machine->object;
    machine->SetTrigger("Attack");
    Frames(5);
    machine->SetEnabled(false);
    TakeEvents();
    // 50 frames are 1 s, twice the length of Attack; switched off, the clip does not end, and the
    // trigger waits until the machine is on again.
    machine->SetTrigger("Dance");
    Frames(50);
    EXPECT_TRUE(machine->IsInState("Attack"));
    EXPECT_THAT(TakeEvents(), IsEmpty());
    machine->SetEnabled(true);
    Frames();
    EXPECT_TRUE(machine->IsInState("Dance"));

    machine->SetTrigger("Attack");
    Frames();
    // One trigger is set before the deactivation and one during it. Both are lost: the next frame
    // only enters Idle.
    machine->SetTrigger("Dance");
    TakeEvents();
    object.SetActive(false);
    machine->SetTrigger("RunLeft");
    EXPECT_THAT(TakeEvents(), ElementsAre("exit attack"));
    object.SetActive(true);
    Frames();
    EXPECT_THAT(TakeEvents(), ElementsAre("enter idle2"));

    // Deactivated while it is switched off.
    machine->SetTrigger("Attack");
    Frames();
    machine->SetEnabled(false);
    object.SetActive(false);
    Frames();
    object.SetActive(true);
    machine->SetEnabled(true);
    EXPECT_TRUE(machine->IsInState("Idle"));

    machine->JumpTo("Attack");
    Frames(3);
    // Unlike a trigger, a jump restarts the state that is already running.
    machine->JumpTo("Attack");
    EXPECT_EQ(machine->NormalisedTime(), 0);
    Frames();
    // Attack was entered three times by triggers above and twice by jumps.
    EXPECT_EQ(events.back(), "enter attack5");
    machine->StartOver();
    EXPECT_TRUE(machine->IsInState("Idle"));
    Frames();
    EXPECT_TRUE(machine->IsInState("Idle"));
}

TEST_F(AnimationTest, ConditionsAndWaitingTriggers) {
    Ref<AnimationMachine> machine = Make(
        R"({"states": [
            {"name": "Idle", "loops": true},
            {"name": "Walk", "loops": true, "runsWhile": {"parameter": "Speed", "above": 0}},
            {"name": "Sit", "loops": true, "runsWhile": {"parameter": "Sits"}},
            {"name": "Hit", "length": 0.1, "next": "Idle", "waiting": ["Wave"]},
            {"name": "Wave", "length": 0.1, "next": "Idle"}]})");
    const auto expect = [&](const char* state) {
        Frames();
        EXPECT_EQ(machine->StateName(), state);
    };
    machine->SetNumber("Speed", 2);
    // The first frame only enters Idle; the condition of Walk takes effect in the second.
    expect("Idle");
    expect("Walk");
    machine->SetBool("Sits", true);
    // Walk runs on while its own condition holds, although Sit's holds too.
    expect("Walk");
    machine->SetNumber("Speed", 0);
    expect("Sit");
    machine->SetTrigger("Hit");
    expect("Hit");
    machine->SetTrigger("Wave");
    // Hit lasts five frames. For four of them it holds out against Sits, the waiting Wave and its
    // own trigger; the fifth ends the clip, and Wave goes before the next state Idle.
    for (int i = 0; i < 4; ++i) {
        machine->SetTrigger("Hit");
        expect("Hit");  // neither condition nor waiting trigger cuts it off
    }
    expect("Wave");
    Frames(5);
    machine->SetBool("Sits", false);
    expect("Idle");
}

TEST_F(AnimationTest, AClipSwitchesMovesAndFadesChildren) {
    Ref<AnimationMachine> machine = Make(
        R"({"states": [{"name": "Idle", "length": 0.2, "loops": true, "tracks": [{"child": "Body/Flash", "keys": [
            {"at": 0, "active": false, "position": [0, 0]}, {"at": 0.1, "active": true, "position": [2, 0], "alpha": 1},
            {"at": 0.2, "alpha": 0}]}]}]})");
    Ref<SceneObject> flash = SceneObject::Make("Flash", SceneObject::Make("Body", machine->object));
    Ref<SpriteRenderer> sprite = flash->Add<SpriteRenderer>();
    Frames();
    EXPECT_FALSE(flash->IsActive());
    // A round is ten frames. After four, at 0.08 s, x is 2 * 0.8 = 1.6 and the switch at 0.1 s is
    // still to come; after seven, at 0.14 s, alpha has gone from 1 to 0.6. The tenth shows the end
    // of the round, alpha 0.
    for (int cycle = 0; cycle < 2; ++cycle) {
        Frames(4);
        EXPECT_FALSE(flash->IsActive());
        EXPECT_NEAR(flash->LocalPosition().x, 1.6, 1e-5);
        Frames(3);
        EXPECT_TRUE(flash->IsActive());
        EXPECT_NEAR(sprite->colour.a, 0.6, 1e-5);
        flash->SetLocalPosition({5, 5});  // its last key is over
        Frames(3);
        EXPECT_EQ(sprite->colour.a, 0);
        EXPECT_EQ(flash->LocalPosition().x, 5);
    }
}

// Else it would stand there whole for one picture, before it opens.
TEST_F(AnimationTest, WhatAFrameBringsIsSeenAtTheStartOfItsClip) {
    constexpr const char* opening =
        R"({"states": [{"name": "Open", "tracks": [{"keys": [{"at": 0, "scale": [0, 0]}]}]}]})";
    const Ref<AnimationMachine> spark = Make(opening);
    // Two ways to appear in the middle of a frame: Blow switches its child Spark on at 0.1 s, and
    // a timed call makes a new window. The loops stop at the first frame that has them, and there
    // the key at 0 must already have set the scale.
    const Ref<AnimationMachine> blow = Make(
        R"({"states": [{"name": "Blow", "tracks": [{"child": "Spark", "keys": [{"at": 0.1, "active": true}]}]}]})");
    spark->object->SetName("Spark");
    spark->object->SetParent(blow->object);
    spark->object->SetActive(false);
    Ref<AnimationMachine> window;
    blow->Get<Receiver>()->CallAfter(0.2f, [&] { window = Make(opening); });

    while (!spark->object->IsActive()) Frames();
    EXPECT_EQ(spark->object->LocalScale().x, 0);
    while (!window) Frames();
    EXPECT_EQ(window->object->LocalScale().x, 0);
}

TEST_F(AnimationTest, AClipTurnsTintsAndSlidesAnElementAndFadesItsGroup) {
    Ref<AnimationMachine> machine = Make(
        R"({"states": [{"name": "In", "holds": true, "tracks": [{"child": "Card", "keys": [
        {"at": 0, "rotation": 0, "colour": [1, 0, 0, 0.5], "anchoredPosition": [0, 0], "alpha": 0}, {"at": 0.3},
        {"at": 0.4, "rotation": 720, "colour": [0, 0, 1, 0.5], "anchoredPosition": [-80, 0], "alpha": 1}]}]}]})");
    Picture back;
    // The key at 0.3 s gets its picture by hand and holds nothing else, so the other values glide
    // past it from 0 to 0.4 s.
    graphs[0]->states[0].tracks[0].keys[1].picture = &back;
    machine->object->Add<RectPlace>()->size = {600, 400};
    Ref<SceneObject> card = SceneObject::Make("Card", machine->object);
    Ref<Image> image = card->Add<Image>();
    Ref<FadeGroup> group = card->Add<FadeGroup>();
    image->Place()->Anchor({1, 0.5f});
    // One frame enters the state and five move the clip to 0.1 s, a quarter of the way: 720 / 4 =
    // 180 degrees, and -80 / 4 = -20 from the right edge, which is 300 from the parent's middle.
    Frames(1 + 5);
    EXPECT_NEAR(card->LocalRotation(), 180, 0.01);
    EXPECT_NEAR(card->LocalPosition().x, 300 - 20, 0.01);
    EXPECT_NEAR(image->colour.b, 0.25, 1e-5);
    EXPECT_NEAR(group->alpha, 0.25, 1e-5);
    EXPECT_FALSE(image->picture);
    Play(1);
    // The fade went to the group, so the colour keeps its own alpha of 0.5.
    EXPECT_EQ(image->colour, (Colour{0, 0, 1, 0.5f}));
    EXPECT_EQ(image->picture, &back);
}

TEST_F(AnimationTest, AClipFromHereGlidesOnFromWhereThingsStand) {
    // Out has no earlier key for most values, so they glide from what the card has: x 0, width 20,
    // alpha 1. The scale, given at 0, is set at once.
    Ref<AnimationMachine> machine = Make(R"({"states": [
        {"name": "Out", "length": 0.2, "holds": true, "fromHere": true, "tracks": [{"child": "Card", "keys": [
            {"at": 0, "scale": [3, 3]},
            {"at": 0.2, "anchoredPosition": [80, 0], "size": [40, 20], "rotation": 40, "colour": [0, 1, 0, 1],
             "alpha": 0}]}]},
        {"name": "In", "length": 0.2, "holds": true, "fromHere": true, "tracks": [{"child": "Card", "keys": [
            {"at": 0.1, "anchoredPosition": [0, 0], "alpha": 1}]}]}]})");
    Ref<SceneObject> card = SceneObject::Make("Card", machine->object);
    Ref<Image> image = card->Add<Image>();
    Ref<FadeGroup> group = card->Add<FadeGroup>();
    image->colour = {0, 0, 0, 1};
    image->Place()->size = {20, 20};
    const auto expect = [&](float x, float alpha) {
        EXPECT_NEAR(image->Place()->AnchoredPosition().x, x, 0.01);
        EXPECT_NEAR(group->alpha, alpha, 1e-3);
    };
    Frames(1 + 5);
    expect(40, 0.5f);
    EXPECT_NEAR(image->Place()->Size().x, 30, 0.01);
    EXPECT_NEAR(card->LocalRotation(), 20, 0.01);
    EXPECT_NEAR(image->colour.g, 0.5, 1e-3);
    EXPECT_EQ(card->LocalScale().x, 3);
    machine->SetTrigger("In");
    // The frame that takes the trigger still moves Out to 0.12 s: 80 * 0.6 = 48 and alpha 0.4. In
    // starts from there and takes five frames; after four, x is 48 / 5 = 9.6 and alpha 0.4 + 0.6 *
    // 0.8 = 0.88.
    Frames(1);
    expect(48, 0.4f);
    Frames(4);
    expect(9.6f, 0.88f);
    Frames(1);
    expect(0, 1);
}

TEST_F(AnimationTest, EventsMayEndTheMachineAndFaultsStayInTheirCallback) {
    // Two events share the moment 0.01 s; the first ends or restarts the machine. Plain must then
    // not come, since it belongs to a clip that is over.
    const std::string graph = R"({"states": [{"name": "Idle", "holds": true, "behaviour": {"Noting": {"label": "idle"}},
                                              "events": [{"at": 0.01, "call": "%"}, {"at": 0.01, "call": "Plain"}]}]})";
    const auto with = [&](const char* call) { return std::string(graph).replace(graph.find('%'), 1, call); };
    Make(with("Suicide"));
    Frames(3);
    EXPECT_THAT(TakeEvents(), ElementsAre("enter idle1", "exit idle"));
    Ref<SceneObject> restarted = Make(with("Restart"))->object;
    Frames(2);
    EXPECT_THAT(TakeEvents(), ElementsAre("enter idle1", "exit idle", "enter idle2"));
    Destroy(restarted);

    Ref<AnimationMachine> bomb = Make(R"({"states": [{"name": "A", "behaviour": {"Noting": {"label": "bomb"}}}]})");
    // The error names the machine, the object and the callback it came from, and the machine goes
    // on existing.
    Log::ExpectError("AnimationMachine on \"unit\", Noting.OnUpdate: an absent engine::SceneObject was used");
    Frames(2);
    EXPECT_TRUE(bomb);
}

TEST_F(AnimationTest, AGraphOnTheUnscaledClockRunsWhileTheGameStandsStill) {
    // The event sits on the very end of the clip and is still called once, although the state
    // changes there too.
    Ref<AnimationMachine> machine = Make(
        R"({"clock": "Unscaled", "states": [{"name": "Open", "length": 0.2, "events": [{"at": 0.2, "call": "Plain"}],
                                             "next": "Shown"},
                                            {"name": "Shown", "loops": true}]})");
    Time::SetScale(0);
    Play(0.3f);
    EXPECT_THAT(TakeEvents(), ElementsAre("plain"));
    EXPECT_EQ(machine->StateName(), "Shown");
}

TEST_F(AnimationTest, MistakesInAGraphAreNamed) {
    EXPECT_THAT(Read(unit)->Problems(), IsEmpty());
    const struct {
        const char *state, *problem;
    } cases[] = {
        {R"({"name": "A", "next": "B"})", "state \"A\": there is no next state \"B\""},
        {R"({"name": "A"})", "it needs \"next\""},
        {R"({"name": "A", "holds": true, "length": 0})", "length"},
        {R"({"name": "A", "holds": true, "behaviour": "Receiver"})", "there is no state behaviour \"Receiver\""},
        {R"({"name": "A", "holds": true, "behaviour": {"Noting": {"lable": "x"}}})", "unknown field \"lable\""},
        {R"({"name": "A", "holds": true, "events": [{"call": "Nothing"}]})", "has the operation \"Nothing\""},
        {R"({"name": "A", "holds": true, "events": [{"at": 2, "call": "Plain"}]})", "\"Plain\" is outside its clip"},
    };
    // One matcher in the list asks for exactly one problem, so a mistake must not draw others
    // after it.
    for (const auto& [state, problem] : cases)
        EXPECT_THAT(Read(std::string(R"({"states": [)") + state + "]}")->Problems(), ElementsAre(HasSubstr(problem)));

    const auto base = Read(unit), derived = Read(R"({"priorities": ["Attack"]})");
    derived->base = base.get();
    EXPECT_THAT(derived->Problems(), ElementsAre(HasSubstr("only its states")));
}

TEST_F(AnimationTest, AClipThatSwitchesItsOwnObjectOffEndsThere) {
    // A track without a child moves the machine's own object. Inactive from 0.1 s on, the machine
    // does not get to the event at 0.15 s.
    const Ref<AnimationMachine> machine = Make(R"({"states": [{"name": "Go", "length": 0.2, "holds": true,
        "tracks": [{"keys": [{"at": 0.1, "active": false}]}], "events": [{"at": 0.15, "call": "Plain"}]}]})");
    Play(0.3f);
    EXPECT_FALSE(machine->object->IsActive());
    EXPECT_THAT(TakeEvents(), IsEmpty());
}

}  // namespace
