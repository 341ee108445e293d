/*
 * Checks how content is read from a folder of JSON files, put together into records, templates and
 * scenes, and checked for mistakes. A test writes its files first and loads them afterwards, then
 * looks at the objects that came out or at the list of findings. The small record and component
 * classes at the top give the files something to fill, and the checks declared after them add
 * findings of their own. What is loaded belongs to Content and not to a test, so the fixture
 * clears it at the end.
 */
#include "engine/content/Content.h"
#include "engine/animation/AnimationGraph.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/content/Findings.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "engine/paths/PathGraph.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

enum class Mood { Calm, Angry };
// The names listed here are the ones a file may use: the table of mistakes expects both "Sad" and
// the bare number 77 to be refused.
ENUM(Mood, Calm, Angry)

struct Step {
    int cost = 0;
    std::vector<float> shares;
    DESCRIBED
};
FIELDS(Step, cost, shares)

struct CreatureData : Record {
    std::string name;
    Mood mood = Mood::Calm;
    DateTime born;
    std::vector<Step> steps;
    // A copy of the record gets its own steps but shares these, as the first test shows.
    std::vector<Shared<Step>> extras;
    // No list and an empty list are different values, and both must survive being written and read
    // again.
    std::optional<std::vector<int>> days;
    Ref<CreatureData> friendData;
    Ref<SceneObject> body;
    int meals = 0;  // known to play alone
    DESCRIBED
};
// meals is left out on purpose, so it is not part of what is read or written; a reload must reset
// it all the same.
FIELDS(CreatureData, name, mood, born, steps, extras, days, friendData, body)

class Creature : public Component {
public:
    Ref<CreatureData> data;
    Ref<SceneObject> hand;
    Ref<Creature> leader;
    float speed = 1;
    void OnWake() override { woken = true; }
    // Empty, because only the name matters: a clip calls "Bite", and the checks look for a
    // component beside the machine that takes it.
    void Bite() {}
    // Not among the described fields; it lets a test see that a scene really woke the component.
    bool woken = false;
    DESCRIBED
};
FIELDS(Creature, data, hand, leader, speed)
EVENTS(Creature, Bite)

class Trap : public Component {
public:
    // The machine may sit on another object: the last case of the table points this at a child
    // called "J".
    Ref<AnimationMachine> jaws;
    void Bite() {}
    DESCRIBED
};
FIELDS(Trap, jaws)
EVENTS(Trap, Bite)

// Checks of a class's own: one for each component, one over a whole scene.
const ComponentCheck<Creature> canBite([](const Creature& creature, Findings& findings) {
    // Nobody calls this check by name; declaring the object is enough for its findings to turn up
    // in Content::Check. A creature without a machine beside it has nothing to prove and is passed
    // over.
    const Ref<AnimationMachine> machine = creature.Get<AnimationMachine>();
    if (!machine) return;
    // A state called "Attack" is enough to provide the trigger. In the table the machine uses
    // graph H, which has no states of its own, so both answers have to come through its base G.
    if (!machine->graph->HasTrigger("Attack")) findings.Add(creature, "can't attack");
    if (!machine->graph->Calls("Bite")) findings.Add(creature, "never bites");
});
// The same kind of check written as data: the triggers and events the graph must have, and the
// member that leads to the machine. Each one that is missing gives a finding of its own, so a case
// that lacks "Snap" must still call "Bite".
const GraphCheck<Trap> trapSnaps({.triggers = {"Snap"}, .events = {"Bite"}}, &Trap::jaws);
const SceneCheck leadersLead([](const SceneObject& scene, Findings& findings) {
    // Goes through the whole scene and adds one finding for each creature at fault, so two
    // creatures that follow themselves give two.
    for (const Ref<Creature> creature : scene.GetAllInChildren<Creature>())
        if (creature->leader == creature) findings.Add(*creature, "follows itself");
});

// Gives a test an empty folder to fill and the means to load it. Write the files before calling
// Load, as later ones are not seen until a reload. The destructor clears the content while the
// folder and the game still exist, because members and base classes are destroyed after its body
// has run.
class ContentTest : public Game {
protected:
    Folder folder;
    void Load() {
        Content::Load(folder.Path());
        // Needed by the tests that go on to call Scenes::Load with the name of a scene file; those
        // that only check content load it without this step.
        Content::ServeScenes();
    }
    ~ContentTest() override { Content::Clear(); }
};

// Ann refers to Bob and Bob to Ann, and Ann's body is a template whose component refers back to
// Ann, so no order of reading could have every target ready beforehand.
TEST_F(ContentTest, RecordsReferToEachOtherInCircles) {
    folder.Write("records/creatures/Ann.json",
                 R"({"CreatureData": {"name": "Ann", "mood": "Angry", "friendData": "creatures/Bob", "body": "Body",
                     "steps": [{"cost": 3, "shares": [0.1, 1]}], "extras": [{"cost": 5}], "born": "2026-05-01"}})");
    // In a list each record brings its own "$name", which replaces the file's name but keeps the
    // folder: this one becomes "creatures/Bob", not "creatures/others".
    folder.Write("records/creatures/others.json",
                 R"([{"CreatureData": {"$name": "Bob", "friendData": "creatures/Ann", "days": []}}])");
    folder.Write("templates/Body.json", R"({"components": [{"Creature": {"data": "creatures/Ann"}}]})");
    Load();
    EXPECT_EQ(Content::Problems(), std::vector<std::string>());
    Ref<CreatureData> ann = Content::Find<CreatureData>("creatures/Ann");
    ASSERT_TRUE(ann);
    EXPECT_EQ(ann->friendData->friendData, ann);
    EXPECT_EQ(ann->mood, Mood::Angry);
    EXPECT_EQ(ann->steps.at(0).shares, (std::vector<float>{0.1f, 1}));
    EXPECT_EQ(ann->body->Get<Creature>()->data, ann);  // read without a copy
    EXPECT_EQ(Content::All<CreatureData>().size(), 2u);

    // A copy owns its values and shares what it refers to.
    Ref<CreatureData> copy = MakeRecordCopy(ann);
    copy->steps[0].cost = 9;
    // The 6 written through the copy also replaces Ann's 5, since both hold the same shared step.
    // The 9 above stays in the copy, and Ann's own step keeps its 3.
    copy->extras[0]->cost = 6;
    EXPECT_EQ(ann->steps[0].cost, 3);
    EXPECT_EQ(ann->extras[0]->cost, 6);
    EXPECT_EQ(copy->friendData, ann->friendData);

    // Written and read again, also as text.
    for (const Ref<CreatureData>& one : Content::All<CreatureData>()) {
        const Type& type = CreatureData::Description();
        CreatureData again;
        Reading reading("again");
        type.Read(&again, FromJson(ToJson(type.Write(one.Get()))), reading);
        EXPECT_EQ(reading.errors, std::vector<std::string>());
        // Compares the written forms, which cover every described field at once. A difference lost
        // in the writing itself would not show here, so the next line asks about days directly:
        // Bob has an empty list and Ann has none.
        EXPECT_EQ(type.Write(&again), type.Write(one.Get()));
        EXPECT_EQ(again.days.has_value(), one->days.has_value());
    }
}

TEST_F(ContentTest, AReloadForgetsWhatPlayDidToTheRecordsAndKeepsTheTemplates) {
    folder.Write("records/all.json", R"([{"CreatureData": {"$name": "Ann", "friendData": "Bob", "body": "Body"}},
                                         {"CreatureData": {"$name": "Bob", "steps": [{"cost": 3}]}}])");
    folder.Write("templates/Body.json", R"({"components": [{"Creature": {"data": "Ann", "speed": 2}}]})");
    folder.Write("templates/Quick.json", R"({"template": "Body", "components": [{"Creature": {"speed": 5}}]})");
    Load();
    // Taken before the reload and used after it, to show that a reference to a template stays good
    // and leads to the fresh records.
    const Ref<Creature> quick = Content::Template("Quick")->Get<Creature>();
    quick->data->mood = Mood::Angry;
    quick->data->meals = 3;
    quick->data->friendData->steps.clear();

    // The files have not changed, so whatever differs afterwards was undone by the reload: Ann's
    // mood returns to the default her file leaves in place, and Bob gets back the one step that
    // was cleared.
    Content::Reload(folder.Path());
    EXPECT_EQ(quick->data, Content::Find<CreatureData>("Ann"));
    EXPECT_EQ(quick->data->mood, Mood::Calm);
    EXPECT_EQ(quick->data->meals, 0);
    EXPECT_EQ(quick->data->friendData->steps.size(), 1u);
    EXPECT_TRUE(quick->data->body);
    // Quick's own 5 must still win over the 2 it would inherit from Body.
    EXPECT_EQ(quick->speed, 5);
}

TEST_F(ContentTest, ASceneIsMadeOfTemplates) {
    // A layer's number is its place in this list counted from 0, so "Units" is the 1 expected
    // below.
    folder.Write("settings.json", R"({"layers": ["Default", "Units"], "tags": ["unit"]})");
    // "#Body/Hand" is a path of child names starting at the object itself, so each object made
    // from the template must find its own hand.
    folder.Write("templates/units/Basic.json", R"({
        "tag": "unit", "layer": "Units",
        "components": [{"Creature": {"hand": "#Body/Hand", "speed": 2}}],
        "children": [{"name": "Body", "children": [{"name": "Hand", "position": [1, 2]}]}]})");
    // Children are matched with those of the base by name: Body and Hand are changed in place, and
    // only Hat is new. The creature's speed becomes 5, while its hand is kept from Basic.
    folder.Write("templates/units/Fast.json", R"({
        "template": "units/Basic", "components": [{"Creature": {"speed": 5}}],
        "children": [{"name": "Body", "children": [{"name": "Hand", "position": [3, 3]}, {"name": "Hat"}]}]})");
    folder.Write("scenes/Field.json", R"({"objects": [{"components": ["Camera"]},
        {"name": "First", "template": "units/Fast"},
        {"name": "Second", "template": "units/Basic", "position": [7, 0], "components": [{"Creature": {"leader": "#First"}}]},
        {"name": "Pair", "components": [{"Creature": {"speed": 3}}, {"Creature": {"speed": 4}}]}]})");
    Load();
    EXPECT_EQ(Content::Check(), std::vector<std::string>());
    Scenes::Load("Field");
    Frames();
    Ref<Creature> first = SceneObject::FindByName("First")->Get<Creature>();
    Ref<Creature> second = SceneObject::FindByName("Second")->Get<Creature>();
    EXPECT_TRUE(first->woken);
    EXPECT_EQ(first->speed, 5);
    EXPECT_EQ(first->hand->Position().x, 3);
    // The hand must belong to the object in the scene and not to the template it was made from.
    EXPECT_EQ(first->hand->Root(), first->object);
    // Still one child, because the Body of Fast was merged into the Body of Basic instead of being
    // added beside it.
    EXPECT_EQ(first->object->ChildCount(), 1);
    EXPECT_EQ(second->leader, first);
    // Second stands at 7 and Basic puts the hand at 1, which makes 8 in the scene.
    EXPECT_EQ(second->hand->Position().x, 8);
    EXPECT_EQ(first->object->layer, 1);
    // Neither object names a tag; both get it from Basic, First by way of Fast.
    EXPECT_EQ(SceneObject::FindAllByTag("unit").Count(), 2);
    EXPECT_EQ(SceneObject::FindByName("Pair")->GetAll<Creature>().Count(), 2);
}

using Files = std::map<std::string, std::string>;

Files InScene(const std::string& objects, Files others = {}) {
    // A scene without a Camera is a finding in itself, so one is put in to keep it out of the
    // other cases. A comma follows it, so objects must hold at least one object.
    others["scenes/S.json"] = R"({"objects": [{"components": ["Camera"]}, )" + objects + "]}";
    return others;
}

// The template is included three times, once through another.
Files Included(const std::string& text, Files others = {}) {
    // A uses T, B uses Derived, and Derived uses T. A mistake in T could therefore be met three
    // times, yet the table expects it to be named once, at T.
    others["templates/T.json"] = text;
    others["templates/Derived.json"] = R"({"template": "T"})";
    return InScene(R"({"name": "A", "template": "T"}, {"name": "B", "template": "Derived"})", others);
}

Files WithGraph(const std::string& state) {
    // The text completes a single looping state of G. Machines in the table use H, so whatever is
    // found has also passed through the inheritance.
    return {{"graphs/G.json", R"({"AnimationGraph": {"states": [{"loops": true, )" + state + "}]}}"},
            {"graphs/H.json", R"({"AnimationGraph": {"base": "G"}})"}};
}

TEST_F(ContentTest, EachMistakeIsNamedOnceWithItsPlace) {
    const std::string machine = R"({"AnimationMachine": {"graph": "H"}})";
    const std::string bites = R"("events": [{"call": "Bite"}])";
    const auto record = [](const std::string& fields) {
        return Files{{"records/A.json", R"({"CreatureData": {)" + fields + "}}"}};
    };
    // Each case pairs the files with a part of the one message expected. Apart from that mistake
    // the files must be in order, or a second finding fails the case: the Trap without "Snap" is
    // given a clip that calls "Bite" for this reason. Numbers are chosen beyond a limit, such as
    // 1e39, which is more than a float can hold.
    const std::pair<Files, std::string> cases[] = {
        {record(R"("nam": "x")"), "records/A.json: (top): unknown field \"nam\" of CreatureData"},
        {record(R"("mood": "Sad")"), "records/A.json: mood: \"Sad\" is no value of Mood"},
        {record(R"("mood": 77)"), "records/A.json: mood: 77 is no value of Mood"},
        {record(R"("steps": [{"cost": "3"}])"), "records/A.json: steps[0].cost: is a text, but must be a whole number"},
        {record(R"("friendData": "B")"), "records/A.json: friendData: there is no CreatureData \"B\""},
        {record(R"("steps": [{"shares": [1e39]}])"), "CreatureData.steps[0].shares[0]: the number is too large"},
        {{{"records/A.json", R"({"Nothing": {}})"}}, "records/A.json: there is no record class \"Nothing\""},
        {{{"records/A.json", std::string(100000, '[') + std::string(100000, ']')}}, "A.json: brackets are nested"},

        {{{"settings.json", "[]"}}, "settings.json: is a list, but must be a map"},
        {{{"settings.json", R"({"tag": []})"}}, "settings.json: tag: no part of the program declares"},
        {{{"settings.json", R"({"firstScene": 1})"}}, "firstScene: is a whole number, but must be a text"},
        {{{"settings.json", R"({"firstScene": "S"})"}}, "firstScene: there is no scene \"S\""},
        {{{"settings.json", R"({"sortingLayers": []})"}}, "sortingLayers: must have from 1 to 32 names"},
        {{{"settings.json", R"({"layers": ["A", "A"]})"}}, "layers: \"A\" is listed twice"},
        {Included(R"({"tag": "a"})", {{"settings.json", R"({"tags": ["a", 2]})"}}), "tags: an entry is a whole number"},

        {{{"scenes/S.json", "{"}}, "scenes/S.json: "},
        {{{"scenes/S.json", R"({"children": []})"}}, "scenes/S: a scene is {\"objects\""},
        {{{"scenes/S.json", R"({"objects": [{"name": "A"}]})"}}, "scenes/S: no object has a Camera"},
        {InScene(R"({"name": "X", "template": "None"})"), "scenes/S: X: there is no template \"None\""},
        {InScene(R"({"name": "A"}, {"name": "A"}, {"name": "B", "components": [{"Creature": {"hand": "#A"}}]})"),
         "scenes/S: B.Creature: hand: several objects are called \"#A\""},
        {InScene(R"({"template": "T", "children": [{"name": "body"}]})",
                 {{"templates/T.json", R"({"children": [{"name": "Body"}]})"}}),
         "scenes/S: T/body: the template calls it \"Body\""},
        {InScene(R"({"template": "T", "children": [{"name": "Leg"}]})",
                 {{"templates/T.json", R"({"children": [{"name": "Leg"}, {"name": "Leg"}]})"}}),
         "scenes/S: T/Leg: the template has several children of this name"},
        {InScene(R"({"name": "A", "components": [{"Creature": {"leader": "#A"}}]})"), "S: A.Creature: follows itself"},

        {Included("{"), "templates/T.json: "},
        {Included(R"({"tag": "ghost"})"), "templates/T: T: settings.json has no tag \"ghost\""},
        {Included(R"({"layer": "Sky"})"), "templates/T: T: settings.json has no layer \"Sky\""},
        {Included(R"({"layer": 3})"), "templates/T: T.layer: is a whole number, but must be a text"},
        {Included(R"({"colour": 1})"), "templates/T: T: an object has no \"colour\""},
        {Included(R"({"components": {"Creature": {}}})"), "templates/T: T: components are a list, not a map"},
        {Included(R"({"components": ["Nobody"]})"), "templates/T: T: there is no component \"Nobody\""},
        {Included(R"({"components": [{"Creature": {"$enabled": 0}}]})"), "T.Creature.$enabled: is a whole number"},
        {Included(R"({"components": [{"PointerBindings": {"down": [{"target": "#Bird", "call": "Fly"}]}}],
                      "children": [{"name": "Bird"}]})"),
         "templates/T: T.PointerBindings: down: \"Bird\" has no operation \"Fly\""},
        {Included(R"({"children": [{"name": "A", "children": [{"components": [{"Creature": {"hand": "#B"}}]}]}]})"),
         "templates/T: A/[0].Creature: hand: there is no engine::SceneObject \"#B\""},
        {Included(R"({"children": [{"template": "T"}, {"template": "T"}, {"template": "T"}]})"), "T: contains itself"},
        {Included(R"({"children": [{"template": "Derived"}]})"), "templates/Derived: contains itself, through \"T\""},
        {Included(R"({"components": [{"Camera": {"hiddenLayers": ["Cellar"]}}]})"),
         "templates/T: T.Camera: there is no layer \"Cellar\""},
        {Included(R"({"components": [{"SpriteRenderer": {"sortingLayer": "Roof"}}]})"), "no sorting layer \"Roof\""},
        {Included(R"({"components": [{"PathGraph": {"obstacleLayers": ["Walls"]}}]})"), "there is no layer \"Walls\""},
        {Included(R"({"components": [{"PathGraph": {"area": [0, 0, 1e6, 1e6]}}]})"), "more than 1000000 nodes"},
        {Included(R"({"components": [{"AnimationMachine": {"speed": 1e12}}]})"), "speed must be from 0 to 1000"},

        {Included(R"({"components": [)" + machine + R"(], "children": [{"components": ["Creature"]}]})",
                  WithGraph(R"("name": "Attack", )" + bites)),
         "templates/T: T.AnimationMachine: no component beside it takes the clip event \"Bite\""},
        {Included(R"({"components": [)" + machine + "]}", WithGraph(R"("name": "A", "events": [{"call": "Bit"}])")),
         "graphs/G: state \"A\": no component has the operation \"Bit\""},
        {Included(R"({"components": [)" + machine + "]}", WithGraph(R"("name": "A", "tracks": [{"child": "Tail"}])")),
         "templates/T: T.AnimationMachine: there is no child \"Tail\""},
        {Included(R"({"components": ["Creature", )" + machine + "]}", WithGraph(R"("name": "Idle", )" + bites)),
         "templates/T: T.Creature: can't attack"},
        {Included(R"({"components": ["Creature", )" + machine + "]}", WithGraph(R"("name": "Attack")")),
         "templates/T: T.Creature: never bites"},
        {Included(R"({"components": ["Trap", )" + machine + "]}", WithGraph(R"("name": "Idle", )" + bites)),
         "T.Trap: its graph has no trigger \"Snap\""},
        {Included(R"({"components": [{"Trap": {"jaws": "#J"}}], "children": [{"name": "J", "components": [)" + machine +
                      "]}]}",
                  WithGraph(R"("name": "Snap")")),
         "T.Trap: no clip of its graph calls \"Bite\""},
    };
    for (const auto& [files, message] : cases) {
        // A new folder for each case, so no file of an earlier one is left to be read.
        const Folder content;
        for (const auto& [file, text] : files) content.Write(file, text);
        Content::Load(content.Path());
        // ElementsAre with one matcher demands exactly one finding, so leftovers of the previous
        // load or a repeated message fail here too.
        EXPECT_THAT(Content::Check(), testing::ElementsAre(testing::HasSubstr(message)));
    }
}

TEST_F(ContentTest, TheSameMistakeMadeTwiceIsNamedTwice) {
    // The counterpart of the table: A and B share a template, but the mistake is made in the
    // scene, once for each, and neither may hide the other.
    const Files files = InScene(R"({"name": "A", "template": "T", "components": [{"Creature": {"leader": "#A"}}]},
                                   {"name": "B", "template": "T", "components": [{"Creature": {"leader": "#B"}}]})",
                                {{"templates/T.json", R"({"components": ["Creature"]})"}});
    for (const auto& [file, text] : files) folder.Write(file, text);
    Load();
    EXPECT_THAT(Content::Check(), testing::SizeIs(2));
}

TEST_F(ContentTest, AFaultySceneRunsOnAndSaysWhatIsWrong) {
    // Several mistakes at once, and nobody calls Content::Check: the scene has to start and play
    // in spite of them.
    Files files = InScene(R"({"name": "Fast", "components": [{"AnimationMachine": {"graph": "G", "speed": 1e12}}]},
                             {"components": ["Canvas", {"PathGraph": {"area": [0, 0, 1e6, 1e6]}}]})",
                          WithGraph(R"("name": "A", "events": [{"call": "Bite"}], "tracks": [{"child": "Tail"}])"));
    files["settings.json"] = R"({"sortingLayers": []})";
    files["scenes/Empty.json"] = "{}";
    for (const auto& [file, text] : files) folder.Write(file, text);
    Load();
    // Announced before the scene is loaded, since the message comes from what follows.
    Log::ExpectError("more than 1000000 nodes");
    Scenes::Load("S");
    Frames(5);
    // A point inside the oversized area still finds a node, so the graph was not simply dropped.
    EXPECT_TRUE(PathGraph::SharedInstance->Nearest({5e5f, 5e5f}));
    for (const char* part : {"calls \"Bite\", which no component of \"Fast\" takes", "\"Tail\", which \"Fast\""}) {
        const auto says = [&](const LogLine& line) { return line.text.find(part) != std::string::npos; };
        // Five frames of a looping state have been played, and each complaint may still stand in
        // the log only once.
        EXPECT_EQ(std::ranges::count_if(Log::Lines(), says), 1) << part;
    }
    Log::ExpectError("scenes/Empty: a scene is");
    Scenes::Load("Empty");
    Frames();
}

}  // namespace
